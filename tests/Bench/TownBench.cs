/*
 * Measures the big levels: how long one takes to load, how long pictures take from chosen places,
 * how fast the game runs without a window, and what hundreds of dropped things add. Apart from
 * loading, which builds its own runtime and window, each measurement starts a play through Enter
 * and disposes of it at the end. Timings are repeated and the least is kept, as other work on the
 * machine can only make them longer. Where directions are compared, the slowest of these least
 * times is reported.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace Bench;

/// <summary>What the largest levels cost, played as they are.</summary>
internal static class TownBench
{
    /// <summary>
    /// Has to divide 360 evenly, as the angle between directions is a whole number: 8 gives 45
    /// degrees, but 7 would give 51 and so an eighth direction at 357.
    /// </summary>
    private const int Directions = 8;
    private const int Pictures = 30;
    private const int WarmUp = 300;
    private const float Minute = 60;
    private const int Minutes = 5;

    /// <summary>
    /// Down is how far the view drops for each metre ahead: 0 looks level, 0.5 about 27 degrees
    /// downward.
    /// </summary>
    private static readonly (string Name, string Marker, float Down)[] Places =
    [
        ("street", "GatesZone", 0), ("garden", "GardenBack", 0), ("roof", "RoofEdge", 0.5f),
    ];

    private static readonly (string Name, string Marker, float Down)[] BasementPlaces =
    [
        ("gallery", "ProbeGallery1", 0.4f), ("laboratory", "ProbeLaboratory1", 0), ("sewers", "ProbeSewage2", 0.1f), ("portal hall", "ProbePortal1", 0),
    ];

    private static readonly (string Name, string Marker, float Down)[] MarsPlaces =
    [
        ("quarters", "PlayerStart", 0), ("hub", "HubMiddle", 0), ("corridor", "CorridorWest", 0), ("bridge", "BridgeMiddle", 0), ("greenhouse", "GreenhouseMiddle", 0),
        ("greenhouse from above", "GreenhouseGallery", 0.3f), ("ship", "ShipFloor", 0), ("ship from above", "ShipGallery", 0.3f),
    ];

    /// <summary>Reads the level in a fresh window, and shows it.</summary>
    public static string Load()
    {
        using var runtime = new Runtime();
        // With vertical sync a frame could wait for the screen, and that wait would count as cost.
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { VerticalSync = false }));
        runtime.Use(new Renderer(runtime, window));
        // Starts once window and renderer exist, so opening them isn't part of the result.
        var start = Stopwatch.GetTimestamp();
        runtime.PrepareLevel("models/levels/Town.glb", Atmosphere.Day);
        var read = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var scene = runtime.Scenes.Kept;
        scene.PlaceLevel("models/levels/Town.glb");
        var eye = scene.Create("Eye");
        eye.Place(new Vector3(0, 1.7f, 8), Turn.Yaw(180));
        eye.Add(new Camera());
        // The first frame belongs to the total, which therefore ends when the level has been
        // through a whole frame and not when it has merely been read.
        runtime.Frame(0.01f);
        return $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms, {read:0} of them beside the game";
    }

    /// <summary>Looks around from each place, and tells the direction that takes longest.</summary>
    public static string Look(bool isNight) => Look(isNight ? "Level1Night mode=Ghost" : "Level1Day mode=Ghost", Places);

    public static string LookBelow() => Look("Level2 mode=Ghost", BasementPlaces);

    public static string LookOnMars() => Look("Level3 mode=Ghost", MarsPlaces);

    private static string Look(string level, (string Name, string Marker, float Down)[] places)
    {
        using var play = Enter(new PlayOptions { Window = true }, level);
        if (!level.StartsWith(Const.LEVEL_1, StringComparison.Ordinal))
        {
            // Whoever comes there the first time gets to see a film.
            play.Wait(2);
            play.Do("click Skip");
            play.Wait(1);
        }

        // Tiered compilation has to come to rest first.
        for (var i = 0; i < WarmUp; i++)
        {
            play.ShowFrame();
        }

        return string.Join('\n', places.Select(place => $"{place.Name}: {LookAround(play, place.Marker, place.Down)}"));
    }

    /// <summary>
    /// Plays five minutes of game time without a window and keeps the quickest, so a first minute
    /// slowed by compiling doesn't spoil the result. A minute done in half a second gives 120.
    /// </summary>
    public static string Steps()
    {
        using var play = Enter(new PlayOptions(), "Level1Day");
        var best = double.MaxValue;
        for (var i = 0; i < Minutes; i++)
        {
            var start = Stopwatch.GetTimestamp();
            play.Wait(Minute);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        return $"{Minute / best:0} × real time";
    }

    /// <summary>What many things cost that nobody touches, in processor time.</summary>
    public static string Lying()
    {
        const int things = 300;
        ItemType[] kinds = [ItemType.Apple, ItemType.Battery, ItemType.Pumpkin, ItemType.Saw, ItemType.SoundTrap, ItemType.PaperRoll];
        using var play = Enter(new PlayOptions(), "Level1Day mode=Ghost");
        // Lets the level settle before the first measurement; the same wait comes again after the
        // dropping, so both are taken under like conditions.
        play.Wait(2 * Minute);
        var before = Step();
        var belongings = play.Scene.OfType<SceneServices>().Single().Context.Resolve<ItemsReferencesMediator>();
        for (var i = 0; i < things; i++)
        {
            if (i % 10 == 0)
            {
                // Moves on after every ten things, to 30 spots in three rows of ten. The divisions
                // are whole: things 250 to 259 have column 5 and row 2, so they fall at x = 0, z =
                // -13.
                PlayerControllerNew.Instance!.Object.Position = new Vector3(-9 + (i / 10 % 10 * 1.8f), 0.1f, -10 - (i / 100 * 1.5f));
                play.Wait(0.2f);
            }

            // Things are added and dropped one at a time, so the inventory needn't hold all 300.
            // The six kinds take turns, 50 of each.
            var thing = belongings.AddToInventory(kinds[i % kinds.Length]);
            belongings.DropItem(belongings.GetItem(thing)!, forceThrow: true);
        }

        play.Wait(2 * Minute);
        return $"{Step():0.00} ms a step, {before:0.00} without them";

        double Step()
        {
            // Wait takes seconds, so the count is turned into game time and the cost divided by it
            // again. Processor time covers all threads of the process, and leaves out time spent
            // waiting.
            const int steps = 1500;
            var best = double.MaxValue;
            for (var i = 0; i < 3; i++)
            {
                var start = Environment.CpuUsage.TotalTime;
                play.Wait(steps * play.FrameSeconds);
                best = Math.Min(best, (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / steps);
            }

            return best;
        }
    }

    /// <summary>
    /// Gives the cost of the worst direction, each judged by its quickest picture of 30, so that
    /// one chance delay doesn't decide which is worst.
    /// </summary>
    private static string LookAround(Play play, string marker, float down)
    {
        PlayerControllerNew.Instance!.Object.Position = play.Scene.Require(marker).Position + new Vector3(0, 0.1f, 0);
        // Gives the player time to come to rest, as he was put a little above the marker.
        play.Wait(2);
        var worst = (Time: 0d, Drawn: default(DrawnCount));
        for (var toward = 0; toward < 360; toward += 360 / Directions)
        {
            // A point ahead of the camera, read anew for each direction because turning the player
            // may move it.
            var at = play.Runtime.Single<Stage>().MainCamera!.Object.Position + Vector3.Transform(new Vector3(0, -down, 1), Turn.Yaw(toward));
            // Invariant, because a decimal comma would be mistaken for the commas between the
            // coordinates.
            play.Do(FormattableString.Invariant($"look {at.X},{at.Y},{at.Z}"));
            var best = double.MaxValue;
            for (var i = 0; i < Pictures; i++)
            {
                var start = Stopwatch.GetTimestamp();
                play.ShowFrame();
                best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            if (best > worst.Time)
            {
                // The count is that of the last picture in this direction, not necessarily of the
                // quickest.
                worst = (best, play.Run.Renderer!.Drawn);
            }
        }

        return $"{worst.Time:0.0} ms, {worst.Drawn.Calls} calls, {worst.Drawn.Triangles:N0} triangles";
    }

    private static Play Enter(PlayOptions options, string level)
    {
        var play = new Play(options);
        play.Do($"start {level}");
        return play;
    }
}
