using GoldenApples.Events;

namespace GoldenApples.Tasks;

/// <summary>A deed that counts for an achievement: its key, and whether it is one step of many.</summary>
public sealed class AchievementEvent : EventHub<AchievementEvent, string, bool>;

/// <summary>By which names the games service knows the achievements.</summary>
public static class AchievementKeys
{
    public const string AdsWatched = "AdsWatched";
    public const string GamesStartedTier1 = "GamesStartedTier1";
    public const string GamesStartedTier2 = "GamesStartedTier2";
    public const string GamesStartedTier3 = "GamesStartedTier3";
    public const string GamesStartedTier4 = "GamesStartedTier4";
}
