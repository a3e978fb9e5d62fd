using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Enemies;
using GoldenApples.Levels.Level1;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace Bench;

internal enum Habit
{
    /// <summary>Ducks, keeps out of sight, waits until he has gone by.</summary>
    Careful,

    /// <summary>Runs the shortest way.</summary>
    Hasty,

    /// <summary>Sits in a corner and hopes for the best.</summary>
    Still,
}

/// <summary>A player made of a few simple rules, who walks with the real keys.</summary>
internal sealed class Burglar(Play play, Habit habit)
{
    private const float TurnSpeed = 500;
    private const float Worry = 16;
    private const float Calm = 2.5f;
    private const float Steps = 8;

    private readonly NavPath _way = new();
    private readonly List<Vector3> _trail = [];
    private int _corner;
    private float _hidden;
    private float _opening;
    private float _stuck;
    private Vector3 _last;
    private Vector3 _goal;
    private bool _hides;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private static Neighbor Him => Neighbor.Current!;

    /// <summary>Where the player is, on the ground.</summary>
    private static Vector3 Place => Player.Object.Position;

    /// <summary>Lives through a frame on the way to a place.</summary>
    /// <returns>True once he is there.</returns>
    public bool Go(Vector3 goal)
    {
        if (habit == Habit.Still)
        {
            Duck(true);
            play.Frame();
            return false;
        }

        if (_trail.Count == 0 || Vector3.Distance(_trail[^1], Place) > 0.6f)
        {
            _trail.Add(Place);
        }

        if (habit == Habit.Careful && IsWorried())
        {
            StepBack();
        }
        else
        {
            Follow(goal);
        }

        play.Frame();
        return ((Place - goal) with { Y = 0 }).Length() < 1.2f && MathF.Abs(Place.Y - goal.Y) < 1.7f;
    }

    private bool IsWorried()
    {
        var away = Vector3.Distance(Him.Object.Position, Place);
        // He peeps around corners before he goes there.
        var isSeen = away < Worry && (SightLine.IsFree(Him.Head, Player, Him.Body) || IsOpen(Place + (Player.Object.Forward * 1.3f) + new Vector3(0, 0.6f, 0)));
        var faces = FacesMe;
        if (Him.IsChasing || (isSeen && (faces || away < 5)) || IsHeard)
        {
            (_hides, _hidden) = (true, 0);
        }
        else if (_hides && (_hidden += play.FrameSeconds) > Calm)
        {
            _hides = false;
            _way.Clear();
        }

        Duck(!Him.IsChasing && away < 25);
        return _hides;
    }

    private static bool FacesMe => Vector3.Dot(Vector3.Normalize(Place - Him.Object.Position), Him.Object.Forward) > 0.1f;

    /// <summary>His steps come nearer, behind whatever wall.</summary>
    private static bool IsHeard => Him.NavAgent.Velocity != Vector3.Zero && FacesMe && Vector3.Distance(Him.Object.Position, Place) < Steps;

    private bool IsOpen(Vector3 place) => !PhysicsWorld.Of(play.Runtime).Ray(
        Him.Head, place - Him.Head, Vector3.Distance(place, Him.Head), Layers.All, Triggers.Ignore, out _, Him.Body);

    /// <summary>Back the way he came, until he is out of sight.</summary>
    private void StepBack()
    {
        var isSafe = !Him.IsChasing && !IsHeard && !SightLine.IsFree(Him.Head, Player, Him.Body);
        while (_trail.Count > 1 && Vector3.Distance(_trail[^1] with { Y = Place.Y }, Place) < 0.7f)
        {
            _trail.RemoveAt(_trail.Count - 1);
        }

        if (isSafe)
        {
            play.Hands.Walk(false);
        }
        else if (_trail.Count <= 1)
        {
            // Nowhere left to hide but at home.
            Follow(play.Scene.Require(Level1Places.HomeDoorFront).Position);
        }
        else
        {
            Steer(_trail[^1]);
        }
    }

    private void Follow(Vector3 goal)
    {
        if (_opening > 0)
        {
            _opening -= play.FrameSeconds;
            play.Hands.Walk(false);
            return;
        }

        _stuck = Vector3.Distance(_last, Place) < 0.01f ? _stuck + play.FrameSeconds : 0;
        _last = Place;
        if (_way.Corners.Count == 0 || _stuck > 1)
        {
            var ways = NavWorld.Of(play.Runtime);
            ways.FindPath(Place, goal, ~(ways.Areas.Mask("Swim") | ways.Areas.Mask("Window") | ways.Areas.Mask("Fence") | ways.Areas.Mask("Roof")), _way);
            (_corner, _stuck) = (1, 0);
        }

        if (_corner >= _way.Corners.Count || goal != _goal)
        {
            _way.Clear();
            _goal = goal;
            return;
        }

        var next = _way.Corners[_corner];
        if (((next - Place) with { Y = 0 }).Length() < 0.3f)
        {
            _corner++;
            return;
        }

        OpenDoor(next);
        Steer(next);
    }

    private void Steer(Vector3 to)
    {
        var turns = Player.Object.TurnTowards(to, TurnSpeed * play.FrameSeconds);
        play.Hands.Walk(!turns);
    }

    private void OpenDoor(Vector3 to)
    {
        var way = (to - Place) with { Y = 0 };
        if (PhysicsWorld.Of(play.Runtime).SphereCast(
                Place + new Vector3(0, 0.9f, 0), 0.15f, way, MathF.Min(way.Length() + 0.3f, 1.1f), Layers.All, Triggers.Ignore, out var hit, Player.Body)
            && hit.Object.Get<DoorRegular>() is { IsOpened: false } door)
        {
            Duck(habit == Habit.Careful && !Him.IsChasing);
            door.Interact();
            _opening = 0.8f;
            _way.Clear();
        }
    }

    private void Duck(bool isDown)
    {
        if (Player.Movement.IsSitted != isDown)
        {
            Player.Movement.Sit();
        }
    }
}
