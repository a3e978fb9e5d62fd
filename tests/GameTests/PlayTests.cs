/*
 * Turns each play script into a test case of its own. The cases of both theories go through one
 * Plays fixture, which xUnit creates once for the class and hands to the constructor. Broken
 * scripts go past the fixture straight to Play.Perform, since there the exception is the result.
 */
using Engine.Windowing;
using Playtest;

namespace GameTests;

/// <summary>Plays every script without a window, and some or all in one, where there is a screen.</summary>
[TestCaseOrderer("GameTests.Plays+LongestFirst", "GameTests")]
public class PlayTests(Plays plays) : IClassFixture<Plays>
{
    public static TheoryData<string> Scripts => [.. Plays.Scripts];

    public static TheoryData<string> Shown => [.. Thorough.IsAsked ? Plays.Shown : Plays.Pictured];

    [Theory]
    [MemberData(nameof(Scripts))]
    public Task Plays_without_a_window(string script) => plays.Perform(script, window: false);

    [WindowTheory]
    [MemberData(nameof(Shown))]
    public Task Plays_in_a_window(string script) => plays.Perform(script, window: true);

    [Theory]
    [InlineData("dance", "there is no step 'dance'")]
    [InlineData("wait", "write: wait SECONDS")]
    [InlineData("wait soon", "'soon' should be a number")]
    [InlineData("start \"Level", "a quotation mark is never closed")]
    [InlineData("start speed=3", "'start' knows no option 'speed'")]
    [InlineData("expect scene Level1", "the scene is 'MainMenu'")]
    [InlineData("click \"Fly\"", "there is no 'Fly'")]
    public void A_broken_script_names_its_line_and_what_is_wrong(string step, string message)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, $"start  # the menu\n\n{step}\n");
            var error = Assert.Throws<PlayException>(() => Play.Perform(file, new PlayOptions()));
            Assert.Contains("line 3: " + step, error.Message);
            Assert.Contains(message, error.Message);
        }
        finally
        {
            File.Delete(file);
        }
    }

    private sealed class WindowTheoryAttribute : TheoryAttribute
    {
        /// <summary>
        /// xUnit skips a theory whose Skip is a text and runs it when Skip is null.
        /// </summary>
        public WindowTheoryAttribute() => Skip = GameWindow.HasScreen ? null : "There is no screen";
    }
}
