using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Things that are alike become one stack, as far as there is room.</summary>
public sealed class StackableTrigger(IConfigHolder configHolder) : Trigger
{
    public override bool Call(Resident invader, Resident owner)
    {
        var (from, to) = ((Item)invader, (Item)owner);
        if (from == to || from.Type != to.Type || !to.IsLike(from))
        {
            return false;
        }

        var room = configHolder.ItemsConfig.GetConfByItemType(from.Type).stackableCount - to.Count;
        if (room <= 0)
        {
            return false;
        }

        string[] moved = [.. from.UId.Take(room)];
        // What was paid for stays paid for.
        to.AddAttribute(from.Attributes & (ItemAttribute.Bought | ItemAttribute.InHands));
        if (!from.HasAttribute(ItemAttribute.Mission))
        {
            // What was earned isn't taken back because it lies with what was lent.
            to.RemoveAttribute(ItemAttribute.Mission);
        }

        // First here, then gone there: nobody may find it nowhere.
        to.AddUid(moved);
        from.RemoveUid(moved);
        return from.IsDestroyed;
    }
}

/// <summary>Two things of the player's own change places. The chest only gives.</summary>
public sealed class SwapTrigger(IMap map) : Trigger
{
    public override bool Call(Resident invader, Resident owner)
    {
        var (from, to) = ((Item)invader, (Item)owner);
        if (!from.IsInInventory() || from.Type == to.Type || from.HasAttribute(ItemAttribute.BeltShift)
            || from.ContainsInInventory(InventoryType.Chest))
        {
            return false;
        }

        var (old, wanted) = (from.Coord, to.Coord);
        map.TryRemoveFromMap(from);
        map.TryRemoveFromMap(to);
        map.MoveTo(to, old);
        map.MoveTo(from, wanted);
        return true;
    }
}

/// <summary>What is new comes to the front of the belt and pushes the others on, the last one into the backpack.</summary>
public sealed class BeltShiftTrigger(InventoryMapper inventoryMapper, IMap map, ItemsHolder itemsHolder) : Trigger
{
    public override bool Call(Resident invader, Resident owner)
    {
        var (newcomer, item) = ((Item)invader, (Item)owner);
        if (!item.ContainsInInventory(InventoryType.Belt) || item.Type == newcomer.Type || item.HasAttribute(ItemAttribute.InHands))
        {
            return false;
        }

        var hasRoom = inventoryMapper.GetInventorySlots(InventoryType.Backpack).Any(c => map[c].Resident is null);
        if (hasRoom && itemsHolder.Items.Any(i => i != newcomer && i.Type == newcomer.Type && i.ContainsInInventory(InventoryType.Belt)))
        {
            return false;
        }

        item.AddAttribute(ItemAttribute.BeltShift);
        var belt = inventoryMapper.GetInventorySlots(InventoryType.Belt);
        var further = belt.SkipWhile(c => c != item.Coord).Skip(1);
        var moved = MoveToFirst(item, further) || (hasRoom && MoveToFirst(item, inventoryMapper.GetInventorySlots(InventoryType.Backpack)));
        item.RemoveAttribute(ItemAttribute.BeltShift);
        return moved;
    }

    private bool MoveToFirst(Item item, IEnumerable<Coord> cells) => cells.Any(c => map.MoveTo(item, c));
}
