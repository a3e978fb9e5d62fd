/*
 * Measures what a camera can see by testing lines against the triangles of levels and meshes.
 * ShareOf picks points on a subject, drops those outside the picture and asks See whether the way
 * to each is free; Describe ranks things by that share, lessened with distance. See hands the
 * nearest hit so far, as a share of the way, from one Triangles tree to the next, so that each can
 * pass over boxes farther off. Trees are built at first use and kept in two tables.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace Playtest;

/// <summary>What can be seen from where, judged by the triangles that a window would show.</summary>
public static class Sight
{
    // One line for each part of a body that tells who it is.
    private static readonly string[] Limbs = [Humanoid.Head, Humanoid.Chest, Humanoid.Hips, Humanoid.LeftHand, Humanoid.RightHand];

    // Enough points of a thing, scattered over it.
    private const int Points = 24;

    /// <summary>
    /// Held weakly by view, so a tree can go when its view does. It is built once: triangles that
    /// change afterwards aren't noticed.
    /// </summary>
    private static readonly ConditionalWeakTable<LevelView, Triangles> Grounds = [];
    private static readonly ConditionalWeakTable<MeshView, Triangles> Things = [];

    /// <summary>The share of somebody or something that a camera shows: 0 when it is out of the picture or behind something.</summary>
    public static float ShareOf(this SceneObject subject, Camera camera)
    {
        var points = PointsOf(subject).ToArray();
        // The limit just below 1 lets a surface right at the point count as no obstacle. Five
        // limbs of which three are visible give 0.6; PointsOf yields at least one point, so Length
        // isn't 0.
        return points.Count(point => IsInPicture(point, camera) && camera.Runtime.See(camera.Object.Position, point, subject) > 0.98f) / (float)points.Length;
    }

    /// <summary>Names what a camera shows best.</summary>
    public static string Describe(Camera camera) => string.Join(", ", camera.Runtime.Scenes.All
        .SelectMany(static scene => scene.OfType<MeshView>())
        .Where(thing => thing is { Enabled: true, Object.ActiveInScene: true } && IsInPicture(thing.Object.Position, camera))
        .Select(thing => (thing.Object.Name, Share: thing.Object.ShareOf(camera) / (1 + Vector3.Distance(thing.Object.Position, camera.Object.Position))))
        .Where(static thing => thing.Share > 0).OrderByDescending(static thing => thing.Share).Take(5).Select(static thing => thing.Name));

    /// <summary>How far one sees from a place towards another, as a share of the way.</summary>
    /// <param name="but">Doesn't stand in the way, and nothing on it does.</param>
    public static float See(this Runtime runtime, Vector3 from, Vector3 to, SceneObject? but = null)
    {
        var nearest = 1f;
        foreach (var scene in runtime.Scenes.All)
        {
            foreach (var ground in scene.OfType<LevelView>())
            {
                nearest = Grounds.GetValue(ground, static view => new Triangles(view.CopyOpaque)).Hit(from, to, nearest);
            }

            foreach (var thing in scene.OfType<MeshView>())
            {
                if (thing is { Enabled: true, Object.ActiveInScene: true } && !IsPerson(thing.Object) && (but is null || !IsOn(thing.Object, but)) && Matrix4x4.Invert(thing.Object.World, out var toThing))
                {
                    // The line goes into the thing's own space, so the tree stays good when the
                    // thing moves, and a share of the way means the same in either space.
                    nearest = Things.GetValue(thing, static view => new Triangles(view.CopyOpaque))
                        .Hit(Vector3.Transform(from, toThing), Vector3.Transform(to, toThing), nearest);
                }
            }
        }

        return nearest;
    }

    private static bool IsInPicture(Vector3 point, Camera camera)
    {
        var (place, size) = (camera.ToScreen(point), camera.PictureSize);
        return place.Z > 0 && place.X > 0 && place.X < size.X && place.Y > 0 && place.Y < size.Y;
    }

    private static IEnumerable<Vector3> PointsOf(SceneObject subject)
    {
        if (subject.Get<Skeleton>() is { } body && Limbs.All(limb => body.Bones.Any(bone => bone.Name == limb)))
        {
            return Limbs.Select(limb => body.Socket(limb).Position);
        }

        var corners = new List<Vector3>();
        foreach (var part in PartsOf(subject))
        {
            var own = new List<Vector3>();
            part.CopyTriangles(own);
            corners.AddRange(own.Select(corner => Vector3.Transform(corner, part.Object.World)));
        }

        // Takes the middle corner of each of 24 equal stretches: of 60 corners those at 1, 3, 6, 8
        // and so on to 58. The half keeps the last index below Count, and short lists repeat
        // corners.
        return corners.Count == 0 ? [subject.Position] : Enumerable.Range(0, Points).Select(i => corners[(int)((i + 0.5f) / Points * corners.Count)]);
    }

    private static IEnumerable<MeshView> PartsOf(SceneObject thing) =>
        thing.Parts.OfType<MeshView>().Concat(thing.Children.Where(static child => child.Active).SelectMany(PartsOf));

    /// <summary>People move, and soon give way.</summary>
    private static bool IsPerson(SceneObject thing) => thing.Get<Skeleton>() is not null;

    private static bool IsOn(SceneObject thing, SceneObject other) => thing == other || (thing.Parent is { } below && IsOn(below, other));

    /// <summary>Triangles sorted into boxes within boxes.</summary>
    private sealed class Triangles
    {
        private const int Few = 8;

        private readonly Vector3[] _corners;
        private readonly int[] _order;
        /// <summary>
        /// A box that is split is followed at once by its first half, and Next is the index past
        /// all that lies within it. Count is 0 for a box that only holds boxes.
        /// </summary>
        private readonly List<(Vector3 Low, Vector3 High, int First, int Count, int Next)> _boxes = [];

        public Triangles(Action<List<Vector3>> copy)
        {
            var corners = new List<Vector3>();
            copy(corners);
            _corners = [.. corners];
            _order = [.. Enumerable.Range(0, _corners.Length / 3)];
            if (_order.Length > 0)
            {
                Sort(0, _order.Length);
            }
        }

        /// <returns>The share of the way to the first triangle, or what was nearest before.</returns>
        public float Hit(Vector3 from, Vector3 to, float nearest)
        {
            var way = to - from;
            // Needs no stack: a missed box jumps past its contents, a crossed one steps to the
            // following index. nearest shrinks with the hits, so later boxes drop out sooner.
            for (var i = 0; i < _boxes.Count;)
            {
                var (low, high, first, count, next) = _boxes[i];
                if (!IsCrossed(low, high, from, way, nearest))
                {
                    i = next;
                    continue;
                }

                for (var k = first; k < first + count; k++)
                {
                    nearest = MathF.Min(nearest, Cross(_order[k] * 3, from, way));
                }

                i++;
            }

            return nearest;
        }

        /// <summary>
        /// Twenty triangles give box 0 over all, box 1 over ten with leaves 2 and 3 of five each,
        /// and box 4 with leaves 5 and 6; Next becomes 4 for box 1 and 7 for box 0.
        /// </summary>
        private void Sort(int first, int count)
        {
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (var triangle in _order.AsSpan(first, count))
            {
                foreach (var corner in _corners.AsSpan(triangle * 3, 3))
                {
                    (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
                }
            }

            var (box, size) = (_boxes.Count, high - low);
            _boxes.Add((low, high, first, count <= Few ? count : 0, 0));
            if (count > Few)
            {
                var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
                var keys = Array.ConvertAll(_order[first..(first + count)], triangle => _corners[triangle * 3][axis] + _corners[(triangle * 3) + 1][axis] + _corners[(triangle * 3) + 2][axis]);
                var own = _order.AsSpan(first, count);
                // Sorting the keys carries the numbers in _order along in place. Halving by count
                // makes both parts smaller even when all keys are equal, so Sort ends.
                keys.AsSpan().Sort(own);
                Sort(first, count / 2);
                Sort(first + (count / 2), count - (count / 2));
            }

            _boxes[box] = _boxes[box] with { Next = _boxes.Count };
        }

        private static bool IsCrossed(Vector3 low, Vector3 high, Vector3 from, Vector3 way, float nearest)
        {
            // A way of 0 along an axis gives infinities: of opposite signs when from lies between
            // the planes, which sets no limit, of the same sign when it lies outside, which misses
            // the box.
            var (a, b) = ((low - from) / way, (high - from) / way);
            var (enter, leave) = (Vector3.Min(a, b), Vector3.Max(a, b));
            return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0)) <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, nearest));
        }

        private float Cross(int at, Vector3 from, Vector3 way)
        {
            var (a, one, two) = (_corners[at], _corners[at + 1] - _corners[at], _corners[at + 2] - _corners[at]);
            var side = Vector3.Cross(way, two);
            var volume = Vector3.Dot(one, side);
            if (volume < 1e-9f)
            {
                // Seen from behind, it isn't drawn.
                return 1;
            }

            var u = Vector3.Dot(from - a, side) / volume;
            var other = Vector3.Cross(from - a, one);
            var v = Vector3.Dot(way, other) / volume;
            var share = Vector3.Dot(two, other) / volume;
            // u and v say how far the hit lies along the two edges, and it is inside when neither
            // is negative and their sum is at most 1. A share beyond 1 may come back; Min in Hit
            // drops it, and 1 means no hit.
            return u >= 0 && v >= 0 && u + v <= 1 && share > 0 ? share : 1;
        }
    }
}
