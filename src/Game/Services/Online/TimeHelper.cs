using Engine;

namespace GoldenApples.Services;

/// <summary>The player's own date and time, whatever the device's clock says. Written as if it were UTC.</summary>
public sealed class TimeHelper(ActualTime actualTime, Clock clock)
{
    public event Action? OnUpdateTime
    {
        add => actualTime.OnUpdateActualTime += value;
        remove => actualTime.OnUpdateActualTime -= value;
    }

    public static long SecondsToMilli(double seconds) => (long)(seconds * 1000);

    public static long HoursToMilli(int hours) => hours * 3_600_000L;

    public static double MilliToSeconds(long milliseconds) => milliseconds / 1000.0;

    public long NowMilliseconds() =>
        clock.Now.ToUnixTimeMilliseconds() + SecondsToMilli(actualTime.OffsetUnixTime) + HoursToMilli(actualTime.OffsetTimeZone);

    /// <summary>The same moment everywhere: for waits. Days and dates follow <see cref="NowMilliseconds"/>.</summary>
    public long UtcMilliseconds() => clock.Now.ToUnixTimeMilliseconds() + SecondsToMilli(actualTime.OffsetUnixTime);

    /// <summary>
    /// Seconds left of a wait that goes on while the game is closed. One that began in the future, by a clock since set back,
    /// begins now: no wait is ever longer than its full time.
    /// </summary>
    /// <param name="began">In milliseconds; to be saved again if it changes.</param>
    public long SecondsLeft(ref long began, long seconds)
    {
        var now = UtcMilliseconds();
        began = Math.Min(began, now);
        return Math.Max(0, seconds - ((now - began) / 1000));
    }

    public DateTime NowDateTime() => DateTimeOffset.FromUnixTimeMilliseconds(NowMilliseconds()).UtcDateTime;
}
