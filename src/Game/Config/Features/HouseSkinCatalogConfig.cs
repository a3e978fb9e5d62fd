/*
 * Lists the items of the house skin catalogue, kept by ConfigHolder only when the marker is set.
 */
namespace GoldenApples.Config;

public struct HouseSkinCatalogConfig : IConfigRecord
{
    public bool correctParseMarker;
    public HouseSkinCatalogConfigItem[] HouseSkinCatalogItems;

    public readonly bool IsValid => correctParseMarker;
}

public struct HouseSkinCatalogConfigItem
{
    public string id;
    public int order;
    public HouseSkinCatalogPages type;
    public string title;
    public bool isNew;
    public bool isSale;
    public int sale;
    public string offerEnd;
}

/// <summary>
/// None is 0, so an item whose type was never set has it.
/// </summary>
public enum HouseSkinCatalogPages
{
    None = 0,
    Skins = 1,
    Modes = 2,
    Offers = 3,
}
