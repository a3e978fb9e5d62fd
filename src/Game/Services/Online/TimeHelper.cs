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

    public DateTime NowDateTime() => DateTimeOffset.FromUnixTimeMilliseconds(NowMilliseconds()).UtcDateTime;
}
