using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using GoldenApples.Player;
using Playtest;

namespace Bench;

/// <summary>What the largest level costs, played as it is.</summary>
internal static class TownBench
{
    private const int Pictures = 120;
    private const float Minute = 60;

    /// <summary>Reads the level in a fresh window, and shows it.</summary>
    public static string Load()
    {
        using var runtime = new Runtime();
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { VerticalSync = false }));
        runtime.Use(new Renderer(runtime, window));
        var start = Stopwatch.GetTimestamp();
        runtime.PrepareLevel("models/levels/Level1.glb", Atmosphere.Day);
        var read = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var scene = runtime.Scenes.Kept;
        scene.PlaceLevel("models/levels/Level1.glb");
        var eye = scene.Create("Eye");
        eye.Place(new Vector3(0, 1.7f, 8), Turn.Yaw(180));
        eye.Add(new Camera());
        runtime.Frame(0.01f);
        return $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms, {read:0} of them beside the game";
    }

    /// <summary>The whole place in view.</summary>
    public static string Roof() => View("RoofEdge", "GatesZone");

    /// <summary>Everything that moves in the house lies behind its back wall.</summary>
    public static string Garden() => View("GardenBack", "BackDoor");

    public static string Steps()
    {
        using var play = Enter(new PlayOptions());
        play.Wait(Minute);
        var start = Stopwatch.GetTimestamp();
        play.Wait(Minute);
        return $"{Minute / Stopwatch.GetElapsedTime(start).TotalSeconds:0} × real time";
    }

    private static string View(string from, string to)
    {
        using var play = Enter(new PlayOptions { Window = true });
        PlayerControllerNew.Instance!.Object.Place(play.Scene.Require(from).Position + new Vector3(0, 0.1f, 0), Quaternion.Identity);
        play.Wait(1);
        play.Do($"look {to}");
        play.Wait(4);
        var best = double.MaxValue;
        for (var i = 0; i < Pictures; i++)
        {
            var start = Stopwatch.GetTimestamp();
            play.ShowFrame();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        var drawn = play.Run.Renderer!.Drawn;
        return $"{best:0.0} ms, {drawn.Calls} calls, {drawn.Triangles:N0} triangles";
    }

    private static Play Enter(PlayOptions options)
    {
        var play = new Play(options);
        play.Do("start Level1Day");
        return play;
    }
}
