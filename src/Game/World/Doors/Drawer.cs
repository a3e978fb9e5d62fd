/*
 * Slides a drawer along its own Z axis and, in the kind with a lock, takes along what lies in it.
 * DoorLeaf does the motion, and the locked kind wraps its Begin and Move. Begin notes which
 * kinematic items lie inside and where; Move sets them to those places again after each step.
 * Meanwhile the collider is only a strip at the front, and it becomes whole again once the drawer
 * is shut.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Slides out of its chest, towards whoever pulls, and back in.</summary>
public class Drawer : DoorLeaf
{
    // Some of it must stay inside.
    private const float Share = 0.75f;

    protected override Clips OpenClip => Clips.Drawer;

    protected override Clips CloseClip => Clips.Drawer;

    /// <summary>
    /// Not a way, so DoorLeaf gives it a kinematic body and doesn't hold it back for people.
    /// </summary>
    protected override bool IsWay => false;

    protected override Place FindOpenPlace()
    {
        var depth = Object.Get<BoxCollider>()?.Size.Z ?? 0.4f;
        return Shut with { Position = Shut.Position + Vector3.Transform(new Vector3(0, 0, depth * Share), Shut.Rotation) };
    }
}

/// <summary>Worth a lock: what lies in it comes out along with it.</summary>
public sealed class DrawerWithLock : Drawer
{
    private const float Front = 0.04f;

    private readonly List<(SceneObject Thing, Vector3 Place)> _inside = [];
    private BoxCollider _box = null!;
    private (Vector3 Size, Vector3 Center) _whole;

    protected override void OnStart()
    {
        _box = Object.Require<BoxCollider>();
        _whole = (_box.Size, _box.Center);
        base.OnStart();
    }

    protected override void Begin(bool opens)
    {
        (_box.Size, _box.Center) = _whole;
        // FindOpenPlace reads the collider's depth, so the whole box must be back by now: with the
        // strip of 0.04 it would slide only 0.03.
        base.Begin(opens);
        // Hands reach in from above, past its front.
        var (size, low) = (_whole.Size with { Y = _whole.Size.Y / 2, Z = Front }, -_whole.Size.Y / 4);
        (_box.Size, _box.Center) = (size, _whole.Center + new Vector3(0, low, (_whole.Size.Z - Front) / 2));
        _inside.Clear();
        foreach (var item in Scene.OfType<WorldItem>())
        {
            var place = Object.ToLocalPoint(item.Object.Position);
            // Doubled, the distance from the middle compares with the full size.
            var aside = Vector3.Abs(place - _whole.Center) * 2;
            if (item.Rigidbody is { IsKinematic: true } && aside.X < _whole.Size.X && aside.Y < _whole.Size.Y && aside.Z < _whole.Size.Z)
            {
                _inside.Add((item.Object, place));
            }
        }
    }

    protected override bool Move(float seconds)
    {
        var isThere = base.Move(seconds);
        foreach (var (thing, place) in _inside)
        {
            thing.Position = Object.ToWorldPoint(place);
        }

        if (isThere)
        {
            _inside.Clear();
            if (!IsOpened)
            {
                (_box.Size, _box.Center) = _whole;
            }
        }

        return isThere;
    }
}
