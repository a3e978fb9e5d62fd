/*
 * Places the town in a fresh Runtime for each test and asks its nodes, its physics and its
 * navigation whether the level still offers what the game needs. Places are named by markers in
 * the model: Ground turns a marker into the nearest walkable point, and Leads asks for a complete
 * path between two such points. Most checks collect the names of offenders and compare them with
 * an empty list, so a failure tells which places to mend.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;

namespace GameTests.World;

/// <summary>The town as built: everything that quests and tasks ask of it is there and can be walked to.</summary>
public sealed class TownTests : IDisposable
{
    /// <summary>
    /// Used twice: each place must be reachable from the neighbour's start, and walkable ground
    /// must lie close to it.
    /// </summary>
    private static readonly string[] Errands = ["ErrandTvStep", "ErrandCook", "ErrandGrill", "ErrandTelescope", "ErrandBathStep", "ErrandBedStep"];

    private readonly Runtime _runtime = new(new RuntimeOptions { Seed = 1 });
    private readonly NavWorld _ways;
    private readonly PlacedModel _town;
    /// <summary>
    /// Overwritten by each call of Leads, which reads its state at once; nothing may rely on it
    /// later.
    /// </summary>
    private readonly NavPath _path = new();

    public TownTests()
    {
        // The physics world is made and registered first, because the navigation world is built
        // upon it.
        _ways = _runtime.Use(new NavWorld(_runtime, _runtime.Use(new PhysicsWorld(_runtime))));
        _town = _runtime.Scenes.Kept.PlaceLevel("models/levels/Town.glb");
        foreach (var (node, thing) in _town.Objects)
        {
            // Doors stand open to whoever may pass, and loose things are no ground.
            if (node.Flag("dynamic") && thing.Get<Collider>() is { } collider)
            {
                collider.ShapesGround = false;
            }
        }
    }

    public void Dispose() => _runtime.Dispose();

    [Fact]
    public void The_town_has_every_zone_and_enough_windows_doorways_and_notes()
    {
        // A lookup gives an empty sequence for a missing zone, so the checks below fail on counts
        // and not on a missing key.
        var zones = _town.Objects.Where(o => o.Node.Text("zone") != "").ToLookup(o => o.Node.Text("zone"), o => o.Object);
        string[] wanted =
        [
            Const.CITY_AREA, Const.YARD_AREA, Const.FULL_HOUSE_AREA, Const.HOUSE_AREA, Const.HOUSE_FIRST_FLOOR_AREA,
            Const.HOUSE_SECOND_FLOOR_AREA, Const.HOUSE_THIRD_FLOOR_AREA, Const.HOUSE_BATHROOM_AREA, Const.HOUSE_SECRET_ROOM_AREA,
            Const.HOUSE_ROOF_AREA, Const.HOUSE_KITCHEN_AREA, Const.HOUSE_VERANDA_AREA, Const.HOUSE_CHIMNEY_AREA, Const.HOUSE_LAB_AREA,
            Const.HOUSE_MONITOR_ROOM_AREA, Const.BARN_AREA, Const.POOL_AREA, Const.FIREPLACE_AREA, Const.STEPLADDER_AREA,
            Const.PORCH_AREA, Const.DANGEROUS_ZONE, Const.STOP_CHASING_ZONE, Const.MAP_LIMIT_AREA,
        ];
        Assert.Equal([], wanted.Except(zones.Select(z => z.Key)));
        Assert.Single(zones[Const.HOUSE_AREA]);
        Assert.True(zones[Const.TASK_DOOR_AREA].Count() >= 10);

        Assert.True(_town.Objects.Count(o => o.Object.Tag == "Note") >= 5);

        var panes = _town.Objects.Select(o => o.Node).Where(n => n.Text("floor") != "").ToArray();
        Assert.True(panes.Length >= 21);
        Assert.True(panes.Count(p => p.Text("floor") == "Second") >= 5);
        Assert.True(panes.Count(p => p.Flag("bars")) >= 3);

        // In his house the neighbour sees only inside the yard's zone.
        var (yard, house) = (zones[Const.YARD_AREA].Single(), zones[Const.HOUSE_AREA].Single());
        // A box lies inside another on an axis when their centres are less than half the
        // difference of their sizes apart. With a yard 40 wide and a house 30 wide, that is less
        // than 5. A house larger than the yard gives a negative room and fails.
        var room = (yard.WorldScale - house.WorldScale) / 2;
        var off = Vector3.Abs(yard.Position - house.Position);
        Assert.True(off.X < room.X && off.Y < room.Y && off.Z < room.Z);
    }

    [Fact]
    public void The_neighbour_finds_a_way_to_every_room_and_back()
    {
        // Patrol points are gathered by name from the model, so a new one is tested without being
        // listed here.
        string[] places =
        [
            "BrownKeySpot", "BrownKeyBathroom", "BrownKeyAttic", "SilverKeySpot", "GoldKeySpot", "ShockerSpot", "LookNeighbour",
            "SkinBoxSpot", "BasementFront", "BatteryFirstLiving1", "BatteryFirstLaundry1", "BatterySecondGuest1",
            "BatteryThirdObservatory1", "GarageDoorWay", "BalconyTop", "RoofEdge", "AlienCat", "Grill", "PlayerStart",
            .. _town.Objects.Select(o => o.Object.Name).Where(n => n.Contains("Patrol")),
            .. Errands,
        ];
        var start = Ground("NeighbourStart");
        // On foot: no jumps through windows, over fences or from roofs.
        var walks = ~(_ways.Areas.Mask("Window") | _ways.Areas.Mask("Fence") | _ways.Areas.Mask("Roof"));
        // Both directions are asked, since a way in does not prove a way out.
        string[] cutOff = [.. places.Where(p => !Leads(start, Ground(p), walks) || !Leads(Ground(p), start, walks))];
        Assert.Equal([], cutOff);
    }

    [Fact]
    public void Every_jump_and_climb_begins_and_ends_where_somebody_can_stand()
    {
        var links = _town.Objects.Select(o => o.Object.Get<NavLink>()).OfType<NavLink>().ToArray();
        // The kinds must match exactly: a new area on a link, or the loss of the last link of a
        // kind, fails here.
        Assert.Equal(["Fence", "Roof", "Swim", "Window"], links.Select(l => l.Area).Distinct().Order());
        Assert.Equal([], links.Where(l => !Stands(l.StartPoint) || !Stands(l.EndPoint)).Select(l => l.Object.Name));
    }

    [Fact]
    public void No_furniture_stops_a_door()
    {
        var (physics, near) = (PhysicsWorld.Of(_runtime), new List<Collider>());
        _runtime.Frame(0.02f);
        var stopped = new HashSet<string>();
        // Each door is tried in 21 positions, from 100 degrees on one side to 100 on the other,
        // without being moved itself.
        foreach (var door in _town.Objects.Select(o => o.Object).Where(o => o.Tag is Const.DOOR_TAG or Const.HOMEDOOR_TAG))
        {
            var leaf = door.Require<BoxCollider>();
            for (var angle = -100; angle <= 100; angle += 10)
            {
                // Without the edge at the hinge, which keeps close to its frame.
                var turn = door.Rotation * Turn.Yaw(angle);
                // For a leaf 1 wide with its hinge at 0 and its centre at 0.5, the box is centred
                // at 0.625 and 0.7 wide. It covers 0.275 to 0.975, leaving out the strip at the
                // hinge.
                var middle = door.Position + Vector3.Transform(leaf.Center * new Vector3(1.25f, 1, 1), turn);
                physics.FindInBox(middle, leaf.Size * new Vector3(0.7f, 0.9f, 0.5f), turn, Layers.All, Triggers.Ignore, near);
                // The constructor cleared ShapesGround on dynamic things, so those cannot count as
                // obstacles; what is left is fixed.
                if (near.Exists(c => c.ShapesGround))
                {
                    stopped.Add($"{door.Name} at {angle}°");
                }
            }
        }

        Assert.Equal([], stopped);
    }

    [Fact]
    public void Quests_find_their_places()
    {
        string[] places =
        [
            "HomeDoor", "PlayerNightStart", "ChestLid", "GateLock", "GatesZone", "TutorialBox", "BoxZone", "FenceZone", "FenceHintZone",
            "FenceBeyondZone", "TutorialApple", "TutorialWindow1", "GateKeySpot", "LookPosition", "LookZone", "LookCamera", "LookNeighbour",
            "LookDoorZone", "MonitorDoor", "MrCao", "InHouseZone", "BrownLock", "SilverLock", "GoldLock", "MonitorLock", "Phone",
            "BasementLock", "BasementDoor", "BasementFront", "NightTrap1", "NippersAttic", "RocketAttic", "RocketChimney", "MonitorCardSpot",
            "SecretStatue", "SecretBookcase", "SecretPusher", "SkinBoxSpot", "AlienCat", "SecurityCamera1", "NeighbourNightStart", "PoliceStart",
        ];
        Assert.Equal([], places.Where(p => _town.Find(p) is null));
        // A key that no hand reaches ends the story.
        string[] finds = ["TutorialApple", "GateKeySpot", "BrownKeySpot", "BrownKeyBathroom", "BrownKeyAttic", "SilverKeySpot", "GoldKeySpot", "ShockerSpot", "NippersAttic"];
        // The distance includes height: it runs from the walkable point up to the marker, so a key
        // on a high shelf is caught too.
        Assert.Equal([], finds.Where(f => Vector3.Distance(Ground(f), _town.Require(f).Position) > 1.8f));
    }

    /// <summary>
    /// Far stricter than the search in Ground, which accepts a walkable point up to 1.5 away: here
    /// the marker itself must be within 0.3 of it.
    /// </summary>
    [Fact]
    public void Whoever_runs_an_errand_stands_right_where_it_is_done() =>
        Assert.Equal([], Errands.Where(e => Vector3.Distance(Ground(e), _town.Require(e).Position) > 0.3f));

    private bool Stands(Vector3 point) => _ways.FindNearest(point, 1, NavAreas.All, out _);

    /// <summary>
    /// Fails the test with the marker's name when no walkable point is near, so callers get only
    /// points that were really found.
    /// </summary>
    private Vector3 Ground(string marker)
    {
        Assert.True(_ways.FindNearest(_town.Require(marker).Position, 1.5f, NavAreas.All, out var point), marker);
        return point.Position;
    }

    /// <summary>
    /// A path that was found may still stop short of its goal, so its state must be Complete as
    /// well.
    /// </summary>
    private bool Leads(Vector3 from, Vector3 to, uint areas) =>
        _ways.FindPath(from, to, areas, _path) && _path.State == PathState.Complete;
}
