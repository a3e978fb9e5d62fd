using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Tasks;

/// <summary>How much the player owns, wherever he keeps it.</summary>
public sealed class Pockets(IInventoryProvider inventory)
{
    public bool IsKnown => inventory.IsInit;

    public int Count(ItemType type) => inventory.GetInventoryItemsCount(type);

    public int CountAll() => inventory.GetItemsCount();

    /// <summary>How many of these kinds he has at least one of.</summary>
    public int Kinds(params ReadOnlySpan<ItemType> types)
    {
        var kinds = 0;
        foreach (var type in types)
        {
            kinds += Count(type) > 0 ? 1 : 0;
        }

        return kinds;
    }
}
