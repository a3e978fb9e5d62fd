/*
 * Gives the player's scooter two weapons, each backed by a counter that holds 0 or 1. DropBomb and
 * Fire work only while the track is open and their counter is full; they empty it and let
 * SimpleBombView or SimpleWaterProjectileView build the thing that is thrown. The counters are
 * filled again by WeaponBoosterView, which writes 1 into them. Each step carries new laps over to
 * Circles, and each frame drives the spray.
 */
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Sound;

namespace GoldenApples.Racing;

/// <summary>The player's water scooter in numbers: it carries one bomb and one shot of water at a time.</summary>
public sealed class HydroCycleBoyData(IReadOnlyList<Lane> lanes, int lane, MissionConfig config)
    : VehicleData(lanes, lane, config.vehicleSpeed, config.vehicleHealth, 0, config.maxCirclesAmount)
{
    public Counter Bomb { get; } = new(1, 1);

    public Counter WaterProjectile { get; } = new(1, 1);
}

/// <summary>A water scooter that throws up spray, drops bombs behind it and shoots water ahead.</summary>
public sealed class HydroCycleBoyView(SceneObject body, MissionConfig config) : VehicleView(body, "WaterScooter")
{
    private IAudioSystem _audioSystem = null!;
    private Spray _spray = null!;
    private int _laps;

    /// <summary>
    /// Narrows the base property to the scooter's own data; reading it throws if data of another
    /// type was assigned through the base class.
    /// </summary>
    public new HydroCycleBoyData Data
    {
        get => (HydroCycleBoyData)base.Data;
        set => base.Data = value;
    }

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void DropBomb()
    {
        if (Track.IsOpen && Data.Bomb.IsFull)
        {
            Data.Bomb.Value = 0;
            SimpleBombView.Drop(this, config.playerBombDamage);
            _audioSystem.PlaySound(Clips.DropBomb);
        }
    }

    public void Fire()
    {
        if (Track.IsOpen && Data.WaterProjectile.IsFull)
        {
            Data.WaterProjectile.Value = 0;
            SimpleWaterProjectileView.Shoot(this, config.playerWaterProjectileDamage, config.waterProjectileSpeed);
            _audioSystem.PlaySound(Clips.WaterLine);
        }
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        // Circles is written only when the lap count has changed, not at each step.
        if (Data.Laps != _laps)
        {
            _laps = Data.Laps;
            Data.Circles.Value = _laps;
        }
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        // A pace of 0 lies below the spray's threshold of 3, so the foam stops while the track is
        // closed.
        _spray.Show(Track.IsOpen ? Data.Pace : 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _spray = new Spray(Object);
    }
}
