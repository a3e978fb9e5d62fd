/*
 * Sends the player about with random keys and turns and writes down where the world misbehaves.
 * Wander puts him at a random reachable place, then repeats: Choose picks keys for a stretch,
 * Frame plays it and watches, and afterwards Wander tests whether he is trapped or outside, which
 * ends the trip. Frame keeps its measurements in shared fields, which StartSomewhere and GetsAway
 * reset because they move him without it. Tell notes each trouble. The random choices come from
 * the seed, so the same seed draws the same numbers.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Player;

namespace Playtest;

/// <summary>
/// Somebody who walks, jumps and ducks about at random, and tells where the world doesn't treat him well: where he can't get away,
/// falls out of the world, hangs in the air, or trembles.
/// </summary>
internal sealed class Wanderer(Play play, int seed)
{
    // Frames in which somebody who trembles is found out.
    private const int Window = 50;

    // From one new start to the next.
    private const float Trip = 40;

    private static readonly Key[] Walking = [Key.W, Key.A, Key.S, Key.D];

    private readonly Random _random = new(seed);
    private readonly List<string> _troubles = [];
    private readonly Vector3 _home = Player.Object.Position;
    private readonly NavPath _path = new();
    /// <summary>
    /// A ring of the last 50 moves between frames, written at _frame % Window.
    /// </summary>
    private readonly Vector3[] _moves = new Vector3[Window];
    private Vector3 _start;
    private Vector3 _last;
    /// <summary>
    /// The place he has to get 0.9 m away from; _near counts the seconds since he last did.
    /// </summary>
    private Vector3 _anchor;
    private float _near;
    private float _hangs;
    private int _frame;
    private int _quiet;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    /// <returns>What went wrong and where, a line each.</returns>
    public IReadOnlyList<string> Wander(float seconds)
    {
        while (seconds > 0 && _troubles.Count < 200)
        {
            StartSomewhere();
            for (var left = Trip; left > 0 && seconds > 0;)
            {
                if (play.Runtime.Clock.Scale == 0)
                {
                    // He has opened something to read.
                    LetGo();
                    play.Do("press Escape");
                }

                var stretch = 0.3f + (_random.NextSingle() * 2);
                Choose();
                for (var rest = stretch; rest > 0; rest -= play.FrameSeconds)
                {
                    Frame();
                }

                (left, seconds) = (left - stretch, seconds - stretch);
                // He has stayed within 0.9 m for over 9 s, so GetsAway now tries harder; its time
                // isn't taken off the trip.
                if (_near > 9 && !GetsAway())
                {
                    // He may have been put into a cupboard.
                    if (Vector3.Distance(_start, _last) > 1)
                    {
                        Tell("trapped");
                    }

                    break;
                }

                if (IsOutside(Player.Object.Position))
                {
                    Tell("left the world");
                    break;
                }
            }
        }

        LetGo();
        return _troubles;
    }

    /// <summary>Below everything, or beyond the zones that end the map.</summary>
    private bool IsOutside(Vector3 at)
    {
        // Both start at zero, so without limit zones the box is empty and only the height counts.
        // A zone at x = 60 with a scale of 2 stretches it to 61.
        var (low, high) = (Vector3.Zero, Vector3.Zero);
        foreach (var limit in play.Scene.Roots.SelectMany(o => o.GetAllBelow<Collider>()).Where(c => c.Object.Tag == Const.MAP_LIMIT_AREA))
        {
            var half = limit.Object.WorldScale / 2;
            (low, high) = (Vector3.Min(low, limit.Object.Position - half), Vector3.Max(high, limit.Object.Position + half));
        }

        return at.Y < -15 || (low.X < high.X && (at.X < low.X || at.X > high.X || at.Z < low.Z || at.Z > high.Z));
    }

    private void StartSomewhere()
    {
        var ways = NavWorld.Of(play.Runtime);
        // He stays on his floor, or above.
        var lowest = _home.Y < -1 ? _home.Y : 0;
        NavPoint place;
        // Draws until a point lies near walkable ground and a complete path leads there from home,
        // so that he isn't set where nobody could walk to. Heights are lowest plus 0, 3.3, 6.6,
        // 9.9 or 13.2.
        while (!ways.FindNearest(
                new Vector3((_random.NextSingle() * 104) - 52, lowest + (_random.Next(5) * 3.3f), (_random.NextSingle() * 96) - 60), 1.5f, NavAreas.All, out place)
            || !ways.FindPath(_home, place.Position, NavAreas.All, _path)
            || _path.State != PathState.Complete)
        {
        }

        if (Player.Movement.IsSitted)
        {
            Player.SitBtnClick();
        }

        // The quiet time of 50 frames set here lets _moves fill up with moves from the new place
        // before they are judged.
        Player.Object.Position = place.Position + new Vector3(0, 0.05f, 0);
        (_start, _last, _anchor) = (place.Position, place.Position, place.Position);
        (_near, _hangs, _quiet) = (0, 0, Window);
    }

    private void Choose()
    {
        LetGo();
        play.Hands.Turn(new Vector2((_random.NextSingle() - 0.5f) * 1500, 0));
        // 0 walks back, 1 to 8 forward, 9 only to the left; 1 and 2 add left, 3 and 4 right, so 5
        // to 8 go straight ahead.
        var keys = _random.Next(10);
        Press(keys == 0 ? Key.S : Key.W, keys < 9);
        Press(Key.A, keys is 1 or 2 or 9);
        Press(Key.D, keys is 3 or 4);
        Press(Key.Space, _random.Next(3) == 0);
        Press(Key.LeftControl, _random.Next(7) == 0);
        Press(Key.E, _random.Next(6) == 0);
    }

    private void Press(Key key, bool on)
    {
        if (on)
        {
            play.Input.Press(key);
        }
    }

    private void LetGo()
    {
        foreach (var key in (Key[])[.. Walking, Key.Space, Key.LeftControl, Key.E])
        {
            play.Input.Release(key);
        }

        play.Frame();
    }

    private void Frame()
    {
        play.Frame();
        var at = Player.Object.Position;
        var middle = new Vector3(0, 0.5f, 0);
        // Casts a ray along the last move, half a metre up. A move of 1 m or more counts as being
        // put elsewhere, and things with a body may have moved themselves, so only hits without
        // one are told.
        if (Vector3.Distance(at, _last) is > 1e-4f and < 1 and var way && PhysicsWorld.Of(play.Runtime).Ray(
            _last + middle, at - _last, way, Layers.All, Triggers.Ignore, out var hit, Player.Body)
            && hit.Body is null)
        {
            Tell($"went through {hit.Object.Name} from {_last}");
        }

        _moves[_frame++ % Window] = at - _last;
        _near = Vector3.Distance(at, _anchor) < 0.9f ? _near + play.FrameSeconds : 0;
        _anchor = _near == 0 ? at : _anchor;
        var hangs = play.Runtime.Clock.Scale > 0 && !Player.Body.IsGrounded && !Player.Movement.IsSwimming && Vector3.Distance(at, _last) < 0.001f && !Player.ControlDisabled;
        _hangs = hangs ? _hangs + play.FrameSeconds : 0;
        _last = at;
        if (--_quiet > 0)
        {
            return;
        }

        if (_hangs > 0.3f)
        {
            Tell("hangs in the air");
        }
        else if (Turns(m => m.Y, 0.004f) > 13)
        {
            Tell("trembles up and down");
        }
        else if (Turns(m => m.X, 0.004f) > 13 || Turns(m => m.Z, 0.004f) > 13)
        {
            Tell("trembles sideways");
        }
    }

    /// <summary>
    /// Counts how often one part of the moves changes its sign, passing over moves no larger than
    /// least. With 0.004, the moves 0.01, -0.01, 0.001, 0.01 make 2 turns.
    /// </summary>
    private int Turns(Func<Vector3, float> part, float least)
    {
        var (turns, before) = (0, 0f);
        for (var i = 0; i < Window; i++)
        {
            var now = part(_moves[(_frame + i) % Window]);
            if (MathF.Abs(now) > least)
            {
                turns += now * before < 0 ? 1 : 0;
                before = now;
            }
        }

        return turns;
    }

    /// <summary>Tries all directions, seated and standing, with jumps.</summary>
    private bool GetsAway()
    {
        var start = Player.Object.Position;
        // Each try lasts up to 1.2 s in a new direction. Every second one jumps after 0.2 s, every
        // fourth uses E and every eighth ducks.
        for (var i = 0; i < 32; i++)
        {
            LetGo();
            play.Hands.Turn(new Vector2(_random.NextSingle() * 1500, 0));
            play.Input.Press(Key.W);
            Press(Key.LeftControl, i % 8 == 7);
            for (var rest = 1.2f; rest > 0; rest -= play.FrameSeconds)
            {
                Press(Key.Space, i % 2 == 0 && rest < 1);
                Press(Key.E, i % 4 == 3);
                play.Frame();
                if (Vector3.Distance(Player.Object.Position, start) > 1.3f)
                {
                    // Frame didn't see this run, so the measurements start afresh; the old moves
                    // need a whole window to be replaced.
                    _near = 0;
                    _anchor = _last = Player.Object.Position;
                    _quiet = Window;
                    return true;
                }
            }
        }

        return false;
    }

    private void Tell(string what)
    {
        var at = Player.Object.Position;
        var keys = string.Concat(Walking.Where(play.Input.IsDown));
        var text = FormattableString.Invariant(
            $"{what} at {at.X:0.00},{at.Y:0.00},{at.Z:0.00} {(Player.Movement.IsSitted ? "seated" : Player.Movement.IsSwimming ? "swimming" : "standing")} {keys} along {Player.Object.Forward.X:0.00},{Player.Object.Forward.Z:0.00} at {Player.Body.Velocity:0.00} on {Player.Body.Ground?.Object.Name}");
        _troubles.Add(text);
        play.Options.Output.WriteLine("      " + text);
        // Keeps a lasting trouble from being told at every frame; going through things is told
        // regardless.
        _quiet = 100;
        _hangs = 0;
    }
}
