/*
 * Two decorations for prices: a coloured label built round a given text, and a text that strikes
 * itself through.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>A bright label stuck on something that is for sale.</summary>
public sealed class Sticker : Panel
{
    public Sticker(LoudText text, Tone tone)
    {
        var (light, dark) = BlockButton.Colors(tone);
        (Padding, Solid) = (new Edges(16, 5), false);
        Style = new BoxStyle(light) { Below = dark, Radius = 16 };
        Over = new BoxStyle(Palette.Bark) { Radius = 16, Border = 5 };
        Children.Add(text);
    }
}

/// <summary>What something cost before.</summary>
public sealed class CrossedText : BodyText
{
    public CrossedText() => Color = Palette.BarkSoft;

    protected override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        // Drawn after the base call so that the line lies over the letters. It rises from 62% of
        // the height at the left to 40% at the right.
        painter.List.Line(new Vector2(-4, Extent.Y * 0.62f), new Vector2(Extent.X + 4, Extent.Y * 0.4f), 5, Palette.Tomato);
    }
}
