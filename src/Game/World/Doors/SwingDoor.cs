/*
 * Turns a hinged leaf between shut and open whenever it is used, and takes a partner leaf along.
 * Interact plays the sound and calls Swing, which sets the two ends of the turn and resets _swung;
 * Frame then carries the turn out and stops while somebody is in the way. The navigation obstacle
 * is on only while the leaf rests open, so Swing switches it off and the last step of Frame sets
 * it again.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A leaf that swings on its hinge, away from whoever opens it, and back. It waits for who stands in its way.</summary>
public sealed class SwingDoor : Component, IInteractable, IFrame
{
    private const float Angle = 100;
    private const float Seconds = 0.7f;

    // Kept between the leaf and people, so that neither gets caught.
    private const float Gap = 0.04f;

    private readonly List<Collider> _near = [];

    private IAudioSystem _audioSystem = null!;
    private Quaternion _closed;
    private Quaternion _from;
    private Quaternion _to;
    /// <summary>
    /// The share of the swing that is done. Exactly 1 means at rest, so a new door starts there and
    /// Frame leaves it alone.
    /// </summary>
    private float _swung = 1;
    private NavObstacle? _leaf;

    public event Action? OnInteracted;

    public bool IsOpen { get; private set; }

    /// <summary>The other leaf of the same gate, which goes along.</summary>
    public SwingDoor? Partner { get; set; }

    public SceneObject gameObject => Object;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void Interact()
    {
        // Swing flips IsOpen, so the clip has to be picked before it.
        _audioSystem.PlaySound3DAtTransform(IsOpen ? Clips.DoorClose : Clips.DoorOpen, Object);
        Swing();
        // Swing and not Interact: two leaves that name each other would call back and forth
        // without end.
        Partner?.Swing();
        OnInteracted?.Invoke();
    }

    public void UpdateHud() => PlayerControllerNew.Instance?.InputSystem.SpecialButtonState = SpecialButtonStates.Interact;

    protected override void OnCreate()
    {
        // What swings by itself lies on a layer that hands don't reach; this one rests.
        Object.Layer = 0;
        _closed = Object.LocalRotation;
    }

    protected override void OnStart()
    {
        if (Object.Get<BoxCollider>() is { } box)
        {
            _leaf = Object.Add(new NavObstacle { Center = box.Center, Size = box.Size, Enabled = false });
        }
    }

    public void Frame(float seconds)
    {
        if (_swung == 1)
        {
            return;
        }

        var swung = MathF.Min(_swung + (seconds / Seconds), 1);
        var turn = Quaternion.Slerp(_from, _to, Easing.Of(IsOpen ? Ease.OutBack : Ease.InOutSine, swung));
        // Held, it keeps _swung as it was, so the swing goes on from there once the way is free.
        if (IsSomebodyAt(turn))
        {
            return;
        }

        (_swung, Object.LocalRotation) = (swung, turn);
        if (swung == 1)
        {
            SetInTheWay(IsOpen);
        }
    }

    private void Swing()
    {
        IsOpen = !IsOpen;
        SetInTheWay(false);
        // It starts from where the leaf is now, so one that is turned back halfway doesn't jump.
        _from = Object.LocalRotation;
        _to = IsOpen ? _closed * Turn.Yaw(Angle * AwayFromPlayer()) : _closed;
        _swung = 0;
    }

    private bool IsSomebodyAt(Quaternion turn)
    {
        if (Object.Get<BoxCollider>() is not { } leaf)
        {
            return false;
        }

        var rotation = (Object.Parent?.Rotation ?? Quaternion.Identity) * turn;
        var middle = Object.Position + Vector3.Transform(leaf.Center * Object.WorldScale, rotation);
        PhysicsWorld.Of(Runtime).FindInBox(
            middle, (leaf.Size * Object.WorldScale) + new Vector3(Gap), rotation, Layers.All, Triggers.Ignore, _near);
        var way = middle - leaf.WorldCenter;
        foreach (var thing in _near)
        {
            // Only people on the side that the leaf moves to count; who stands behind it doesn't
            // stop it.
            if (thing.Body is CharacterBody && Vector3.Dot(thing.WorldCenter - leaf.WorldCenter, way) > 0)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Ways lead through a closed door, which whoever walks there opens, and around an open one.</summary>
    private void SetInTheWay(bool on)
    {
        if (_leaf is not null)
        {
            _leaf.Enabled = on;
        }
    }

    private float AwayFromPlayer()
    {
        var leaf = (Object.Get<Collider>()?.WorldCenter ?? Object.ToWorldPoint(Vector3.UnitX)) - Object.Position;
        var way = Vector3.Cross(Vector3.UnitY, leaf);
        var player = (PlayerControllerNew.Instance?.Object.Position ?? Object.Position - way) - Object.Position;
        // With the leaf along X, way is -Z: a player at Z = 2 gives -2, and so 1. Without a player
        // the result is 1 too.
        return Vector3.Dot(way, player) < 0 ? 1 : -1;
    }
}
