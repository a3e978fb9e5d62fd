using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Services;

namespace GoldenApples.Chapters;

/// <param name="Sprite">A picture below the assets.</param>
public readonly record struct Reward(string Sprite, int Count);

/// <summary>Hands out what missions and their chapters earn. Everything is saved within this frame, with whatever tells that it was earned.</summary>
public sealed class MissionPurse(IApplesProvider apples, IInventoryProvider inventory, SkinCounter skins, IConfigHolder config, ResourceAnalytics analytics)
{
    private const string Apple = "ui/items/GoldenApple.png";

    /// <returns>What the player got, to be shown.</returns>
    public IReadOnlyList<Reward> Pay(MissionReward reward, int mult) =>
        [.. Give(reward.apples * mult, ResourceAnalytics.ItemType.Play), .. (reward.items ?? []).SelectMany(item => Give(item.itemType, item.count * mult))];

    /// <inheritdoc cref="Pay(MissionReward, int)"/>
    public IReadOnlyList<Reward> Pay(ChapterReward reward) =>
        [.. Give(reward.item.itemType, reward.item.count), .. Give(reward.apples, ResourceAnalytics.ItemType.MainMenu)];

    private IEnumerable<Reward> Give(int gold, ResourceAnalytics.ItemType source)
    {
        if (gold <= 0)
        {
            return [];
        }

        apples.AddGoldenApples(gold, source, ItemId.MissionsReward);
        return [new Reward(Apple, gold)];
    }

    private IEnumerable<Reward> Give(ItemType type, int count)
    {
        if (count <= 0)
        {
            return [];
        }

        if (type == ItemType.SkinBox)
        {
            // Nothing opens over a film.
            skins.Wardrobe!.KeepSkinBoxes(count);
            return [new Reward(PictureOf(type), count)];
        }

        if (type == ItemType.Battery)
        {
            analytics.ResourceEventSource(ResourceCurrency.Batteries, count, ResourceAnalytics.ItemType.Play, ItemId.MissionsReward);
        }

        for (var i = 0; i < count; i++)
        {
            inventory.Keep(inventory.CreateItem(type));
        }

        return [new Reward(PictureOf(type), count)];
    }

    private string PictureOf(ItemType type) => ItemFace.Of(type, config.ItemsConfig).Picture;
}
