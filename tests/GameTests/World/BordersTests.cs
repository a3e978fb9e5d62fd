using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Levels.Missions;

namespace GameTests.World;

/// <summary>
/// Nobody leaves the world, from whatever he leaps and however far. Instead of single leaps these tests follow all the air that a
/// head could get into.
/// </summary>
public sealed class BordersTests : IDisposable
{
    // Smaller than anybody's head. Steps are shorter than twice as much, so that none leads through a wall.
    private const float Head = 0.26f;

    // No hall is so long.
    private const float Hall = 25;

    // As high as the town is closed.
    private const float Sky = 29;

    private readonly Runtime _runtime = new(new RuntimeOptions { Seed = 1 });
    private readonly PhysicsWorld _physics;

    public BordersTests() => _physics = _runtime.Use(new PhysicsWorld(_runtime));

    public void Dispose() => _runtime.Dispose();

    /// <summary>A hall is only left by its doors, which may be locked.</summary>
    [Theory]
    [InlineData("Level2", "PlayerStart", "EntryPatrol2", "EntryPatrol3", "LabPatrol2", "RearPatrol2", "RearPatrol1", "BasinTop", "LiftStopUp", "LiftStopLow", "Portal")]
    [InlineData("Level3", "PlayerStart", "HubMiddle", "CorridorWest", "BridgeMiddle", "GreenhouseMiddle", "ShipGallery")]
    public void Every_hall_below_the_house_and_on_Mars_is_closed_up_to_its_roof(string level, params string[] halls)
    {
        var placed = Place($"levels/{level}");
        var places = halls.Select(name => placed.Require(name).Position + new Vector3(0, 0.6f, 0)).ToArray();
        var (low, high) = (places.Aggregate(Vector3.Min) - new Vector3(Hall), places.Aggregate(Vector3.Max) + new Vector3(Hall));
        var air = new Air(_physics, 0.25f, low, high);
        Assert.Equal(Enumerable.Range(1, halls.Length), places.Select(air.Fill));

        // With every door open, but for the one that leads to another level.
        foreach (var (_, part) in placed.Objects.Where(o => o.Node.Flag("dynamic") && o.Object.Name != "TownDoor"))
        {
            part.Active = false;
        }

        _runtime.Frame(0.02f);
        air = new Air(_physics, 0.25f, low, high);
        Assert.All(places, place => air.Fill(place));
    }

    [Fact]
    public void The_town_is_closed_higher_than_anything_in_it_and_in_its_missions()
    {
        var town = Place("levels/Town");
        var limits = town.Objects.Where(o => o.Object.Name.StartsWith("MapLimit")).Select(o => o.Object).ToArray();
        var low = limits.Select(limit => limit.Position - (limit.WorldScale / 2)).Aggregate(Vector3.Min) - new Vector3(3, 4, 3);
        var high = limits.Select(limit => limit.Position + (limit.WorldScale / 2)).Aggregate(Vector3.Max) + new Vector3(3, 0, 3);
        new Air(_physics, 0.5f, low, high with { Y = float.MaxValue }) { Ceiling = Sky }.Fill(town.Require("PlayerStart").Position + new Vector3(0, 0.6f, 0));
        foreach (var mission in MissionBook.All)
        {
            Place(mission.Model["models/".Length..^".glb".Length]);
        }

        const float leap = 2;
        var stands = new List<Collider>();
        _physics.FindInBox(new Vector3(0, Sky, (low.Z + high.Z) / 2), new Vector3(high.X - low.X - 10, 2 * leap, high.Z - low.Z - 10), Quaternion.Identity, Layers.All, Triggers.Ignore, stands);
        Assert.Empty(stands.Select(thing => thing.Object.Name));
    }

    private PlacedModel Place(string model)
    {
        var placed = _runtime.Scenes.Kept.PlaceLevel($"models/{model}.glb");
        _runtime.Frame(0.02f);
        return placed;
    }

    /// <summary>Finds out what is connected, by a grid of heads that fit.</summary>
    private sealed class Air(PhysicsWorld physics, float step, Vector3 low, Vector3 high)
    {
        private readonly Dictionary<(int X, int Y, int Z), int> _halls = [];
        private int _count;

        /// <summary>Nobody gets higher.</summary>
        public float Ceiling { get; init; } = float.MaxValue;

        /// <returns>The number of the hall that a place lies in, from 1; 0 if nobody fits there.</returns>
        public int Fill(Vector3 from)
        {
            var first = ((int)MathF.Round(from.X / step), (int)MathF.Round(from.Y / step), (int)MathF.Round(from.Z / step));
            if (_halls.TryGetValue(first, out var known) || !IsFree(first))
            {
                return known;
            }

            _halls[first] = ++_count;
            var open = new Queue<(int X, int Y, int Z)>([first]);
            while (open.TryDequeue(out var here))
            {
                foreach (var (x, y, z) in ((int, int, int)[])[(1, 0, 0), (-1, 0, 0), (0, 1, 0), (0, -1, 0), (0, 0, 1), (0, 0, -1)])
                {
                    var next = (here.X + x, here.Y + y, here.Z + z);
                    if (!_halls.ContainsKey(next) && IsFree(next))
                    {
                        var at = At(next);
                        Assert.True(Vector3.Max(at, low) == at && Vector3.Min(at, high) == at, $"Who starts at {from:0.0} gets out of the world at {at:0.0}");
                        _halls[next] = _count;
                        open.Enqueue(next);
                    }
                }
            }

            return _count;
        }

        private Vector3 At((int X, int Y, int Z) place) => new Vector3(place.X, place.Y, place.Z) * step;

        private bool IsFree((int X, int Y, int Z) place) =>
            At(place) is var at && at.Y < Ceiling && !physics.IsAnyInSphere(at, Head, Layers.All, Triggers.Ignore);
    }
}
