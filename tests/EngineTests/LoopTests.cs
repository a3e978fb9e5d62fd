/*
 * Drives a Runtime by hand to check how waits, routines, threads and scene loads behave from frame
 * to frame. Time moves only through Frames, which passes 0.02 seconds per frame, so the tests can
 * count exactly what should have happened by a given moment. Routines and scene setups write into
 * lists, and the assertions compare these for content and order. xUnit makes a new instance of the
 * class for each test, so none sees the clock or the scenes of another.
 */
using Engine;

namespace EngineTests;

public class LoopTests
{
    private readonly Runtime _runtime = new();

    [Fact]
    public void Game_time_stands_still_in_a_pause_and_real_time_does_not()
    {
        var ended = new List<string>();
        var o = _runtime.Scenes.Kept.Create("o");
        o.Run(async stop =>
        {
            await _runtime.Waits.Seconds(0.5f, stop);
            ended.Add("game");
        });
        o.Run(async stop =>
        {
            await _runtime.Waits.RealSeconds(0.5f, stop);
            ended.Add("real");
        });
        // Set before the first frame, so no game time passes at all. 30 frames of 0.02 make 0.6
        // seconds, enough for the real wait of 0.5 but nothing for the scaled one.
        _runtime.Clock.Scale = 0;
        Frames(30);
        Assert.Equal(["real"], ended);
        Assert.Equal(0, _runtime.Clock.StepCount);
        _runtime.Clock.Scale = 1;
        Frames(30);
        Assert.Equal(["real", "game"], ended);
        // At scale 1 each frame of 0.02 yields one step; the 30 paused frames have added none.
        Assert.Equal(30, _runtime.Clock.StepCount);
    }

    [Fact]
    public void A_routine_ends_with_its_object_and_tidies_up()
    {
        var log = new List<string>();
        var o = _runtime.Scenes.Kept.Create("o");
        var routine = o.Run(async stop =>
        {
            try
            {
                while (true)
                {
                    await _runtime.Waits.NextFrame(stop);
                    log.Add("tick");
                }
            }
            finally
            {
                log.Add("end");
            }
        });
        Frames(2);
        // No frame runs between off and on, yet the routine must end: switching off cancels it,
        // and switching on does not start it again. Hence two ticks and one "end", even after
        // three more frames.
        o.Active = false;
        o.Active = true;
        Frames(3);
        Assert.Equal(["tick", "tick", "end"], log);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void Tasks_from_elsewhere_resume_in_the_loop()
    {
        var home = Environment.CurrentManagedThreadId;
        var resumed = 0;
        _runtime.Scenes.Kept.Run(async _ =>
        {
            // The sleep ends on a pool thread, so the rest of the routine comes home only if the
            // loop takes up the continuation.
            await Task.Run(() => Thread.Sleep(5));
            resumed = Environment.CurrentManagedThreadId;
        });
        // SpinUntil calls the condition on the test's own thread, so the frames run at home. After
        // a minute it gives up, and the assertion fails on 0 instead of hanging.
        SpinWait.SpinUntil(
            () =>
            {
                Frames(1);
                return resumed != 0;
            },
            TimeSpan.FromMinutes(1));
        Assert.Equal(home, resumed);
    }

    [Fact]
    public void A_held_scene_waits_ready_and_then_takes_the_place_of_the_old_one()
    {
        var built = new List<string>();
        _runtime.Scenes.Register("One", () => new Setup(built));
        _runtime.Scenes.Register("Two", () => new Setup(built));
        _runtime.Scenes.Register("Broken", () => new Setup(built) { Fails = true });
        _runtime.Scenes.Load("One");
        Frames(1);
        var first = _runtime.Scenes.Active!;

        var held = _runtime.Scenes.Load("Two", allowActivation: false);
        Frames(3);
        // A held load stops at 0.9 and leaves the old scene active until AllowActivation is set;
        // the next frame then swaps them.
        Assert.Equal((0.9f, false), (held.Progress, held.IsDone));
        Assert.Same(first, _runtime.Scenes.Active);
        held.AllowActivation = true;
        Frames(1);
        Assert.Equal("Two", _runtime.Scenes.Active!.Name);
        Assert.True(first.IsUnloaded && first.Lifetime.IsCancellationRequested);

        var broken = _runtime.Scenes.Load("Broken", additive: true);
        Frames(1);
        Assert.True(broken.Done.IsFaulted);
        // The failed scene must leave no trace: it is not listed, and being additive it has not
        // pushed out "Two".
        Assert.Equal(["Two"], _runtime.Scenes.All.Select(s => s.Name));
        Assert.Equal(["One", "Two"], built);

        // One that is never let go must not hold up who begins anew.
        _runtime.Scenes.Load("Two", allowActivation: false);
        Frames(1);
        _runtime.Scenes.UnloadAll();
        _runtime.Scenes.Load("One");
        Frames(1);
        Assert.Equal("One", _runtime.Scenes.Active?.Name);
    }

    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        var o = _runtime.Scenes.Kept.Create("o");
        for (var i = 0; i < 50; i++)
        {
            o.Run(async stop =>
            {
                while (true)
                {
                    await _runtime.Waits.NextFrame(stop);
                }
            });
        }

        // The first 200 frames start the 50 routines and let buffers grow; only the second 200 are
        // measured.
        Frames(200);
        Assert.Equal(0, Allocations.Of(() => Frames(200)));
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(0.02f);
        }
    }

    /// <summary>
    /// Notes the scene's name once built. With Fails set it throws before that, so a broken scene
    /// never shows up in the list.
    /// </summary>
    private sealed class Setup(List<string> built) : SceneSetup
    {
        public bool Fails { get; init; }

        public override void Build(Scene scene)
        {
            if (Fails)
            {
                throw new InvalidOperationException("broken");
            }

            built.Add(scene.Name);
        }
    }
}
