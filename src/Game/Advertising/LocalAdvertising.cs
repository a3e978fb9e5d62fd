using Engine;
using Engine.Audio;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Services;

namespace GoldenApples.Advertising;

/// <summary>
/// Asks nobody outside: rewarded advertisements are the game's own commercials, one after another, and of the other
/// kinds there are none.
/// </summary>
public sealed class LocalAdvertising(Runtime runtime, CanvasSet canvases, Speakers speakers, TimeManager time, GlobalAsyncProcessor host) : IAdvertisingNetwork
{
    private int _next = runtime.Random.Next(Spot.All.Count);

    public bool PausesGame { get; set; }

    internal Runtime Runtime => runtime;

    internal CanvasSet Canvases => canvases;

    internal Speakers Speakers => speakers;

    internal TimeManager Time => time;

    internal GlobalAsyncProcessor Host => host;

    public void Initialize(Action ready) => ready();

    public Advertisement Create(AdType type, string unitId) =>
        type == AdType.RewardedVideo ? new Commercial(this, Spot.All[_next++ % Spot.All.Count]) : new NoFill();

    /// <summary>Has nothing to show, and says so at once.</summary>
    private sealed class NoFill : Advertisement
    {
        public override void Load() => Fail("no fill");

        public override void Show()
        {
        }
    }
}
