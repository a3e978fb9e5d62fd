/*
 * Turns collider settings and an object's scale into Jitter shapes. Setters hand their field by
 * reference to the inherited Change, and MakeConvex builds one shape from the values of that
 * moment. Box, sphere and capsule take absolute scales and a smallest size, so a mirrored or zero
 * scale still gives a body with some volume. MeshCollider goes two ways: MakePieces leaves a hull
 * to the base class, or adds the triangles themselves to Pieces, already placed in position.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

public sealed class BoxCollider : Collider
{
    private Vector3 _size = Vector3.One;

    public Vector3 Size
    {
        get => _size;
        set => Change(ref _size, value);
    }

    /// <summary>
    /// Size 1, 1, 1 at scale 2, -3, 0 becomes a box of 2, 3, 0.001.
    /// </summary>
    internal override RigidBodyShape MakeConvex(Vector3 scale) =>
        new BoxShape(Vector3.Max(Vector3.Abs(_size * scale), new Vector3(0.001f)).ToJitter());
}

public sealed class SphereCollider : Collider
{
    private float _radius = 0.5f;

    public float Radius
    {
        get => _radius;
        set => Change(ref _radius, value);
    }

    /// <summary>A sphere stays one: the largest of the object's scales counts.</summary>
    internal override RigidBodyShape MakeConvex(Vector3 scale)
    {
        var s = Vector3.Abs(scale);
        return new SphereShape(MathF.Max(_radius * MathF.Max(s.X, MathF.Max(s.Y, s.Z)), 0.001f));
    }
}

public enum Axis
{
    X,
    Y,
    Z,
}

public sealed class CapsuleCollider : Collider
{
    private float _radius = 0.5f;
    private float _height = 2;
    private Axis _axis = Axis.Y;

    public float Radius
    {
        get => _radius;
        set => Change(ref _radius, value);
    }

    /// <summary>The whole length, round ends included.</summary>
    public float Height
    {
        get => _height;
        set => Change(ref _height, value);
    }

    public Axis Axis
    {
        get => _axis;
        set => Change(ref _axis, value);
    }

    /// <summary>
    /// The capsule shape stands along Y, so X and Z need a quarter turn. MakeConvex picks its
    /// scales by the same axis; change both together.
    /// </summary>
    internal override Quaternion LocalTurn => _axis switch
    {
        Axis.X => Turn.Euler(0, 0, 90),
        Axis.Z => Turn.Euler(90, 0, 0),
        _ => Quaternion.Identity,
    };

    internal override RigidBodyShape MakeConvex(Vector3 scale)
    {
        var s = Vector3.Abs(scale);
        var (along, across) = _axis switch
        {
            Axis.X => (s.X, MathF.Max(s.Y, s.Z)),
            Axis.Z => (s.Z, MathF.Max(s.X, s.Y)),
            _ => (s.Y, MathF.Max(s.X, s.Z)),
        };
        // The shape wants the length between the round ends, so both radii come off the height.
        // Height 2 and radius 0.5 leave 1; widened threefold, 2 - 3 is held at 0 and a ball of
        // radius 1.5 remains, taller than Height.
        var radius = MathF.Max(_radius * across, 0.001f);
        return new CapsuleShape(radius, MathF.Max((_height * along) - (2 * radius), 0));
    }
}

/// <summary>
/// Triangles as they are, for things that stand fixed or are moved by their object. As a trigger, and on a body that
/// moves by physics, their convex hull counts.
/// </summary>
public sealed class MeshCollider : Collider
{
    private const float Thinnest = 0.01f;

    private bool _convex;

    public MeshCollider(Vector3[] vertices, int[] triangles)
    {
        Vertices = vertices;
        Triangles = triangles;
    }

    public Vector3[] Vertices { get; }

    public int[] Triangles { get; }

    /// <summary>Always take the hull around the triangles.</summary>
    public bool Convex
    {
        get => _convex;
        set => Change(ref _convex, value);
    }

    internal override RigidBodyShape? MakeConvex(Vector3 scale)
    {
        var points = new JVector[Vertices.Length];
        // The reversed limits let the first point replace both. Without points the size stays
        // negative, which leads to the thin box below, a cube of 0.01 around zero.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < points.Length; i++)
        {
            var point = Vertices[i] * scale;
            points[i] = point.ToJitter();
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        }

        var size = high - low;
        if (MathF.Min(size.X, MathF.Min(size.Y, size.Z)) < Thinnest)
        {
            // A flat sheet has no hull; a thin box stands in for it.
            var half = Vector3.Max(size, new Vector3(Thinnest)) / 2;
            var center = points.Length > 0 ? (low + high) / 2 : Vector3.Zero;
            // The three lowest bits of i pick the sides in X, Y and Z: 5 gives right, bottom,
            // front (+, -, +).
            points = [.. Enumerable.Range(0, 8).Select(i => (center + new Vector3(
                (i & 1) == 0 ? -half.X : half.X, (i & 2) == 0 ? -half.Y : half.Y, (i & 4) == 0 ? -half.Z : half.Z)).ToJitter())];
        }

        // A hull of many points is slow to touch; its outline from a few hundred directions is as good.
        return new PointCloudShape(points.Length > 64 ? ShapeHelper.SampleHull(points, 2).ToArray() : points);
    }

    internal override void MakePieces(Vector3 scale, Vector3 position, Quaternion rotation, bool convexOnly)
    {
        if (_convex || convexOnly)
        {
            base.MakePieces(scale, position, rotation, convexOnly);
            return;
        }

        var vertices = new JVector[Vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            // Center is in unscaled units, so it is added before scaling; turning and moving come
            // last.
            vertices[i] = (position + Vector3.Transform((Vertices[i] + Center) * scale, rotation)).ToJitter();
        }

        var triangles = Triangles;
        // An odd number of negative scales mirrors the mesh and turns its triangles inside out.
        // Swapping two corners, 0, 1, 2 to 1, 0, 2, turns them back. It is done on a copy, or the
        // next build would start from swapped corners.
        if (scale.X * scale.Y * scale.Z < 0)
        {
            triangles = [.. Triangles];
            for (var i = 0; i + 2 < triangles.Length; i += 3)
            {
                (triangles[i], triangles[i + 1]) = (triangles[i + 1], triangles[i]);
            }
        }

        Pieces.AddRange(MeshTriangle.All(new TriangleMesh(vertices.AsSpan(), triangles.AsSpan(), true)));
    }
}
