/*
 * Shows a modal window while a rewarded commercial loads. LoadingAdsOpener turns the start and
 * finish events of the advertisement handler into opening and closing the window, between
 * Initialize and Dispose. While it is open, the controller holds the game, and the view swings a
 * saucer from OnPop until OnPush.
 */
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Ui;

/// <summary>Covers the screen while a commercial is on its way. The game waits meanwhile.</summary>
public sealed class LoadingAds : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(LoadingAdsView view, IWindowHandler windowHandler, IAudioSystem audioSystem, TimeManager time)
        : Controller<LoadingAdsView>(view, windowHandler)
    {
        /// <summary>
        /// The hold is handed to UntilClosed, so it is tied to the window's life and OnClose has
        /// nothing to release.
        /// </summary>
        public override void Open(object? openData) => UntilClosed(time.HoldGame());

        public override void OnClose()
        {
            audioSystem.PlaySound(Clips.Button);
        }
    }
}

public sealed class LoadingAdsView : Contractor.View<LoadingAds>
{
    private readonly Image _saucer = new() { Source = "ui/icons/ufo.svg", Width = 190 };

    public override WindowType Type => WindowType.LoadingAds;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize() => Children.Add(new Panel
    {
        Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Dusk),
        Children = { new Stack { Gap = 30, Children = { _saucer, new LoudText { Term = "COMMERCIAL_LOADING" } } } },
    });

    public override void OnPop()
    {
        // The swing starts at one end: from -8 to 8 in half a second, then back, over and over.
        // RealTime is there because the game is held meanwhile.
        _saucer.Angle = -8;
        Tweens.To(_saucer, static s => s.Angle, static (s, v) => s.Angle = v, 8f, 0.5f).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo).RealTime();
    }

    /// <summary>
    /// The loop has no end of its own, so it must be stopped here.
    /// </summary>
    public override void OnPush() => Tweens.KillAllOf(_saucer);
}

/// <summary>Shows <see cref="LoadingAds"/> whoever asked for the commercial.</summary>
public sealed class LoadingAdsOpener(IAdvertisementHandler ads, IWindowHandler windowHandler) : IInitializable, IDisposable
{
    public void Initialize()
    {
        ads.OnRewardedStartLoading += Open;
        ads.OnRewardedFinishLoading += Close;
    }

    public void Dispose()
    {
        ads.OnRewardedStartLoading -= Open;
        ads.OnRewardedFinishLoading -= Close;
    }

    private void Open() => windowHandler.OpenWindow(WindowType.LoadingAds);

    private void Close() => windowHandler.CloseWindow(WindowType.LoadingAds);
}
