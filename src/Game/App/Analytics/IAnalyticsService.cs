/*
 * Defines the calls for reporting events and the words that classify a gain or loss of currency.
 * AnalyticsFile writes the names of the flow, currency and item type into its lines, so renaming a
 * member changes the reports.
 */
namespace GoldenApples.App.Analytics;

/// <summary>Where reports about the game's use go.</summary>
public interface IAnalyticsService
{
    void DesignEvent(string name, float? value = null);

    void ResourceEvent(ResourceFlow flow, ResourceCurrency currency, float amount, ItemType itemType, string itemId);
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

public enum ItemType
{
    Shop, Play, SpecialOffer, Skinbox, Time, MainMenu, PotionMaker,
}

/// <summary>
/// ResourceEvent takes the item as a string, so a member has to be turned into text before it is
/// passed.
/// </summary>
public enum ItemId
{
    AdReward, StartReward, StopNeighbour, MissionsReward, DailyTaskReward, AchivementsReward, TakenBatteries,
    DropBatteries, Charge, GetHint, NewGame, Cheat, Wheel, QuillTV, Mission, TimeReward, HollinGift, MakePotion,
    TimeOffCancel,
}
