using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Inventory;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>Somebody who minds being hit by a <see cref="Missile"/>.</summary>
public interface IMissileTarget
{
    void OnMissile(Missile missile, in Hit hit);
}

/// <summary>A water balloon. It bursts on whatever it touches first; one that touches nothing is gone after a while.</summary>
public sealed class Missile() : Shot(new Flight(Radius, Fall))
{
    private const string Drops = "Splash";

    /// <summary>Every colour there is; one is as good as another.</summary>
    public static readonly string[] Kinds = ["SeaBalloon", "MintBalloon", "SkyBalloon"];

    private const float Fall = 8;

    // Somewhat larger than it looks: who almost hits, hits.
    private const float Radius = 0.2f;

    private static readonly Color Water = Color.Hex("#8fe0f5");

    public static ViewTemplate[] Templates { get; } =
    [
        .. Kinds.Select(static (kind, i) => new ViewTemplate(kind, balloon =>
        {
            balloon.PlacePropLook("WaterBalloon");
            balloon.Look().Tint = new[] { Color.White, Color.Hex("#d8ffe0"), Color.Hex("#d4e4ff") }[i];
            balloon.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Drop, Rate = 26, Loops = true, Life = new(0.2f, 0.45f), Speed = new(0.1f, 0.5f), Spread = 180,
                Size = new(0.06f, 0.02f), Start = Water, End = Water.WithAlpha(0.2f), Pull = new(0, -7, 0),
            }));
            return balloon.Add(new Missile());
        })),
        new(Drops, splash =>
        {
            splash.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Drop, Burst = 40, Duration = 0.1f, Life = new(0.35f, 0.85f), Speed = new(1.5f, 5.5f), Spread = 80,
                Size = new(0.13f, 0.04f), Start = Color.White, End = Water.WithAlpha(0.4f), Pull = new(0, -11, 0),
            }));
            splash.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Puff, Burst = 10, Duration = 0.1f, Life = new(0.25f, 0.5f), Speed = new(0.6f, 2.4f), Spread = 90, Drag = 4,
                Size = new(0.25f, 0.95f), Start = Color.White.WithAlpha(0.75f), End = Water.WithAlpha(0),
            }));
            splash.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Ring, Burst = 1, Duration = 0.1f, Life = new(0.3f), Speed = Vector2.Zero, Size = new(0.2f, 1.9f),
                Start = Color.White.WithAlpha(0.9f), End = Water.WithAlpha(0),
            }));
            return splash.Add(new Burst());
        }),
    ];

    /// <summary>Who threw it.</summary>
    public SceneObject? Thrower { get; private set; }

    public float Damage { get; private set; }

    /// <summary>The way it goes, for whoever wants to be elsewhere.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The velocity that takes a balloon from one place to another.</summary>
    public static Vector3 Aim(Vector3 from, Vector3 to, float speed)
    {
        var way = to - from;
        var seconds = MathF.Max(way.Length() / speed, 0.01f);
        return (way / seconds) + new Vector3(0, Fall * seconds / 2, 0);
    }

    /// <summary>Water everywhere, but most of it along a direction.</summary>
    public static void Splash(ViewPool pool, Vector3 at, Vector3 along) =>
        pool.Pop<Burst>(Drops, at, Turn.Between(Vector3.UnitY, along)).Runtime.Find<Speakers>()?.Play("WaterBall", at);

    /// <summary>Stays in somebody's hand until it is thrown.</summary>
    public void Attach(SceneObject parent, Vector3 hand)
    {
        Enabled = false;
        Object.SetParent(parent, keepWorldPose: false);
        Object.LocalPosition = hand;
    }

    /// <param name="own">What it passes by on its way out.</param>
    public void Throw(SceneObject thrower, Vector3 velocity, float damage, Body? own)
    {
        Object.SetParent(null);
        (Thrower, Damage, Velocity, Enabled) = (thrower, damage, velocity, true);
        Launch(velocity, own);
    }

    protected override void Strike(in Hit hit, IStunnable? target)
    {
        hit.Object.GetInParents<IMissileTarget>()?.OnMissile(this, hit);
        Splash(OwnerPool, Object.Position, hit.Normal);
    }
}
