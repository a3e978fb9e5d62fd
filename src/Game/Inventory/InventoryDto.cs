using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>The items that stand on a cell of an inventory.</summary>
public struct InventoryDto
{
    public ItemContainer[] items;

    /// <summary>What the player left lying about.</summary>
    public GroundItem[] ground;
}

public struct ItemContainer
{
    public ItemType type;
    public Coord coord;
    public ItemAttribute attributes;

    /// <summary>The JSON of what this kind of item keeps besides, or empty.</summary>
    public string addData;

    /// <summary>One id for each unit of the stack.</summary>
    public string[] uid;
}
