using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// A shape that others touch. It belongs to the nearest <see cref="Physics.Body"/> on its object or above; without one
/// it stands fixed, and pushes what is in its way when its object is moved.
/// </summary>
public abstract class Collider : Component
{
    private Vector3 _center;
    private bool _isTrigger;

    /// <summary>The shape's middle in the object's own space.</summary>
    public Vector3 Center
    {
        get => _center;
        set => Change(ref _center, value);
    }

    /// <summary>A trigger stops nothing and tells who is inside; see <see cref="ITriggerEnter"/>.</summary>
    public bool IsTrigger
    {
        get => _isTrigger;
        set => Change(ref _isTrigger, value);
    }

    /// <summary>0 slides for ever; of two touching colliders the rougher counts.</summary>
    public float Friction
    {
        get;
        set
        {
            field = value;
            Anchor?.MixSurface();
        }
    } = 0.5f;

    /// <summary>0 falls dead, 1 jumps back to where it came from.</summary>
    public float Bounce
    {
        get;
        set
        {
            field = value;
            Anchor?.MixSurface();
        }
    }

    /// <summary>The navigation area of the surface, or nothing for plain ground; "None" is never walked on.</summary>
    public string Area { get; set; } = "";

    /// <summary>Whether ways are laid over and around it while it stands fixed; off for doors and other things that move.</summary>
    public bool ShapesGround { get; set; } = true;

    /// <summary>The body this collider belongs to now, or null for a fixed one.</summary>
    public Body? Body
    {
        get
        {
            for (var o = Object; o is not null; o = o.Parent)
            {
                // By index: walking an interface's list would allocate.
                for (var i = 0; i < o.Parts.Count; i++)
                {
                    if (o.Parts[i] is Body { IsOn: true } body)
                    {
                        return body;
                    }
                }
            }

            return null;
        }
    }

    /// <summary>What it is a part of: its body's object, or its own if it stands fixed.</summary>
    public SceneObject Owner => Body?.Object ?? Object;

    /// <summary>The middle of the shape in the world.</summary>
    public Vector3 WorldCenter => Object.ToWorldPoint(_center);

    internal PhysicsWorld? Physics { get; private set; }

    internal Anchor? Anchor { get; set; }

    /// <summary>The convex pieces that make up the shape, in the space of <see cref="PartPose"/>.</summary>
    internal List<RigidBodyShape> Pieces { get; } = [];

    internal ulong FirstShape { get; private set; }

    internal ulong LastShape { get; private set; }

    internal bool IsQueued { get; set; }

    internal int Id { get; set; }

    internal int PoseVersion { get; set; }

    internal Vector3 BuiltScale { get; set; }

    internal Vector3 BuiltPosition { get; set; }

    internal Quaternion BuiltRotation { get; set; }

    internal TriggerState? Trigger { get; set; }

    /// <summary>The way the shape is turned within its object.</summary>
    internal virtual Quaternion LocalTurn => Quaternion.Identity;

    protected override void OnEnable()
    {
        Physics = PhysicsWorld.Of(Runtime);
        Physics.Add(this);
    }

    protected override void OnDisable() => Physics?.Remove(this);

    /// <summary>Makes the shape around its middle at a scale, or null where it consists of triangles.</summary>
    internal abstract RigidBodyShape? MakeConvex(Vector3 scale);

    /// <summary>Adds what the solver needs, turned and moved into the space of an anchor.</summary>
    internal virtual void MakePieces(Vector3 scale, Vector3 position, Quaternion rotation, bool convexOnly)
    {
        var shape = MakeConvex(scale)!;
        AddPiece(shape, position + Vector3.Transform(_center * scale, rotation), rotation * LocalTurn);
    }

    internal void NumberPieces()
    {
        FirstShape = ulong.MaxValue;
        LastShape = 0;
        foreach (var piece in Pieces)
        {
            FirstShape = Math.Min(FirstShape, piece.ShapeId);
            LastShape = Math.Max(LastShape, piece.ShapeId);
        }
    }

    protected void AddPiece(RigidBodyShape shape, Vector3 position, Quaternion rotation)
    {
        var turned = MathF.Abs(rotation.W) < 0.999999f;
        Pieces.Add(turned || position.LengthSquared() > 1e-10f
            ? new TransformedShape(shape, position.ToJitter(), JMatrix.CreateFromQuaternion(rotation.ToJitter()))
            : shape);
    }

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Physics?.Queue(this);
        }
    }

    internal void PartPose(out JVector position, out JQuaternion rotation)
    {
        if (_isTrigger || Anchor is null)
        {
            position = Object.Position.ToJitter();
            rotation = Object.Rotation.ToJitter();
        }
        else
        {
            position = Anchor.Solid.Position;
            rotation = Anchor.Solid.Orientation;
        }
    }
}
