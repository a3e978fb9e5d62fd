using Engine;
using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Skins;

/// <summary>
/// Draws a skin for every box: by weights, with a rarer one certain after a run of common ones, an event's skin certain
/// after a while, and some patience with skins that the player has already.
/// </summary>
public sealed class SkinboxOpenController(IConfigHolder configHolder, Wardrobe wardrobe, SkinboxesDataHolder skinboxesDataHolder, Random random, Log log)
{
    private static readonly SkinRarity[] Rarities = [SkinRarity.UNCOMMON, SkinRarity.RARE, SkinRarity.EPIC];

    /// <summary>Raised once for every box.</summary>
    public event Action<Skin>? OnSkinboxOpened;

    public SkinsCollections SkinsCollections => wardrobe.Collections;

    /// <summary>The collection whose look the last box had. Ordinary boxes look the same, whatever comes out.</summary>
    public SkinsCollection LastBox { get; private set; } = wardrobe.Collections.GetDefaultCollection();

    private SkinboxConfig Config => configHolder.SkinboxConfig;

    public Skin OpenSkinbox()
    {
        ref var data = ref skinboxesDataHolder.Data;
        string? excluded = null;
        if (data.skinboxDropNotEvent >= Config.guaranteeEvents)
        {
            data.skinboxDropNotEvent = 0;
            excluded = SkinsCollection.Default;
        }

        return Open(SkinsCollections.GetDefaultCollection(), SkinsCollections.GetAllSkinsByCollections(Config.eventsCurrent ?? [], excluded));
    }

    /// <summary>Opens a box that holds the skins of one collection alone.</summary>
    public Skin OpenSkinbox(SkinsCollection skinsCollection) =>
        Open(skinsCollection, [.. skinsCollection.skins.Select(skin => (skin, skinsCollection.eventName))]);

    private Skin Open(SkinsCollection box, IReadOnlyList<(Skin Skin, string Collection)> pool)
    {
        var weights = Weigh();
        var drawn = Draw(pool, weights);
        for (var tries = Config.dublicateReroll.GetTierByRarity(drawn.Skin.Rarity); tries >= 0 && drawn.Skin.IsUnlocked(); tries--)
        {
            drawn = Draw(pool, weights);
        }

        Count(drawn.Skin, drawn.Collection);
        LastBox = box;
        OnSkinboxOpened?.Invoke(drawn.Skin);
        return drawn.Skin;
    }

    /// <summary>The weights of the rarities, after what the last boxes gave.</summary>
    private int[] Weigh()
    {
        ref var runs = ref skinboxesDataHolder.Data.tiersDropCounterInARow;
        var (shares, longest) = (Config.tiersDropCounterDistribution, Config.guaranteeTiersDropCounterInterval);
        if (longest.tier3 > 0 && Math.Max(runs.tier1, runs.tier2) >= longest.tier3)
        {
            runs.tier1 = runs.tier2 = 0;
            return [0, 0, shares.tier3];
        }

        if (longest.tier2 > 0 && runs.tier1 >= longest.tier2)
        {
            runs.tier1 = 0;
            return [0, shares.tier2, shares.tier3];
        }

        return [shares.tier1, shares.tier2, shares.tier3];
    }

    private (Skin Skin, string Collection) Draw(IReadOnlyList<(Skin Skin, string Collection)> pool, int[] weights)
    {
        var possible = Rarities.Select((rarity, i) => pool.Any(p => p.Skin.Rarity == rarity) ? Math.Max(weights[i], 0) : 0).ToArray();
        if (possible.Sum() == 0)
        {
            // A box that was paid for is never empty.
            log.Warning("No rarity of the skin boxes has both a weight and a skin; any skin may come");
            return pool[random.Next(pool.Count)];
        }

        var rarity = Rarities[Utilities.WeightedRandom(random, possible)];
        var skins = pool.Where(p => p.Skin.Rarity == rarity).ToArray();
        return skins[random.Next(skins.Length)];
    }

    private void Count(Skin skin, string collection)
    {
        ref var data = ref skinboxesDataHolder.Data;
        data.skinboxesFromDuplicate = skin.IsUnlocked() ? 0 : data.skinboxesFromDuplicate + (data.skinboxesFromDuplicate >= 0 ? 1 : 0);
        data.skinboxDropNotEvent += collection == SkinsCollection.Default ? 0 : 1;
        data.totalDrops.IncrementTierInfoCount(skin.Rarity, 1, discountAnother: false);
        data.tiersDropCounterInARow.IncrementTierInfoCount(skin.Rarity, 1, discountAnother: true);
        data.wereBoughtPreviously = true;
        data.skinboxesOpened++;
        _ = skinboxesDataHolder.Save(data);
    }
}
