/*
 * Moves a loose piece without a physics body. Each frame it turns the piece, adds gravity and
 * casts a ray along its way; Touch handles a hit, otherwise the piece moves on. After the first
 * touch the spin gives way to a turn towards lying flat. When it has come to rest and is flat
 * enough, the component disables itself and the piece stays there.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;

namespace GoldenApples.World;

/// <summary>What came off something: it drops, tumbles, comes to rest flat on whatever is below, and is in nobody's way.</summary>
/// <param name="halfSize">Half of its measures; its thinnest side ends up below.</param>
/// <param name="knock">The sound of its first touch.</param>
public sealed class Debris(Vector3 halfSize, string knock = "") : Component, IFrame
{
    private const float Bounce = 0.3f;
    private const float Slowest = 0.5f;
    private const float Settling = 14;

    private bool _hasTouched;
    private bool _lies;

    public Vector3 Velocity { get; set; }

    /// <summary>Degrees a second about each axis of the world.</summary>
    public Vector3 Spin { get; set; }

    public void Frame(float seconds)
    {
        if (_hasTouched)
        {
            // The exponential keeps the pace alike at any frame rate: at 60 frames a second about
            // 21 % of the remaining turn is made in each.
            Object.Rotation = Quaternion.Slerp(Object.Rotation, Flat(), 1 - MathF.Exp(-Settling * seconds));
        }
        else if (Spin != Vector3.Zero)
        {
            var turn = Spin * Turn.ToRadians * seconds;
            // Multiplied from the left, so the spin is about the world's axes and not the piece's
            // own.
            Object.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(turn), turn.Length()) * Object.Rotation);
        }

        Velocity += PhysicsWorld.Of(Runtime).Gravity * seconds;
        var way = Velocity * seconds;
        var depth = Depth();
        // The ray starts at the middle, so it is longer by depth to find the floor before the
        // underside sinks in. Without elapsed time there is no way to test.
        if (seconds > 0 && PhysicsWorld.Of(Runtime).Ray(
                Object.Position, Velocity, way.Length() + depth, Layers.All, Triggers.Ignore, out var hit))
        {
            Touch(hit, depth);
        }
        else
        {
            Object.Position += way;
        }

        // Either broad side may be below, hence both signs; 0.999 allows a tilt of about 2.6
        // degrees.
        if (_lies && Vector3.Dot(Vector3.Transform(Thinnest(), Object.Rotation), Vector3.UnitY) is > 0.999f or < -0.999f)
        {
            Enabled = false;
        }
    }

    protected override void OnEnable()
    {
        foreach (var collider in Object.GetAllBelow<Collider>())
        {
            // The piece's own colliders are off, so they neither block others nor catch its ray.
            collider.Enabled = false;
        }
    }

    private void Touch(in Hit hit, float depth)
    {
        if (!_hasTouched && knock.Length > 0)
        {
            Runtime.Find<Speakers>()?.Play(knock, hit.Point, 0.6f);
        }

        _hasTouched = true;
        var into = Vector3.Dot(Velocity, hit.Normal);
        // Landing at 4 m/s on level ground gives (-4 + 4 * 1.3) * 0.6 = 0.72 upwards, so it hops
        // again; 2 m/s gives 0.36, below Slowest, and it lies. Only ground less steep than about
        // 53 degrees can hold it.
        Velocity = (Velocity - (hit.Normal * into * (1 + Bounce))) * 0.6f;
        if (hit.Normal.Y > 0.6f)
        {
            Object.Position = hit.Point + new Vector3(0, depth, 0);
            if (Velocity.Y < Slowest)
            {
                (Velocity, _lies) = (Vector3.Zero, true);
            }
        }
    }

    /// <summary>How far it reaches down from its middle, as it is turned.</summary>
    private float Depth()
    {
        var turn = Matrix4x4.CreateFromQuaternion(Object.Rotation);
        // M12, M22 and M32 are the heights of the turned X, Y and Z axes; weighted by the half
        // sizes they give the reach of the box.
        return (MathF.Abs(turn.M12) * halfSize.X) + (MathF.Abs(turn.M22) * halfSize.Y) + (MathF.Abs(turn.M32) * halfSize.Z);
    }

    private Vector3 Thinnest() =>
        halfSize.X <= halfSize.Y && halfSize.X <= halfSize.Z ? Vector3.UnitX
        : halfSize.Y <= halfSize.Z ? Vector3.UnitY
        : Vector3.UnitZ;

    private Quaternion Flat()
    {
        var up = Vector3.Transform(Thinnest(), Object.Rotation);
        // Turns to whichever broad side is nearer, so a piece that landed upside down isn't rolled
        // over.
        return Turn.Between(up, up.Y < 0 ? -Vector3.UnitY : Vector3.UnitY) * Object.Rotation;
    }
}
