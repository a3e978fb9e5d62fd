using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>Lets a character's steps be heard, each when the foot comes down.</summary>
/// <param name="kind">The sounds' first word, before that of the ground.</param>
public sealed class Footfall(string kind) : Component
{
    private const float Soft = 0.55f;
    private const float Loud = 1;

    // Faster than he walks; and steeper than any ground but stairs, which creak.
    private const float Haste = 3;
    private const float Climb = 0.25f;

    protected override void OnCreate()
    {
        var animator = Object.Require<Animator>();
        animator.On("StepLeft", Step);
        animator.On("StepRight", Step);
        animator.On("Splash", () => Runtime.Find<Speakers>()?.Play("Splash", Object.Position));
    }

    private void Step()
    {
        var self = Object.GetInParents<Body>();
        if (Runtime.Find<Speakers>() is { } speakers
            && PhysicsWorld.Of(Runtime).Ray(
                Object.Position + new Vector3(0, 0.4f, 0), -Vector3.UnitY, 1, Layers.All, Triggers.Ignore, out var ground, self))
        {
            var speed = Object.GetInParents<NavAgent>()?.Velocity ?? Vector3.Zero;
            speakers.Play(kind + Footing.Of(ground.Collider), Object.Position, speed.Length() > Haste || MathF.Abs(speed.Y) > Climb ? Loud : Soft);
        }
    }
}
