using GoldenApples.Chapters;
using GoldenApples.Inventory;

namespace GoldenApples.Levels.Level1;

/// <summary>Lets loose what makes the town dangerous after dark.</summary>
public sealed class Night(TaskJournalHandler taskJournalHandler, ItemsHolder itemsHolder, InventoryItemSpawner spawner)
{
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
        var traps = spawner.LoadLevelItems("NightTrapItems");
        if (!traps.Exists(trap => itemsHolder.IsInInventory(trap.itemType)))
        {
            traps.ForEach(trap => spawner.Spawn(trap));
        }
    }
}
