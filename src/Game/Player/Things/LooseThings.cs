using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>How a thing sits in the hands.</summary>
/// <param name="Size">Null for what its measures tell.</param>
/// <param name="Turn">In degrees.</param>
/// <param name="Shift">From where hands hold things of its size.</param>
public readonly record struct ItemHold(ItemSize? Size, Vector3 Turn = default, Vector3 Shift = default);

/// <summary>Makes the loose things of a level things for the player's hands.</summary>
public static class LooseThings
{
    // In kilograms; heavier things stay where they are, whoever pulls at them.
    private const float HeaviestItem = 15;

    /// <summary>Everything of a level that moves by physics and has no other use can be picked up from now on, unless it is too heavy.</summary>
    public static void AddWorldItems(this PlacedModel level)
    {
        foreach (var (model, thing) in level.Objects)
        {
            if (thing.Tag == Const.LOCK_TAG || thing.Get<Body>() is not { } body || thing.Get<IInteractable>() is not null)
            {
                continue;
            }

            if (body.Mass <= HeaviestItem)
            {
                AddTo(thing, model);
            }
            else
            {
                MakeOf(thing, model);
                thing.Add(new SimpleGrabable());
            }
        }

        level.Root.Add(new Strays(level.Objects.Select(o => o.Object).Where(o => o.Tag == Const.MAP_LIMIT_AREA)));
    }

    /// <summary>Places one of the loose things from the props.</summary>
    public static WorldItem PlaceItem(this Scene scene, string prop, Vector3 position, float yaw = 0) => scene.Assemble(() =>
    {
        var placed = scene.PlaceModel($"models/props/{prop}.glb");
        placed.Root.Place(position, Turn.Yaw(yaw));
        return AddTo(placed.Root, placed.Model.Nodes[0]);
    });

    /// <summary>Makes an empty object one of the loose things from the props.</summary>
    /// <param name="hold">How it is held, as far as that can't be told by its measures.</param>
    public static WorldItem AddItem(this SceneObject thing, string prop, ItemHold hold = default)
    {
        var placed = thing.PlaceModel($"models/props/{prop}.glb");
        thing.Name = prop;
        return AddTo(thing, placed.Model.Nodes[0], hold);
    }

    private static WorldItem AddTo(SceneObject thing, ModelNode model, ItemHold hold = default)
    {
        MakeOf(thing, model);
        return thing.Add(new WorldItem(hold.Size ?? SizeOf(thing)) { itemRot = hold.Turn, itemPos = hold.Shift });
    }

    private static void MakeOf(SceneObject thing, ModelNode model)
    {
        var matter = Matter.Of(model);
        matter.GiveTo(thing.Require<Body>());
        thing.Add(new Floating(matter, thing.Add(new NoiseGenerator(matter))));
    }

    private static ItemSize SizeOf(SceneObject thing)
    {
        var size = ItemShape.Of(thing).HalfSize * 2 * thing.WorldScale;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        var thinnest = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        // What a hand can close around is small, however long it is.
        return thinnest < 0.16f && longest < 0.45f ? ItemSize.Small
            : longest < 0.42f ? ItemSize.Middle
            : ItemSize.Big;
    }
}
