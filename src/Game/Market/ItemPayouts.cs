/*
 * Pays out products as inventory items or as backpack slots. Both payouts read the payout's name
 * as an enum value: CanGive tells whether there is such a value, while Give parses without
 * checking and throws for a name that does not parse.
 */
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;

namespace GoldenApples.Market;

/// <summary>Things for the belt, the backpack or, if both are full, the chest.</summary>
internal sealed class ItemPayout(IInventoryProvider inventory) : IPayout
{
    public PayoutId Id => PayoutId.BackPackItem;

    /// <summary>
    /// TryParse accepts numbers as well, so a name like "12345" would parse; IsDefined turns down
    /// those that stand for no item.
    /// </summary>
    public bool CanGive(ProductPayout payout) => Enum.TryParse<ItemType>(payout.name, out var type) && Enum.IsDefined(type) && type != ItemType.None;

    public void Give(ProductPayout payout) => inventory.Purchase(Enum.Parse<ItemType>(payout.name), payout.count);
}

/// <summary>More room in the backpack.</summary>
internal sealed class SlotPayout(InventoryHandler inventory) : IPayout
{
    public PayoutId Id => PayoutId.BackPackSlot;

    public bool CanGive(ProductPayout payout) => Enum.TryParse<BackpackSlotProductId>(payout.name, out var slot) && Enum.IsDefined(slot);

    /// <summary>
    /// CanGive comes first, so an unknown name gives false where Enum.Parse would throw.
    /// </summary>
    public bool IsOwned(ProductPayout payout) => CanGive(payout) && inventory.IsBought(Enum.Parse<BackpackSlotProductId>(payout.name));

    public void Give(ProductPayout payout) => inventory.AddSlot(Enum.Parse<BackpackSlotProductId>(payout.name));
}
