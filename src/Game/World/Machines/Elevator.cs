using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A cabin between two storeys. It begins below and waits for who stands under it.</summary>
/// <param name="rise">From the lower stop to the upper one, in metres.</param>
public sealed class Elevator(float rise) : Component, IStep, ICarrier
{
    private const float Seconds = 5;
    private const float WalkSpeed = 1.6f;

    // How far from the middle of the cabin its doorstep is.
    private const float Aside = 1.7f;

    private readonly List<Collider> _below = [];
    private AudioSource _sound = null!;
    private Vector3 _lower;
    private float _height;
    private bool _isRider;

    public event Action? OnElevatorUsed;

    public bool IsRaised { get; private set; }

    public bool IsMoving { get; private set; }

    public void Use()
    {
        if (!IsMoving && !_isRider)
        {
            Go(!IsRaised);
        }
    }

    public void Step(float seconds)
    {
        if (!IsMoving || (!IsRaised && IsSomebodyBelow()))
        {
            return;
        }

        _height = Math.Clamp(_height + ((IsRaised ? seconds : -seconds) / Seconds), 0, 1);
        Object.LocalPosition = _lower + new Vector3(0, rise * Easing.Of(Ease.InOutSine, _height), 0);
        if (_height == (IsRaised ? 1 : 0))
        {
            IsMoving = false;
            _sound.Stop(fadeOut: 0.3f);
        }
    }

    public async Task Carry(SceneObject passenger, CancellationToken stop)
    {
        var isUp = passenger.Position.Y - Object.Position.Y + Object.LocalPosition.Y - _lower.Y > rise / 2;
        await Runtime.Waits.Until(() => !IsMoving && !_isRider, stop);
        _isRider = true;
        try
        {
            await Ride(isUp, stop);
            var door = passenger.Position - Object.Position;
            await Walk(passenger, Vector3.Zero, stop);
            Go(!isUp);
            while (IsMoving)
            {
                passenger.Position = Object.Position;
                await Runtime.Waits.NextFrame(stop);
            }

            await Walk(passenger, Vector3.Normalize(door with { Y = 0 }) * Aside, stop);
        }
        finally
        {
            _isRider = false;
        }
    }

    protected override void OnCreate()
    {
        _lower = Object.LocalPosition;
        // It takes along whoever stands on it.
        Object.Add(new Body { IsKinematic = true });
        _sound = Object.Add(new AudioSource { Sound = "Elevator" });
    }

    private void Go(bool up)
    {
        (IsRaised, IsMoving) = (up, true);
        _sound.Play();
        OnElevatorUsed?.Invoke();
    }

    private async Task Ride(bool up, CancellationToken stop)
    {
        if (IsRaised != up)
        {
            Go(up);
            await Runtime.Waits.Until(() => !IsMoving, stop);
        }
    }

    private async Task Walk(SceneObject passenger, Vector3 to, CancellationToken stop)
    {
        while (Object.Position + to - passenger.Position is var way && way.Length() is > 0.02f and var far)
        {
            passenger.Position += way * MathF.Min(1, WalkSpeed * Runtime.Clock.FrameSeconds / far);
            passenger.Rotation = Turn.LookAlong(way with { Y = 0 });
            await Runtime.Waits.NextFrame(stop);
        }
    }

    private bool IsSomebodyBelow()
    {
        const float gap = 0.12f;
        var floor = Object.Require<BoxCollider>();
        var size = floor.Size with { Y = gap };
        PhysicsWorld.Of(Runtime).FindInBox(
            floor.WorldCenter - new Vector3(0, (floor.Size.Y + gap) / 2, 0), size, Object.Rotation, Layers.All, Triggers.Ignore, _below);
        return _below.Exists(static thing => thing.Body is CharacterBody);
    }
}

/// <summary>Calls a lift, or sends it away.</summary>
public sealed class ButtonElevator(Elevator elevator) : HouseThing
{
    private AchievementEvent _achievementEvent = null!;

    [Inject]
    public void InjectBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    protected override void Use()
    {
        Sound(Clips.Button);
        elevator.Use();
        _achievementEvent.Publish(AchievementKeys.ElevatorUsed, false);
    }
}
