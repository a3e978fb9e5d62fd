/*
 * Gives each window a number that is both its identity and its rank, and describes a window's
 * traits with a second enum whose values are single bits. The ranks never fall from the top of the
 * list to its end, so a window's place in the list shows what it yields to. Nothing here sorts or
 * opens windows; code that does so relies on these numbers, and changing one changes the order.
 */
using GoldenApples.Chapters;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Menu;
using GoldenApples.Skins;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Common;

/// <summary>Every window by name. Among popups that are due together, the one with the higher number comes first.</summary>
public enum WindowType
{
    /// <summary>
    /// The value of a WindowType that nobody has set, and the lowest rank.
    /// </summary>
    Undefined = 0,
    MissionMainMenuPlay = 10,
    NoInternetInfo = 100,
    NoInternetNotifier = 200,
    UpdateGame = 550,
    RateUs = 600,
    MainMenuTopBar = 700,
    AdsSaleInfo = 800,
    SettingsPopup = 900,
    Requirements = 1000,
    RightBarMainMenu = 1100,
    WheelOfFortune = 1200,
    StartNewGame = 1300,
    Difficulty = 1400,
    MissionsChooseSkin = 1450,
    UFOPickUpPoint = 1451,
    UFOShipping = 1452,
    VisualPassword = 1453,
    TugOfWar = 1454,
    /// <summary>
    /// The gaps between numbers leave room to rank a new window between two old ones without
    /// renumbering, as 1455 or 1456 would here.
    /// </summary>
    VehicleMoveHud = 1457,
    VehicleCirclesHud = 1458,
    VehicleVictimsHud = 1459,
    DailyTasks = 1500,
    RebornVehicle = 1510,
    SteadyReadyGoTimer = 1511,
    VehicleWeaponsHud = 1512,
    VehicleHpHud = 1513,
    VehicleGoldenRingsHud = 1517,
    SkinSwipe = 1700,
    MainMenuBottomBar = 1900,
    NoInternetRestriction = 2000,
    AchievementsPanel = 2100,
    QuillTV = 2150,
    RewardPanel = 2160,
    MainMenuCenterBar = 2200,
    PrivacyPolicy = 2300,
    Preloader = 2400,
    Shop = 2450,
    SkinBoxesInfo = 2475,
    OpenSkinBoxPopup = 2500,
    OpeningSkinBoxPanel = 2600,
    SkinOhNoPanel = 2700,
    EquippedSkinView = 2800,
    SkinsCatalog = 2900,
    LoadingAds = 2950,
    Chapters = 2960,
    Missions = 2965,
    GameMode = 2970,
    SeasonReward = 3000,
    HudMinimapBar = 3100,
    MissionWinpopup = 3120,
    MissionTimerBar = 3130,
    HudTopBar = 3200,
    MissionFailpopup = 3220,
    ChapterWinPopup = 3225,
    /// <summary>
    /// Ranks below PopupText: if both are due together, 3330 comes before 3300.
    /// </summary>
    ErrorPopup = 3300,
    PopupText = 3330,
    HudCenterBar = 3350,
    HudControlBar = 3400,
    HudBeltBar = 3500,
    HudCheatsBar = 3600,
    PopupReborn = 3650,
    PopupCodeLock = 3700,
    PopupNewspaper = 3800,
    PopupNotEnoughApples = 3900,
    AlienTablet = 4000,
    ScreenBlocker = 4100,
    PopupTaskJournal = 4400,
    TouchPad = 4500,
    FinishGame = 4600,
    PlayerWanted = 4625,
    TripBook = 4725,
    BackpackView = 4800,
    ChestView = 4810,
    BeltView = 4820,
    ItemDescriptionView = 4830,
    MissionExitPopup = 4840,
    AlienTabletHud = 4850,
    TaskJournalHud = 4860,
    /// <summary>
    /// Equal to SchemaPortalActivation in every comparison, so the two can't be separate dictionary
    /// keys or switch cases, and turning the number back into text may give either name.
    /// </summary>
    LoadingWindow = 4870,

    /// <summary>Shares its number with <see cref="LoadingWindow"/>: no scene has both.</summary>
    SchemaPortalActivation = 4870,
    PromocodeEnter = 4871,
    PromocodeReward = 4881,
    QuestsDoneCounter = 4900,
    FadeEffectView = 4910,
    MissionMainMenuLeftBar = 4950,
    MissionMainMenuBottomBar = 4960,
    HudScareProgress = 4970,
    PotionMaker = 5010,
    PopupTimeOff = 5101,
    CheatPanel = 6000,
    BossFightPlayerHealth = 9000,
    BossFightBossHealth = 9010,
    BossFightStunLock = 9020,
    BossFightControls = 9030,
    HudBossCenterBar = 9040,
    HudRageProgress = 9050,
    HudSettingsButton = 9060,
    HudMissionMainHint = 9070,
    HudBlackout = 9080,
    MinigamePipes = 9091,
    HouseSkin = 9101,
}

/// <summary>
/// Each value is a different power of two, so one variable can hold several: Modal | AsTransient is
/// 2 | 32 = 34, and 34 &amp; Modal gives 2 again. A further trait needs the next unused bit, 64.
/// </summary>
public enum WindowAttribute
{
    /// <summary>
    /// Has a bit of its own and isn't 0, so a variable that was never set equals none of these
    /// names.
    /// </summary>
    None = 1,

    /// <summary>Stands between the player and all windows below it.</summary>
    Modal = 2,

    /// <summary>Keeps its own place in the drawing order, whatever else is open.</summary>
    IgnoreSort = 4,
    IphoneXAdapt = 8,
    InternetDependable = 16,

    /// <summary>Every opening gets a window of its own instead of the scene's one.</summary>
    AsTransient = 32,
}
