using System.Numerics;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace Bench;

/// <summary>The neighbour's life, with everybody else about: whether he ever gets stuck, and what thinking costs.</summary>
internal static class LifeBench
{
    private const int Cores = 4;
    private const float Minute = 60;

    // All over his ground, and up to the attic.
    private static readonly string[] Chase = ["Patrol4", "BrownKeyAttic", "Patrol6", "GardenBack", "GatesZone"];

    private static readonly string[] Levels = ["Level1Day", "Level1Night", "Level2", "Level3"];

    /// <summary>Hours of his life, wherever he lives and at each difficulty, while nobody bothers him.</summary>
    public static void Print(float hours)
    {
        var lives = (
            from level in Levels
            from mode in Enum.GetValues<DifficultyMode>()
            select (Level: level, Mode: mode)).ToList();
        Console.WriteLine($"{"level",-13}{"mode",-8}{"hours",6}{"stuck",7}{"stood still",13}");
        foreach (var row in lives.AsParallel().WithDegreeOfParallelism(Cores)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(life => Live(life.Level, life.Mode, hours / lives.Count)))
        {
            Console.WriteLine(row);
        }
    }

    /// <summary>What one step costs while he is after somebody who is always elsewhere.</summary>
    public static string Steps()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level1Night");
        play.Do("unlock");
        play.Do($"send Neighbor {Chase[0]}");
        var (him, player) = (Neighbor.Current!, PlayerControllerNew.Instance!);
        him.SetDetectDistance(100);
        List<double> steps = [];
        RulesClock.StartIn(play.Scene, steps);
        for (var (time, at) = (0f, 1); time < 2 * Minute; time += play.FrameSeconds)
        {
            var place = play.Scene.Require(Chase[at % Chase.Length]).Position;
            at += Vector3.Distance(him.Object.Position, place) < 4 ? 1 : 0;
            // Never twice at the same place, so that each step asks for a new way.
            var (sin, cos) = MathF.SinCos(time * 5);
            player.Object.Position = place + new Vector3(sin * 0.3f, 0.1f, cos * 0.3f);
            him.SetTarget(player);
            him.StartWalkToNoise(player.Object.Position, 3, isSomebody: true);
            play.Frame();
        }

        // While it runs the code becomes faster; the second half is what players get.
        var late = steps.Skip(steps.Count / 2).ToList();
        return $"{late.Average():0.00} ms, {late.Max():0.0} at worst";
    }

    private static string Live(string level, DifficultyMode mode, float hours)
    {
        using var play = new Play(new PlayOptions());
        play.Do($"start {level} mode={mode} seed={(int)mode + 1}");
        play.Do("unlock");
        List<string> stuck = [];
        play.Runtime.Log.Written += entry =>
        {
            if (entry.Message.Contains("is stuck"))
            {
                stuck.Add(entry.Message);
            }
        };
        var him = Neighbor.Current!;
        if (!him.Object.Active)
        {
            him.SetActiveAi(true);
            him.IsIgnorePlayer = true;
        }

        var (place, stood, longest) = (Vector3.Zero, 0, 0);
        for (var second = 0; second < hours * 3600; second++)
        {
            play.Wait(1);
            stood = Vector3.Distance(place, him.Object.Position) < 0.3f ? stood + 1 : 0;
            place = stood == 0 ? him.Object.Position : place;
            longest = Math.Max(longest, stood);
        }

        return $"{level,-13}{mode,-8}{hours,6:0.0}{stuck.Count,7}{longest + " s",13}  {string.Join("; ", stuck.Distinct())}";
    }
}
