using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>A few seconds to go on for golden apples or a commercial, or to give up.</summary>
public sealed class LastOffer : Stack
{
    private readonly Panel _timeLeft = new() { Anchor = Anchor.LeftEdge, Style = new BoxStyle(Palette.Leaf) { Radius = 14 } };
    private readonly LoudText _seconds = new() { Size = 34, Anchor = Anchor.Center };
    private readonly BlockButton _apples, _ads;

    /// <param name="name">What the names of its buttons begin with.</param>
    /// <param name="text">The term of the line above the time.</param>
    public LastOffer(string name, string text, Action payApples, Action watch, Action giveUp)
    {
        (Across, Gap) = (Across.Center, 22);
        Children.Add(
        [
            new LoudText { Term = text, Size = 46 },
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
                    (_apples = new BlockButton { Name = name + "Apples", Tone = Tone.Apple, Icon = "apple", Width = 260, Height = 110, Clicked = payApples }),
                    (_ads = new BlockButton { Name = name + "Ads", Icon = "screen", Term = "REBORN_WATCH", MinWidth = 320, Height = 110, Clicked = watch }),
                    new BlockButton { Name = "GiveUp", Tone = Tone.Wood, Term = "REBORN_GIVE_UP", MinWidth = 280, Height = 110, Clicked = giveUp },
                },
            },
        ]);
    }

    /// <summary>In golden apples.</summary>
    public int Price
    {
        set => _apples.Text = $"{value}";
    }

    public bool IsForAds
    {
        set => _ads.Visible = value;
    }

    /// <param name="share">What is left of the time, from 1 to 0.</param>
    public void ShowTime(float share, int seconds)
    {
        _timeLeft.Width = 620 * share;
        _timeLeft.Style = new BoxStyle(share > 0.6f ? Palette.Leaf : share > 0.3f ? Palette.Apple : Palette.Tomato) { Radius = 14 };
        _seconds.Text = $"{seconds}";
    }
}
