using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Chapters;

/// <summary>What a quest wants the player to have with him, and what not.</summary>
public sealed record QuestInventoryData
{
    public IReadOnlyList<(ItemType Type, int Count)> requiredItems { get; init; } = [];

    /// <summary>They wait in the pantry until the next level.</summary>
    public IReadOnlyList<ItemType> forbiddenItems { get; init; } = [];
}

/// <summary>Gives the player what a quest can't do without, and takes away what would spoil it.</summary>
public sealed class QuestInventoryController(IInventoryProvider inventoryProvider, ItemsReferencesMediator items, InventoryItemSpawner spawner, GameVariant game)
{
    public void OnQuestStarted(QuestInventoryData data)
    {
        foreach (var (type, count) in data.requiredItems)
        {
            for (var missing = count - inventoryProvider.GetInventoryItemsCount(type); missing > 0; missing--)
            {
                var item = inventoryProvider.CreateItem(type);
                item.AddAttribute(game.Lent());
                if (!inventoryProvider.PlaceInInventory(item))
                {
                    items.DropItem(item, forceThrow: true);
                }
            }
        }

        foreach (var type in data.forbiddenItems)
        {
            inventoryProvider.MoveInventoryItems(type, InventoryType.Pantry, moveBought: true);
        }
    }

    /// <inheritdoc cref="InventoryItemSpawner.LoadLevelItems"/>
    public IEnumerable<InventoryItemSpawnData> LoadItems(string itemsConfig) => spawner.LoadLevelItems(itemsConfig);

    /// <summary>Lays a quest's things into the level, unless the player has been there before.</summary>
    public void SpawnItems(IEnumerable<InventoryItemSpawnData> things)
    {
        foreach (var thing in things)
        {
            spawner.Spawn(thing);
        }
    }
}
