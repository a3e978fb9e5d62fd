/*
 * Runs a timed show of coloured bursts around the object it is attached to. OnCreate makes one
 * idle emitter per colour, and Start moves them in turn to random spots, plays them with a bang
 * and waits, until the shots are used up. _show is set while the routine runs and cleared at its
 * end, so calls to Start in between do nothing and a later one begins a new show.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;

namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>Stars in all colours, for as long as the box lasts.</summary>
public sealed class FireworksShow : Component
{
    /// <summary>
    /// With waits of 0.25 to 0.75 s between them, these last about 30 seconds.
    /// </summary>
    private const int Shots = 60;
    private const float Width = 13;
    private const float Height = 4;

    private static readonly string[] _colours = ["#ff5a6e", "#ffd24a", "#6fe07a", "#6fb8ff", "#d98aff", "#fff0c8"];

    private static readonly ParticleStyle _star = new()
    {
        Burst = 110, Life = new(0.9f, 2), Speed = new(8, 15), Spread = 180, Drag = 1.4f, Pull = new Vector3(0, -2.2f, 0), Size = new(0.95f, 0.12f), Shines = true,
    };

    private readonly List<Particles> _stars = [];
    private Routine? _show;

    /// <summary>Begins, if it hasn't yet.</summary>
    public void Start() => _show ??= Object.Scene.Run(async stop =>
    {
        // The fixed seed repeats the same spots and pauses in each show.
        var random = new Random(5);
        for (var i = 0; i < Shots; i++)
        {
            // OnCreate must have filled the list, or the remainder would divide by zero. With six
            // colours, i = 7 takes the second emitter again.
            var star = _stars[i % _stars.Count];
            // Width scales the first vector alone: sideways a burst lies within 6.5 of the centre
            // on each axis, and its height is between 0 and 4.
            star.Object.LocalPosition = new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * Width + (Vector3.UnitY * (random.NextSingle() * Height));
            star.Play();
            Runtime.Find<Speakers>()?.Play(i % 3 == 0 ? "ExplosiveBomb" : "BaloonHit", star.Object.Position);
            await Runtime.Waits.Seconds(0.25f + (0.5f * random.NextSingle()), stop);
        }

        _show = null;
    });

    protected override void OnCreate() => _stars.AddRange(_colours.Select(colour =>
        Object.CreateChild("Star").Add(new Particles(_star with { Start = Color.Hex(colour), End = Color.Hex(colour).WithAlpha(0) }) { PlayOnEnable = false })));
}
