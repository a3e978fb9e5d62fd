using System.Numerics;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Cuts meshes that are too large to be drawn, or to be left out, as a whole.</summary>
internal static class MeshCutter
{
    private const int FewTriangles = 1500;

    /// <param name="longest">Cuts until no part of many triangles is longer than this.</param>
    public static IEnumerable<MeshPart> Cut(MeshPart part, float longest = float.PositiveInfinity)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var p in part.Positions)
        {
            (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        }

        var size = high - low;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Z >= size.Y ? 2 : 1;
        if (part.Positions.Length <= GeometryBuilder.MostVertices
            && (size[axis] <= longest || part.Indices.Length < FewTriangles * 3))
        {
            return [part];
        }

        var triangles = Enumerable.Range(0, part.Indices.Length / 3)
            .OrderBy(t => part.Positions[part.Indices[t * 3]][axis]).ToArray();
        var half = triangles.Length / 2;
        return Cut(Take(part, triangles.AsSpan(0, half)), longest).Concat(Cut(Take(part, triangles.AsSpan(half)), longest));
    }

    private static MeshPart Take(MeshPart part, ReadOnlySpan<int> triangles)
    {
        var places = new Dictionary<int, int>();
        var kept = new List<int>();
        var indices = new int[triangles.Length * 3];
        for (var i = 0; i < indices.Length; i++)
        {
            var old = part.Indices[(triangles[i / 3] * 3) + (i % 3)];
            if (!places.TryGetValue(old, out indices[i]))
            {
                places[old] = indices[i] = kept.Count;
                kept.Add(old);
            }
        }

        return new MeshPart
        {
            Material = part.Material,
            Positions = Pick(part.Positions),
            Normals = Pick(part.Normals),
            Indices = indices,
            Colors = Pick(part.Colors),
            TextureCoordinates = Pick(part.TextureCoordinates),
            LightMapCoordinates = Pick(part.LightMapCoordinates),
            Joints = part.Joints.Length == 0 ? [] : [.. kept.SelectMany(i => part.Joints[(i * 4)..((i * 4) + 4)])],
            Weights = Pick(part.Weights),
        };

        T[] Pick<T>(T[] all) => all.Length == 0 ? [] : [.. kept.Select(i => all[i])];
    }
}
