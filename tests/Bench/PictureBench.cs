/*
 * Measures start, loading and drawing, each in a child process. Rows starts this same program
 * again through Ask, with one word for what to measure; the child hands the word to Measure and
 * prints the result, which Ask reads and Rows puts into the table. Where several places are
 * measured, the child prints a line for each, with a colon and a space between name and figures.
 * Start and Yard do their measuring here, the others are passed on to TownBench and RaceBench.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using GoldenApples.App;
using GoldenApples.Common;

namespace Bench;

/// <summary>What pictures cost. A process has one window only, so every measurement gets a process of its own.</summary>
internal static class PictureBench
{
    /// <summary>
    /// The best of these rounds counts, each averaged over its frames, so that one disturbance
    /// doesn't spoil the result.
    /// </summary>
    private const int Rounds = 12;
    private const int FramesInRound = 15;

    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        if (!GameWindow.HasScreen)
        {
            // Without a screen no window can open, so one row says so and no child is started.
            yield return ("pictures", "no screen here", "");
            yield break;
        }

        yield return ("from start to first picture", Ask("start"), "1000 ms");
        foreach (var (name, _) in RaceBench.Tracks)
        {
            yield return ($"{name}, a lap in a window", Ask(name), "33 ms, 150 calls");
        }

        yield return ("the yard at 1280 × 720", Ask("yard"), "33 ms, 0 bytes");
        // Mesa's driver can leave out all drawing; what remains is the engine's own work.
        yield return ("of that the engine itself (with Mesa)", Ask("yard", ("GALLIUM_NOOP", "1")), "2 ms");
        yield return ("the town, from its file to the first picture", Ask("town"), "2000 ms");
        foreach (var hour in (string[])["day", "night"])
        {
            foreach (var place in Ask(hour).Split('\n'))
            {
                // Takes the text before the first separator as the name and that after the last as
                // the figures. A failed child's message has no separator, so it appears whole in
                // both columns.
                yield return ($"the town by {hour}, {place.Split(": ")[0]}", place.Split(": ")[^1], "33 ms, 150 calls, 400,000 triangles");
            }
        }

        foreach (var place in Ask("below").Split('\n'))
        {
            yield return ($"the basement, {place.Split(": ")[0]}", place.Split(": ")[^1], "33 ms, 150 calls, 400,000 triangles");
        }

        foreach (var place in Ask("mars").Split('\n'))
        {
            yield return ($"Mars, {place.Split(": ")[0]}", place.Split(": ")[^1], "33 ms, 150 calls, 400,000 triangles");
        }
    }

    /// <summary>Measures one thing in this process, and tells it.</summary>
    public static string Measure(string what) => what switch
    {
        "start" => Start(),
        "town" => TownBench.Load(),
        "speed" => TownBench.Steps(),
        "day" => TownBench.Look(isNight: false),
        "night" => TownBench.Look(isNight: true),
        "below" => TownBench.LookBelow(),
        _ when what.StartsWith("Mission", StringComparison.Ordinal) => RaceBench.Look(what),
        "mars" => TownBench.LookOnMars(),
        _ => Yard(),
    };

    private static string Ask(string what, params (string Name, string Value)[] settings)
    {
        // The word has to reach the child as a single argument, so it must not contain spaces, nor
        // be one of the commands that Program handles before it measures pictures.
        var start = new ProcessStartInfo(Environment.ProcessPath!, what) { RedirectStandardOutput = true };
        // Under the dotnet host the process path is the host and not this program, so the assembly
        // has to come first among the arguments.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
        {
            start.ArgumentList.Clear();
            start.Arguments = $"\"{typeof(PictureBench).Assembly.Location}\" {what}";
        }

        foreach (var (name, value) in settings)
        {
            start.Environment[name] = value;
        }

        using var process = Process.Start(start)!;
        // Reads to the end before waiting. The other way round, a child that fills the pipe would
        // wait for its reader, and both would stand still.
        var output = process.StandardOutput.ReadToEnd().Trim();
        process.WaitForExit();
        return process.ExitCode == 0 ? output : $"failed with {process.ExitCode}";
    }

    private static string Start()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        // The block closes the run before its folder is deleted, so that no file in it is still
        // held open by the run.
        using (var run = new GameRun(new RuntimeOptions { DataFolder = folder, LoadInBackground = true }, folder, new WindowOptions()))
        {
            run.Host.Start(GameVariant.Story);
            run.Runtime.Frame(0.01f);
        }

        // Counts from the start of the process, so loading .NET is included, which a stopwatch
        // started here would miss.
        var time = DateTime.Now - Process.GetCurrentProcess().StartTime;
        Directory.Delete(folder, recursive: true);
        return $"{time.TotalMilliseconds:0} ms";
    }

    private static string Yard()
    {
        using var runtime = new Runtime();
        // With vertical sync each frame would wait for the screen, and the wait would be measured
        // instead of the work.
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { VerticalSync = false }));
        runtime.Use(new Renderer(runtime, window));
        var scene = runtime.Scenes.Kept;
        scene.PlaceLevel("models/levels/Yard.glb");
        for (var i = 0; i < 3; i++)
        {
            scene.PlaceModel("models/characters/Neighbour.glb").Root.Position = new Vector3((i * 2) - 2, 0, 2);
        }

        var eye = scene.Create("Eye");
        eye.Position = new Vector3(0, 1.7f, -12);
        eye.Add(new Camera());
        // Tiered compilation has to come to rest first.
        Frames(runtime, 60);
        // Both begin at the largest value, so the first round replaces them. Each keeps its own
        // minimum, so they may come from different rounds.
        var (best, bytes) = (double.MaxValue, long.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            Frames(runtime, FramesInRound);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / FramesInRound);
            bytes = Math.Min(bytes, (GC.GetAllocatedBytesForCurrentThread() - before) / FramesInRound);
        }

        return $"{best:0.0} ms, {bytes} bytes";
    }

    private static void Frames(Runtime runtime, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The game's time goes on by a sixtieth of a second however long the frame really
            // takes, so each run simulates the same time.
            runtime.Frame(1f / 60);
        }
    }
}
