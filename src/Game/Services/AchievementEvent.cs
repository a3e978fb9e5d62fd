using GoldenApples.Composition;

namespace GoldenApples.Services;

/// <summary>A deed that counts for an achievement: its key, and whether it is one step of many.</summary>
public sealed class AchievementEvent : EventHub<AchievementEvent, string, bool>;

/// <summary>By which names the games service knows the achievements.</summary>
public static class AchievementKeys
{
    public const string AdsWatched = nameof(AdsWatched);
    public const string AlienKeyPowered = nameof(AlienKeyPowered);
    public const string ApplesPicked = nameof(ApplesPicked);
    public const string BasementReached = nameof(BasementReached);
    public const string BathroomVisited = nameof(BathroomVisited);
    public const string BoxesCarried = nameof(BoxesCarried);
    public const string CodeLockOpened = nameof(CodeLockOpened);
    public const string ElevatorUsed = nameof(ElevatorUsed);
    public const string EscapedHome = nameof(EscapedHome);
    public const string GoldKeyLockOpened = nameof(GoldKeyLockOpened);
    public const string HintUsed = nameof(HintUsed);
    public const string HouseEntered = nameof(HouseEntered);
    public const string HouseEnteredAtNight = nameof(HouseEnteredAtNight);
    public const string HouseEnteredUnseen = nameof(HouseEnteredUnseen);
    public const string LabFound = nameof(LabFound);
    public const string MedKeyLockOpened = nameof(MedKeyLockOpened);
    public const string MonitorRoomFound = nameof(MonitorRoomFound);
    public const string NippersLockOpened = nameof(NippersLockOpened);
    public const string NotesRead = nameof(NotesRead);
    public const string PortalEntered = nameof(PortalEntered);
    public const string RoofReached = nameof(RoofReached);
    public const string SecretBookcase = nameof(SecretBookcase);
    public const string SecretRoomFound = nameof(SecretRoomFound);
    public const string ShockerObtained = nameof(ShockerObtained);
    public const string SilverKeyLockOpened = nameof(SilverKeyLockOpened);
    public const string ValveInstalled = nameof(ValveInstalled);
    public const string WeaponsCollected = nameof(WeaponsCollected);

    /// <summary>All of them grow with every pane.</summary>
    public static readonly IReadOnlyList<string> WindowsBroken = ["WindowsBrokenTier1", "WindowsBrokenTier2", "WindowsBrokenTier3"];

    /// <summary>All of them grow with everybody hit by a thrown thing.</summary>
    public static readonly IReadOnlyList<string> NpcHits = ["NpcHitsTier1", "NpcHitsTier2", "NpcHitsTier3"];

    /// <summary>All of them grow with every game started.</summary>
    public static readonly IReadOnlyList<string> GamesStarted = ["GamesStartedTier1", "GamesStartedTier2", "GamesStartedTier3", "GamesStartedTier4"];

    /// <summary>All of them grow with every purchase.</summary>
    public static readonly IReadOnlyList<string> Purchases = ["PurchasesTier1", "PurchasesTier2", "PurchasesTier3"];

    /// <summary>All of them follow the golden apples that the player has.</summary>
    public static readonly IReadOnlyList<string> ApplesBalance = ["ApplesBalanceTier1", "ApplesBalanceTier2", "ApplesBalanceTier3"];
}
