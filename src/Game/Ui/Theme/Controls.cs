/*
 * Gives the engine's switch, slider, drop-down and bar the game's look: behaviour stays in the
 * base classes, and the classes here set sizes and colours and paint. Every OnDraw lays boxes from
 * back to front, so the order of the calls decides what covers what. Switch and Lever both leave
 * their knob to KnobShape. Switch also keeps a knob place of its own, which Animate moves towards
 * IsOn and OnDraw only reads.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>A switch whose knob slides between off and on.</summary>
public class Switch : Toggle, IAnimated
{
    /// <summary>
    /// Runs from 0 for off to 1 for on, and trails behind IsOn while the knob slides.
    /// </summary>
    private float _place;

    public Switch() => (Width, Height) = (116, 60);

    bool IAnimated.Animate(float seconds)
    {
        var goal = IsOn ? 1 : 0;
        _place = Glide.Towards(_place, goal, 18, seconds, end: 0.01f);
        Touch();
        // True as long as there is some way left. The comparison is exact, so it counts on the
        // glide landing on the goal itself and not just near it.
        return _place != goal;
    }

    protected override void OnStateChange()
    {
        base.OnStateChange();
        // The state may change before the switch hangs on a canvas. Nothing starts then, and
        // OnDraw catches up later.
        Canvas?.Set?.Animate(this);
    }

    protected override void OnDraw(Painter painter)
    {
        // Set from outside, the knob sets out as soon as it is seen.
        if (_place != (IsOn ? 1 : 0))
        {
            Canvas!.Set!.Animate(this);
        }

        var list = painter.List;
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = 99 });
        // Mixed by the knob's place and not by IsOn, so the colour fades along with the slide.
        list.Box(area.Grow(-5), new BoxStyle(Color.Mix(Palette.Hollow, Palette.LeafLow, _place)) { Below = Color.Mix(Palette.PaperLow, Palette.Leaf, _place), Radius = 99 });
        // The centre stays half a height away from both ends: at 116 by 60 it goes from x = 30 to
        // x = 86. A radius of 31, or 34 under the pointer, lets the knob stand out beyond the
        // track.
        KnobShape.Draw(list, new Vector2((Extent.Y / 2) + (_place * (Extent.X - Extent.Y)), Extent.Y / 2), (Extent.Y / 2) + (IsHovered ? 4 : 1), Palette.Apple, Palette.AppleLow);
        if (ShowsFocus)
        {
            list.Box(area.Grow(7), new BoxStyle(Palette.SkyLow) { Radius = 99, Border = 4 });
        }
    }
}

/// <summary>A slider with a round wooden knob.</summary>
public class Lever : Slider
{
    public Lever() => Height = 56;

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var track = new Rect(0, (Extent.Y / 2) - 13, Extent.X, 26);
        // Same path as the switch's knob: 400 wide, 56 high and a Share of 0.5 give 28 + 0.5 * 344
        // = 200.
        var x = (Extent.Y / 2) + (Share * (Extent.X - Extent.Y));
        list.Box(track, new BoxStyle(Palette.Bark) { Radius = 99 });
        list.Box(track.Grow(-5), new BoxStyle(Palette.Hollow) { Radius = 99 });
        if (Share > 0)
        {
            // The filled part starts 5 in, so a width of x - 5 ends it at the knob's centre, where
            // the knob painted next hides its end.
            list.Box(track.Grow(-5) with { Width = x - 5 }, new BoxStyle(Palette.Apple) { Below = Palette.AppleLow, Radius = 99 });
        }

        var isFocused = IsFocused && Canvas?.Set is { ShowsFocus: true };
        KnobShape.Draw(list, new Vector2(x, Extent.Y / 2), (Extent.Y / 2) - (IsHovered || IsPressed ? 0 : 3), Palette.Wood, Palette.WoodLow);
        if (isFocused)
        {
            list.Box(new Rect(x - (Extent.Y / 2) - 6, -6, Extent.Y + 12, Extent.Y + 12), new BoxStyle(Palette.SkyLow) { Radius = 99, Border = 4 });
        }
    }
}

internal static class KnobShape
{
    /// <summary>
    /// Shadow, rim, face and gloss, in that order. The gloss is measured in parts of the radius and
    /// grows with the knob, while the rim stays 5 wide at any size.
    /// </summary>
    public static void Draw(DrawList list, Vector2 at, float radius, Color light, Color dark)
    {
        var area = new Rect(at.X - radius, at.Y - radius, radius * 2, radius * 2);
        list.Box(area with { Y = area.Y + 4 }, new BoxStyle(Palette.Shade) { Radius = 99, Softness = 6 });
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = 99 });
        list.Box(area.Grow(-5), new BoxStyle(light) { Below = dark, Radius = 99 });
        list.Box(new Rect(at.X - (radius * 0.45f), at.Y - (radius * 0.55f), radius * 0.5f, radius * 0.28f), new BoxStyle(Color.White.WithAlpha(0.6f)) { Radius = 99 });
    }
}

/// <summary>A drop-down in the game's look.</summary>
public class Choice : DropDown
{
    public Choice()
    {
        (Height, RowHeight, ListHeight) = (68, 56, 700);
        Style = new BoxStyle(Palette.Paper) { Radius = 22 };
        ListStyle = new BoxStyle(Palette.Paper) { Radius = 22 };
        ListOver = new BoxStyle(Palette.Bark) { Radius = 22, Border = 5 };
        (Shown.Font, Shown.Size, Shown.Color) = (new Font(Weight.Bold), 32, Palette.Bark);
        Children.Add(new Image { Source = "ui/icons/drop.svg", Width = 40, Height = 40, Anchor = Anchor.Right, Margin = new Edges(0, 0, 14, 0) });
    }

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, new BoxStyle(Palette.Bark) { Radius = 22 });
        // The inner radius is the outer 22 less the 5 of the rim, which keeps the rim equally wide
        // round the corners.
        painter.List.Box(area.Grow(-5), new BoxStyle(IsHovered || IsOpen ? Color.White : Palette.Paper) { Radius = 17 });
        if (ShowsFocus)
        {
            painter.List.Box(area.Grow(7), new BoxStyle(Palette.SkyLow) { Radius = 28, Border = 4 });
        }
    }

    protected override Button CreateRow(int index)
    {
        var row = base.CreateRow(index);
        // Selected is read here once, while the row is being built.
        row.Style = new BoxStyle(index == Selected ? Palette.Apple : Palette.Paper) { Radius = 16 };
        row.HoverTint = new Color(1, 0.93f, 0.8f);
        return row;
    }
}

/// <summary>A bar that fills, like juice in a glass tube.</summary>
public class JuiceBar : Bar
{
    public JuiceBar()
    {
        Height = 56;
        Inset = 8;
        Track = new BoxStyle(Palette.Bark) { Radius = 99 };
        Filled = new BoxStyle(Palette.Apple) { Below = Palette.AppleLow, Radius = 99 };
    }

    protected override void OnDraw(Painter painter)
    {
        painter.List.Box(new Rect(0, 6, Extent.X, Extent.Y), new BoxStyle(Palette.Shade) { Radius = 99, Softness = 10 });
        base.OnDraw(painter);
        // Comes after the base has painted track and filling, so the gloss lies over both,
        // whatever the value. It stops 26 short of either end.
        painter.List.Box(
            new Rect(26, 13, Extent.X - 52, 7), new BoxStyle(Color.White.WithAlpha(0.35f)) { Radius = 4 });
    }
}
