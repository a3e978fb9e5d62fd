using System.Numerics;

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
