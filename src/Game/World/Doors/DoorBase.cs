using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Whatever opens and shuts: doors, gates, drawers. A lock keeps it shut and answers in its place.</summary>
public abstract class DoorBase : HouseThing, IFrame
{
    private LockBase? _lock;
    private NavObstacle? _closure;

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

    /// <summary>When the player last shut it himself, in game seconds.</summary>
    public double ShutByPlayerAt { get; private set; } = double.NegativeInfinity;

    /// <summary>The term of what the player thinks when he first sees what is inside.</summary>
    public string? Remark { get; set; }

    /// <summary>What the special button says while nothing keeps it shut.</summary>
    public SpecialButtonStates Prompt { get; set; } = SpecialButtonStates.Interact;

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
        if (!IsOpened)
        {
            ShutByPlayerAt = Runtime.Clock.Game;
        }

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
            InputSystem.SpecialButtonState = Prompt;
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

    public virtual void Close()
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
        if (!IsProcessOpen || !Move(seconds))
        {
            return;
        }

        IsProcessOpen = false;
        RefreshWays();
        (IsOpened ? DoorOpen : DoorClosed)?.Invoke();
        if (IsOpened && Remark is { } remark)
        {
            Remark = null;
            Say(remark);
        }
    }

    internal void RefreshWays()
    {
        foreach (var door in (ReadOnlySpan<DoorBase?>)[this, Partner])
        {
            door?._closure?.Enabled = !door.IsProcessOpen && door.ClosesWays;
            door?.ShowState();
        }
    }

    /// <summary>What stands in the way while <see cref="ClosesWays"/>, in its own measure.</summary>
    protected void CloseWays(Vector3 center, Vector3 size)
    {
        _closure = Object.Add(new NavObstacle { Center = center, Size = size, Enabled = false });
        RefreshWays();
    }

    /// <summary>Shows by its looks whether it is locked.</summary>
    protected virtual void ShowState()
    {
    }

    /// <summary>It is going to open or shut, whatever it does at the moment.</summary>
    protected abstract void Begin(bool opens);

    /// <summary>Goes on with that.</summary>
    /// <returns>True once it is done.</returns>
    protected abstract bool Move(float seconds);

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

    private void Swing(bool opens)
    {
        Begin(opens);
        (IsOpened, IsProcessOpen) = (opens, true);
        RefreshWays();
    }

    private void Report(EventId what) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", Object.Name);
}
