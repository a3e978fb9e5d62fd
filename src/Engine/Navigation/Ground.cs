/*
 * Turns strips of voxels into a graph of spots to stand on and answers questions about it: the
 * nearest open spot, the smooth height at a point, and how far a straight walk gets. The
 * constructor's steps build on each other: spots are listed column by column, linked to their
 * neighbours, closed near edges by way of those links, and at last dropped where too few hang
 * together. After that only the block counts change, and a copy has its own. Queries see a spot as
 * open when it was kept and nothing blocks it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Navigation;

/// <summary>
/// The places where somebody can stand, as one spot per cell and storey, each knowing its neighbours at −X, +Z, +X, −Z.
/// It is made once for a level, while the player waits, so its loops are compiled for speed from the start.
/// </summary>
internal sealed class Ground
{
    /// <summary>
    /// Negative, so that a test for zero or more tells a real spot from none.
    /// </summary>
    public const int Nowhere = -1;

    // In cells.
    private const float OnTheLine = 0.02f;

    /// <summary>
    /// Indexed by side: 0 is −X, 1 is +Z, 2 is +X and 3 is −Z. Opposite sides are two apart, which
    /// HeightBeside and IsPinched count on.
    /// </summary>
    private static readonly int[] StepX = [-1, 0, 1, 0];
    private static readonly int[] StepZ = [0, 1, 0, -1];

    /// <summary>
    /// Where each column's spots begin in the list of spots. A column ends where the next begins,
    /// so there is one entry more than there are columns.
    /// </summary>
    private readonly int[] _first;
    private Spot[] _spots;
    /// <summary>
    /// Four entries for each spot, by side. They tell of the shape of the ground alone, and a
    /// neighbour found here may still be closed.
    /// </summary>
    private readonly int[] _neighbours;
    private readonly NavSettings _settings;

    /// <param name="isTooTight">Tells of a place with walls on both sides whether somebody gets stuck there; the way is that from wall to wall.</param>
    public Ground(Grid grid, Voxels[] strips, NavSettings settings, Func<Vector3, Vector3, bool> isTooTight)
    {
        _settings = settings;
        (Low, CellSize, Width, Depth) = grid;
        _first = new int[(Width * Depth) + 1];
        var spots = new List<Spot>(Width * Depth);
        // Spots are only ever appended, so the strips must come in the order of their columns, or
        // the ranges in _first would not join up.
        foreach (var strip in strips)
        {
            for (var column = 0; column < strip.Columns; column++)
            {
                _first[strip.FirstColumn + column] = spots.Count;
                AddSpots(strip, column, spots);
            }
        }

        _first[^1] = spots.Count;
        _spots = [.. spots];
        _neighbours = new int[_spots.Length * 4];
        // Safe to run side by side, for each call writes only the four entries of its own spot and
        // reads nothing that another writes.
        Parallel.For(0, _spots.Length, Connect);
        KeepFromEdges(isTooTight);
        // Comes last, because closing the edges can cut a narrow bridge and so leave an island
        // that was none before.
        DropIslands();
    }

    public Vector3 Low { get; }

    public float CellSize { get; }

    public int Width { get; }

    public int Depth { get; }

    public int Count => _spots.Length;

    /// <summary>The same ground, whose spots can be blocked apart from these.</summary>
    public Ground Copy()
    {
        // A shallow clone: the offsets and neighbours stay shared, as nothing writes to them after
        // construction. Only the spots, which hold the block counts, need an array of their own.
        var copy = (Ground)MemberwiseClone();
        copy._spots = [.. _spots];
        return copy;
    }

    public int Neighbour(int spot, int side) => _neighbours[(spot * 4) + side];

    /// <summary>
    /// Columns are numbered row by row: with a width of 10, column 23 is the cell at X 3, Z 2.
    /// </summary>
    public (int X, int Z) CellOf(int spot) => (_spots[spot].Column % Width, _spots[spot].Column / Width);

    /// <summary>
    /// The flat height of the whole cell; HeightAt gives the one that slopes towards the
    /// neighbours.
    /// </summary>
    public float HeightOf(int spot) => _spots[spot].Floor;

    public int AreaOf(int spot) => _spots[spot].Area;

    /// <summary>Whether ways may lead here: far enough from walls and free of obstacles.</summary>
    public bool IsOpen(int spot) => _spots[spot] is { IsKept: true, Blocks: 0 };

    /// <summary>
    /// Counted rather than flagged, so that where two obstacles overlap, the spot stays closed
    /// until both are gone. Each call needs its own Unblock.
    /// </summary>
    public void Block(int spot) => _spots[spot].Blocks++;

    public void Unblock(int spot) => _spots[spot].Blocks--;

    public Vector3 CenterOf(int spot)
    {
        var (x, z) = CellOf(spot);
        return new Vector3(Low.X + ((x + 0.5f) * CellSize), _spots[spot].Floor, Low.Z + ((z + 0.5f) * CellSize));
    }

    /// <summary>
    /// The range of a cell's spots, its end not included. It is empty outside the grid, so callers
    /// may step over the border without a check of their own.
    /// </summary>
    public (int First, int End) Column(int x, int z) =>
        x < 0 || z < 0 || x >= Width || z >= Depth ? (0, 0) : (_first[(z * Width) + x], _first[(z * Width) + x + 1]);

    /// <summary>The nearest open spot within a distance to the side and one up or down.</summary>
    public int FindNearest(Vector3 point, float aside, float vertical, uint areas, out Vector3 found)
    {
        // In cells, and not clamped: a point outside the grid can still find a spot within reach.
        // Rounding goes down, so that −0.3 falls into cell −1 and not into cell 0.
        var (cx, cz) = ((point.X - Low.X) / CellSize, (point.Z - Low.Z) / CellSize);
        var (px, pz) = ((int)MathF.Floor(cx), (int)MathF.Floor(cz));
        var reach = (int)MathF.Ceiling(aside / CellSize);
        var best = Nowhere;
        var nearest = float.MaxValue;
        found = default;
        for (var ring = 0; ring <= reach; ring++)
        {
            // Cells of a ring are at least ring − 1 cells away, so no later one can win. With
            // cells of 0.25 and a spot found 0.4 away, ring 2 is still searched, but ring 3 begins
            // at 0.5 and ends the search.
            if (best != Nowhere && (ring - 1) * CellSize > MathF.Sqrt(nearest))
            {
                break;
            }

            for (var z = pz - ring; z <= pz + ring; z++)
            {
                // The first and last rows of a ring are walked whole, those between only at their
                // two ends. Ring 2 thus visits 5 + 2 + 2 + 2 + 5 = 16 cells, and no cell comes up
                // twice.
                var whole = z == pz - ring || z == pz + ring;
                for (var x = px - ring; x <= px + ring; x += whole || ring == 0 ? 1 : 2 * ring)
                {
                    var (first, end) = Column(x, z);
                    for (var spot = first; spot < end; spot++)
                    {
                        // The area's number is a bit of the mask: area 3 is let in by the value 8.
                        if (!IsOpen(spot) || ((1u << _spots[spot].Area) & areas) == 0)
                        {
                            continue;
                        }

                        // The point of the cell nearest to the one asked for, at the height of its
                        // floor. Measuring to it in all three directions also decides between
                        // storeys.
                        var at = new Vector3(
                            Math.Clamp(point.X, Low.X + (x * CellSize), Low.X + ((x + 1) * CellSize)),
                            _spots[spot].Floor,
                            Math.Clamp(point.Z, Low.Z + (z * CellSize), Low.Z + ((z + 1) * CellSize)));
                        var distance = Vector3.DistanceSquared(point, at);
                        if (distance < nearest && MathF.Abs(at.Y - point.Y) <= vertical)
                        {
                            (nearest, best, found) = (distance, spot, at);
                        }
                    }
                }
            }
        }

        if (best != Nowhere)
        {
            // The rings form a square whose corners reach farther than the distance allowed, so
            // the winner is measured once more, to the side only.
            var flat = new Vector2(found.X - point.X, found.Z - point.Z);
            if (flat.Length() > aside)
            {
                return Nowhere;
            }

            found.Y = HeightAt(best, found);
        }

        return best;
    }

    /// <summary>The height of the ground at a point of a spot, smooth from cell to cell.</summary>
    public float HeightAt(int spot, Vector3 point)
    {
        // Blends the floors of four cells by how far the point lies from this one's centre. With a
        // floor at 1, the next one along +X at 1.2 and a point a quarter of a cell that way, the
        // height is 1.05.
        var center = CenterOf(spot);
        var (dx, dz) = ((point.X - center.X) / CellSize, (point.Z - center.Z) / CellSize);
        // The neighbours on the side where the point lies.
        var (sideX, sideZ) = (dx < 0 ? 0 : 2, dz < 0 ? 3 : 1);
        var here = _spots[spot].Floor;
        var alongX = HeightBeside(spot, sideX);
        var alongZ = HeightBeside(spot, sideZ);
        var beside = OpenNeighbour(spot, sideX);
        // The cell across the corner is reached by way of the one along X. If that is closed, the
        // corner continues the plane through the other three heights.
        var corner = beside == Nowhere ? alongX + alongZ - here : HeightBeside(beside, sideZ);
        (dx, dz) = (MathF.Min(MathF.Abs(dx), 1), MathF.Min(MathF.Abs(dz), 1));
        return float.Lerp(float.Lerp(here, alongX, dx), float.Lerp(alongZ, corner, dx), dz);
    }

    /// <summary>
    /// Follows the ground from a point of a spot towards another point, as far as it is open. Returns the spot reached.
    /// </summary>
    public int Walk(int spot, Vector3 from, Vector3 to, out Vector3 reached)
    {
        // Goes from cell to cell along the line, in units of cells. t is the share of the way
        // done, from 0 to 1.
        var (x, z) = CellOf(spot);
        var (fx, fz) = ((from.X - Low.X) / CellSize, (from.Z - Low.Z) / CellSize);
        var (dx, dz) = (((to.X - Low.X) / CellSize) - fx, ((to.Z - Low.Z) / CellSize) - fz);
        var t = 0f;
        while (true)
        {
            // The share of the way at which the line leaves this cell along each axis. From 2.5
            // with 2 cells to go, the border at 3 comes at 0.25. An axis without movement never
            // has its turn.
            var tx = dx > 0 ? (x + 1 - fx) / dx : dx < 0 ? (x - fx) / dx : float.MaxValue;
            var tz = dz > 0 ? (z + 1 - fz) / dz : dz < 0 ? (z - fz) / dz : float.MaxValue;
            var crossing = MathF.Min(tx, tz);
            // The way ends before the next border, so it ends in this cell.
            if (crossing >= 1)
            {
                t = 1;
                break;
            }

            var side = tx < tz ? (dx > 0 ? 2 : 0) : dz > 0 ? 1 : 3;
            var next = OpenNeighbour(spot, side);
            if (next == Nowhere)
            {
                // Who walks right along the line between two cells may take the other one.
                var across = side is 0 or 2 ? fz + (dz * crossing) - z : fx + (dx * crossing) - x;
                // How far across the cell the line runs, from 0 to 1, picks the cell beside it:
                // under 0.02 the lower one, over 0.98 the upper one, and between them none.
                var beside = across < OnTheLine ? side is 0 or 2 ? 3 : 0
                    : across > 1 - OnTheLine ? side is 0 or 2 ? 1 : 2 : -1;
                var other = beside < 0 ? Nowhere : OpenNeighbour(spot, beside);
                // Changing over is of use only if the other cell is open and leads on in the same
                // direction.
                if (other == Nowhere || OpenNeighbour(other, side) == Nowhere)
                {
                    // Stops just short of the border, so that the point reached still lies in this
                    // spot's cell, but never behind what was walked already.
                    t = MathF.Max(crossing - 1e-3f, t);
                    break;
                }

                (spot, x, z) = (other, x + StepX[beside], z + StepZ[beside]);
                // Shifts the whole line by 0.04 of a cell, which is enough to bring it inside the
                // other cell: from 0.99 across to 1.03. The point reached is shifted with it.
                fx += StepX[beside] * 2 * OnTheLine;
                fz += StepZ[beside] * 2 * OnTheLine;
                continue;
            }

            // After a shift to the side a crossing can come out earlier than the last one; the
            // walk doesn't go back for it.
            t = MathF.Max(crossing, t);
            (spot, x, z) = (next, x + StepX[side], z + StepZ[side]);
        }

        reached = new Vector3(Low.X + ((fx + (dx * t)) * CellSize), 0, Low.Z + ((fz + (dz * t)) * CellSize));
        reached.Y = HeightAt(spot, reached);
        return spot;
    }

    /// <summary>
    /// The top of each span is a floor, and the bottom of the next one its ceiling. A blocked span
    /// gets no spot, yet it still limits the room of the one below.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void AddSpots(Voxels strip, int column, List<Spot> spots)
    {
        var at = -1;
        var more = strip.Next(column, ref at, out var span);
        while (more)
        {
            var floor = span;
            more = strip.Next(column, ref at, out span);
            // Above the topmost span there is only sky, so the room has no limit.
            var room = more ? span.Low - floor.High : float.MaxValue;
            if (floor.Area != Voxels.Blocked && room >= _settings.Height)
            {
                spots.Add(new Spot(floor.High, floor.High + room, strip.FirstColumn + column, floor.Area));
            }
        }
    }

    /// <summary>The height one cell on; where nobody walks there, as the slope goes on from the other side.</summary>
    private float HeightBeside(int spot, int side)
    {
        // With this floor at 1 and the one behind at 0.8, a closed side is taken to be at 1.2.
        // With both sides closed the ground counts as flat.
        var here = _spots[spot].Floor;
        return OpenNeighbour(spot, side) is >= 0 and var next ? _spots[next].Floor
            : OpenNeighbour(spot, (side + 2) % 4) is >= 0 and var back ? here + here - _spots[back].Floor
            : here;
    }

    private int OpenNeighbour(int spot, int side) =>
        Neighbour(spot, side) is >= 0 and var next && IsOpen(next) ? next : Nowhere;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Connect(int spot)
    {
        var (x, z) = CellOf(spot);
        var here = _spots[spot];
        for (var side = 0; side < 4; side++)
        {
            _neighbours[(spot * 4) + side] = Nowhere;
            // Starts as the highest step allowed and shrinks with each find, so the storey with
            // the smallest step wins.
            var nearest = _settings.StepHeight;
            var (first, end) = Column(x + StepX[side], z + StepZ[side]);
            for (var other = first; other < end; other++)
            {
                var there = _spots[other];
                var step = MathF.Abs(there.Floor - here.Floor);
                // The opening between both cells must let somebody through: floors at 0 and 0.3
                // under ceilings at 2.5 and 2.1 leave 1.8.
                if (step <= nearest
                    && MathF.Min(there.Ceiling, here.Ceiling) - MathF.Max(there.Floor, here.Floor) >= _settings.Height)
                {
                    nearest = step;
                    _neighbours[(spot * 4) + side] = other;
                }
            }
        }
    }

    /// <summary>Closes the spots nearer to a wall or an edge than somebody is wide.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void KeepFromEdges(Func<Vector3, Vector3, bool> isTooTight)
    {
        // The distance to the nearest edge, in cells. A spot with a side missing has 1, and the
        // sweeps below spread that to the others.
        var far = new float[_spots.Length];
        for (var spot = 0; spot < far.Length; spot++)
        {
            far[spot] = float.MaxValue;
            for (var side = 0; side < 4; side++)
            {
                if (Neighbour(spot, side) == Nowhere)
                {
                    far[spot] = 1;
                }
            }
        }

        // Two sweeps, each carrying distances onwards from the sides already done.
        for (var spot = 0; spot < far.Length; spot++)
        {
            // Spots are ordered by row and then by column, so those at −X and −Z have lower
            // numbers and are done before this one. The second sweep runs backwards for +X and +Z.
            Near(far, spot, 0, 3);
            Near(far, spot, 3, 2);
        }

        for (var spot = far.Length - 1; spot >= 0; spot--)
        {
            Near(far, spot, 2, 1);
            Near(far, spot, 1, 0);
        }

        for (var spot = 0; spot < far.Length; spot++)
        {
            // With cells of 0.25 and a radius of 0.5, a spot at distance 1 is closed and one at 2
            // is kept. The costly look for tightness is taken only where the cheap count of cells
            // finds it possible.
            _spots[spot].IsKept = far[spot] * CellSize >= _settings.Radius - 1e-4f && !(IsPinched(spot, 0) && isTooTight(CenterOf(spot), Vector3.UnitX))
                && !(IsPinched(spot, 1) && isTooTight(CenterOf(spot), Vector3.UnitZ));
        }
    }

    /// <summary>Whether walls on both sides may leave less room than somebody is wide. Cells that a wall only touches count as full, so it may be enough.</summary>
    private bool IsPinched(int spot, int side)
    {
        // Counts the cells of the row through this spot, both ways together. With cells of 0.25
        // and a radius of 0.5, the fifth cell makes 1.25 and proves that there is room.
        var free = 1;
        foreach (var way in (ReadOnlySpan<int>)[side, side + 2])
        {
            var here = spot;
            for (; Neighbour(here, way) is >= 0 and var next; here = next)
            {
                if (++free * CellSize > _settings.Radius * 2)
                {
                    return false;
                }
            }

            // The row ended at a drop, and one may lean out over that.
            if (!IsWall(here, way))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Beside a spot where one can't go on: a wall, and not the air over a drop.</summary>
    private bool IsWall(int spot, int side)
    {
        // It is a drop if the next column has a lower floor with enough air above it for somebody
        // at this height. A column without spots, or beyond the grid, counts as a wall.
        var (x, z) = CellOf(spot);
        var here = _spots[spot];
        var (first, end) = Column(x + StepX[side], z + StepZ[side]);
        for (var other = first; other < end; other++)
        {
            if (_spots[other].Floor < here.Floor && _spots[other].Ceiling >= here.Floor + _settings.Height)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Takes over the distance of the neighbour at one side, and of the one diagonally behind it,
    /// where 1.4 stands for the longer way.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Near(float[] far, int spot, int side, int thenSide)
    {
        var next = Neighbour(spot, side);
        if (next == Nowhere)
        {
            return;
        }

        far[spot] = MathF.Min(far[spot], far[next] + 1);
        next = Neighbour(next, thenSide);
        if (next != Nowhere)
        {
            far[spot] = MathF.Min(far[spot], far[next] + 1.4f);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void DropIslands()
    {
        // From an area to a number of cells: 2 square metres in cells of 0.25 are 32.
        var smallest = _settings.SmallestIsland / (CellSize * CellSize);
        var seen = new bool[_spots.Length];
        var island = new List<int>();
        for (var start = 0; start < _spots.Length; start++)
        {
            if (seen[start] || !_spots[start].IsKept)
            {
                continue;
            }

            island.Clear();
            island.Add(start);
            seen[start] = true;
            // The list is the queue as well as the result. It grows while it is walked, hence the
            // index.
            for (var i = 0; i < island.Count; i++)
            {
                for (var side = 0; side < 4; side++)
                {
                    var next = Neighbour(island[i], side);
                    if (next != Nowhere && !seen[next] && _spots[next].IsKept)
                    {
                        seen[next] = true;
                        island.Add(next);
                    }
                }
            }

            if (island.Count < smallest)
            {
                foreach (var spot in island)
                {
                    _spots[spot].IsKept = false;
                }
            }
        }
    }

    /// <summary>
    /// A struct that changes, so writes must go through the array; a change to a local copy would
    /// be lost. Column is the cell's number in the whole grid.
    /// </summary>
    private record struct Spot(float Floor, float Ceiling, int Column, sbyte Area)
    {
        /// <summary>
        /// Settled during construction: KeepFromEdges sets it, and DropIslands may take it back.
        /// </summary>
        public bool IsKept { get; set; }

        public byte Blocks { get; set; }
    }
}
