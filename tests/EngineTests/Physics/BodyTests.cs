/*
 * Checks how a Body moves, collides and shows itself, by building small scenes and letting fixed
 * time pass. A test places objects with the fixture's Floor, Block and Thing, advances the engine
 * with Run or single calls of Runtime.Frame, then reads positions, velocities and the contact
 * lines that the witnesses wrote into Told. Where a test must act inside a step or a frame, a
 * Probe component carries its delegates there. Expected values are worked out from plain
 * mechanics, so changing a size, a speed or a duration usually means working out the numbers below
 * it again.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace EngineTests.Physics;

public class BodyTests : PhysicsFixture
{
    /// <summary>
    /// The underside of the apple starts 5 m above the floor, so it lands after about 1.01 s at √(2
    /// · 9.81 · 5) ≈ 9.9 m/s. Contact.Speed must be the speed of the impact, although the apple is
    /// at rest by the time it is read.
    /// </summary>
    [Fact]
    public void A_thing_falls_and_tells_how_fast_it_hit()
    {
        Floor();
        var body = new Body { Mass = 0.3f };
        var apple = Thing("apple", new Vector3(0, 5.1f, 0), new SphereCollider { Radius = 0.1f }, body);
        Run(1.5f);
        Assert.Equal(["apple hits floor"], Told);
        var contact = apple.Require<Witness>().Last!.Value;
        Assert.InRange(contact.Speed, 9.5f, 10.1f);
        Near(Vector3.UnitY, contact.Normal);
        Near(new Vector3(0, 0.1f, 0), apple.Position, 0.02f);
        Run(2);
        Assert.True(body.IsAsleep);
        // Two more seconds of lying there, and falling asleep, must not report the same touch
        // again.
        Assert.Single(Told);
    }

    [Fact]
    public void Forces_impulses_and_velocity_changes_weigh_as_they_should()
    {
        World.Gravity = Vector3.Zero;
        var bodies = Enumerable.Range(0, 3).Select(_ => new Body { Mass = 2 }).ToArray();
        for (var i = 0; i < 3; i++)
        {
            Thing("b", new Vector3(i * 3, 0, 0), new SphereCollider(), bodies[i]);
        }

        // Three ways to push 2 kg: 2000 N over one step of 0.02 s gives 2000 · 0.02 / 2 = 20 m/s,
        // an impulse of 20 gives 20 / 2 = 10 m/s, and a change of velocity ignores the mass and
        // gives 5 m/s.
        bodies[0].AddForce(new Vector3(0, 0, 2000));
        bodies[1].AddImpulse(new Vector3(0, 0, 20));
        bodies[2].AddVelocity(new Vector3(0, 0, 5));
        // Read before a frame has run, so Velocity must already include what was just added, the
        // force too.
        Assert.Equal([20, 10, 5], bodies.Select(b => MathF.Round(b.Velocity.Z, 3)));
        Run(1);
        // 10 m/s for one second. The tolerance is a little more than the 0.2 m covered in one
        // step.
        Near(new Vector3(3, 0, 10), bodies[1].Object.Position, 0.25f);
    }

    [Fact]
    public void The_middle_of_mass_lies_in_the_shapes_and_not_at_the_origin()
    {
        Floor();
        // The origin lies at the foot, as in most models.
        var o = Thing(
            "crate", new Vector3(0, 0.5f, 0), new BoxCollider { Center = new Vector3(0, 0.5f, 0) }, new Body { Mass = 10 });
        // The box reaches from the origin to 1 m above it, so the crate drops 0.5 m and stands
        // with its origin on the floor. With the mass at the origin instead of in the box, the
        // last line would find it 0.5 m too low.
        Run(2);
        Near(Vector3.Zero, o.Position);
        Near(Vector3.UnitY, o.Up, 0.01f);
        Near(new Vector3(0, 0.5f, 0), o.Require<Body>().WorldCenterOfMass);
    }

    /// <summary>
    /// One object goes through the switches in turn, and each stage starts from the place where the
    /// last one left it, so the order matters.
    /// </summary>
    [Fact]
    public void Switches_work_on_a_live_body()
    {
        Floor();
        var body = new Body();
        var o = Thing("o", new Vector3(0, 3, 0), new BoxCollider(), body);
        body.IsKinematic = true;
        Run(0.5f);
        // Compared without a tolerance: a kinematic body must not drift at all, while the stages
        // below allow 0.1 mm.
        Assert.Equal(3, o.Position.Y);
        body.IsKinematic = false;
        body.UseGravity = false;
        Run(0.5f);
        Assert.Equal(3, o.Position.Y, 1e-4);
        body.UseGravity = true;
        body.Frozen = Axes.Move;
        Run(0.5f);
        Assert.Equal(3, o.Position.Y, 1e-4);
        // Assigning Turn replaces Move, so the box may fall again but not tip. It drops 2.5 m in
        // about 0.7 s and rests with its middle at 0.5.
        body.Frozen = Axes.Turn;
        Run(1.5f);
        Near(new Vector3(0, 0.5f, 0), o.Position);

        // Without its body the collider stays where it is and holds others.
        body.Destroy();
        // The middle is now at 1.5 and the top at 2, so a ball of radius 0.5 comes to rest at 2.5.
        o.Position += new Vector3(0, 1, 0);
        var ball = Thing("ball", new Vector3(0, 4, 0), new SphereCollider(), new Body());
        Run(2);
        Near(new Vector3(0, 2.5f, 0), ball.Position, 0.05f);
        // With a body again the box falls the metre back to the floor, with the ball on top of it;
        // hence the wider tolerance.
        o.Add(new Body());
        Run(2);
        Near(new Vector3(0, 0.5f, 0), o.Position, 0.2f);

        // The box is the object's one collider, so as a trigger it leaves nothing for the floor to
        // hold.
        o.Require<BoxCollider>().IsTrigger = true;
        Run(1);
        Assert.True(o.Position.Y < -1, "a trigger alone falls through the floor");
    }

    /// <summary>
    /// A step lasts 0.02 s and a frame here 0.005 s, so four frames share a step. At 1 m/s the
    /// position read in a step must advance by 0.02 m, and the one read after a frame by an even
    /// 0.005 m instead of standing still for three frames and jumping in the fourth.
    /// </summary>
    [Fact]
    public void Frames_show_a_smooth_way_and_steps_the_true_one()
    {
        World.Gravity = Vector3.Zero;
        var o = Thing("o", Vector3.Zero, new SphereCollider(), new Body { Velocity = new Vector3(0, 0, 1) });
        var seen = new List<float>();
        var probe = new Probe { OnStep = () => seen.Add(o.Position.Z) };
        o.Add(probe);
        var shown = new List<float>();
        for (var i = 0; i < 40; i++)
        {
            Runtime.Frame(0.005f);
            shown.Add(o.Position.Z);
        }

        // The first frames are left out, until there are steps to smooth between.
        for (var i = 10; i < shown.Count; i++)
        {
            Assert.Equal(0.005f, shown[i] - shown[i - 1], 1e-4);
        }

        for (var i = 1; i < seen.Count; i++)
        {
            Assert.Equal(0.02f, seen[i] - seen[i - 1], 1e-4);
        }

        // Turning it in frames, as a view does, doesn't disturb the way.
        probe.OnFrame = () => o.Rotation *= Turn.Yaw(0.01f);
        // Starting from the last place shown also checks that the first turned frame makes no
        // jump.
        var before = shown[^1];
        for (var i = 0; i < 40; i++)
        {
            Runtime.Frame(0.005f);
            Assert.Equal(0.005f, o.Position.Z - before, 1e-4);
            before = o.Position.Z;
        }

        // 40 frames of 0.01° each. If the smoothing wrote back an older rotation, part of the turn
        // would be lost.
        Assert.Equal(0.4f, Turn.ToEuler(o.Rotation).Y, 0.01f);
        probe.OnFrame = null;
        // A position set from outside is a jump: the object must not be shown gliding there from
        // its old place, and it keeps its velocity. Two whole steps later it is expected one
        // step's way, 0.02 m, further on.
        o.Position = new Vector3(7, 0, 0);
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Near(new Vector3(7, 0, 0.02f), o.Position);
    }

    /// <summary>
    /// The counterpart for a kinematic body whose own script moves it: 0.02 m in a step must appear
    /// as 0.005 m in each of the four frames, while the 1° turned in every frame adds up to 60°.
    /// </summary>
    [Fact]
    public void A_driven_body_moved_in_steps_is_smooth_in_frames_and_free_to_turn_there()
    {
        var o = Thing("o", Vector3.Zero, new SphereCollider(), new Body { IsKinematic = true });
        o.Add(new Probe
        {
            OnStep = () => o.Position += new Vector3(0, 0, 0.02f),
            OnFrame = () => o.Rotation *= Turn.Yaw(1),
        });
        var before = 0f;
        for (var i = 0; i < 60; i++)
        {
            Runtime.Frame(0.005f);
            if (i > 10)
            {
                Assert.Equal(0.005f, o.Position.Z - before, 1e-4);
            }

            before = o.Position.Z;
        }

        Assert.Equal(60, Turn.ToEuler(o.Rotation).Y, 0.1f);
    }

    /// <summary>
    /// At 40 m/s the shot covers 0.8 m in a step, far more than the pane's 0.02 m, so looking at
    /// the end of each step alone could miss the pane. Unstopped it would be 20 m away after half a
    /// second.
    /// </summary>
    [Fact]
    public void A_fast_small_thing_stops_at_a_thin_wall()
    {
        World.Gravity = Vector3.Zero;
        Block(new Vector3(-2, -2, 5), new Vector3(2, 2, 5.02f), "pane");
        var o = Thing(
            "shot", Vector3.Zero, new SphereCollider { Radius = 0.05f },
            new Body { Continuous = true, Velocity = new Vector3(0, 0, 40) });
        Run(0.5f);
        Assert.True(o.Position.Z < 5, $"flew to {o.Position.Z}");
        Assert.Equal(["shot hits pane"], Told);
        Assert.InRange(o.Require<Witness>().Last!.Value.Speed, 39, 41);
    }

    /// <summary>
    /// The lawn is two triangles at height 0 with nothing below. Sixty small boxes, every other one
    /// Continuous, are thrown down at 4 to 14 m/s with varied spins, up to 0.28 m in a step against
    /// a thickness of 0.05 m.
    /// </summary>
    [Fact]
    public void Nothing_sinks_through_a_lawn_without_thickness()
    {
        Scene.Create("lawn").Add(new MeshCollider([new(-40, 0, -40), new(-40, 0, 40), new(40, 0, 40), new(40, 0, -40)], [0, 1, 2, 0, 2, 3]));
        var things = new List<SceneObject>();
        for (var i = 0; i < 60; i++)
        {
            var body = new Body
            {
                Mass = 0.3f, Continuous = i % 2 == 0, Velocity = new Vector3(i % 7, -4 - (i % 11), i % 5), AngularVelocity = new Vector3(i * 37, i * 11, i * 53),
            };
            things.Add(Thing($"{i}", new Vector3(-15 + (i % 10 * 3), 2, -9 + (i / 10 * 3)), new BoxCollider { Size = new Vector3(0.05f, 0.05f, 0.14f) }, body));
        }

        Run(4);
        // Selecting name and place makes a failure list the boxes that fell through.
        Assert.Empty(things.Where(t => t.Position.Y < -0.05f).Select(t => $"{t.Name} at {t.Position}"));
    }

    /// <summary>
    /// Body and Witness sit on the root and the colliders on its children. The root's witness must
    /// hear of the hit, with Contact.Own naming the child collider that was struck, whereas the
    /// ball's witness is told of the head itself.
    /// </summary>
    [Fact]
    public void A_compound_body_names_its_own_collider_in_a_contact()
    {
        Floor();
        var boss = Scene.Assemble(() =>
        {
            var root = Scene.Create("boss");
            root.Add(new Body { IsKinematic = true });
            root.Add(new Witness(Told));
            var legs = root.CreateChild("legs");
            legs.LocalPosition = new Vector3(0, 0.5f, 0);
            legs.Add(new BoxCollider());
            var head = root.CreateChild("head");
            head.LocalPosition = new Vector3(0, 1.5f, 0);
            head.Add(new SphereCollider { Radius = 0.4f });
            return root;
        });
        // Flies level at the middle of the head, which spans 1.1 to 1.9 m, and so clears the legs,
        // which end at 1 m.
        var o = Thing(
            "ball", new Vector3(0, 1.5f, 3), new SphereCollider { Radius = 0.1f },
            new Body { UseGravity = false, Velocity = new Vector3(0, 0, -15) });
        Run(0.5f);
        // Sorted, because the test doesn't depend on which side is told first.
        Assert.Equal(["ball hits head", "boss hits ball"], Told.Order());
        var contact = boss.Require<Witness>().Last!.Value;
        Assert.Equal("head", contact.Own.Object.Name);
        Assert.InRange(contact.Speed, 14.5f, 15.1f);
        // The contact holds the ball's velocity from before the impact; the next line shows that
        // the ball itself has slowed since.
        Assert.InRange(contact.OtherVelocity.Z, -15.1f, -14.5f);
        Assert.True(o.Require<Body>().Velocity.Length() < 14);
    }

    /// <summary>
    /// Two ways to keep things apart: by layer, the ghost falls through the box called under and
    /// rests on the floor at 0.5; by pair, the friend passes the ghost and still lands on that box.
    /// </summary>
    [Fact]
    public void Layers_and_pairs_decide_who_touches()
    {
        Floor();
        Runtime.Layers.SetTouching("Missile", "Thrower", false);
        var under = Thing("under", new Vector3(0, 0.5f, 0), new BoxCollider());
        under.Layer = Runtime.Layers["Thrower"];
        var ghost = Thing("ghost", new Vector3(0, 3, 0), new SphereCollider(), new Body());
        ghost.Layer = Runtime.Layers["Missile"];
        var friend = Thing("friend", new Vector3(0.2f, 5, 0), new SphereCollider(), new Body());
        World.SetTouching(friend.Require<Collider>(), ghost.Require<Collider>(), false);
        Run(2);
        Assert.Equal(0.5f, ghost.Position.Y, 0.02f);
        Assert.DoesNotContain("friend hits ghost", Told);
        Assert.Contains("friend hits under", Told);
    }

    [Fact]
    public void Moved_things_push_and_carry()
    {
        Floor();
        var lift = Thing("lift", new Vector3(0, 0.1f, 0), new BoxCollider { Size = new Vector3(2, 0.2f, 2) }, new Body { IsKinematic = true });
        var crate = Thing("crate", new Vector3(0, 0.5f, 0), new BoxCollider { Size = new Vector3(0.5f) }, new Body { Mass = 10 });
        Run(0.5f);
        // 0.02 m in a step is 1 m/s both sideways and upwards. After 100 steps the crate, which
        // had settled at 0.2 + 0.25 = 0.45, should be 2 m further along both axes, carried
        // sideways by friction.
        lift.Add(new Probe { OnStep = () => lift.Position += new Vector3(0.02f, 0.02f, 0) });
        Run(2);
        Near(new Vector3(2, 2.45f, 0), crate.Position, 0.15f);
        Assert.InRange(crate.Require<Body>().Velocity.Y, 0.9f, 1.1f);
    }

    /// <summary>
    /// Taking hold of the thing inside a step must not move it in the world. Relative to the hand
    /// it lies at (1, -1, -1), and it would flash up there if its local place were shown as a world
    /// one.
    /// </summary>
    [Fact]
    public void A_thing_that_is_picked_up_stays_in_sight()
    {
        var body = new Body { UseGravity = false };
        var thing = Thing("thing", new Vector3(7, 0, -8), new BoxCollider(), body);
        var hand = Scene.Create("hand");
        hand.Position = new Vector3(6, 1, -7);
        Run(0.1f);
        hand.Add(new Probe
        {
            OnStep = () =>
            {
                body.IsKinematic = true;
                thing.SetParent(hand);
            },
        });
        Run(0.02f);
        Near(new Vector3(7, 0, -8), thing.Position);
    }

    /// <summary>
    /// Compares 60 end positions after 8 s of tumbling without any tolerance. Each run builds a
    /// runtime and a world of its own, and the static local function can't reach the fixture's, so
    /// nothing carries over from one to the other.
    /// </summary>
    [Fact]
    public void The_same_start_gives_the_same_end()
    {
        Assert.Equal(Tumble(), Tumble());

        static Vector3[] Tumble()
        {
            using var runtime = new Runtime();
            runtime.Use(new PhysicsWorld(runtime));
            var scene = runtime.Scenes.Kept;
            var floor = scene.Create("floor");
            floor.Add(new BoxCollider { Size = new Vector3(40, 1, 40) });
            var things = new List<SceneObject>();
            for (var i = 0; i < 60; i++)
            {
                var o = scene.Create("thing");
                o.Position = new Vector3(i % 3 * 0.4f, 1 + (i * 0.7f), i % 4 * 0.3f);
                o.Add<Collider>(i % 2 == 0 ? new BoxCollider { Size = new Vector3(0.6f) } : new SphereCollider { Radius = 0.3f });
                o.Add(new Body { Mass = 1 + (i % 5) });
                things.Add(o);
            }

            for (var i = 0; i < 400; i++)
            {
                runtime.Frame(0.02f);
            }

            return [.. things.Select(t => t.Position)];
        }
    }

    /// <summary>
    /// Runs a test's delegate within a step or a frame. Either may be null, which does nothing, and
    /// both can be replaced while the scene runs.
    /// </summary>
    private sealed class Probe : Component, IStep, IFrame
    {
        public Action? OnStep { get; set; }

        public Action? OnFrame { get; set; }

        public void Step(float seconds) => OnStep?.Invoke();

        public void Frame(float seconds) => OnFrame?.Invoke();
    }
}
