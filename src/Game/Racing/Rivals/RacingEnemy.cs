using System.Numerics;
using Engine;

namespace GoldenApples.Racing;

/// <summary>Somebody who runs before the player and gets out of the way of whatever comes too near.</summary>
/// <param name="seesBehind">From how far behind he hears the player come, in metres.</param>
/// <param name="restsFor">After a dodge he needs so many seconds until the next: the moment to catch him.</param>
public abstract class RacingEnemy(SceneObject body, float seesBehind, float restsFor) : PathFollowerView(body)
{
    private const float SeesAhead = 6;
    private const float LaneWidth = 1.2f;

    private Feeler _eyes = null!, _ears = null!;
    private float _rest;

    /// <summary>He goes round puddles too, and round all that lies ahead however lately he has dodged.</summary>
    protected virtual bool WatchesHisStep => false;

    public override void Step(float seconds)
    {
        base.Step(seconds);
        _rest -= seconds;
        if (Track.IsOpen && Data.IsAllowedToMove)
        {
            _eyes.Feel();
            _ears.Feel();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _eyes = new Feeler(Track, Object, new Vector3(LaneWidth, 3, SeesAhead), SeesAhead / 2, See);
        _ears = new Feeler(Track, Object, new Vector3(LaneWidth, 3, seesBehind), -seesBehind / 2, Hear);
    }

    protected override void Touch(TrackBody other) => other.Object.Get<IMakingImpactOnRacingEnemy>()?.MakeImpactOnRacingEnemy(this);

    /// <summary>From an outer lane to the middle, and from there to any side.</summary>
    protected virtual void AvoidObstacle()
    {
        var (lane, last) = (Data.LaneIndex, Data.Lanes.Count - 1);
        Turn(lane == 0 ? Turning.Right : lane == last || Runtime.Random.Next(2) == 0 ? Turning.Left : Turning.Right);
    }

    private void See(TrackBody other)
    {
        var isInTheWay = other.Object.Get<SimpleObstacleView>() is not null || (WatchesHisStep && other.Object.Get<SpeedDebufferView>() is not null);
        Dodge(isInTheWay && (WatchesHisStep || _rest <= 0));
    }

    private void Hear(TrackBody other) => Dodge(other.Object.Get<VehicleView>() is not null && _rest <= 0);

    private void Dodge(bool hasReason)
    {
        if (hasReason && !Data.IsSwitching)
        {
            _rest = restsFor;
            AvoidObstacle();
        }
    }
}
