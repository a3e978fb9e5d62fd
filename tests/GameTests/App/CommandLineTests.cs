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

    [Theory]
    [InlineData("--mission")]
    [InlineData("Level1")]
    [InlineData("--level")]
    public void What_it_does_not_know_is_an_error_that_names_it(string argument) =>
        Assert.Contains(argument, Assert.Throws<ArgumentException>(() => CommandLine.Parse([argument])).Message);
}
