using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>
/// Whatever opens and shuts: doors, gates, drawers. It waits for who stands in its way. A lock keeps it shut and answers in its
/// place.
/// </summary>
public abstract class DoorBase : HouseThing, IFrame
{
    // Kept between the leaf and people, so that neither gets caught.
    private const float Gap = 0.04f;

    private readonly List<Collider> _near = [];

    private LockBase? _lock;
    private NavObstacle? _leaf;
    private Place _from;
    private Place _to;
    private float _moved;

    /// <summary>It stands open.</summary>
    public event Action? DoorOpen;

    public event Action? DoorClosed;

    /// <summary>What keeps it shut for as long as it is locked.</summary>
    public LockBase? Lock
    {
        get => _lock ?? Partner?._lock;
        set => _lock = value;
    }

    /// <summary>The other leaf, which goes along.</summary>
    public DoorBase? Partner { get; private set; }

    public bool IsLocked => Lock is { IsLocked: true };

    /// <summary>It stands open, or is on its way there.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>It is on its way, to or fro.</summary>
    public bool IsProcessOpen { get; private set; }

    /// <summary>Who came near it or used it last.</summary>
    public IInteractingEntity? InteractingEntity { get; private set; }

    /// <summary>The term of what the player thinks when he first sees what is inside.</summary>
    public string? Remark { get; set; }

    /// <summary>Where it is while shut, within its parent.</summary>
    protected Place Shut { get; private set; }

    protected virtual float Seconds => 0.5f;

    protected virtual Clips OpenClip => Clips.DoorOpen;

    protected virtual Clips CloseClip => Clips.DoorClose;

    /// <summary>Whether one walks through it, so that ways depend on it.</summary>
    protected virtual bool IsWay => true;

    /// <summary>
    /// Ways lead through a shut door, which whoever walks there opens, but neither through a locked one nor through the leaf of
    /// an open one.
    /// </summary>
    protected virtual bool ClosesWays => IsOpened || IsLocked;

    public void Join(DoorBase other) => (Partner, other.Partner) = (other, this);

    public void SetInteractingEntity(IInteractingEntity? entity) => InteractingEntity = entity;

    protected override void Use()
    {
        SetInteractingEntity(PlayerControllerNew.Instance);
        Report(EventId.ActiveEntity);
        PlayerAction.DoorClickInvoke();
        DoInteract();
        if (!IsLocked)
        {
            Report(EventId.ActiveEntitySucces);
        }
    }

    public override void UpdateHud()
    {
        if (IsLocked)
        {
            Lock!.UpdateHud();
        }
        else if (Lock is { IsOpening: true })
        {
            InputSystem.SpecialButtonState = SpecialButtonStates.Inactive;
        }
        else
        {
            base.UpdateHud();
        }
    }

    public void Open()
    {
        if (!IsOpened)
        {
            Sound(OpenClip);
            Swing(opens: true);
            Partner?.SetInteractingEntity(InteractingEntity);
            Partner?.Swing(opens: true);
        }
    }

    public void Close()
    {
        if (IsOpened)
        {
            Sound(CloseClip);
            Swing(opens: false);
            Partner?.Swing(opens: false);
        }
    }

    public virtual void ForceUnlock() => Lock?.SetLockToUnlocked();

    /// <summary>Locks it again; what never had a lock stays without one.</summary>
    public void ForceLock() => Lock?.SetUnlockedToLock();

    public static void UnlockAllDoors(Scene scene)
    {
        foreach (var door in scene.OfType<DoorBase>())
        {
            door.ForceUnlock();
        }
    }

    public void ForceUnlockAndOpen()
    {
        ForceUnlock();
        Open();
    }

    public void ForceLockAndClose()
    {
        ForceLock();
        Close();
    }

    public void Frame(float seconds)
    {
        if (!IsProcessOpen)
        {
            return;
        }

        var moved = MathF.Min(_moved + (seconds / Seconds), 1);
        var share = Easing.Of(IsOpened ? Ease.OutBack : Ease.InOutSine, moved);
        var next = new Place(Vector3.Lerp(_from.Position, _to.Position, share), Quaternion.Slerp(_from.Rotation, _to.Rotation, share));
        var isHeld = IsWay && IsSomebodyAt(next);
        // Hands don't reach what moves, but whom it waits for may want to turn it back.
        Object.Layer = isHeld || moved == 1 ? 0 : Runtime.Layers[Const.LAYER_DOOR_PROCESSING_INTERACTING_LAYER];
        if (isHeld)
        {
            return;
        }

        (_moved, Object.LocalPosition, Object.LocalRotation) = (moved, next.Position, next.Rotation);
        if (moved == 1)
        {
            IsProcessOpen = false;
            RefreshWays();
            (IsOpened ? DoorOpen : DoorClosed)?.Invoke();
            if (IsOpened && Remark is { } remark)
            {
                Remark = null;
                Say(remark);
            }
        }
    }

    internal void RefreshWays()
    {
        foreach (var door in (ReadOnlySpan<DoorBase?>)[this, Partner])
        {
            door?._leaf?.Enabled = !door.IsProcessOpen && door.ClosesWays;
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
            _leaf = Object.Add(new NavObstacle { Center = box.Center, Size = box.Size, Enabled = false });
            RefreshWays();
        }
    }

    /// <summary>The player's hand is on it.</summary>
    protected virtual void DoInteract()
    {
        if (IsLocked)
        {
            Lock!.Interact();
        }
        else if (Lock is not { IsOpening: true })
        {
            if (IsOpened)
            {
                Close();
            }
            else
            {
                Open();
            }
        }
    }

    /// <summary>Where it stands open, for who wants to pass now.</summary>
    protected abstract Place FindOpenPlace();

    private void Swing(bool opens)
    {
        (_from, _to, _moved) = (new Place(Object.LocalPosition, Object.LocalRotation), opens ? FindOpenPlace() : Shut, 0);
        (IsOpened, IsProcessOpen) = (opens, true);
        RefreshWays();
    }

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

    private void Report(EventId what) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", Object.Name);

    /// <summary>Position and rotation within the parent.</summary>
    protected readonly record struct Place(Vector3 Position, Quaternion Rotation);
}
