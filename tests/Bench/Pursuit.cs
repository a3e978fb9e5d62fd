using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace Bench;

/// <summary>
/// The neighbour sees somebody in his house or garden, so many metres away; who runs then with some sense: away from him,
/// around corners, out through the gate. Either he is caught, or the chase ends without him.
/// </summary>
internal static class PursuitBench
{
    private const int Cores = 8;

    // After so many the neighbour's evening begins anew.
    private const int Meetings = 30;

    /// <param name="only">Modes, places and runners; of which none is named, all are measured.</param>
    public static void Print(int runs, params IReadOnlyList<string> only)
    {
        Console.WriteLine($"{"mode",-8}{"where",14}{"runner",10}{"from m",7}{"escapes",9}{"caught",8}{"runs on",9}{"lasts s",9}{"caught after s",16}");
        var cells =
            from mode in Chosen(DifficultyMode.Normal, DifficultyMode.Hard, DifficultyMode.Insane)
            from scenery in Chosen(Enum.GetValues<Scenery>())
            from far in new[] { 8, 4 }
            from runner in Chosen(Enum.GetValues<Runner>())
            select (Mode: $"{mode}", Where: scenery, Runner: runner, Far: far);
        foreach (var row in cells.AsParallel().AsOrdered().WithDegreeOfParallelism(Cores)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(cell => Measure(cell.Mode, cell.Where, cell.Runner, cell.Far, runs)))
        {
            Console.WriteLine(row);
        }

        IEnumerable<T> Chosen<T>(params T[] all)
            where T : notnull => all.Any(IsNamed) ? all.Where(IsNamed) : all;

        bool IsNamed<T>(T one)
            where T : notnull => only.Contains(one.ToString());
    }

    private static string Measure(string mode, Scenery where, Runner runner, int far, int runs)
    {
        var ends = Enumerable.Range(0, runs).Chunk(Meetings).SelectMany(evening =>
        {
            using var pursuit = new Pursuit(mode);
            return evening.Select(i => pursuit.Run(where, runner, far, i)).ToList();
        }).ToList();
        return $"{mode,-8}{where,14}{runner,10}{far,7}{Share(Outcome.Escaped),9}"
            + $"{Share(Outcome.Caught),8}{Share(Outcome.RunsOn),9}{Mean(Outcome.Escaped),9}{Mean(Outcome.Caught),16}";

        string Share(Outcome outcome) => $"{100f * ends.Count(e => e.Outcome == outcome) / runs:0} %";

        string Mean(Outcome outcome) => $"{ends.Where(e => e.Outcome == outcome).Select(e => e.Seconds).DefaultIfEmpty().Average():0.0}";
    }
}

/// <summary>Where they meet.</summary>
internal enum Scenery
{
    House,

    /// <summary>There, too, and the player shuts doors behind him.</summary>
    HouseShutting,

    Garden,
}

/// <summary>Who runs.</summary>
internal enum Runner
{
    /// <summary>Thinks of every corner ahead, and of who is there first.</summary>
    Clever,

    /// <summary>Knows one thing: home.</summary>
    Homesick,

    /// <summary>Slow to understand; then anywhere, so long as it is away from him.</summary>
    Scared,
}

internal enum Outcome
{
    Escaped,
    Caught,
    RunsOn,
}

/// <summary>One night in which he sees the player again and again.</summary>
internal sealed class Pursuit : IDisposable
{
    private const float Longest = 60;

    // After somebody has bought himself free.
    private const float Peace = 3;

    // They meet anywhere in a room, not only where he has business.
    private const float Room = 12;

    // The house stands a little higher than the garden.
    private const float Threshold = 0.2f;

    private readonly Play _play = new(new PlayOptions());

    public Pursuit(string mode)
    {
        _play.Do($"start Level1Night mode={mode}");
        // As the day leaves it.
        _play.Do("unlock GateLeft");
        _play.Do("earn 100000");
        Policeman.Current?.SetActiveAi(false);
    }

    public readonly record struct End(Outcome Outcome, float Seconds);

