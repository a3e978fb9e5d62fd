/*
 * Moves an agent along its planned path over the ground. Follow picks the corner to head for and a
 * pace, GiveWay bends the direction around other agents, and Go takes the step, slides along walls
 * and plans anew if that lasts too long. LeaveObstacle is the other way to move, for an agent
 * whose own spot was closed. They share the place and the spot beneath it, which must change
 * together because each walk starts from both.
 */
using System.Numerics;

namespace Engine.Navigation;

/// <summary>How an agent follows its way and gives way to others.</summary>
public sealed partial class NavAgent
{
    // To the right first, so that two who meet head-on pass each other.
    private static readonly float[] Detours = [0, -25, 25, -50, 50, -75, 75];

    // Out of the arms of somebody whom it touches already.
    private static readonly float[] Retreats = [-105, 105, -135, 135, 180];

    // By the cosine of how far off its way it looks: it stands, and it goes at full speed.
    private const float Aside = 0.35f;
    /// <summary>
    /// Below a cosine of 0.35, some 70 degrees off, it stands; above 0.9, some 26 degrees, it goes
    /// at full pace.
    /// </summary>
    private const float Ahead = 0.9f;

    // Seconds along a wall before it looks for another way.
    private const float LongestSlide = 0.3f;

    private void Follow(float seconds)
    {
        var rest = RemainingDistance - StoppingDistance;
        // Several corners may lie within reach at once, so all of them are passed in one go.
        while (_next < _path.Corners.Count && Flat(_path.Corners[_next] - _place).Length() < AtCorner)
        {
            // A link starts at this corner and ends at the next. The agent stands at its start,
            // and _next stays where it is.
            if (_path.Links[_next] is { } link)
            {
                Link = link;
                LinkEnd = _path.Corners[_next + 1];
                Stand();
                return;
            }

            _next++;
        }

        if (rest < Near || _next >= _path.Corners.Count)
        {
            Stand();
            // Only a complete path is cleared on arrival; one that ends short of its goal is kept.
            if (_path.State == PathState.Complete)
            {
                ClearPath();
            }

            return;
        }

        var way = Flat(_path.Corners[_next] - _place);
        var length = way.Length();
        // The loop above left only a corner that is at least AtCorner away, so the length isn't
        // zero.
        var direction = way / length;
        // The highest speed from which it can still stop in the distance left: with an
        // acceleration of 8 and 1 metre to go, √16 = 4.
        var pace = Brakes ? MathF.Min(Speed, MathF.Sqrt(2 * Acceleration * rest)) : Speed;
        if (TurnsFirst)
        {
            // A cosine of 0.625 lies halfway between the two limits and gives half the pace.
            pace *= Math.Clamp((Vector3.Dot(direction, Object.Forward) - Aside) / (Ahead - Aside), 0, 1);
        }

        // Slows down twice as fast as it speeds up, and never jumps to the new pace.
        _pace += Math.Clamp(pace - _pace, -2 * Acceleration * seconds, Acceleration * seconds);
        direction = GiveWay(direction, _pace, out var free);
        if (!free)
        {
            Stand();
            return;
        }

        if (TurnsObject)
        {
            Object.TurnTowards(Object.Position + direction, TurnSpeed * seconds);
        }

        // Goes neither past the corner nor past the point where it should stop, even in a long
        // frame.
        var stride = MathF.Min(_pace * seconds, MathF.Min(length, rest));
        Go(direction * stride, seconds);
    }

    private void Go(Vector3 stride, float seconds)
    {
        var spot = _ground!.Walk(_spot, _place, _place + stride, out var reached);
        // The limit is on squares, so this means less than a tenth of the stride.
        if (Vector3.DistanceSquared(_place, reached) < stride.LengthSquared() * 0.01f)
        {
            // Along the wall, by one axis at a time.
            spot = _ground.Walk(_spot, _place, _place + (stride with { Z = 0 }), out reached);
            // Goes on from where the first axis ended, so in a corner both may come to nothing.
            spot = _ground.Walk(spot, reached, reached + (stride with { X = 0 }), out reached);
            _blocked += seconds;
        }
        else
        {
            _blocked = 0;
        }

        var moved = reached - _place;
        // Too little to count as movement: place and spot stay as they were, while the time at the
        // wall still adds up.
        if (Flat(moved).Length() < 1e-4f)
        {
            Stand();
        }
        else
        {
            _spot = spot;
            MoveTo(reached);
            // What it really moved and not what it wanted, since other agents foresee its way from
            // this.
            Velocity = moved / seconds;
        }

        if (_blocked > LongestSlide)
        {
            // Giving way to somebody led it off its way, and behind something.
            _blocked = 0;
            Plan();
        }
    }

