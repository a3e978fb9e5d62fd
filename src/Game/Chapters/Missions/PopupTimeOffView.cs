/*
 * Draws the time-off offer: a swinging clock, a title and a LastOffer panel with the price, the
 * remaining time and the buttons. Initialize builds it and must come before ShowPrice and
 * ShowTime, which the controller calls to fill the panel. Clicks go the other way, published as
 * BtnClick events that the controller answers.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;
using static GoldenApples.Chapters.PopupTimeOff;

namespace GoldenApples.Chapters;

public sealed class PopupTimeOffView : Contractor.View<PopupTimeOff>
{
    private readonly LoudText _title = new() { Term = "TIMEOFF_TITLE", Size = 120, Color = Palette.Apple, OutlineWidth = 10, Angle = -4 };
    private readonly Image _clock = new() { Source = "ui/icons/clock.svg", Width = 190, Height = 190 };
    private LastOffer _offer = null!;

    public override WindowType Type => WindowType.PopupTimeOff;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize()
    {
        // The three callbacks are apples, commercial and close, in this order; Left reaches the
        // controller's default case, which takes apples.
        _offer = new LastOffer("TimeOff", "TIMEOFF_TEXT", () => Click(BtnType.Left), () => Click(BtnType.Right), () => Click(BtnType.Close));
        Children.Add(new Panel
        {
            Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Dusk),
            Children = { new Stack { Anchor = Anchor.Center, Gap = 40, Children = { _clock, _title, _offer } } },
        });
        // Escape counts as a refusal: the controller treats it like the close button and ends the
        // time at once.
        Canvas!.Escaped = () => Click(BtnType.Close);
    }

    public override void OnPop()
    {
        _title.Scale = new Vector2(2.4f);
        // Tweens run in real time since the controller holds the game while this window is open.
        Tweens.To(_title, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.45f).Ease(Ease.OutBack).RealTime();
        _clock.Angle = -9;
        // Swings between -9 and 9 degrees, 0.12 seconds each way, and never ends by itself, which
        // is why OnPush has to kill it.
        Tweens.To(_clock, static c => c.Angle, static (c, v) => c.Angle = v, 9f, 0.12f).Loop(-1, Loops.Yoyo).RealTime();
    }

    public override void OnPush()
    {
        Tweens.KillAllOf(_title);
        Tweens.KillAllOf(_clock);
    }

    public void ShowPrice(int price) => _offer.Price = price;

    /// <inheritdoc cref="LastOffer.ShowTime"/>
    public void ShowTime(float share, int seconds) => _offer.ShowTime(share, seconds);

    private void Click(BtnType button) => Publish<BtnClick, BtnType>(button);
}
