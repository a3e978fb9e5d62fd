/*
 * Sets the contract between the classes that word the reports and whatever receives them, along
 * with enums used in the calls. DesignAnalytics, ProgressAnalytics and ResourceAnalytics prepare
 * names and numbers and hand them over through this interface.
 */
namespace GoldenApples.Services;

/// <summary>Where reports about the game's use go.</summary>
public interface IAnalyticsService
{
    /// <summary>
    /// Null means that the event carries no number, which differs from a value of 0.
    /// </summary>
    void DesignEvent(string name, float? value = null);

    /// <param name="parts">Up to three names, from the whole to the part.</param>
    void ProgressionEvent(ProgressionStatus status, int? score, params ReadOnlySpan<string> parts);

    void ResourceEvent(ResourceFlow flow, ResourceCurrency currency, float amount, ResourceAnalytics.ItemType itemType, string itemId);

    void AdEvent(AdAction action, AdType adType, string sdkName, string placement, NoAdReason? noAdReason = null);
}

public enum ProgressionStatus
{
    Start,
    Complete,
    Fail,
}

public enum ResourceFlow
{
    /// <summary>Earned.</summary>
    Source,

    /// <summary>Spent.</summary>
    Sink,
}

public enum ResourceCurrency
{
    Apples,
    Batteries,
}

/// <summary>
/// Written by name into resource reports; Charge also serves as the prefix in
/// ResourceAnalytics.Charge.
/// </summary>
public enum ItemId
{
    AdReward, StartReward, StopNeighbour, MissionsReward, DailyTaskReward, AchivementsReward, TakenBatteries,
    DropBatteries, Charge, GetHint, NewGame, Cheat, Wheel, QuillTV, Mission, TimeReward, HollinGift, MakePotion,
    TimeOffCancel,
}

public enum AdAction
{
    Show,
    FailedShow,
    RewardReceived,
    Clicked,
}

public enum AdType
{
    Interstitial,
    RewardedVideo,
    Banner,
}

public enum NoAdReason
{
    Unknown,
}
