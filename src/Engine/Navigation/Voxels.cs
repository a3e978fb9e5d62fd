using System.Numerics;

namespace Engine.Navigation;

/// <summary>Columns of solid matter over a square grid, made from triangles.</summary>
internal sealed class Voxels
{
    /// <summary>The area of what nobody can stand on.</summary>
    public const sbyte Blocked = -1;

    private const int NoSpan = -1;
    private const float Hair = 0.001f;

    private readonly int[] _first;
    private readonly float _slope;
    private Span[] _spans = new Span[4096];
    private int _count;
    private Cell[] _solid = [];

    public Voxels(Vector3 low, Vector3 high, NavSettings settings)
    {
        CellSize = settings.CellSize;
        Low = low;
        Width = (int)MathF.Ceiling((high.X - low.X) / CellSize) + 1;
        Depth = (int)MathF.Ceiling((high.Z - low.Z) / CellSize) + 1;
        _slope = MathF.Cos(settings.SlopeLimit * Turn.ToRadians);
        _first = new int[Width * Depth];
        Array.Fill(_first, NoSpan);
    }

    public float CellSize { get; }

    public Vector3 Low { get; }

    public int Width { get; }

    public int Depth { get; }

    /// <summary>Walks up a column; begin with −1.</summary>
    public bool Next(int column, ref int span, out Span found)
    {
        span = span == NoSpan ? _first[column] : _spans[span].Next;
        found = span == NoSpan ? default : _spans[span];
        return span != NoSpan;
    }

    public void AddTriangle(Vector3 a, Vector3 b, Vector3 c, sbyte area) => Cut(a, b, c, area, null);

