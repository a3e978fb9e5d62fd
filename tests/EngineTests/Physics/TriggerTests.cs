/*
 * Checks what colliders report when they touch, around one trigger box in a world without gravity.
 * A test places its objects, lets Run advance the simulation and compares the lines gathered in
 * Told, each of which names the one that reports and then the one it met, left or hit. Told keeps
 * growing while a test runs, so later checks clear it first or look only at its tail.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace EngineTests.Physics;

public class TriggerTests : PhysicsFixture
{
    private readonly SceneObject _zone;

    public TriggerTests()
    {
        World.Gravity = Vector3.Zero;
        // It has no body, and fills z from 4 to 6.
        _zone = Thing("zone", new Vector3(0, 0, 5), new BoxCollider { Size = new Vector3(2), IsTrigger = true });
    }

    [Fact]
    public void Both_sides_hear_of_coming_and_going()
    {
        // At 5 metres a second the walker is in the middle of the zone after one second, and at z
        // = 10, well beyond it, after two.
        Thing("walker", Vector3.Zero, new SphereCollider(), new Body { Velocity = new Vector3(0, 0, 5) });
        Run(1);
        Assert.Equal(["zone meets walker", "walker meets zone"], Told);
        Run(1);
        Assert.Equal(["zone leaves walker", "walker leaves zone"], Told[2..]);
    }

    [Fact]
    public void Switching_off_is_no_leaving_and_switching_on_enters_again()
    {
        var box = Thing("box", new Vector3(0, 0, 5), new BoxCollider(), new Body { IsKinematic = true });
        string[] met = ["zone meets box", "box meets zone"];
        Run(0.1f);
        Assert.Equal(met, Told);
        // Each entry flips a state, so a second call restores it and the next entry starts from
        // the same scene.
        Action[] switches =
        [
            () => _zone.Active = !_zone.Active,
            () => box.Active = !box.Active,
            () => box.Require<Collider>().Enabled = !box.Require<Collider>().Enabled,
            () => _zone.Require<Collider>().IsTrigger = !_zone.Require<Collider>().IsTrigger,
        ];
        foreach (var flip in switches)
        {
            Told.Clear();
            flip();
            Run(0.1f);
            Assert.Empty(Told);
            flip();
            Run(0.1f);
            Assert.Equal(met, Told);
        }

        // Another size, another place inside: still the same visit.
        Told.Clear();
        box.Require<BoxCollider>().Size = new Vector3(0.5f);
        _zone.LocalScale = new Vector3(1.5f);
        box.Position += new Vector3(0.2f, 0, 0);
        Run(0.1f);
        Assert.Empty(Told);
        box.Position += new Vector3(10, 0, 0);
        Run(0.1f);
        Assert.Equal(["zone leaves box", "box leaves zone"], Told);
    }

    [Fact]
    public void A_trigger_on_a_body_meets_zones_and_walls_even_when_it_is_fast()
    {
        // Only 0.1 thick: a fast body that is looked at just where its steps end could jump over
        // it.
        _zone.Require<BoxCollider>().Size = new Vector3(2, 2, 0.1f);
        Block(new Vector3(-1, -1, 10), new Vector3(1, 1, 10.1f), "wall");
        var bullet = Thing(
            "bullet", Vector3.Zero, new SphereCollider { Radius = 0.05f, IsTrigger = true },
            new Body { Velocity = new Vector3(0, 0, 45) });
        // Whoever it meets still sees it whole, though it ends itself in that very moment.
        bullet.Require<Witness>().Entered = other => bullet.Active = other.Object.Name != "wall";
        // Half a second would carry the bullet 22.5 metres. It ends near 10 because its own
        // handler switches it off at the wall.
        Run(0.5f);
        // Sorted, so it counts what was reported and not in which order.
        Assert.Equal(
            ["bullet leaves zone", "bullet meets wall", "bullet meets zone", "zone leaves bullet", "zone meets bullet"],
            Told.Order());
        Assert.InRange(bullet.Position.Z, 9.5f, 11);
    }

    [Fact]
    public void Fixed_things_do_not_report_each_other()
    {
        // Three colliders share one place, but none of them has a body.
        Thing("second", new Vector3(0, 0, 5), new BoxCollider { IsTrigger = true });
        Thing("stone", new Vector3(0, 0, 5), new BoxCollider());
        Run(0.2f);
        Assert.Empty(Told);
    }

    [Fact]
    public void A_driven_body_reports_what_it_goes_through_if_asked()
    {
        // The racer ends at z = 4 and reaches 0.25 further, so an active zone would add lines of
        // its own.
        _zone.Active = false;
        Block(new Vector3(-1, -1, 2), new Vector3(1, 1, 2.2f), "fence");
        var racer = Thing(
            "racer", Vector3.Zero, new BoxCollider { Size = new Vector3(0.5f) },
            new Body { IsKinematic = true, TouchesFixed = true });
        Thing("rival", new Vector3(0, 0, 3.5f), new BoxCollider { Size = new Vector3(0.5f) }, new Body { IsKinematic = true });
        for (var i = 0; i < 100; i++)
        {
            // 0.04 metres in 0.02 seconds make the speed of 2 that is expected below, though no
            // velocity is ever set.
            racer.Position += new Vector3(0, 0, 0.04f);
            Run(0.02f);
        }

        Assert.Equal(["racer hits fence", "racer hits rival", "rival hits racer"], Told);
        Assert.Equal(2, racer.Require<Witness>().Last!.Value.Speed, 0.01f);
    }
}
