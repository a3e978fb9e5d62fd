using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;

namespace GoldenApples.Market;

/// <summary>
/// Gives what is won: "Apple" for golden apples, "SkinBox" for a box with a look in it, or a kind of item by its name.
/// </summary>
public sealed class Rewards(IApplesProvider apples, Payouts payouts, IAnalyticsService analytics)
{
    public const string GoldenApple = "Apple";
    public const string SkinBox = "SkinBox";

    // What nobody can hand out is paid in apples.
    private const int ApplesInstead = 60;

    /// <summary>The reward itself, or apples in its place if nobody here has such a thing.</summary>
    public ItemData Real(ItemData reward) =>
        reward.id == GoldenApple || payouts.CanGive(AsPayout(reward)) ? reward : new ItemData { id = GoldenApple, count = ApplesInstead };

    /// <summary>Everything is saved within this frame, with whatever tells that the reward was earned.</summary>
    public void Give(ItemData reward, ItemId reason, ResourceAnalytics.ItemType where = ResourceAnalytics.ItemType.Play)
    {
        if (reward.id == GoldenApple)
        {
            apples.AddGoldenApples(reward.count, where, reason);
            return;
        }

        payouts.Give(AsPayout(reward));
        if (reward.id == "Battery")
        {
            analytics.ResourceEvent(ResourceFlow.Source, ResourceCurrency.Batteries, reward.count, where, $"{reason}");
        }
    }

    /// <summary>What reports call it, such as "ApplesX50".</summary>
    public static string NameOf(ItemData reward) => $"{(reward.id == GoldenApple ? nameof(SubEventId.Apples) : reward.id)}X{reward.count}";

    public static string PictureOf(ItemData reward) => reward.id switch
    {
        GoldenApple => "ui/items/GoldenApple.png",
        WheelOfFortuneModel.Spin => "ui/icons/wheel.svg",
        _ => $"ui/items/{reward.id}.png",
    };

    private static ProductPayout AsPayout(ItemData reward) =>
        new() { id = reward.id == SkinBox ? PayoutId.SkinBox : PayoutId.BackPackItem, name = reward.id, count = reward.count };
}
