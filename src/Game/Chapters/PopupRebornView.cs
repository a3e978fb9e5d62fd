/*
 * Shows the title and the LastOffer panel of the reborn offer, hidden at first so that the
 * catcher's face comes alone. The controller calls ShowOffer when the face has been seen, then
 * ShowTime on each frame of the countdown. Buttons and Escape are published as BtnClick events for
 * it to answer.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;
using static GoldenApples.Chapters.PopupReborn;

namespace GoldenApples.Chapters;

/// <summary>Stays at the lower edge, so that the face above can be seen.</summary>
public sealed class PopupRebornView : Contractor.View<PopupReborn>
{
    private readonly LoudText _title = new()
    {
        Term = "REBORN_TITLE", Size = 120, Color = Palette.Tomato, OutlineWidth = 10, Angle = -4, Anchor = new Anchor(0.5f, 0.16f),
    };

    private LastOffer _offer = null!;

    public override WindowType Type => WindowType.PopupReborn;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize()
    {
        // The price is a constant set once here, so the controller has only the time and the
        // commercial button to update.
        Children.Add([_title, _offer = new LastOffer("Reborn", "REBORN_TEXT", () => Click(BtnType.LeftApples), () => Click(BtnType.ForAds), () => Click(BtnType.Close))
        {
            Anchor = new Anchor(0.5f, 0.8f), Price = Const.ApplesForReborn,
        }]);
        Canvas!.Escaped = () => Click(BtnType.Close);
    }

    /// <summary>
    /// Hidden at each showing, since ShowOffer left both visible the last time.
    /// </summary>
    public override void OnPop() => _title.Visible = _offer.Visible = false;

    public override void OnPush() => Tweens.KillAllOf(_title);

    /// <summary>Only apples help a second time.</summary>
    public void EnableRebornForAds(bool enabled) => _offer.IsForAds = enabled;

    public void ShowOffer()
    {
        // The title starts at 2.4 times its size and shrinks to normal in 0.45 seconds, from the
        // moment it becomes visible.
        _title.Visible = _offer.Visible = true;
        _title.Scale = new Vector2(2.4f);
        Tweens.To(_title, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.45f).Ease(Ease.OutBack).RealTime();
    }

    /// <inheritdoc cref="LastOffer.ShowTime"/>
    public void ShowTime(float share, int seconds) => _offer.ShowTime(share, seconds);

    private void Click(BtnType button) => Publish<BtnClick, BtnType>(button);
}
