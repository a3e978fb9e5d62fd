/*
 * Scores the lane the vehicle is in and its direct neighbours every frame, and presses A or D once
 * a neighbour has looked better for long enough. Steer asks Worth for each lane, and Worth adds up
 * the bodies that IsOn places there. Call Steer once per frame until IsOver, since it runs the
 * game's frames itself and counts its timers by them.
 */
using System.Numerics;
using GoldenApples.Racing;

namespace Playtest;

public enum DriverMood
{
    Careful,

    /// <summary>Goes where it hurts.</summary>
    Wild,

    /// <summary>Goes where it is slow.</summary>
    Lazy,
}

/// <summary>Drives a race with real keys, as somebody who looks where he goes.</summary>
/// <param name="reaction">Seconds from seeing where he should go to the key.</param>
public sealed class Driver(Play play, DriverMood mood = DriverMood.Careful, float reaction = 0)
{
    // Crates, crabs and prizes are seen from so far away, in metres.
    private const float Sight = 34;
    private const float Danger = 20;

    private readonly RacingHolder _track = play.Scene.OfType<RacingHolder>().FirstOrDefault() ?? throw new PlayException("there is no race here");
    private readonly VehicleView _vehicle = play.Scene.OfType<VehicleView>().FirstOrDefault() ?? throw new PlayException("there is no vehicle here");
    private readonly Dictionary<TrackBody, int> _lanes = [];
    private float _rest;
    private float _sure;

    /// <summary>
    /// A counter with a maximum of 0 isn't used in this race, so it can't end it by being full.
    /// </summary>
    public bool IsOver => !_vehicle.Object.ActiveInScene || _vehicle.Data is { Victims: { Maximum: > 0, IsFull: true } } or { Circles: { Maximum: > 0, IsFull: true } } || _vehicle.Data.Health.Value == 0;

    /// <summary>Steers towards what is good for him, for one frame.</summary>
    public void Steer()
    {
        _rest -= play.FrameSeconds;
        var lane = _vehicle.Data.LaneIndex;
        var best = lane;
        for (var other = Math.Max(0, lane - 1); other <= Math.Min(lane + 1, _track.Lanes.Count - 1); other++)
        {
            // The margin of 0.05 keeps him in his lane when lanes are about equal, so he doesn't
            // swerve to and fro.
            best = Worth(other) > Worth(best) + 0.05f ? other : best;
        }

        _sure = best == lane ? 0 : _sure + play.FrameSeconds;
        // At a reaction of 0, one frame of a better lane is enough. The rest of 0.12 s keeps him
        // from pressing again at once.
        if (_sure > reaction && _rest <= 0)
        {
            (_rest, _sure) = (0.12f, 0);
            play.Do(best < lane ? "press A" : "press D");
        }
        else
        {
            play.Frame();
        }
    }

    private float Worth(int lane)
    {
        var worth = 0f;
        foreach (var body in _track.Bodies)
        {
            var way = body.Object.Position - _vehicle.Object.Position;
            var (ahead, far) = (Vector3.Dot(way, _vehicle.Object.Forward), way.Length());
            // Up to 4 m behind still counts, so he doesn't cut into what he is just passing. IsOn
            // comes last because it is the costly test.
            if (body.Object == _vehicle.Object || ahead < -4 || far > Sight || !IsOn(body, lane))
            {
                continue;
            }

            var near = 1 - (far / Sight);
            // The first arm that fits decides, so moods stand above the careful weights; a lazy
            // driver falls through to those for all but debuffers and boosters. A careful one
            // gives an obstacle 10 m away -30 * (1.2 - 0.5) = -21, but one at 25 m only about
            // -0.26.
            worth += body.Object switch
            {
                var o when mood == DriverMood.Wild => o.Get<SimpleObstacleView>() is null ? 0 : near,
                var o when mood == DriverMood.Lazy && o.Get<SpeedDebufferView>() is not null => 6 * near,
                var o when mood == DriverMood.Lazy && o.Get<SpeedBoosterView>() is not null => -6 * near,
                var o when o.Get<SimpleObstacleView>() is not null => far < Danger ? -30 * (1.2f - (far / Danger)) : -near,
                var o when o.Get<SimpleBombView>() is not null => -12 * (near + 0.3f),
                var o when o.Get<HydroCycleNeighborView>() is not null => far < 7 ? -3 : 2 * near,
                var o when o.Get<SpeedDebufferView>() is not null => -1 * near,
                var o when o.Get<SpeedBoosterView>() is not null => 0.5f * near,
                _ => 4 * near,
            };
        }

        return worth;
    }

    private bool IsOn(TrackBody body, int lane)
    {
        if (body.Object.Get<PathFollowerView>() is { } runner)
        {
            return runner.Data.LaneIndex == lane;
        }

        // Other bodies are placed once, by the lane point nearest to them when first asked about,
        // sampled in quarter steps. The result is kept, so a body that changes lanes later must be
        // a path follower.
        if (!_lanes.TryGetValue(body, out var own))
        {
            own = _lanes[body] = Enumerable.Range(0, _track.Lanes.Count).MinBy(i =>
                Enumerable.Range(0, _track.Lanes[i].Count * 4).Min(place => Vector3.DistanceSquared(_track.Lanes[i].PointAt(place / 4f), body.Object.Position)));
        }

        return own == lane;
    }
}
