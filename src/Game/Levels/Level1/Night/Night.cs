using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Lets loose what makes the town dangerous after dark.</summary>
public sealed class Night(Scene scene, TaskJournalHandler taskJournalHandler, ItemsHolder itemsHolder, InventoryItemSpawner spawner)
{
    private static readonly (ItemType Kind, string Place)[] Traps =
        [(ItemType.IceTrap, NightTrap1), (ItemType.SoundTrap, NightTrap2), (ItemType.ElectroTrap, NightTrap3)];

    public void StartNight()
    {
        LayTraps();
        Wake();
    }

    /// <summary>The neighbour makes his rounds, and the player has his journal.</summary>
    public void Wake()
    {
        taskJournalHandler.IsTaskJournalAvailable = true;
    }

    /// <summary>A player who carries traps himself has collected his neighbour's.</summary>
    private void LayTraps()
    {
        if (Array.Exists(Traps, trap => itemsHolder.IsInInventory(trap.Kind)))
        {
            return;
        }

        foreach (var (kind, place) in Traps)
        {
            spawner.Spawn(new InventoryItemSpawnData
            {
                itemType = kind, uid = place, spawnPoint = scene.Require(place), attribute = ItemAttribute.Story, isActive = true,
            });
        }
    }
}
