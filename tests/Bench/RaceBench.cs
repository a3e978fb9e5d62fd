/*
 * Plays racing missions to find faults in long random driving, to see how slower reactions change
 * a race, and to time frames with and without a window. Everything but the simulated races comes
 * through Enter, which gets a play past its opening, then undoes the quest and stops the timer, so
 * that neither ends the run. Whoever opens a play disposes of it, and each parallel job has its
 * own. Lengths are in seconds of game time, while costs are taken from the Stopwatch.
 */
using System.Diagnostics;
using GoldenApples.Chapters;
using GoldenApples.Racing;
using GoldenApples.Scenes;
using Playtest;

namespace Bench;

/// <summary>What races cost, and whether their lanes hold whatever is done on them.</summary>
internal static class RaceBench
{
    private const int Cores = 4;
    private const float Lap = 30;

    // The train is faster with each lap, and nobody rides it for longer.
    private const float LongestRide = 300;

    // Each with what somebody does there who doesn't care.
    public static IReadOnlyList<(string Mission, string Deed)> Tracks { get; } =
        [("Mission_1_1", "ride"), ("Mission_1_4", "steer"), ("Mission_2_3", "steer"), ("Mission_3_3", "steer"), ("Mission_4_3", "steer")];

    /// <summary>Hours of random steering on each track, with all who race there.</summary>
    public static void Print(float hours)
    {
        // Rows appear as tracks finish, not in the order of Tracks, because the query neither asks
        // for order nor buffers.
        foreach (var row in Tracks.AsParallel().WithDegreeOfParallelism(Cores).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(track =>
        {
            // Only the ride is cut into pieces. Any other deed gets a stretch longer than all that
            // is left, so its loop runs once.
            var (start, stretch) = (Stopwatch.GetTimestamp(), track.Deed == "ride" ? LongestRide : float.MaxValue);
            try
            {
                var seed = 1;
                // Half an hour is 1800 s: the ride takes six plays of 300 s with seeds 1 to 6, the
                // others one play of 1800 s with seed 1.
                for (var left = hours * 3600; left > 0; left -= stretch)
                {
                    using var play = Enter(new PlayOptions(), track.Mission);
                    play.Do(FormattableString.Invariant($"{track.Deed} {MathF.Min(left, stretch)} seed={seed++}"));
                }
            }
            catch (PlayException error)
            {
                // A fault ends the work on this track alone; the other tracks go on and print
                // their rows.
                return $"{track.Mission}: {error.Message}";
            }

            // The clock also ran while plays were opened, so the ride pays for that once per
            // stretch. One hour done in 36 s gives 100.
            return $"{track.Mission}: {hours} h without a fault, {hours * 3600 / Stopwatch.GetElapsedTime(start).TotalSeconds:0} × real time";
        }))
        {
            Console.WriteLine(row);
        }
    }

    /// <summary>What becomes of drivers who need longer and longer to press a key: who wins, how soon, and what it costs him.</summary>
    public static void PrintDrivers(int races)
    {
        foreach (var mission in (string[])["Mission_1_4", "Mission_2_3", "Mission_4_3"])
        {
            foreach (var reaction in (float[])[0.2f, 0.45f, 0.7f])
            {
                var ends = Enumerable.Range(1, races).AsParallel().WithDegreeOfParallelism(Cores).Select(seed => Drive(mission, reaction, seed)).ToArray();
                // Needs at least one race, since the average of hearts lost throws on an empty
                // list. Without a winner the time reads 0. A win after 120 s counts both as a win
                // and as too late.
                Console.WriteLine($"{mission}, {reaction} s: {ends.Count(static end => end.Won)} of {races} win, in {ends.Where(static end => end.Won).Select(static end => end.Seconds).DefaultIfEmpty().Average():0} s, {ends.Average(static end => end.Hurt):0.0} hearts lost, {ends.Count(static end => end.Seconds >= 120)} too late");
            }
        }
    }

