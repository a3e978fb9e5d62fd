using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Inventory;

/// <summary>Spends the player's batteries on whatever needs charging. A spent one is gone for good.</summary>
public sealed class BatterySupply(
    ItemsReferencesMediator itemsReferencesMediator, BatteriesSpawnHolder batteriesSpawnHolder, InventoryDataHolder inventory, ResourceAnalytics analytics)
{
    /// <summary>Nothing can be charged without one.</summary>
    public bool HasAny => itemsReferencesMediator.GetItemByTypeFromInventory(ItemType.Battery) is not null;

    /// <summary>Lets the buttons follow what the player gets and loses while he holds what can be charged.</summary>
    public void Follow(bool isFollowed)
    {
        inventory.Changed -= Refresh;
        if (isFollowed)
        {
            inventory.Changed += Refresh;
        }

        static void Refresh() => PlayerControllerNew.Instance?.InteractSystem.UpdateHud();
    }

    /// <param name="itemId">What is charged, for the reports.</param>
    /// <returns>False if the player has no battery anywhere.</returns>
    public bool TrySpend(string itemId)
    {
        if (itemsReferencesMediator.GetItemByTypeFromInventory(ItemType.Battery) is not { } batteries)
        {
            return false;
        }

        var battery = itemsReferencesMediator.FindReference(batteries);
        batteriesSpawnHolder.RegisterDestroyed(battery.Uid);
        itemsReferencesMediator.Destroy(battery);
        analytics.ResourceEventSink(ResourceCurrency.Batteries, 1, ResourceAnalytics.ItemType.Play, ResourceAnalytics.Charge(itemId));
        return true;
    }
}
