/*
 * Plays the tug of war in a running mission and checks who wins, and when. Each test opens the
 * window with its own rules through Open, which hands over _winners.Add as the callback, so the
 * list holds the results in order. The constructor brings a fresh Play into the mission for each
 * case.
 */
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Ui;

public sealed class TugOfWarTests : IDisposable
{
    /// <summary>
    /// The score falls by 3 a second and a press adds 1, so the cases with 4 and 6 presses lie
    /// above that rate and the one with 2 below.
    /// </summary>
    private static readonly TugOfWarConfig Rules = new()
    {
        duration = 5, pressScore = 1, scoreDecreaseSpeed = 3, maxScore = 6, finishOnLimitScoreReached = true, startAfterPress = true,
    };

    private readonly Play _play = new(new PlayOptions());
    private readonly List<TugOfWarParticipant> _winners = [];

    public TugOfWarTests()
    {
        _play.Do("start Mission_3_1 game=missions");
        _play.Do("click Skip");
        _play.Wait(1);
    }

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(6, TugOfWarParticipant.Participant1)]
    [InlineData(4, TugOfWarParticipant.Participant1)]
    [InlineData(2, TugOfWarParticipant.Participant2)]
    public void The_faster_finger_wins_by_key_and_by_mouse(int presses, TugOfWarParticipant winner)
    {
        foreach (var key in (string[])["Space", "MouseLeft"])
        {
            Open(Rules);
            _play.Do($"tug {presses} {key}");
        }

        Assert.Equal([winner, winner], _winners);
        // The game's clock has to run at normal speed again once both rounds are over.
        Assert.Equal(1, _play.Runtime.Clock.Scale);
    }

    [Fact]
    public void Nobody_loses_before_he_has_begun()
    {
        Open(Rules);
        // Longer than the duration of 5, so a clock that ran before the first press would have
        // named a winner by now.
        _play.Wait(8);
        Assert.Empty(_winners);
        _play.Do("press Space");
        _play.Wait(3);
        Assert.Equal([TugOfWarParticipant.Participant2], _winners);
    }

    [Fact]
    public void Time_runs_by_itself_after_a_count_down()
    {
        // The delay of 2 and the duration of 5 end the game after 7 seconds. With the 0.1 from
        // Open, the checks come at 6.6 and 7.6, just before and after.
        Open(Rules with { startAfterPress = false, startDelay = 2, finishOnLimitScoreReached = false });
        _play.Wait(6.5f);
        Assert.Empty(_winners);
        _play.Wait(1);
        Assert.Equal([TugOfWarParticipant.Participant2], _winners);
    }

    private void Open(TugOfWarConfig rules)
    {
        _play.Scene.OfType<SceneServices>().First().Context.Resolve<IWindowHandler>().OpenWindow(WindowType.TugOfWar, new TugOfWarPopupData(
            "POP_CATCH_PIRANHA", "ui/pictures/float.svg", "ui/items/FishNet.png", "ui/pictures/piranha.svg", rules, _winners.Add, Clips.CatchingFish, Clips.CatchFishSuccess));
        _play.Wait(0.1f);
    }
}
