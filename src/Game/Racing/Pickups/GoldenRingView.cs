/*
 * Answers a vehicle's impact with a sound, a burst of stars and a spin, and adds one to that
 * vehicle's Victims. The ring stays switched on afterwards, so a later impact counts again. The
 * spin needs a Tweener and is left out without one; the count doesn't depend on it.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>Counts whoever flies through it, each time. It turns about itself for joy.</summary>
public sealed class GoldenRingView(SceneObject body) : Component, IMakingImpactOnVehicle
{
    private static readonly ParticleStyle Sparks = new()
    {
        Shape = ParticleShape.Star, Burst = 30, Life = new Vector2(0.4f, 0.9f), Speed = new Vector2(2, 6), Spread = 180, Pull = new Vector3(0, -5, 0),
        Room = new Vector3(2, 2, 0.2f), Size = new Vector2(0.3f, 0.05f), Turning = 300, Start = Palette.Apple, End = Palette.AppleLow.WithAlpha(0), Shines = true,
    };

    private IAudioSystem _audioSystem = null!;
    private Particles _sparks = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        _audioSystem.PlaySound(Clips.GoldenRing);
        _sparks.Play();
        if (Runtime.Find<Tweener>() is { } tweens)
        {
            // The next impact may come within the 1.2 seconds of a spin. The old tween is dropped
            // first, so that two of them don't set the same rotation; 720 degrees are two full
            // turns, so the ring ends as it began.
            tweens.KillAllOf(body);
            body.LocalRotation = Quaternion.Identity;
            tweens.To(body, static _ => 0f, static (ring, angle) => ring.LocalRotation = Turn.Yaw(angle), 720, 1.2f).Ease(Ease.OutCubic);
        }

        vehicleView.Data.Victims.Value++;
    }

    protected override void OnCreate() => _sparks = Object.Add(new Particles(Sparks) { PlayOnEnable = false });
}
