/*
 * Checks which window asks the player to decide when being caught, being wrecked, running out of
 * time and winning fall together. Begin starts a mission and waits for its first quest, and
 * BeginRace also gets through the driving lesson. The tests then set the clock or the vehicle
 * directly instead of playing up to that moment. Timer, Mission and Vehicle are looked up at each
 * use, so they are valid only once a mission runs.
 */
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Racing;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Missions;

/// <summary>A mission is won or lost once, by one thing at a time.</summary>
public sealed class DecisionTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    private MissionTimer Timer => Get<MissionTimer>();

    private Mission Mission => (Mission)Get<ChaptersController>().CurrentChapter!;

    /// <summary>
    /// The cast throws in a mission without a vehicle, so only the race tests may use this.
    /// </summary>
    private VehicleView Vehicle => ((VehicleMission)Mission).Vehicle!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_clock_waits_until_a_caught_player_is_free_and_bought_time_earns_no_second_star()
    {
        Begin("Mission_1_5");
        _play.Do("earn 500");
        _play.Do("appear Patrol6");
        _play.Do("send Neighbor Patrol7 Patrol6");
        _play.Do("await Neighbor Catch 20");
        // One second is left and three go by, yet the clock must still show exactly 1 while the
        // player is caught.
        Timer.Start(1);
        _play.Wait(3);
        Assert.Equal((true, false, 1f), (IsOpen(WindowType.PopupReborn), IsOpen(WindowType.PopupTimeOff), Timer.TimeLeft));
        _play.Do("click RebornApples");
        // A little more than the second that was left, so the time runs out only now.
        _play.Wait(1.1f);
        Assert.True(IsOpen(WindowType.PopupTimeOff));
        _play.Do("click TimeOffApples");
        _play.Wait(0.1f);
        Assert.Equal((1, true), (Timer.StarsCount, Timer.TimeLeft > 10));
    }

    [Fact]
    public void Whoever_is_wrecked_in_the_last_moment_decides_about_that_first()
    {
        BeginRace();
        _play.Do("earn 500");
        Timer.Start(1);
        // Brings the clock to its last instants, so that the wreck and the end of time nearly
        // coincide.
        _play.Until(() => Timer.TimeLeft < 0.03f, 2, () => "the clock stands");
        Vehicle.Damage(100);
        _play.Wait(1);
        Assert.Equal((true, false), (IsOpen(WindowType.RebornVehicle), IsOpen(WindowType.PopupTimeOff)));
        _play.Do("click RebornApples");
        _play.Wait(1);
        Assert.Equal((false, true), (IsOpen(WindowType.RebornVehicle), IsOpen(WindowType.PopupTimeOff)));
    }

    [Fact]
    public void Nothing_counts_after_a_race_was_won()
    {
        BeginRace();
        // Filling the count of victims wins the race without driving it.
        Vehicle.Data.Victims.Value = Vehicle.Data.Victims.Maximum;
        _play.Wait(0.1f);
        // Taken after the win. Neither the damage nor half a second of play may change them.
        var (time, health) = (Timer.TimeLeft, Vehicle.Data.Health.Value);
        Vehicle.Damage(100);
        _play.Wait(0.5f);
        Assert.Equal((time, health, false), (Timer.TimeLeft, Vehicle.Data.Health.Value, IsOpen(WindowType.RebornVehicle)));
        _play.Do("click Skip");
        _play.Do("expect text \"Well done!\"");
    }

    private void Begin(string mission)
    {
        _play.Do($"start {mission} game=missions");
        _play.Do("click Skip");
        // Mission is read at every poll, so the chapter must exist once the intro is skipped. Only
        // its quest may still be missing.
        _play.Until(() => Mission.CurrentQuest is not null, 20, () => "there is nothing to do");
    }

    /// <summary>The race goes on only when the player has learned how to change lanes.</summary>
    private void BeginRace()
    {
        Begin("Mission_1_4");
        _play.Wait(6);
        _play.Do("press Right");
        _play.Wait(6);
    }

    private bool IsOpen(WindowType window) => Get<IWindowHandler>().IsOpen(window);

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
