/*
 * Supplies an apple's graph with the parts and the event it works on. On creation it registers the
 * world item, meshes, colliders and an emitter under fixed names, and builds a burst of three
 * particle layers. Later each contact is passed on as the Collision event.
 */
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Knows its parts and tells what it hits. What comes of that is written in its graph.</summary>
public sealed class Apple() : BackpackItem(ItemType.Apple), IContactEnter
{
    private static readonly ParticleStyle Flesh = new()
    {
        Shape = ParticleShape.Square, Burst = 22, Duration = 1, Life = new(0.4f, 0.9f), Speed = new(1.5f, 4.5f), Spread = 110,
        Size = new(0.075f, 0.04f), SizeVariation = 0.6f, Turning = 600, Pull = new(0, -9.8f, 0), Start = Color.Hex("#fff3c4"), End = Color.Hex("#f4e2a0"),
    };

    /// <summary>
    /// Takes from Flesh whatever isn't named here, such as the pull of -9.8, so a change there
    /// shows in Skin and Juice too. Static fields are set in the order they stand: Flesh has to
    /// come first.
    /// </summary>
    private static readonly ParticleStyle Skin = Flesh with
    {
        Shape = ParticleShape.Leaf,
        Burst = 9,
        Start = Color.Hex("#d9342b"),
        End = Color.Hex("#b3241f"),
        Size = new(0.1f, 0.08f),
    };

    private static readonly ParticleStyle Juice = Flesh with
    {
        Shape = ParticleShape.Drop,
        Burst = 16,
        Speed = new(2, 6),
        Size = new(0.05f, 0.02f),
        Start = Color.Hex("#ffe9a0").WithAlpha(0.9f),
        End = Color.Hex("#ffe9a0").WithAlpha(0),
    };

    public void ContactEnter(in Contact contact) => OnViewEvent("Collision", contact);

    protected override void OnCreate()
    {
        base.OnCreate();
        Register("WorldItem", WorldItem);
        foreach (var mesh in Object.GetAllBelow<MeshView>())
        {
            Register(ViewParts.Renderer, mesh);
        }

        foreach (var collider in Object.GetAllBelow<Collider>())
        {
            Register(ViewParts.Collider, collider);
        }

        var burst = Object.CreateChild("Burst");
        // Only the flesh is registered; skin and juice share its object. PlayOnEnable is off, or
        // the apple would burst as soon as it appeared.
        Register(ViewParts.ParticleSystem, burst.Add(new Particles(Flesh) { PlayOnEnable = false }));
        burst.Add(new Particles(Skin) { PlayOnEnable = false });
        burst.Add(new Particles(Juice) { PlayOnEnable = false });
    }
}
