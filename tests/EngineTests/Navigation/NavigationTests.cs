/*
 * Checks path finding and walking on ground that is built from physics blocks. The fixture
 * supplies the runtime, the physics world and helpers such as Floor, Block and Run; the
 * constructor adds a NavWorld on top of them. Some tests ask for paths directly, through FindPath
 * or Way, and read the answer from the shared _path, which the next query overwrites. Others
 * create an Agent, give it a goal and let time run before they look at where it stands. Many
 * expected numbers follow from the agent's radius of 0.3.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using EngineTests.Physics;

namespace EngineTests.Navigation;

public class NavigationTests : PhysicsFixture
{
    private readonly NavWorld _ways;
    private readonly NavPath _path = new();

    public NavigationTests() => _ways = Runtime.Use(new NavWorld(Runtime, World));

    [Fact]
    public void A_way_leads_tight_around_corners_and_upstairs()
    {
        Floor();
        Block(new Vector3(-2, 0, -10), new Vector3(2, 3, 10), "house");
        Assert.True(_ways.FindPath(new Vector3(-5, 0, 0), new Vector3(5, 0, 0), NavAreas.All, _path));
        Assert.Equal(PathState.Complete, _path.State);
        Assert.InRange(_path.Corners.Count, 4, 6);
        // The shortest way keeps 0.3 from the house and turns at (±2.3, 10.3) or its mirror image.
        // Each slanted leg is 2.7 by 10.3, about 10.65 long, and the stretch between the corners
        // is 4.6, together about 25.9.
        var least = (2 * new Vector2(3 - 0.3f, 10.3f).Length()) + 4.6f;
        Assert.InRange(_path.Length, least - 0.5f, least + 0.5f);

        // Eight steps, each 0.3 deep and 0.25 high. The last one reaches 2 at x = -6.1, just where
        // the landing begins at the same height.
        for (var i = 0; i < 8; i++)
        {
            Block(new Vector3(-4 - (i * 0.3f), 0, 12), new Vector3(-3.7f - (i * 0.3f), 0.25f * (i + 1), 14), "step");
        }

        Block(new Vector3(-12, 0, 12), new Vector3(-6.1f, 2, 14), "landing");
        // The first query has already looked at this ground; without forgetting it, the new stairs
        // might be missed.
        _ways.Forget();
        Assert.True(_ways.FindPath(new Vector3(0, 0, 13), new Vector3(-9, 2, 13), NavAreas.All, _path));
        Assert.Equal(PathState.Complete, _path.State);
        Near(new Vector3(-9, 2, 13), _path.Corners[^1], 0.1f);

        // Below the landing there is no room, beside it there is another storey.
        Assert.True(_ways.FindNearest(new Vector3(-9, 0, 13), 8, NavAreas.All, out var point));
        Assert.InRange(point.Position.Y, -0.05f, 0.05f);
        // The landing reaches 1 to either side of z = 13, and a body needs 0.3 more, so the
        // nearest floor is about 1.3 away.
        Assert.InRange(MathF.Abs(point.Position.Z - 13), 1.15f, 1.5f);
        Assert.False(_ways.FindNearest(new Vector3(0, 20, 0), 8, NavAreas.All, out _));
    }

    /// <summary>Cells are coarser than people: only trying tells a gap that one gets stuck in from a narrow door.</summary>
    [Theory]
    [InlineData(0.53f, false)]
    [InlineData(0.57f, false)]
    [InlineData(0.63f, true)]
    [InlineData(0.7f, true)]
    public void A_way_leads_through_a_gap_only_if_somebody_fits(float gap, bool isWay)
    {
        Floor();
        // Shifts the same gap by 0.05 at a time, so that the answer cannot depend on how the gap
        // happens to fall on the cells. A body is 0.6 wide: 0.57 must fail and 0.63 must pass in
        // every position.
        for (var from = 0f; from < 0.15f; from += 0.05f)
        {
            var (barrel, crate) = (Block(new Vector3(-50, 0, -1), new Vector3(from, 1, 0), "barrel"), Block(new Vector3(from + gap, 0, -1), new Vector3(50, 1, 0), "crate"));
            _ways.Forget();
            Assert.Equal(isWay ? PathState.Complete : PathState.Partial, Way(-3, 3));
            barrel.Destroy();
            crate.Destroy();
            Run(0.02f);
        }
    }

    [Fact]
    public void An_obstacle_ends_in_peace_with_the_ground_it_stood_on()
    {
        var faults = new List<string>();
        Runtime.Log.Written += entry => faults.Add(entry.Message);
        var door = TwoRooms();
        Assert.Equal(PathState.Partial, Way(-3, 3));
        // The ground is forgotten while the obstacle still stands on it. Its end must then neither
        // log a fault nor leave the gap closed.
        _ways.Forget();
        door.Object.Destroy();
        Assert.Empty(faults);
        Assert.Equal(PathState.Complete, Way(-3, 3));
    }

    [Fact]
    public void A_door_closes_and_opens_the_only_way()
    {
        var door = TwoRooms();
        door.Enabled = false;
        Assert.Equal(PathState.Complete, Way(-3, 3));
        // The length with the door open, kept to show later that closing and opening it leaves
        // nothing behind.
        var open = _path.Length;
        door.Enabled = true;
        Assert.Equal(PathState.Partial, Way(-3, 3));
        // A partial path ends at the nearest place that can be reached, here on the near side of
        // the wall.
        Assert.True(_path.Corners[^1].Z < 0);
        door.Enabled = false;
        Assert.Equal(PathState.Complete, Way(-3, 3));
        Assert.Equal(open, _path.Length, 0.05f);

        // It works where its object is.
        door.Enabled = true;
        // Four to the side the obstacle stands within the wall, at x from 3.5 to 4.5, and the gap
        // is free although it is still enabled.
        door.Object.Position += new Vector3(4, 0, 0);
        Run(0.02f);
        Assert.Equal(PathState.Complete, Way(-3, 3));
    }

    [Fact]
    public void Areas_are_avoided_by_cost_and_closed_by_mask()
    {
        Floor();
        // The pool rises only 0.1 above the floor, low enough to walk onto, and ends at z = 6,
        // which leaves a way around.
        Block(new Vector3(-2, -0.9f, -50), new Vector3(2, 0.1f, 6), "pool").Require<Collider>().Area = "Swim";
        Assert.Equal(PathState.Complete, Way(new Vector3(-5, 0, 0), new Vector3(5, 0, 0), NavAreas.All));
        Assert.Equal(10, _path.Length, 0.3f);
        Assert.True(_ways.FindNearest(new Vector3(0, 0, 0), 1.5f, NavAreas.All, out var point));
        Assert.Equal("Swim", _ways.Areas.NameOf(point.Area));
        Way(new Vector3(-5, 0, 0), new Vector3(5, 0, 0), ~_ways.Areas.Mask("Swim"));
        // Around the pool's end at (±2, 6) it is two legs of about 6.7 and 4 across, about 17.4 in
        // all.
        Assert.InRange(_path.Length, 15, 18);
        // Straight through now costs 6 + 4 × 5 = 26, more than the 17.4 of the detour, so the path
        // avoids the pool without being forbidden to enter it.
        _ways.Areas.SetCost("Swim", 5);
        Way(new Vector3(-5, 0, 0), new Vector3(5, 0, 0), NavAreas.All);
        Assert.InRange(_path.Length, 15, 18);
    }

    [Fact]
    public void An_agent_waits_at_a_link_until_it_was_crossed()
    {
        Floor();
        Block(new Vector3(3, 0, -50), new Vector3(50, 2, 50), "terrace");
        var foot = Scene.Create("foot");
        foot.Position = new Vector3(2, 0, 0);
        var top = Scene.Create("top");
        top.Position = new Vector3(4, 2, 0);
        var agent = Agent(new Vector3(-3, 0, 0));
        Run(0.02f);
        Assert.True(agent.GoTo(new Vector3(9, 2, 0)));
        // The terrace is 2 high and has no way up yet. GoTo still accepts the goal and leads as
        // near as it can.
        Assert.Equal(PathState.Partial, agent.PathState);
        // Added after GoTo: the agent must take up the new way by itself. It then waits at the
        // foot, with Link set, until CompleteLink is called.
        var link = foot.Add(new NavLink { To = top, Area = "Climb" });
        Run(3);
        Assert.Same(link, agent.Link);
        Near(new Vector3(2, 0, 0), agent.Object.Position, 0.1f);
        Near(new Vector3(4, 2, 0), agent.LinkEnd, 0.1f);

        // A jump plays while the agent is off.
        agent.Enabled = false;
        agent.Object.Position = new Vector3(3, 3, 0);
        Run(0.5f);
        // Nothing may pull a disabled agent back to the ground, or the jump would be spoiled.
        Near(new Vector3(3, 3, 0), agent.Object.Position);
        agent.Enabled = true;
        // Tells the agent that the link is behind it; from here it walks on to the goal it already
        // had.
        agent.CompleteLink();
        Run(3);
        Assert.Null(agent.Link);
        Near(new Vector3(9, 2, 0), agent.Object.Position, 0.1f);

        // Now for the way back. Links lead in both directions, so once this one is enabled again
        // the agent waits at the top and LinkEnd is the foot.
        link.Enabled = false;
        Assert.True(agent.GoTo(new Vector3(-3, 0, 0)));
        Assert.Equal(PathState.Partial, agent.PathState);
        link.Enabled = true;
        Run(3);
        Assert.Same(link, agent.Link);
        Near(new Vector3(2, 0, 0), agent.LinkEnd, 0.1f);
    }

    [Fact]
    public void An_agent_walks_at_its_speed_turns_and_stands_exactly_still()
    {
        var door = TwoRooms();
        door.Enabled = false;
        var agent = Agent(new Vector3(1, 0, -3));
        agent.Speed = 2;
        Assert.True(agent.GoTo(new Vector3(-1, 0, 3)));
        // At speed 2 this covers at most 3 of a way longer than 6, so the agent is still in full
        // stride when its speed and facing are checked.
        Run(1.5f);
        Assert.Equal(2, agent.Velocity.Length(), 0.05f);
        Near(Vector3.Normalize(agent.Velocity), agent.Object.Forward, 0.05f);
        Run(5);
        Near(new Vector3(-1, 0, 3), agent.Object.Position, 0.05f);
        Assert.False(agent.HasPath);
        StandsStill(agent);

        // The door shuts while it is on its way back: it goes as near as it can and stands.
        agent.GoTo(new Vector3(1, 0, -3));
        // Long enough to set off, too short to reach the gap, so the door shuts in front of the
        // agent.
        Run(0.3f);
        door.Enabled = true;
        Run(5);
        Assert.InRange(agent.Object.Position.Z, 0.2f, 1);
        // The path is kept because the goal was not reached. That is why opening the door is
        // enough to send it on, without another GoTo.
        Assert.True(agent.HasPath);
        StandsStill(agent);
        door.Enabled = false;
        Run(5);
        Near(new Vector3(1, 0, -3), agent.Object.Position, 0.05f);

        // A stopped agent accepts a goal but does not move until it is released.
        agent.IsStopped = true;
        Assert.True(agent.GoTo(new Vector3(-1, 0, 3)));
        StandsStill(agent);
        agent.IsStopped = false;
        agent.StoppingDistance = 1;
        Run(6);
        Assert.Equal(1, Vector3.Distance(new Vector3(-1, 0, 3), agent.Object.Position), 0.1f);
        agent.Jump(new Vector3(2, 0, -4));
        Assert.True(agent.IsOnMesh);
        // There is no ground near a goal 30 up, so GoTo refuses it, unlike one that is merely cut
        // off.
        Assert.False(agent.GoTo(new Vector3(0, 30, 0)));
    }

    [Fact]
    public void Whoever_is_pressed_against_somebody_gets_away()
    {
        Floor();
        Agent(Vector3.Zero);
        var agent = Agent(new Vector3(1, 0, 0));
        for (var i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            for (var j = 0; j < 8; j++)
            {
                // Starts 0.66 from the centre of the other agent, hardly more than the two radii
                // of 0.3 together. 24 directions times 8 goals cover leads away, past and straight
                // through the other.
                agent.Jump(new Vector3(sin, 0, cos) * 0.66f);
                var (aside, ahead) = MathF.SinCos(j * MathF.Tau / 8);
                var goal = new Vector3(aside, 0, ahead) * 4;
                for (var step = 0; step < 150; step++)
                {
                    // As somebody does who runs after somebody.
                    agent.GoTo(goal + new Vector3(step * 1e-3f, 0, 0));
                    Run(0.02f);
                }

                Near(goal, agent.Object.Position, 0.5f);
            }
        }
    }

    [Fact]
    public void Agents_pass_each_other_and_none_walks_through_one_who_stands()
    {
        Floor();
        var a = Agent(new Vector3(0, 0, -5));
        var b = Agent(new Vector3(0, 0, 5));
        var post = Agent(new Vector3(5, 0, 0));
        // Its straight way leads right through the agent that stands at (5, 0, 0).
        var c = Agent(new Vector3(5, 0, -5));
        Run(0.02f);
        a.GoTo(new Vector3(0, 0, 5));
        b.GoTo(new Vector3(0, 0, -5));
        c.GoTo(new Vector3(5, 0, 5));
        var nearest = float.MaxValue;
        for (var i = 0; i < 300; i++)
        {
            Run(0.02f);
            // Taken after every step, since the closest moment lies somewhere on the way. Two
            // radii make 0.6, and less would mean that the bodies overlap.
            nearest = MathF.Min(nearest, Vector3.Distance(a.Object.Position, b.Object.Position));
            nearest = MathF.Min(nearest, Vector3.Distance(c.Object.Position, post.Object.Position));
        }

        Near(new Vector3(0, 0, 5), a.Object.Position, 0.1f);
        Near(new Vector3(0, 0, -5), b.Object.Position, 0.1f);
        Near(new Vector3(5, 0, 5), c.Object.Position, 0.1f);
        Assert.True(nearest > 0.6f, $"came as near as {nearest}");
    }

    [Fact]
    public void The_yard_can_be_walked_from_mark_to_mark()
    {
        var yard = Scene.PlaceLevel("models/levels/Yard.glb");
        var agent = Agent(yard.Require("PlayerStart").Position);
        Run(0.02f);
        foreach (var name in new[] { "Walk1", "Walk2", "Walk3", "Walk4", "Walk5", "Walk6", "StepsTop", "PondEdge" })
        {
            var goal = yard.Require(name).Position;
            Assert.True(agent.GoTo(goal), name);
            Assert.True(agent.PathState == PathState.Complete, $"no way to {name}");
            // At most 1000 steps, or 20 seconds, for each mark; an agent that got stuck then fails
            // the check below instead of looping forever.
            for (var i = 0; i < 1000 && agent.RemainingDistance > 0.05f; i++)
            {
                Run(0.02f);
            }

            Near(goal, agent.Object.Position, 0.5f);
        }
    }

    /// <summary>
    /// Two rooms of 10 by 5, parted by a wall at z = 0 with a gap 1 wide. The obstacle returned
    /// fills that gap and is enabled, so the rooms are cut off until a test disables or moves it.
    /// </summary>
    private NavObstacle TwoRooms()
    {
        Block(new Vector3(-5, -1, -5), new Vector3(5, 0, 5), "floor");
        Block(new Vector3(-5, 0, -0.1f), new Vector3(-0.5f, 3, 0.1f), "wall");
        Block(new Vector3(0.5f, 0, -0.1f), new Vector3(5, 3, 0.1f), "wall");
        var door = Scene.Create("door");
        door.Position = new Vector3(0, 1, 0);
        return door.Add(new NavObstacle { Size = new Vector3(1, 2, 0.1f) });
    }

    private PathState Way(float fromZ, float toZ) => Way(new Vector3(0, 0, fromZ), new Vector3(0, 0, toZ), NavAreas.All);

    private PathState Way(Vector3 from, Vector3 to, uint areas)
    {
        // Holds for partial paths too; whether the goal is really reached shows only in the state.
        Assert.True(_ways.FindPath(from, to, areas, _path));
        return _path.State;
    }

    /// <summary>
    /// Assembled in one go, so body, collider and agent are all there before any of them comes to
    /// life. The capsule's centre at 0.9 is half its height, which puts the object's position at
    /// the feet.
    /// </summary>
    private NavAgent Agent(Vector3 position) => Scene.Assemble(() =>
    {
        var o = Scene.Create("agent");
        o.Position = position;
        o.Add(new Body { IsKinematic = true });
        o.Add(new CapsuleCollider { Center = new Vector3(0, 0.9f, 0), Radius = 0.3f, Height = 1.8f });
        return o.Add(new NavAgent());
    });

    private void StandsStill(NavAgent agent)
    {
        // A moment to come to rest. After that the position is compared without tolerance, so even
        // the slightest drift fails.
        Run(0.1f);
        var place = agent.Object.Position;
        Run(0.5f);
        Assert.Equal(place, agent.Object.Position);
        Assert.Equal(Vector3.Zero, agent.Velocity);
    }
}
