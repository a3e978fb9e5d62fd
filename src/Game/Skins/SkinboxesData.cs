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

/// <summary>A number for each rarity: uncommon, rare, epic.</summary>
public struct TiersDropCounter
{
    public int tier1, tier2, tier3;
}
