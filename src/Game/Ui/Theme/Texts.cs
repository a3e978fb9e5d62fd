using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>Running text, dark on paper. Set <see cref="Label.Term"/>.</summary>
public class BodyText : Label
{
    public BodyText()
    {
        Font = new Font(Weight.SemiBold);
        Size = 32;
        Color = Palette.Bark;
    }
}

/// <summary>Fat round letters with an outline, to be read over anything.</summary>
public class LoudText : Label
{
    public static readonly Font Face = new(Weight.Bold) { Swell = 0.05f };

    public LoudText()
    {
        Font = Face;
        Size = 44;
        MinSize = 16;
        Wraps = false;
        Color = Color.White;
        Outline = Palette.Bark;
        OutlineWidth = 4;
        Shadow = Palette.Bark;
        ShadowWay = new Vector2(0, 3);
    }
}
