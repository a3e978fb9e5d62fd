using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Common;

namespace GoldenApples.World;

/// <summary>A door that moves as one piece. It waits for who stands in its way.</summary>
public abstract class DoorLeaf : DoorBase
{
    // Kept between the leaf and people, so that neither gets caught.
    private const float Gap = 0.04f;

    private readonly List<Collider> _near = [];

    private Place _from;
    private Place _to;
    private float _moved;

    /// <summary>Where it is while shut, within its parent.</summary>
    protected Place Shut { get; private set; }

    protected virtual float Seconds => 0.5f;

    /// <summary>Gives it room to notice who comes.</summary>
    public void OpenForOthers()
    {
        var box = Object.Require<BoxCollider>();
        var way = Scene.Create(Object.Name + "Holder");
        way.Place(Object.ToWorldPoint(box.Center), Object.Rotation);
        way.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(box.Size.X, box.Size.Y, DoorHolder.Depth) });
        way.Add(new DoorHolder(this));
    }

    /// <summary>Shakes in its frame, so many degrees from shut.</summary>
    internal void Rattle(float angle)
    {
        if (!IsOpened && !IsProcessOpen)
        {
            Object.LocalRotation = Shut.Rotation * Turn.Yaw(angle);
        }
    }

    protected override void OnCreate()
    {
        Object.Layer = 0;
        Shut = new Place(Object.LocalPosition, Object.LocalRotation);
    }

    protected override void OnStart()
    {
        if (!IsWay)
        {
            // Furniture pushes who stands too close.
            Object.Add(new Body { IsKinematic = true });
        }
        else if (Object.Get<BoxCollider>() is { } box)
        {
            CloseWays(box.Center, box.Size);
        }
    }

    protected override void Begin(bool opens) =>
        (_from, _to, _moved) = (new Place(Object.LocalPosition, Object.LocalRotation), opens ? FindOpenPlace() : Shut, 0);

    protected override bool Move(float seconds)
    {
        var moved = MathF.Min(_moved + (seconds / Seconds), 1);
        var share = Easing.Of(IsOpened ? Ease.OutBack : Ease.InOutSine, moved);
        var next = new Place(Vector3.Lerp(_from.Position, _to.Position, share), Quaternion.Slerp(_from.Rotation, _to.Rotation, share));
        var isHeld = IsWay && IsSomebodyAt(next);
        // Hands don't reach what moves, but whom it waits for may want to turn it back.
        Object.Layer = isHeld || moved == 1 ? 0 : Runtime.Layers[Const.LAYER_DOOR_PROCESSING_INTERACTING_LAYER];
        if (isHeld)
        {
            return false;
        }

        (_moved, Object.LocalPosition, Object.LocalRotation) = (moved, next.Position, next.Rotation);
        return moved == 1;
    }

    /// <summary>Where it stands open, for who wants to pass now.</summary>
    protected abstract Place FindOpenPlace();

    private bool IsSomebodyAt(Place place)
    {
        if (Object.Get<BoxCollider>() is not { } leaf)
        {
            return false;
        }

        var turn = Object.Parent?.Rotation ?? Quaternion.Identity;
        var rotation = turn * place.Rotation;
        var middle = (Object.Parent?.ToWorldPoint(place.Position) ?? place.Position) + Vector3.Transform(leaf.Center * Object.WorldScale, rotation);
        PhysicsWorld.Of(Runtime).FindInBox(
            middle, (leaf.Size * Object.WorldScale) + new Vector3(Gap), rotation, Layers.All, Triggers.Ignore, _near);
        var way = middle - leaf.WorldCenter;
        foreach (var thing in _near)
        {
            if (thing.Body is CharacterBody && Vector3.Dot(thing.WorldCenter - leaf.WorldCenter, way) > 0)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Position and rotation within the parent.</summary>
    protected readonly record struct Place(Vector3 Position, Quaternion Rotation);
}