    private static Neighbor Him => Neighbor.Current!;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    public End Run(Scenery where, Runner runner, int far, int seed)
    {
        var luck = new Random(seed);
        Meet(where, far, luck);
        var fugitive = new Fugitive(_play, runner, shutsDoors: where == Scenery.HouseShutting, luck);
        // A player needs a moment, too.
        var reaction = runner == Runner.Scared ? 0.45f : 0.3f;
        _play.Wait(reaction);
        for (var time = reaction; time < Longest; time += _play.FrameSeconds)
        {
            fugitive.Run();
            if (Him.CurrentState is CatchPlayerState)
            {
                _play.Hands.Rest();
                _play.Do("expect text Gotcha");
                _play.Do("click RebornApples");
                Him.IsIgnorePlayer = true;
                _play.Wait(Him.StunnedTime + Peace);
                return new End(Outcome.Caught, time);
            }

            if (!Him.IsChasing)
            {
                return new End(Outcome.Escaped, time);
            }
        }

        return new End(Outcome.RunsOn, Longest);
    }

    /// <summary>Puts both where he has the player before his eyes, and waits until he knows it.</summary>
    private void Meet(Scenery where, int far, Random luck)
    {
        var ways = NavWorld.Of(_play.Runtime);
        var (stations, path) = (Him.GetPatrolPoints().Where(p => !p.Name.StartsWith("City") && p.Position.Y > Threshold == (where != Scenery.Garden)).ToArray(), new NavPath());
        _play.Hands.Rest();
        if (Player.Movement.IsSitted)
        {
            Player.Movement.Sit();
        }

        while (true)
        {
            foreach (var door in _play.Scene.OfType<DoorRegular>())
            {
                door.Close();
            }

            Him.IsIgnorePlayer = true;
            var station = stations[luck.Next(stations.Length)].Position + (new Vector3(luck.NextSingle() - 0.5f, 0, luck.NextSingle() - 0.5f) * Room);
            var (sin, cos) = MathF.SinCos(luck.NextSingle() * MathF.Tau);
            if (!ways.FindNearest(station, 0.5f, 1, out var his)
                || !ways.FindNearest(his.Position + (new Vector3(sin, 0, cos) * (far - 0.5f + luck.NextSingle())), 0.5f, 1, out var mine)
                || !ways.FindPath(his.Position, mine.Position, 1, path) || path.State != PathState.Complete || path.Length > far * 1.3f
                || mine.Position.Y > Threshold != (where != Scenery.Garden))
            {
                continue;
            }

            Him.SetPosition(his.Position);
            Him.SetState(new NoneState(Him), EnemyState.None);
            Player.Object.Place(mine.Position, Turn.LookAlong(his.Position - mine.Position));
            _play.Wait(0.8f);
            Him.Forget();
            Him.Object.Rotation = Turn.LookAlong((mine.Position - his.Position) with { Y = 0 });
            Him.IsIgnorePlayer = false;
            for (var left = 3f; left > 0; left -= _play.FrameSeconds)
            {
                _play.Frame();
                if (Him.CurrentState is ChasePlayerState)
                {
                    if (MathF.Abs(Vector3.Distance(Him.Object.Position, Player.Object.Position) - far) < 1)
                    {
                        return;
                    }

                    break;
                }
            }
        }
    }
}

/// <summary>Runs for his life, and hides once nobody sees him.</summary>
internal sealed class Fugitive(Play play, Runner runner, bool shutsDoors, Random luck)
{
    private const int Guesses = 20;
    private const float Farthest = 18;
    private const float SecondThoughts = 0.8f;
    private const float TooNear = 3;

    private const float Arms = 1.5f;

    // Nearer than this there is no time for a door.
    private const float Leisure = 2;
    private const float Hopeless = 50;

    // So many seconds ahead he thinks.
    private const float Foresight = 7;
    private const float Resolve = 3;
    private const string Home = "PlayerNightStart";

