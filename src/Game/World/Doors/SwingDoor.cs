using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.App.Composition;
using GoldenApples.App.Sound;
using GoldenApples.Player;

namespace GoldenApples.World.Doors;

/// <summary>A leaf that swings on its hinge, away from whoever opens it, and back.</summary>
public sealed class SwingDoor : Component, IInteractable
{
    private const float Angle = 100;
    private const float Seconds = 0.7f;

    private IAudioSystem _audioSystem = null!;
    private Quaternion _closed;
    private Tween _swing;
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
        _audioSystem.PlaySound3DAtTransform(IsOpen ? Clips.DoorClose : Clips.DoorOpen, Object);
        Swing();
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

    private void Swing()
    {
        IsOpen = !IsOpen;
        _swing.Kill();
        SetInTheWay(false);
        _swing = Runtime.Find<Tweener>()!
            .RotateLocal(Object, IsOpen ? _closed * Turn.Yaw(Angle * AwayFromPlayer()) : _closed, Seconds)
            .Ease(IsOpen ? Ease.OutBack : Ease.InOutSine)
            .OnEnd(() => SetInTheWay(IsOpen));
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
        return Vector3.Dot(way, player) < 0 ? 1 : -1;
    }
}
