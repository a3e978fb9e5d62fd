using System.Numerics;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>
/// An upright capsule that walks: it slides along walls, climbs steps, keeps to slopes, stands still on edges, rides on
/// what moves below it and pushes what isn't too heavy. It is used like any other body: set its velocity, push it, make
/// it kinematic. Its object needs a <see cref="CapsuleCollider"/>, which may change at any time.
/// </summary>
public sealed partial class CharacterBody : Body
{
    // The gap kept to everything, so that no cast begins in a touch.
    private const float Skin = 0.01f;

    private Vector3 _velocity;

    // Where it wants to go in this step, whatever stops it.
    private Vector3 _heading;
    private CapsuleCollider? _capsule;
    private Vector3 _offset;
    private float _radius;
    private float _height;
    private float _walkable = Cosine(50);
    private float _slopeLimit = 50;

    /// <summary>The highest step taken without a jump.</summary>
    public float StepHeight { get; set; } = 0.35f;

    /// <summary>The steepest walkable slope in degrees.</summary>
    public float SlopeLimit
    {
        get => _slopeLimit;
        set
        {
            _slopeLimit = value;
            _walkable = Cosine(value);
        }
    }

    /// <summary>How hard it leans on what is in its way, in newtons.</summary>
    public float PushForce { get; set; } = 500;

    /// <summary>Bodies up to this mass never stop it; they are kicked aside.</summary>
    public float KickedMass { get; set; } = 3;

    public bool IsGrounded => Ground is not null;

    /// <summary>What it stands on, or null in the air.</summary>
    public Collider? Ground { get; private set; }

    public Vector3 GroundNormal { get; private set; } = Vector3.UnitY;

    /// <summary>How the ground moves below its feet; it is carried along without this showing in its own velocity.</summary>
    public Vector3 GroundVelocity =>
        Ground is { Anchor: { } anchor } ? anchor.VelocityAt(Object.Position) : Vector3.Zero;

    public override Vector3 Velocity
    {
        get => IsKinematic ? base.Velocity : _velocity;
        set => _velocity = IsKinematic ? Vector3.Zero : value;
    }

    internal override MotionType Motion => MotionType.Kinematic;

    public override void AddImpulse(Vector3 impulse, Vector3 at) => AddImpulse(impulse);

    /// <summary>Whether a capsule of another height or place within the object would touch nothing here.</summary>
    public bool HasRoomFor(Vector3 center, float height)
    {
        Measure();
        var scale = Vector3.Abs(Object.WorldScale);
        var at = TruePosition + Vector3.Transform(center * scale, Object.Rotation);
        // Raised a little, so that the floor doesn't count.
        height = (height * scale.Y) - (2 * Skin);
        return !Physics!.IsBlocked(this, _capsule!, at + new Vector3(0, 2 * Skin, 0), _radius - Skin, height - Skin);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Ground = null;
        _velocity = Vector3.Zero;
    }

    internal override void AfterStep(float seconds)
    {
        if (IsKinematic)
        {
            _velocity = Vector3.Zero;
            Ground = null;
            return;
        }

        Measure();
        var start = TruePosition;
        if (_capsule is not { IsOn: true, IsTrigger: false })
        {
            _velocity.Y += UseGravity ? Physics!.Gravity.Y * seconds : 0;
            MoveTo(start + (_velocity * seconds));
            return;
        }

        var position = start + _offset;
        var rising = _velocity.Y > 0.01f;
        if (Ground is not null)
        {
            var carried = GroundVelocity;
            position += carried * seconds;
            if (rising)
            {
                _velocity += carried;
            }
        }

        position = Physics!.PushOut(this, _capsule, position, _radius, _height);
        var grounded = IsGrounded && !rising;
        _heading = _velocity with { Y = 0 };
        var way = new Vector3(_velocity.X, 0, _velocity.Z) * seconds;
        if (grounded)
        {
            way.Y = -((GroundNormal.X * way.X) + (GroundNormal.Z * way.Z)) / GroundNormal.Y;
        }

        var (stood, ground) = (position, Ground);
        Slide(ref position, way, grounded);
        // Half of the change within the step, so that a jump reaches the height it was meant for.
        var fall = UseGravity ? Physics.Gravity.Y * seconds : 0;
        var drop = (_velocity.Y + (fall / 2)) * seconds;
        _velocity.Y += fall;
        if (!grounded)
        {
            Fall(ref position, drop);
        }
        else if (!StayOnGround(ref position))
        {
            if (position.Y > stood.Y + (Skin / 2))
            {
                // A step up onto what doesn't carry: whoever is wedged in a gap would climb and slip for ever.
                (position, Ground, _velocity) = (stood, ground, Vector3.Zero);
            }
            else
            {
                Fall(ref position, drop);
            }
        }

        if (IsGrounded)
        {
            Brake(seconds);
        }

        var moved = position - _offset - start;
        MoveTo(start + Allow(moved));
        Anchor!.Travel = Vector3.Zero;
        if (moved != Vector3.Zero)
        {
            Anchor.Jump(TruePosition, Object.Rotation);
            Anchor.Travel = moved;
        }
    }

