/*
 * Takes the six planes that bound a camera's view out of its matrix and tests spheres and boxes
 * against them. The planes face inwards, so a positive distance means inside. Both tests reject
 * only what lies wholly behind one plane, so something near a corner may pass without being
 * visible.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>The space that a camera sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 _left;
    private readonly Vector4 _right;
    private readonly Vector4 _bottom;
    private readonly Vector4 _top;
    private readonly Vector4 _near;
    private readonly Vector4 _far;

    public Frustum(in Matrix4x4 m)
    {
        // Vectors multiply from the left here, so each clip coordinate comes from a column. A
        // point is inside while x lies between -w and w, hence the sums and differences below.
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (_left, _right) = (Plane(w + x), Plane(w - x));
        (_bottom, _top) = (Plane(w + y), Plane(w - y));
        (_near, _far) = (Plane(w + z), Plane(w - z));
    }

    public bool Sees(Vector3 center, float radius)
    {
        var c = new Vector4(center, 1);
        return Vector4.Dot(_left, c) > -radius && Vector4.Dot(_right, c) > -radius
            && Vector4.Dot(_bottom, c) > -radius && Vector4.Dot(_top, c) > -radius
            && Vector4.Dot(_near, c) > -radius && Vector4.Dot(_far, c) > -radius;
    }

    public bool Sees(Vector3 low, Vector3 high) =>
        Inside(_left, low, high) && Inside(_right, low, high) && Inside(_bottom, low, high)
        && Inside(_top, low, high) && Inside(_near, low, high) && Inside(_far, low, high);

    /// <summary>
    /// If even this corner is behind the plane, the whole box is.
    /// </summary>
    private static bool Inside(Vector4 plane, Vector3 low, Vector3 high)
    {
        // The box's corner that lies furthest along the plane.
        var corner = new Vector4(plane.X > 0 ? high.X : low.X, plane.Y > 0 ? high.Y : low.Y, plane.Z > 0 ? high.Z : low.Z, 1);
        return Vector4.Dot(plane, corner) > 0;
    }

    /// <summary>
    /// Dividing all four numbers by the normal's length makes the dot product a true distance,
    /// which the sphere test compares with the radius.
    /// </summary>
    private static Vector4 Plane(Vector4 p) => p / new Vector3(p.X, p.Y, p.Z).Length();
}
