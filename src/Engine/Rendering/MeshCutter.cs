/*
 * Splits meshes by picking triangles and copying the vertices they use into smaller parts. Halve
 * does so by triangle count until the vertices fit, Cut by the cell of space in which a triangle's
 * middle lies. Both rely on Take, which renumbers the vertices with the help of a scratch array
 * that its callers share between calls.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Cuts meshes that are too large to be drawn, or to be left out, as a whole.</summary>
internal static class MeshCutter
{
    /// <summary>Halves a mesh until every part has room in a <see cref="GeometryBuilder"/>.</summary>
    public static IEnumerable<MeshPart> Halve(MeshPart part)
    {
        if (part.Positions.Length <= GeometryBuilder.MostVertices)
        {
            return [part];
        }

        // Six indices are two triangles, so 15 indices, five triangles, split into two and three.
        // Vertices used by both halves are copied into both.
        var half = part.Indices.Length / 6;
        var places = new int[part.Positions.Length];
        return Halve(Take(part, [.. Enumerable.Range(0, half)], places))
            .Concat(Halve(Take(part, [.. Enumerable.Range(half, (part.Indices.Length / 3) - half)], places)));
    }

    /// <summary>Sorts the triangles into cells of space, as seen from where the mesh is placed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static IEnumerable<((int X, int Y, int Z) Cell, MeshPart Part)> Cut(MeshPart part, Matrix4x4 place, Vector3 cell)
    {
        var cells = new Dictionary<(int, int, int), List<int>>();
        for (var t = 0; t < part.Indices.Length / 3; t++)
        {
            var sum = part.Positions[part.Indices[t * 3]] + part.Positions[part.Indices[(t * 3) + 1]]
                + part.Positions[part.Indices[(t * 3) + 2]];
            // The placement only decides the cell; the parts keep the mesh's own coordinates.
            var middle = Vector3.Transform(sum / 3, place) / cell;
            // Floor and not a plain cast, which would put −0.4 and 0.4 into the same cell 0.
            var key = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Y), (int)MathF.Floor(middle.Z));
            if (!cells.TryGetValue(key, out var triangles))
            {
                cells.Add(key, triangles = []);
            }

            triangles.Add(t);
        }

        var places = new int[part.Positions.Length];
        // A mesh within one cell is handed on uncopied, one without triangles yields nothing.
        // Otherwise parts are made while enumerating, anew each time, and share places, so don't
        // enumerate on several threads.
        return cells.Count == 1
            ? [(cells.Keys.First(), part)]
            : cells.Select(c => (c.Key, Take(part, CollectionsMarshal.AsSpan(c.Value), places)));
    }

    /// <param name="places">Room for a number at each vertex, all 0 before and after.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static MeshPart Take(MeshPart part, ReadOnlySpan<int> triangles, int[] places)
    {
        var kept = new List<int>();
        var indices = new int[triangles.Length * 3];
        for (var i = 0; i < indices.Length; i++)
        {
            var old = part.Indices[(triangles[i / 3] * 3) + (i % 3)];
            if (places[old] == 0)
            {
                kept.Add(old);
                // Holds the new index plus one, as 0 means not yet kept: old indices 7, 9, 7
                // become 0, 1, 0.
                places[old] = kept.Count;
            }

            indices[i] = places[old] - 1;
        }

        foreach (var old in kept)
        {
            // Clears just what was touched, which is cheaper than the whole array when a large
            // mesh falls into many pieces.
            places[old] = 0;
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

        // Data the mesh doesn't have stays empty instead of failing on a missing index.
        T[] Pick<T>(T[] all) => all.Length == 0 ? [] : [.. kept.Select(i => all[i])];
    }
}