    /// <summary>Adds a closed convex shape, which is solid all through.</summary>
    public void AddSolid(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles, sbyte area)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in vertices)
        {
            low = Vector3.Min(low, vertex);
            high = Vector3.Max(high, vertex);
        }

        // A side that lies right on the line between two cells must not fill the empty one.
        var hair = Vector3.Min(new Vector3(Hair, 0, Hair), (high - low) / 4);
        var (least, most) = (low + hair, high - hair);
        var (x, z) = (Column(least.X - Low.X, Width), Column(least.Z - Low.Z, Depth));
        var patch = new Patch(x, z, Column(most.X - Low.X, Width) - x + 1, Column(most.Z - Low.Z, Depth) - z + 1);
        if (_solid.Length < patch.Width * patch.Depth)
        {
            _solid = new Cell[patch.Width * patch.Depth];
        }

        _solid.AsSpan(0, patch.Width * patch.Depth).Fill(new Cell(float.MaxValue, float.MinValue, Blocked));
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            Cut(
                Vector3.Clamp(vertices[triangles[i]], least, most), Vector3.Clamp(vertices[triangles[i + 1]], least, most),
                Vector3.Clamp(vertices[triangles[i + 2]], least, most), area, patch);
        }

        for (var i = 0; i < patch.Width * patch.Depth; i++)
        {
            var cell = _solid[i];
            if (cell.High >= cell.Low)
            {
                Insert(((z + (i / patch.Width)) * Width) + x + (i % patch.Width), cell.Low, cell.High, cell.Area);
            }
        }
    }

    private int Column(float distance, int count) => Math.Clamp((int)MathF.Floor(distance / CellSize), 0, count - 1);

    private void Cut(Vector3 a, Vector3 b, Vector3 c, sbyte area, Patch? patch)
    {
        var normal = Vector3.Cross(b - a, c - a);
        var length = normal.Length();
        if (length < 1e-9f)
        {
            return;
        }

        normal /= length;
        if (normal.Y < _slope)
        {
            area = Blocked;
        }

        (a, b, c) = (a - Low, b - Low, c - Low);
        var (z0, z1) = (
            Column(MathF.Min(a.Z, MathF.Min(b.Z, c.Z)), Depth), Column(MathF.Max(a.Z, MathF.Max(b.Z, c.Z)), Depth));
        Span<Vector3> rest = stackalloc Vector3[12];
        Span<Vector3> row = stackalloc Vector3[12];
        Span<Vector3> cell = stackalloc Vector3[12];
        Span<Vector3> spare = stackalloc Vector3[12];
        (rest[0], rest[1], rest[2]) = (a, b, c);
        var restCount = 3;
        for (var z = z0; z <= z1 && restCount > 2; z++)
        {
            Split(rest[..restCount], row, spare, 2, (z + 1) * CellSize, out var rowCount, out restCount);
            var swap = rest;
            rest = spare;
            spare = swap;
            if (rowCount < 3 || z < 0)
            {
                continue;
            }

            var (least, most) = (float.MaxValue, float.MinValue);
            for (var i = 0; i < rowCount; i++)
            {
                least = MathF.Min(least, row[i].X);
                most = MathF.Max(most, row[i].X);
            }

            var (x0, x1) = (Column(least, Width), Column(most, Width));
            if (patch is { } bounds)
            {
                // Cutting can push a corner a hair over the edge of the shape.
                (x0, x1) = (Math.Max(x0, bounds.X), Math.Min(x1, bounds.X + bounds.Width - 1));
            }

            for (var x = x0; x <= x1 && rowCount > 2; x++)
            {
                Split(row[..rowCount], cell, spare, 0, (x + 1) * CellSize, out var cellCount, out rowCount);
                spare[..rowCount].CopyTo(row);
                if (cellCount < 3)
                {
                    continue;
                }

                var (low, high) = (float.MaxValue, float.MinValue);
                for (var i = 0; i < cellCount; i++)
                {
                    low = MathF.Min(low, cell[i].Y);
                    high = MathF.Max(high, cell[i].Y);
                }

                if (area != Blocked)
                {
                    // A slope is as high as in the middle of the cell.
                    var (dx, dz) = (((x + 0.5f) * CellSize) - a.X, ((z + 0.5f) * CellSize) - a.Z);
                    high = Math.Clamp(a.Y - (((normal.X * dx) + (normal.Z * dz)) / normal.Y), low, high);
                }

                low += Low.Y;
                high += Low.Y;
                if (patch is { } p)
                {
                    ref var solid = ref _solid[((z - p.Z) * p.Width) + x - p.X];
                    var higher = high > solid.High + 0.01f || (high > solid.High - 0.01f && area != Blocked);
                    solid = new Cell(MathF.Min(low, solid.Low), MathF.Max(high, solid.High), higher ? area : solid.Area);
                }
                else
                {
                    Insert((z * Width) + x, low, high, area);
                }
            }
        }
    }

    /// <summary>Cuts a convex polygon in two at a plane across an axis.</summary>
    private static void Split(
        ReadOnlySpan<Vector3> polygon, Span<Vector3> below, Span<Vector3> above, int axis, float at,
        out int belowCount, out int aboveCount)
    {
        (belowCount, aboveCount) = (0, 0);
        var last = polygon[^1];
        var lastSide = at - last[axis];
        foreach (var point in polygon)
        {
            var side = at - point[axis];
            if ((side > 0 && lastSide < 0) || (side < 0 && lastSide > 0))
            {
                var crossing = Vector3.Lerp(last, point, lastSide / (lastSide - side));
                below[belowCount++] = crossing;
                above[aboveCount++] = crossing;
            }

            if (side >= 0)
            {
                below[belowCount++] = point;
            }

            if (side <= 0)
            {
                above[aboveCount++] = point;
            }

            (last, lastSide) = (point, side);
        }
    }

    private void Insert(int column, float low, float high, sbyte area)
    {
        var before = NoSpan;
        var at = _first[column];
        while (at != NoSpan)
        {
            ref var span = ref _spans[at];
            if (span.Low > high + 0.01f)
            {
                break;
            }

            var next = span.Next;
            if (span.High >= low - 0.01f)
            {
                // Of two surfaces at one height, the one that can be stood on counts.
                var difference = span.High - high;
                if (difference > 0.05f || (difference > -0.05f && span.Area > area))
                {
                    area = span.Area;
                }

                low = MathF.Min(low, span.Low);
                high = MathF.Max(high, span.High);
                if (before == NoSpan)
                {
                    _first[column] = next;
                }
                else
                {
                    _spans[before].Next = next;
                }
            }
            else
            {
                before = at;
            }

            at = next;
        }

        if (_count == _spans.Length)
        {
            Array.Resize(ref _spans, _count * 2);
        }

        _spans[_count] = new Span(low, high, area, at);
        if (before == NoSpan)
        {
            _first[column] = _count++;
        }
        else
        {
            _spans[before].Next = _count++;
        }
    }

    public record struct Span(float Low, float High, sbyte Area, int Next);

    private readonly record struct Cell(float Low, float High, sbyte Area);

    private readonly record struct Patch(int X, int Z, int Width, int Depth);
}
