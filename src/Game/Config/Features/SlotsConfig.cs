/*
 * Holds a count for each inventory type, as rows that are searched by type. A type without a row
 * gets a default one, whose count is 0 and whose inventoryType is 0, a value that InventoryType
 * doesn't name.
 */
namespace GoldenApples.Config;

public struct SlotsConfig : IConfigRecord
{
    public bool correctParseMarker;
    public InventorySlotConf[] inventorySlotConfigs;
    public int additionalBackpackSlots;

    public readonly bool IsValid => correctParseMarker;

    /// <summary>The row of an inventory; an empty one if there is none.</summary>
    public readonly InventorySlotConf GetConfByType(InventoryType type) =>
        Array.Find(inventorySlotConfigs ?? [], s => s.inventoryType == type);
}

public struct InventorySlotConf
{
    public InventoryType inventoryType;
    public int count;
}

public enum InventoryType
{
    Belt = 10,
    Backpack = 20,
    Chest = 30,
    Pantry = 40,
}
