/*
 * Plays scenes by script, publishes achievements on the app's AchievementEvent and checks which
 * medal's ribbon can be read at what moment. One Play lives through all steps of a test, so each
 * step builds on the state and the time that the earlier ones left. The waits are part of what is
 * tested: change one and a ribbon may not have come yet, or may be gone.
 */
using GoldenApples.Services;
using Playtest;

namespace GameTests.Tasks;

public sealed class MedalTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Medals_are_told_one_after_the_other_and_wait_for_windows()
    {
        _play.Do("start Course");
        _play.Wait(1);
        _play.Do("press I");
        _play.Wait(0.5f);
        var deeds = _play.Run.Host.App.Resolve<AchievementEvent>();
        deeds.Publish(AchievementKeys.BathroomVisited, false);
        deeds.Publish(AchievementKeys.RoofReached, false);
        _play.Wait(1);
        _play.Do("expect no text \"New medal\"");
        _play.Do("press I");
        _play.Wait(0.6f);
        _play.Do($"expect text \"{Name(AchievementKeys.BathroomVisited)}\"");
        _play.Wait(4);
        _play.Do($"expect text \"{Name(AchievementKeys.RoofReached)}\"");
        _play.Do($"expect no text \"{Name(AchievementKeys.BathroomVisited)}\"");
    }

    [Fact]
    public void A_ribbon_makes_way_for_a_film_and_comes_again_after_it()
    {
        // These steps put the player before the console with its key in hand, so that "use" below
        // can start the film.
        foreach (var step in (string[])["start Level2", "wait 2", "click Skip", "wait 6", "give AlienKey", "appear -3,0,-23", "look KeyConsole", "wait 6"])
        {
            _play.Do(step);
        }

        _play.Run.Host.App.Resolve<AchievementEvent>().Publish(AchievementKeys.RoofReached, false);
        foreach (var step in (string[])
            ["wait 0.5", "expect text \"New medal\"", "use", "wait 0.5", "expect no text \"New medal\"", "wait 5.5", $"expect text \"{Name(AchievementKeys.RoofReached)}\""])
        {
            _play.Do(step);
        }
    }

    private string Name(string key) => _play.Run.Host.App.Resolve<GoldenApples.Ui.Localization>().Find($"ACH_{key}");
}
