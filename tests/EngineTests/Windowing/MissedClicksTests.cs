using Engine.Windowing;

namespace EngineTests.Windowing;

public class MissedClicksTests
{
    /// <summary>What the window library sees of a button in frame after frame, what the system reports, and who makes clicks of it.</summary>
    [Theory]
    [InlineData("a press that both see at once", "-XX-", "-R--", 0)]
    [InlineData("a press that the library sees a frame later", "--X-", "-R--", 0)]
    [InlineData("a press that the system tells of late", "-X--", "--R-", 0)]
    [InlineData("a click between two frames", "----", "-R--", 1)]
    [InlineData("one after the other between frames", "------", "-R-R--", 2)]
    public void A_click_counts_once(string what, string seen, string reported, int missed)
    {
        var clicks = new MissedClicks();
        var before = false;
        var found = 0;
        for (var i = 0; i < seen.Length; i++)
        {
            var down = seen[i] == 'X';
            found += clicks.Find(QuickClicks.Left, down || before, reported[i] == 'R') ? 1 : 0;
            before = down;
        }

        Assert.True(missed == found, what);
    }
}
