using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Keeps a door shut until the player opens it, from the side that it faces. It stays open for good.</summary>
/// <param name="index">Which one of its scene's locks it is; by this number its state is saved.</param>
/// <param name="description">What quests and reports call it.</param>
public abstract class LockBase(int index, string description) : HouseThing
{
    private (SceneObject Part, SceneObject? Parent, Vector3 Position, Quaternion Rotation)[] _places = [];

    /// <summary>It opened, now or in an earlier visit.</summary>
    public event Action? OnLockOpen;

    /// <summary>The player opened it just now.</summary>
    public event Action<LockBase>? OnLockOpenWithInfo;

    public int LockIndex => index;

    public string LockDescription => description;

    public bool IsLocked { get; private set; } = true;

    /// <summary>The player has opened it, but it still comes off; its door waits for that.</summary>
    public bool IsOpening { get; private set; }

    /// <summary>The smallest angle in degrees between where the lock faces and where the player does.</summary>
    public float MinOpenAngle { get; init; } = 90;

    public DoorBase? Door
    {
        get;
        init
        {
            field = value;
            value?.Lock = this;
        }
    }

    /// <summary>What comes off with it, such as its shackle.</summary>
    public IReadOnlyList<SceneObject> Parts { get; init; } = [];

    /// <summary>The term of what the player reads in place of the lock's own words.</summary>
    public string? LockedMessage { get; set; }

    /// <summary>It is still there to be touched once it is open.</summary>
    protected virtual bool StaysInUse => false;

    /// <summary>What it says when it stays locked.</summary>
    protected virtual string LockedMessageKey => "USE_LOCKED";

    // What slides is of steel.
    private Clips LockedClip => Door is DoorAutomatic ? Clips.BasementDoorLocked : Clips.LockedDoor;

    protected SaveLocksModel SaveLocks { get; private set; } = null!;

    protected AchievementEvent AchievementEvent { get; private set; } = null!;

    [Inject]
    public void InstallBindings(SaveLocksModel saveLocks, AchievementEvent achievementEvent) =>
        (SaveLocks, AchievementEvent) = (saveLocks, achievementEvent);

    protected override void Use()
    {
        Report(EventId.ActiveEntity);
        if (IsLocked)
        {
            Open();
        }
    }

    /// <summary>As it was when the level was left.</summary>
    public void Init(bool isLock)
    {
        if (!isLock)
        {
            SetLockToUnlocked();
        }
    }

    /// <summary>Open and gone, without any show.</summary>
    public void SetLockToUnlocked()
    {
        if (IsLocked)
        {
            (IsLocked, Enabled) = (false, StaysInUse);
            StandOpen();
            Door?.RefreshWays();
            OnLockOpen?.Invoke();
        }
    }

    /// <summary>Hangs there again as if nobody had touched it.</summary>
    public void SetUnlockedToLock()
    {
        if (!IsLocked)
        {
            (IsLocked, IsOpening, Enabled) = (true, false, true);
            StandLocked();
            Door?.RefreshWays();
        }
    }

    protected override void OnCreate() =>
        _places = [.. Parts.Prepend(Object).Select(p => (p, p.Parent, p.LocalPosition, p.LocalRotation))];

    /// <summary>The player tries it.</summary>
    protected abstract void Open();

    /// <summary>How it comes off; its door opens afterwards.</summary>
    protected abstract Task ComeOff(CancellationToken cancel);

    /// <summary>Undoes whatever opening did to it.</summary>
    protected virtual void StandLocked()
    {
        foreach (var (part, parent, position, rotation) in _places)
        {
            part.PutBack(parent, position, rotation);
        }
    }

    /// <summary>Leaves it as it is long after it was opened.</summary>
    protected virtual void StandOpen()
    {
        foreach (var (part, _, _, _) in _places)
        {
            part.Active = false;
        }
    }

    protected bool IsFaced() =>
        PlayerControllerNew.Instance is { } player
        && Vector3.Dot(Object.Forward, player.Object.Forward) <= MathF.Cos(MinOpenAngle * Turn.ToRadians) + 0.001f;

    protected void Refuse()
    {
        Say(LockedMessage ?? LockedMessageKey);
        Sound(LockedClip);
    }

    protected void Unlock()
    {
        (IsLocked, IsOpening) = (false, true);
        InputSystem.SpecialButtonState = SpecialButtonStates.Inactive;
        SaveLocks.SaveLock(this);
        ReportSuccess();
        OnLockOpen?.Invoke();
        OnLockOpenWithInfo?.Invoke(this);
        Scene.Run(async cancel =>
        {
            await ComeOff(cancel);
            if (IsOpening)
            {
                (IsOpening, Enabled) = (false, StaysInUse);
                Door?.RefreshWays();
                Door?.SetInteractingEntity(PlayerControllerNew.Instance);
                Door?.Open();
            }
        });
    }

    protected virtual void ReportSuccess() => Report(EventId.ActiveEntitySucces);

    /// <param name="entity">What the report is about, if not the lock itself.</param>
    protected void Report(EventId what, string? entity = null) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", entity ?? $"{description}{index}");
}
