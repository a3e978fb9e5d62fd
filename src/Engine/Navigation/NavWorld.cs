/*
 * Answers where the ground lies and which way leads over it, from a ground, a net of fields and a
 * path finder that are made together on the first question. Components enter themselves in its
 * lists when switched on, and obstacles and links also report their changes here. Those changes
 * only mark things as stale; Refresh, which runs ahead of every search, measures if there is no
 * ground, then renews the net, then the links. Version grows with such changes, and agents compare
 * it with the one they planned with to know when to plan again.
 */
using System.Numerics;
using Engine.Models;
using Engine.Physics;

namespace Engine.Navigation;

/// <summary>
/// Where characters can go. The ground is measured from what stands fixed in the loaded scenes, when somebody first
/// asks for a way.
/// </summary>
public sealed class NavWorld : Module, IModelUser
{
    private readonly Runtime _runtime;
    private readonly PhysicsWorld _physics;
    /// <summary>
    /// The fields that PlaceLinks gave links to, so that it can empty just these before it starts
    /// again. A field with several links is in here several times, which does no harm.
    /// </summary>
    private readonly List<WayNet.Field> _linked = [];
    private readonly MeasuredGrounds _measured;
    private Ground? _ground;
    private WayNet? _net;
    private PathFinder? _finder;
    private bool _linksChanged;

    public NavWorld(Runtime runtime, PhysicsWorld physics)
    {
        (_runtime, _physics, _measured) = (runtime, physics, runtime.Options.Grounds ?? new MeasuredGrounds(2));
        runtime.Scenes.Loaded += _ => Forget();
        runtime.Scenes.Unloading += _ => Forget();
    }

    public NavAreas Areas { get; } = new();

    public NavSettings Settings { get; set; } = new();

    /// <summary>Grows whenever ways opened or closed.</summary>
    public int Version { get; private set; }

    internal List<NavLink> Links { get; } = [];

    internal List<NavObstacle> Obstacles { get; } = [];

    internal List<NavSurface> Surfaces { get; } = [];

    internal List<NavAgent> Agents { get; } = [];

    /// <summary>
    /// Reading it can measure the ground, renew net and links and raise Version. An agent's Step
    /// therefore reads it before it compares versions.
    /// </summary>
    internal Ground Ground
    {
        get
        {
            Refresh();
            return _ground!;
        }
    }

    /// <summary>The ways of a run; an error where it has none.</summary>
    public static NavWorld Of(Runtime runtime) =>
        runtime.Find<NavWorld>()
        ?? throw new InvalidOperationException("This run has no ways: add a NavWorld with Runtime.Use");

    /// <summary>Forgets the ground, so that it is measured anew. Needed only after fixed things were built or removed.</summary>
    public void Forget()
    {
        // Net and finder stay behind, but Refresh replaces them together with the ground before
        // they are used again.
        _ground = null;
        foreach (var obstacle in Obstacles)
        {
            // Spots are numbers in the ground just dropped. If they stayed, the next Lift would
            // look for them in a ground that is gone.
            obstacle.Spots.Clear();
        }

        Version++;
    }

    /// <summary>The nearest point of the ground within a distance.</summary>
    public bool FindNearest(Vector3 point, float distance, uint areas, out NavPoint found)
    {
        Refresh();
        var spot = _ground!.FindNearest(point, distance, distance, areas, out var position);
        // The straight distance counts too, with 0.1 to spare: for a distance of 1, a point 1.05
        // away is taken and one 1.2 away is not.
        if (spot == Ground.Nowhere || Vector3.Distance(point, position) > distance + 0.1f)
        {
            found = default;
            return false;
        }

        found = new NavPoint(position, _ground.AreaOf(spot));
        return true;
    }

    /// <summary>
    /// Finds the way between two points that lie on the ground, or at most a jump above it. Returns false, and an empty
    /// path, where one of them doesn't; a target that can't be reached gives a partial path.
    /// </summary>
    public bool FindPath(Vector3 from, Vector3 to, uint areas, NavPath path)
    {
        Refresh();
        // Both points are replaced by the places found on the ground, so the path begins and ends
        // there and not at the points asked for.
        var start = Locate(from, areas, out from);
        var end = Locate(to, areas, out to);
        if (start == Ground.Nowhere || end == Ground.Nowhere)
        {
            path.Clear();
            return false;
        }

        _finder!.Find(from, _net!.FieldAt(start), to, _net.FieldAt(end), areas, path);
        return true;
    }

    public override void BeforeStep(float seconds)
    {
        // Without a ground nothing is closed yet; Measure places all obstacles when it makes one.
        if (_ground is null)
        {
            return;
        }

        foreach (var obstacle in Obstacles)
        {
            if (obstacle.PoseVersion != obstacle.Object.PoseVersion)
            {
                // Lifting comes first, as it opens everything in Spots and would open the newly
                // closed ones as well.
                Lift(obstacle);
                Place(obstacle);
            }
        }
    }

    void IModelUser.Use(PlacedModel placed)
    {
        foreach (var mesh in placed.Meshes)
        {
            var area = mesh.Node.Text("area");
            // Only a mesh that names an area and is marked as having no collider becomes a surface
            // of its own.
            if (area is not ("" or NavAreas.None) && mesh.Node.Text("collider") == "none")
            {
                var (vertices, triangles) = MeshMath.Join(mesh.Node.Mesh);
                mesh.Owner.Add(new NavSurface([.. vertices.Select(v => Vector3.Transform(v, mesh.ToOwner))], triangles, area));
            }
        }

        foreach (var (node, o) in placed.Objects)
        {
            if (node.Text("link") is { Length: > 0 } other)
            {
                o.Add(new NavLink
                {
                    To = placed.Require(other), Area = node.Text("linkArea"), BothWays = node.Flag("bothWays"),
                });
            }
        }
    }

