/*
 * Turns taps, popups and other player actions into event names joined by colons and passes them to
 * the analytics service. The tap and popup methods only choose an EventId and put their enum
 * arguments in order; they end in the DesignEvent overload without a score. Both general overloads
 * build the name in Name, so it has one shape throughout. Nothing is stored between calls.
 */
using GoldenApples.Common;

namespace GoldenApples.Services;

/// <summary>Reports what the player does, under names that are made the same way everywhere.</summary>
public sealed class DesignAnalytics(IAnalyticsService service)
{
    /// <summary>
    /// Without sub-events the name is the event alone, such as LaunchGame, and no number goes with
    /// it.
    /// </summary>
    public void DesignEvent(EventId eventId, params ReadOnlySpan<string> subEvents) => service.DesignEvent(Name(eventId, subEvents));

    /// <summary>
    /// An int right after the event is the score and doesn't become part of the name.
    /// </summary>
    public void DesignEvent(EventId eventId, int score, params ReadOnlySpan<string> subEvents) =>
        service.DesignEvent(Name(eventId, subEvents), score);

    public void DesignEventTapButton(WindowType popid, ButtonId btnId) => DesignEvent(EventId.TapButton, $"{popid}", $"{btnId}");

    /// <summary>
    /// Differs from DesignEventTapButton only in the enum of the first argument. Only the member's
    /// name is written, so a popup and a window of the same name give the same event.
    /// </summary>
    public void DesignEventTapBatton(PopupId popid, ButtonId btnId) => DesignEvent(EventId.TapButton, $"{popid}", $"{btnId}");

    /// <summary>
    /// The value is joined to the button with a colon and so reads as a fourth part: Shop, Buy and
    /// "x" give TapButton:Shop:Buy:x.
    /// </summary>
    public void DesignEventTapBatton(PopupId popid, ButtonId btnId, string subValue) =>
        DesignEvent(EventId.TapButton, $"{popid}", $"{btnId}:{subValue}");

    public void DesignEventShowPopup(PopupId popid) => DesignEvent(EventId.ShowPopup, $"{popid}");

    public void DesignEventShowPopup(WindowType popid) => DesignEvent(EventId.ShowPopup, $"{popid}");

    public void DesignEventClosePopup(WindowType popid) => DesignEvent(EventId.ClosePopup, $"{popid}");

    /// <summary>Only taps on the settings and the journal count.</summary>
    public void DesignEventTapIcon(IconId iconid, SubEventId subEvent)
    {
        // Other icons end here without a report. The sub-event goes before the icon: Settings
        // tapped in MainMenu gives TapIcon:MainMenu:Settings.
        if (iconid is IconId.Settings or IconId.Journal)
        {
            DesignEvent(EventId.TapIcon, $"{subEvent}", $"{iconid}");
        }
    }

    /// <summary>
    /// Parts are joined as they are: a colon inside one adds a level to the name, and an empty one
    /// still takes up its place.
    /// </summary>
    private static string Name(EventId eventId, ReadOnlySpan<string> subEvents) => string.Join(':', [$"{eventId}", .. subEvents]);
}

/// <summary>
/// The first part of each design event. Members are written by name, so their spelling is part of
/// what is reported, while their order isn't.
/// </summary>
public enum EventId
{
    TapButton, SwipeTapButton, TapSlider, TapIcon, TakeItem, TakeBulk, ThrowItem, ThrowBulk, ActiveItem, ActiveEntity,
    ActiveItemSucces, ActiveEntitySucces, LaunchGame, SettingsSet, CaughtEnemy, PrepareEnemy, EffectFreeze, EffectShock,
    EffectStoned, GetAchivements, GetDaily, TakeRewardAchievment, TakeRewardDaily, AdCountSession, AdClimed,
    AdInterrapted, WheelOfFortune, QuillTv, EnergyCellTaken, EnergyCellSpent, ShowPopup, SkinGet, SkinOpen,
    SkinOpenEpic, SkinBuy, SkinBundleBuy, SkinPlay, GetPresent, EnterCode, ClosePopup,
}

public enum SubEventId
{
    MainGame, GameWindow, Game, Sensitivity, OpacityMap, OpacityControl, OpacityCursor, Music, Sounds, Language,
    Lefthanded, Tutorial, MainMenu, Shop, First, All, Main, Apples, Bonuses, News, SecretQuest, Fuset, ForFree, ForAds,
    Success, Fail, Get, Spin, FinishGame, Interstitial, Reward, Banner, Any,
}

public enum PopupId
{
    Setting, Shop, RateUs, NoAdsSale, Rebor, UpdatePopup, NoInternetInfo, NoInternetRestriction, Tasks, Backpack,
    ItemDisplayInfo, OpenSkinbox, OpeningSkinbox, OhNo, EquipSkinInGame, EquipSkinNotInGame, SkinCatalog, PrivacyPolicy,
    Requirments, NoApples, DiffcultyPanel, WheelOfFortune, SeasonReward, AlienTablet, AlienTabletPopup, Error, QuillTv,
    PromocodeReward, ChooseSkin,
}

public enum ButtonId
{
    ToMenu, ToShop, ToOpacity, Close, Play, Continue, NewGame, Sosial, Achievments, SkinCatalog, Daily, Items, Apples,
    SkinBoxes, Bonuses, Info, SeeMore, ApplesBalance, SkinBoxesInfo, Buy, Back, Rate, Later, ADS, Update, Ok, NoInternet,
    GotIt, Remove, Equip, Unequip, Open, Save, Sale, Missions, MainGame, Up, Down, Left, Right, Locked, Select, Accept,
    Spin, NoADS, TutorialTogle, Ghost, Normal, Hard, Insane, Refresh, Get, Claim, AdsSpeedUp, Find, AlienTablet, Tap,
    Submit,
}

public enum SeasonRewardTypes
{
    Halloween, EventPirates,
}

public enum IconId
{
    Jump, SitDown, StandUp, Journal, DailyTaskProgress, DailyTaskProgressShower, Settings, Belt, Backpack,
}
