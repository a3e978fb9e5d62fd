using System.Numerics;
using Engine;
using GoldenApples.Config;

namespace GoldenApples.Racing;

/// <summary>
/// The neighbour on a water scooter. He stays near the player, drops a bomb when he is ahead and shoots water when he is
/// behind; whoever bumps into him makes him slower or faster, and he changes lanes.
/// </summary>
public sealed class HydroCycleNeighborView(SceneObject body, MissionConfig config, VehicleView player) : RacingEnemy(body, seesBehind: 0.1f, restsFor: 1)
{
    private const float DetectionDistance = 12;
    private const float AttackPause = 10;

    // He sees that he is too far away, thinks about it, and then does something for a while.
    private const float ThinkSeconds = 2;
    private const float ActSeconds = 2.5f;
    private const float BumpSeconds = 1.5f;

    private const float MostLean = 16;

    private Spray _spray = null!;
    private float _untilAttack = AttackPause;
    private float _thinks;
    private float _acts;
    private float _speed = 1;

    public Counter Health { get; } = new((int)config.neighborHealth, (int)config.neighborHealth);

    /// <summary>He has gone round often enough.</summary>
    public bool IsDone => Data.Laps >= config.maxCirclesAmount;

    private bool IsAhead => Data.Progress > player.Data.Progress;

    public void Damage(int count)
    {
        Health.Value -= count;
        Data.Stumble(0.5f);
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (!Track.IsOpen)
        {
            return;
        }

        KeepClose(seconds);
        _untilAttack -= seconds;
        if (_untilAttack <= 0)
        {
            _untilAttack = AttackPause;
            if (IsAhead)
            {
                SimpleBombView.Drop(this, config.neighborBombDamage);
            }
            else
            {
                SimpleWaterProjectileView.Shoot(this, config.neighborWaterProjectileDamage, config.waterProjectileSpeed);
            }
        }
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        Body!.LocalRotation = Engine.Turn.Euler(-3, SideTurn, Math.Clamp(-SideTurn * 0.8f, -MostLean, MostLean));
        _spray.Show(Track.IsOpen ? Data.Pace : 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _spray = new Spray(Object);
    }

    protected override void Touch(TrackBody other)
    {
        base.Touch(other);
        if (other.Object != player.Object)
        {
            return;
        }

        // Who is rammed from behind or from the left gets away, who runs into something himself doesn't.
        var where = Object.ToLocalPoint(other.Object.Position);
        var isPushed = MathF.Abs(where.Z) > MathF.Abs(where.X) ? where.Z < 0 : where.X > 0;
        Data.ChangeSpeed(isPushed ? 2 : 0.5f, BumpSeconds);
        (_thinks, _acts) = (0, BumpSeconds);
        AvoidObstacle();
    }

    private void KeepClose(float seconds)
    {
        if (_acts > 0)
        {
            _acts -= seconds;
            return;
        }

        if (_thinks > 0)
        {
            _thinks -= seconds;
            if (_thinks <= 0)
            {
                Data.ChangeSpeed(_speed, ActSeconds);
                _acts = ActSeconds;
            }
        }
        else if (Vector3.Distance(Object.Position, player.Object.Position) > DetectionDistance)
        {
            (_speed, _thinks) = (IsAhead ? 0.5f : 2.5f, ThinkSeconds);
        }
    }
}
