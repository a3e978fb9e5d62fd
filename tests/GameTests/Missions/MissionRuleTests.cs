/*
 * Plays single missions, races and a boss level and checks the rules that belong to each. Most
 * tests go through Begin, which runs a step, skips a mission's intro and waits until there is a
 * quest. They then change configuration, health, quests or the track directly, to reach the moment
 * in question without playing up to it. Services and objects are looked up in the running scene,
 * so this works only after a start.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Racing;
using GoldenApples.Scenes;
using GoldenApples.Settings;
using GoldenApples.Shooter;
using Playtest;

namespace GameTests.Missions;

/// <summary>What single missions, rides and races do their own way.</summary>
public sealed class MissionRuleTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    private Mission Mission => (Mission)Get<ChaptersController>().CurrentChapter!;

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(80, 50, 4, 1)]
    [InlineData(80, 50, 2, 2)]
    [InlineData(30, 90, 2, 1)]
    public void A_duel_that_leaves_too_much_of_the_rival_earns_one_star(float one, float two, int hearts, int stars)
    {
        // Starts the game without a mission, because the limits must be changed before the duel is
        // entered through the door.
        _play.Do("start game=missions");
        var missions = Get<IMissionsConfigHolder>().GetChapterConfig(MissionChapter.Chapter3).missions;
        // The ref makes the assignments land in the array's own element. A wrong name gives index
        // -1 and throws here.
        ref var duel = ref missions[Array.FindIndex(missions, static mission => mission.name == "Mission_3_3")];
        (duel.oneStarWinPercentage, duel.twoStarsWinPercentage, duel.neighborHealth) = (one, two, 5);
        Get<MissionDoor>().Enter("Mission_3_3");
        Begin("wait scene Mission_3_3");
        // Of the 5 hearts set above, 4 leave 80 percent of the rival and 2 leave 40. With limits
        // of 80 and 50 the first earns one star and the second two. With 30 and 90, the same 40
        // percent earn only one.
        _play.Scene.OfType<HydroCycleNeighborView>().Single().Health.Value = hearts;
        Mission.CurrentQuest!.FinishQuest();
        _play.Do($"expect stars {stars}");
    }

    [Theory]
    [InlineData("Mission_3_5", true)]
    [InlineData("Mission_4_1", false)]
    [InlineData("Mission_4_2", false)]
    [InlineData("Mission_4_4", false)]
    [InlineData("Mission_4_5", false)]
    public void In_the_last_chapter_the_policeman_looks_away_for_nobody(string mission, bool looksAway)
    {
        _play.Do($"start {mission} game=missions");
        _play.Until(() => Policeman.Current is not null, 10, () => "there is no policeman");
        // Set before the intro is skipped, so that the mission's own beginning decides whether it
        // stays.
        Policeman.Current!.IsIgnoringPlayer = true;
        // The scene is already there. The step is given for the rest of Begin, which skips the
        // intro because the name contains "Mission_".
        Begin($"wait scene {mission}");
        Assert.Equal(looksAway, Policeman.Current.IsIgnoringPlayer);
    }

    [Fact]
    public void Throwing_begins_when_the_train_stops_and_the_first_hit_shows_what_it_is_for()
    {
        Begin("start Mission_1_1 game=missions");
        _play.Do("press E");
        var player = _play.Scene.OfType<PlayerBoss>().Single();
        var throws = 0;
        player.Attacked += () => throws++;
        // The waiting for the ride is the loop's first part. Then every tenth of a second the
        // player tries to take and throw, until the train stops or a throw gets through.
        for (_play.Do("wait quest Mission_1_1Ride"); Mission.CurrentQuest is AutoMoveLocomotiveQuest && throws == 0; _play.Wait(0.1f))
        {
            Assert.False(player.Rider.Arm.IsFull);
            _play.Do("press E");
            _play.Do("press F");
            // A throw in the very step in which the ride ended is allowed, so it is not counted.
            throws = Mission.CurrentQuest is AutoMoveLocomotiveQuest ? throws : 0;
        }

        Assert.Equal(0, throws);
        _play.Do("splash Brancy 20");
        _play.Wait(0.2f);
        // The blackout lies below the rage meter, so the meter stands out from the dark.
        Assert.True(Window(WindowType.HudBlackout).Canvas!.Order < Window(WindowType.HudRageProgress).Canvas!.Order);
        Assert.True(IsPointedOut());
        _play.Do("wait quest Mission_1_1Enrage");
        Assert.Equal((false, false), (IsPointedOut(), Get<GoldenApples.Ui.IWindowHandler>().IsOpen(WindowType.HudBlackout)));

        bool IsPointedOut() => Window(WindowType.HudRageProgress).Children.Single(static part => part.Name == "RageArrow").Visible;
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_balloon_flies_as_far_on_every_screen(int framesPerSecond)
    {
        // Needs a frame rate of its own, so it uses a separate Play and leaves the shared one
        // alone.
        using var play = new Play(new PlayOptions { FramesPerSecond = framesPerSecond });
        foreach (var step in (string[])["start Mission_1_1 game=missions", "click Skip", "wait quest Mission_1_1Board", "wait 0.5", "press E", "wait quest Mission_1_1Hit", "wait 2", "splash Brancy 3"])
        {
            // There is no assertion, because a step that cannot be done throws. The last one fails
            // if the balloons fall short.
            play.Do(step);
        }
    }

    [Theory]
    [InlineData("Mission_2_3", 0.2f, WindowType.HudSettingsButton)]
    [InlineData("Mission_4_1", 0.05f, WindowType.HudScareProgress)]
    [InlineData("YardBoss", 0.05f, WindowType.BossFightPlayerHealth, WindowType.BossFightBossHealth, WindowType.BossFightStunLock)]
    public void Meters_and_buttons_fade_and_go_with_the_controls(string level, float alpha, params WindowType[] windows)
    {
        Begin($"start {level} game=missions");
        // The meters take this opacity as it is, while the settings button is expected to stay at
        // 0.2.
        Get<SettingsHolder>().ControlsUIOpacity = 0.05f;
        Assert.All(windows.Select(Window), window => Assert.Equal((alpha, true), (window.Alpha, window.Visible)));
        Get<HudHandler>().SetHudActive(false);
        Assert.All(windows.Select(Window), static window => Assert.False(window.Visible));
    }

    [Theory]
    [InlineData("Mission_1_4", "dark", "lit", "dark")]
    [InlineData("Mission_4_3", "SpeedUp", "SlowDown", "Sit")]
    public void Kart_and_rider_show_what_the_track_does_to_them(string mission, string boosted, string slowed, string usual)
    {
        Begin($"start {mission} game=missions");
        var track = _play.Scene.OfType<RacingHolder>().Single();
        var vehicle = _play.Scene.OfType<VehicleView>().Single();
        var (booster, puddle) = (track.Object.GetAllBelow<SpeedBoosterView>().First(), track.Object.GetAllBelow<SpeedDebufferView>().First());
        // No lessons, and nothing else in the way.
        Mission.CurrentQuest!.Undo();
        track.Bodies.Clear();
        track.IsOpen = true;
        // Applied directly, so the vehicle need not be driven onto the booster.
        booster.MakeImpactOnVehicle(vehicle);
        Assert.Equal(boosted, ShownAfter(0.5f));
        puddle.MakeImpactOnVehicle(vehicle);
        Assert.Equal(slowed, ShownAfter(0.5f));
        // Together with the last half second, more than the effect's duration has passed since the
        // puddle, so the usual look must be back.
        Assert.Equal(usual, ShownAfter(Mission.CurrentMissionConfig.boosterTimeDuration));

        string ShownAfter(float seconds)
        {
            _play.Wait(seconds);
            // The kart has stop signals, which count as lit when their shine has any red. The
            // rider has none, so the name of the animator's state is taken instead. This is why
            // the test data holds two kinds of words.
            return vehicle.Object.Find("StopSignals") is { } signals
                ? signals.Look().Shine.R > 0 ? "lit" : "dark"
                : vehicle.Object.GetAllBelow<Animator>().Single().GetState().Name;
        }
    }

    [Fact]
    public void The_running_neighbour_goes_round_a_puddle()
    {
        Begin("start Mission_2_3 game=missions");
        var track = _play.Scene.OfType<RacingHolder>().Single();
        var runner = _play.Scene.OfType<RacingNeighborView>().Single();
        var puddle = track.Object.GetAllBelow<SpeedDebufferView>().First().Object;
        // With the track emptied, the puddle added below is the only thing that can make the
        // runner change lanes.
        track.Bodies.Clear();
        _play.Wait(3);
        var lane = runner.Data.LaneIndex;
        // Puts the puddle 10 units ahead in the runner's own lane. The length of Ahead turns
        // distance into the measure Look takes: if it were 5, this would be Look(2).
        puddle.Position = runner.Data.Look(10 / runner.Data.Look().Ahead.Length()).Point;
        track.Bodies.Add(puddle.Require<TrackBody>());
        _play.Wait(1);
        Assert.NotEqual(lane, runner.Data.LaneIndex);
    }

    private void Begin(string step)
    {
        _play.Do(step);
        // Only missions have an intro here. In YardBoss the click would find nothing to skip and
        // fail.
        if (step.Contains("Mission_", StringComparison.Ordinal))
        {
            _play.Do("click Skip");
        }

        _play.Until(() => Get<ChaptersController>().CurrentChapter?.CurrentQuest is not null, 20, () => "there is nothing to do");
        _play.Wait(0.5f);
    }

    /// <summary>
    /// Canvases bear the names of window types, and the first child is the window itself. A hidden
    /// window is found too, but one without a canvas makes Single throw.
    /// </summary>
    private Element Window(WindowType type) => _play.Runtime.Find<CanvasSet>()!.Canvases.Single(canvas => canvas.Name == $"{type}").Children[0];

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
