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
    public const string BathroomVisited = "BathroomVisited";
    public const string CodeLockOpened = "CodeLockOpened";
    public const string EscapedHome = "EscapedHome";
    public const string GoldKeyLockOpened = "GoldKeyLockOpened";
    public const string HouseEntered = "HouseEntered";
    public const string HouseEnteredAtNight = "HouseEnteredAtNight";
    public const string HouseEnteredUnseen = "HouseEnteredUnseen";
    public const string LabFound = "LabFound";
    public const string MedKeyLockOpened = "MedKeyLockOpened";
    public const string MonitorRoomFound = "MonitorRoomFound";
    public const string NippersLockOpened = "NippersLockOpened";
    public const string NotesRead = "NotesRead";
    public const string RoofReached = "RoofReached";
    public const string SecretBookcase = "SecretBookcase";
    public const string SecretRoomFound = "SecretRoomFound";
    public const string SilverKeyLockOpened = "SilverKeyLockOpened";

    /// <summary>All of them grow with every pane.</summary>
    public static readonly IReadOnlyList<string> WindowsBroken = ["WindowsBrokenTier1", "WindowsBrokenTier2", "WindowsBrokenTier3"];

    /// <summary>All of them grow with everybody hit by a thrown thing.</summary>
    public static readonly IReadOnlyList<string> NpcHits = ["NpcHitsTier1", "NpcHitsTier2", "NpcHitsTier3"];

    /// <summary>All of them grow with every game started.</summary>
    public static readonly IReadOnlyList<string> GamesStarted = ["GamesStartedTier1", "GamesStartedTier2", "GamesStartedTier3", "GamesStartedTier4"];
}
