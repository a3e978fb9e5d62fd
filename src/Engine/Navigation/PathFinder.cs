/*
 * Searches a net of fields for a cheap way and turns it into a short line with few corners. Find
 * runs Search, which spreads from the start field by estimated length and notes for each field how
 * it was entered; Find then follows these notes back and hands the hops to Pull. Pull treats links
 * as fixed points and tightens the line between them. The visits, queue and hops are shared by all
 * calls, so one search must end before the next begins.
 */
using System.Numerics;

namespace Engine.Navigation;

/// <summary>Finds the way from field to field and pulls it tight. Its memory is kept between searches.</summary>
internal sealed class PathFinder(WayNet net, NavAreas areas)
{
    /// <summary>
    /// A field can be in here more than once, as a shorter way to it is queued anew.
    /// </summary>
    private readonly PriorityQueue<int, float> _open = new();
    private readonly List<Hop> _way = [];
    private Visit[] _visits = [];
    /// <summary>
    /// The number of the running search. A visit with another number counts as not made, which
    /// saves clearing the array; new entries hold 0, and the first search is 1.
    /// </summary>
    private int _search;

    /// <summary>Fills the path and returns whether it reaches the target's field; else it ends as near as one gets.</summary>
    public void Find(Vector3 from, int fromField, Vector3 to, int toField, uint mask, NavPath path)
    {
        path.Clear();
        var last = Search(from, fromField, to, toField, mask);
        path.State = last == toField ? PathState.Complete : PathState.Partial;
        if (last != toField)
        {
            // Out of reach, the path ends at the point of the last field nearest to the target, at
            // the height where that field was entered.
            to = net.Clamp(last, to) with { Y = _visits[last].Entry.Y };
        }

        _way.Clear();
        // The start's own From is just 0, so only the comparison with the start field ends this.
        // Within one field there are no hops, and the path is a straight line.
        for (var field = last; field != fromField; field = _visits[field].From)
        {
            _way.Add(_visits[field].Hop);
        }

        _way.Reverse();
        Pull(from, to, path);
    }

    private int Search(Vector3 from, int fromField, Vector3 to, int toField, uint mask)
    {
        if (_visits.Length < net.Fields.Count)
        {
            _visits = new Visit[net.Fields.Count * 2];
        }

        _search++;
        _open.Clear();
        // Must be set before FarFrom, which reads the entry's height.
        _visits[fromField] = new Visit { Search = _search, Entry = from };
        var (best, nearest) = (fromField, fromField == toField ? 0 : FarFrom(fromField, to));
        _open.Enqueue(fromField, 0);
        while (_open.TryDequeue(out var index, out _))
        {
            ref var visit = ref _visits[index];
            // A leftover of a longer way; the shorter one came out earlier.
            if (visit.IsDone)
            {
                continue;
            }

            visit.IsDone = true;
            if (index == toField)
            {
                return toField;
            }

            var field = net.Fields[index];
            var cost = areas.CostOf(field.Area);
            foreach (var door in field.Doors)
            {
                // Tests the field behind the door, so a walker can leave a field that it may not
                // enter.
                if (((1u << net.Fields[door.To].Area) & mask) != 0)
                {
                    var entry = Through(visit.Entry, to, door);
                    // Distance counts at the cost of the field being crossed: 2 metres at cost 3
                    // count 6.
                    Reach(index, door.To, entry, Vector3.Distance(visit.Entry, entry) * cost, new Hop(door, null), to);
                }
            }

            foreach (var way in field.Links)
            {
                // The mask must allow both the link's own area and the field it leads to.
                if (((1u << way.Link.AreaIndex) & mask) != 0 && ((1u << net.Fields[way.To].Area) & mask) != 0)
                {
                    var length = (Vector3.Distance(visit.Entry, way.Start) * cost)
                        + (Vector3.Distance(way.Start, way.End) * areas.CostOf(way.Link.AreaIndex));
                    // A link travels as a door whose left is its start and whose right is its end;
                    // Pull reads it that way.
                    Reach(index, way.To, way.End, length, new Hop(new(way.To, way.Start, way.End), way.Link), to);
                }
            }

            // Kept for the case that the target is never reached: then the field with the nearest
            // point is the answer.
            var far = FarFrom(index, to);
            if (far < nearest)
            {
                (best, nearest) = (index, far);
            }
        }

        return best;
    }

    private void Reach(int from, int to, Vector3 entry, float length, in Hop hop, Vector3 target)
    {
        ref var visit = ref _visits[to];
        length += _visits[from].Length;
        // A field already done, or reached at least as cheaply, keeps its visit.
        if (visit.Search == _search && (visit.IsDone || visit.Length <= length))
        {
            return;
        }

        visit = new Visit { Search = _search, From = from, Entry = entry, Length = length, Hop = hop };
        // The straight rest never exceeds what the way ahead costs, because no area costs less
        // than 1.
        _open.Enqueue(to, length + Vector3.Distance(entry, target));
    }

