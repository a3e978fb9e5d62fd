using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Inventory;

/// <summary>
/// The saved belongings: one copy for runs in <see cref="DifficultyMode.Ghost"/>, one for everything else. What the player owns is
/// written only to the copy it came from, once a frame at most.
/// </summary>
public sealed class InventoryDataHolder : MultiStorageDataHolder<InventoryDto>, ITickable, IDisposable
{
    private readonly ItemsHolder _itemsHolder;
    private readonly DifficultyDataHolder _difficultyDataHolder;
    private readonly List<ItemContainer> _unusable = [];
    private readonly List<GroundItem> _ground = [];
    private string _copy = "";
    private bool _isFollowing;
    private bool _isDirty;

    public InventoryDataHolder(
        ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, ItemsHolder itemsHolder, DifficultyDataHolder difficultyDataHolder)
        : base(localDataProvider, filenameHashProvider)
    {
        (_itemsHolder, _difficultyDataHolder) = (itemsHolder, difficultyDataHolder);
        itemsHolder.OnAddItemEvent += Follow;
        itemsHolder.OnRemoveItemEvent += _ => UpdateData();
    }

    /// <summary>An item has changed its cell: from which, to which. Leaving and arriving are told one by one.</summary>
    public event Action<Item, Coord, Coord>? MoveEvent;

    /// <summary>Anything about the player's things is different now.</summary>
    public Signal Changed { get; set; } = new();

    /// <summary>The copy in use was deleted: nothing of it may come back.</summary>
    public event Action? Deleted;

    /// <summary>What the player left lying in the levels.</summary>
    public IReadOnlyList<GroundItem> Ground => _ground;

    /// <summary>True while the belongings in use are not those of the mode that is played.</summary>
    public bool IsOfOtherMode => _copy != CopyInPlay;

    /// <summary>The player is in a level or on his way. Outside of one a ghost buys for his living self.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Grows whenever other belongings come into use.</summary>
    public int Generation { get; private set; }

    public ItemContainer[] GetData()
    {
        if (_isDirty)
        {
            Build(saveToFile: false);
        }

        return Load(PathType.Persistent, _copy).items ?? [];
    }

    public override IEnumerable<DataStorageInfo> GetDataStorageInfos() => ModeCopies.All;

    /// <summary>Turns to the belongings of the mode that is played. Nothing is written until <see cref="Init"/>.</summary>
    public ItemContainer[] Open()
    {
        Tick();
        _isFollowing = false;
        Generation++;
        _copy = CopyInPlay;
        _unusable.Clear();
        _ground.Clear();
        _ground.AddRange(Load(PathType.Persistent, _copy).ground ?? []);
        return GetData();
    }

    /// <summary>All items are there: from now on every change of them is kept.</summary>
    public void Init()
    {
        _isFollowing = true;
        UpdateData();
    }

    public void UpdateData()
    {
        if (_isFollowing)
        {
            _isDirty = true;
            Changed.Invoke();
        }
    }

    /// <summary>Keeps a saved item that this version of the game can't make, for one that can.</summary>
    public void KeepUnusable(ItemContainer item) => _unusable.Add(item);

    /// <summary>Replaces what lies in a level.</summary>
    public void SetGround(string scene, IEnumerable<GroundItem> items)
    {
        _ground.RemoveAll(g => g.scene == scene);
        _ground.AddRange(items);
        UpdateData();
    }

    /// <summary>Forgets some of what lies about, in every level.</summary>
    public void ClearGround(Predicate<ItemContainer> isGone)
    {
        _ground.RemoveAll(g => isGone(g.item));
        UpdateData();
    }

    /// <summary>Empties the copy of a mode for good.</summary>
    public void Delete(DifficultyMode difficultyMode)
    {
        var copy = ModeCopies.PostfixOf(difficultyMode);
        var isOpen = _isFollowing && copy == _copy;
        if (isOpen)
        {
            (_isFollowing, _isDirty) = (false, false);
        }

        Delete(PathType.Persistent, copy);
        if (isOpen)
        {
            Deleted?.Invoke();
        }
    }

    public void Tick()
    {
        if (_isDirty)
        {
            Build(saveToFile: true);
            _isDirty = false;
        }
    }

    /// <summary>Writes what changed in the last frame.</summary>
    public void Dispose() => Tick();

    protected override bool HasBackup => true;

    private string CopyInPlay => ModeCopies.PostfixOf(IsPlaying ? _difficultyDataHolder.GetCurrentDifficultyMode : DifficultyMode.Normal);

    protected override InventoryDto CreateDefault() => new() { items = [], ground = [] };

    private void Follow(Item item)
    {
        item.MoveFromEvent += (from, to) =>
        {
            UpdateData();
            MoveEvent?.Invoke(item, from, to);
        };
        item.CountEvent += UpdateData;
    }

    private void Build(bool saveToFile)
    {
        InventoryDto record = new()
        {
            items = [.. _itemsHolder.Items.Where(i => i.IsInInventory()).Select(i => i.ToContainer()), .. _unusable],
            ground = [.. _ground],
        };
        _ = Save(record, PathType.Persistent, _copy, saveToFile);
    }
}
