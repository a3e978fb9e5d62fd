using System.Numerics;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>
/// An upright capsule that walks: it slides along walls, climbs steps, keeps to slopes, stands still on edges, rides on
/// what moves below it and pushes what isn't too heavy. It is used like any other body: set its velocity, push it, make
/// it kinematic. Its object needs a <see cref="CapsuleCollider"/>, which may change at any time.
/// </summary>
public sealed class CharacterBody : Body
{
    // The gap kept to everything, so that no cast begins in a touch.
    private const float Skin = 0.01f;

    // The share of the radius by which it may stand over an edge.
    private const float FirmFoot = 0.8f;

    private Vector3 _velocity;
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
        var way = new Vector3(_velocity.X, 0, _velocity.Z) * seconds;
        if (grounded)
        {
            way.Y = -((GroundNormal.X * way.X) + (GroundNormal.Z * way.Z)) / GroundNormal.Y;
        }

        Slide(ref position, way, grounded);
        // Half of the change within the step, so that a jump reaches the height it was meant for.
        var fall = UseGravity ? Physics.Gravity.Y * seconds : 0;
        var drop = (_velocity.Y + (fall / 2)) * seconds;
        _velocity.Y += fall;
        if (!grounded || !StayOnGround(ref position))
        {
            Fall(ref position, drop);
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
        var (goal, speed, left) = (way with { Y = 0 }, _velocity with { Y = 0 }, 1f);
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
                continue;
            }

            if (grounded && StepUp(ref position, way with { Y = 0 }, hit.Collider))
            {
                return;
            }

            var wall = normal with { Y = 0 };
            wall = wall.LengthSquared() > 1e-4f ? Vector3.Normalize(wall) : normal;
            if (Vector3.Dot(way, wall) > -1e-3f * length)
            {
                // On the way down it met an edge from above.
                wall = normal;
            }

