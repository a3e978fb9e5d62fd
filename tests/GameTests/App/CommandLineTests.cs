/*
 * Checks that CommandLine picks game and level from its arguments, that an unknown or incomplete
 * argument, even the near miss "--mission", is named in the error, and that the help offers
 * existing levels.
 */
using GoldenApples.App;
using GoldenApples.Common;

namespace GameTests.App;

public class CommandLineTests
{
    [Fact]
    public void It_names_game_and_level()
    {
        var line = CommandLine.Parse(["--missions", "--level", "Level1"]);
        Assert.Equal((GameVariant.Missions, "Level1"), (line.Variant, line.Level));
    }

    [Fact]
    public void The_help_lists_levels_that_there_are()
    {
        // Takes the indented lines without "--" as lists of levels, so a change to the layout of
        // the help can break this test.
        var listed = CommandLine.Usage.Split('\n').Where(line => line.StartsWith("  ") && !line.Contains("--")).SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToHashSet();
        Assert.Subset(GameScenes.All.Select(scene => scene.Name).ToHashSet(), listed);
        Assert.Superset(new HashSet<string> { "Level1", "Level3", "Mission_1_1", "Mission_4_5", "YardBoss" }, listed);
    }

    [Theory]
    [InlineData("--mission")]
    [InlineData("Level1")]
    [InlineData("--level")]
    public void What_it_does_not_know_is_an_error_that_names_it(string argument) =>
        Assert.Contains(argument, Assert.Throws<ArgumentException>(() => CommandLine.Parse([argument])).Message);
}
