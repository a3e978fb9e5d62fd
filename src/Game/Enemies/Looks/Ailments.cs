/*
 * Shows stars around a stunned head and sparks over a shocked body. Show is the way in: it makes
 * the particles at the first misfortune and afterwards switches them on and off. While somebody is
 * stunned, Frame moves the stars along their circle, led by the game clock.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>What everybody sees of somebody's misfortune: stars that circle a stunned head, sparks that run over a shocked body.</summary>
internal sealed class Ailments : Component, IFrame
{
    private const float Radius = 0.42f;
    private const float OverHead = 0.32f;
    private const float TurnsPerSecond = 0.8f;

    private static readonly Color Gold = Color.Hex("#ffd84a");

    // One after the other, so that it looks like a single one.
    private static readonly ParticleStyle Star = new()
    {
        Shape = ParticleShape.Star, Burst = 1, Rate = 5, Loops = true, Life = new(0.25f), Speed = Vector2.Zero, Size = new(0.32f), SizeVariation = 0,
        Start = Gold, End = Gold, Follows = true,
    };

    /// <summary>
    /// Shared with BasementFog, so a change here shows there too.
    /// </summary>
    internal static readonly ParticleStyle Spark = new()
    {
        Shape = ParticleShape.Star, Rate = 60, Loops = true, Life = new(0.1f, 0.3f), Speed = new(0.3f, 1.5f), Spread = 180,
        Room = new(1.2f, 1.7f, 1.2f), Size = new(0.22f, 0.04f), Turning = 500, Start = Color.White, End = Color.Hex("#7fd8ff").WithAlpha(0), Shines = true,
    };

    private readonly Particles[] _stars = new Particles[3];
    private Particles? _sparks;
    private SceneObject _head = null!;
    private bool _isStunned;

    public void Show(bool isStunned, bool isShocked)
    {
        if (_sparks is null)
        {
            // With nothing to show and nothing made yet, there is nothing to hide. Whoever is
            // never harmed gets no particles.
            if (!isStunned && !isShocked)
            {
                return;
            }

            Make();
        }

        _isStunned = isStunned;
        Array.ForEach(_stars, star => Set(star, isStunned));
        Set(_sparks!, isShocked);
    }

    public void Frame(float seconds)
    {
        if (!_isStunned)
        {
            return;
        }

        for (var i = 0; i < _stars.Length; i++)
        {
            // The index shifts each star by a third of a turn. One round takes 1 / 0.8 = 1.25
            // seconds.
            var (sin, cos) = MathF.SinCos((((float)Runtime.Clock.Game * TurnsPerSecond) + ((float)i / _stars.Length)) * MathF.Tau);
            // The height follows the tilt of the head, but the circle is laid out in world axes
            // and stays level.
            _stars[i].Object.Position = _head.Position + (_head.Up * OverHead) + new Vector3(sin * Radius, 0, cos * Radius);
        }
    }

    private static void Set(Particles particles, bool plays)
    {
        // What already plays is left alone, so showing the same ailment again doesn't restart it.
        if (plays && !particles.IsPlaying)
        {
            particles.Play();
        }
        else if (!plays)
        {
            particles.Stop();
        }
    }

    private void Make()
    {
        // Needs a skeleton on the same object, but not before the first ailment.
        _head = Object.Require<Skeleton>().Socket(Humanoid.Head);
        for (var i = 0; i < _stars.Length; i++)
        {
            // Without this flag a star would begin to play as soon as it is made, even if it was a
            // shock that called for it.
            _stars[i] = Object.CreateChild("Star").Add(new Particles(Star) { PlayOnEnable = false });
        }

        var body = Object.CreateChild("Sparks");
        body.LocalPosition = new Vector3(0, 0.95f, 0);
        _sparks = body.Add(new Particles(Spark) { PlayOnEnable = false });
    }
}
