using System.Numerics;

namespace Engine.Models;

internal static class MeshMath
{
    /// <summary>The triangles of all parts of a mesh as one.</summary>
    public static (Vector3[] Vertices, int[] Triangles) Join(IReadOnlyList<MeshPart> parts)
    {
        if (parts.Count == 1)
        {
            // A single part gives out its own arrays, not copies. Models are shared, so callers
            // must not write to the result.
            return (parts[0].Positions, parts[0].Indices);
        }

        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        foreach (var part in parts)
        {
            // Taken before the vertices are added, as the part's indices start again at 0: after a
            // part with 4 vertices, the triangle 0, 1, 2 becomes 4, 5, 6.
            var first = vertices.Count;
            vertices.AddRange(part.Positions);
            triangles.AddRange(part.Indices.Select(i => i + first));
        }

        return ([.. vertices], [.. triangles]);
    }

    /// <summary>Smooth normals for a mesh that came without.</summary>
    public static Vector3[] Normals(Vector3[] positions, int[] indices)
    {
        var normals = new Vector3[positions.Length];
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            // Left at its full length, which is twice the triangle's area, so that large triangles
            // count for more in the sum.
            var facing = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += facing;
            normals[b] += facing;
            normals[c] += facing;
        }

        for (var i = 0; i < normals.Length; i++)
        {
            // A sum of zero, as for a point that no triangle uses, can't be normalized without
            // giving NaN, so it points up.
            normals[i] = normals[i] == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(normals[i]);
        }

        return normals;
    }

    /// <summary>A box around the origin with flat sides.</summary>
    public static MeshPart Box(Vector3 size, Material material, Vector4 color)
    {
        // Sides don't share corners, since each needs its own normal: 6 sides of 4 vertices, and
        // of 2 triangles with 3 indices each.
        var positions = new Vector3[24];
        var normals = new Vector3[24];
        var indices = new int[36];
        for (var side = 0; side < 6; side++)
        {
            var axis = side / 2;
            var sign = side % 2 == 0 ? 1 : -1;
            var normal = new Vector3 { [axis] = sign };
            // The sign goes into u as well, so that u × v equals the normal on both sides of an
            // axis and the triangles all wind the same way seen from outside. Side 3 has axis 1
            // and sign -1: the normal is -Y, u is -Z and v is +X.
            var u = new Vector3 { [(axis + 1) % 3] = sign };
            var v = new Vector3 { [(axis + 2) % 3] = 1 };
            var at = side * 4;
            for (var corner = 0; corner < 4; corner++)
            {
                var (i, j) = (corner is 1 or 2 ? 1 : -1, corner >= 2 ? 1 : -1);
                positions[at + corner] = (normal + (u * i) + (v * j)) * size / 2;
                normals[at + corner] = normal;
            }

            int[] quad = [at, at + 1, at + 2, at, at + 2, at + 3];
            quad.CopyTo(indices, side * 6);
        }

        return new MeshPart
        {
            Material = material,
            Positions = positions,
            Normals = normals,
            Indices = indices,
            Colors = [.. Enumerable.Repeat(color, positions.Length)],
        };
    }
}
