/*
 * Runs the player's arms as a graph of named states, which MakeGraph wires once and an Animator
 * plays. Flags choose what is held, charged or swum, while one-shot triggers start throws, uses
 * and the tablet. PlayerHands gives the Animator the Moves graph, calls Hold as things come and
 * go, and reads IsIdle and DrawsBack each time it sways the arms. Clip events report back through
 * the callbacks.
 */
using Engine.Animation;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>The movements of the player's arms.</summary>
public sealed class PlayerAnimation
{
    private readonly Animator _animator;
    private Action? _customAction;

    public PlayerAnimation(Animator animator)
    {
        _animator = animator;
        // Reads the field only when the event fires, so the callback can be set or replaced later;
        // until then nothing happens.
        animator.On("TakeTabletAnimationEnd", () => _customAction?.Invoke());
    }

    public static AnimationGraph Moves { get; } = MakeGraph();

    /// <summary>
    /// A blend out of HandsIdle already counts as busy, so PlayerHands shows the arms from its
    /// start.
    /// </summary>
    public bool IsIdle => _animator.GetState().Name == "HandsIdle" && _animator.GetNextState() is null;

    /// <summary>A throw is coming for which the clips have no movement.</summary>
    public bool DrawsBack =>
        _animator.GetBool("Charge") && _animator.GetState().Name is ("HoldBig" or "HoldMiddle" or "HoldPistol");

    public void SetBool(string name, bool value) => _animator.SetBool(name, value);

    /// <summary>Sets one trigger; others that still wait are forgotten.</summary>
    public void SetTrigger(string name)
    {
        _animator.ResetTriggers();
        _animator.SetTrigger(name);
    }

    /// <summary>Calls back at the moment when a thrown thing leaves the hand.</summary>
    public void OnThrow(Action release) => _animator.On("ThrowEvent", release);

    /// <summary>Calls back whenever the tablet is up and can be read.</summary>
    public void SetActionWhenAnimFinished(Action callback) => _customAction = callback;

    /// <summary>
    /// Writes all four flags, so at most one is true; ItemSize.None clears them all. From HoldBig,
    /// Hold(Small) leads through HandsIdle to HoldSmall, as holds have no direct link.
    /// </summary>
    public void Hold(ItemSize size)
    {
        _animator.SetBool("BigItem", size == ItemSize.Big);
        _animator.SetBool("MiddleItem", size == ItemSize.Middle);
        _animator.SetBool("SmallItem", size == ItemSize.Small);
        _animator.SetBool("PistolItem", size == ItemSize.Pistol);
    }

    private static AnimationGraph MakeGraph()
    {
        var graph = new AnimationGraph();
        var idle = graph.State("HandsIdle");
        var use = graph.State("Use");
        use.Speed = 1.5f;
        var swim = graph.State("Swim");
        var big = graph.State("HoldBig");
        var middle = graph.State("HoldMiddle");
        var small = graph.State("HoldSmall");
        var pistol = graph.State("HoldPistol");
        var charge = graph.State("ThrowCharge");
        var toss = graph.State("Throw");
        toss.Speed = 2;
        var push = graph.State("Push");
        var hide = graph.State("Hide");
        var takeTablet = graph.State("TakeTablet");
        var holdTablet = graph.State("HoldTablet");
        var hideTablet = graph.State("HideTablet");

        foreach (var (held, flag) in ((GraphState, string)[])[(big, "BigItem"), (middle, "MiddleItem"), (small, "SmallItem"), (pistol, "PistolItem")])
        {
            idle.To(held, 0.12f).When(flag);
            swim.To(held, 0.12f).When(flag);
            use.To(held, 0.12f).When(flag);
            toss.To(held, 0.12f).When(flag).After(0.6f);
            // Big and middle things are pushed away, small ones and pistols tossed.
            held.To(held == big || held == middle ? push : toss, 0.04f).On("Throw");
            held.To(hide, 0.05f).On("Hide");
            held.To(idle, 0.2f).When(flag, false);
        }

        // The other holds have no charging state, so DrawsBack reports their charge instead.
        small.To(charge, 0.08f).When("Charge");
        charge.To(toss, 0.04f).On("Throw");
        charge.To(small, 0.2f).When("Charge", false).When("SmallItem");
        // Without this way out, an arm whose thing is gone would stay in ThrowCharge until a
        // throw.
        charge.To(idle, 0.2f).When("SmallItem", false);
        toss.To(idle, 0.25f);
        push.To(idle, 0.2f).After(0.8f);
        hide.To(idle, 0.05f);
        idle.To(use, 0.08f).On("Use");
        use.To(idle, 0.2f);
        idle.To(takeTablet, 0.05f).On("TakeTablet");
        // Lets the tablet be put away while it is still coming up.
        takeTablet.To(hideTablet, 0.15f).On("HideTablet");
        takeTablet.To(holdTablet, 0.05f);
        holdTablet.To(hideTablet, 0.05f).On("HideTablet");
        hideTablet.To(idle, 0.05f);
        // Holds have no link to Swim, so a carried thing keeps the arms until its flag clears.
        idle.To(swim, 0.3f).When("Swim");
        swim.To(idle, 0.3f).When("Swim", false);
        return graph;
    }
}
