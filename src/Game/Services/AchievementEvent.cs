using GoldenApples.Composition;

namespace GoldenApples.Services;

/// <summary>A deed that counts for an achievement: its key, and whether it is one step of many.</summary>
public sealed class AchievementEvent : EventHub<AchievementEvent, string, bool>;

/// <summary>By which names the games service knows the achievements.</summary>
public static class AchievementKeys
{
    public const string AdsWatched = "AdsWatched";
    public const string BoxesCarried = "BoxesCarried";
    public const string HintUsed = "HintUsed";

    /// <summary>All of them grow with everybody hit by a thrown thing.</summary>
    public static readonly IReadOnlyList<string> NpcHits = ["NpcHitsTier1", "NpcHitsTier2", "NpcHitsTier3"];

    /// <summary>All of them grow with every game started.</summary>
    public static readonly IReadOnlyList<string> GamesStarted = ["GamesStartedTier1", "GamesStartedTier2", "GamesStartedTier3", "GamesStartedTier4"];
}
