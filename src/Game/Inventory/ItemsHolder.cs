using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Every item there is: what the player owns and what lies in the level.</summary>
public sealed class ItemsHolder
{
    private readonly List<Item> _items = [];

    public event Action<Item>? OnAddItemEvent;

    public event Action<Item>? OnRemoveItemEvent;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Item> Items => _items;

    public void Add(Item item)
    {
        _items.Add(item);
        item.DestroyEvent += () => Remove(item);
        OnAddItemEvent?.Invoke(item);
    }

    public void Remove(Item item)
    {
        if (_items.Contains(item))
        {
            OnRemoveItemEvent?.Invoke(item);
            _items.Remove(item);
        }
    }

    public Item? GetItem(Coord coord) => coord == Coord.Default ? null : _items.Find(i => i.Coord == coord);

    public List<Item> GetItems(Predicate<Item> predicate) => _items.FindAll(predicate);

    public List<Item> GetItemsByType(ItemType type) => _items.FindAll(i => i.Type == type);

    public List<Item> GetItemsInInventoryByType(ItemType type) => _items.FindAll(i => i.Type == type && i.IsInInventory());

    public Item? GetItemByAttribute(ItemAttribute attribute) => _items.Find(i => i.HasAttribute(attribute));

    public Item? GetItemByUid(string uid, ItemType itemType) => _items.Find(i => i.Type == itemType && i.UId.Contains(uid));

    /// <summary>Whether the player owns such a thing, wherever he keeps it.</summary>
    public bool IsInInventory(ItemType type) => _items.Exists(i => i.Type == type && i.IsInInventory());

    /// <summary>The first such thing that the player has with him, on his belt or in his backpack.</summary>
    public Item? TakeableItem(ItemType type) => _items.Find(i => i.Type == type && i.CanBeTaken());

    public bool CanTakeFromInventory(ItemType type) => TakeableItem(type) is not null;
}

/// <summary>Where an item is and what may be done with it.</summary>
public static class InventoryExtension
{
    public static bool IsInInventory(this Item item) => item.Coord != Coord.Default;

    public static bool ContainsInInventory(this Item item, InventoryType inventory) => item.IsInInventory() && item.Coord.y == (int)inventory;

    /// <summary>The player has it with him.</summary>
    public static bool CanBeTaken(this Item item) => item.Coord.y is (int)InventoryType.Belt or (int)InventoryType.Backpack;

    public static bool IsThrowable(this Item item) => !item.HasAttribute(ItemAttribute.Special);

    public static int CountItems(this IEnumerable<Item> items) => items.Sum(i => i.Count);
}
