/*
 * Tests the Animator's states, fades, triggers, events and blends, and the simpler ClipPlayer, by
 * stepping a runtime with fixed frame times. The constructor builds a box with a child named Lid,
 * which the clips move or turn, so the lid's place shows which clips are at work and how strongly.
 * xUnit makes a new instance for each test, so runtime, objects and the _events list start fresh.
 * A test builds a graph, adds it with its clips, sets parameters, then calls Frames before it
 * looks.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;

namespace EngineTests.Animation;

public class AnimatorTests
{
    private readonly Runtime _runtime = new();
    private readonly SceneObject _box;
    private readonly SceneObject _lid;
    private readonly List<string> _events = [];

    public AnimatorTests()
    {
        _box = _runtime.Scenes.Kept.Create("Box");
        _lid = _box.CreateChild("Lid");
    }

    [Fact]
    public void States_follow_parameters_with_a_fade_between_them()
    {
        var graph = new AnimationGraph();
        var closed = graph.State("Closed");
        var open = graph.State("Open");
        open.Tag = "Ajar";
        closed.To(open, fade: 0.5f).When("IsOpen");
        open.To(closed, fade: 0).When("IsOpen", false);
        var animator = Add(graph, Height("Closed", 0), Height("Open", 1));

        Frames(0.1f, 2);
        Assert.Equal(("Closed", null), (animator.GetState().Name, animator.GetNextState()));
        animator.SetBool("IsOpen", true);
        Frames(0.1f, 1);
        Assert.Equal(("Closed", "Open"), (animator.GetState().Name, animator.GetNextState()!.Value.Name));
        Assert.True(animator.IsPlaying("Ajar"));
        Frames(0.1f, 3);
        // The frame that starts the fade adds nothing to it. The three after it make 0.3 s of 0.5
        // s, so the lid is 0.6 of the way from 0 to 1; two more complete the fade.
        Assert.Equal(0.6f, _lid.LocalPosition.Y, 4);
        Frames(0.1f, 2);
        Assert.Equal(("Open", null, 1f), (animator.GetState().Name, animator.GetNextState(), _lid.LocalPosition.Y));
        animator.SetBool("IsOpen", false);
        Frames(0.1f, 2);
        Assert.Equal(0, _lid.LocalPosition.Y);
        // Two transitions ask for IsOpen, yet it is listed once.
        Assert.Equal([new AnimatorParameter("IsOpen", ParameterKind.Bool)], animator.Parameters);
    }

    [Fact]
    public void A_trigger_works_once_from_anywhere_and_a_fade_can_be_interrupted_without_a_jump()
    {
        var graph = new AnimationGraph();
        var idle = graph.State("Idle");
        var hit = graph.State("Hit");
        graph.Any.To(hit, fade: 0.4f).On("Hit");
        // The way back opens 0.2 s into Hit, while the 0.4 s fade into it is still under way, so
        // this fade starts from a mixed pose.
        hit.To(idle, fade: 0.4f).After(0.2f);
        var animator = Add(graph, Height("Idle", 0), Height("Hit", 1));
        animator.SetTrigger("Hit");
        var before = 0f;
        for (var i = 0; i < 40; i++)
        {
            Frames(0.05f, 1);
            // A 0.4 s fade moves the lid by at most 0.05 / 0.4 = 0.125 a frame. Snapping to a full
            // pose when interrupted would exceed 0.15.
            Assert.InRange(MathF.Abs(_lid.LocalPosition.Y - before), 0, 0.15f);
            before = _lid.LocalPosition.Y;
            Assert.True(i is < 1 or > 3 || animator.IsPlaying("Hit"));
        }

        // Forty frames are 2 s, time enough to come back. A trigger that was not used up would
        // have sent it into Hit again.
        Assert.Equal(("Idle", 0f), (animator.GetState().Name, before));
        animator.SetTrigger("Hit");
        animator.ResetTriggers();
        Frames(0.05f, 2);
        Assert.Null(animator.GetNextState());
    }

    [Fact]
    public void Events_are_called_once_each_time_they_are_passed()
    {
        var graph = new AnimationGraph();
        var walk = graph.State("Walk");
        // Top belongs to the state and Land to the clip; both have to reach ClipEvent.
        var jump = graph.State("Jump").Event(0.5f, "Top");
        walk.To(jump).On("Jump");
        var animator = Add(
            graph,
            new ClipBuilder("Walk", 1).Loops().Event(0, "Left").Event(0.5f, "Right").Build(),
            new ClipBuilder("Jump", 1).Event(1, "Land").Build());
        animator.ClipEvent += _events.Add;
        animator.On("Land", () => throw new InvalidOperationException("a failing handler must not stop the rest"));
        // 23 frames of 0.09 s make 2.07 s, which passes Left at 0, 1 and 2 s and Right at 0.5 and
        // 1.5 s.
        Frames(0.09f, 23);
        Assert.Equal(["Left", "Right", "Left", "Right", "Left"], _events);
        _events.Clear();
        animator.SetTrigger("Jump");
        Frames(0.1f, 1);
        _events.Clear();
        // Three seconds over a clip of one second that does not loop: an event told again after
        // the end would show up in the list.
        Frames(0.1f, 30);
        Assert.Equal(["Top", "Land"], _events.Where(e => e is "Top" or "Land"));
        Assert.True(animator.GetState().HasEnded);
    }

    [Fact]
    public void Walking_becomes_running_with_the_speed_in_step()
    {
        var graph = new AnimationGraph();
        graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk", "Run");
        var animator = Add(graph, Height("Idle", 0), Height("Walk", 1, speed: 1), Height("Run", 2, speed: 3, seconds: 0.5f));
        // Speed 2 lies halfway between Walk (1) and Run (3), so the height is 1.5 and the rate is
        // the mean of 1 and 2 cycles a second. Speed 6 is beyond Run: the height stays 2, but
        // Run's 2 cycles a second are doubled to 4.
        foreach (var (speed, height, beats) in new[] { (0f, 0f, 1f), (0.5f, 0.5f, 1), (2, 1.5f, 1.5f), (3, 2, 2), (6, 2, 4) })
        {
            var start = animator.GetState().NormalizedTime;
            animator.SetFloat("Speed", speed);
            Frames(0.1f, 1);
            Assert.Equal(height, _lid.LocalPosition.Y, 4);
            // One frame is 0.1 s, so ten times its gain in normalized time is cycles a second.
            Assert.Equal(beats, (animator.GetState().NormalizedTime - start) * 10, 3);
        }
    }

    [Fact]
    public void A_slot_takes_another_clip_and_curves_can_be_read()
    {
        var graph = new AnimationGraph();
        graph.State("Idle", "CustomIdle").Curve("Forward", (0, 0), (0.5f, 0), (1, 1));
        var animator = Add(graph, Height("CustomIdle", 0));
        animator.ReplaceClip("CustomIdle", new ClipBuilder("Dance", 2).Move("Lid", (0, new Vector3(0, 5, 0)))
            .Curve("Volume", (0, 0), (2, 4)).Build());
        Frames(0.1f, 15);
        Assert.Equal(5, _lid.LocalPosition.Y);
        // 15 frames are 1.5 s, or 0.75 of the 2 s Dance. The state's curve is keyed in normalized
        // time, halfway from (0.5, 0) to (1, 1); the clip's own is keyed in seconds, so 1.5 of 2 s
        // gives 3 of 4.
        Assert.Equal(0.5f, animator.ReadCurve("Forward"), 3);
        Assert.Equal(3, animator.ReadCurve("Volume"), 3);
        // Setting the graph again must not lose the replaced clip; only replacing it with null
        // brings the first one back.
        animator.Graph = graph;
        Frames(0.1f, 1);
        Assert.Equal(5, _lid.LocalPosition.Y);
        animator.ReplaceClip("CustomIdle", null);
        Frames(0.1f, 1);
        Assert.Equal(0, _lid.LocalPosition.Y);
    }

    [Fact]
    public void Real_time_goes_on_in_a_pause_and_speed_scales_both()
    {
        var graph = new AnimationGraph();
        graph.State("Idle");
        var animator = Add(graph, Height("Idle", 0));
        animator.Speed = 2;
        _runtime.Clock.Scale = 0;
        Frames(0.1f, 5);
        Assert.Equal(0, animator.GetState().NormalizedTime);
        animator.UsesRealTime = true;
        Frames(0.1f, 5);
        // 5 frames of 0.1 s at speed 2 make one whole length of the clip, although the game clock
        // stands still.
        Assert.Equal(1, animator.GetState().NormalizedTime, 4);
        animator.Enabled = false;
        Frames(0.1f, 5);
        Assert.Equal(1, animator.GetState().NormalizedTime, 4);
    }

    [Fact]
    public void A_clip_player_ends_tells_so_and_plays_backwards()
    {
        var player = _box.Add(new ClipPlayer(
            new ClipBuilder("Open", 0.5f).Rotate("Lid", (0, default), (0.5f, new Vector3(-90, 0, 0))).Event(0.5f, "Open").Build()));
        player.ClipEvent += _events.Add;
        player.Finished += _events.Add;
        player.Play("Open");
        Frames(0.1f, 8);
        // One entry is the clip's event and the other is Finished passing the clip's name; the two
        // are spelt alike.
        Assert.Equal(["Open", "Open"], _events);
        Assert.False(player.IsPlaying);
        Assert.Equal(-90, Turn.ToEuler(_lid.LocalRotation).X, 1);
        // Played backwards, it starts from the end pose and comes to rest on the first key, which
        // is no turn at all.
        player.Play("Open", speed: -1);
        Frames(0.1f, 8);
        Assert.Equal(Quaternion.Identity, _lid.LocalRotation);
    }

    /// <summary>
    /// A single key holds the lid at one height throughout, so in a blend the lid's Y is the
    /// weighted mean of the heights. The speed is what BlendBySpeed sorts the clip in by.
    /// </summary>
    private static Clip Height(string name, float height, float speed = 0, float seconds = 1) => new()
    {
        Name = name,
        Seconds = seconds,
        Speed = speed,
        Loops = true,
        Tracks = [new Track { Node = "Lid", PositionTimes = [0], Positions = [new Vector3(0, height, 0)] }],
    };

    private Animator Add(AnimationGraph graph, params Clip[] clips) => _box.Add(new Animator(graph, clips));

    private void Frames(float seconds, int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(seconds);
        }
    }
}