    private static float Cosine(float degrees) => MathF.Cos(degrees * Turn.ToRadians);

    private Vector3 Allow(Vector3 way) => new(
        (Frozen & Axes.MoveX) != 0 ? 0 : way.X,
        (Frozen & Axes.MoveY) != 0 ? 0 : way.Y,
        (Frozen & Axes.MoveZ) != 0 ? 0 : way.Z);

    private void Measure()
    {
        if (_capsule is null or { IsDestroyed: true })
        {
            _capsule = Object.Get<CapsuleCollider>();
        }

        if (_capsule is not null)
        {
            var scale = Vector3.Abs(Object.WorldScale);
            _radius = _capsule.Radius * MathF.Max(scale.X, scale.Z);
            _height = MathF.Max(_capsule.Height * scale.Y, 2 * _radius);
            _offset = Vector3.Transform(_capsule.Center * scale, Object.Rotation);
        }
    }

    private bool Cast(Vector3 from, Vector3 way, float length, out Hit hit) =>
        Physics!.Sweep(this, _capsule!, from, _radius, _height, way, length, out hit);

    /// <summary>Moves along a way and along what is in it.</summary>
    private void Slide(ref Vector3 position, Vector3 way, bool grounded)
    {
        var (goal, left) = (way, 1f);
        var last = Vector3.Zero;
        for (var i = 0; i < 4 && way.LengthSquared() > 1e-10f; i++)
        {
            var length = way.Length();
            var direction = way / length;
            if (!Cast(position, direction, length + (2 * Skin), out var hit))
            {
                position += way;
                return;
            }

            var normal = hit.Normal;
            var facing = MathF.Max(-Vector3.Dot(direction, normal), 0.05f);
            var free = Math.Clamp(hit.Distance - (Skin / facing), 0, length);
            position += direction * free;
            way = direction * (length - free);
            if (free >= length)
            {
                return;
            }

            left *= 1 - (free / length);
            Report(hit);
            if (normal.Y >= _walkable)
            {
                way.Y = -((normal.X * way.X) + (normal.Z * way.Z)) / normal.Y;
                goal.Y = -((normal.X * goal.X) + (normal.Z * goal.Z)) / normal.Y;
                continue;
            }

            if (grounded && StepUp(ref position, way with { Y = 0 }, hit.Collider))
            {
                return;
            }

            var wall = Upright(normal);
            if (wall == Vector3.Zero || Vector3.Dot(way, wall) > -1e-3f * length)
            {
                // On the way down it met an edge from above.
                wall = normal;
            }

            Push(hit, wall);
            if (last != Vector3.Zero && Vector3.Dot(last, wall) < 0.99f)
            {
                // Between two walls, the way along the second one is the way on, or there is none.
                way = goal * left;
                _velocity = _heading with { Y = _velocity.Y };
                if (Vector3.Dot(Along(way, wall), last) < -1e-6f)
                {
                    _velocity = new Vector3(0, _velocity.Y, 0);
                    return;
                }
            }

            _velocity = Along(_velocity, wall);
            way = Along(way, wall);
            last = wall;
        }
    }

    /// <summary>The normal of the upright wall that a slanted one is for feet, or zero for a ceiling.</summary>
    private static Vector3 Upright(Vector3 normal)
    {
        normal.Y = 0;
        return normal.LengthSquared() > 1e-4f ? Vector3.Normalize(normal) : Vector3.Zero;
    }

    private static Vector3 Along(Vector3 way, Vector3 wall) => way - (wall * MathF.Min(Vector3.Dot(way, wall), 0));

    /// <summary>Who isn't driven on comes to rest by the capsule's friction.</summary>
    private void Brake(float seconds)
    {
        var flat = _velocity with { Y = 0 };
        var speed = flat.Length();
        var loss = _capsule!.Friction * -Physics!.Gravity.Y * seconds;
        _velocity -= speed <= loss ? flat : flat * (loss / speed);
    }

    private void Push(in Hit hit, Vector3 wall)
    {
        if (hit.Collider.Anchor?.Body is not { IsLoose: true } other || other is CharacterBody)
        {
            return;
        }

        var faster = Vector3.Dot(other.Velocity - _velocity, wall);
        if (faster > 0)
        {
            other.AddImpulse(-wall * MathF.Min(faster * other.Mass, PushForce * Clock.StepSeconds));
        }
    }

    private void Report(in Hit hit) => Physics!.Touched(new Contact
    {
        Own = _capsule!,
        Other = hit.Collider,
        Point = hit.Point,
        Normal = hit.Normal,
        OwnVelocity = VelocityBefore,
        OtherVelocity = hit.Collider.Anchor!.VelocityAt(hit.Point),
    });
}
