/*
 * Drives a Tweener through a Runtime in steps of 0.1 seconds and compares the scene object's
 * position and scale with numbers worked out for those steps. The test framework builds the class
 * anew for each test, so tweens and object do not carry over. Go makes the usual tween on X and
 * Frames lets time pass; a different step would change nearly all the expected values.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;

namespace EngineTests.Tweens;

public class TweenTests
{
    private readonly Runtime _runtime = new();
    private readonly Tweener _tweens;
    private readonly SceneObject _o;

    public TweenTests()
    {
        _tweens = _runtime.Use(new Tweener(_runtime));
        _o = _runtime.Scenes.Kept.Create("o");
    }

    private float X
    {
        get => _o.LocalPosition.X;
        set => _o.LocalPosition = new Vector3(value, 0, 0);
    }

    [Fact]
    public void A_sequence_runs_its_steps_one_after_the_other_or_together()
    {
        var log = new List<string>();
        // Go(1) runs until 0.2 and the pause until 0.3. Then Go(3) and the joined scale start
        // together, and the longer of the two ends the sequence at 0.7, in the seventh frame.
        _tweens.Sequence()
            .Append(Go(1, 0.2f))
            .Call(() => log.Add($"there {X}"))
            .Pause(0.1f)
            .Append(Go(3, 0.2f))
            .Join(_tweens.Scale(_o, new Vector3(2), 0.4f))
            .OnEnd(() => log.Add($"end {_o.LocalScale.X}"));
        Frames(1);
        Assert.Equal(0.5f, X, 3);
        Frames(2);
        Assert.Equal(["there 1"], log);
        Assert.Equal(1, X, 3);
        Frames(1);
        // Halfway from 1 to 3: the second move starts from the X it finds when its turn comes. Had
        // it kept the 0 from when it was built, X would be 1.5.
        Assert.Equal(2, X, 3);
        Assert.Equal(1.25f, _o.LocalScale.X, 3);
        Frames(3);
        Assert.Equal(["there 1", "end 2"], log);
    }

    [Fact]
    public void A_tween_that_ends_itself_in_a_call_spoils_none_after_it()
    {
        Tween own = default;
        // The lambda reads the variable when it runs, so it kills the tween that own holds by
        // then.
        own = _tweens.Sequence().Append(Go(1, 0.2f)).Call(() => own.Kill());
        own.Complete();
        own = _tweens.Sequence().Append(Go(1, 0.2f)).Call(() => own.Kill()).Loop(3);
        Frames(4);
        Assert.False(own.IsAlive);

        // Whoever takes its place runs from beginning to end, and each for himself.
        var other = _runtime.Scenes.Kept.Create("other");
        _tweens.Sequence().Append(_tweens.Move(_o, new Vector3(5, 0, 0), 0.2f)).Append(_tweens.Move(_o, new Vector3(9, 0, 0), 0.2f)).Loop(2);
        _tweens.Sequence().Append(_tweens.Move(other, new Vector3(7, 0, 0), 0.4f));
        Frames(2);
        Assert.Equal((5, 3.5f), (X, other.LocalPosition.X));
        Frames(8);
        Assert.Equal((9, 7), (X, other.LocalPosition.X));
    }

    [Theory]
    [InlineData(Loops.Restart, new[] { 0.5f, 1, 1.5f, 0, 0.5f, 1, 1.5f, 0, 0.5f, 1, 1.5f, 2 })]
    [InlineData(Loops.Yoyo, new[] { 0.5f, 1, 1.5f, 2, 1.5f, 1, 0.5f, 0, 0.5f, 1, 1.5f, 2 })]
    public void Rounds_begin_anew_or_run_back(Loops loops, float[] expected)
    {
        _tweens.Sequence().Append(Go(1, 0.2f)).Append(Go(2, 0.2f)).Loop(3, loops);
        foreach (var x in expected)
        {
            _runtime.Frame(0.1f);
            // The frame on which two rounds meet may show either end.
            Assert.True(Math.Abs(X - x) < 0.001f || (x == 0 && Math.Abs(X - 2) < 0.001f), $"{X} in place of {x}");
        }
    }

    [Fact]
    public void Killing_leaves_things_where_they_are_and_ends_waits()
    {
        var ended = 0;
        Go(1, 0.4f).Id("a").OnEnd(() => ended++);
        var other = _tweens.Scale(_o, Vector3.Zero, 0.4f);
        var waited = other.Done().AsTask();
        Frames(2);
        // Stops the move at 0.5, while the scale goes on to 0.25 until KillAllOf. A kill finishes
        // the wait but does not call OnEnd, so ended stays 0.
        _tweens.Kill("a");
        Frames(1);
        Assert.Equal((0.5f, 0.25f), (X, MathF.Round(_o.LocalScale.X, 3)));
        _tweens.KillAllOf(_o);
        Frames(2);
        Assert.Equal((0.25f, 0, true, false), (MathF.Round(_o.LocalScale.X, 3), ended, waited.IsCompleted, other.IsAlive));
    }

    [Fact]
    public void Clocks_delays_and_lost_targets()
    {
        _runtime.Clock.Scale = 0;
        Go(1, 0.2f);
        // The game's clock stands still, so X stays 0. Three real frames cover the delay of 0.2
        // and half of the shrinking.
        var real = _tweens.Scale(_o, Vector3.Zero, 0.2f).RealTime().Delay(0.2f);
        Frames(3);
        Assert.Equal((0, 0.5f), (X, MathF.Round(_o.LocalScale.X, 3)));
        _o.Destroy();
        Frames(1);
        Assert.False(real.IsAlive);
    }

    [Fact]
    public void A_turn_adds_to_other_turns_and_a_punch_returns()
    {
        _tweens.TurnBy(_o, new Vector3(0, 270, 0), 0.3f);
        _tweens.Punch(_o, Vector3.UnitX, 0.3f);
        Frames(1);
        Assert.NotEqual(0, X);
        // A turn from elsewhere must survive the tween: 270 + 10 = 280 degrees, which reads as
        // -80.
        _o.LocalRotation *= Turn.Yaw(10);
        Frames(3);
        Assert.Equal(-80, Turn.ToEuler(_o.LocalRotation).Y, 2);
        Assert.Equal(0, X, 4);
    }

    [Fact]
    public void A_path_is_walked_evenly_through_its_points()
    {
        // Four units in 0.4 seconds are one per frame. Equal time for both legs would give 0.5
        // after the first.
        _tweens.Path(_o, [new(1, 0, 0), new(4, 0, 0)], 0.4f);
        Frames(1);
        Assert.Equal(1, X, 1);
        Frames(2);
        Assert.Equal(3, X, 1);
        Frames(1);
        Assert.Equal(4, X, 3);
    }

    [Fact]
    public void Running_and_starting_anew_allocates_nothing()
    {
        void Round()
        {
            _tweens.Sequence(_o).Append(_tweens.MoveLocal(_o, Vector3.One, 0.1f)).Append(_tweens.Scale(_o, Vector3.One, 0.1f)).Loop(2);
            for (var i = 0; i < 5; i++)
            {
                _tweens.BeforeFrame();
                _runtime.Clock.Advance(0.1f);
            }
        }

        // What is allocated on first use must exist before the third round is counted.
        Round();
        Round();
        Assert.Equal(0, Allocations.Of(Round));
    }

    private Tween Go(float x, float seconds) => _tweens.To(this, static t => t.X, static (t, x) => t.X = x, x, seconds);

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(0.1f);
        }
    }
}
