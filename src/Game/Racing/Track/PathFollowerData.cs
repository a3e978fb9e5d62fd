using System.Numerics;
using Engine.Tweens;

namespace GoldenApples.Racing;

/// <summary>Turning right leads to the lane after, left to the one before.</summary>
public enum Turning
{
    Left = 0,
    Right = 1,
}

/// <summary>Where somebody is on a track, and how fast. He is always on a lane or between two that lie side by side.</summary>
public class PathFollowerData
{
    // How quickly he is over on the other lane, and up to another speed.
    private const float SlideHaste = 9;
    private const float SpeedHaste = 3.5f;

    private float _effectLeft;

    /// <param name="share">How far around the lap he begins, from 0 to 1.</param>
    /// <param name="speed">Metres a second.</param>
    public PathFollowerData(IReadOnlyList<Lane> lanes, int lane, float share, float speed)
    {
        (Lanes, LaneIndex, Side, Place) = (lanes, lane, lane, lanes[lane].Wrap(share * lanes[lane].Count));
        (StartSpeed, Speed, Pace) = (speed, speed, speed);
    }

    /// <summary>All lanes of the track.</summary>
    public IReadOnlyList<Lane> Lanes { get; }

    /// <summary>The lane he is on, or on his way to.</summary>
    public int LaneIndex { get; private set; }

    /// <summary>Between which lanes he is while he changes them, such as 1.5.</summary>
    public float Side { get; private set; }

    /// <inheritdoc cref="Lane"/>
    public float Place { get; private set; }

    /// <summary>How often he has come past the start of the lanes.</summary>
    public int Laps { get; private set; }

    /// <summary>Laps and the part of the one he is on. Whoever has more is ahead.</summary>
    public float Progress => Laps + (Place / Lanes[0].Count);

    public bool IsAllowedToMove { get; set; } = true;

    /// <summary>He slides over to another lane. Whoever doesn't stays beside it until he <see cref="Arrive"/>s.</summary>
    public bool Slides { get; set; } = true;

    public bool IsSwitching => MathF.Abs(Side - LaneIndex) > 0.15f;

    public float StartSpeed { get; }

    /// <summary>The speed he wants to have: nobody is more than twice as fast as he began.</summary>
    public float Speed
    {
        get;
        private set => field = Math.Clamp(value, 0, 2 * StartSpeed);
    }

    /// <summary>The speed he has.</summary>
    public float Pace { get; private set; }

    /// <returns>False if there is no lane on that side.</returns>
    public bool Turn(Turning turning) => TurnTo(LaneIndex + (turning == Turning.Right ? 1 : -1));

    public bool TurnTo(int lane)
    {
        if (lane < 0 || lane >= Lanes.Count || lane == LaneIndex)
        {
            return false;
        }

        LaneIndex = lane;
        return true;
    }

    /// <summary>He is over there at once.</summary>
    public void Arrive() => Side = LaneIndex;

    /// <summary>Makes him faster or slower for a while. The latest effect counts.</summary>
    public void ChangeSpeed(float multiplier, float seconds) => (Speed, _effectLeft) = (StartSpeed * multiplier, seconds);

    /// <summary>Loses all his speed, and gathers it again.</summary>
    public void Stumble(float share) => Pace *= share;

    public void Advance(float seconds)
    {
        if (!IsAllowedToMove)
        {
            return;
        }

        if (_effectLeft > 0 && (_effectLeft -= seconds) <= 0)
        {
            Speed = StartSpeed;
        }

        Pace = Glide.Towards(Pace, Speed, SpeedHaste, seconds);
        Side = Slides ? Glide.Towards(Side, LaneIndex, SlideHaste, seconds, 0.002f) : Side;
        var next = Place + (Pace * seconds / MathF.Max(Look().Ahead.Length(), 0.01f));
        Laps += next >= Lanes[0].Count ? 1 : 0;
        Place = Lanes[0].Wrap(next);
    }

    /// <summary>The point he is at, and where the way leads from there, in metres a point.</summary>
    public (Vector3 Point, Vector3 Ahead) Look(float pointsAhead = 0)
    {
        var (lane, place) = (Math.Min((int)Side, Lanes.Count - 2), Place + pointsAhead);
        var (left, right, share) = (Lanes[lane], Lanes[lane + 1], Side - lane);
        return (Vector3.Lerp(left.PointAt(place), right.PointAt(place), share), Vector3.Lerp(left.AheadAt(place), right.AheadAt(place), share));
    }
}
