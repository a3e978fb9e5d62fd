using System.Numerics;
using Engine.Physics;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>A thing as hands feel it: its surface around its middle, in its own space.</summary>
public sealed class HeldShape
{
    private readonly Triangle[] _surface;

    public HeldShape(WorldItem item)
    {
        var scale = item.Object.WorldScale;
        (Middle, Half) = (item.Shape.Middle * scale, item.Shape.HalfSize * scale);
        IsBox = item.Object.Get<Collider>() is BoxCollider;
        var corners = new List<Vector3>();
        Matrix4x4.Invert(item.Object.World, out var toThing);
        foreach (var view in item.Object.GetAllBelow<MeshView>())
        {
            var first = corners.Count;
            view.CopyTriangles(corners);
            var place = view.Object.World * toThing * Matrix4x4.CreateScale(scale);
            for (var i = first; i < corners.Count; i++)
            {
                corners[i] = Vector3.Transform(corners[i], place) - Middle;
            }
        }

        _surface = new Triangle[corners.Count / 3];
        for (var i = 0; i < _surface.Length; i++)
        {
            _surface[i] = new Triangle(corners[i * 3], corners[(i * 3) + 1], corners[(i * 3) + 2]);
        }
    }

    private HeldShape(HeldShape whole, Triangle[] part) =>
        (_surface, Middle, Half, IsBox) = (part, whole.Middle, whole.Half, whole.IsBox);

    /// <summary>From the thing's origin.</summary>
    public Vector3 Middle { get; }

    public Vector3 Half { get; }

    public bool IsBox { get; }

    /// <summary>The axes along which the thing reaches the furthest and the least. What is about as high as long counts as upright.</summary>
    public (int Longest, int Thinnest) Axes => (
        Half.Y * 1.4f >= MathF.Max(Half.X, Half.Z) ? 1 : Half.Z >= Half.X ? 2 : 0,
        Half.Y * 1.4f < MathF.Min(Half.X, Half.Z) ? 1 : Half.X <= Half.Z ? 0 : 2);

    /// <summary>Only the surface this close to a point, for many questions about one place.</summary>
    public HeldShape Around(Vector3 point, float distance) => new(this, [.. _surface.Where(t => t.IsNear(point, distance))]);

    public bool IsNear(Vector3 point, float distance)
    {
        foreach (ref readonly var triangle in _surface.AsSpan())
        {
            if (triangle.IsNear(point, distance))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Where a ball that comes from afar touches first; it stops at the line's target if it meets nothing.</summary>
    public Vector3 Touch(Vector3 target, Vector3 direction, float radius)
    {
        const float step = 0.004f;
        var point = target - (direction * Half.Length());
        for (var left = Half.Length(); left > 0 && !IsNear(point, radius); left -= step)
        {
            point += direction * step;
        }

        return point;
    }

    /// <summary>The middle of a gun's handle, which reaches down the furthest.</summary>
    public Vector3 FindHandle()
    {
        const float halfHandle = 0.055f;
        var (sum, count) = (0f, 0);
        foreach (var triangle in _surface)
        {
            if (triangle.Center.Y < -Half.Y + 0.03f)
            {
                (sum, count) = (sum + triangle.Center.Z, count + 1);
            }
        }

        return new Vector3(0, halfHandle - Half.Y, count > 0 ? sum / count : 0);
    }

    private readonly struct Triangle
    {
        private readonly Vector3 _a;
        private readonly Vector3 _ab;
        private readonly Vector3 _ac;

        public Triangle(Vector3 a, Vector3 b, Vector3 c)
        {
            (_a, _ab, _ac, Center) = (a, b - a, c - a, (a + b + c) / 3);
            Radius = MathF.Max(Vector3.Distance(Center, a), MathF.Max(Vector3.Distance(Center, b), Vector3.Distance(Center, c)));
        }

        public Vector3 Center { get; }

        private float Radius { get; }

        public bool IsNear(Vector3 point, float distance)
        {
            var reach = Radius + distance;
            return Vector3.DistanceSquared(point, Center) < reach * reach
                && Vector3.DistanceSquared(point, Nearest(point)) < distance * distance;
        }

        private Vector3 Nearest(Vector3 point)
        {
            var way = point - _a;
            var (bb, bc, cc) = (Vector3.Dot(_ab, _ab), Vector3.Dot(_ab, _ac), Vector3.Dot(_ac, _ac));
            var (pb, pc) = (Vector3.Dot(way, _ab), Vector3.Dot(way, _ac));
            var area = (bb * cc) - (bc * bc);
            var (b, c) = (((cc * pb) - (bc * pc)) / area, ((bb * pc) - (bc * pb)) / area);
            if (b >= 0 && c >= 0 && b + c <= 1)
            {
                return _a + (_ab * b) + (_ac * c);
            }

            // Above none of the inside, so one of the edges is nearest.
            var first = _a + (_ab * Math.Clamp(pb / bb, 0, 1));
            var second = _a + (_ac * Math.Clamp(pc / cc, 0, 1));
            var edge = _ac - _ab;
            var third = _a + _ab + (edge * Math.Clamp(Vector3.Dot(way - _ab, edge) / edge.LengthSquared(), 0, 1));
            var nearest = Vector3.DistanceSquared(point, first) < Vector3.DistanceSquared(point, second) ? first : second;
            return Vector3.DistanceSquared(point, nearest) < Vector3.DistanceSquared(point, third) ? nearest : third;
        }
    }
}