    /// <summary>An obstacle closed around it: out of there by the shortest way.</summary>
    private void LeaveObstacle(float seconds)
    {
        // Goes straight to the nearest open point without walking the ground, which is closed
        // here.
        var spot = _world!.Locate(_place, Areas, out var open);
        if (spot == Ground.Nowhere)
        {
            Stand();
            return;
        }

        var way = open - _place;
        var length = way.Length();
        // At least 1 metre a second, so that even a very slow agent gets out.
        var stride = MathF.Max(Speed, 1) * seconds;
        _leaves = length > stride;
        if (!_leaves)
        {
            // Only on arrival, as until then it isn't over an open spot.
            _spot = spot;
        }

        Velocity = length < 1e-4f ? Vector3.Zero : way / length * MathF.Min(stride, length) / seconds;
        MoveTo(_leaves ? _place + (Velocity * seconds) : open);
    }

    /// <summary>Picks the way that costs the least detour without running into another agent soon.</summary>
    private Vector3 GiveWay(Vector3 direction, float pace, out bool free)
    {
        free = true;
        if (!IsAnybodyNear())
        {
            return direction;
        }

        var best = Detour(Detours, direction, pace, out free);
        // Turning back is tried only when even the best detour would touch somebody at once.
        return free ? best : Detour(Retreats, direction, pace, out free);
    }

    private Vector3 Detour(float[] detours, Vector3 direction, float pace, out bool free)
    {
        var (best, least) = (direction, float.MaxValue);
        free = true;
        foreach (var detour in detours)
        {
            var way = detour == 0 ? direction : Vector3.Transform(direction, Turn.Yaw(detour));
            var time = TimeToTouch(way * pace);
            // Weighs the turn against a touch within 1.5 seconds. Straight on with a touch in 0.5
            // seconds costs 2, while 50 degrees aside with nobody there costs 0.83 and wins. On a
            // tie the earlier detour stays.
            var cost = (MathF.Abs(detour) / 60) + (time < 1.5f ? 2 * (1.5f - time) : 0);
            if (cost < least)
            {
                (best, least) = (way, cost);
                free = time > 0.05f;
            }
        }

        return best;
    }

    /// <summary>
    /// Spares the trial of all detours when nobody is within 3 metres; 9 is that distance squared.
    /// </summary>
    private bool IsAnybodyNear()
    {
        foreach (var other in _world!.Agents)
        {
            if (IsLevelWith(other) && Vector3.DistanceSquared(other._place, _place) < 9)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Another one on the same floor, and not overhead.</summary>
    private bool IsLevelWith(NavAgent other) =>
        other != this && MathF.Abs(other._place.Y + other.Hover - _place.Y - Hover) < Height * 0.8f;

    /// <summary>
    /// Seconds until the circles of two agents meet if both keep their velocity, the soonest over
    /// all others. At 3 metres apart, with a reach of 1 and closing at 2 a second, it is (6 − √4) /
    /// 4 = 1.
    /// </summary>
    private float TimeToTouch(Vector3 velocity)
    {
        var soonest = float.MaxValue;
        foreach (var other in _world!.Agents)
        {
            if (!IsLevelWith(other))
            {
                continue;
            }

            var apart = Flat(other._place - _place);
            var closing = velocity - Flat(other.Velocity);
            var reach = Radius + other.Radius;
            var speed = Vector3.Dot(closing, apart);
            var outside = apart.LengthSquared() - (reach * reach);
            // Not getting closer. This comes before the test for touching, so that one who touches
            // already is free to move away.
            if (speed <= 0)
            {
                continue;
            }

            if (outside <= 0)
            {
                return 0;
            }

            var a = closing.LengthSquared();
            var root = (speed * speed) - (a * outside);
            // Below zero the two pass without touching.
            if (root >= 0)
            {
                soonest = MathF.Min(soonest, (speed - MathF.Sqrt(root)) / a);
            }
        }

        return soonest;
    }

    private static Vector3 Flat(Vector3 v) => v with { Y = 0 };
}
