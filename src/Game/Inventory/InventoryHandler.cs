/*
 * Makes the cells of the inventories from the config and the bought extensions, and fills them
 * with the saved items of the mode in play. The constructor starts a task that waits for the data,
 * builds the map, restores the items and only then listens for changes of mode, deletion and
 * scene. Later changes of mode go through GhostModePrepare to RestoreItems, which swaps one set of
 * belongings for the other. InventoryDataHolder decides which copy is open and must not record
 * anything during the swap.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Scenes;

namespace GoldenApples.Inventory;

/// <summary>The backpack's extensions, by the names of their products.</summary>
public enum BackpackSlotProductId
{
    inventoryslots_10 = 0,
    inventoryslots_20 = 1,
    inventoryslots_30 = 2,
}

/// <summary>Builds the cells of all inventories and brings the saved belongings back into them.</summary>
public sealed class InventoryHandler
{
    // The number that is saved for each extension, the later ones including the earlier.
    private const int SavedStep = 10;

    private readonly InventoryDataHolder _inventoryDataHolder;
    private readonly IInventoryProvider _inventoryProvider;
    private readonly IItemFactory _itemFactory;
    private readonly IConfigHolder _configHolder;
    private readonly InventoryMapper _inventoryMapper;
    private readonly Map _map;
    private readonly ItemsHolder _itemsHolder;
    private readonly ProtectedDataHolder _protectedDataHolder;
    private readonly IdFactory _idFactory;
    private readonly Log _log;

    public InventoryHandler(
        InventoryDataHolder inventoryDataHolder,
        IInventoryProvider inventoryProvider,
        IItemFactory itemFactory,
        IConfigHolder configHolder,
        InventoryMapper inventoryMapper,
        Map map,
        ItemsHolder itemsHolder,
        ProtectedDataHolder protectedDataHolder,
        DifficultyDataHolder difficultyDataHolder,
        SceneController sceneController,
        IdFactory idFactory,
        GlobalAsyncProcessor asyncProcessor)
    {
        (_inventoryDataHolder, _inventoryProvider, _itemFactory, _configHolder) = (inventoryDataHolder, inventoryProvider, itemFactory, configHolder);
        (_inventoryMapper, _map, _itemsHolder, _protectedDataHolder) = (inventoryMapper, map, itemsHolder, protectedDataHolder);
        (_idFactory, _log) = (idFactory, asyncProcessor.Runtime.Log);
        // These two are heard from the start, before anything is loaded, so IsPlaying is right
        // when the first restore picks a copy.
        sceneController.GameLoadingEvent += () => Play(true);
        sceneController.GameExitingEvent += () => Play(false);
        var waits = asyncProcessor.Runtime.Waits;
        asyncProcessor.Run(async cancel =>
        {
            await waits.Until(() => configHolder.IsInit && inventoryDataHolder.IsInit && protectedDataHolder.IsInit, cancel);
            // Cells come first, as items are restored into them. GhostModePrepare and AddSlot act
            // only once the provider is ready, and the events are joined last so that none asks
            // for a restore before this one is done.
            BuildMap();
            RestoreItems();
            inventoryProvider.Init();
            difficultyDataHolder.OnDifficultyChanged += _ => GhostModePrepare();
            inventoryDataHolder.Deleted += RestoreItems;
            sceneController.LoadSceneEvent += CleanItems;
        });
    }

    /// <summary>The cells of an extension are there.</summary>
    public event Action<BackpackSlotProductId>? OnAdditionalSlotsBuild;

    /// <summary>How many cells the backpack and each of its extensions has.</summary>
    public int BackpackSize => _configHolder.SlotsConfig.GetConfByType(InventoryType.Backpack).count;

    /// <summary>
    /// With 20 saved, inventoryslots_10 and inventoryslots_20 are bought, and inventoryslots_30,
    /// which needs 30, isn't.
    /// </summary>
    public bool IsBought(BackpackSlotProductId extension) =>
        _protectedDataHolder.GetBoughtSlotsNumber() >= SavedStep * ((int)extension + 1);

    /// <summary>The player has bought an extension; those before it come with it.</summary>
    public void AddSlot(BackpackSlotProductId extension)
    {
        if (!IsBought(extension))
        {
            _protectedDataHolder.AddBoughtSlots(SavedStep * ((int)extension + 1));
        }

        // Before the inventories are ready the purchase is only saved; BuildMap makes its cells
        // later, without the event.
        if (_inventoryProvider.IsInit)
        {
            BuildAdditionalSlots();
            OnAdditionalSlotsBuild?.Invoke(extension);
        }
    }

    /// <summary>Goes over to the belongings of the mode that is played, if it has others.</summary>
    public void GhostModePrepare()
    {
        if (_inventoryProvider.IsInit && _inventoryDataHolder.IsOfOtherMode)
        {
            RestoreItems();
        }
    }

    private void Play(bool isPlaying)
    {
        // Set first, because IsOfOtherMode is judged by it: outside of play the normal copy is the
        // right one.
        _inventoryDataHolder.IsPlaying = isPlaying;
        GhostModePrepare();
    }

    private void BuildMap()
    {
        foreach (var type in Enum.GetValues<InventoryType>())
        {
            var count = _configHolder.SlotsConfig.GetConfByType(type).count;
            // What fits nowhere else goes into the chest, so there must be one.
            CreateCells(type, type == InventoryType.Chest ? Math.Max(1, count) : count, 0);
        }

        BuildAdditionalSlots();
    }

    private void BuildAdditionalSlots()
    {
        foreach (var extension in Enum.GetValues<BackpackSlotProductId>().Where(IsBought))
        {
            // If the backpack has 12 cells, they take indices 0 to 11, the first extension 12 to
            // 23 and the second 24 to 35.
            CreateCells(InventoryType.Backpack, BackpackSize, BackpackSize * ((int)extension + 1));
        }
    }

    private void CreateCells(InventoryType type, int count, int startIndex)
    {
        for (var i = startIndex; i < startIndex + count; i++)
        {
            var coord = new Coord(i, (int)type);
            // Cells that exist keep their residents, so building again after a purchase only adds.
            if (_map.ContainsKey(coord))
            {
                continue;
            }

            var cell = new Cell(coord);
            if (type is InventoryType.Chest or InventoryType.Pantry)
            {
                cell.AddResidentEvent += () => Grow(type);
            }

            _map.AddOrUpdateCell(cell);
            _inventoryMapper.AddCell(type, coord);
        }
    }

    /// <summary>Keeps a cell free.</summary>
    private void Grow(InventoryType type)
    {
        var cells = _inventoryMapper.GetInventorySlots(type);
        if (cells.All(c => _map[c].Resident is not null))
        {
            // The count is the next free index, as these inventories are built from 0 without
            // gaps. The new cell gets the same handler, so the row can go on growing.
            CreateCells(type, 1, cells.Count);
        }
    }

    private void RestoreItems()
    {
        // Open comes before the removals: it writes what is pending to the old copy and stops
        // following, or they would be saved as losses.
        var saved = _inventoryDataHolder.Open();
        foreach (var item in _itemsHolder.GetItems(i => i.IsInInventory()))
        {
            _itemsHolder.Remove(item);
            _map.TryRemoveFromMap(item);
        }

        var homeless = new List<Item>();
        foreach (var container in saved)
        {
            if (Restore(container) is not { } item)
            {
                _inventoryDataHolder.KeepUnusable(container);
            }
            else if (_map.ContainsKey(container.coord) && _map[container.coord].Resident is null)
            {
                _map.Insert(item, container.coord);
            }
            else
            {
                homeless.Add(item);
            }
        }

        // Placed only now, so that they can't take a cell that a later container was saved in. A
        // chest item saved at index 5 gets here if the chest has grown only to index 1 by its
        // turn.
        homeless.ForEach(item => _inventoryProvider.PlaceInInventory(item, InventoryType.Chest));
        _inventoryDataHolder.Init();
    }

    /// <summary>Makes an item as it was saved, or null of a kind that isn't known.</summary>
    internal Item? Restore(ItemContainer container)
    {
        Item item;
        try
        {
            item = _itemFactory.Create(container.type, container.addData is "" ? null : container.addData);
        }
        catch (KeyNotFoundException)
        {
            _log.Warning($"A saved item is of an unknown kind: {container.type}");
            return null;
        }
        catch (InvalidDataException error)
        {
            _log.Warning($"A saved {container.type} forgot what it knew: {error.Message}");
            // The kind is known and only its extra data is bad, so the item is made without it.
            item = _itemFactory.Create(container.type);
        }

        // Null and empty ids are dropped; if none is left, the item gets one new id.
        string[] ids = [.. (container.uid ?? []).Where(id => !string.IsNullOrEmpty(id))];
        item.AddUid(ids is [] ? [_idFactory.NewId()] : ids);
        item.AddAttribute(container.attributes & ~(ItemAttribute.InHands | ItemAttribute.BeltShift));
        return item;
    }

    /// <summary>Nothing that lies about comes along into the next scene.</summary>
    private void CleanItems()
    {
        GhostModePrepare();
        foreach (var item in _itemsHolder.GetItems(i => !i.IsInInventory()))
        {
            // RestoreItems leaves items outside the inventories alone, so they have to go here.
            item.Dispose();
        }

        foreach (var item in _itemsHolder.Items)
        {
            item.RemoveAttribute(ItemAttribute.InHands);
        }
    }
}
