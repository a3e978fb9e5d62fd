/*
 * Shows a count as text and as the filled part of a bar, and lets the picture hop when the number
 * differs from the one shown before.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A picture, a bar and a count such as 3/10. The picture hops when the count changes.</summary>
public sealed class CounterBar : Stack
{
    private readonly LoudText _count = new() { Size = 34, Anchor = Anchor.Center };
    private readonly JuiceBar _bar = new() { Width = 300, Height = 50 };
    private readonly Image _icon;
    /// <summary>
    /// Null until the first Show, so that the first number appears without a hop.
    /// </summary>
    private int? _shown;

    public CounterBar()
    {
        (Along, Gap) = (Along.Right, 12);
        _icon = new Image { Width = 66, Height = 66, KeepsShape = true };
        _bar.Children.Add(_count);
        Children.Add([_icon, _bar]);
    }

    /// <summary>The name of a drawing in ui/icons.</summary>
    public string Icon
    {
        set => _icon.Source = $"ui/icons/{value}.svg";
    }

    public void Show(int value, int maximum, Tweener tweens)
    {
        _count.Text = $"{value}/{maximum}";
        // The cast keeps 3 of 10 at 0.3 where whole numbers would give 0. A maximum of 0 counts as
        // 1, which avoids dividing by zero.
        _bar.Value = (float)value / Math.Max(1, maximum);
        if (_shown is { } before && before != value)
        {
            // An earlier hop may still be shrinking the picture and would fight the new one.
            tweens.KillAllOf(_icon);
            _icon.Scale = new Vector2(1.5f);
            tweens.To(_icon, static i => i.Scale, static (i, v) => i.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack);
        }

        _shown = value;
    }
}
