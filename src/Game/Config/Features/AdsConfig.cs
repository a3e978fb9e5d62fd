/*
 * Groups advertisement tuning by level; ConfigHolder keeps it only when the marker is set.
 */
namespace GoldenApples.Config;

public struct AdsConfig : IConfigRecord
{
    public bool correctParseMarker;
    public Level3Ads level3Ads;

    public readonly bool IsValid => correctParseMarker;
}

public struct Level3Ads
{
    public int afterEnergyCellsCount;
}
