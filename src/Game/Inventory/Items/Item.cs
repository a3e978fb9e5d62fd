using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Inventory;

/// <summary>
/// Something that the player can own: a stack with an id for each of its units. It stands on a cell of an inventory, or on
/// none while its unit lies in the level.
/// </summary>
public abstract class Item : Resident
{
    private string[] _uid = [];

    protected Item(ItemParts parts, ItemType type, bool stacks)
        : base(parts.Map, stacks ? parts.StackingRules : parts.SingleRules) => (Parts, Type) = (parts, type);

    private protected ItemParts Parts { get; }

    /// <summary>Raised after every change of the ids.</summary>
    public event Action? CountEvent;

    public ItemType Type { get; }

    public ItemAttribute Attributes { get; private set; }

    /// <summary>One id for each unit, in the order in which they came.</summary>
    public IReadOnlyList<string> UId => _uid;

    public int Count => _uid.Length;

    public void AddAttribute(ItemAttribute attribute) => Attributes |= attribute;

    public void RemoveAttribute(ItemAttribute attribute) => Attributes &= ~attribute;

    /// <summary>True if it has every one of these.</summary>
    public bool HasAttribute(ItemAttribute attribute) => (Attributes & attribute) == attribute;

    /// <exception cref="ArgumentException">One of the ids is empty; none was added.</exception>
    public void AddUid(params string[] uidArr)
    {
        if (Array.Exists(uidArr, string.IsNullOrEmpty))
        {
            throw new ArgumentException("Can`t add item with empty uid.", nameof(uidArr));
        }

        _uid = [.. _uid, .. uidArr];
        CountEvent?.Invoke();
    }

    /// <summary>An item that has lost its last id ends.</summary>
    public void RemoveUid(params string[] uidArr)
    {
        _uid = Array.FindAll(_uid, uid => !uidArr.Contains(uid));
        CountEvent?.Invoke();
        if (_uid.Length == 0)
        {
            Dispose();
        }
    }

    /// <summary>The item as it is saved.</summary>
    public virtual ItemContainer ToContainer() => new() { type = Type, coord = Coord, attributes = Attributes, addData = "", uid = _uid };

    public override void Dispose()
    {
        CountEvent = null;
        base.Dispose();
    }

    public override string ToString() => $"{Type} x{Count}";

    /// <summary>Whether one of the same kind may lie on the same stack.</summary>
    internal virtual bool IsLike(Item other) => true;

    /// <summary>Takes what a kind keeps besides, from its record or the JSON of one. Most kinds keep nothing.</summary>
    /// <exception cref="InvalidDataException">The text is no such record.</exception>
    internal virtual void InjectData(object additionalData)
    {
    }
}

/// <summary>An item with something to remember, saved with it.</summary>
public abstract class Item<TAdditionalData>(ItemParts parts, ItemType type, bool stacks = true) : Item(parts, type, stacks)
    where TAdditionalData : struct
{
    /// <summary>Writing it saves the inventory.</summary>
    public TAdditionalData AdditionalData
    {
        get;
        set
        {
            field = value;
            Parts.InventoryDataHolder.UpdateData();
        }
    }

    public override ItemContainer ToContainer() => base.ToContainer() with { addData = RecordJson.Write(AdditionalData) };

    internal override void InjectData(object additionalData) =>
        AdditionalData = additionalData is string json ? RecordJson.Read<TAdditionalData>(json) : (TAdditionalData)additionalData;
}

/// <summary>What every item is made with.</summary>
public sealed class ItemParts(
    IMap map, StackableTrigger stackable, SwapTrigger swap, BeltShiftTrigger beltShift, InventoryDataHolder inventoryDataHolder)
{
    public IMap Map => map;

    public InventoryDataHolder InventoryDataHolder => inventoryDataHolder;

    public TriggerSplitter[] StackingRules { get; } = stackable | swap | beltShift;

    public TriggerSplitter[] SingleRules { get; } = swap | beltShift;
}