    private float FarFrom(int field, Vector3 to)
    {
        // The height of the entry is used, so a field 3 metres right below the target is 3 away
        // and not 0.
        var point = net.Clamp(field, to) with { Y = _visits[field].Entry.Y };
        return Vector3.Distance(point, to);
    }

    /// <summary>Where a straight line to the target would cross a door, or the door's nearest end.</summary>
    private static Vector3 Through(Vector3 from, Vector3 to, in WayNet.Door door)
    {
        var along = door.Right - door.Left;
        var (dx, dz) = (to.X - from.X, to.Z - from.Z);
        // Solves for the share t of the door at which both lines meet, in X and Z. From (0, 0) to
        // (0, 4) through a door from (1, 2) to (−3, 2), it is −4 / −16 = 0.25, the point (0, 2). A
        // line along the door has no single crossing and takes the middle.
        var across = (along.X * dz) - (along.Z * dx);
        var t = MathF.Abs(across) > 1e-5f
            ? (((from.X - door.Left.X) * dz) - ((from.Z - door.Left.Z) * dx)) / across
            : 0.5f;
        return door.Left + (along * Math.Clamp(t, 0, 1));
    }

    private void Pull(Vector3 from, Vector3 to, NavPath path)
    {
        path.Add(from);
        var first = 0;
        for (var i = 0; i < _way.Count; i++)
        {
            if (_way[i].Link is { } link)
            {
                PullPart(path.CornerList[^1], _way[i].Door.Left, first, i, path);
                // A corner with a link is added even if it equals the one before; Add drops others
                // that lie within a centimetre.
                path.Add(_way[i].Door.Left, link);
                path.Add(_way[i].Door.Right);
                first = i + 1;
            }
        }

        PullPart(path.CornerList[^1], to, first, _way.Count, path);
        path.Add(to);
    }

    /// <summary>Adds the corners of the shortest line through the doors, without its ends.</summary>
    private void PullPart(Vector3 from, Vector3 to, int first, int end, NavPath path)
    {
        // The free view from the apex lies between left and right; leftAt and rightAt are the
        // doors that these came from.
        var (apex, left, right) = (from, from, from);
        var (leftAt, rightAt) = (first - 1, first - 1);
        for (var i = first; i <= end; i++)
        {
            // The target is a last door without width, which forces out any corner still in the
            // way.
            var (l, r) = i == end ? (to, to) : (_way[i].Door.Left, _way[i].Door.Right);
            if (Turns(apex, right, r) <= 0)
            {
                if (IsSame(apex, right) || Turns(apex, left, r) > 0)
                {
                    (right, rightAt) = (r, i);
                }
                else
                {
                    // The right side has crossed the left, so the line bends here. From (0, 0)
                    // through a door with left (2, 1) and right (2, 3) to (4, 0), this adds (2, 1)
                    // and looks on from there, starting with the door after it.
                    path.Add(left);
                    (apex, i) = (left, leftAt);
                    (left, right, rightAt) = (apex, apex, leftAt);
                    // The left side of this door is meaningless now that the view starts anew.
                    continue;
                }
            }

            if (Turns(apex, left, l) >= 0)
            {
                if (IsSame(apex, left) || Turns(apex, right, l) < 0)
                {
                    (left, leftAt) = (l, i);
                }
                else
                {
                    path.Add(right);
                    (apex, i) = (right, rightAt);
                    (left, right, leftAt) = (apex, apex, rightAt);
                }
            }
        }
    }

    /// <summary>
    /// Height is left out, as in Turns: the line is pulled tight as seen from above.
    /// </summary>
    private static bool IsSame(Vector3 a, Vector3 b) =>
        ((a.X - b.X) * (a.X - b.X)) + ((a.Z - b.Z) * (a.Z - b.Z)) < 1e-8f;

    /// <summary>Above 0 when c lies to the right of the line from a to b, seen from above.</summary>
    private static float Turns(Vector3 a, Vector3 b, Vector3 c) =>
        ((b.X - a.X) * (c.Z - a.Z)) - ((b.Z - a.Z) * (c.X - a.X));

    private readonly record struct Hop(WayNet.Door Door, NavLink? Link);

    /// <summary>
    /// Changed in place through ref; a copy would lose IsDone.
    /// </summary>
    private struct Visit
    {
        public int Search;
        public int From;
        public bool IsDone;
        public float Length;
        public Vector3 Entry;
        public Hop Hop;
    }
}
