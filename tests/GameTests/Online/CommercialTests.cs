/*
 * Runs the commercial spots frame by frame on a simulated clock, without waiting in real time. One
 * test plays each spot on a TelevisionSet and checks its length and that no scene object, canvas
 * or log entry is left behind. The other shows a spot that throws through LocalAdvertising and
 * Commercial, and checks how it closes.
 */
using Engine;
using Engine.Audio;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Advertising;
using GoldenApples.Common;

namespace GameTests.Online;

public sealed class CommercialTests : IDisposable
{
    private readonly Runtime _runtime = new();

    public void Dispose() => _runtime.Dispose();

    /// <summary>
    /// Type names serve as test data and are looked up again with Single, so no two spots may share
    /// one.
    /// </summary>
    public static TheoryData<string> Spots => [.. Spot.All.Select(s => s.GetType().Name)];

    [Theory]
    [MemberData(nameof(Spots))]
    public void A_spot_runs_as_long_as_it_says_and_takes_everything_away(string name)
    {
        var faults = new List<string>();
        _runtime.Log.Written += entry => faults.Add(entry.Message);
        _runtime.Use(new Tweener(_runtime));
        var canvases = _runtime.Use(new CanvasSet(_runtime));
        var speakers = _runtime.Use(new Speakers(_runtime));
        var spot = Spot.All.Single(s => s.GetType().Name == name);
        // With the game paused, the spot has to run on real time.
        _runtime.Clock.Scale = 0;
        var set = new TelevisionSet(_runtime, canvases, speakers, () => { });
        Task film;
        using (_runtime.Enter())
        {
            film = set.Play(spot, CancellationToken.None);
        }

        // At most 5000 frames of 0.02, or 100 seconds, so a film that never ends still lets the
        // test finish.
        for (var i = 0; i < 5000 && !film.IsCompleted; i++)
        {
            _runtime.Frame(0.02f);
        }

        // An unfinished film has no exception either; the length check after it catches that one.
        Assert.Null(film.Exception);
        Assert.InRange(_runtime.Clock.Real - TelevisionSet.WarmUp, spot.Seconds - 0.3, spot.Seconds + 0.3);
        Assert.InRange(spot.Seconds, 8, 15);
        set.Dispose();
        _runtime.Frame(0.02f);
        Assert.Empty(_runtime.Scenes.Kept.Roots);
        Assert.Empty(canvases.Canvases);
        Assert.Empty(faults);
    }

    [Fact]
    public void A_spot_that_breaks_off_pays_nothing_and_closes()
    {
        var said = new List<string>();
        _runtime.Log.Written += entry => said.Add(entry.Message);
        _runtime.Use(new Tweener(_runtime));
        var network = new LocalAdvertising(
            _runtime, _runtime.Use(new CanvasSet(_runtime)), _runtime.Use(new Speakers(_runtime)), new TimeManager(_runtime.Clock),
            _runtime.Scenes.Kept.Create("Host").Add(new GlobalAsyncProcessor()))
        {
            PausesGame = true,
        };
        using var commercial = new Commercial(network, new Torn());
        commercial.UserEarnedReward += () => said.Add("paid");
        commercial.Closed += () => said.Add($"closed at pace {_runtime.Clock.Scale}");
        commercial.Show();
        for (var i = 0; i < 100; i++)
        {
            _runtime.Frame(0.02f);
        }

        // The pace is 1 again by the time Closed is raised, and the error is logged after that.
        // Splitting drops what the log puts before the message.
        Assert.Equal(["closed at pace 1", "The film has torn"], said.TakeLast(2).Select(s => s.Split(": ")[^1]));
    }

    private sealed class Torn : Spot
    {
        public override Set Set => Set.Den;

        public override float Seconds => 1;

        public override IReadOnlyList<string> Models => [];

        public override Task Play(Studio studio) => throw new InvalidOperationException("The film has torn");
    }
}
