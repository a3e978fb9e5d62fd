/*
 * Checks what rays, casts and overlap searches find, and that neither they nor the steps allocate.
 * The queries ask the world directly, mostly before any frame has run, so colliders must be found
 * as soon as they are placed. Layers and triggers are given with each query and decide what it may
 * report.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace EngineTests.Physics;

public class QueryTests : PhysicsFixture
{
    [Fact]
    public void Rays_and_casts_find_the_nearest_that_is_asked_for()
    {
        var glass = Block(new Vector3(-1, -1, 3), new Vector3(1, 1, 3.1f), "glass");
        glass.Layer = Runtime.Layers["Glass"];
        Block(new Vector3(-1, -1, 5), new Vector3(1, 1, 6), "wall");
        var zone = Thing("zone", new Vector3(0, 0, 1.5f), new BoxCollider { Size = new Vector3(1), IsTrigger = true });
        var default_ = Runtime.Layers.Mask("Default");

        // Along +Z lie the zone from 1 to 2, the glass at 3 and the wall at 5. Each line rules out
        // the nearest hit of the one before, and the last is too short to reach the wall.
        Assert.Equal(("zone", 1f), Ray(Layers.All, Triggers.Include));
        Assert.Equal(("glass", 3f), Ray(Layers.All, Triggers.Ignore));
        Assert.Equal(("wall", 5f), Ray(default_, Triggers.Ignore));
        Assert.Null(Ray(default_, Triggers.Ignore, 4));

        Assert.True(World.SphereCast(Vector3.Zero, 0.5f, Vector3.UnitZ, 20, default_, Triggers.Ignore, out var hit));
        // The distance is how far the sphere's centre travels: 5 less the radius of 0.5. The point
        // lies on the wall.
        Assert.Equal(4.5f, hit.Distance, 1e-3);
        Near(new Vector3(0, 0, 5), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
        Assert.True(World.CapsuleCast(
            new Vector3(1.3f, 0, 0), 0.4f, 1.8f, Vector3.UnitZ, 20, Layers.All, Triggers.Ignore, out hit));
        Assert.Equal("glass", hit.Object.Name);

        // What a ray begins in doesn't count.
        Assert.True(World.Ray(new Vector3(0, 0, 3.05f), Vector3.UnitZ, 9, Layers.All, Triggers.Ignore, out hit));
        Assert.Equal("wall", hit.Object.Name);

        var found = new List<Collider>();
        World.FindInBox(new Vector3(0, 0, 3), new Vector3(1, 1, 5), Quaternion.Identity, Layers.All, Triggers.Include, found);
        Assert.Equal(["glass", "wall", "zone"], found.Select(c => c.Object.Name).Order());
        // The list still holds three colliders from the search before, and one is expected
        // afterwards: a search replaces the contents.
        World.FindInSphere(new Vector3(0, 0, 3), 1, Layers.All, Triggers.Ignore, found);
        Assert.Equal(["glass"], found.Select(c => c.Object.Name));
        Assert.True(World.IsAnyInSphere(new Vector3(0, 0, 1.5f), 0.1f, Layers.All, Triggers.Include));
        zone.Active = false;
        // No frame runs in between, so switching the object off must take effect at once.
        Assert.False(World.IsAnyInSphere(new Vector3(0, 0, 1.5f), 0.1f, Layers.All, Triggers.Include));
    }

    /// <summary>
    /// Scaling makes the sheet reach 4 m each way, and the turn by 90° makes it face +X at x = 5. A
    /// ray from x = 9 thus hits after 4 m at height 3 and misses at height 5.
    /// </summary>
    [Fact]
    public void A_mesh_is_found_at_its_scaled_and_turned_place()
    {
        // One triangle pair facing +Z.
        var o = Scene.Create("sheet");
        o.Place(new Vector3(5, 0, 0), Turn.Yaw(90));
        o.LocalScale = new Vector3(4, 4, 4);
        o.Add(new MeshCollider(
            [new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0)], [0, 1, 2, 0, 2, 3]));
        Assert.True(World.Ray(new Vector3(9, 3, 3), -Vector3.UnitX, 9, Layers.All, Triggers.Ignore, out var hit));
        Assert.Equal(4, hit.Distance, 1e-3);
        Near(Vector3.UnitX, hit.Normal);
        Assert.False(World.Ray(new Vector3(9, 5, 3), -Vector3.UnitX, 9, Layers.All, Triggers.Ignore, out _));
        // From behind the sheet is solid too, and the normal turns towards the ray's origin.
        Assert.True(World.Ray(new Vector3(1, 3, 3), Vector3.UnitX, 9, Layers.All, Triggers.Ignore, out hit));
        Near(-Vector3.UnitX, hit.Normal);
        // Nor does a ray slip through where two triangles meet.
        Assert.True(World.Ray(new Vector3(9, 0, 0), -Vector3.UnitX, 9, Layers.All, Triggers.Ignore, out _));

        // As a body of its own it needs a volume, which a sheet lacks.
        o.Add(new Body { UseGravity = false });
        Run(0.1f);
        Assert.True(World.Ray(new Vector3(9, 3, 3), -Vector3.UnitX, 9, Layers.All, Triggers.Ignore, out hit));
        Assert.Equal(4, hit.Distance, 0.02f);
    }

    [Fact]
    public void Steps_and_queries_allocate_nothing()
    {
        Floor();
        var found = new List<Collider>();
        Thing("zone", new Vector3(0, 1, 0), new BoxCollider { Size = new Vector3(9, 3, 9), IsTrigger = true });
        for (var i = 0; i < 30; i++)
        {
            Thing("ball", new Vector3(i % 5, 1 + i, i % 3), new SphereCollider(), new Body());
        }

        var walker = new CharacterBody();
        Thing("walker", new Vector3(-8, 1, 0), new CapsuleCollider { Center = new Vector3(0, 1, 0) }, walker);
        // Witnesses build strings and fill a list, which would be counted. Copied to an array
        // first, so that destroying them doesn't disturb the enumeration.
        foreach (var witness in Scene.OfType<Witness>().ToArray())
        {
            witness.Destroy();
        }

        // Until the last ball lies by itself.
        Work(2000);
        Assert.Equal(0, Allocations.Of(() => Work(100)));

        void Work(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // 0.0628 · 100 is about 2π, so in the 100 measured frames the walker goes once
                // forth and back and ends near where it began.
                walker.Velocity = new Vector3(0, walker.Velocity.Y, MathF.Sin(i * 0.0628f) * 3);
                World.Ray(new Vector3(0, 9, 0), -Vector3.UnitY, 20, Layers.All, Triggers.Include, out _);
                World.FindInSphere(Vector3.Zero, 3, Layers.All, Triggers.Include, found);
                World.SphereCast(new Vector3(0, 9, 0), 0.4f, -Vector3.UnitY, 20, Layers.All, Triggers.Include, out _);
                Runtime.Frame(0.02f);
            }
        }
    }

    /// <summary>
    /// The direction has a length of 2 on purpose: the expected distances of 1, 3 and 5 hold only
    /// if it is normalised. Null means that nothing was hit.
    /// </summary>
    private (string, float)? Ray(uint layers, Triggers triggers, float length = 100) =>
        World.Ray(Vector3.Zero, new Vector3(0, 0, 2), length, layers, triggers, out var hit)
            ? (hit.Object.Name, MathF.Round(hit.Distance, 3))
            : null;
}
