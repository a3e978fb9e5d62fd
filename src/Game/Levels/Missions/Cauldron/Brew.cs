/*
 * Makes the cauldron steam and bubble all the time and puff when something is thrown in. OnCreate
 * starts the steam and the bubbling and prepares two bursts, which Swallow then sets off with
 * their sounds. Mission_4_5 connects Swallow to the deliveries.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;

namespace GoldenApples.Levels.Missions.Cauldron;

/// <summary>Simmers, and burps whenever it is fed.</summary>
public sealed class Brew : Component
{
    /// <summary>
    /// Public, like Sparks, because the Moo film copies both with larger bursts; changes here show
    /// there too.
    /// </summary>
    public static readonly ParticleStyle Cloud = new()
    {
        Shape = ParticleShape.Puff, Burst = 34, Life = new(0.7f, 1.8f), Speed = new(0.8f, 4), Spread = 70, Drag = 2.2f, Size = new(0.35f, 1.3f), Turning = 60,
        Start = Color.Hex("#9cff6a").WithAlpha(0.85f), End = Color.Hex("#3f8a4a").WithAlpha(0),
    };

    public static readonly ParticleStyle Sparks = new()
    {
        Shape = ParticleShape.Star, Burst = 40, Life = new(0.6f, 1.5f), Speed = new(2, 6), Spread = 60, Pull = new Vector3(0, -6, 0), Size = new(0.16f, 0.02f), Turning = 200,
        Start = Color.Hex("#eaff8a"), End = Color.Hex("#8cff6a").WithAlpha(0), Shines = true,
    };

    private static readonly ParticleStyle Steam = new()
    {
        Shape = ParticleShape.Puff, Rate = 7, Loops = true, Life = new(1.2f, 2.6f), Speed = new(0.3f, 0.7f), Spread = 12, Room = new Vector3(0.5f, 0, 0.5f),
        Size = new(0.14f, 0.75f), Turning = 40, Start = Color.Hex("#8cff6a").WithAlpha(0.4f), End = Color.Hex("#5ac07a").WithAlpha(0),
    };

    /// <summary>
    /// Empty until OnCreate has run, so Swallow must not be called before that.
    /// </summary>
    private Particles _cloud = null!;
    private Particles _sparks = null!;

    public void Swallow()
    {
        _cloud.Play();
        _sparks.Play();
        // Without Speakers in the runtime the burst is still seen, just not heard.
        Runtime.Find<Speakers>()?.Play("ThrowInBoiler", Object.Position);
        Runtime.Find<Speakers>()?.Play("GreenPoof", Object.Position);
    }

    protected override void OnCreate()
    {
        // The steam loops by itself, while the other two are kept in fields to be played on
        // demand.
        Object.Add(new Particles(Steam));
        (_cloud, _sparks) = (Object.AddFire(Cloud), Object.AddFire(Sparks));
        Object.Add(new AudioSource { Sound = "PotBubble", PlayOnStart = true });
    }
}
