/*
 * Moves a small kinematic sphere along the X axis through trigger boxes and compares what its
 * TargetTriggersInteractor reports with what is expected. Zone lays a box between two X values,
 * Walk sets the walker down and runs a few frames, and the handlers write each event into _told in
 * the order it arrives. Four of the events are static, so they are shared beyond one test and have
 * to be let go in Dispose.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Player;

namespace GameTests.World;

/// <summary>A walker passes through zones that lie along a line, and his tracker tells where he is.</summary>
public sealed class ZoneTests : IDisposable
{
    private readonly Runtime _runtime = new();
    private readonly TargetTriggersInteractor _tracker = new();
    private readonly SceneObject _walker;
    private readonly List<string> _told = [];

    public ZoneTests()
    {
        _runtime.Use(new PhysicsWorld(_runtime)).Gravity = Vector3.Zero;
        _walker = _runtime.Scenes.Kept.Create("walker");
        _walker.Add(new SphereCollider { Radius = 0.1f });
        _walker.Add(new Body { IsKinematic = true });
        _walker.Add(_tracker);
        // This event belongs to the tracker itself and ends with it, unlike the static ones below.
        _tracker.OnPlayerWalkToLocation += location => _told.Add($"walks to {location}");
        TargetTriggersInteractor.OnPlayerEnterNewLocation += Enter;
        TargetTriggersInteractor.OnPlayerExitLocation += Leave;
        TargetTriggersInteractor.OnPlayerEnterTrigerLocation += EnterSeen;
        TargetTriggersInteractor.OnPlayerExitTrigerLocation += LeaveSeen;
    }

    /// <summary>
    /// Each static subscription of the constructor is undone here. One left behind would keep this
    /// instance alive and write other trackers' events into its list.
    /// </summary>
    public void Dispose()
    {
        TargetTriggersInteractor.OnPlayerEnterNewLocation -= Enter;
        TargetTriggersInteractor.OnPlayerExitLocation -= Leave;
        TargetTriggersInteractor.OnPlayerEnterTrigerLocation -= EnterSeen;
        TargetTriggersInteractor.OnPlayerExitTrigerLocation -= LeaveSeen;
        _runtime.Dispose();
    }

    [Theory]
    [InlineData(Const.CITY_AREA, Locations.City, false)]
    [InlineData(Const.FULL_HOUSE_AREA, Locations.House, false)]
    [InlineData(Const.YARD_AREA, Locations.Yard, true)]
    [InlineData(Const.MissionsZone, Locations.MissionsZone, true)]
    [InlineData("Umbrella", Locations.None, false)]
    public void Broad_places_are_remembered_and_some_expose_the_player(string tag, Locations place, bool seen)
    {
        // The zone reaches from 1 to 2, so 1.5 is its middle and 3 is well outside.
        Zone(tag, 1, 2);
        Walk(1.5f);
        Assert.Equal(place, _tracker.GetCurrentLocation);
        Assert.Equal(seen, _tracker.IsInTriggerLocations());
        Walk(3);
        Assert.Equal(Locations.None, _tracker.GetCurrentLocation);
        string[] all = ["enters", "enters into sight", "leaves", "leaves sight"];
        // Three outcomes: an unknown tag tells nothing, a covered place tells two events, and a
        // place that exposes the player tells all four in this order.
        Assert.Equal(place == Locations.None ? [] : seen ? all : ["enters", "leaves"], _told);
    }

    [Fact]
    public void Who_leaves_one_of_two_overlapping_zones_is_still_there()
    {
        Zone(Const.YARD_AREA, 1, 3);
        Zone(Const.YARD_AREA, 2, 4);
        // At 2.5 the walker is in both zones, at 3.5 only in the second. The tag must hold until
        // the last zone is left, and each event is told once, not once per zone.
        Walk(2.5f);
        Walk(3.5f);
        Assert.True(_tracker.IsInLocation(Const.YARD_AREA));
        Walk(5);
        Assert.False(_tracker.IsInLocation(Const.YARD_AREA));
        Assert.Equal(["enters", "enters into sight", "leaves", "leaves sight"], _told);
    }

    [Fact]
    public void Buildings_tell_when_somebody_walks_in_and_the_house_also_when_he_walks_out()
    {
        Zone(Const.HOUSE_AREA, 1, 2);
        Zone(Const.BARN_AREA, 3, 4);
        Walk(1.5f);
        Assert.True(_tracker.IsInHouse);
        Walk(3.5f);
        Assert.False(_tracker.IsInHouse);
        Walk(5);
        // Going from the house to the barn tells City in between, but leaving the barn at the end
        // adds nothing.
        Assert.Equal(["walks to House", "walks to City", "walks to Barn"], _told);
    }

    [Fact]
    public void Areas_of_the_base_are_told_only_when_they_change()
    {
        Zone(Const.HUB_ZONE_AREA, 1, 2);
        Zone(Const.HUB_ZONE_AREA, 3, 4);
        Zone(Const.SHIP_ZONE_AREA, 5, 6);
        // Four walks give three messages: 3.5 is another box of the same area as 1.5, so that step
        // stays silent.
        foreach (var place in (float[])[1.5f, 3.5f, 5.5f, 3.5f])
        {
            Walk(place);
        }

        Assert.Equal(["walks to Hub", "walks to Ship", "walks to Hub"], _told);
        Assert.True(_tracker.IsLastInfoEquals(Locations.Hub));
    }

    /// <summary>
    /// From 1 to 2 gives a centre of 1.5 and a width of 1. The box is centred on the axis, so the
    /// walker meets it at its middle height.
    /// </summary>
    private void Zone(string tag, float from, float to)
    {
        var zone = _runtime.Scenes.Kept.Create(tag);
        zone.Tag = tag;
        zone.Position = new Vector3((from + to) / 2, 0, 0);
        zone.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(to - from, 1, 1) });
    }

    /// <summary>
    /// The walker jumps and does not glide, so zones lying between the two places are never
    /// touched. The frames give physics time to notice the new overlaps before a test asks.
    /// </summary>
    private void Walk(float to)
    {
        _walker.Position = new Vector3(to, 0, 0);
        for (var i = 0; i < 3; i++)
        {
            _runtime.Frame(0.02f);
        }
    }

    private void Enter() => _told.Add("enters");

    private void Leave() => _told.Add("leaves");

    private void EnterSeen() => _told.Add("enters into sight");

    private void LeaveSeen() => _told.Add("leaves sight");
}