    /// <summary>
    /// The seed goes into the start command, so each race of a row gets another one, and the same
    /// seeds return for every reaction time.
    /// </summary>
    private static (bool Won, float Seconds, int Hurt) Drive(string mission, float reaction, int seed)
    {
        using var play = new Play(new PlayOptions());
        play.Do($"start {mission} game=missions seed={seed}");
        play.Do("click Skip");
        play.Wait(1);
        if (mission == "Mission_1_4")
        {
            play.Wait(5.5f);
            play.Do("press A");
        }

        var (driver, vehicle) = (new Driver(play, reaction: reaction), play.Scene.OfType<VehicleView>().First());
        var (hurt, seconds, health) = (0, 0f, vehicle.Data.Health.Value);
        for (; !driver.IsOver && seconds < 180; seconds += play.FrameSeconds)
        {
            driver.Steer();
            // Adds up losses only: health going 3, 2, 3, 2 makes two hearts, though just one is
            // missing at the end.
            hurt += Math.Max(0, health - vehicle.Data.Health.Value);
            health = vehicle.Data.Health.Value;
        }

        return (health > 0 && vehicle.Data.Victims.IsFull, seconds, hurt);
    }

    /// <summary>
    /// Tracks are played lazily, one after the other, as the caller takes the rows. The first lap
    /// is a warm-up and only the second is measured; memory counts for this thread alone.
    /// </summary>
    public static IEnumerable<(string What, string Measured, string Aim)> Rows() => Tracks.Select(static track =>
    {
        using var play = Enter(new PlayOptions(), track.Mission);
        play.Wait(Lap);
        var (bytes, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        play.Wait(Lap);
        var frames = Lap / play.FrameSeconds;
        return ($"{track.Mission} without a window", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames:0.00} ms, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / frames:0} bytes", "0.4 ms, 0 bytes");
    });

    /// <summary>Once around in a window: the usual frame, the quickest, the slowest but for one in a hundred, and what is drawn at most.</summary>
    public static string Look(string mission)
    {
        using var play = Enter(new PlayOptions { Window = true }, mission);
        for (var i = 0; i < 200; i++)
        {
            play.ShowFrame();
        }

        var (times, calls, triangles) = (new List<double>(), 0, 0);
        for (var time = 0f; time < Lap; time += play.FrameSeconds)
        {
            var start = Stopwatch.GetTimestamp();
            play.ShowFrame();
            // The maxima below are kept apart, so the calls and triangles reported may stem from
            // different frames.
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            (calls, triangles) = (Math.Max(calls, play.Run.Renderer!.Drawn.Calls), Math.Max(triangles, play.Run.Renderer.Drawn.Triangles));
        }

        // The picks below rely on this order. Of 1500 frames they take number 750 and number 1485,
        // counted from 0, which leaves 14 slower ones out.
        times.Sort();
        return $"{times[times.Count / 2]:0.0} ms, {times[0]:0.0} at best, {times[times.Count * 99 / 100]:0.0} at worst, {calls} calls, {triangles:N0} triangles";
    }

    /// <summary>On the track, with nothing that could be won or lost.</summary>
    private static Play Enter(PlayOptions options, string mission)
    {
        var play = new Play(options);
        play.Do($"start {mission} game=missions");
        play.Do("click Skip");
        play.Wait(1);
        var context = play.Scene.OfType<SceneServices>().First().Context;
        var chapter = context.Resolve<ChaptersController>().CurrentChapter!;
        if (mission == "Mission_1_1")
        {
            play.Do("reach Mission_1_1Enrage");
            play.Wait(3);
        }
        else
        {
            // The countdown and the first lesson.
            play.Wait(6);
            play.Do("press A");
            play.Wait(4);
        }

        // Comes after the waits, because the quest to undo is the one current by then, not the one
        // at the start.
        chapter.CurrentQuest!.Undo();
        context.Resolve<MissionTimer>().Stop();
        return play;
    }
}
