using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

[Flags]
public enum Axes
{
    None = 0,
    MoveX = 1,
    MoveY = 2,
    MoveZ = 4,
    TurnX = 8,
    TurnY = 16,
    TurnZ = 32,
    Move = MoveX | MoveY | MoveZ,
    Turn = TurnX | TurnY | TurnZ,
    All = Move | Turn,
}

/// <summary>
/// Makes an object, with all colliders on it and below it, one thing that moves by physics. In steps the object stands
/// where the physics has it, in frames in between, so that it moves smoothly. Whoever sets the object's place or turn
/// puts the body there. A kinematic body follows its object and carries and pushes others.
/// </summary>
public partial class Body : Component
{
    private float _mass = 1;
    private bool _kinematic;
    private bool _gravity = true;
    private bool _continuous;
    private Vector2 _drag = new(0, 0.05f);
    private Axes _frozen;
    private Vector3 _velocity;
    private Vector3 _spin;

    public float Mass
    {
        get => _mass;
        set
        {
            _mass = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "A mass is above 0");
            ApplyMass();
        }
    }

    public bool IsKinematic
    {
        get => _kinematic;
        set
        {
            if (_kinematic != value)
            {
                _kinematic = value;
                _velocity = _spin = Vector3.Zero;
                ChangeMotion();
            }
        }
    }

    public bool UseGravity
    {
        get => _gravity;
        set
        {
            _gravity = value;
            Wake();
            if (Anchor is not null)
            {
                Anchor.Solid.AffectedByGravity = value;
            }
        }
    }

    /// <summary>For small fast things: they don't fly through thin walls.</summary>
    public bool Continuous
    {
        get => _continuous;
        set
        {
            _continuous = value;
            if (Anchor is not null)
            {
                Anchor.Solid.EnableCcd = value;
            }
        }
    }

    /// <summary>The share of speed lost per second.</summary>
    public float Drag
    {
        get => _drag.X;
        set => SetDrag(_drag with { X = value });
    }

    /// <summary>The share of spin lost per second.</summary>
    public float AngularDrag
    {
        get => _drag.Y;
        set => SetDrag(_drag with { Y = value });
    }

    /// <summary>The directions of the world in which physics neither moves nor turns the body.</summary>
    public Axes Frozen
    {
        get => _frozen;
        set
        {
            _frozen = value;
            if (Anchor is not null)
            {
                Anchor.Solid.AllowedMotion = Allowed;
            }
        }
    }

    /// <summary>
    /// Lets a kinematic body report contacts with fixed and with other kinematic things too, though nothing stops it.
    /// </summary>
    public bool TouchesFixed { get; set; }

    /// <summary>Metres per second; of a kinematic body, as its object was moved.</summary>
    public virtual Vector3 Velocity
    {
        get => Anchor?.Solid.Velocity.ToVector() ?? _velocity;
        set
        {
            if (IsDriven)
            {
                return;
            }

            _velocity = value;
            if (Anchor is not null)
            {
                Anchor.Solid.Velocity = value.ToJitter();
            }
        }
    }

    /// <summary>Degrees per second around each axis of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => (Anchor?.Solid.AngularVelocity.ToVector() ?? _spin) / Turn.ToRadians;
        set
        {
            if (IsDriven)
            {
                return;
            }

            _spin = value * Turn.ToRadians;
            if (Anchor is not null)
            {
                Anchor.Solid.AngularVelocity = _spin.ToJitter();
            }
        }
    }

    /// <summary>The velocity before the latest step, so before whatever it hit in that step slowed it.</summary>
    public Vector3 VelocityBefore { get; protected set; }

    public bool IsAsleep => Anchor is { Solid.IsActive: false };

    public Vector3 WorldCenterOfMass => Anchor?.Solid.Position.ToVector() ?? Object.Position;

    internal Anchor? Anchor { get; private set; }

    internal PhysicsWorld? Physics { get; private set; }

    internal bool IsQueued { get; set; }

    /// <summary>True while the object leads and the solver follows.</summary>
    internal virtual bool IsDriven => _kinematic;

    /// <summary>False for what no push can move, such as a door that is held all around.</summary>
    internal bool IsLoose => !IsDriven && (_frozen & Axes.Move) != Axes.Move;

    internal virtual MotionType Motion => _kinematic ? MotionType.Kinematic : MotionType.Dynamic;

    private MotionAxes Allowed => (MotionAxes)(~(int)_frozen & (int)Axes.All);

    /// <summary>A force that lasts for one step: its effect is force × step ÷ mass.</summary>
    public void AddForce(Vector3 force) => AddVelocity(force * (Clock.StepSeconds / _mass));

    /// <summary>A blow: its effect is impulse ÷ mass.</summary>
    public void AddImpulse(Vector3 impulse) => AddVelocity(impulse / _mass);

    /// <summary>A blow at a place of the world, which also sets the body spinning.</summary>
    public virtual void AddImpulse(Vector3 impulse, Vector3 at)
    {
        if (!IsDriven && Anchor is not null)
        {
            Physics!.Flush();
            Anchor.Solid.ApplyImpulse(impulse.ToJitter(), at.ToJitter());
        }
    }

    /// <summary>A change of velocity whatever the mass.</summary>
    public void AddVelocity(Vector3 change)
    {
        if (!IsDriven)
        {
            Velocity += change;
        }
    }

    public Vector3 VelocityAt(Vector3 point) => Anchor?.VelocityAt(point) ?? Velocity;

    internal Vector3 ImpactVelocityAt(Vector3 point)
    {
        var spin = Vector3.Cross(Anchor!.Solid.AngularVelocity.ToVector(), point - WorldCenterOfMass);
        return VelocityBefore + spin;
    }

    public void Wake() => Anchor?.Solid.SetActivationState(true);

    protected override void OnEnable()
    {
        Physics = PhysicsWorld.Of(Runtime);
        Anchor = new Anchor(Physics.CreateSolid(), this);
        var solid = Anchor.Solid;
        solid.MotionType = Motion;
        solid.AffectedByGravity = _gravity;
        solid.EnableCcd = _continuous;
        solid.AllowedMotion = Allowed;
        SetDrag(_drag);
        ResetPose();
        Anchor.Jump(_now.Position, _now.Rotation);
        if (!IsDriven)
        {
            solid.Velocity = _velocity.ToJitter();
            solid.AngularVelocity = _spin.ToJitter();
        }

        Physics.Add(this);
    }

    protected override void OnDisable()
    {
        if (Anchor is not null)
        {
            Physics!.Remove(this);
            Anchor = null;
            _velocity = _spin = Vector3.Zero;
        }
    }

    /// <summary>Gives the solver the shapes of all colliders that belong to the body now.</summary>
    internal void Rebuild()
    {
        var solid = Anchor!.Solid;
        var (place, turn) = (ObjectPosition, ObjectRotation);
        foreach (var collider in Anchor.Colliders)
        {
            collider.Pieces.Clear();
        }

        if (solid.Shapes.Count > 0)
        {
            solid.ClearShapes(MassInertiaUpdateMode.Preserve);
        }

        _massCenter = Vector3.Zero;
        if (Motion == MotionType.Dynamic)
        {
            MakePieces(Vector3.Zero);
            _massCenter = FindMassCenter();
        }

        if (Motion != MotionType.Dynamic || _massCenter.LengthSquared() > 1e-10f)
        {
            MakePieces(_massCenter);
        }

        solid.Position = (place + Vector3.Transform(_massCenter, turn)).ToJitter();
        foreach (var collider in Anchor.Colliders)
        {
            foreach (var piece in collider.Pieces)
            {
                solid.AddShape(piece, MassInertiaUpdateMode.Preserve);
            }
        }

        Anchor.MixSurface();
        ApplyMass();
    }

    private void MakePieces(Vector3 around)
    {
        var inverse = Quaternion.Inverse(Object.Rotation);
        var origin = Object.Position;
        foreach (var collider in Anchor!.Colliders)
        {
            collider.Pieces.Clear();
            var o = collider.Object;
            collider.BuiltPosition = Vector3.Transform(o.Position - origin, inverse);
            collider.BuiltRotation = Quaternion.Normalize(inverse * o.Rotation);
            collider.BuiltScale = o.WorldScale;
            collider.MakePieces(
                collider.BuiltScale, collider.BuiltPosition - around, collider.BuiltRotation, Motion == MotionType.Dynamic);
            collider.NumberPieces();
        }
    }

    private Vector3 FindMassCenter()
    {
        var (sum, total) = (Vector3.Zero, 0f);
        foreach (var collider in Anchor!.Colliders)
        {
            foreach (var piece in collider.Pieces)
            {
                piece.CalculateMassInertia(out _, out var center, out var mass);
                sum += center.ToVector() * mass;
                total += mass;
            }
        }

        return total > 0 ? sum / total : Vector3.Zero;
    }

    private void ApplyMass()
    {
        if (Anchor is not null && Motion == MotionType.Dynamic)
        {
            Anchor.Solid.SetMassInertia(_mass);
        }
    }

    private void SetDrag(Vector2 drag)
    {
        _drag = drag;
        if (Anchor is not null)
        {
            var step = Vector2.Clamp(drag * Clock.StepSeconds, Vector2.Zero, Vector2.One);
            Anchor.Solid.Damping = (step.X, step.Y);
        }
    }

    private void ChangeMotion()
    {
        if (Anchor is null)
        {
            return;
        }

        ResetPose();
        Anchor.Solid.Velocity = JVector.Zero;
        Anchor.Solid.AngularVelocity = JVector.Zero;
        Anchor.Solid.MotionType = Motion;
        Physics!.Queue(this);
        Wake();
    }
}