    /// <summary>
    /// The spot is a number in the present ground and must not be kept beyond it; agents compare
    /// their ground with this one for that reason.
    /// </summary>
    internal int Locate(Vector3 point, uint areas, out Vector3 found) =>
        Ground.FindNearest(point, 0.75f, 2, areas, out found);

    /// <summary>
    /// Only sets a mark, so that many links switched on in a row cost one PlaceLinks at the next
    /// Refresh.
    /// </summary>
    internal void RefreshLinks() => _linksChanged = true;

    /// <summary>Closes the spots in an obstacle, and those too near to it.</summary>
    internal void Place(NavObstacle obstacle)
    {
        obstacle.PoseVersion = obstacle.Object.PoseVersion;
        if (_ground is null)
        {
            return;
        }

        var o = obstacle.Object;
        // Half the box, widened sideways by the walker's radius: size 1 at scale 2 with radius 0.3
        // gives 1.3 in X and Z and 1 in Y. Abs keeps a mirrored object's box from turning
        // negative.
        var half = (Vector3.Abs(o.WorldScale) * obstacle.Size / 2) + new Vector3(Settings.Radius, 0, Settings.Radius);
        var center = o.ToWorldPoint(obstacle.Center);
        var back = Quaternion.Inverse(o.Rotation);
        // The half diagonal reaches every corner however the box is turned, so the columns within
        // it are enough to test.
        var reach = half.Length();
        var size = _ground.CellSize;
        var (x0, x1) = ((int)((center.X - reach - _ground.Low.X) / size), (int)((center.X + reach - _ground.Low.X) / size));
        var (z0, z1) = ((int)((center.Z - reach - _ground.Low.Z) / size), (int)((center.Z + reach - _ground.Low.Z) / size));
        for (var z = z0; z <= z1; z++)
        {
            for (var x = x0; x <= x1; x++)
            {
                var (first, end) = _ground.Column(x, z);
                for (var spot = first; spot < end; spot++)
                {
                    // Somebody standing here reaches from the ground to above their head.
                    var at = _ground.CenterOf(spot);
                    // Takes the height within the standing body that is nearest to the box's
                    // middle. With ground at 0, height 1.7 and a box of half height 1, a middle at
                    // 2.5 closes the spot (0.8 away) and one at 3 doesn't (1.3 away).
                    at.Y = Math.Clamp(center.Y, at.Y, at.Y + Settings.Height);
                    var local = Vector3.Abs(Vector3.Transform(at - center, back));
                    if (local.X <= half.X && local.Y <= half.Y && local.Z <= half.Z)
                    {
                        _ground.Block(spot);
                        _net!.MarkStale(spot);
                        // Remembered, so that Lift opens these same spots even after the object
                        // has moved on.
                        obstacle.Spots.Add(spot);
                    }
                }
            }
        }
    }

    internal void Lift(NavObstacle obstacle)
    {
        foreach (var spot in obstacle.Spots)
        {
            _ground!.Unblock(spot);
            _net!.MarkStale(spot);
        }

        obstacle.Spots.Clear();
    }

    private void Refresh()
    {
        if (_ground is null)
        {
            Measure();
        }

        // The net stands first so that it is renewed even if links changed. Links name fields by
        // number, so they are placed again after every change of the net.
        if (_net!.Refresh() || _linksChanged)
        {
            PlaceLinks();
            Version++;
        }
    }

    private void Measure()
    {
        var scan = new GroundScan(_physics, Surfaces, Areas, Settings);
        // The measuring is passed on as a method along with the fingerprint, so it is up to Get
        // whether it runs.
        _ground = _measured.Get(scan.Fingerprint(), scan.Measure);
        _net = new WayNet(_ground);
        _finder = new PathFinder(_net, Areas);
        _linked.Clear();
        // The net is already renewed below, so this mark is what makes Refresh place the links of
        // a new ground.
        _linksChanged = true;
        foreach (var obstacle in Obstacles)
        {
            // Needs ground and net in place, and comes before the net's renewal so that closed
            // spots are part of it from the start.
            Place(obstacle);
        }

        _net.Refresh();
    }

    private void PlaceLinks()
    {
        _linksChanged = false;
        foreach (var field in _linked)
        {
            field.Links.Clear();
        }

        _linked.Clear();
        foreach (var link in Links)
        {
            // All areas are allowed here; the walker's own mask is applied in the search.
            var start = _ground!.FindNearest(link.StartPoint, 1, 1, NavAreas.All, out var from);
            var end = _ground.FindNearest(link.EndPoint, 1, 1, NavAreas.All, out var to);
            if (start == Ground.Nowhere || end == Ground.Nowhere)
            {
                // An obstacle may stand there for now.
                continue;
            }

            Add(_net!.FieldAt(start), new WayNet.LinkWay(link, _net.FieldAt(end), from, to));
            if (link.BothWays)
            {
                // A way back is a second entry with its ends swapped, so the search only ever
                // follows links forwards.
                Add(_net.FieldAt(end), new WayNet.LinkWay(link, _net.FieldAt(start), to, from));
            }
        }

        void Add(int field, in WayNet.LinkWay way)
        {
            _net!.Fields[field].Links.Add(way);
            _linked.Add(_net.Fields[field]);
        }
    }
}
