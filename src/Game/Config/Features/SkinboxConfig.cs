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
}
