using System.Numerics;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>The game's name, painted by someone who was in a hurry to get over the fence.</summary>
public sealed class Logo : Stack
{
    public Logo()
    {
        Gap = -38;
        Children.Add([Line("G<icon=apple>lden", 136, -3), Line("Apples", 172, 1.5f)]);
    }

    private static LoudText Line(string text, float size, float angle) => new()
    {
        Text = text, Size = size, Angle = angle, Color = Palette.Apple, Below = Palette.AppleLow,
        OutlineWidth = 11, ShadowWay = new Vector2(0, 10), Font = LoudText.Face with { Spacing = 0.02f },
    };
}

/// <summary>A progress bar with a visitor riding on its end.</summary>
public sealed class VisitorBar : Element
{
    private readonly JuiceBar _bar = new() { Anchor = Anchor.BottomEdge };
    private readonly Image _visitor = new() { Source = "ui/icons/ufo.svg", Width = 132, Anchor = Anchor.TopLeft };
    private readonly LoudText _percent = new() { Size = 34, Width = 200, Height = 50, Anchor = Anchor.Bottom };

    public VisitorBar()
    {
        Height = 130;
        Children.Add([_bar, _percent, _visitor]);
    }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _bar.Value;
        set
        {
            _bar.Value = value;
            var x = value * (Extent.X - 90);
            _visitor.Offset = new Vector2(x - 30, MathF.Sin(value * 40) * 5);
            _visitor.Angle = MathF.Sin(value * 25) * 4;
            _percent.Text = $"{value * 100:00} %";
        }
    }
}
