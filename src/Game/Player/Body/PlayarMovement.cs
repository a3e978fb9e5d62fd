using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>The player's legs: walks, jumps, sits and swims as the controls say.</summary>
public sealed class PlayarMovement(
    PlayerTuning tuning, CharacterBody body, CapsuleCollider capsule, PlayerZones zones, InputSystem inputSystem)
{
    // What is a step down rather than a fall.
    private const float ShortFall = 0.18f;

    // Over an edge that takes longer there is no way.
    private const float LongestHelp = 0.35f;

    private const float Abyss = -40;

    private readonly SceneObject _transform = body.Object;
    private Vector3 _footing = body.Object.Position;
    private Vector2 _push;
    private float _jumpTimer;
    private float _jumpWish;
    private float _airTime;
    private float _fallSpeed;
    private bool _jumpPressed;
    private float _leap;
    private float _blocked;
    private float _helped;
    private bool _isTucked;

    /// <summary>A foot came down.</summary>
    public event Action? Stepped;

    public event Action? Jumped;

    /// <summary>Back on the ground after a real fall, with the speed of the fall.</summary>
    public event Action<float>? Landed;

    /// <summary>Began or ceased to swim.</summary>
    public event Action<bool>? Swims;

    /// <summary>Slows down or speeds up from outside; 1 is normal.</summary>
    public float speedMul { get; set; } = 1;

    public bool IsSitted { get; private set; }

    public bool IsGrounded => body.IsGrounded;

    public bool IsSwimming { get; private set; }

    /// <summary>The ground covered, in steps; between two simulation steps it lies between the two values.</summary>
    public (float Before, float Now) Stride { get; private set; }

    /// <summary>The share of full walking speed, 0 to 1.</summary>
    public float Pace { get; private set; }

    /// <summary>Jumps as soon as that is possible, if it is very soon.</summary>
    public void Jump() => _jumpWish = tuning.EarlyJump;

    /// <summary>Sits down or stands up, where there is room.</summary>
    /// <returns>False if the posture stayed.</returns>
    public bool Sit()
    {
        if (IsSitted ? !HasHeadroom : IsSwimming)
        {
            return false;
        }

        IsSitted = !IsSitted;
        SetHeight(IsSitted ? tuning.SeatedHeight : tuning.StandingHeight);
        return true;
    }

    /// <param name="isStiff">He falls and floats, but does nothing of his own.</param>
    public void PhysicsWork(float seconds, bool isStiff = false)
    {
        var push = isStiff ? Vector2.Zero : new Vector2(inputSystem.JoystickX, inputSystem.JoystickY);
        _push = push.LengthSquared() > 1 ? Vector2.Normalize(push) : push;
        if (_transform.Position.Y < Abyss)
        {
            // Whatever hole he found: a game must go on.
            (_transform.Position, body.Velocity) = (_footing, Vector3.Zero);
        }

        _jumpTimer -= seconds;
        _jumpWish -= seconds;
        _leap -= seconds;
        Swim();
        Tuck();
        Land(seconds);
        Move(seconds);
        if (_jumpWish > 0)
        {
            TryJump();
        }
    }

    /// <summary>Forgets what was on its way, for a player who was stopped.</summary>
    public void Rest()
    {
        _jumpWish = _airTime = _fallSpeed = 0;
        Pace = 0;
        Stride = (Stride.Now, Stride.Now);
    }

    private bool HasHeadroom => body.HasRoomFor(new Vector3(0, tuning.StandingHeight / 2, 0), tuning.StandingHeight);

    /// <summary>Who can't stand up where he is must still get out of a hollow.</summary>
    private bool HasRoomToHop =>
        body.HasRoomFor(new Vector3(0, (tuning.SeatedHeight / 2) + tuning.LowestHop, 0), tuning.SeatedHeight);

    private float Submerged => zones.WaterSurface - _transform.Position.Y;

    private void SetHeight(float height)
    {
        capsule.Height = height;
        capsule.Center = new Vector3(0, height / 2, 0);
    }

    private void Move(float seconds)
    {
        var push = _push;
        var share = IsSwimming ? tuning.SwimSpeed
            : (IsSitted ? tuning.SeatedSpeed : 1) * float.Lerp(1, tuning.WadeSpeed, Math.Clamp(Submerged / tuning.SwimDepth, 0, 1));
        var speed = tuning.Speed * speedMul * share * (push.Y < 0 ? tuning.BackwardSpeed : 1);
        var now = body.Velocity with { Y = 0 };
        if (!IsGrounded && !IsSwimming)
        {
            speed = MathF.Min(speed, MathF.Max(now.Length(), tuning.AirSpeed * speedMul));
        }

        var wanted = ((_transform.Right * push.X) + (_transform.Forward * push.Y)) * speed;
        // Whoever slides along an edge wants out, too.
        var hindered = push.LengthSquared() > 0.2f && Vector3.Dot(now, wanted) < wanted.LengthSquared() * 0.6f;
        _blocked = IsSwimming && hindered ? _blocked + seconds : 0;
        if (_blocked > tuning.ClimbPatience && Leap())
        {
            return;
        }

        var change = wanted - now;
        var most = seconds * (push == Vector2.Zero
            ? IsGrounded ? tuning.GroundBraking : tuning.AirBraking
            : IsGrounded ? tuning.GroundAcceleration : tuning.AirAcceleration);
        var length = change.Length();
        now += length <= most ? change : change * (most / length);
        body.Velocity = now with { Y = Rise(seconds) };
        Pace = Math.Clamp(now.Length() / tuning.Speed, 0, 1);
        var stride = Stride.Now;
        if ((IsGrounded || IsSwimming) && push != Vector2.Zero)
        {
            stride += now.Length() * seconds / (IsSwimming ? tuning.StrokeLength : tuning.StepLength);
            if ((int)stride > (int)Stride.Now && !IsSitted)
            {
                Stepped?.Invoke();
            }
        }

        Stride = (Stride.Now, stride);
    }

    private float Rise(float seconds)
    {
        var rise = body.Velocity.Y;
        if (IsSwimming)
        {
            var wanted = Math.Clamp((Submerged - tuning.FloatDepth) * tuning.Buoyancy, -tuning.SinkSpeed, tuning.RiseSpeed);
            return rise + ((wanted - rise) * Math.Min(1, 7 * seconds));
        }

        if (!IsGrounded && rise < 2 && _helped < LongestHelp && FindEdge(tuning.EdgeHelp) is { } edge)
        {
            _helped += seconds;
            return MathF.Max(rise, SpeedFor(edge + 0.04f));
        }

        return !IsGrounded && rise < 0
            ? rise + (PhysicsWorld.Of(_transform.Runtime).Gravity.Y * (tuning.FallGravity - 1) * seconds)
            : rise;
    }

    /// <summary>How high above the feet an edge is that the player pushes against in the air.</summary>
    private float? FindEdge(float highest)
    {
        const float toe = 0.08f;
        var push = (_transform.Right * _push.X) + (_transform.Forward * _push.Y);
        if (push.LengthSquared() < 0.1f)
        {
            return null;
        }

        var feet = _transform.Position;
        var above = feet + (Vector3.Normalize(push) * (tuning.Radius + toe)) + new Vector3(0, highest + toe + 0.01f, 0);
        if (!PhysicsWorld.Of(_transform.Runtime).SphereCast(
                above, toe, -Vector3.UnitY, highest, Layers.All, Triggers.Ignore, out var hit, body)
            || hit.Normal.Y <= 0.7f)
        {
            return null;
        }

        // A sill before a closed window would hold nobody.
        var rise = hit.Point.Y - feet.Y;
        var stand = Vector3.Normalize(new Vector3(-_push.X, 0, _push.Y)) * (tuning.Radius * 0.7f);
        return body.HasRoomFor(stand with { Y = rise + (capsule.Height / 2) }, capsule.Height) ? rise : null;
    }

    /// <summary>Who jumps into a window draws his knees up, until he is through.</summary>
    private void Tuck()
    {
        if (!_isTucked)
        {
            _isTucked = !IsSitted && !IsGrounded && _push.Y > 0.5f && _transform.Position.Y > zones.WindowSill - tuning.EdgeHelp && Sit();
        }
        else if (!IsSitted || (float.IsInfinity(zones.WindowSill) && Sit()))
        {
            _isTucked = false;
        }
    }

    private void Land(float seconds)
    {
        if (!IsGrounded)
        {
            _airTime += seconds;
            _fallSpeed = -body.Velocity.Y;
            return;
        }

        if (_airTime > ShortFall && !IsSwimming && _fallSpeed > 1)
        {
            Landed?.Invoke(_fallSpeed);
        }

        _airTime = _helped = 0;
        _jumpPressed = false;
        if (body.Ground is { Body: null })
        {
            _footing = _transform.Position;
        }
    }

    private void TryJump()
    {
        if (IsSwimming)
        {
            _jumpWish = 0;
            if (!Leap())
            {
                body.Velocity = body.Velocity with { Y = tuning.RiseSpeed };
            }

            return;
        }

        // Whoever has just walked over an edge meant to jump from it.
        var hasGround = IsGrounded || (!_jumpPressed && _airTime < tuning.LateJump);
        if (_jumpTimer > 0 || !hasGround || (IsSitted && !Sit() && !HasRoomToHop))
        {
            return;
        }

        _jumpWish = 0;
        _jumpPressed = true;
        _jumpTimer = tuning.JumpPause;
        body.Velocity = body.Velocity with { Y = SpeedFor(tuning.JumpHeight) };
        Jumped?.Invoke();
    }

    private float SpeedFor(float height) => MathF.Sqrt(2 * -PhysicsWorld.Of(_transform.Runtime).Gravity.Y * height);

    private void Swim()
    {
        var deep = _leap <= 0 && Submerged > (IsSwimming ? tuning.SwimDepth - 0.1f : tuning.SwimDepth);
        if (deep == IsSwimming)
        {
            return;
        }

        if (deep && IsSitted)
        {
            Sit();
        }

        IsSwimming = deep;
        body.UseGravity = !deep;
        body.StepHeight = deep ? 0.05f : tuning.StepHeight;
        Swims?.Invoke(deep);
    }

    /// <summary>Out of the water onto an edge ahead, or beside what hangs over it.</summary>
    private bool Leap()
    {
        var physics = PhysicsWorld.Of(_transform.Runtime);
        foreach (var aside in (ReadOnlySpan<float>)[0, 40, -40])
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.Yaw(aside));
            foreach (var far in (ReadOnlySpan<float>)[0.35f, 0.8f])
            {
                var place = way * (tuning.Radius + far);
                var above = _transform.ToWorldPoint(place) with { Y = zones.WaterSurface + tuning.ClimbOut + 0.1f };
                if (!physics.Ray(above, -Vector3.UnitY, tuning.ClimbOut + 0.15f, Layers.All, Triggers.Ignore, out var edge, body))
                {
                    continue;
                }

                var rise = edge.Point.Y - _transform.Position.Y;
                if (body.HasRoomFor(place with { Y = rise + (tuning.SeatedHeight / 2) }, tuning.SeatedHeight))
                {
                    _leap = 0.8f;
                    _blocked = 0;
                    Swim();
                    body.Velocity = Vector3.Transform(way * tuning.ClimbSpeed, _transform.Rotation) with { Y = SpeedFor(rise + 0.2f) };
                    Jumped?.Invoke();
                    return true;
                }
            }
        }

        return false;
    }
}
