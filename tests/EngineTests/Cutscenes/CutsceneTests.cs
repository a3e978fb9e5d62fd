/*
 * Tests CutscenePlayer with one small play of 4 s that has shots, a moving actor, a clip, a cue
 * and signals. The constructor sets the stage along the X axis, so a single number tells where
 * camera and actor are, and writes signals, cues and the stop into _told in the order they come.
 * Evaluate shows a moment directly, while Play needs Frames to go on in steps of 0.1 s.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;

namespace EngineTests.Cutscenes;

public class CutsceneTests
{
    private readonly Runtime _runtime = new();
    private readonly CutscenePlayer _player;
    private readonly SceneObject _actor;
    private readonly Cutscene _play;
    private readonly List<string> _told = [];

    public CutsceneTests()
    {
        var (near, far) = (Mark("near", 0), Mark("far", 10));
        _actor = Mark("actor", 3);
        _actor.CreateChild("Arm");
        _actor.Add(new ClipPlayer(new ClipBuilder("Wave", 1).Rotate("Arm", (0, default), (1, new Vector3(90, 0, 0))).Build()));
        _player = Mark("camera", -5).Add(new CutscenePlayer());
        _player.Signal += _told.Add;
        _player.Stopped += p => _told.Add($"stopped at {p.Seconds:0.#}");
        // Signal "last" is added before "first", so the order in which they are told has to come
        // from their times.
        _play = new Cutscene("Test", 4)
            .Shot(0, near)
            .Shot(2, far, blend: 1)
            .Shown(1, 3, _actor)
            .Move(_actor, Ease.Linear, (1, near), (3, far))
            .Clip(1, _actor, "Wave", 1.5f)
            .Cue(1, () => _told.Add("steam"), 1, () => _told.Add("no steam"))
            .Signal(3.5f, "last")
            .Signal(0.5f, "first");
    }

    [Theory]
    [InlineData(0.5f, 0, false, 0, 0)]
    [InlineData(1.5f, 0, true, 2.5f, 45)]
    [InlineData(2.25f, 1.464f, true, 6.25f, 90)]
    [InlineData(4, 10, false, 10, 90)]
    public void Any_moment_can_be_shown(float seconds, float camera, bool shown, float actor, float arm)
    {
        _player.Cutscene = _play;
        // At 2.25 s the camera is a quarter into its blend, eased along a cosine: (1 - cos 45°) /
        // 2 of 10 is 1.464. The actor's linear move is 1.25 of 2 s along, at 6.25. The arm is at
        // 45 half a second into its clip and holds 90 once that has ended.
        _player.Evaluate(seconds);
        Assert.Equal(camera, _player.Object.Position.X, 2);
        // Before the move begins the actor already stands at its start, 0, and not at the 3 where
        // it was made.
        Assert.Equal((shown, actor), (_actor.Active, _actor.Position.X));
        if (shown)
        {
            Assert.Equal(arm, Turn.ToEuler(_actor.Find("Arm")!.LocalRotation).X, 1);
        }

        // Showing a moment is silent: no signal, cue or stop is told, even at 4 s.
        Assert.Empty(_told);
    }

    [Fact]
    public void An_actor_goes_over_from_one_clip_into_the_next()
    {
        ClipBuilder up = new("Up", 1), down = new("Down", 1);
        var actor = Mark("dancer", 0);
        actor.CreateChild("Arm");
        actor.Add(new ClipPlayer(
            up.Rotate("Arm", (0, new Vector3(80, 0, 0)), (1, new Vector3(80, 0, 0))).Build(),
            down.Rotate("Arm", (0, new Vector3(40, 0, 0)), (1, new Vector3(40, 0, 0))).Build()));
        _player.Cutscene = new Cutscene("Dance", 3).Clip(0, actor, "Up").Clip(1, actor, "Down");
        // The clips hold 80 and 40, so the arm shows the fade, which is linear over 0.2 s: 0.02 s
        // in, a tenth of 40 is gone, giving 76, and at 1.1 s half of it, giving 60.
        foreach (var (at, arm) in new[] { (0f, 80f), (0.9f, 80f), (1.02f, 76f), (1.1f, 60f), (1.5f, 40f) })
        {
            _player.Evaluate(at);
            Assert.InRange(Turn.ToEuler(actor.Find("Arm")!.LocalRotation).X, arm - 1, arm + 1);
        }
    }

    [Fact]
    public void It_plays_on_in_a_pause_if_told_so_and_tells_its_signals()
    {
        _runtime.Clock.Scale = 0;
        _player.Play(_play);
        Frames(10);
        Assert.Equal(0, _player.Seconds);
        _player.UsesRealTime = true;
        // 4.5 s, a little more than the play lasts.
        Frames(45);
        Assert.Equal(["first", "steam", "no steam", "last", "stopped at 4"], _told);
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void Skipping_leaves_the_stage_as_at_the_end_and_stopping_as_it_stands()
    {
        _player.Play(_play);
        Frames(15);
        _player.Skip();
        // After 1.5 s only "first" and "steam" were told. Skipping tells all that was still to
        // come, in order, and counts as stopping at 4.
        Assert.Equal(["first", "steam", "no steam", "last", "stopped at 4"], _told);
        Assert.Equal((10, false), (_actor.Position.X, _actor.Active));

        _told.Clear();
        // Without an argument the same play starts again from its beginning.
        _player.Play();
        Frames(15);
        _player.Stop();
        // Stopping ends the cue that is still open, so "no steam" is told, but "last" lay ahead
        // and is not. The actor stays visible, as it was at 1.5 s.
        Assert.Equal(["first", "steam", "no steam", "stopped at 1.5"], _told);
        Assert.True(_actor.Active);
    }

    [Fact]
    public void A_track_that_fails_is_left_out_and_the_rest_plays_to_its_end()
    {
        var faults = 0;
        _runtime.Log.Written += _ => faults++;
        _play.Add(new Broken());
        _player.Play(_play);
        Frames(12);
        _player.Stop();
        // Whoever played a clip is as before, even if that was still fading in.
        Assert.Equal(1, _actor.Require<ClipPlayer>().Weight);
        _player.Play(_play);
        Frames(45);
        // Two faults for two plays: a failing track is reported once and then left out until the
        // next Play, not reported on each frame.
        Assert.Equal((2, "stopped at 4"), (faults, _told[^1]));
    }

    [Fact]
    public void Its_camera_takes_the_players_place_and_gives_it_back()
    {
        var eyes = Mark("eyes", 20);
        var (own, players) = (new Camera(), eyes.Add(new Camera { FieldOfView = 70 }));
        var stage = Mark("stage", 0);
        stage.Add(own);
        var player = stage.Add(new CutscenePlayer { ViewBefore = eyes });
        // Adding the player switches off the camera on its own object until a play begins.
        Assert.False(own.Enabled);
        player.Play(new Cutscene("Travel", 2).Shot(0, Mark("goal", 0), blend: 1, fieldOfView: 50));
        // The first shot blends too, starting from the place and field of view of ViewBefore: 20
        // and 70.
        Assert.Equal((true, false, 20f, 70f), (own.Enabled, players.Enabled, stage.Position.X, own.FieldOfView));
        // 1.1 s, just past the blend of 1 s, so the shot's own values must be reached exactly.
        Frames(11);
        Assert.Equal((0f, 50f), (stage.Position.X, own.FieldOfView));
        player.Stop();
        Assert.Equal((false, true), (own.Enabled, players.Enabled));
    }

    private sealed class Broken : CutsceneTrack
    {
        /// <summary>
        /// Fails whenever it is shown, so a second report within one play would mean that it was
        /// called again.
        /// </summary>
        public override void Show(float seconds, bool aloud) => throw new InvalidOperationException("The actor is gone");
    }

    private SceneObject Mark(string name, float x)
    {
        var mark = _runtime.Scenes.Kept.Create(name);
        mark.Position = new Vector3(x, 0, 0);
        return mark;
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(0.1f);
        }
    }
}
