/*
 * Moves whoever enters a shaft, in two separate ways. The player is noticed by the trigger and
 * pushed in Step through his body's velocity, so he can still steer; other passengers come through
 * LiftStop and are moved along a fixed path by Carry. Frame only floats the rings, which point out
 * the direction.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>
/// The lift compares with Top alone, so any other value behaves like Down.
/// </summary>
public enum LiftType
{
    None = 0,
    Top = 1,
    Down = 2,
}

/// <summary>A shaft in which gravity is a matter of opinion. It carries the player up, or lets him down gently.</summary>
/// <param name="rings">They float through the shaft and show the way.</param>
/// <param name="height">How far they go, in metres.</param>
public sealed class GravityLift(LiftType liftType, IReadOnlyList<SceneObject> rings, float height) : Component, ITriggerEnter, ITriggerExit, IStep, IFrame
{
    private const float Drag = 5;
    private const float RingSpeed = 1.3f;

    // In units of the usual gravity, which pulls on.
    private readonly float _power = liftType == LiftType.Top ? 2.6f : 0.05f;

    private readonly float[] _starts = [.. rings.Select(static ring => ring.LocalPosition.Y)];
    private IAudioSystem _audioSystem = null!;
    /// <summary>
    /// Set only while the player is in the shaft; a further collider of his entering meanwhile
    /// neither replaces it nor repeats the sound.
    /// </summary>
    private CharacterBody? _inside;

    [Inject]
    public void InstallBindings(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.PLAYER_TAG && _inside is null)
        {
            _inside = PlayerControllerNew.Instance?.Body;
            _audioSystem.PlaySound(liftType == LiftType.Top ? Clips.LiftUp : Clips.LiftDown);
        }
    }

    public void TriggerExit(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.PLAYER_TAG)
        {
            _inside = null;
        }
    }

    public void Step(float seconds)
    {
        if (_inside is { IsDestroyed: false, IsKinematic: false } body)
        {
            var rise = body.Velocity.Y;
            // Push and drag settle at a steady speed. With gravity taking 1 from the power, a
            // rising lift tends to (2.6 - 1) * 9.81 / 5, about 3.1 m/s up, and a sinking one to
            // 0.95 * 9.81 / 5, about 1.9 m/s down. The Min keeps drag from turning the motion
            // round in a step longer than 0.2 s.
            rise += (_power * 9.81f * seconds) - (MathF.Min(Drag * seconds, 1) * rise);
            body.Velocity = body.Velocity with { Y = rise };
        }
    }

    public void Frame(float seconds)
    {
        var way = (float)Runtime.Clock.Game * RingSpeed * (liftType == LiftType.Top ? 1 : -1);
        for (var i = 0; i < rings.Count; i++)
        {
            // The remainder of a negative number is negative in C#, hence the second round. With
            // height 6, start 1 and way -9, -8 % 6 gives -2, and adding 6 gives 4. The height must
            // not be 0.
            var at = ((_starts[i] + way) % height + height) % height;
            rings[i].LocalPosition = rings[i].LocalPosition with { Y = at };
        }
    }

    public async Task Carry(SceneObject passenger, Vector3 to, CancellationToken stop)
    {
        const float speed = 2.2f;
        var shaft = Object.Position;
        // First to the middle of the shaft at the passenger's own height, then along it to just
        // above the goal, then out to the goal itself.
        foreach (var goal in (Vector3[])[shaft with { Y = passenger.Position.Y }, shaft with { Y = to.Y + 0.3f }, to])
        {
            while (goal - passenger.Position is var way && way.Length() is > 0.02f and var far)
            {
                // The share of the way is capped at 1, so a long frame lands on the goal and
                // doesn't overshoot it.
                passenger.Position += way * MathF.Min(1, speed * Runtime.Clock.FrameSeconds / far);
                await Runtime.Waits.NextFrame(stop);
            }
        }
    }
}

/// <summary>Where somebody else steps into a lift.</summary>
public sealed class LiftStop(GravityLift lift) : Component, ICarrier
{
    public Task Carry(SceneObject passenger, Vector3 to, CancellationToken stop) => lift.Carry(passenger, to, stop);
}
