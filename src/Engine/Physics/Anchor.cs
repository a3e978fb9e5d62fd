using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>What the solver knows of a body, or of a collider that stands for itself.</summary>
internal sealed class Anchor
{
    // Faster than this is a jump to another place, which pushes nobody.
    private const float FastestPush = 30;

    public Anchor(RigidBody solid, Body? body)
    {
        Solid = solid;
        Body = body;
        solid.Tag = this;
    }

    public RigidBody Solid { get; }

    public Body? Body { get; }

    public List<Collider> Colliders { get; } = [];

    /// <summary>The way moved in the latest step; zero after a jump.</summary>
    public Vector3 Travel { get; set; }

    /// <summary>True while <see cref="Drive"/> has it under way.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>Grows when the anchor moves or its shapes change.</summary>
    public long ChangedAt { get; set; }

    public Collider ColliderOf(ulong shape)
    {
        if (Colliders.Count > 1)
        {
            foreach (var collider in Colliders)
            {
                if (shape >= collider.FirstShape && shape <= collider.LastShape)
                {
                    return collider;
                }
            }
        }

        return Colliders[0];
    }

    /// <summary>Gives the solver the roughest and the bounciest of the colliders.</summary>
    public void MixSurface()
    {
        var (rough, bouncy) = (0f, 0f);
        foreach (var collider in Colliders)
        {
            rough = MathF.Max(rough, collider.Friction);
            bouncy = MathF.Max(bouncy, collider.Bounce);
        }

        Solid.Friction = rough;
        Solid.Restitution = Math.Clamp(bouncy, 0, 1);
    }

    public Vector3 VelocityAt(Vector3 point)
    {
        if (Solid.MotionType == MotionType.Static)
        {
            return Vector3.Zero;
        }

        var arm = point - Solid.Position.ToVector();
        return Solid.Velocity.ToVector() + Vector3.Cross(Solid.AngularVelocity.ToVector(), arm);
    }

    /// <summary>Lets the solver move it to a pose within the coming step, so that it pushes what is in its way.</summary>
    public void Drive(Vector3 position, Quaternion rotation, float seconds)
    {
        var way = position - Solid.Position.ToVector();
        var from = Solid.Orientation.ToQuaternion();
        var turn = rotation * Quaternion.Inverse(from);
        if (turn.W < 0)
        {
            turn = -turn;
        }

        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        if (way.LengthSquared() < 1e-12f && sine < 1e-6f)
        {
            Halt();
            return;
        }

        var angle = 2 * MathF.Atan2(sine, turn.W);
        if (way.Length() > FastestPush * seconds)
        {
            Jump(position, rotation);
            Halt();
            return;
        }

        if (Solid.MotionType == MotionType.Static)
        {
            Solid.MotionType = MotionType.Kinematic;
        }

        Solid.Velocity = (way / seconds).ToJitter();
        Solid.AngularVelocity = sine < 1e-6f ? JVector.Zero : (axis * (angle / (sine * seconds))).ToJitter();
        Travel = way;
        IsMoving = true;
    }

    public void Jump(Vector3 position, Quaternion rotation)
    {
        Solid.Position = position.ToJitter();
        Solid.Orientation = rotation.ToJitter();
        Travel = Vector3.Zero;
    }

    private void Halt()
    {
        Travel = Vector3.Zero;
        IsMoving = false;
        if (Solid.MotionType == MotionType.Kinematic
            && (Solid.Velocity != JVector.Zero || Solid.AngularVelocity != JVector.Zero))
        {
            Solid.Velocity = JVector.Zero;
            Solid.AngularVelocity = JVector.Zero;
        }
    }
}

internal static class Convert
{
    public static JVector ToJitter(this Vector3 v) => new(v.X, v.Y, v.Z);

    public static Vector3 ToVector(this JVector v) => new(v.X, v.Y, v.Z);

    public static JQuaternion ToJitter(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    public static Quaternion ToQuaternion(this JQuaternion q) => new(q.X, q.Y, q.Z, q.W);

    public static Anchor Anchor(this RigidBodyShape shape) => (Anchor)shape.RigidBody!.Tag!;

    public static Collider Collider(this RigidBodyShape shape) => shape.Anchor().ColliderOf(shape.ShapeId);
}
