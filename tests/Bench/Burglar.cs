using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace Bench;

internal enum Habit
{
    /// <summary>Ducks, keeps out of sight, waits until he has gone by.</summary>
    Careful,

    /// <summary>Means to do the same, but has eyes only in front and needs a moment to understand.</summary>
    Ordinary,

    /// <summary>Runs the shortest way.</summary>
    Hasty,

    /// <summary>Sits in a corner and hopes for the best.</summary>
    Still,
}

/// <summary>A player made of a few simple rules, who walks with the real keys.</summary>
internal sealed class Burglar(Play play, IReadOnlyList<string> havens, Habit habit, int seed)
{
    private const float Calm = 2.5f;
    private const float Earshot = 25;
    private const float TooNear = 4;
    private const float Siege = 10;

    // Where he looks for a place to hide.
    private const int Guesses = 24;
    private const float Farthest = 9;

    // So long he hides in one go. Then he dares to go on, as long as nobody runs after him.
    private const float Patience = 20;

    private const float Slowness = 0.35f;
    private const float HalfView = 50;

    private readonly Feet _feet = new(play, () => habit is Habit.Careful or Habit.Ordinary && !Him.IsChasing);
    private readonly Caution _caution = new(play);
    private readonly NavPath _look = new();
    private readonly Random _luck = new(seed);
    private Vector3 _refuge;
    private float _refugeAge = float.MaxValue;
    private float _hidden;
    private bool _hides;
    private float _waited;

    private float _alarmed;

    private static readonly Vector3 Low = new(0, 0.6f, 0);

    private bool IsCareful => habit is Habit.Careful or Habit.Ordinary;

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
            _feet.Duck(true);
            play.Frame();
            return false;
        }

        if (IsCareful && IsWorried())
        {
            Hide();
        }
        else
        {
            _feet.Follow(goal);
        }

        play.Frame();
        return ((Place - goal) with { Y = 0 }).Length() < 1.2f && MathF.Abs(Place.Y - goal.Y) < 1.7f;
    }

    private bool IsWorried()
    {
        _waited = _hides ? _waited + play.FrameSeconds : MathF.Max(0, _waited - play.FrameSeconds);
        // Where nobody looks for him he can wait until the coast is clear.
        var isBesieged = Player.isPlayerInSafeZone && Vector3.Distance(Him.Object.Position, Place) < Siege;
        _alarmed = IsAlarming() ? _alarmed + play.FrameSeconds : 0;
        if (_alarmed > (habit == Habit.Ordinary ? Slowness : 0) || (isBesieged && _waited < 3 * Patience))
        {
            (_hides, _hidden) = (true, 0);
        }
        else if (_hides && (_hidden += play.FrameSeconds) > Calm)
        {
            _hides = false;
            _feet.Reconsider();
        }

        _feet.Duck(!Him.IsChasing && Vector3.Distance(Him.Object.Position, Place) < Earshot);
        return _hides;
    }

    private bool IsAlarming() =>
        Him.IsChasing || (_waited < Patience && (habit == Habit.Careful || Caution.IsHeard || IsBeforeMe()) && _caution.IsWorried());

    private static bool IsBeforeMe() =>
        Vector3.Dot(Vector3.Normalize(Him.Object.Position - Place), Player.Object.Forward) > MathF.Cos(HalfView * Turn.ToRadians);

    /// <summary>To the best place around that lies out of sight, and stays there while it is good.</summary>
    private void Hide()
    {
        _refugeAge += play.FrameSeconds;
        var isThere = ((_refuge - Place) with { Y = 0 }).Length() < 0.4f;
        var isGood = Player.isPlayerInSafeZone
            || (!Him.IsChasing && !_caution.IsOpen(Place + Low) && Vector3.Distance(Him.Object.Position, Place) > TooNear);
        if (_refugeAge > 1.5f && !(isThere && isGood))
        {
            _refuge = FindRefuge();
            _refugeAge = 0;
        }

        if (isThere)
        {
            play.Hands.Walk(false);
        }
        else
        {
            _feet.Follow(_refuge);
        }
    }

    private Vector3 FindRefuge()
    {
        var ways = NavWorld.Of(play.Runtime);
        if (Him.IsChasing && FindHaven() is { } haven)
        {
            return haven;
        }

        var (best, most) = (play.Scene.Require(havens[0]).Position, float.MinValue);

        for (var i = 0; i < Guesses; i++)
        {
            var (sin, cos) = MathF.SinCos(_luck.NextSingle() * MathF.Tau);
            var guess = Place + (new Vector3(sin, 0, cos) * (2 + (_luck.NextSingle() * Farthest)));
            if (!ways.FindNearest(guess, 1, 1, out var ground) || !IsAwayFromHim(ground.Position))
            {
                continue;
            }

            var worth = Vector3.Distance(Him.Object.Position, ground.Position) - (_look.Length / 2) - (_caution.IsOpen(ground.Position + Low) ? 10 : 0);
            if (worth > most)
            {
                (best, most) = (ground.Position, worth);
            }
        }

        return best;
    }

    /// <summary>The nearest place where nobody is chased.</summary>
    private Vector3? FindHaven()
    {
        var (best, least) = ((Vector3?)null, float.MaxValue);
        foreach (var name in havens)
        {
            NavWorld.Of(play.Runtime).FindNearest(play.Scene.Require(name).Position, 1, 1, out var ground);
            if (Vector3.Distance(ground.Position, Place) < 0.6f)
            {
                return ground.Position;
            }

            if (IsAwayFromHim(ground.Position) && _look.Length < least)
            {
                (best, least) = (ground.Position, _look.Length);
            }
        }

        return best;
    }

    /// <summary>Whether the way to a place doesn't begin by running into his arms.</summary>
    private bool IsAwayFromHim(Vector3 place)
    {
        if (!NavWorld.Of(play.Runtime).FindPath(Place, place, _feet.Legs, _look) || _look.State != PathState.Complete || _look.Corners.Count < 2)
        {
            return false;
        }

        var him = Him.Object.Position;
        var now = Vector3.Distance(him, Place);
        return _look.Corners.Skip(1).Take(3).All(corner => Vector3.Distance(him, corner) > MathF.Min(now, TooNear));
    }
}
