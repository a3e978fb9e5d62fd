using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>What the game asks of the player's belongings: belt, backpack, chest and pantry.</summary>
public interface IInventoryProvider
{
    /// <summary>Raised for every bought unit, with the stack that holds it now.</summary>
    event Action<Item>? PurchaseItemEvent;

    /// <summary>False until the saved belongings are there.</summary>
    bool IsInit { get; }

    void Init();

    void Purchase(ItemType itemType, int count);

    /// <summary>A new thing that nobody has yet.</summary>
    Item CreateItem(ItemType itemType);

    bool ContainsInInventory(ItemType itemType, InventoryType inventoryType);

    int GetInventoryItemsCount(ItemType itemType);

    int GetItemsCount();

    /// <summary>Puts an item onto a stack of its kind, else onto the belt, else into the backpack. False if there is no room.</summary>
    bool PlaceInInventory(Item item);

    /// <summary>False if there is no room; what is left of the item is where it was.</summary>
    bool PlaceInInventory(Item item, InventoryType inventoryType);

    /// <summary>Puts an item where there is room, in the end into the chest, which always has some.</summary>
    void Keep(Item item);

    /// <summary>Sends something home into the chest, so that a thing that there is one of fits in: what comes by the handful first.</summary>
    /// <returns>What went, or null if nothing may make room for this.</returns>
    Item? MakeRoomFor(Item item);

    void RemoveItemsByInventoryType(ItemType type, InventoryType invType);

    /// <summary>Takes away for good whatever has this attribute.</summary>
    void RemoveInventoryItems(ItemAttribute itemAttribute, bool removeBought);

    /// <summary>Moves all things of a kind. What doesn't fit is kept elsewhere; false then.</summary>
    bool MoveInventoryItems(ItemType itemType, InventoryType inventoryType, bool moveBought);

    /// <summary>Moves everything, in the order of the cells. What doesn't fit is kept elsewhere; false then.</summary>
    bool MoveInventoryItems(InventoryType source, InventoryType destination);
}

public sealed class InventoryProvider(
    IMap map, ItemsHolder itemsHolder, IItemFactory itemFactory, InventoryMapper inventoryMapper, IdFactory idFactory, IConfigHolder configHolder)
    : IInventoryProvider
{
    public static readonly InventoryType[] BaseInventoryTypes = [InventoryType.Belt, InventoryType.Backpack];

    public event Action<Item>? PurchaseItemEvent;

    public bool IsInit { get; private set; }

    public void Init() => IsInit = true;

    public void Purchase(ItemType itemType, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var item = CreateItem(itemType);
            var uid = item.UId[0];
            item.AddAttribute(ItemAttribute.Bought);
            Keep(item);
            PurchaseItemEvent?.Invoke(itemsHolder.GetItemByUid(uid, itemType)!);
        }
    }

    public Item CreateItem(ItemType itemType)
    {
        var item = itemFactory.Create(itemType);
        item.AddUid(idFactory.NewId());
        return item;
    }

    public bool ContainsInInventory(ItemType itemType, InventoryType inventoryType) =>
        itemsHolder.Items.Any(i => i.Type == itemType && i.ContainsInInventory(inventoryType));

    public int GetInventoryItemsCount(ItemType itemType) => itemsHolder.GetItemsInInventoryByType(itemType).CountItems();

    public int GetItemsCount() => itemsHolder.GetItems(i => i.IsInInventory()).CountItems();

    public bool PlaceInInventory(Item item) =>
        item.IsInInventory()
        || MoveToFirst(item, itemsHolder.GetItemsInInventoryByType(item.Type).Select(i => i.Coord))
        || Array.Exists(BaseInventoryTypes, t => MoveToFirst(item, inventoryMapper.GetInventorySlots(t)));

    public bool PlaceInInventory(Item item, InventoryType inventoryType)
    {
        if (item.ContainsInInventory(inventoryType))
        {
            return true;
        }

        var isMoved = item.IsInInventory();
        if (isMoved)
        {
            // It goes for good and takes nobody's place in exchange.
            item.AddAttribute(ItemAttribute.BeltShift);
        }

        var stacks = itemsHolder.GetItems(i => i.Type == item.Type && i.ContainsInInventory(inventoryType));
        var placed = MoveToFirst(item, stacks.Select(i => i.Coord)) || MoveToFirst(item, inventoryMapper.GetInventorySlots(inventoryType));
        item.RemoveAttribute(ItemAttribute.BeltShift);
        return placed;
    }

    public void Keep(Item item)
    {
        if (!PlaceInInventory(item) && !PlaceInInventory(item, InventoryType.Chest))
        {
            throw new InvalidOperationException($"There is no room for {item}, not even in the chest");
        }
    }

    public Item? MakeRoomFor(Item item)
    {
        if (ComesByTheHandful(item))
        {
            return null;
        }

        var idle = itemsHolder.GetItems(i => i.CanBeTaken() && !i.HasAttribute(ItemAttribute.InHands)).OrderByDescending(i => i.Coord.y).ThenByDescending(i => i.Coord.x).ToArray();
        return (Array.Find(idle, ComesByTheHandful) ?? Array.Find(idle, i => (i.Attributes & (ItemAttribute.Story | ItemAttribute.Mission)) == 0)) is { } spare
            && PlaceInInventory(spare, InventoryType.Chest)
            ? spare
            : null;
    }

    public void RemoveItemsByInventoryType(ItemType type, InventoryType invType) =>
        itemsHolder.GetItems(i => i.Type == type && i.ContainsInInventory(invType)).ForEach(Remove);

    public void RemoveInventoryItems(ItemAttribute itemAttribute, bool removeBought) =>
        itemsHolder.GetItems(i => i.IsInInventory() && i.HasAttribute(itemAttribute) && (removeBought || !i.HasAttribute(ItemAttribute.Bought)))
            .ForEach(Remove);

    public bool MoveInventoryItems(ItemType itemType, InventoryType inventoryType, bool moveBought)
    {
        var all = true;
        foreach (var item in itemsHolder.GetItemsInInventoryByType(itemType))
        {
            all &= (!moveBought && item.HasAttribute(ItemAttribute.Bought)) || PlaceInInventory(item, inventoryType);
        }

        return all;
    }

    public bool MoveInventoryItems(InventoryType source, InventoryType destination)
    {
        var items = itemsHolder.GetItems(i => i.ContainsInInventory(source)).OrderBy(i => i.Coord.x).ToList();
        items.ForEach(map.TryRemoveFromMap);
        var all = true;
        foreach (var item in items)
        {
            if (!PlaceInInventory(item, destination))
            {
                all = false;
                Keep(item);
            }
        }

        return all;
    }

    private bool ComesByTheHandful(Item item) => configHolder.ItemsConfig.GetConfByItemType(item.Type).stackableCount > 1;

    private static void Remove(Item item) => item.RemoveUid([.. item.UId]);

    // The cells are listed first: inventories grow while things move.
    private bool MoveToFirst(Item item, IEnumerable<Coord> cells) => cells.ToArray().Any(c => map.MoveTo(item, c));
}
