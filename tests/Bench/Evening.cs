using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace Bench;

/// <summary>What a burglar has in mind.</summary>
/// <param name="Arrival">The steps until he is there.</param>
/// <param name="Havens">Where nobody is chased. At the first of them he waits for his moment.</param>
/// <param name="Goals">Where he goes, one after the other.</param>
internal sealed record Plan(string Arrival, IReadOnlyList<string> Havens, params IReadOnlyList<string> Goals)
{
    /// <summary>To the first key, to the lock that it is for, and home.</summary>
    public static Plan House(DifficultyMode mode) => new(
        "start Level1Night",
        ["PlayerNightStart"],
        mode switch { DifficultyMode.Hard => "BrownKeyAttic", DifficultyMode.Insane => "BrownKeyBathroom", _ => "BrownKeySpot" },
        "Patrol9",
        "GatesZone");

    /// <summary>To the laboratory, to the machines at the back, and up the stairs again.</summary>
    public static readonly Plan Basement = new(
        "start Level2 night=1", ["PlayerStart", "DenHaven", "LabHaven", "MachinesHaven", "JunctionHaven", "SewersHaven"], "GreenCardSpot", "ValveSpot", "PlayerStart");
}

/// <summary>One visit to the neighbour's.</summary>
internal sealed class Evening : IDisposable
{
    /// <summary>Seconds for each way; who needs longer has gone home to bed.</summary>
    private const float LongestWay = 150;

    private const float Glance = 12;
    private const float WallNear = 0.8f;

    private readonly Play _play = new(new PlayOptions());
    private readonly Plan _plan;
    private readonly SneakSum _sum;
    private readonly Habit _habit;
    private readonly Random _luck;
    private float _time;
    private float? _chased;
    private bool _hasReason;

    /// <param name="number">Makes this evening what it is.</param>
    /// <param name="log">Gets what he saw and heard, unless it is null.</param>
    public Evening(Plan plan, int number, string mode, Habit habit, SneakSum sum, Action<string>? log)
    {
        (_plan, _habit, _sum, _luck) = (plan, habit, sum, new Random(number));
        _play.Do($"{plan.Arrival} mode={mode} seed={number}");
        if (plan != Plan.Basement)
        {
            // As the day leaves it.
            _play.Do("unlock GateLeft");
        }
        else
        {
            _play.Wait(2);
            _play.Do("press Escape");
            _play.Wait(1);
            _play.Do("alert");
            _play.Wait(0.5f);
            _play.Do("unlock");
            // Who runs home through it isn't there any more.
            _play.Scene.Require("TownDoor").Require<DoorRegular>().IsLockedForTutorial = true;
        }

        Policeman.Current?.SetActiveAi(false);
        _play.Runtime.Log.Written += entry =>
        {
            log?.Invoke($"{_time,5:0.0} {entry.Message} (he is at {Neighbor.Current?.Object.Position:0.0}, the player at {PlayerControllerNew.Instance?.Object.Position:0.0})");
            _sum.Stuck += entry.Message.Contains("is stuck") ? 1 : 0;
            _hasReason |= entry.Message.Contains(" sees the player") || entry.Message.Contains(" hears ");
        };
        Neighbor.Current!.OnStateChanged += (_, state) => Follow(state);
    }

    public void Spend()
    {
        Begin();
        RulesClock.StartIn(_play.Scene, _sum.Steps);
        var burglar = new Burglar(_play, _plan.Havens, _habit, _luck.Next());
        var him = Neighbor.Current!;
        var isNoticed = false;
        for (var way = 0; way < _plan.Goals.Count; way++)
        {
            var goal = _play.Scene.Require(_plan.Goals[way]).Position;
            for (var end = _time + LongestWay; !burglar.Go(goal); _time += _play.FrameSeconds)
            {
                if (!isNoticed && him.CurrentState is ChasePlayerState)
                {
                    isNoticed = true;
                    _sum.NoticedAfter.Add(_time);
                }

                if (him.CurrentState is CatchPlayerState)
                {
                    _sum.Caught[way]++;
                    _sum.Unexplained += _hasReason ? 0 : 1;
                    return;
                }

                if (_time > end)
                {
                    return;
                }
            }
        }

        _sum.Won++;
    }

    public void Dispose() => _play.Dispose();

