using GoldenApples.App.Config;

namespace GoldenApples.Skins;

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
