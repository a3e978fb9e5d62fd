/*
 * Builds what is thrown and collected in the water duel: bombs that bob in place, water bolts that
 * run along a lane, and bubbles that refill the player's counters. Drop and Shoot find the
 * RacingHolder above whoever throws and put the new object under the track, so that it doesn't
 * move along with him. Bombs and bubbles wait for an impact call, while a bolt judges for itself
 * what it touches. Bombs and bolts end in Burst or by age; a bubble only hides and comes back.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Racing;

/// <summary>Bobs on the water behind whoever dropped it, for anybody who comes by. It doesn't keep for ever.</summary>
public sealed class SimpleBombView(int damage) : Component, IMakingImpactOnVehicle, IMakingImpactOnRacingEnemy, IFrame
{
    private const float Behind = 3.4f;
    private const float Keeps = 14;

    internal static readonly ParticleStyle Fountain = new()
    {
        Shape = ParticleShape.Drop, Burst = 70, Duration = 0.1f, Life = new(0.5f, 1.2f), Speed = new(3, 10), Spread = 42, Pull = new(0, -12, 0),
        Size = new(0.3f, 0.08f), Start = Color.White, End = Color.Hex("#8fe0f5").WithAlpha(0.4f),
    };

    private float _age;

    public static void Drop(PathFollowerView from, int damage)
    {
        var track = from.Object.GetInParents<RacingHolder>()!;
        track.Scene.Assemble(() =>
        {
            var bomb = track.Object.CreateChild("SimpleBomb");
            // The distance is measured against the way he faces, not along the lane, so in a bend
            // the bomb can lie a little beside the lane.
            bomb.Place(from.Object.Position - (from.Object.Forward * Behind), Quaternion.Identity);
            bomb.PlacePropLook("Bomb", 1.5f);
            bomb.Add(new TrackBody(new Vector3(1.1f, 1.2f, 1.1f)));
            bomb.Add(new SimpleBombView(damage));
        });
    }

    /// <summary>Leaves a fountain behind.</summary>
    internal static void Burst(SceneObject thing, string sound)
    {
        // The fountain is an object of its own because the thing itself is destroyed at the end of
        // this call. It waits 1.5 seconds before it goes, longer than the burst of 0.1 and the
        // longest drop life of 1.2 together, so no drop is cut off.
        var fountain = thing.Scene.Create("Fountain");
        fountain.Position = thing.Position;
        fountain.Add(new Particles(Fountain));
        thing.Runtime.Find<Speakers>()?.Play(sound, thing.Position);
        fountain.Run(async stop =>
        {
            await fountain.Runtime.Waits.Seconds(1.5f, stop);
            fountain.Destroy();
        });
        thing.Destroy();
    }

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        vehicleView.Damage(damage);
        Burst(Object, "ExplosiveBomb");
    }

    /// <summary>
    /// The neighbour loses one point of health; for other racing enemies the cast gives null, so
    /// they set the bomb off and lose nothing.
    /// </summary>
    public void MakeImpactOnRacingEnemy(PathFollowerView racingEnemy)
    {
        (racingEnemy as HydroCycleNeighborView)?.Damage(1);
        Burst(Object, "ExplosiveBomb");
    }

    public void Frame(float seconds)
    {
        _age += seconds;
        // The height swings between 0.05 and 0.19. Only the first child moves, so the object and
        // its TrackBody stay where the bomb was dropped.
        Object.Children[0].LocalPosition = new Vector3(0, 0.12f + (MathF.Sin(_age * 4) * 0.07f), 0);
        if (_age > Keeps)
        {
            Object.Destroy();
        }
    }
}

/// <summary>A bolt of water that follows its lane, and bursts on whatever is there.</summary>
public sealed class SimpleWaterProjectileView(PathFollowerView from, int damage) : PathFollowerView
{
    private const float Flies = 2.2f;
    private const float Ahead = 2.4f;

    private static readonly ParticleStyle Trail = new()
    {
        Shape = ParticleShape.Drop, Rate = 120, Loops = true, Life = new(0.2f, 0.5f), Speed = new(0.3f, 1.6f), Spread = 180, Pull = new(0, -5, 0), Room = new(0.3f),
        Size = new(0.3f, 0.08f), Start = Color.White, End = Color.Hex("#7fd8f2").WithAlpha(0.3f),
    };

    private float _left = Flies;

    /// <param name="speed">Metres a second, besides those of whoever shoots.</param>
    public static void Shoot(PathFollowerView from, int damage, float speed)
    {
        var track = from.Object.GetInParents<RacingHolder>()!;
        track.Scene.Assemble(() =>
        {
            var shot = track.Object.CreateChild("SimpleWaterProjectile");
            shot.PlacePropLook("WaterBalloon", 2.4f).LocalPosition = new Vector3(0, 0.55f, 0);
            shot.Add(new TrackBody(new Vector3(1.1f, 1.2f, 1.6f)));
            shot.Add(new Particles(Trail));
            var (lanes, lane) = (from.Data.Lanes, from.Data.LaneIndex);
            // A place is counted in points but the lead is in metres, so it is divided by the
            // metres a point spans here: with 1.2 metres a point, 2.4 metres are 2 points.
            var start = from.Data.Place + (Ahead / from.Data.Look().Ahead.Length());
            // PathFollowerData takes a share of the lap, multiplies it by the point count again
            // and wraps it, so a shot across the start line begins correctly even with a share
            // above 1. LaneIndex is the lane the shooter is on his way to, so a shot during a lane
            // change starts over there. His pace at this moment is added, which keeps the bolt
            // ahead of him.
            shot.Add(new SimpleWaterProjectileView(from, damage)).Data = new PathFollowerData(lanes, lane, start / lanes[lane].Count, from.Data.Pace + speed);
        });
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        _left -= seconds;
        // The bolt may have burst on something already, so it is removed here only while it still
        // exists.
        if (_left <= 0 && !Object.IsDestroyed)
        {
            Object.Destroy();
        }
    }

    protected override void Touch(TrackBody other)
    {
        // The shooter can't be hit by his own bolt, and a bolt that has burst ignores further
        // touches, so it does harm only once.
        if (other.Object == from.Object || Object.IsDestroyed)
        {
            return;
        }

        // Racers take damage and obstacles merely stop the bolt. An obstacle has no
        // PathFollowerView, so it is looked for in the default case; whatever is left, such as a
        // bomb or a bubble, is passed through.
        switch (other.Object.Get<PathFollowerView>())
        {
            case VehicleView vehicle:
                vehicle.Damage(damage);
                break;
            case HydroCycleNeighborView neighbour:
                neighbour.Damage(1);
                break;
            default:
                if (other.Object.Get<SimpleObstacleView>() is null)
                {
                    return;
                }

                break;
        }

        SimpleBombView.Burst(Object, "WaterBall");
    }
}

/// <summary>A bubble with something to throw in it. It is back after a while.</summary>
/// <param name="fill">What the player has again.</param>
public sealed class WeaponBoosterView(Func<HydroCycleBoyData, Counter> fill) : Component, IMakingImpactOnVehicle, IFrame
{
    private const float RespawnDelay = 4;

    private IAudioSystem _audioSystem = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        // Another kind of vehicle has no such counters, so it leaves the bubble where it is.
        if (vehicleView is HydroCycleBoyView boy)
        {
            // Writing 1 instead of adding means that a player whose counter is full uses up the
            // bubble and gains nothing.
            fill(boy.Data).Value = 1;
            _audioSystem.PlaySound(Clips.GreenSphere);
            Run(GoAway);
        }
    }

    public void Frame(float seconds)
    {
        var time = (float)Runtime.Clock.Game;
        // Height and angle come from the game clock and not from a time of its own, so all bubbles
        // move in step. The remainder keeps the angle below 360 at a quarter turn a second.
        var look = Object.Children[0];
        (look.LocalPosition, look.LocalRotation) = (new Vector3(0, 0.75f + (MathF.Sin(time * 3) * 0.1f), 0), Turn.Yaw(time * 90 % 360));
    }

    private async Task GoAway(CancellationToken stop)
    {
        var (room, look) = (Object.Require<TrackBody>(), Object.Children[0]);
        // The body goes off together with the look, so that an invisible bubble can't be collected
        // during the wait.
        room.Enabled = look.Active = false;
        await Runtime.Waits.Seconds(RespawnDelay, stop);
        room.Enabled = look.Active = true;
        // The full size has to be read before the look shrinks to a tenth, because the tween grows
        // it back to that value.
        var size = look.LocalScale;
        look.LocalScale = size * 0.1f;
        Runtime.Find<Tweener>()?.Scale(look, size, 0.4f).Ease(Ease.OutBack);
    }
}
