using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;
using static GoldenApples.Chapters.PopupReborn;

namespace GoldenApples.Chapters;

/// <summary>Stays at the lower edge, so that the face above can be seen.</summary>
public sealed class PopupRebornView : Contractor.View<PopupReborn>
{
    private readonly Panel _timeLeft = new() { Anchor = Anchor.LeftEdge, Style = new BoxStyle(Palette.Leaf) { Radius = 14 } };
    private readonly LoudText _seconds = new() { Size = 34, Anchor = Anchor.Center };
    private readonly LoudText _title = new()
    {
        Term = "REBORN_TITLE", Size = 120, Color = Palette.Tomato, OutlineWidth = 10, Angle = -4, Anchor = new Anchor(0.5f, 0.16f),
    };

    private Stack _offer = null!;
    private BlockButton _ads = null!;

    public override WindowType Type => WindowType.PopupReborn;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize()
    {
        Children.Add([_title, _offer = Compose()]);
        Canvas!.Escaped = () => Publish<BtnClick, BtnType>(BtnType.Close);
    }

    public override void OnPop() => _title.Visible = _offer.Visible = false;

    public override void OnPush() => Tweens.KillAllOf(_title);

    /// <summary>Only apples help a second time.</summary>
    public void EnableRebornForAds(bool enabled) => _ads.Visible = enabled;

    public void ShowOffer()
    {
        _title.Visible = _offer.Visible = true;
        _title.Scale = new Vector2(2.4f);
        Tweens.To(_title, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.45f).Ease(Ease.OutBack).RealTime();
    }

    /// <param name="share">What is left of the time, from 1 to 0.</param>
    public void ShowTime(float share, int seconds)
    {
        _timeLeft.Width = 620 * share;
        _timeLeft.Style = new BoxStyle(share > 0.6f ? Palette.Leaf : share > 0.3f ? Palette.Apple : Palette.Tomato) { Radius = 14 };
        _seconds.Text = $"{seconds}";
    }

    private Stack Compose() => new()
    {
        Anchor = new Anchor(0.5f, 0.8f), Across = Across.Center, Gap = 22,
        Children =
        {
            new LoudText { Term = "REBORN_TEXT", Size = 46 },
            new Panel
            {
                Width = 632, Height = 40, Style = new BoxStyle(Palette.Night.WithAlpha(0.8f)) { Radius = 20 }, Padding = 6,
                Over = new BoxStyle(Palette.Bark) { Radius = 20, Border = 4 },
                Children = { _timeLeft, _seconds },
            },
            new Stack
            {
                Along = Along.Right, Gap = 28,
                Children =
                {
                    new BlockButton
                    {
                        Name = "RebornApples", Tone = Tone.Apple, Icon = "apple", Text = $"{Const.ApplesForReborn}", Width = 260, Height = 110,
                        Clicked = () => Publish<BtnClick, BtnType>(BtnType.LeftApples),
                    },
                    (_ads = new BlockButton
                    {
                        Name = "RebornAds", Icon = "screen", Term = "REBORN_WATCH", MinWidth = 320, Height = 110,
                        Clicked = () => Publish<BtnClick, BtnType>(BtnType.ForAds),
                    }),
                    new BlockButton
                    {
                        Name = "GiveUp", Tone = Tone.Wood, Term = "REBORN_GIVE_UP", MinWidth = 280, Height = 110,
                        Clicked = () => Publish<BtnClick, BtnType>(BtnType.Close),
                    },
                },
            },
        },
    };
}
