namespace GoldenApples.Market;

internal static class Waiting
{
    /// <summary>What a clock on a button shows: "04:59", and "6:04:59" where there are hours.</summary>
    public static string Text(long seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        return left.TotalHours >= 1 ? $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}" : $"{left.Minutes:00}:{left.Seconds:00}";
    }
}
