/*
 * Turns triangles into stacks of solid spans, one stack for each cell of the grid within a range
 * of rows. Cut slices a triangle into rows and then cells with Split. Loose triangles go from
 * there straight to Insert, while those of a solid are first gathered in a scratch patch, so that
 * each cell gets one span from its lowest to its highest point. Insert keeps every column sorted
 * from the bottom up and joins what touches, and Next reads the columns.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Navigation;

/// <summary>Columns of solid matter over some rows of a square grid, made from triangles.</summary>
internal sealed class Voxels
{
    /// <summary>The area of what nobody can stand on.</summary>
    public const sbyte Blocked = -1;

    /// <summary>
    /// Ends a column's chain, and stands for the place before its first span.
    /// </summary>
    private const int NoSpan = -1;
    private const float Hair = 0.001f;

    private readonly Grid _grid;
    private readonly int _firstRow;
    private readonly int _endRow;
    /// <summary>
    /// For each column the index of its lowest span in _spans.
    /// </summary>
    private readonly int[] _first;
    private readonly float _slope;
    /// <summary>
    /// All columns share this array and are chained through Next. Spans swallowed by a join stay in
    /// it unlinked.
    /// </summary>
    private Span[] _spans = new Span[4096];
    private int _count;
    /// <summary>
    /// Room for one solid at a time, kept for the next and replaced only by a larger one.
    /// </summary>
    private Cell[] _solid = [];

    public Voxels(Grid grid, int firstRow, int endRow, NavSettings settings)
    {
        (_grid, _firstRow, _endRow) = (grid, firstRow, endRow);
        // The upward part of a face's unit normal is the cosine of its tilt. A limit of 48 gives
        // about 0.669: a face at 45 degrees (0.707) can be stood on, one at 50 (0.643) can't.
        _slope = MathF.Cos(settings.SlopeLimit * Turn.ToRadians);
        _first = new int[grid.Width * (endRow - firstRow)];
        // Needed because 0 is a valid index.
        Array.Fill(_first, NoSpan);
    }

    /// <summary>
    /// What to add to a column's number here to get its number in the whole grid: with 100 columns
    /// to a row and first row 20, it is 2000.
    /// </summary>
    public int FirstColumn => _firstRow * _grid.Width;

    public int Columns => _first.Length;

    /// <summary>Walks up a column, counted from the first of these rows; begin with −1.</summary>
    public bool Next(int column, ref int span, out Span found)
    {
        // At the top it hands back −1, which would begin at the bottom again, so callers must stop
        // when this returns false.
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
        // The quarter keeps thin shapes from turning inside out: 2 mm of width lose 0.5 on each
        // side, not 1. Heights stay exact.
        var (least, most) = (low + hair, high - hair);
        var (x, z) = (_grid.Column(least.X), Math.Max(_grid.Row(least.Z), _firstRow));
        var patch = new Patch(x, z, _grid.Column(most.X) - x + 1, Math.Min(_grid.Row(most.Z) + 1, _endRow) - z);
        // The shape lies wholly outside these rows.
        if (patch.Depth <= 0)
        {
            return;
        }

        if (_solid.Length < patch.Width * patch.Depth)
        {
            _solid = new Cell[patch.Width * patch.Depth];
        }

        // High below Low marks a cell that no face has touched; the first face replaces both.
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
                // Filling everything between lowest and highest is right only because the shape is
                // convex. In a patch 4 wide, entry 6 is column 2 of row 1.
                Insert(x + (i % patch.Width), z + (i / patch.Width), cell.Low, cell.High, cell.Area);
            }
        }
    }

    /// <summary>
    /// Without a patch each piece becomes a span at once; with one, pieces are gathered in _solid,
    /// which must be large enough and cleared beforehand.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Cut(Vector3 a, Vector3 b, Vector3 c, sbyte area, Patch? patch)
    {
        var normal = Vector3.Cross(b - a, c - a);
        var length = normal.Length();
        // A triangle without area has no normal to divide out.
        if (length < 1e-9f)
        {
            return;
        }

        normal /= length;
        // Faces that look down fall under this as well, so the order of the corners matters.
        if (normal.Y < _slope)
        {
            area = Blocked;
        }

        var z = Math.Max(_grid.Row(MathF.Min(a.Z, MathF.Min(b.Z, c.Z))), _firstRow);
        var endZ = Math.Min(_grid.Row(MathF.Max(a.Z, MathF.Max(b.Z, c.Z))) + 1, _endRow);
        if (z >= endZ)
        {
            return;
        }

        // A triangle cut by two lines in Z and two in X has at most 7 corners, so 12 leave room.
        Span<Vector3> rest = stackalloc Vector3[12];
        Span<Vector3> row = stackalloc Vector3[12];
        Span<Vector3> cell = stackalloc Vector3[12];
        Span<Vector3> spare = stackalloc Vector3[12];
        (row[0], row[1], row[2]) = (a, b, c);
        // Drops what lies before the first row, which matters when the triangle begins in rows
        // that aren't ours.
        Split(row[..3], spare, rest, 2, _grid.LineZ(z), out _, out var restCount);
        for (; z < endZ && restCount > 2; z++)
        {
            Split(rest[..restCount], row, spare, 2, _grid.LineZ(z + 1), out var rowCount, out restCount);
            // Split can't write over the polygon it reads, so the remainder goes to spare and the
            // two change places.
            var swap = rest;
            rest = spare;
            spare = swap;
            // Fewer than 3 corners means that the triangle only touches this row.
            if (rowCount < 3)
            {
                continue;
            }

            var (least, most) = (float.MaxValue, float.MinValue);
            for (var i = 0; i < rowCount; i++)
            {
                least = MathF.Min(least, row[i].X);
                most = MathF.Max(most, row[i].X);
            }

            var (x, endX) = (_grid.Column(least), _grid.Column(most) + 1);
            if (patch is { } bounds)
            {
                // Cutting can push a corner a hair over the edge of the shape.
                (x, endX) = (Math.Max(x, bounds.X), Math.Min(endX, bounds.X + bounds.Width));
            }

            for (; x < endX && rowCount > 2; x++)
            {
                Split(row[..rowCount], cell, spare, 0, _grid.LineX(x + 1), out var cellCount, out rowCount);
                // Copied back, since rest still holds the rows to come and spare is needed for the
                // next cell.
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
                    var (dx, dz) = (_grid.LineX(x + 0.5f) - a.X, _grid.LineZ(z + 0.5f) - a.Z);
                    // The height of the triangle's plane at the cell's middle, kept within the
                    // piece, as the middle may lie outside it. On a 45 degree slope that rises
                    // from 0 to 0.2 across the cell, the result is 0.1.
                    high = Math.Clamp(a.Y - (((normal.X * dx) + (normal.Z * dz)) / normal.Y), low, high);
                }

                if (patch is { } p)
                {
                    ref var solid = ref _solid[((z - p.Z) * p.Width) + x - p.X];
                    // The highest face gives the area, and within a centimetre one that can be
                    // stood on wins. A box's top at 1 thus stays walkable beside its walls that
                    // also reach 1, whichever comes first.
                    var higher = high > solid.High + 0.01f || (high > solid.High - 0.01f && area != Blocked);
                    solid = new Cell(MathF.Min(low, solid.Low), MathF.Max(high, solid.High), higher ? area : solid.Area);
                }
                else
                {
                    Insert(x, z, low, high, area);
                }
            }
        }
    }

    /// <summary>Cuts a convex polygon in two at a plane across an axis.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Split(
        ReadOnlySpan<Vector3> polygon, Span<Vector3> below, Span<Vector3> above, int axis, float at,
        out int belowCount, out int aboveCount)
    {
        (belowCount, aboveCount) = (0, 0);
        // Starting from the last corner takes in the edge that closes the polygon, which must not
        // be empty.
        var last = polygon[^1];
        var lastSide = at - last[axis];
        foreach (var point in polygon)
        {
            var side = at - point[axis];
            if ((side > 0 && lastSide < 0) || (side < 0 && lastSide > 0))
            {
                // With the plane at 1 and an edge from 0 to 4, the sides are 1 and −3, and 1 / 4
                // of the edge is the crossing.
                var crossing = Vector3.Lerp(last, point, lastSide / (lastSide - side));
                below[belowCount++] = crossing;
                above[aboveCount++] = crossing;
            }

            // A corner right on the plane goes to both parts and makes no crossing, so it isn't
            // added twice.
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

    /// <summary>
    /// Spans of a column are sorted by height and lie more than a centimetre apart. The new one
    /// swallows all that it touches, growing as it goes, and is then linked in between the rest.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Insert(int x, int z, float low, float high, sbyte area)
    {
        var column = ((z - _firstRow) * _grid.Width) + x;
        var before = NoSpan;
        var at = _first[column];
        while (at != NoSpan)
        {
            ref var span = ref _spans[at];
            // The column is sorted, so everything further up is out of reach too.
            if (span.Low > high + 0.01f)
            {
                break;
            }

            var next = span.Next;
            if (span.High >= low - 0.01f)
            {
                // Of two surfaces at one height, the one that can be stood on counts.
                var difference = span.High - high;
                // A top more than 5 cm higher decides the area; closer than that, the greater
                // number does. An old top at 1.00 with area 0 against a new one at 1.03 that is
                // Blocked (−1) leaves area 0.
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

        // Here before is the last span below and at the first one above, or NoSpan at either end.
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

    /// <summary>
    /// Next is an index into _spans, and NoSpan in the topmost span.
    /// </summary>
    public record struct Span(float Low, float High, sbyte Area, int Next);

    private readonly record struct Cell(float Low, float High, sbyte Area);

    /// <summary>
    /// A rectangle of the grid in columns and rows, stored row by row in _solid.
    /// </summary>
    private readonly record struct Patch(int X, int Z, int Width, int Depth);
}
