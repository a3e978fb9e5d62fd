/*
 * Shows the balance of golden apples and lets each gain or loss drop out below it. Follow ties the
 * counter to a provider, whose change event rewrites the balance while its add and reduce events
 * go through Show. Both animations run on the tweener handed in, and disposing of what Follow
 * returns ends the updates.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Economy;

namespace GoldenApples.Ui;

/// <summary>The player's purse: how many golden apples there are, and what has just come or gone.</summary>
public sealed class AnimatedApplesCounter : Area
{
    private readonly Tweener _tweens;
    private readonly Image _apple = new() { Source = "ui/icons/apple.svg", Width = 72 };
    private readonly LoudText _balance = new() { Size = 48, Color = Palette.Apple, Align = TextAlign.Left, MinSize = null };
    private readonly LoudText _change = new() { Size = 40, Alpha = 0, Anchor = Anchor.Bottom };

    public AnimatedApplesCounter(Tweener tweens)
    {
        _tweens = tweens;
        (Name, Height, MinWidth, Padding) = ("Apples", 92, 230, new Edges(24, 8, 34, 8));
        Children.Add([new Stack { Anchor = Anchor.Left, Along = Along.Right, Gap = 14, Children = { _apple, _balance } }, _change]);
    }

    /// <summary>
    /// Without a click action the purse is for looking at only: it takes no focus and doesn't
    /// darken under the pointer.
    /// </summary>
    public override bool CanFocus => Clicked is not null;

    /// <summary>Shows the balance, and every change of it, until the result is disposed of.</summary>
    public IDisposable Follow(IApplesProvider apples)
    {
        apples.OnApplesChange += Update;
        apples.OnApplesAdd += ShowGain;
        apples.OnApplesReduce += ShowLoss;
        // Fills in the balance at once, without waiting for the first change.
        Update();
        return new End(() =>
        {
            apples.OnApplesChange -= Update;
            apples.OnApplesAdd -= ShowGain;
            apples.OnApplesReduce -= ShowLoss;
        });

        void Update() => _balance.Text = $"{apples.GetGoldenApplesCount()}";
    }

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, new BoxStyle(Palette.Night.WithAlpha(IsHovered && CanFocus ? 0.95f : 0.75f)) { Radius = 46 });
        var isFocused = IsFocused && Canvas?.Set is { ShowsFocus: true };
        painter.List.Box(area, new BoxStyle(isFocused ? Color.White : Palette.Bark) { Radius = 46, Border = 6 });
    }

    private void ShowGain(int value) => Show($"+ {value}", Palette.Apple, value);

    private void ShowLoss(int value) => Show($"- {value}", Palette.Tomato, value);

    /// <summary>Lets a number drop out of the purse.</summary>
    private void Show(string text, Color color, int value)
    {
        // Losses arrive as positive amounts too, so zero and below means there is nothing to show.
        if (value <= 0)
        {
            return;
        }

        // Must come before the values are reset, or a drop still under way would go on writing
        // over them. A quick second change thus replaces the first.
        _tweens.KillAllOf(_change);
        _tweens.KillAllOf(_apple);
        (_change.Text, _change.Color, _change.Alpha, _change.Offset) = (text, color, 1, new Vector2(0, 30));
        // Falling and fading run side by side for 1.2 seconds. InQuart holds the fade back:
        // halfway through, only 0.5 to the fourth, about 6 %, is gone, so the number stays
        // readable.
        _tweens.Sequence(_change)
            .Append(_tweens.To(_change, static c => c.Offset, static (c, v) => c.Offset = v, new Vector2(0, 80), 1.2f).Ease(Ease.OutCubic))
            .Join(_tweens.To(_change, static c => c.Alpha, static (c, v) => c.Alpha = v, 0f, 1.2f).Ease(Ease.InQuart))
            .RealTime();
        _apple.Scale = new Vector2(1.35f);
        // OutBack goes slightly past its goal, so the apple dips below its normal size before it
        // settles.
        _tweens.To(_apple, static a => a.Scale, static (a, v) => a.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack).RealTime();
    }

    private sealed class End(Action action) : IDisposable
    {
        public void Dispose() => action();
    }
}
