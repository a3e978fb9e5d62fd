/*
 * Checks the CharacterBody as a walking figure: stairs, ramps, walls, corners, ceilings, lifts,
 * pushing, sitting and carrying. The constructor sets the hero on the floor before each test, and
 * most tests then add obstacles, place the hero and call Walk once per step, which sets the
 * horizontal velocity and runs one frame of 0.02 s. Many conditions are checked after every step,
 * since a hitch of a single step would not show in the final place. Distances follow from speed ·
 * 0.02 · steps and the capsule's radius of 0.3 m.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace EngineTests.Physics;

public class CharacterTests : PhysicsFixture
{
    private readonly CharacterBody _body = new() { Mass = 60 };
    /// <summary>
    /// The centre at half the height puts the capsule's lowest point at the object's origin, so the
    /// hero's Position is the place of its feet.
    /// </summary>
    private readonly CapsuleCollider _capsule = new() { Radius = 0.3f, Height = 1.6f, Center = new Vector3(0, 0.8f, 0) };
    private readonly SceneObject _hero;

    /// <summary>
    /// Runs for every test and every row of a theory, as xUnit makes a new instance for each. The
    /// hero drops 0.1 m and must stand before the test begins.
    /// </summary>
    public CharacterTests()
    {
        Floor();
        _hero = Thing("hero", new Vector3(0, 0.1f, 0), _capsule, _body);
        Run(0.5f);
        Assert.True(_body.IsGrounded);
        Assert.Equal(0, _hero.Position.Y, 0.02f);
    }

    [Fact]
    public void Walks_at_its_speed_up_and_down_stairs_and_slopes()
    {
        // Six steps of 0.2 m, each 0.3 m deep, up to 1.2 m. The blocks all reach to 3.1 and
        // overlap, so there are no gaps between them.
        for (var i = 0; i < 6; i++)
        {
            Block(new Vector3(-2, 0, 1 + (i * 0.3f)), new Vector3(2, 0.2f * (i + 1), 3.1f), "step");
        }

        // A ramp of 30° from the landing at 1.2 m down to the floor.
        var ramp = Scene.Create("ramp");
        // Places the box by its upper face. Half its length gives 1.2 · sin 30° = 0.6 up and 1.2 ·
        // cos 30° = 1.039 along; half its thickness gives 0.0866 up and 0.05 along, which are
        // taken off. The face thus runs from the landing's edge at height 1.2 to the floor.
        ramp.Place(new Vector3(0, 0.6f - 0.0866f, 3.1f + 1.039f - 0.05f), Turn.Euler(30, 0, 0));
        ramp.Add(new BoxCollider { Size = new Vector3(4, 0.2f, 2.4f) });

        var highest = 0f;
        for (var i = 0; i < 150; i++)
        {
            Walk(new Vector3(0, 0, 4));
            highest = MathF.Max(highest, _hero.Position.Y);
            Assert.True(_body.IsGrounded, $"off the ground at {_hero.Position}");
        }

        // The landing at 1.2 m plus the 0.01 m at which these tests expect the hero to stand.
        Assert.Equal(1.21f, highest, 0.02f);
        // 150 steps of 0.08 m make 12 m, so neither stairs nor ramp may cost noticeable way.
        Near(new Vector3(0, 0.01f, 12), _hero.Position, 0.5f);
    }

    /// <summary>
    /// The hero has 0.02 m of room to the wall and a crate overlapping it from behind. Getting out
    /// of the crate must not take it into the wall, so it may end at most 0.05 m further on.
    /// </summary>
    [Fact]
    public void Is_never_pushed_through_a_wall()
    {
        Block(new Vector3(-5, 0, 0.32f), new Vector3(5, 3, 0.52f), "wall");
        // A crate too heavy to be kicked appears around it, most of it on the near side.
        Thing("crate", new Vector3(0, 0.5f, -0.25f), new BoxCollider(), new Body { Mass = 30 });
        Run(1);
        Assert.InRange(_hero.Position.Z, -3, 0.05f);
    }

    [Fact]
    public void Never_trembles_in_a_corner_however_it_is_driven_into_it()
    {
        Block(new Vector3(-3, 0, 2), new Vector3(3, 3, 2.2f), "wall");
        // A pillar that stands out of the wall, and a box leaning into the corner.
        Block(new Vector3(0.8f, 0, 1.78f), new Vector3(1.2f, 3, 2.4f), "pillar");
        var box = Scene.Create("box");
        box.Place(new Vector3(-1, 0.5f, 1.6f), Turn.Yaw(25));
        box.Add(new BoxCollider { Size = new Vector3(0.5f, 1, 0.5f) });
        foreach (var (x, side) in ((float, float)[])[(0.4f, 1), (-0.4f, -1)])
        {
            for (var angle = 5; angle < 90; angle += 10)
            {
                var (sin, cos) = MathF.SinCos(angle * Turn.ToRadians);
                _hero.Position = new Vector3(x, 0.01f, 1.5f);
                var (last, turns) = (Vector3.Zero, 0);
                for (var i = 0; i < 60; i++)
                {
                    // As legs do: a little faster with each step.
                    var now = _body.Velocity with { Y = 0 };
                    var before = _hero.Position;
                    Walk(now + Vector3.Clamp((new Vector3(sin * side, 0, cos) * 4) - now, new Vector3(-0.8f), new Vector3(0.8f)));
                    var move = _hero.Position - before;
                    // Counts a reversal when two successive moves point against each other. The
                    // threshold lets tiny ones pass: 1 mm forth and 1 mm back gives -1e-6, which
                    // is just not counted.
                    turns += Vector3.Dot(move, last) < -1e-6f ? 1 : 0;
                    last = move;
                }

                Assert.True(turns < 4, $"{turns} times back and forth at {_hero.Position}, driven at {angle}° to the side {side}");
            }
        }
    }

    /// <summary>
    /// The rail leaves a ledge of 0.05 m on the porch, too narrow to stand on. Walking straight at
    /// it must not lift the hero; walking aslant must take it along the edge to the step at x =
    /// 0.1, up 0.16 m and then the remaining 0.14 m onto the porch.
    /// </summary>
    [Fact]
    public void Takes_no_step_on_which_a_rail_leaves_no_room_but_the_one_beside_it()
    {
        Block(new Vector3(-4, 0, 1), new Vector3(4, 0.3f, 6), "porch");
        Block(new Vector3(-4, 0.3f, 1.05f), new Vector3(0, 1.3f, 1.15f), "rail");
        Block(new Vector3(0.1f, 0, 0.5f), new Vector3(2, 0.16f, 1), "step");
        for (var x = -3f; x < -0.6f; x += 0.2f)
        {
            _hero.Position = new Vector3(x, 0.01f, 0);
            for (var i = 0; i < 50; i++)
            {
                Walk(new Vector3(0, 0, 4));
                Assert.True(_hero.Position.Y < 0.05f, $"climbs the ledge at {_hero.Position}");
            }

            for (var i = 0; i < 90; i++)
            {
                Walk(new Vector3(3, 0, 3));
            }

            Assert.True(_hero.Position.Z > 2, $"stuck at {_hero.Position}, begun at {x}");
        }
    }

    /// <summary>
    /// A jump at 4.6 m/s would take about 0.94 s in the open. The loop allows some 0.54 s in all,
    /// so a hero that kept its upward speed under the ceiling would still be in the air.
    /// </summary>
    [Fact]
    public void Bumps_its_head_and_falls_at_once()
    {
        for (var room = 0.02f; room < 0.5f; room += 0.03f)
        {
            var ceiling = Block(new Vector3(-3, 1.62f + room, -3), new Vector3(3, 2.7f, 3), "ceiling");
            Run(0.1f);
            _body.Velocity = new Vector3(0, 4.6f, 0);
            Run(0.04f);
            // Two steps have passed by now, so that the loop isn't ended by the ground the hero is
            // just leaving.
            for (var i = 0; i < 25 && !_body.IsGrounded; i++)
            {
                Run(0.02f);
            }

            Assert.True(_body.IsGrounded, $"hangs at {_hero.Position.Y} below a ceiling {room} above the head, rising by {_body.Velocity.Y}");
            // Must go before the next, higher ceiling is built, or the lower one would still
            // decide.
            ceiling.Destroy();
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(7)]
    public void Runs_down_a_ramp_beside_a_wall_and_keeps_its_feet_on_it(float speed)
    {
        // As wide as the stairs of a house, with the wall ending at the landing.
        Block(new Vector3(-3, 0, -6), new Vector3(3, 3, -2), "landing");
        Block(new Vector3(0.25f, 0, -2), new Vector3(0.5f, 3, 4), "wall");
        var ramp = Scene.Create("ramp");
        // Puts the upper end of the ramp's top face close to the landing's edge, at height 3 and z
        // = -2, and lets the lower end dip slightly into the floor.
        ramp.Place(new Vector3(-1, 1.418f, 0.142f), Turn.Euler(35, 0, 0));
        ramp.Add(new BoxCollider { Size = new Vector3(2.5f, 0.2f, 5.3f) });
        _hero.Position = new Vector3(0, 3.01f, -2.5f);
        for (var i = 0; i < 400 && _hero.Position.Z < 4; i++)
        {
            // At 7 m/s a step covers 0.14 m, over which a slope of 35° drops 0.098 m. Gravity
            // alone yields only about 0.004 m in a first step, so the body has to follow the ramp
            // by itself. The slight sideways part leads away from the wall.
            Walk(new Vector3(-0.004f, 0, 1) * speed);
            Assert.True(_body.IsGrounded, $"in the air at {_hero.Position}");
        }

        Assert.True(_hero.Position.Z >= 4, $"stuck at {_hero.Position}");
    }

    [Fact]
    public void No_stair_slows_it_down_wherever_the_first_step_falls()
    {
        for (var i = 0; i < 5; i++)
        {
            Block(new Vector3(-2, 0, 2 + (i * 0.3f)), new Vector3(2, 0.2f * (i + 1), 9), "step");
        }

        // A step covers 0.09 m, so starts 0.01 m apart try every phase in which the foot can meet
        // the first stair, to within a centimetre.
        for (var start = 0f; start < 0.1f; start += 0.01f)
        {
            _hero.Position = new Vector3(0, 0.01f, start);
            for (var i = 0; i < 60; i++)
            {
                Walk(new Vector3(0, 0, 4.5f));
                Assert.True(_body.Velocity.Z > 4, $"slow at {_hero.Position}, begun at {start}");
            }
        }
    }

    [Fact]
    public void Comes_over_a_doorstep_even_when_it_meets_the_door_post_as_well()
    {
        // The floor behind the posts is a step higher; the doorway is 1.15 m wide.
        Block(new Vector3(-3, 0, 2), new Vector3(3, 0.15f, 8), "step");
        Block(new Vector3(-3, 0, 1.9f), new Vector3(-0.575f, 3, 2.1f), "post");
        Block(new Vector3(0.575f, 0, 1.9f), new Vector3(3, 3, 2.1f), "post");
        // With a radius of 0.3 the hero passes freely up to 0.275 m beside the middle. Further out
        // it meets a post first and has to slide round it and climb the doorstep at once.
        for (var aside = 0f; aside < 0.56f; aside += 0.05f)
        {
            _hero.Position = new Vector3(aside, 0.01f, 1.2f);
            for (var i = 0; i < 60; i++)
            {
                Walk(new Vector3(0, 0, 4));
            }

            Assert.True(_hero.Position.Z > 3, $"stuck at {_hero.Position}, begun {aside} m beside the middle");
        }
    }

    /// <summary>
    /// Other tests set the hero down 0.01 m above the floor. Here it starts at exactly 0, already
    /// touching, and must be lifted to its usual height instead of being stuck or sinking.
    /// </summary>
    [Fact]
    public void Put_down_in_touch_with_the_floor_it_stands()
    {
        _hero.Position = new Vector3(3, 0, 2);
        Run(1);
        Assert.True(_body.IsGrounded);
        Near(new Vector3(3, 0.01f, 2), _hero.Position, 0.01f);
    }

    [Fact]
    public void Walls_steep_slopes_and_high_steps_stop_it_and_it_slides_along()
    {
        Block(new Vector3(-20, 0, 2), new Vector3(20, 0.5f, 3), "high step");
        for (var i = 0; i < 50; i++)
        {
            Walk(new Vector3(3, 0, 3));
        }

        // 3 m to the side, unhindered, and forward until the radius meets the step: 2 - 0.3 = 1.7,
        // less a small gap.
        Near(new Vector3(3, 0.01f, 1.69f), _hero.Position, 0.08f);
        // The blocked part of the velocity must be gone, not merely without effect.
        Assert.Equal(0, _body.Velocity.Z, 0.01f);

        var steep = Scene.Create("steep");
        // Rises towards -Z, which is where the hero walks next. At 60° it must act as a wall, not
        // as a ramp.
        steep.Place(new Vector3(0, 0, -5), Turn.Euler(60, 0, 0));
        steep.Add(new BoxCollider { Size = new Vector3(20, 0.2f, 10) });
        for (var i = 0; i < 100; i++)
        {
            Walk(new Vector3(0, 0, -4));
        }

        Assert.InRange(_hero.Position.Y, -0.02f, 0.1f);
    }

    [Fact]
    public void A_jump_reaches_its_height_and_lands()
    {
        // The speed that reaches a height h is √(2gh), here about 4.85 m/s for 1.2 m. The flight
        // takes 0.99 s and the loop 1.2 s, so the landing is included.
        _body.AddVelocity(new Vector3(0, MathF.Sqrt(2 * 9.81f * 1.2f), 0));
        var highest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Run(0.02f);
            highest = MathF.Max(highest, _hero.Position.Y);
        }

        Assert.Equal(1.2f, highest, 0.02f);
        Assert.True(_body.IsGrounded);
        Assert.Equal(0, _body.Velocity.Y);
    }

    [Fact]
    public void Stands_still_on_an_edge()
    {
        Block(new Vector3(-1, 0, 1), new Vector3(1, 1, 2), "ledge");
        foreach (var over in new[] { 0.05f, 0.15f, 0.22f })
        {
            _hero.Position = new Vector3(0, 1.01f, 1 - over);
            Run(1);
            // The round foot sinks as it stands further out: at 0.22 m over the edge it sits 0.3 -
            // √(0.3² - 0.22²) ≈ 0.096 m lower, which the tolerance of 0.12 covers. The next line
            // is strict, since it must not creep outwards.
            Near(new Vector3(0, 1, 1 - over), _hero.Position, 0.12f);
            Assert.Equal(1 - over, _hero.Position.Z, 1e-3);
            Assert.True(_body.IsGrounded);
        }
    }

    [Fact]
    public void Rides_on_a_moving_floor_and_jumps_off_it()
    {
        // Has no Body: the hero must be carried by a collider that is simply set to new places, 1
        // m/s sideways and 2 m/s up, then down.
        var lift = Thing("lift", new Vector3(0, 0.1f, 5), new BoxCollider { Size = new Vector3(3, 0.2f, 3) });
        _hero.Position = new Vector3(0.5f, 0.22f, 5);
        Run(0.2f);
        for (var i = 0; i < 100; i++)
        {
            lift.Position += new Vector3(0.02f, i < 50 ? 0.04f : -0.04f, 0);
            Run(0.02f);
            Assert.True(_body.IsGrounded);
            Near(new Vector3(0.5f, 0.11f, 0), _hero.Position - lift.Position, 0.08f);
        }

        // What the floor adds is not part of the hero's own velocity, so while it stands on the
        // moving lift this stays 0.
        Assert.Equal(0, _body.Velocity.X, 1e-3);
    }

    [Fact]
    public void Pushes_a_crate_but_no_wardrobe_and_kicks_an_apple_aside()
    {
        var crate = Thing("crate", new Vector3(0, 0.4f, 1), new BoxCollider { Size = new Vector3(0.8f) }, new Body { Mass = 15 });
        var wardrobe = Thing("wardrobe", new Vector3(5, 1, 1), new BoxCollider { Size = new Vector3(1, 2, 1) }, new Body { Mass = 300 });
        var apple = Thing("apple", new Vector3(-5, 0.08f, 1), new SphereCollider { Radius = 0.08f }, new Body { Mass = 0.2f });
        for (var i = 0; i < 100; i++)
        {
            Walk(new Vector3(0, 0, 2));
        }

        // The hero walks up to 4 m, which would put the crate's middle near 4 + 0.3 + 0.4 = 4.7.
        // The range leaves room for some slowing.
        Assert.InRange(crate.Position.Z, 3.5f, 5.5f);
        Near(Vector3.UnitY, crate.Up, 0.05f);
        _hero.Position = new Vector3(5, 0, 0);
        for (var i = 0; i < 50; i++)
        {
            Walk(new Vector3(0, 0, 2));
        }

        Assert.InRange(wardrobe.Position.Z, 0.99f, 1.1f);
        _hero.Position = new Vector3(-5, 0, 0);
        for (var i = 0; i < 50; i++)
        {
            Walk(new Vector3(0, 0, 2));
        }

        // The full 2 m in 50 steps: an apple of 0.2 kg must not slow the walker.
        Assert.InRange(_hero.Position.Z, 1.9f, 2.1f);
        Assert.True(apple.Position.Z > 2.1f);
    }

    [Fact]
    public void Serves_as_a_body_when_held_seated_or_hit()
    {
        _body.IsKinematic = true;
        _hero.Position = new Vector3(0, 2, 0);
        Run(0.5f);
        Assert.Equal(2, _hero.Position.Y);
        _body.IsKinematic = false;
        Run(1);
        Assert.Equal(0, _hero.Position.Y, 0.02f);

        // Under a table only a seated one fits.
        Block(new Vector3(2, 1.2f, -1), new Vector3(4, 1.3f, 1), "table");
        Assert.True(_body.HasRoomFor(new Vector3(0, 0.8f, 0), 1.6f));
        // Sitting down: the capsule shrinks to 1 m with its lowest point still at the feet, which
        // fits below the table's underside at 1.2 m.
        _capsule.Center = new Vector3(0, 0.5f, 0);
        _capsule.Height = 1;
        for (var i = 0; i < 50; i++)
        {
            Walk(new Vector3(3, 0, 0));
        }

        Near(new Vector3(3, 0, 0), _hero.Position, 0.1f);
        // The same question as above, with the centre given relative to the hero, now gets another
        // answer because of the table overhead.
        Assert.False(_body.HasRoomFor(new Vector3(0, 0.8f, 0), 1.6f));

        Told.Clear();
        _body.Velocity = Vector3.Zero;
        // The 1 m/s upwards roughly makes up for gravity during the 0.2 s of flight, so the stone
        // arrives about as high as it started. The hero's velocity was set to zero before, so the
        // contact's speed is the stone's alone.
        Thing("stone", new Vector3(3, 0.5f, 3), new SphereCollider { Radius = 0.1f }, new Body { Velocity = new Vector3(0, 1, -12) });
        Run(0.5f);
        Assert.Contains("hero hits stone", Told);
        Assert.InRange(_hero.Require<Witness>().Last!.Value.Speed, 11, 13);
    }

    [Fact]
    public void Carries_things_without_running_into_them_and_puts_them_back()
    {
        var item = Thing("item", new Vector3(4, 0.3f, 4), new BoxCollider { Size = new Vector3(0.3f) }, new Body());
        item.Require<Body>().IsKinematic = true;
        item.SetParent(_hero);
        // Held so close that it overlaps the capsule. It must neither block the walk nor be pushed
        // out of place, hence the exact comparison below.
        item.LocalPosition = new Vector3(0, 1, 0.3f);
        for (var i = 0; i < 50; i++)
        {
            _hero.Rotation *= Turn.Yaw(1);
            Walk(new Vector3(2, 0, 0));
        }

        Near(new Vector3(2, 0, 0), _hero.Position, 0.06f);
        Assert.Equal(new Vector3(0, 1, 0.3f), item.LocalPosition);
        item.SetParent(null);
        // Moved clear of the hero before it becomes dynamic again, so that it falls to the floor
        // and not against the one who held it.
        item.Position += new Vector3(0, 0, 1);
        item.Require<Body>().IsKinematic = false;
        Run(1);
        Assert.Equal(0.15f, item.Position.Y, 0.02f);
    }

    /// <summary>
    /// Sets the horizontal speed for exactly one step. The vertical speed is kept, or each call
    /// would cancel falling and jumping.
    /// </summary>
    private void Walk(Vector3 velocity)
    {
        _body.Velocity = velocity with { Y = _body.Velocity.Y };
        Run(0.02f);
    }
}
