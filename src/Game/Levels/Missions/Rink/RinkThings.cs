/*
 * Holds the components that turn a floor into ice. Sprinkler and SlipperyFloor wait for the quests
 * to call them: Start first, then Stop and Freeze. MissionsFridge needs no call and follows its
 * door frame by frame. They share no state; each gets the object it works on through its
 * constructor.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Rink;

/// <summary>Rains from the ceiling until the floor is a puddle, and beyond.</summary>
public sealed class Sprinkler(SceneObject puddle) : Component
{
    private const float FillSeconds = 3;

    private static readonly ParticleStyle Rain = new()
    {
        Shape = ParticleShape.Drop, Rate = 160, Loops = true, Life = new Vector2(0.6f, 0.75f), Speed = new Vector2(0.8f, 2.3f), Spread = 180,
        Room = new Vector3(0.2f, 0, 0.2f), Pull = new Vector3(0, -11, 0), Size = new Vector2(0.045f), Start = new Color(0.8f, 0.93f, 1, 0.8f),
    };

    /// <summary>
    /// Filled in OnCreate, so Start and Stop may only be called once the component has been
    /// created.
    /// </summary>
    private Particles _rain = null!;
    private AudioSource _noise = null!;

    public void Start()
    {
        _rain.Play();
        _noise.Play();
        puddle.Active = true;
        // Width and depth begin at a twentieth and the height stays at 1, so the puddle spreads
        // flat over three seconds.
        puddle.LocalScale = new Vector3(0.05f, 1, 0.05f);
        Runtime.Find<Tweener>()!.Scale(puddle, Vector3.One, FillSeconds).Ease(Ease.OutSine);
    }

    public void Stop()
    {
        // Only rain and noise end here; the puddle stays on the floor.
        _rain.Stop();
        _noise.Stop();
    }

    protected override void OnCreate()
    {
        _rain = Object.Add(new Particles(Rain) { PlayOnEnable = false });
        _noise = Object.Add(new AudioSource { Sound = "FallWater" });
    }
}

/// <summary>Cold mist, which rolls out and over the floor for as long as the door stands open.</summary>
public sealed class MissionsFridge(DoorBase door) : Component, IFrame
{
    private static readonly ParticleStyle Mist = new()
    {
        Shape = ParticleShape.Puff, Rate = 30, Burst = 8, Loops = true, Life = new Vector2(1.4f, 2.2f), Speed = new Vector2(0.9f, 2.2f), Spread = 28, Drag = 0.9f,
        Room = new Vector3(0.45f, 0.1f, 0.6f), Pull = new Vector3(0, -0.45f, 0), Size = new Vector2(0.25f, 0.9f), Turning = 25,
        Start = new Color(0.9f, 1.15f, 1.4f, 0.36f), End = new Color(0.9f, 1.1f, 1.3f, 0),
    };

    private Particles _particles = null!;

    public void Frame(float seconds)
    {
        // Asked on each frame, so it doesn't matter who moves the door. The IsPlaying test keeps
        // Play from being called again while the mist is already out.
        if (!door.IsOpened)
        {
            _particles.Stop();
        }
        else if (!_particles.IsPlaying)
        {
            _particles.Play();
        }
    }

    protected override void OnCreate() => _particles = Object.Add(new Particles(Mist) { PlayOnEnable = false });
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
        // Added only after the ice has its full size, so he can't slip on it earlier. Each call
        // adds another handler: freezing twice would make him slip twice for one step.
        Object.Require<ZoneTrigger>().OnNeighborInZone += static () => Neighbor.Current?.Slip();
    }
}
