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
    private const float Walking = 0.55f;
    private const float Running = 1;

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
            speakers.Play(kind + Footing.Of(ground.Collider), Object.Position, Object.GetInParents<NavAgent>()?.Velocity.Length() > 3 ? Running : Walking);
        }
    }
}
