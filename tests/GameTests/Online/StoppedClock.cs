namespace GameTests.Online;

/// <summary>It is always the same noon, in a zone whose hours aren't whole.</summary>
internal sealed class StoppedClock : TimeProvider
{
    public static readonly DateTime Noon = new(2030, 6, 3, 12, 0, 0, DateTimeKind.Utc);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.FindSystemTimeZoneById("Asia/Kolkata");

    public override DateTimeOffset GetUtcNow() => Noon;
}
