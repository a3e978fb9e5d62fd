using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions.Rink;

/// <summary>Rains from the ceiling until the floor is a puddle, and beyond.</summary>
public sealed class Sprinkler(SceneObject puddle) : Component
{
    private const float FillSeconds = 3;

    private static readonly ParticleStyle Rain = new()
    {
        Shape = ParticleShape.Drop, Rate = 160, Loops = true, Life = new Vector2(0.6f, 0.75f), Speed = new Vector2(0.4f, 1), Spread = 180,
        Room = new Vector3(2.6f, 0.1f, 2.2f), Pull = new Vector3(0, -11, 0), Size = new Vector2(0.045f), Start = new Color(0.8f, 0.93f, 1, 0.8f),
    };

    private Particles _rain = null!;
    private AudioSource _noise = null!;

    public void Start()
    {
        _rain.Play();
        _noise.Play();
        puddle.Active = true;
        puddle.LocalScale = new Vector3(0.05f, 1, 0.05f);
        Runtime.Find<Tweener>()!.Scale(puddle, Vector3.One, FillSeconds).Ease(Ease.OutSine);
    }

    public void Stop()
    {
        _rain.Stop();
        _noise.Stop();
    }

    protected override void OnCreate()
    {
        _rain = Object.Add(new Particles(Rain) { PlayOnEnable = false });
        _noise = Object.Add(new AudioSource { Sound = "FallWater" });
    }
}

/// <summary>Whoever runs onto it shows what he has never learned.</summary>
public sealed class SlipperyFloor(SceneObject ice) : Component
{
    /// <summary>Makes ice of whatever lies there.</summary>
    public async Task Freeze(float seconds)
    {
        ice.Active = true;
        ice.LocalScale = new Vector3(0.1f, 1, 0.1f);
        await Runtime.Find<Tweener>()!.Scale(ice, Vector3.One, seconds).Ease(Ease.OutCubic);
        Object.Require<ZoneTrigger>().OnNeighborInZone += static () => Neighbor.Current?.Slip();
    }
}