    private readonly Feet _feet = new(play, () => false, opening: 0.2f, reach: 2.2f);
    private readonly NavPath _way = new();
    private readonly NavPath _his = new();
    private readonly Caution _caution = new(play);
    private Vector3 _refuge;
    private float _age = float.MaxValue;

    private static Neighbor Him => Neighbor.Current!;

    private static Vector3 Place => PlayerControllerNew.Instance!.Object.Position;

    /// <summary>Lives through a frame.</summary>
    public void Run()
    {
        var isThere = ((_refuge - Place) with { Y = 0 }).Length() < 0.5f;
        var isHidden = !Caution.IsSeen && Vector3.Distance(Him.Object.Position, Place) > TooNear;
        if (_age == float.MaxValue || (_age > SecondThoughts && (!isThere || !isHidden)))
        {
            (_refuge, _age) = (Choose(), 0);
            isThere = false;
        }

        _age += play.FrameSeconds;
        _feet.Duck(isThere);
        if (isThere)
        {
            play.Hands.Walk(false);
        }
        else if (!shutsDoors || Vector3.Distance(Him.Object.Position, Place) < Leisure || !_feet.ShutDoor())
        {
            _feet.Follow(_refuge);
        }

        play.Frame();
    }

    private Vector3 Choose()
    {
        var ways = NavWorld.Of(play.Runtime);
        var home = play.Scene.Require(Home).Position;
        if (runner == Runner.Homesick && ways.FindPath(Place, home, _feet.Legs, _way) && _way.State == PathState.Complete && _way.Corners.Count > 1
            && Vector3.Dot(_way.Corners[1] - Place, Him.Object.Position - Place) < 0)
        {
            return home;
        }

        // Whoever changes his mind all the time gets nowhere.
        var (best, most) = (home, Worth(home) + Resolve);
        if (_age != float.MaxValue && Worth(_refuge) + Resolve is var kept && kept > most)
        {
            (best, most) = (_refuge, kept);
        }

        for (var i = 0; i < Guesses; i++)
        {
            var (sin, cos) = MathF.SinCos(luck.NextSingle() * MathF.Tau);
            var guess = Place + (new Vector3(sin, 0, cos) * (2 + (luck.NextSingle() * Farthest))) + new Vector3(0, luck.Next(-1, 2) * 3, 0);
            if (ways.FindNearest(guess, 1.2f, 1, out var ground) && Worth(ground.Position) is var worth && worth > most)
            {
                (best, most) = (ground.Position, worth);
            }
        }

        return best;
    }

    /// <summary>By how far the player is at every corner of the way before the neighbour; more where that one can't see.</summary>
    private float Worth(Vector3 place)
    {
        var ways = NavWorld.Of(play.Runtime);
        if (!ways.FindPath(Place, place, _feet.Legs, _way) || _way.State != PathState.Complete || _way.Corners.Count < 2)
        {
            return float.MinValue;
        }

        if (runner == Runner.Scared)
        {
            var away = Vector3.Distance(Him.Object.Position, place) - (_way.Length / 3);
            return Vector3.Dot(_way.Corners[1] - Place, Him.Object.Position - Place) > 0 ? away - Hopeless : away;
        }

        var (lead, time, far) = (float.MaxValue, 0f, 0f);
        var wait = Him.NavAgent.Velocity == Vector3.Zero ? 0.5f : 0;
        for (var i = 1; i < _way.Corners.Count && time < Foresight; i++)
        {
            time += Vector3.Distance(_way.Corners[i - 1], _way.Corners[i]) / PlayerTuning.Default.Speed;
            far = ways.FindPath(Him.Object.Position, _way.Corners[i], NavAreas.All, _his) ? _his.Length : Farthest;
            lead = MathF.Min(lead, wait + ((far - Arms) / Him.RunSpeed) - time);
        }

        return (lead < 0 ? lead - Hopeless : 4 * MathF.Min(lead, 2)) + MathF.Min(far, Farthest) + (_caution.IsOpen(place + Vector3.UnitY) ? 0 : 4);
    }
}
