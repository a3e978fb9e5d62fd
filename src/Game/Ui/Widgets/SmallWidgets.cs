using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>A bar whose colour tells whether its value is good news.</summary>
public sealed class GradientProgressBar : JuiceBar
{
    private static readonly Color _startColor = new(0, 0.8f, 0);
    private static readonly Color _finishColor = new(1, 0, 0);

    /// <summary>High values are good.</summary>
    public bool Reverse { get; init; }

    /// <summary>From 0 to 1.</summary>
    public new float Value
    {
        get => base.Value;
        set
        {
            base.Value = value > 0.01f ? value : 0;
            var color = ColorFor(value, Reverse);
            Filled = new BoxStyle(Color.Mix(color, Color.White, 0.25f)) { Below = color, Radius = 99 };
        }
    }

    /// <summary>Goes from green over yellow to red, or back.</summary>
    internal static Color ColorFor(float v, bool reverse)
    {
        var (a, b) = (_startColor, _finishColor);
        return reverse
            ? v <= 0.5f ? new Color(b.R, float.Lerp(b.G, a.G, v), b.B) : new Color(float.Lerp(b.R, a.R, v), a.G, a.B)
            : v < 0.5f ? new Color(float.Lerp(a.R, b.R, v), a.G, a.B) : new Color(b.R, float.Lerp(a.G, b.G, (v - 0.5f) / 0.5f), b.B);
    }
}

/// <summary>A red dot that says "look here". Hidden until it has something to say.</summary>
public sealed class RedNotifyDotController : Panel
{
    public RedNotifyDotController()
    {
        (Width, Height, Visible, Solid) = (34, 34, false, false);
        Anchor = Anchor.TopRight;
        Margin = new Edges(0, -8, -8, 0);
        Style = new BoxStyle(Palette.Tomato) { Below = Palette.TomatoLow, Radius = 17 };
        Over = new BoxStyle(Color.White) { Radius = 17, Border = 4 };
    }

    public void Enable() => SetEnable(true);

    public void Disable() => SetEnable(false);

    public void SetEnable(bool enable) => Visible = enable;
}

public static class GrayScaleExtensions
{
    /// <summary>Drains the colour from an element, or lets it return.</summary>
    public static void SetGrayScale(this Tweener tweens, Element element, bool gray)
    {
        const string id = "GrayScale";
        tweens.Kill(id + element.GetHashCode());
        tweens.To(element, static e => e.Saturation, static (e, v) => e.Saturation = v, gray ? 0f : 1f, 0.5f).Id(id + element.GetHashCode());
    }
}
