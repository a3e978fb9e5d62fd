using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Scenes;

namespace GoldenApples.Inventory;

/// <summary>A unit that the player left lying in a level.</summary>
public struct GroundItem
{
    public string scene;
    public Vector3 position;
    public Quaternion rotation;
    public ItemContainer item;
}

/// <summary>Remembers what the player dropped and where it came to rest, so that it lies there when he comes back.</summary>
public sealed class GroundKeeper : ITickable
{
    private const float Pause = 1;

    // Whatever trembles within this has not moved.
    private const float Step = 0.03f;

    private readonly Scene _scene;
    private readonly string _level;
    private readonly InventoryDataHolder _inventoryDataHolder;
    private readonly InventoryHandler _inventoryHandler;
    private readonly IInventoryProvider _inventoryProvider;
    private readonly ItemsHolder _itemsHolder;
    private readonly KnownThings _things;
    private readonly List<(BackpackItem Thing, GroundItem Lying)> _lying = [];
    private readonly List<GroundItem> _unknown = [];
    private double _next;
    private int _generation;
    private bool _isOver;

    public GroundKeeper(
        Scene scene,
        InventoryDataHolder inventoryDataHolder,
        InventoryHandler inventoryHandler,
        IInventoryProvider inventoryProvider,
        ItemsHolder itemsHolder,
        KnownThings things)
    {
        (_inventoryProvider, _things) = (inventoryProvider, things);
        (_scene, _inventoryDataHolder, _inventoryHandler, _itemsHolder) = (scene, inventoryDataHolder, inventoryHandler, itemsHolder);
        _level = scene.LevelName();
        scene.Unloading += () =>
        {
            Look();
            _isOver = true;
        };
    }

    public void Tick()
    {
        if (_scene.Runtime.Clock.Game >= _next)
        {
            _next = _scene.Runtime.Clock.Game + Pause;
            Look();
        }
    }

    /// <summary>Brings the items of what lies here back to life; their things are yet to be found or made.</summary>
    internal List<(GroundItem Lying, Item Item)> Restore()
    {
        _generation = _inventoryDataHolder.Generation;
        var found = new List<(GroundItem, Item)>();
        foreach (var lying in _inventoryDataHolder.Ground.Where(g => g.scene == _level))
        {
            if (_inventoryHandler.Restore(lying.item) is { } item)
            {
                found.Add((lying, item));
            }
            else
            {
                _unknown.Add(lying);
            }
        }

        return found;
    }

    /// <summary>Lays everything to where it lay.</summary>
    internal void LayOut(List<(GroundItem Lying, Item Item)> found)
    {
        foreach (var (lying, item) in found)
        {
            if (!IsWithinReach(lying.position))
            {
                // Somebody honest has found it.
                _inventoryProvider.Keep(item);
                continue;
            }

            var thing = _things.Find(item, item.UId[^1]);
            KnownThings.Free(thing, lying.position, lying.rotation);
            Add(thing);
        }
    }

    internal void Add(BackpackItem thing)
    {
        Forget(thing);
        if (_itemsHolder.GetItemByUid(thing.Uid, thing.ItemType) is { } item)
        {
            _lying.Add((thing, At(thing, new GroundItem { scene = _level, item = item.ToContainer() })));
            Tell();
        }
    }

    internal void Remove(BackpackItem thing)
    {
        if (Forget(thing))
        {
            Tell();
        }
    }

    /// <summary>Whether one can get near a place. Where nobody can walk at all, nobody can tell.</summary>
    private bool IsWithinReach(Vector3 place)
    {
        const float reach = 2.5f;
        var ground = NavWorld.Of(_scene.Runtime);
        return ground.FindNearest(place, reach, uint.MaxValue, out _)
            || !ground.FindNearest(PlayerControllerNew.Instance!.Object.Position, reach, uint.MaxValue, out _);
    }

    private static GroundItem At(BackpackItem thing, GroundItem lying) =>
        lying with { position = thing.Object.Position, rotation = thing.Object.Rotation };

    private bool Forget(BackpackItem thing) => _lying.RemoveAll(l => l.Thing == thing) > 0;

    /// <summary>Notices what rolled on, what has lost its charge, and what burst or was used up meanwhile.</summary>
    private void Look()
    {
        var changed = false;
        for (var i = _lying.Count - 1; i >= 0; i--)
        {
            var (thing, lying) = _lying[i];
            if (thing.IsDestroyed || !thing.Object.Active)
            {
                _lying.RemoveAt(i);
                changed = true;
                continue;
            }

            var state = _itemsHolder.GetItemByUid(thing.Uid, thing.ItemType)?.ToContainer().addData ?? lying.item.addData;
            if (state != lying.item.addData || Vector3.DistanceSquared(thing.Object.Position, lying.position) > Step * Step)
            {
                _lying[i] = (thing, At(thing, lying with { item = lying.item with { addData = state } }));
                changed = true;
            }
        }

        if (changed)
        {
            Tell();
        }
    }

    private void Tell()
    {
        // With the mode the ground changes too, and what ends with the level still lies there.
        if (!_isOver && _generation == _inventoryDataHolder.Generation)
        {
            _inventoryDataHolder.SetGround(_level, [.. _lying.Select(l => l.Lying), .. _unknown]);
        }
    }
}
