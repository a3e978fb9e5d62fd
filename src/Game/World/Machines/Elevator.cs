using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A cabin between two storeys. It begins above, and waits for who stands under it.</summary>
/// <param name="rise">From the lower stop to the upper one, in metres.</param>
/// <param name="seconds">For that way.</param>
public sealed class Elevator(float rise, float seconds = 5) : Component, IStep
{
    private const float WalkSpeed = 1.6f;

    private readonly List<Collider> _below = [];
    private BoxCollider _floor = null!;
    private AudioSource _sound = null!;
    private Vector3 _lower;
    private float _height = 1;
    private bool _isRider;

    public event Action? OnElevatorUsed;

    public bool IsRaised { get; private set; } = true;

    public bool IsMoving { get; private set; }

    /// <summary>How far the cabin is below its upper stop, in metres.</summary>
    public float Depth => _lower.Y + rise - Object.LocalPosition.Y;

    /// <summary>On its way up it waits while this is set.</summary>
    public bool IsHeld { get; set; }

    public void Use()
    {
        if (!IsMoving && !_isRider)
        {
            Go(!IsRaised);
        }
    }

    public void Step(float passed)
    {
        if (!IsMoving || (IsRaised ? IsHeld : IsSomebodyBelow()))
        {
            return;
        }

        _height = Math.Clamp(_height + ((IsRaised ? passed : -passed) / seconds), 0, 1);
        Object.LocalPosition = _lower + new Vector3(0, rise * Easing.Of(Ease.InOutSine, _height), 0);
        if (_height == (IsRaised ? 1 : 0))
        {
            IsMoving = false;
            _sound.Stop(fadeOut: 0.3f);
        }
    }

    /// <summary>Comes for somebody who can't press its buttons, and takes him along.</summary>
    /// <param name="to">Where he gets off.</param>
    public async Task Carry(SceneObject passenger, Vector3 to, CancellationToken stop)
    {
        await Runtime.Waits.Until(() => !IsMoving && !_isRider, stop);
        _isRider = true;
        try
        {
            var isDown = to.Y > passenger.Position.Y;
            if (IsRaised == isDown)
            {
                Go(!isDown);
                await Runtime.Waits.Until(() => !IsMoving, stop);
            }

            await Walk(passenger, () => Object.Position, stop);
            Go(isDown);
            while (IsMoving)
            {
                passenger.Position = Object.Position;
                await Runtime.Waits.NextFrame(stop);
            }

            await Walk(passenger, () => to, stop);
        }
        finally
        {
            _isRider = false;
        }
    }

    protected override void OnCreate()
    {
        _lower = Object.LocalPosition - new Vector3(0, rise, 0);
        _floor = Object.GetAllBelow<BoxCollider>().MinBy(static part => part.WorldCenter.Y)!;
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

    private async Task Walk(SceneObject passenger, Func<Vector3> to, CancellationToken stop)
    {
        while (to() - passenger.Position is var way && way.Length() is > 0.02f and var far)
        {
            passenger.Position += way * MathF.Min(1, WalkSpeed * Runtime.Clock.FrameSeconds / far);
            passenger.Rotation = Turn.LookAlong(way with { Y = 0 });
            await Runtime.Waits.NextFrame(stop);
        }
    }

    private bool IsSomebodyBelow()
    {
        const float gap = 0.12f;
        PhysicsWorld.Of(Runtime).FindInBox(
            _floor.WorldCenter - new Vector3(0, (_floor.Size.Y + gap) / 2, 0),
            _floor.Size with { Y = gap },
            Object.Rotation,
            Layers.All,
            Triggers.Ignore,
            _below);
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

/// <summary>One of the two buttons of a goods lift. It says so, and does nothing while the lift is busy.</summary>
public sealed class Elevetor(Elevator cabin) : HouseThing
{
    /// <summary>How far such a lift goes, in metres, and how long it takes.</summary>
    public const float Rise = 2;

    public const float Seconds = 4;

    protected override void Use()
    {
        if (!cabin.IsMoving)
        {
            Sound(Clips.Button);
            cabin.Use();
        }
    }
}

/// <summary>Where somebody else waits for a lift.</summary>
public sealed class ElevatorStop(Elevator elevator) : Component, ICarrier
{
    public Task Carry(SceneObject passenger, Vector3 to, CancellationToken stop) => elevator.Carry(passenger, to, stop);
}
