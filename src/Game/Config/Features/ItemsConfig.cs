namespace GoldenApples.Config;

public struct ItemsConfig : IConfigRecord
{
    public bool correctParseMarker;
    public ItemConf[] items;

    public readonly bool IsValid => correctParseMarker;

    /// <summary>The row of a kind; an empty one if there is none.</summary>
    public readonly ItemConf GetConfByItemType(ItemType type) => Array.Find(items ?? [], i => i.type == type);
}

public struct ItemConf
{
    /// <summary>Term keys of the item's name and description.</summary>
    public string name, description;
    public ItemType type;
    public ItemAttribute[] attributes;
    public int stackableCount;

    /// <summary>The JSON that a new item of this kind begins with, or empty.</summary>
    public string additionalData;
}
