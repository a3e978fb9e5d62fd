using System.Diagnostics;
using System.Numerics;
using Engine.Navigation;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace Bench;

/// <summary>Evenings at the neighbour's: how often players of different habits get caught, and how he behaves himself.</summary>
internal static class SneakBench
{
    private const float LongestEvening = 150;

    /// <summary>Named among modes and habits: every evening leads in, up and out again, not only a part of the way.</summary>
    private const string WholeRound = "Round";

    private static readonly (string From, string To)[] Ways =
        [("GatesZone", "BrownKeySpot"), ("BrownKeySpot", "BrownKeyAttic"), ("BrownKeyAttic", "GatesZone")];

    /// <param name="only">Modes and habits; of which none is named, all are measured.</param>
    public static void Print(int evenings, params IReadOnlyList<string> only)
    {
        Console.WriteLine($"{"mode",-8}{"player",-10}{"caught",8}{"arrived",9}{"noticed",9}{"after s",9}{"gives up s",12}{"stuck",7}{"step ms",9}");
        foreach (var mode in Chosen(DifficultyMode.Normal, DifficultyMode.Hard, DifficultyMode.Insane))
        {
            foreach (var habit in Chosen(Enum.GetValues<Habit>()))
            {
                var sum = Measure(mode, habit, evenings, only.Contains(WholeRound));
                Console.WriteLine(
                    $"{mode,-8}{habit,-10}{Share(sum.Caught),8}{Share(sum.Arrived),9}{Share(sum.Noticed),9}{Mean(sum.NoticedAfter),9}{Mean(sum.GaveUpAfter),12}{sum.Stuck,7}{sum.Longest,9:0.0}");
                string Share(int count) => $"{100f * count / evenings:0} %";
            }
        }

        IEnumerable<T> Chosen<T>(params T[] all)
            where T : notnull => all.Any(IsNamed) ? all.Where(IsNamed) : all;

        bool IsNamed<T>(T one)
            where T : notnull => only.Contains(one.ToString());

        static string Mean(List<float> seconds) => seconds.Count == 0 ? "-" : $"{seconds.Average():0.0}";
    }

    private static Sum Measure(DifficultyMode mode, Habit habit, int evenings, bool isRound)
    {
        var sum = new Sum();
        Play? play = null;
        for (var i = 0; i < evenings; i++)
        {
            play ??= Enter(mode, sum);
            if (Spend(play, habit, i, isRound, sum))
            {
                // What follows a catch ends the visit.
                play.Dispose();
                play = null;
            }
        }

        play?.Dispose();
        return sum;
    }

    private static Play Enter(DifficultyMode mode, Sum sum)
    {
        var play = new Play(new PlayOptions());
        play.Do($"start Level1Night mode={mode}");
        play.Do("unlock");
        Policeman.Current!.SetActiveAi(false);
        play.Runtime.Log.Written += entry =>
        {
            sum.Stuck += entry.Message.Contains("is stuck") ? 1 : 0;
            if (Environment.GetEnvironmentVariable("SNEAK_LOG") is not null)
            {
                Console.WriteLine($"  {sum.Time,5:0.0} {entry.Message}");
            }
        };
        Neighbor.Current!.OnStateChanged += (_, state) =>
        {
            if (state is ChasePlayerState)
            {
                sum.Chased ??= sum.Time;
            }
            else if (state is not (WalkToDestinationState or JumpState or CatchPlayerState) && sum.Chased is { } since)
            {
                sum.GaveUpAfter.Add(sum.Time - since);
                sum.Chased = null;
            }
        };
        return play;
    }

    /// <returns>True if the player was caught.</returns>
    private static bool Spend(Play play, Habit habit, int evening, bool isRound, Sum sum)
    {
        var him = Neighbor.Current!;
        var (from, to) = Ways[evening % Ways.Length];
        var goals = new Queue<string>(isRound ? Ways.Select(way => way.To) : [to]);
        from = isRound ? Ways[0].From : from;
        var luck = new Random(evening);
        var route = him.GetPatrolPoints();
        var start = play.Scene.Require(habit == Habit.Still ? "BatteryFirstLiving1" : from).Position;
        // Nobody begins before his nose.
        var first = luck.Next(route.Count);
        while (Vector3.Distance(route[first].Position, start) < 9)
        {
            first = (first + 1) % route.Count;
        }

        him.SetPatrolPoints([.. route.Skip(first), .. route.Take(first)]);
        him.SetPosition(route[first].Position);
        him.Forget();
        him.Patrol();
        var player = PlayerControllerNew.Instance!;
        player.UnStopPlayer();
        NavWorld.Of(play.Runtime).FindNearest(start - Vector3.UnitY, 2, 1, out var ground);
        player.Object.Place(ground.Position, Quaternion.Identity);
        var burglar = new Burglar(play, habit);
        var goal = play.Scene.Require(goals.Dequeue()).Position;
        var noticed = false;
        sum.Chased = null;
        for (sum.Time = 0; sum.Time < LongestEvening * (isRound ? Ways.Length : 1); sum.Time += play.FrameSeconds)
        {
            var began = Stopwatch.GetTimestamp();
            var isThere = burglar.Go(goal);
            sum.Longest = Math.Max(sum.Longest, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            if (!noticed && him.CurrentState is ChasePlayerState)
            {
                noticed = true;
                sum.Noticed++;
                sum.NoticedAfter.Add(sum.Time);
            }

            if (him.CurrentState is CatchPlayerState)
            {
                sum.Caught++;
                return true;
            }

            if (isThere)
            {
                if (!goals.TryDequeue(out var next))
                {
                    sum.Arrived++;
                    break;
                }

                goal = play.Scene.Require(next).Position;
            }
        }

        play.Hands.Rest();
        return false;
    }

    private sealed class Sum
    {
        public int Caught, Arrived, Noticed, Stuck;
        public double Longest;
        public float Time;
        public float? Chased;

        public List<float> NoticedAfter { get; } = [];

        public List<float> GaveUpAfter { get; } = [];
    }
}
