/*
 * Flies a camera along every lane of a mission's track and looks for places where something hides
 * the race. The real camera's offsets and the vehicle's speed are read from the running scene,
 * then the racers are switched off so that only the surroundings can cover the view. At each lane
 * point Covered sends a grid of rays through the picture, and places that fail are gathered into
 * one message.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Racing;
using Playtest;

namespace GameTests.Racing;

public sealed class CorridorTests : IDisposable
{
    // Lines of sight across the picture and down.
    private const int Across = 12, Down = 7;

    // What may be covered by things nearer than one's own vehicle: a post that rushes by.
    private const float Most = 0.16f;

    // What is lower than this lies on the road.
    private const float Road = 0.5f;

    // So late the camera follows into a curve, in seconds.
    private const float Late = 0.18f;

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("Mission_1_4")]
    [InlineData("Mission_2_3")]
    [InlineData("Mission_3_3")]
    [InlineData("Mission_4_3")]
    public void Nothing_stands_between_the_camera_and_the_race(string mission)
    {
        _play.Do($"start {mission} game=missions mode=Ghost");
        _play.Wait(1);
        var scenes = _play.Runtime.Scenes.All;
        var follow = scenes.SelectMany(static scene => scene.OfType<CameraSmoothFollow>()).First();
        var track = scenes.SelectMany(static scene => scene.OfType<RacingHolder>()).First();
        // Needed below to turn the camera's delay into a distance.
        var speed = scenes.SelectMany(static scene => scene.OfType<VehicleView>()).First().Data.Speed;
        // Whoever races gives way.
        track.Object.Active = false;
        // Copied to an array first, as the loop changes the objects that the query runs over.
        foreach (var racer in scenes.SelectMany(static scene => scene.OfType<PathFollowerView>()).ToArray())
        {
            racer.Object.Active = false;
        }

        // Never draws: it only turns points of the picture into rays.
        var camera = _play.Scene.Create("Flight").Add(new Camera { Enabled = false, FieldOfView = 62 });
        var hidden = new List<string>();
        for (var i = 0; i < track.Lanes.Count; i++)
        {
            var lane = track.Lanes[i];
            for (var place = 0f; place < lane.Count; place++)
            {
                // The delay in lane points: at speed 20 with points 2 apart, 0.18 seconds are 3.6
                // units or 1.8 points. The camera stands by the present point but faces the way
                // the lane went that much earlier.
                var late = speed * Late / Vector3.Distance(lane.PointAt(place), lane.PointAt(place + 1));
                var (at, turn) = (lane.PointAt(place), Turn.LookAlong(lane.AheadAt(place - late)));
                var from = at + Vector3.Transform(follow.Behind, turn);
                camera.Object.Place(from, Turn.LookAlong(at + Vector3.Transform(follow.Ahead, turn) - from));
                var covered = Covered(camera, follow.Behind.Length(), at.Y + Road);
                // A place also fails when the straight line to the vehicle, 0.9 above the lane, is
                // blocked, however little else is covered.
                if (covered > Most || _play.Runtime.See(from, at + new Vector3(0, 0.9f, 0)) < 1)
                {
                    hidden.Add($"lane {i + 1}, {at.X:0} east, {-at.Z:0} north: {covered:P0}");
                }
            }
        }

        Assert.True(hidden.Count == 0, string.Join("\n", hidden));
    }

    /// <summary>
    /// Gives the covered share of 84 rays, each as long as the camera's distance from the vehicle.
    /// Thirteen covered rays are 0.155 and pass, fourteen are 0.167 and don't.
    /// </summary>
    private float Covered(Camera camera, float reach, float road)
    {
        var covered = 0;
        for (var i = 0; i < Across * Down; i++)
        {
            // Column and row come from one index, and the half aims at the middle of a cell: 13 is
            // column 1, row 1.
            var (from, along) = camera.RayAt(camera.PictureSize * new Vector2(((i % Across) + 0.5f) / Across, ((i / Across) + 0.5f) / Down));
            var to = from + (along * reach);
            covered += to.Y > road && _play.Runtime.See(from, to) < 1 ? 1 : 0;
        }

        return covered / (float)(Across * Down);
    }
}
