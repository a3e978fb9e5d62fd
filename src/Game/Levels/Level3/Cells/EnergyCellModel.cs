/*
 * Follows the energy cells of the base from being found to being spent. EnergyCellModel listens
 * for picked-up things, reports taken and spent cells to analytics, and can make the remaining
 * cells shine. KnownCells answers whether a cell was found before, by its uid. Both read the spent
 * cells from an EnergyCellDataHolder, and CellGrip gives a freed cell its place's name as uid,
 * which ties the records to the places.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>Knows the energy cells of the base. A cell has the name of its place for an id.</summary>
public sealed class EnergyCellModel : IDisposable
{
    private const float TimeToHideHighlightEnergyCells = 10;

    private readonly Scene _scene;
    private readonly EnergyCellDataHolder _spent;
    private readonly ItemsReferencesMediator _things;
    private readonly DesignAnalytics _analytics;
    private readonly Analytics _times;

    public EnergyCellModel(Scene scene, EnergyCellDataHolder spent, ItemsReferencesMediator things, DesignAnalytics analytics, Analytics times)
    {
        (_scene, _spent, _things, _analytics, _times) = (scene, spent, things, analytics, times);
        // Dispose must take this handler off again, or the mediator would go on calling a model
        // that is done with.
        _things.OnPickUpItem += Report;
    }

    /// <summary>How many the rocket has had.</summary>
    public int SpentCount => _spent.Cells.Count;

    /// <summary>
    /// The cell is recorded before the event is reported.
    /// </summary>
    public void SetCollectedEnergyCell(string uid)
    {
        _spent.CollectEnergyCell(uid);
        Report(EventId.EnergyCellSpent, uid);
    }

    /// <summary>All cells that are still to be found shine for a while.</summary>
    public void ShowHighlightEnergyCells() => _scene.Run(async stop =>
    {
        // Cells lie loose as BackpackItem or are still held by a CellGrip, so both kinds are
        // gathered. The array is fixed before the wait, so the same objects are hidden later even
        // if some were taken meanwhile.
        SceneObject[] cells =
        [
            .. _scene.OfType<BackpackItem>().Where(static thing => thing.ItemType == ItemType.EnergyCell).Select(static thing => thing.Object),
            .. _scene.OfType<CellGrip>().Select(static grip => grip.Object),
        ];
        // One HintModel serves this whole run, because the same one has to show the hints and hide
        // them.
        var hints = new HintModel(_scene);
        foreach (var cell in cells.Where(static cell => cell.ActiveInScene))
        {
            hints.ShowHint(new HintSettings(cell, "charge", cell));
        }

        await _scene.Runtime.Waits.Seconds(TimeToHideHighlightEnergyCells, stop);
        // Goes over all gathered cells, including those that were inactive and got no hint.
        Array.ForEach(cells, hints.HideHint);
    });

    public void Dispose() => _things.OnPickUpItem -= Report;

    private void Report(BackpackItem thing)
    {
        // The mediator tells of every kind of thing; others than energy cells are ignored.
        if (thing.ItemType == ItemType.EnergyCell)
        {
            Report(EventId.EnergyCellTaken, thing.Uid);
        }
    }

    /// <summary>
    /// The cast drops the fraction: 12.9 seconds since the spawn are reported as 12.
    /// </summary>
    private void Report(EventId what, string uid) => _analytics.DesignEvent(what, (int)_times.GetElapsedTimeFromSpawn().TotalSeconds, uid);
}

/// <summary>Which cells were found before the level began, wherever they are now.</summary>
public sealed class KnownCells(ItemsHolder items, InventoryDataHolder inventory, EnergyCellDataHolder spent)
{
    /// <summary>
    /// One hit is enough: in the inventory, among the spent cells, or lying on the ground. An item
    /// that isn't found, or a lying one without a uid, counts as no hit instead of throwing.
    /// </summary>
    public bool Contains(string uid) =>
        items.GetItemByUid(uid, ItemType.EnergyCell)?.IsInInventory() == true
        || spent.Cells.Any(cell => cell.uid == uid)
        || inventory.Ground.Any(lying => lying.item.uid?.Contains(uid) == true);
}
