using System.Diagnostics;
using Engine;

namespace GameTests;

internal static class Frames
{
    // Longer than anything takes on the busiest machine.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>Runs frames until something has happened that takes real time too: a file was read, an answer came.</summary>
    public static void Until(this Runtime runtime, Func<bool> condition, float frameSeconds = 0.02f)
    {
        var since = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(since) < Patience, "It never happens");
            runtime.Frame(frameSeconds);
            Thread.Sleep(1);
        }
    }
}
