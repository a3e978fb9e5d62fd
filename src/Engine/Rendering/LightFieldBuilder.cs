/*
 * Turns a level's light-mapped triangles into a LightField, a grid seen from above that knows the
 * floors in each cell. The public Add has to be called for all parts before Build. It notes a
 * floor in _found for each cell centre that an upward triangle covers, and Build packs these into
 * one array, grouped by cell and sorted by height. Positions are counted in cells while collecting
 * and become metres again on the way out.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Finds the floors among a level's triangles.</summary>
internal sealed class LightFieldBuilder
{
    private readonly List<(int X, int Z, LightField.Floor Floor)> _found = [];

    public void Add(MeshPart part, in Matrix4x4 place)
    {
        if (part.LightMapCoordinates.Length == 0)
        {
            return;
        }

        var positions = new Vector3[part.Positions.Length];
        for (var i = 0; i < positions.Length; i++)
        {
            // With cells of 0.5 metres, a corner at 1.7 metres comes to 3.4 and so lies in cell 3.
            positions[i] = Vector3.Transform(part.Positions[i], place) / LightField.CellSize;
        }

        for (var i = 0; i + 2 < part.Indices.Length; i += 3)
        {
            Add(positions, part.LightMapCoordinates, part.Indices[i], part.Indices[i + 1], part.Indices[i + 2]);
        }
    }

    public LightField Build()
    {
        if (_found.Count == 0)
        {
            // A grid of width and depth 0 has every cell out of range, so lookups find no floor.
            return new LightField(default, 0, 0, [0], []);
        }

        var (lowX, lowZ, highX, highZ) = (int.MaxValue, int.MaxValue, int.MinValue, int.MinValue);
        foreach (var (x, z, _) in _found)
        {
            (lowX, lowZ) = (Math.Min(lowX, x), Math.Min(lowZ, z));
            (highX, highZ) = (Math.Max(highX, x), Math.Max(highZ, z));
        }

        var width = highX - lowX + 1;
        var depth = highZ - lowZ + 1;
        var first = new int[(width * depth) + 1];
        foreach (var (x, z, _) in _found)
        {
            // Counted one place further on, so that the running sum below yields starts: 2, 0 and
            // 1 floors become 0, 2, 2, 3.
            first[((z - lowZ) * width) + x - lowX + 1]++;
        }

        for (var i = 1; i < first.Length; i++)
        {
            first[i] += first[i - 1];
        }

        var floors = new LightField.Floor[_found.Count];
        // The copy moves on as cells fill up, while first must keep the starts.
        var next = first.AsSpan().ToArray();
        foreach (var (x, z, floor) in _found)
        {
            floors[next[((z - lowZ) * width) + x - lowX]++] = floor;
        }

        for (var cell = 0; cell < width * depth; cell++)
        {
            if (first[cell + 1] - first[cell] > 1)
            {
                // LightField.FloorBelow searches from the end of a cell and takes the first floor
                // that is low enough, which needs rising heights.
                floors.AsSpan(first[cell]..first[cell + 1]).Sort(static (a, b) => a.Height.CompareTo(b.Height));
            }
        }

        return new LightField(new Vector3(lowX, 0, lowZ) * LightField.CellSize, width, depth, first, floors);
    }

    private void Add(Vector3[] positions, Vector2[] uvs, int ia, int ib, int ic)
    {
        var (a, b, c) = (positions[ia], positions[ib], positions[ic]);
        var normal = Vector3.Cross(b - a, c - a);
        // Leaves out walls, ceilings and slopes steeper than about 53 degrees, whose cosine is
        // 0.6, and slivers that would spoil the division by normal.Y.
        if (normal.Y < 0.6f * normal.Length() || normal.Y < 1e-9f)
        {
            return;
        }

        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        // Starts at the first cell whose centre isn't left of the triangle: 1.2 gives cell 1, 1.6
        // gives cell 2.
        for (var x = (int)MathF.Ceiling(low.X - 0.5f); x + 0.5f < high.X; x++)
        {
            for (var z = (int)MathF.Ceiling(low.Z - 0.5f); z + 0.5f < high.Z; z++)
            {
                var (px, pz) = (x + 0.5f, z + 0.5f);
                // Seen from above, normal.Y is twice the triangle's area, so the quotients are the
                // corners' weights and add up to 1.
                var wa = Side(b, c, px, pz) / normal.Y;
                var wb = Side(c, a, px, pz) / normal.Y;
                var wc = 1 - wa - wb;
                if (wa < 0 || wb < 0 || wc < 0)
                {
                    continue;
                }

                _found.Add((x, z, new LightField.Floor(
                    ((a.Y * wa) + (b.Y * wb) + (c.Y * wc)) * LightField.CellSize,
                    (uvs[ia] * wa) + (uvs[ib] * wb) + (uvs[ic] * wc))));
            }
        }
    }

    /// <summary>Twice the area of the triangle between an edge and a point, seen from above.</summary>
    private static float Side(Vector3 from, Vector3 to, float x, float z) =>
        ((to.Z - from.Z) * (x - from.X)) - ((to.X - from.X) * (z - from.Z));
}
