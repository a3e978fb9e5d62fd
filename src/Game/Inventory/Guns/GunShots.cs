/*
 * Builds the pooled objects that guns shoot and the splats, arcs and bursts that mark a hit. Each
 * template pairs a pool name with a function that puts the parts on its object and returns the one
 * that runs it, the type callers ask the pool for. Gun.Launch pops the shots; their Strike then
 * pops the effects from OwnerPool. Bursts end once their particles are dead, while shots are ended
 * by their own Frame.
 */
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Particles that play once.</summary>
public sealed class Burst : ViewPoolable, IFrame
{
    public void Frame(float seconds)
    {
        // By index: this runs in every frame.
        for (var i = 0; i < Object.Parts.Count; i++)
        {
            // One living system keeps the whole object, so a burst of two goes back only after the
            // longer one; with no particles at all it goes back in its first frame.
            if (Object.Parts[i] is Particles { IsAlive: true })
            {
                return;
            }
        }

        Push();
    }
}

/// <summary>Everything that flies out of guns, and what it leaves where it hits.</summary>
public static class GunShots
{
    /// <summary>
    /// The names of shots and of the splat serve twice: as the pool's key and, through Show, as the
    /// model's file name. Renaming one means renaming its .glb as well.
    /// </summary>
    public const string Cryo = "CryoBullet";
    public const string Lightning = "LightningBullet";
    public const string Blob = "GlueBlob";
    public const string Splat = "GlueSplat";
    public const string Arc = "LightningArc";
    public const string Ice = "Ice";
    public const string Sparks = "Sparks";

    private static readonly Color IceBlue = Color.Hex("#bdf1ff");
    private static readonly Color Bolt = Color.Hex("#ffe98a");

    public static ViewTemplate[] Templates { get; } =
    [
        new(Cryo, shot =>
        {
            Show(shot, Cryo);
            shot.Add(new Lamp { Color = IceBlue, Intensity = 2, Range = 5 });
            // This stream loops and has no end of its own; the Bullet takes it away on a hit or
            // after its longest flight.
            shot.Add(new Particles(new ParticleStyle
            {
                Rate = 90, Loops = true, Life = new(0.25f, 0.5f), Speed = new(0.1f, 0.6f), Spread = 180, Room = new(0.05f),
                Size = new(0.07f, 0.01f), Start = IceBlue, End = Color.White.WithAlpha(0), Pull = new(0, -1, 0),
            }));
            return shot.Add(new Bullet(StunType.Freeze));
        }),
        new(Lightning, shot =>
        {
            Show(shot, Lightning);
            shot.Add(new Lamp { Color = Bolt, Intensity = 4, Range = 7 });
            // The beam has to be there before Zigzag, which requires it in OnCreate. From stays
            // null here, so the lightning trails behind the bullet.
            shot.Add(new Beam { Width = 0.05f, StartColor = Color.White, EndColor = Bolt.WithAlpha(0.2f), Shines = false });
            shot.Add(new Zigzag());
            return shot.Add(new Bullet(StunType.Shocked));
        }),
        new(Arc, arc =>
        {
            arc.Add(new Lamp { Color = Bolt, Intensity = 6, Range = 8 });
            arc.Add(new Beam { Width = 0.07f, StartColor = Color.White, EndColor = Bolt, Shines = false });
            // The inner Add runs first, so the Zigzag is on the object, after its Beam, before
            // LightningArc is added.
            return arc.Add(new LightningArc { Zigzag = arc.Add(new Zigzag()) });
        }),
        new(Blob, shot =>
        {
            Show(shot, Blob);
            shot.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Drop, Rate = 30, Loops = true, Life = new(0.4f, 0.6f), Speed = new(0.1f, 0.4f), Spread = 180,
                Size = new(0.05f, 0.02f), Start = Color.Hex("#f7e9c4"), End = Color.Hex("#f7e9c4"), Pull = new(0, -6, 0),
            }));
            return shot.Add(new Glue());
        }),
        new(Splat, splat =>
        {
            Show(splat, Splat);
            return splat.Add(new GlueSplat());
        }),
        new(Ice, burst =>
        {
            burst.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Square, Burst = 26, Duration = 0.1f, Life = new(0.35f, 0.8f), Speed = new(1.5f, 5), Spread = 75,
                Size = new(0.09f, 0.03f), Turning = 500, Start = IceBlue, End = Color.White, Pull = new(0, -9, 0),
            }));
            burst.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Puff, Burst = 9, Duration = 0.1f, Life = new(0.6f, 1.1f), Speed = new(0.3f, 1.4f), Spread = 90, Drag = 3,
                Size = new(0.2f, 0.7f), Start = Color.White.WithAlpha(0.7f), End = IceBlue.WithAlpha(0),
            }));
            return burst.Add(new Burst());
        }),
        new(Sparks, burst =>
        {
            burst.Add(new Particles(new ParticleStyle
            {
                Shape = ParticleShape.Star, Burst = 30, Duration = 0.1f, Life = new(0.2f, 0.6f), Speed = new(2, 7), Spread = 80, Drag = 2,
                Size = new(0.1f, 0.02f), Start = Color.White, End = Bolt.WithAlpha(0), Shines = true, Pull = new(0, -6, 0),
            }));
            return burst.Add(new Burst());
        }),
    ];

    private static void Show(SceneObject shot, string prop) => shot.Scene.PlaceModel($"models/props/{prop}.glb", shot);
}
