using System.Numerics;
using Engine;
using Engine.Rendering;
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
        if (Data.Laps != _laps)
        {
            _laps = Data.Laps;
            Data.Circles.Value = _laps;
        }
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        _spray.Show(Track.IsOpen ? Data.Pace : 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _spray = new Spray(Object);
    }
}

/// <summary>What water does behind something fast.</summary>
internal sealed class Spray
{
    private static readonly ParticleStyle Foam = new()
    {
        Shape = ParticleShape.Puff, Rate = 42, Loops = true, Life = new(0.35f, 0.8f), Speed = new(1.5f, 4), Spread = 32, Pull = new(0, -7, 0),
        Room = new(0.9f, 0.05f, 0.3f), Size = new(0.22f, 0.85f), Start = Color.White.WithAlpha(0.8f), End = Color.Hex("#bfeefa").WithAlpha(0),
    };

    private static readonly ParticleStyle Drops = new()
    {
        Shape = ParticleShape.Drop, Rate = 36, Loops = true, Life = new(0.4f, 0.8f), Speed = new(3, 6), Spread = 26, Pull = new(0, -11, 0),
        Room = new(0.8f, 0.05f, 0.2f), Size = new(0.12f, 0.05f), Start = Color.White, End = Color.Hex("#8fe0f5").WithAlpha(0.4f),
    };

    private readonly Particles[] _parts;

    public Spray(SceneObject boat)
    {
        var tail = boat.CreateChild("Spray");
        (tail.LocalPosition, tail.LocalRotation) = (new Vector3(0, 0.1f, -1.2f), Turn.Euler(-28, 0, 0));
        _parts = [tail.Add(new Particles(Foam) { PlayOnEnable = false }), tail.Add(new Particles(Drops) { PlayOnEnable = false })];
    }

    public void Show(float pace)
    {
        foreach (var part in _parts)
        {
            if (part.IsPlaying != pace > 3)
            {
                if (pace > 3)
                {
                    part.Play();
                }
                else
                {
                    part.Stop();
                }
            }
        }
    }
}
