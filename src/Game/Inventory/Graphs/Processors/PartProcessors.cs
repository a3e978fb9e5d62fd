/*
 * Graph nodes that act on the parts of views: they switch them on and off, start particles,
 * trigger animators and play sounds. A part either comes in directly as a Component, which is cast
 * where a special type is needed, or is looked up in a view by one of the ids in ViewParts.
 * Require and RequireAll make a missing part an error, while a plain GetViewComponent lets the
 * node pass over it. Where a single view and an array are both inputs, either may be missing.
 */
using Engine;
using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>The ids under which views know their parts.</summary>
public static class ViewParts
{
    public const string Renderer = "Renderer";
    public const string ParticleSystem = "ParticleSystem";
    public const string Animator = "Animator";
    public const string Collider = "Collider";

    /// <summary>A part that the view must have.</summary>
    internal static T Require<T>(this View view, string id)
        where T : Component => view.GetViewComponent<T>(id) ?? throw new InvalidDataException($"'{view.Object.Name}' has no {id}");

    /// <summary>
    /// Require runs first only for its check: a view without such a part throws at once here,
    /// instead of giving an empty sequence that callers would loop over in silence.
    /// </summary>
    internal static IEnumerable<T> RequireAll<T>(this View view, string id)
        where T : Component
    {
        view.Require<T>(id);
        return view.GetViewComponents<T>(id);
    }
}

/// <summary>Goes on through 0 if the part is switched on, else through 1.</summary>
[InputNames("BehaviourAsComponent")]
public sealed class IsBehaviourEnabledProcessor : Processor, IBranchProcessor, IInputProcessor<Component>
{
    public override void Invoke()
    {
        var behaviour = this.GetData();
        // The number is the way out that MoveNext looks up in the node's l. A node with only one
        // list there throws a GraphException as soon as the part is switched off and 1 is chosen.
        this.NextInvoke(Given(behaviour).Enabled ? 0 : 1);
    }
}

/// <inheritdoc cref="IsBehaviourEnabledProcessor"/>
[InputNames("RendererAsComponent")]
public sealed class IsRendererEnabledProcessor : Processor, IBranchProcessor, IInputProcessor<Component>
{
    public override void Invoke()
    {
        // The input is typed as Component, so a part that is no MeshView throws
        // InvalidCastException here; null passes the cast.
        var renderer = (MeshView?)this.GetData();
        this.NextInvoke(Given(renderer).Enabled ? 0 : 1);
    }
}

/// <summary>
/// Takes a Component as it is, without a cast, unlike SetRendererEnabledProcessor, which accepts
/// only a MeshView.
/// </summary>
[InputNames("BehaviourAsComponent", "Enabled")]
public sealed class SetBehaviourEnabledProcessor : Processor, IProcessor, IInputProcessor<Component, bool>
{
    public override void Invoke()
    {
        var (behaviour, enabled) = this.GetData();
        Given(behaviour).Enabled = enabled;
        this.NextInvoke();
    }
}

[InputNames("RendererAsComponent", "Enabled")]
public sealed class SetRendererEnabledProcessor : Processor, IProcessor, IInputProcessor<Component, bool>
{
    public override void Invoke()
    {
        var (component, enabled) = this.GetData();
        var renderer = (MeshView?)component;
        Given(renderer).Enabled = enabled;
        this.NextInvoke();
    }
}

[InputNames("ParticleSystemAsComponent")]
public sealed class PlayParticleProcessor : Processor, IProcessor, IInputProcessor<Component>
{
    /// <summary>
    /// Accepts only Particles: another kind of component fails in the cast before anything plays.
    /// </summary>
    public override void Invoke()
    {
        var particles = (Particles?)this.GetData();
        Play(Given(particles));
        this.NextInvoke();
    }

    /// <summary>With those below it.</summary>
    internal static void Play(Particles particles)
    {
        foreach (var part in particles.Object.GetAllBelow<Particles>())
        {
            part.Play();
        }
    }
}

/// <summary>Tells how long the particles of the single view are born.</summary>
[InputNames("View", "Views"), OutputNames("Duration")]
public sealed class StartParticleProcessor : Processor, IProcessor, IInputProcessor<View, View[]>, IOutputProcessor<float>
{
    public override void Invoke()
    {
        var (view, views) = this.GetData();
        // Only the single view decides the duration. If it lasts 2 seconds and one in the array 5,
        // the output is 2; without a living single view it is 0, though the array still starts.
        var duration = view is { IsDestroyed: false } ? Start(view) : 0;
        foreach (var one in views ?? [])
        {
            Start(one);
        }

        this.SetData(duration);
        this.NextInvoke();
    }

    private static float Start(View view)
    {
        // A view without particles throws, so the nodes behind this one don't run.
        var particles = view.Require<Particles>(ViewParts.ParticleSystem);
        PlayParticleProcessor.Play(particles);
        return particles.Style.Duration;
    }
}

[InputNames("ViewsWithAnimator", "ActiveState")]
public sealed class AnimatorActiveProcessor : Processor, IProcessor, IInputProcessor<View[], bool>
{
    public override void Invoke()
    {
        var (views, active) = this.GetData();
        // Views are handled in order and each must have an animator. If the second of three has
        // none, the first is already switched and the third is left as it was.
        foreach (var view in Given(views))
        {
            view.Require<Animator>(ViewParts.Animator).Enabled = active;
        }

        this.NextInvoke();
    }
}

/// <summary>Passes over views that have no animator.</summary>
[InputNames("ViewWithAnimator", "ViewsWithAnimator", "TriggerName")]
public sealed class SetAnimatorTriggerProcessor : Processor, IProcessor, IInputProcessor<View, View[], string>
{
    public override void Invoke()
    {
        var (view, views, trigger) = this.GetData();
        if (view is { IsDestroyed: false })
        {
            // The trigger name is only looked at if there is an animator, since ?. skips the
            // argument as well.
            view.GetViewComponent<Animator>(ViewParts.Animator)?.SetTrigger(Given(trigger));
        }

        foreach (var one in views ?? [])
        {
            one.GetViewComponent<Animator>(ViewParts.Animator)?.SetTrigger(Given(trigger));
        }

        this.NextInvoke();
    }
}

[InputNames("Views", "View", "ActiveState")]
public sealed class ActivateColliderProcessor : Processor, IProcessor, IInputProcessor<View[], View, bool>
{
    public override void Invoke()
    {
        var (views, view, active) = this.GetData();
        // Joins both inputs into one list, the array first and a living single view last. With two
        // views in the array and a single one, three are handled; with neither input, none.
        foreach (var one in view is { IsDestroyed: false } ? [.. views ?? [], view] : views ?? [])
        {
            // A view may have several colliders and all of them are switched; one without any
            // throws.
            foreach (var collider in one.RequireAll<Collider>(ViewParts.Collider))
            {
                collider.Enabled = active;
            }
        }

        this.NextInvoke();
    }
}

[InputNames("ClipName")]
public sealed class PlaySoundProcessor(IAudioSystem audioSystem) : Processor, IProcessor, IInputProcessor<Clips>
{
    /// <summary>
    /// NextInvoke follows directly on PlaySound; the node doesn't wait for the sound by itself.
    /// </summary>
    public override void Invoke()
    {
        audioSystem.PlaySound(this.GetData());
        this.NextInvoke();
    }
}
