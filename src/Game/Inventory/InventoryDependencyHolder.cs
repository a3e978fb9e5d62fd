namespace GoldenApples.Inventory;

/// <summary>All that the windows of the inventories work with.</summary>
public sealed record InventoryDependencyHolder(
    IMap Map,
    IInventoryProvider InventoryProvider,
    InventoryHandler InventoryHandler,
    InventoryDataHolder InventoryDataHolder,
    ItemsHolder ItemsHolder,
    InventoryMapper InventoryMapper);
