/*
 * Tests a ray against one triangle of a mesh, measuring the hit point along two of the triangle's
 * edges. All makes one such shape per entry of the mesh's index list, and LocalRayCast reads the
 * corners through Corner at each call, so no corner is kept between casts.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// A triangle that rays hit from both sides, and along its very edge too. Otherwise such rays slip between neighbours,
/// and in levels built on round numbers they are common.
/// </summary>
internal sealed class MeshTriangle(TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    private const float Tolerance = 1e-4f;

    public static IEnumerable<MeshTriangle> All(TriangleMesh mesh)
    {
        for (var i = 0; i < mesh.Indices.Length; i++)
        {
            yield return new MeshTriangle(mesh, i);
        }
    }

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        normal = JVector.Zero;
        lambda = 0;
        var corners = Mesh.Indices[Index];
        var (a, b, c) = (Corner(corners.IndexA), Corner(corners.IndexB), Corner(corners.IndexC));
        var (from, along) = (origin.ToVector(), direction.ToVector());
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(along, ac);
        var size = Vector3.Dot(ab, across);
        // Near zero the ray runs along the plane or the triangle has no area, and the divisions
        // below would blow up. The sign isn't tested, which lets both sides be hit.
        if (MathF.Abs(size) < 1e-12f)
        {
            return false;
        }

        var offset = from - a;
        var u = Vector3.Dot(offset, across) / size;
        var side = Vector3.Cross(offset, ab);
        var v = Vector3.Dot(along, side) / size;
        // Counted in lengths of direction: if that has length 2, a plane 6 straight ahead gives 3.
        lambda = Vector3.Dot(ac, side) / size;
        if (u < -Tolerance || v < -Tolerance || u + v > 1 + Tolerance || lambda < 0)
        {
            lambda = 0;
            return false;
        }

        var facing = Vector3.Normalize(Vector3.Cross(ab, ac));
        // Turned against the ray, whichever way the corners wind.
        normal = (Vector3.Dot(facing, along) > 0 ? -facing : facing).ToJitter();
        return true;
    }

    private Vector3 Corner(int corner) => Mesh.Vertices[corner].ToVector();
}
