using System.Diagnostics;

namespace Engine.Windowing;

/// <summary>Holds frames to an even rhythm where the screen doesn't.</summary>
internal sealed class FramePacer
{
    private long _due;

    public void Wait(int framesPerSecond)
    {
        var now = Stopwatch.GetTimestamp();
        if (framesPerSecond <= 0)
        {
            _due = now;
            return;
        }

        var frame = Stopwatch.Frequency / framesPerSecond;
        // After a late frame the rhythm begins anew, without frames in a hurry.
        _due = Math.Max(_due + frame, now);
        var millisecond = Stopwatch.Frequency / 1000;
        while (_due - now > 2 * millisecond)
        {
            Thread.Sleep((int)((_due - now) / millisecond) - 1);
            now = Stopwatch.GetTimestamp();
        }

        while (Stopwatch.GetTimestamp() < _due)
        {
            Thread.SpinWait(40);
        }
    }
}
