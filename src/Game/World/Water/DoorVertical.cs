using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Remembers that a valve panel has done its work.</summary>
public sealed class WaterBasementSaveComponent(int index) : SaveComponentBase(index, isLock: true);

/// <summary>
/// A stub of a pipe that misses its wheel. Once it has one, it turns and lets the water out, or lifts a door; then the wheel
/// comes off again.
/// </summary>
/// <param name="water">It lets the water out.</param>
/// <param name="parts">What sinks or rises.</param>
/// <param name="save">Locked until it has been used.</param>
public sealed class DoorVertical(bool water, SceneObject instaledValve, IReadOnlyList<SceneObject> parts, SaveComponentBase save)
    : Socket(ItemType.WaterValve, instaledValve)
{
    private const float Way = 2;
    private const float TurnSpeed = 130;

    private AchievementEvent _achievementEvent = null!;

    public event Action? OnDrainWater;

    public event Action? OnOpenPipeDoor;

    /// <summary>What nobody can walk through until its work is done.</summary>
    public IReadOnlyList<NavObstacle> ClosedBefore { get; init; } = [];

    /// <summary>Where ways end once it is.</summary>
    public IReadOnlyList<NavObstacle> ClosedAfter { get; init; } = [];

    /// <summary>It has been used, now or in an earlier visit.</summary>
    public bool IsUsed => !save.IsLock;

    /// <summary>What it moves is where it belongs.</summary>
    public bool IsDone { get; private set; }

    // A basin takes its time to run dry.
    private float Speed => water ? 0.5f : 1;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    public override void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.UseFaucet;

    protected override void OnStart()
    {
        base.OnStart();
        if (IsUsed)
        {
            Move(Way);
        }

        Finish(IsUsed);
    }

    protected override void Use()
    {
        Analytics.DesignEvent(EventId.ActiveItem, $"{SubEventId.GameWindow}", $"{SubEventId.Fuset}");
        if (IsUsed)
        {
            Refuse();
        }
        else
        {
            base.Use();
        }
    }

    protected override void Refuse() => Say("VALVE_DENIED");

    protected override void Miss() => Say("NEED_VALVE");

    protected override async Task Work(BackpackItem thing, CancellationToken cancel)
    {
        _achievementEvent.Publish(AchievementKeys.ValveInstalled, false);
        Analytics.DesignEvent(EventId.ActiveItemSucces, $"{SubEventId.GameWindow}", $"{SubEventId.Fuset}");
        Sound(water ? Clips.OpenWater : Clips.OpenPipeGate);
        save.Write(false);
        (water ? OnDrainWater : OnOpenPipeDoor)?.Invoke();
        for (var moved = 0f; moved < Way;)
        {
            var step = MathF.Min(Speed * Runtime.Clock.FrameSeconds, Way - moved);
            Move(step);
            moved += step;
            HoldPlace.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, TurnSpeed * Speed * Runtime.Clock.FrameSeconds * Turn.ToRadians);
            await Runtime.Waits.NextFrame(cancel);
        }

        Finish(true);
        Release();
    }

    private void Finish(bool isDone)
    {
        IsDone = isDone;
        foreach (var way in ClosedBefore)
        {
            way.Enabled = !isDone;
        }

        foreach (var way in ClosedAfter)
        {
            way.Enabled = isDone;
        }
    }

    private void Move(float by)
    {
        foreach (var part in parts)
        {
            part.Position += new Vector3(0, water ? -by : by, 0);
        }
    }
}