            Push(hit, wall);
            if (last != Vector3.Zero && last != wall)
            {
                // Between two walls, the way along the second one is the way on, or there is none.
                way = goal * left;
                _velocity = speed with { Y = _velocity.Y };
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

    private static Vector3 Along(Vector3 way, Vector3 wall) => way - (wall * MathF.Min(Vector3.Dot(way, wall), 0));

    private bool StepUp(ref Vector3 position, Vector3 way, Collider step)
    {
        var length = way.Length();
        if (length < 1e-5f)
        {
            return false;
        }

        var up = Cast(position, Vector3.UnitY, StepHeight + Skin, out var hit) ? hit.Distance - Skin : StepHeight;
        if (up < 2 * Skin)
        {
            return false;
        }

        var raised = position + new Vector3(0, up, 0);
        var direction = way / length;
        var ahead = FreeWay(raised, direction, length, out hit);
        if (ahead <= 0)
        {
            if (hit.Collider == step)
            {
                return false;
            }

            // A doorstep between two posts: the way up leads along the post.
            var post = hit.Normal with { Y = 0 };
            way -= post * (Vector3.Dot(way, post) / MathF.Max(post.LengthSquared(), 1e-6f));
            length = way.Length();
            direction = way / MathF.Max(length, 1e-6f);
            ahead = length < 1e-4f ? 0 : FreeWay(raised, direction, length, out _);
            if (ahead <= 0)
            {
                return false;
            }
        }

        raised += direction * ahead;
        var feet = position.Y - (_height / 2);
        // The old ground still counts: a short way may end before the step's edge.
        if (!Cast(raised, -Vector3.UnitY, up + (3 * Skin), out hit)
            || hit.Point.Y - feet > StepHeight + Skin
            || !CarriesFeet(hit, raised, direction)
            || !LeadsOn(hit, raised))
        {
            return false;
        }

        Stand(hit);
        position = raised - new Vector3(0, MathF.Max(hit.Distance - Skin, 0), 0);
        return true;
    }

    /// <summary>Whether there is room to come to stand on a step, beyond its edge.</summary>
    private bool LeadsOn(in Hit edge, Vector3 position)
    {
        var inward = -edge.Normal with { Y = 0 };
        // So far the edge lies from below the middle of the round foot, less what a firm foot needs.
        var far = (inward.Length() - FirmFoot) * _radius;
        if (edge.Normal.Y >= _walkable || far <= 0)
        {
            return true;
        }

        inward = Vector3.Normalize(inward);
        if (!Cast(position, inward, far + Skin, out var hit) || hit.Distance > far)
        {
            return true;
        }

        // Along a post it may go on, along a wall behind the edge it doesn't.
        var aside = Along(inward, Vector3.Normalize(hit.Normal with { Y = 0 }));
        return Vector3.Dot(aside, inward) > 0.1f;
    }

    /// <summary>How far it can go, or 0 for next to nothing.</summary>
    private float FreeWay(Vector3 from, Vector3 direction, float length, out Hit hit)
    {
        var free = Cast(from, direction, length + (2 * Skin), out hit) ? hit.Distance - (2 * Skin) : length;
        return free < MathF.Min(length, Skin) * 0.5f ? 0 : free;
    }

    /// <summary>Keeps the feet down on stairs and slopes that lead downwards.</summary>
    private bool StayOnGround(ref Vector3 position)
    {
        var direction = _velocity with { Y = 0 };
        if (!Cast(position, -Vector3.UnitY, StepHeight + Skin, out var hit))
        {
            Ground = null;
            return false;
        }

        if (!CarriesFeet(hit, position, direction))
        {
            Ground = null;
            if (IsGroundBelow(position))
            {
                Fall(ref position, -StepHeight);
                _velocity.Y = 0;
            }

            return IsGrounded;
        }

        Report(hit);
        Stand(hit);
        position.Y -= hit.Distance - Skin;
        _velocity.Y = 0;
        return true;
    }

    private void Fall(ref Vector3 position, float drop)
    {
        Ground = null;
        var (start, support) = (position.Y, default(Hit));
        var way = new Vector3(0, drop, 0);
        for (var i = 0; i < 3 && way.LengthSquared() > 1e-10f; i++)
        {
            var length = way.Length();
            var direction = way / length;
            if (!Cast(position, direction, length + (2 * Skin), out var hit))
            {
                position += way;
                return;
            }

            var facing = MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.05f);
            var free = Math.Clamp(hit.Distance - (Skin / facing), 0, length);
            position += direction * free;
            if (free >= length)
            {
                return;
            }

            Report(hit);
            if (drop <= 0 && CarriesFeet(hit, position, _velocity with { Y = 0 }))
            {
                Stand(hit);
                _velocity.Y = 0;
                return;
            }

            if (drop > 0 && hit.Normal.Y < -0.5f)
            {
                _velocity.Y = 0;
                return;
            }

            way = direction * (length - free);
            way -= hit.Normal * Vector3.Dot(way, hit.Normal);
            _velocity -= hit.Normal * MathF.Min(Vector3.Dot(_velocity, hit.Normal), 0);
            support = hit.Normal.Y > support.Normal.Y ? hit : support;
        }

        if (support.Normal.Y > 0.1f && start - position.Y < -0.1f * drop)
        {
            // None of the things below carries it, but it is wedged between them.
            Stand(support);
            _velocity.Y = 0;
        }
    }

    /// <summary>Who isn't driven on comes to rest by the capsule's friction.</summary>
    private void Brake(float seconds)
    {
        var flat = _velocity with { Y = 0 };
        var speed = flat.Length();
        var loss = _capsule!.Friction * -Physics!.Gravity.Y * seconds;
        _velocity -= speed <= loss ? flat : flat * (loss / speed);
    }

    private void Stand(in Hit hit)
    {
        Ground = hit.Collider;
        GroundNormal = hit.Normal.Y >= _walkable ? hit.Normal : Vector3.UnitY;
    }

    /// <summary>
    /// The round foot touches an edge at a slant; what counts is the surface behind the edge. Only who hangs far over an
    /// edge and doesn't walk towards it slips off.
    /// </summary>
    private bool CarriesFeet(in Hit hit, Vector3 position, Vector3 direction)
    {
        if (hit.Normal.Y >= _walkable)
        {
            return true;
        }

        var outward = (hit.Point - position) with { Y = 0 };
        var distance = outward.Length();
        if (distance < 1e-3f || (distance > FirmFoot * _radius && Vector3.Dot(outward, direction) <= 0))
        {
            return false;
        }

        var above = hit.Point + (outward * (0.02f / distance)) + new Vector3(0, 0.1f, 0);
        return Physics!.Ray(above, -Vector3.UnitY, 0.15f, Layers.All, Triggers.Ignore, out var surface, this)
            && surface.Normal.Y >= _walkable;
    }

    /// <summary>Whether a step's height below the feet somebody could stand, though an edge still holds the capsule up.</summary>
    private bool IsGroundBelow(Vector3 position) =>
        Physics!.Ray(
            position, -Vector3.UnitY, (_height / 2) + StepHeight, Layers.All, Triggers.Ignore, out var surface, this)
        && surface.Normal.Y >= _walkable;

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
