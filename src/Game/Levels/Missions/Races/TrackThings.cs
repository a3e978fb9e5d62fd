/*
 * Seats a rider on a vehicle and fills a race track with things to hit or collect. AddStreetThings
 * goes through the lanes and has AddThing build each thing, then adds the view that gives it its
 * effect. AddThing does the shared work: a child of the track with a look, a free place on the
 * lane and a body of the given size.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Racing;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Races;

/// <summary>Puts things onto tracks.</summary>
internal static class TrackThings
{
    private static readonly ParticleStyle Splinters = new()
    {
        Shape = ParticleShape.Square, Burst = 26, Life = new Vector2(0.4f, 0.9f), Speed = new Vector2(3, 8), Spread = 75, Pull = new Vector3(0, -12, 0),
        Room = new Vector3(1, 0.6f, 0.5f), Size = new Vector2(0.16f, 0.1f), Turning = 600, Start = Color.Hex("#c98242"), End = Color.Hex("#c98242"),
    };

    /// <summary>The boy, as he sits.</summary>
    public static SceneObject PlaceRider(this SceneObject vehicle, Vector3 seat)
    {
        var boy = vehicle.PlaceLook("characters/Player");
        boy.LocalPosition = seat;
        boy.Add(new ClipPlayer(vehicle.Runtime.LoadModel("models/characters/Clips.glb", "a race").Clips)).Play("Sit");
        return boy;
    }

    /// <summary>Boosters, puddles and crates, as many on each lane as the tuning says.</summary>
    public static void AddStreetThings(this RacingHolder track, MissionConfig config)
    {
        // The tuning counts per lane, so 2 boosters on 3 lanes make 6. A count of zero leaves that
        // kind out.
        for (var lane = 0; lane < track.Lanes.Count; lane++)
        {
            for (var i = 0; i < config.speedBoostersOnEachCircle; i++)
            {
                var thing = track.AddThing("SpeedBooster", "props/SpeedBooster", lane, new Vector3(1.6f, 0.6f, 1.6f));
                thing.Add(new SpeedBoosterView(config.speedUpMultiplier, config.boosterTimeDuration));
            }

            for (var i = 0; i < config.speedDebuffersOnEachCircle; i++)
            {
                var thing = track.AddThing("SpeedDebuffer", "props/SpeedDebuffer", lane, new Vector3(1.2f, 0.6f, 1.2f));
                // Puddles last as long as boosters, since both read boosterTimeDuration; tuning
                // one changes the other.
                thing.Add(new SpeedDebufferView(config.decreaseSpeedMultiplier, config.boosterTimeDuration));
            }

            for (var i = 0; i < config.obstaclesOnEachCircle; i++)
            {
                var thing = track.AddThing("SimpleObstacle", "props/Obstacle", lane, new Vector3(1.4f, 1.4f, 0.8f), blocks: true);
                // The first child is the look, because AddThing places it before anything else is
                // added to the thing.
                thing.Add(new SimpleObstacleView(thing.Children[0], Splinters, Clips.HitObstacle));
            }
        }
    }

    /// <param name="room">What of it can be touched.</param>
    /// <inheritdoc cref="RacingHolder.FindGap" path="/param"/>
    public static SceneObject AddThing(this RacingHolder track, string name, string model, int lane, Vector3 room, float scale = 1, bool blocks = false)
    {
        var thing = track.Object.CreateChild(name);
        thing.PlaceLook(model, scale);
        // Here blocks only affects the search for a gap; how the thing reacts to a hit comes from
        // the view its caller adds.
        track.Place(thing, lane, track.FindGap(blocks));
        thing.Add(new TrackBody(room));
        return thing;
    }
}
