/*
 * Reports a battery to the analytics once it is taken, and lets it glint except while it is held.
 * OnCreate builds the particles that the two hand callbacks switch, so it has to run before either
 * of them.
 */
using System.Numerics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;

namespace GoldenApples.Inventory;

/// <summary>Small and dark, but it glints now and then: who looks around finds it.</summary>
public sealed class Battery() : BackpackItem(ItemType.Battery)
{
    private static readonly ParticleStyle Glints = new()
    {
        Shape = ParticleShape.Star, Rate = 0.9f, Loops = true, Life = new(0.5f, 0.8f), Speed = Vector2.Zero, Room = new(0.08f, 0.1f, 0.08f),
        Size = new(0.3f, 0.03f), Turning = 120, Start = Color.Hex("#fff2b0"), End = Color.Hex("#ffd24a").WithAlpha(0), Shines = true,
    };

    private Particles _glints = null!;
    /// <summary>
    /// Injected through InstallAnalytics; Take needs it as soon as a take succeeds.
    /// </summary>
    private ResourceAnalytics _analytics = null!;

    [Inject]
    public void InstallAnalytics(ResourceAnalytics analytics) => _analytics = analytics;

    public override bool Take()
    {
        // The base class decides whether the take succeeds. A refused one returns false and isn't
        // counted, so the report has to come after this call.
        var isTaken = base.Take();
        if (isTaken)
        {
            _analytics.ResourceEventSource(ResourceCurrency.Batteries, 1, ResourceAnalytics.ItemType.Play, Services.ItemId.TakenBatteries);
        }

        return isTaken;
    }

    public override void OnTookInHands() => _glints.Enabled = false;

    public override void OnRemoveFromHands() => _glints.Enabled = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        _glints = Object.CreateChild("Glints").Add(new Particles(Glints));
    }
}