    /// <summary>The player waits at home until the street is clear, while the neighbour is somewhere about his errands.</summary>
    private void Begin()
    {
        var him = Neighbor.Current!;
        him.IsIgnorePlayer = true;
        var probes = _play.Scene.OfType<ProbeAI>().ToList();
        probes.ForEach(static probe => probe.Object.Active = false);
        Put(_play.Scene.Require(_plan.Havens[0]).Position);
        him.SetState(new NoneState(him), EnemyState.None);
        _play.Wait(0.1f);
        var route = him.GetPatrolPoints();
        var first = _luck.Next(route.Count);
        him.SetPatrolPoints([.. route.Skip(first), .. route.Take(first)]);
        him.SetPosition(him.GetCurrentPatrolPoint().Position);
        him.Forget();
        him.Patrol();
        _play.Wait(_luck.NextSingle() * 20);
        var start = _habit == Habit.Still ? FindCorner() : _play.Scene.Require(_plan.Goals[^1]).Position;
        _play.Until(() => !him.IsChasing && IsClear(start), 300, () => "he doesn't go away");
        Put(start);
        him.IsIgnorePlayer = false;
        foreach (var probe in probes)
        {
            probe.Object.Active = true;
            probe.Return();
        }

        (_time, _chased, _hasReason) = (0, null, false);
    }

    private bool IsClear(Vector3 place)
    {
        var eye = Neighbor.Current!.Head;
        var way = place + Vector3.UnitY - eye;
        return way.Length() > Glance
            || (way.Length() > Glance / 3 && PhysicsWorld.Of(_play.Runtime).Ray(eye, way, way.Length(), Layers.All, Triggers.Ignore, out _, Neighbor.Current.Body));
    }

    private bool SeesPlayer()
    {
        var (him, player) = (Neighbor.Current!, PlayerControllerNew.Instance!);
        var way = player.Object.Position + Vector3.UnitY - him.Head;
        return !PhysicsWorld.Of(_play.Runtime).Ray(him.Head, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, him.Body) || hit.Body == player.Body;
    }

    private void Put(Vector3 place)
    {
        NavWorld.Of(_play.Runtime).FindNearest(place, 3, 1, out var ground);
        PlayerControllerNew.Instance!.Object.Place(ground.Position, Quaternion.Identity);
    }

    /// <summary>A corner of a room that he visits, a few steps from where he stops and not on his way.</summary>
    private Vector3 FindCorner()
    {
        var (ways, physics) = (NavWorld.Of(_play.Runtime), PhysicsWorld.Of(_play.Runtime));
        var rooms = Neighbor.Current!.GetPatrolPoints().Where(point => _plan == Plan.Basement || point.Position.Y > 0.2f).ToList();
        var strolls = FindStrolls();
        while (true)
        {
            var room = rooms[_luck.Next(rooms.Count)].Position;
            var guess = room + new Vector3((_luck.NextSingle() - 0.5f) * 10, 0, (_luck.NextSingle() - 0.5f) * 10);
            if (ways.FindNearest(guess, 0.5f, 1, out var ground)
                && Vector3.Distance(ground.Position, room) > 2
                // Between two walls people come and go.
                && (IsWall(ground.Position, Vector3.UnitX) != IsWall(ground.Position, -Vector3.UnitX))
                && (IsWall(ground.Position, Vector3.UnitZ) != IsWall(ground.Position, -Vector3.UnitZ))
                && !strolls.Any(way => Distance(ground.Position, way.From, way.To) < 1.5f))
            {
                return ground.Position;
            }
        }

        bool IsWall(Vector3 place, Vector3 way) =>
            physics.Ray(place + new Vector3(0, 1.2f, 0), way, WallNear, Layers.All, Triggers.Ignore, out _);
    }

    /// <summary>Every straight piece of his round.</summary>
    private List<(Vector3 From, Vector3 To)> FindStrolls()
    {
        var him = Neighbor.Current!;
        var (route, path) = (him.GetPatrolPoints(), new NavPath());
        List<(Vector3, Vector3)> pieces = [];
        for (var i = 0; i < route.Count; i++)
        {
            NavWorld.Of(_play.Runtime).FindPath(route[i].Position, route[(i + 1) % route.Count].Position, him.NavAgent.Areas, path);
            pieces.AddRange(path.Corners.Zip(path.Corners.Skip(1)));
        }

        return pieces;
    }

    private static float Distance(Vector3 point, Vector3 from, Vector3 to)
    {
        var way = to - from;
        var share = Math.Clamp(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-4f), 0, 1);
        return Vector3.Distance(point, from + (way * share));
    }

    private void Follow(StateMachine? state)
    {
        if (state is ChasePlayerState)
        {
            _chased ??= _time;
            // He says nothing new when somebody whom he hasn't forgotten steps out before his eyes.
            _hasReason |= SeesPlayer();
        }
        else if (state is not (WalkToDestinationState or JumpState or CatchPlayerState) && _chased is { } since)
        {
            _sum.GaveUpAfter.Add(_time - since);
            (_chased, _hasReason) = (null, false);
        }
    }
}
