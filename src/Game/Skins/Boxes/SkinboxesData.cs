using GoldenApples.Config;

namespace GoldenApples.Skins;

/// <summary>What skin boxes gave so far, for their guarantees.</summary>
public struct SkinboxesData
{
    public bool wereBoughtPreviously;
    public int skinboxesOpened;
    public int skinboxesFromDuplicate;
    public int skinboxDropNotEvent;
    public TiersDropCounter tiersDropCounterInARow;
    public TiersDropCounter totalDrops;
}
