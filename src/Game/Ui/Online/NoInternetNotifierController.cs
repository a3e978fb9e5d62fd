using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>
/// The badge on what needs the internet. Its ring fills while there is still hope for the connection; a click explains.
/// </summary>
public sealed class NoInternetNotifierController : Area
{
    /// <summary>Seconds in which badges and their guards come and go.</summary>
    public const float FadeTime = 2;

    private const float FillTime = 10;
    private const float Size = 40;

    private readonly Tweener _tweens;
    private readonly Image _ring = new() { Source = "ui/icons/waiting.svg", Anchor = Anchor.Fill, Fill = Fill.Clockwise };

    /// <param name="scale">Its size, where 1 is a small icon's.</param>
    public NoInternetNotifierController(float scale, Tweener tweens, IWindowHandler windows, SceneController scenes, DesignAnalytics analytics)
    {
        _tweens = tweens;
        (Name, Visible) = ("NoInternet", false);
        Width = Height = Size * scale;
        Children.Add(
        [
            new Panel { Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Paper) { Radius = 99 }, Over = new BoxStyle(Palette.Bark) { Radius = 99, Border = 2 * scale } },
            _ring,
            new Image { Source = "ui/icons/plug.svg", Width = Size * scale * 0.56f },
        ]);
        Clicked = () =>
        {
            analytics.DesignEvent(EventId.TapButton, scenes.IsMainMenu() ? "Menu" : "Game", $"{ButtonId.NoInternet}");
            windows.OpenWindow(WindowType.NoInternetInfo);
        };
    }

    /// <summary>True from its coming until it is sent away.</summary>
    public bool IsShowed { get; private set; }

    public void ShowNotifierEmidiatly() => (IsShowed, Visible, Alpha, _ring.Amount) = (true, true, 1, 1);

    /// <param name="onProgressEnd">Called when the ring is full.</param>
    public void StartNoInternetProgress(Action onProgressEnd)
    {
        _tweens.KillAllOf(this);
        (IsShowed, Visible, Alpha, _ring.Amount) = (true, true, 0, 0);
        FadeTo(1);
        _tweens.Value(this, 0f, 1f, FillTime, static (badge, share) => badge._ring.Amount = share).RealTime().OnEnd(onProgressEnd);
    }

    public void StopNoInternetProgress()
    {
        IsShowed = false;
        _tweens.KillAllOf(this);
        FadeTo(0).OnEnd(() => Visible = false);
    }

    private Tween FadeTo(float alpha) => _tweens.To(this, static badge => badge.Alpha, static (badge, v) => badge.Alpha = v, alpha, FadeTime).RealTime();
}
