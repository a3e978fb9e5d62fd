/*
 * Draws three rounded boxes over one another behind a key's name; a long name widens the cap,
 * while its height stays 40.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>A key of the keyboard, to be shown beside what it does.</summary>
public sealed class KeyCap : Element
{
    public KeyCap(string key)
    {
        Height = 40;
        MinWidth = 40;
        Padding = new Edges(10, 0, 10, 5);
        Children.Add(new BodyText { Text = key, Size = 25, Wraps = false, Font = new Font(Weight.Bold) });
    }

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, new BoxStyle(Palette.Bark) { Radius = 12 });
        painter.List.Box(new Rect(3, 3, Extent.X - 6, Extent.Y - 6), new BoxStyle(Palette.Hollow) { Radius = 9 });
        // Ends 5 above the box beneath it, whose strip then shows as the front of the key; the 5
        // of bottom padding keeps the name centred on this face.
        painter.List.Box(new Rect(3, 3, Extent.X - 6, Extent.Y - 11), new BoxStyle(Palette.Paper) { Radius = 9 });
    }
}
