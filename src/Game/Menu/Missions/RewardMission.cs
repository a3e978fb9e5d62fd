/*
 * Draws the sprite of a reward with its amount below. It is transparent from construction until
 * ShowItem runs, whose delay lets a caller bring in several one after another.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>One thing that a mission has earned. Its number runs up.</summary>
public sealed class RewardMission : Panel
{
    private const float CountSeconds = 2;

    private readonly Tweener _tweens;
    private readonly Reward _reward;
    private readonly LoudText _amountText = new() { Size = 40, Anchor = Anchor.Bottom };

    public RewardMission(Reward reward, Tweener tweens)
    {
        (_reward, _tweens, Solid, Alpha) = (reward, tweens, false, 0);
        (Width, Height, Style) = (150, 150, new BoxStyle(Palette.Hollow.WithAlpha(0.55f)) { Radius = 30 });
        Children.Add([new Image { Source = reward.Sprite, Width = 104, Height = 104, KeepsShape = true, Anchor = new Anchor(0.5f, 0.4f) }, _amountText]);
    }

    public void ShowItem(float delay)
    {
        (Alpha, Scale) = (0, new Vector2(0.4f));
        _tweens.Sequence(this)
            .Pause(delay)
            .Call(() => Alpha = 1)
            .Append(_tweens.To(this, static r => r.Scale, static (r, v) => r.Scale = v, Vector2.One, 0.35f).Ease(Ease.OutBack))
            .RealTime();
        // Has the same delay as the sequence above, so the count starts as the item appears: with
        // a delay of 0.5 it has its full size at 0.85 and its full number by 2.5 seconds. Rounding
        // up shows x1 as soon as the value leaves 0.
        _tweens.Value(_amountText, 0f, _reward.Count, CountSeconds, static (text, v) => text.Text = $"x{MathF.Ceiling(v)}").Delay(delay).RealTime();
    }
}
