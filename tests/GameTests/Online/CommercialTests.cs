using Engine;
using Engine.Audio;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.App.Advertising.Spots;
using GoldenApples.App.Advertising.Television;

namespace GameTests.Online;

public sealed class CommercialTests : IDisposable
{
    private readonly Runtime _runtime = new();

    public void Dispose() => _runtime.Dispose();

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
        _runtime.Clock.Scale = 0;
        var set = new TelevisionSet(_runtime, canvases, speakers, () => { });
        Task film;
        using (_runtime.Enter())
        {
            film = set.Play(spot, CancellationToken.None);
        }

        for (var i = 0; i < 5000 && !film.IsCompleted; i++)
        {
            _runtime.Frame(0.02f);
        }

        Assert.Null(film.Exception);
        Assert.InRange(_runtime.Clock.Real - TelevisionSet.WarmUp, spot.Seconds - 0.3, spot.Seconds + 0.3);
        Assert.InRange(spot.Seconds, 8, 15);
        set.Dispose();
        _runtime.Frame(0.02f);
        Assert.Empty(_runtime.Scenes.Kept.Roots);
        Assert.Empty(canvases.Canvases);
        Assert.Empty(faults);
    }
}
