/*
 * Builds the paper window that popups put their content on, and the wooden sign for its title. A
 * Sheet always has a Body, while the sign and the cross come into being only when Title and Closed
 * are set. Both setters add a child on every call, so set each of them once, while the sheet is
 * being put together. Popup reads Cross after that to decide what Esc does.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>A sheet of thick paper, with a sign nailed to its upper edge and a button to close it. Put content in <see cref="Body"/>.</summary>
public class Sheet : Panel
{
    public Sheet()
    {
        Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 44 };
        Over = new BoxStyle(Palette.Bark) { Radius = 44, Border = 7 };
        Shadow = new BoxStyle(Palette.Shade) { Radius = 44, Softness = 26 };
        ShadowDrop = 16;
        Padding = new Edges(56, 56, 56, 48);
        Children.Add(Body = new Stack { Anchor = Anchor.Center, Across = Across.Stretch, Gap = 24 });
    }

    public Stack Body { get; }

    /// <summary>The term on the sign.</summary>
    public string? Title
    {
        get;
        set
        {
            field = value;
            // Makes room for the sign. The sign's margin of -88 takes the same amount back, which
            // puts its middle on the sheet's upper edge, so change the two numbers together.
            Padding = Padding with { Top = 88 };
            Children.Add(new Sign { Term = value, Solid = true, Anchor = Anchor.Top, Pivot = new Vector2(0.5f, 0.5f), Margin = new Edges(0, -88, 0, 0) });
        }
    }

    /// <summary>What the cross at the corner does; without it there is none.</summary>
    public Action? Closed
    {
        get;
        set
        {
            field = value;
            // The margin counts from inside the padding. With a title the top is 88 - 76 = 12 and
            // the right side 56 - 44 = 12, so the button's centre sits 12 inside the corner.
            Children.Add(Cross = new BlockButton
            {
                Name = "Close", Tone = Tone.Tomato, Icon = "close", IconSize = 40, Width = 84, Height = 84, Radius = 30,
                Anchor = Anchor.TopRight, Pivot = new Vector2(0.5f, 0.5f), Margin = new Edges(0, -76, -44, 0), Clicked = value,
            });
        }
    }

    public BlockButton? Cross { get; private set; }

    protected override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        // Has to follow the base, whose paper would otherwise cover this light line.
        painter.List.Box(new Rect(12, 12, Extent.X - 24, Extent.Y - 24), new BoxStyle(Color.White.WithAlpha(0.6f)) { Radius = 34, Border = 3 });
    }
}

/// <summary>A plank with a word on it, hung by someone in a hurry.</summary>
public class Sign : Element
{
    private readonly Label _label;

    public Sign()
    {
        Angle = -1.5f;
        MinWidth = 320;
        Padding = new Edges(64, 12, 64, 16);
        Children.Add(_label = new LoudText { Size = 54, Color = Palette.Paper });
    }

    public string? Term
    {
        get => _label.Term;
        set => _label.Term = value;
    }

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        list.Box(area with { Y = 9 }, new BoxStyle(Palette.Shade) { Radius = 18, Softness = 10 });
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = 18 });
        list.Box(area.Grow(-6), new BoxStyle(Palette.Wood) { Below = Palette.WoodLow, Radius = 12 });
        // Grain.
        for (var i = 0; i < 3; i++)
        {
            var y = Extent.Y * (0.24f + (i * 0.25f));
            // Gives indents of 30, 83 and 66, uneven but the same at every draw. The width leaves
            // 0.7 of the indent free on the right, so the first line ends 21 before the edge.
            var indent = 30 + (i * 53 % 70);
            list.Box(new Rect(indent, y, Extent.X - (indent * 1.7f), 4), new BoxStyle(Palette.WoodLow.WithAlpha(0.55f)) { Radius = 2 });
        }

        Nail(list, new Vector2(30, Extent.Y / 2));
        // Hangs 3 lower than the left nail, so the pair isn't quite level.
        Nail(list, new Vector2(Extent.X - 30, (Extent.Y / 2) + 3));
    }

    private static void Nail(DrawList list, Vector2 at)
    {
        list.Box(new Rect(at.X - 10, at.Y - 10, 20, 20), new BoxStyle(Palette.Bark) { Radius = 10 });
        list.Box(new Rect(at.X - 7, at.Y - 7, 14, 14), new BoxStyle(Color.Hex("#d8cfc0")) { Below = Color.Hex("#8f867a"), Radius = 7 });
        list.Box(new Rect(at.X - 4, at.Y - 5, 5, 4), new BoxStyle(Color.White.WithAlpha(0.9f)) { Radius = 2 });
    }
}
