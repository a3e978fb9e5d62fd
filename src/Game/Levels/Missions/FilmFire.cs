/*
 * Offers particle styles for fire and smoke and two ways to hang them on an object. AddFire makes
 * a child with one idle emitter that the caller has to play; AddBlast builds two such emitters up
 * front, from the one-shot styles, and returns the action that sets both off.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Levels.Missions;

/// <summary>Whatever goes up in flames at the end of an evening.</summary>
internal static class FilmFire
{
    public static readonly ParticleStyle Flames = new()
    {
        Rate = 45, Loops = true, Life = new(0.3f, 0.7f), Speed = new(0.8f, 2), Spread = 14, Room = new Vector3(0.4f, 0, 0.4f), Size = new(0.4f, 0.06f),
        Start = Color.Hex("#ffe28a"), End = Color.Hex("#ff5a1e").WithAlpha(0), Shines = true,
    };

    public static readonly ParticleStyle Smoke = new()
    {
        Shape = ParticleShape.Puff, Rate = 16, Loops = true, Life = new(0.9f, 2), Speed = new(0.5f, 1.3f), Spread = 22, Size = new(0.25f, 1.1f), Turning = 40,
        Start = Color.Hex("#4a4248").WithAlpha(0.7f), End = Color.Hex("#8a8088").WithAlpha(0),
    };

    /// <summary>
    /// Copies Flames and overrides part of it, so the colours and the shine follow a change there.
    /// Static fields are set in the order they are written, so Flames must stay above this one.
    /// </summary>
    private static readonly ParticleStyle Blast = Flames with
    {
        Rate = 0,
        Burst = 70,
        Loops = false,
        Life = new(0.3f, 0.8f),
        Speed = new(2, 8),
        Spread = 100,
        Drag = 3,
        Size = new(1.1f, 0.2f),
    };

    private static readonly ParticleStyle Cloud = Smoke with
    {
        Rate = 0,
        Burst = 40,
        Loops = false,
        Life = new(1.2f, 2.8f),
        Speed = new(1, 6),
        Spread = 100,
        Drag = 2.5f,
        Size = new(0.8f, 2.6f),
    };

    /// <summary>Something that burns, or will as soon as it is told to.</summary>
    public static Particles AddFire(this SceneObject where, ParticleStyle style, Vector3 at = default)
    {
        var place = where.CreateChild("Fire");
        place.LocalPosition = at;
        // Without this the fire would burn as soon as it is attached, before the film's cue.
        return place.Add(new Particles(style) { PlayOnEnable = false });
    }

    /// <returns>What sets it off.</returns>
    public static Action AddBlast(this SceneObject where)
    {
        var (fire, cloud) = (where.AddFire(Blast), where.AddFire(Cloud));
        return () =>
        {
            fire.Play();
            cloud.Play();
        };
    }
}
