using System.Numerics;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Knows how bright every floor of a level is, so that moving things take part in its baked light.</summary>
internal sealed class LightField
{
    public const float CellSize = 0.5f;

    private readonly Vector3 _low;
    private readonly int _width;
    private readonly int _depth;

    // The floors of a cell lie from _first[cell] to _first[cell + 1], lowest first.
    private readonly int[] _first;
    private readonly Floor[] _floors;
    private readonly Dictionary<string, Vector3[]> _light = [];

    public LightField(Vector3 low, int width, int depth, int[] first, Floor[] floors) =>
        (_low, _width, _depth, _first, _floors) = (low, width, depth, first, floors);

    public bool Has(string set) => _light.ContainsKey(set);

    /// <summary>Takes over what a set of baked light says about the floors.</summary>
    public void Learn(string set, Texture map)
    {
        var pixels = map.Pixels;
        var light = new Vector3[_floors.Length];
        for (var i = 0; i < light.Length; i++)
        {
            var x = Math.Clamp((int)(_floors[i].Uv.X * map.Width), 0, map.Width - 1);
            var y = Math.Clamp((int)(_floors[i].Uv.Y * map.Height), 0, map.Height - 1);
            var at = ((y * map.Width) + x) * 4;
            var texel = new Vector3(pixels[at], pixels[at + 1], pixels[at + 2]) / 255;
            light[i] = texel * texel * 4;
        }

        _light[set] = light;
    }

    /// <summary>The light on the floor below a point, or false where there is none.</summary>
    public bool TryGet(string set, Vector3 point, out Vector3 light)
    {
        light = default;
        if (!_light.TryGetValue(set, out var all))
        {
            return false;
        }

        var x = ((point.X - _low.X) / CellSize) - 0.5f;
        var z = ((point.Z - _low.Z) / CellSize) - 0.5f;
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(z));
        var sum = 0f;
        for (var i = 0; i < 4; i++)
        {
            var (dx, dz) = (i & 1, i >> 1);
            var weight = (dx == 0 ? 1 - (x - column) : x - column) * (dz == 0 ? 1 - (z - row) : z - row);
            var floor = FloorBelow(column + dx, row + dz, point.Y);
            if (floor >= 0)
            {
                light += all[floor] * weight;
                sum += weight;
            }
        }

        if (sum < 0.01f)
        {
            return false;
        }

        light /= sum;
        return true;
    }

    private int FloorBelow(int column, int row, float height)
    {
        if (column < 0 || row < 0 || column >= _width || row >= _depth)
        {
            return -1;
        }

        // Feet may sink in a little.
        const float tolerance = 0.25f;
        var cell = (row * _width) + column;
        for (var i = _first[cell + 1] - 1; i >= _first[cell]; i--)
        {
            if (_floors[i].Height <= height + tolerance)
            {
                return i;
            }
        }

        return -1;
    }

    public readonly record struct Floor(float Height, Vector2 Uv);
}

/// <summary>Finds the floors among a level's triangles.</summary>
internal sealed class LightFieldBuilder
{
    private readonly Dictionary<(int X, int Z), List<LightField.Floor>> _cells = [];

    public void Add(MeshPart part, in Matrix4x4 place)
    {
        if (part.LightMapCoordinates.Length == 0)
        {
            return;
        }

        var positions = new Vector3[part.Positions.Length];
        for (var i = 0; i < positions.Length; i++)
        {
            positions[i] = Vector3.Transform(part.Positions[i], place) / LightField.CellSize;
        }

        for (var i = 0; i + 2 < part.Indices.Length; i += 3)
        {
            Add(positions, part.LightMapCoordinates, part.Indices[i], part.Indices[i + 1], part.Indices[i + 2]);
        }
    }

    public LightField Build()
    {
        if (_cells.Count == 0)
        {
            return new LightField(default, 0, 0, [0], []);
        }

        var (lowX, lowZ) = (_cells.Keys.Min(c => c.X), _cells.Keys.Min(c => c.Z));
        var width = _cells.Keys.Max(c => c.X) - lowX + 1;
        var depth = _cells.Keys.Max(c => c.Z) - lowZ + 1;
        var first = new int[(width * depth) + 1];
        var floors = new List<LightField.Floor>();
        for (var cell = 0; cell < width * depth; cell++)
        {
            first[cell] = floors.Count;
            if (_cells.TryGetValue(((cell % width) + lowX, (cell / width) + lowZ), out var here))
            {
                floors.AddRange(here.OrderBy(f => f.Height));
            }
        }

        first[^1] = floors.Count;
        return new LightField(
            new Vector3(lowX, 0, lowZ) * LightField.CellSize, width, depth, first, [.. floors]);
    }

    private void Add(Vector3[] positions, Vector2[] uvs, int ia, int ib, int ic)
    {
        var (a, b, c) = (positions[ia], positions[ib], positions[ic]);
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.Y < 0.6f * normal.Length() || normal.Y < 1e-9f)
        {
            return;
        }

        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        for (var x = (int)MathF.Ceiling(low.X - 0.5f); x + 0.5f < high.X; x++)
        {
            for (var z = (int)MathF.Ceiling(low.Z - 0.5f); z + 0.5f < high.Z; z++)
            {
                var (px, pz) = (x + 0.5f, z + 0.5f);
                var wa = Side(b, c, px, pz) / normal.Y;
                var wb = Side(c, a, px, pz) / normal.Y;
                var wc = 1 - wa - wb;
                if (wa < 0 || wb < 0 || wc < 0)
                {
                    continue;
                }

                if (!_cells.TryGetValue((x, z), out var floors))
                {
                    _cells.Add((x, z), floors = []);
                }

                floors.Add(new LightField.Floor(
                    ((a.Y * wa) + (b.Y * wb) + (c.Y * wc)) * LightField.CellSize,
                    (uvs[ia] * wa) + (uvs[ib] * wb) + (uvs[ic] * wc)));
            }
        }
    }

    /// <summary>Twice the area of the triangle between an edge and a point, seen from above.</summary>
    private static float Side(Vector3 from, Vector3 to, float x, float z) =>
        ((to.Z - from.Z) * (x - from.X)) - ((to.X - from.X) * (z - from.Z));
}
