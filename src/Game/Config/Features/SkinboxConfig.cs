namespace GoldenApples.Config;

public struct SkinboxConfig : IConfigRecord
{
    public bool correctParseMarker;

    /// <summary>Weights of the rarities.</summary>
    public TiersDropCounter tiersDropCounterDistribution;

    /// <summary>After how many boxes without it a rarity is certain; 0 never.</summary>
    public TiersDropCounter guaranteeTiersDropCounterInterval;
    public string[] eventsCurrent;
    public int guaranteeEvents;
    public TiersDropCounter dublicateReroll;

    public readonly bool IsValid => correctParseMarker;
}

/// <summary>A number for each rarity: uncommon, rare, epic.</summary>
public struct TiersDropCounter
{
    public int tier1, tier2, tier3;

    public readonly int GetTierByRarity(SkinRarity rarity) => rarity switch
    {
        SkinRarity.EPIC => tier3,
        SkinRarity.RARE => tier2,
        _ => tier1,
    };

    /// <param name="discountAnother">The numbers of the other rarities begin anew.</param>
    public void IncrementTierInfoCount(SkinRarity rarity, int count, bool discountAnother)
    {
        if (rarity == SkinRarity.DEFAULT)
        {
            return;
        }

        var kept = discountAnother ? default : this;
        switch (rarity)
        {
            case SkinRarity.UNCOMMON:
                kept.tier1 = tier1 + count;
                break;
            case SkinRarity.RARE:
                kept.tier2 = tier2 + count;
                break;
            case SkinRarity.EPIC:
                kept.tier3 = tier3 + count;
                break;
        }

        this = kept;
    }
}
