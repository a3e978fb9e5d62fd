using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;

namespace GoldenApples.Racing;

/// <summary>Runs for his life, looks for boosters, and is gone once he is caught.</summary>
/// <param name="legs">They run as fast as he does.</param>
public sealed class RacingNeighborView(SceneObject body, ClipPlayer legs) : RacingEnemy(body, seesBehind: 9, restsFor: 2.2f), IMakingImpactOnVehicle
{
    // At this speed his steps are as the clip has them.
    private const float ClipPace = 6.5f;

    // Fear makes him as fast as whoever is beside him, but nothing helps on the same lane.
    private const float Fear = 6;
    private const float FearSeconds = 0.3f;

    private VehicleView _hunter = null!;

    protected override bool WatchesHisStep => true;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        Object.Active = false;
        vehicleView.Data.Victims.Value++;
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        var ahead = Vector3.Dot(Object.Position - _hunter.Object.Position, _hunter.Object.Forward);
        if (ahead is > -Fear and < Fear && _hunter.Data.LaneIndex != Data.LaneIndex && Data.Pace < _hunter.Data.Pace * 1.1f)
        {
            Data.ChangeSpeed(_hunter.Data.Pace * 1.15f / Data.StartSpeed, FearSeconds);
        }
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        Body!.LocalRotation = Engine.Turn.Yaw(SideTurn * 1.6f);
        legs.Speed = Track.IsOpen ? Data.Pace / ClipPace : 0;
    }

    protected override void AvoidObstacle()
    {
        Runtime.Find<Speakers>()?.Play("NeighborNotice", Object.Position);
        base.AvoidObstacle();
    }

    protected override void OnStart()
    {
        _hunter = Scene.OfType<VehicleView>().First();
        legs.Play("Run");
    }
}
