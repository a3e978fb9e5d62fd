using static GoldenApples.Services.AchievementKeys;

namespace GoldenApples.Tasks;

/// <summary>One achievement: how much of it there is to do, how it looks, and what it pays.</summary>
/// <param name="Picture">The path of what stands on its medal.</param>
/// <param name="Steps">How many deeds complete it.</param>
public sealed record AchievementSettings(string Key, string Picture, int ApplesReward, int Steps = 1)
{
    /// <summary>Which of several it is that only differ in their steps; 0 for one of its own kind.</summary>
    public int Tier { get; init; }

    /// <summary>How to get it would give something away, so nobody is told.</summary>
    public bool IsHidden { get; init; }

    /// <summary>Missions never lead to where it is earned.</summary>
    public bool IsOfStory { get; init; }

    public string Name => $"ACH_{Key}";

    /// <summary>Says how to get it.</summary>
    public string Description => $"ACH_{Key}_DESC";

    /// <summary>Says what to think of who has it.</summary>
    public string AdditionalDescription => $"ACH_{Key}_DONE";

    public static readonly IReadOnlyList<AchievementSettings> All =
    [
        new(ApplesPicked, Item("Apple"), 30, 50),
        new(SecretBookcase, Medal("bookcase"), 30) { IsHidden = true },
        new(ShockerObtained, Item("Shocker"), 20),
        new(AlienKeyPowered, Item("AlienKey"), 40) { IsHidden = true, IsOfStory = true },
        new(ValveInstalled, Item("WaterValve"), 30) { IsOfStory = true },
        .. Tiers(Purchases, "ui/icons/shop.svg", (5, 20), (20, 40), (50, 80)),
        new(NippersLockOpened, Item("Nippers"), 20),
        new(WeaponsCollected, Item("Blaster"), 60),
        new(BoxesCarried, Medal("crate"), 20, 25),
        .. Tiers(ApplesBalance, Item("GoldenApple"), (500, 20), (2000, 50), (10000, 100)),
        new(HouseEnteredUnseen, Medal("unseen"), 25),
        new(NotesRead, "ui/icons/paper.svg", 15, 5),
        new(SecretRoomFound, Medal("secret"), 30) { IsHidden = true },
        new(BathroomVisited, Medal("duck"), 15),
        new(RoofReached, Medal("roof"), 20),
        new(AdsWatched, "ui/icons/screen.svg", 20, 10),
        new(EscapedHome, "ui/icons/home.svg", 20) { IsOfStory = true },
        new(HouseEntered, Medal("doorway"), 15),
        new(HintUsed, "ui/icons/thought.svg", 10),
        new(MedKeyLockOpened, Item("MedKey"), 20),
        new(SilverKeyLockOpened, Item("SilverKey"), 25) { IsOfStory = true },
        new(GoldKeyLockOpened, Item("GoldKey"), 30) { IsOfStory = true },
        new(CodeLockOpened, "ui/icons/lock.svg", 40) { IsOfStory = true },
        new(ElevatorUsed, Medal("lift"), 25) { IsOfStory = true },
        new(PortalEntered, Medal("portal"), 60) { IsHidden = true, IsOfStory = true },
        .. Tiers(NpcHits, Medal("bump"), (10, 20), (50, 40), (100, 80)),
        .. Tiers(WindowsBroken, Medal("pane"), (10, 20), (50, 40), (100, 80)),
        .. Tiers(GamesStarted, "ui/icons/gamepad.svg", (5, 10), (20, 20), (50, 40), (100, 80)),
        new(HouseEnteredAtNight, Medal("moon"), 25),
        new(MonitorRoomFound, "ui/icons/camera.svg", 30),
        new(BasementReached, Medal("stairs"), 40) { IsOfStory = true },
        new(LabFound, Item("GreenPotion"), 30) { IsOfStory = true },
    ];

    private static string Item(string kind) => $"ui/items/{kind}.png";

    private static string Medal(string drawing) => $"ui/achievements/{drawing}.svg";

    private static IEnumerable<AchievementSettings> Tiers(IReadOnlyList<string> keys, string picture, params (int Steps, int Apples)[] tiers) =>
        keys.Zip(tiers, (key, tier) => new AchievementSettings(key, picture, tier.Apples, tier.Steps)).Select((tier, i) => tier with { Tier = i + 1 });
}
