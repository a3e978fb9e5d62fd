/*
 * Covers the open spots of a Ground with rectangular fields, each inside one square tile, and
 * joins fields that touch by doors. The constructor cuts all tiles first and seeks doors
 * afterwards, since a door needs the field on its far side. Later, MarkStale only notes a tile;
 * Refresh drops the fields of each noted tile, cuts it again and ties the new ones to their
 * surroundings. Cutting, growing and door finding all read _fieldOf, so it must be right for a
 * tile before FindDoors runs there.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Navigation;

/// <summary>
/// The ground cut into rectangles, with the doors between them. Where obstacles come and go only the tiles concerned
/// are cut anew.
/// </summary>
internal sealed class WayNet
{
    private const int TileSize = 64;

    // The left end of a side as seen when leaving over it, then the right one, as corners of a cell.
    private static readonly (int X, int Z)[] LeftEnds = [(0, 1), (1, 1), (1, 0), (0, 0)];
    /// <summary>
    /// Sides count 0 for −X, 1 for +Z, 2 for +X and 3 for −Z, in these tables as in SpotAt.
    /// </summary>
    private static readonly (int X, int Z)[] RightEnds = [(0, 0), (0, 1), (1, 1), (1, 0)];

    private readonly Ground _ground;
    private readonly int[] _fieldOf;
    private readonly int _tilesAcross;
    private readonly List<int>[] _tiles;
    /// <summary>
    /// Indexes of dropped fields, which Grow hands out before it lengthens Fields; fields of other
    /// tiles keep theirs, so doors to them stay valid.
    /// </summary>
    private readonly Stack<int> _free = [];
    /// <summary>
    /// The rectangle being grown, with a stride of TileSize whatever its width: column 3 of row 2
    /// is at 2 * 64 + 3 = 131.
    /// </summary>
    private readonly int[] _patch = new int[TileSize * TileSize];
    private readonly SortedSet<int> _stale = [];

    public WayNet(Ground ground)
    {
        _ground = ground;
        _fieldOf = new int[ground.Count];
        Array.Fill(_fieldOf, Ground.Nowhere);
        // Rounds up: 128 cells give 127 / 64 + 1 = 2 tiles, 129 give 3.
        _tilesAcross = ((ground.Width - 1) / TileSize) + 1;
        _tiles = new List<int>[_tilesAcross * (((ground.Depth - 1) / TileSize) + 1)];
        for (var tile = 0; tile < _tiles.Length; tile++)
        {
            _tiles[tile] = [];
            CutTile(tile);
        }

        for (var field = 0; field < Fields.Count; field++)
        {
            FindDoors(field, Ground.Nowhere);
        }
    }

    /// <summary>
    /// After a Refresh that returned true, an index may stand for another rectangle or a dropped
    /// one.
    /// </summary>
    public List<Field> Fields { get; } = [];

    public int FieldAt(int spot) => _fieldOf[spot];

    public void MarkStale(int spot)
    {
        var (x, z) = _ground.CellOf(spot);
        // For x 70, z 130 and 3 tiles across this is 2 * 3 + 1 = 7. A tile marked repeatedly is
        // still cut once.
        _stale.Add((z / TileSize * _tilesAcross) + (x / TileSize));
    }

    /// <summary>Cuts the tiles anew where obstacles came or went.</summary>
    public bool Refresh()
    {
        if (_stale.Count == 0)
        {
            return false;
        }

        foreach (var tile in _stale)
        {
            foreach (var field in _tiles[tile])
            {
                // Relies on doors going both ways: a field's own doors are how those that point
                // back at it are found.
                foreach (var door in Fields[field].Doors)
                {
                    Fields[door.To].Doors.RemoveAll(d => d.To == field);
                }

                Fields[field].Doors.Clear();
                _free.Push(field);
            }

            _tiles[tile].Clear();
            CutTile(tile);
            // Doors wait until the whole tile is cut, or they would miss fields not yet grown. A
            // neighbouring tile still to be renewed has its old fields here; doors to those go
            // when its turn comes.
            foreach (var field in _tiles[tile])
            {
                FindDoors(field, tile);
            }
        }

        _stale.Clear();
        return true;
    }

    /// <summary>
    /// A field with X 10 and Width 4 spans 10 to 14 cell sizes from the low corner. Y passes
    /// through unchanged.
    /// </summary>
    public Vector3 Clamp(int field, Vector3 point)
    {
        var f = Fields[field];
        var (low, size) = (_ground.Low, _ground.CellSize);
        return new Vector3(
            Math.Clamp(point.X, low.X + (f.X * size), low.X + ((f.X + f.Width) * size)),
            point.Y,
            Math.Clamp(point.Z, low.Z + (f.Z * size), low.Z + ((f.Z + f.Depth) * size)));
    }

    /// <summary>
    /// The corner cell is enough, as a field never crosses the border of its tile.
    /// </summary>
    private int TileOf(int field) => (Fields[field].Z / TileSize * _tilesAcross) + (Fields[field].X / TileSize);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void CutTile(int tile)
    {
        var (x0, z0) = (tile % _tilesAcross * TileSize, tile / _tilesAcross * TileSize);
        var (x1, z1) = (Math.Min(x0 + TileSize, _ground.Width), Math.Min(z0 + TileSize, _ground.Depth));
        // Cleared as a whole before growing, because IsFree takes a spot that still names a
        // dropped field for used.
        for (var z = z0; z < z1; z++)
        {
            var end = _ground.Column(x1 - 1, z).End;
            for (var spot = _ground.Column(x0, z).First; spot < end; spot++)
            {
                _fieldOf[spot] = Ground.Nowhere;
            }
        }

        for (var z = z0; z < z1; z++)
        {
            for (var x = x0; x < x1; x++)
            {
                var (first, end) = _ground.Column(x, z);
                for (var spot = first; spot < end; spot++)
                {
                    // Scanning by z, then x, leaves nothing free behind the spot, so Grow need
                    // only go towards +X and +Z. Spots stacked in one column end up in different
                    // fields.
                    if (IsFree(spot, _ground.AreaOf(spot)))
                    {
                        _tiles[tile].Add(Grow(spot, x, z, x1, z1));
                    }
                }
            }
        }
    }

    private bool IsFree(int spot, int area) =>
        spot != Ground.Nowhere
        && _fieldOf[spot] == Ground.Nowhere
        && _ground.IsOpen(spot)
        && _ground.AreaOf(spot) == area;

    /// <summary>Grows a rectangle from its corner, by turns to both sides, while all of it hangs together.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int Grow(int spot, int x, int z, int x1, int z1)
    {
        var area = _ground.AreaOf(spot);
        var (width, depth) = (1, 1);
        var (wider, deeper) = (true, true);
        _patch[0] = spot;
        while (wider || deeper)
        {
            // Goes from 1 × 1 to 2 × 1, 2 × 2, 3 × 2 and so on. A side that failed is not tried
            // again: growth the other way only lengthens its line, which would still hold the
            // blocked spot.
            if (wider && (width <= depth || !deeper))
            {
                wider = x + width < x1 && Extend(width, depth, 2, 1, TileSize, area);
                width += wider ? 1 : 0;
            }
            else
            {
                deeper = z + depth < z1 && Extend(depth, width, 1, TileSize, 1, area);
                depth += deeper ? 1 : 0;
            }
        }

        var index = _free.Count > 0 ? _free.Pop() : Fields.Count;
        if (index == Fields.Count)
        {
            Fields.Add(new Field());
        }

        var field = Fields[index];
        (field.X, field.Z, field.Width, field.Depth, field.Area) = (x, z, width, depth, area);
        // The array is replaced only when too short, so it may be longer than Width * Depth, with
        // old values in its tail.
        field.Spots = field.Spots.Length >= width * depth ? field.Spots : new int[width * depth];
        for (var row = 0; row < depth; row++)
        {
            for (var i = 0; i < width; i++)
            {
                var taken = _patch[(row * TileSize) + i];
                field.Spots[(row * width) + i] = taken;
                _fieldOf[taken] = index;
            }
        }

        return index;
    }

    /// <summary>Adds a line of spots beyond the last one of the patch.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool Extend(int at, int length, int side, int across, int along, int area)
    {
        var sideways = side == 2 ? 1 : 2;
        for (var i = 0; i < length; i++)
        {
            // Widening a 3 × 2 patch reads places 2 and 66 and writes 3 and 67. Each new spot must
            // also be the sideways neighbour of the one before, or the new line might not connect
            // within itself. What a failed try has written lies outside the rectangle and is not
            // read.
            var next = _ground.Neighbour(_patch[((at - 1) * across) + (i * along)], side);
            if (!IsFree(next, area)
                || (i > 0 && _ground.Neighbour(_patch[(at * across) + ((i - 1) * along)], sideways) != next))
            {
                return false;
            }

            _patch[(at * across) + (i * along)] = next;
        }

        return true;
    }

    /// <summary>Finds the doors that lead out of a field; those of other tiles get theirs back.</summary>
    private void FindDoors(int index, int renewedTile)
    {
        var field = Fields[index];
        for (var side = 0; side < 4; side++)
        {
            var alongX = side is 1 or 3;
            var length = alongX ? field.Width : field.Depth;
            var (runTo, runStart) = (Ground.Nowhere, 0);
            // One step past the end closes the last run. Neighbouring fields 5, 5, 7 give a door
            // to 5 over places 0 to 1 and one to 7 over place 2.
            for (var i = 0; i <= length; i++)
            {
                var to = Ground.Nowhere;
                if (i < length && _ground.Neighbour(SpotAt(field, side, i), side) is >= 0 and var next)
                {
                    to = _fieldOf[next];
                }

                if (to == runTo)
                {
                    continue;
                }

                if (runTo != Ground.Nowhere)
                {
                    AddDoor(index, side, runStart, i - 1, runTo, renewedTile);
                }

                (runTo, runStart) = (to, i);
            }
        }
    }

    /// <summary>
    /// In a field 4 wide and 3 deep, side 1 starts at 2 * 4 = 8, and side 2 takes 3, 7, 11.
    /// </summary>
    private static int SpotAt(Field field, int side, int i) => field.Spots[side switch
    {
        0 => i * field.Width,
        1 => ((field.Depth - 1) * field.Width) + i,
        2 => (i * field.Width) + field.Width - 1,
        _ => i,
    }];

    /// <summary>
    /// The inset is about a tenth of a cell at each end however long the door: over 4 cells it is
    /// 0.1 / 4 of the length.
    /// </summary>
    private void AddDoor(int from, int side, int first, int last, int to, int renewedTile)
    {
        var field = Fields[from];
        var (a, b) = (EndOf(field, side, first, last, LeftEnds), EndOf(field, side, first, last, RightEnds));
        // Corners of ways keep off the corners of cells, where it would be unclear who stands in which.
        var inset = (b - a) * (0.1f / (last - first + 1));
        (a, b) = (a + inset, b - inset);
        field.Doors.Add(new Door(to, a, b));
        // Fields of the renewed tile find their own doors, so giving them one here would double
        // it. The ends swap, as left for who leaves is right for who comes back.
        if (renewedTile != Ground.Nowhere && TileOf(to) != renewedTile)
        {
            Fields[to].Doors.Add(new Door(from, b, a));
        }
    }

    private Vector3 EndOf(Field field, int side, int first, int last, (int X, int Z)[] ends)
    {
        var (x, z) = ends[side];
        // On side 1 with a run from 2 to 5, the left end is the +X corner of cell 5 and the right
        // end the −X corner of cell 2.
        var spot = SpotAt(field, side, (side is 1 or 3 ? x : z) == 0 ? first : last);
        var (cx, cz) = _ground.CellOf(spot);
        var (low, size) = (_ground.Low, _ground.CellSize);
        return new Vector3(low.X + ((cx + x) * size), _ground.HeightOf(spot), low.Z + ((cz + z) * size));
    }

    /// <summary>A rectangle of open ground.</summary>
    public sealed class Field
    {
        public int X { get; set; }

        public int Z { get; set; }

        public int Width { get; set; }

        public int Depth { get; set; }

        public int Area { get; set; }

        public int[] Spots { get; set; } = [];

        public List<Door> Doors { get; } = [];

        public List<LinkWay> Links { get; } = [];
    }

    /// <summary>A link as it leads out of a field.</summary>
    public readonly record struct LinkWay(NavLink Link, int To, Vector3 Start, Vector3 End);

    /// <summary>Where one field meets another; left and right as seen by who goes through.</summary>
    public readonly record struct Door(int To, Vector3 Left, Vector3 Right);
}
