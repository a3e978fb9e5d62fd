/*
 * Lays out visible children, either in one line or in a grid of equal cells. Both elements report
 * a size in MeasureContent and place their children in ArrangeContent. Stack does its sums in
 * turned coordinates, where X runs along the line and Y across it, so the same code serves both
 * directions. Each of its passes first asks Squeeze how far shrinkable children must give way,
 * then asks Size for each child with that factor. Grid takes its cell from CellIn and doesn't
 * measure its children.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

public enum Along
{
    Down,
    Right,
}

/// <summary>Where children stand across the way in which they are lined up.</summary>
public enum Across
{
    Start,
    Center,
    End,
    /// <summary>
    /// A child with a fixed size across keeps it and is centred instead.
    /// </summary>
    Stretch,
}

/// <summary>Lines its children up, one after the other.</summary>
public class Stack : Element
{
    public Along Along { get; set => Reshape(ref field, value); }

    public Across Across { get; set => Reshape(ref field, value); } = Across.Center;

    public float Gap { get; set => Reshape(ref field, value); }

    /// <summary>Where they stand if there is more room than they need: 0 at the start, 1 at the end.</summary>
    public float Shift { get; set => Reshape(ref field, value); }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var (length, breadth) = (0f, 0f);
        var squeeze = Squeeze(room);
        foreach (var child in Children)
        {
            if (child.Visible)
            {
                var size = Turned(child.Margin.Sum) + Size(child, room, squeeze);
                length += size.X + (length > 0 ? Gap : 0);
                breadth = MathF.Max(breadth, size.Y);
            }
        }

        return Turned(new Vector2(length, breadth));
    }

    protected override void ArrangeContent(Rect area)
    {
        var room = new Vector2(area.Width, area.Height);
        var squeeze = Squeeze(room);
        var (used, shares, count) = (0f, 0f, 0);
        foreach (var child in Children)
        {
            if (child.Visible)
            {
                used += Turned(child.Margin.Sum).X + Size(child, room, squeeze).X;
                shares += child.Grow;
                count++;
            }
        }

        var free = Turned(room).X - used - (Gap * Math.Max(0, count - 1));
        // Growing children use up the free room, so Shift counts only when none grows: 40 free and
        // a Shift of 0.5 start the line at 20.
        var at = shares > 0 ? 0 : free * Shift;
        foreach (var child in Children)
        {
            if (!child.Visible)
            {
                continue;
            }

            var margin = child.Margin;
            var size = Size(child, room, squeeze);
            size.X += shares > 0 ? free * child.Grow / shares : 0;
            var across = Turned(room - margin.Sum).Y;
            // NaN stands for a size that isn't set. Across a column that is the width, across a
            // row the height.
            var isOpen = float.IsNaN(Along == Along.Down ? child.Width : child.Height);
            size.Y = Across == Across.Stretch && isOpen ? across : size.Y;
            var beside = Across switch
            {
                Across.Start => 0,
                Across.End => across - size.Y,
                _ => (across - size.Y) / 2,
            };
            child.Arrange(new Vector2(area.X, area.Y) + margin.Start + Turned(new Vector2(at, beside)), Turned(size));
            at += size.X + Turned(margin.Sum).X + Gap;
        }
    }

    /// <summary>How much of their length is left for those who can shrink: 1 if there is room for all.</summary>
    private float Squeeze(Vector2 room)
    {
        // Starts one gap short, since the loop adds a gap for each child.
        var (stiff, soft) = (-Gap, 0f);
        foreach (var child in Children)
        {
            if (child.Visible)
            {
                var length = Size(child, room, 1).X;
                stiff += Turned(child.Margin.Sum).X + Gap + (child.CanShrink ? 0 : length);
                soft += child.CanShrink ? length : 0;
            }
        }

        var left = Turned(room).X - stiff;
        // With 60 left for soft children that want 90, each gets two thirds. If the stiff ones
        // already use up the room, or the room is endless, the factor stays 1.
        return soft > left && left > 0 ? left / soft : 1;
    }

    /// <summary>
    /// Gives the size in turned coordinates, without margin. The child is measured at endless
    /// length first; if it must shrink, it is measured again at the shortened length, so that its
    /// size across can follow.
    /// </summary>
    private Vector2 Size(Element child, Vector2 room, float squeeze)
    {
        var across = Turned(room - child.Margin.Sum).Y;
        var size = Turned(child.Measure(Turned(new Vector2(float.PositiveInfinity, across))));
        return squeeze < 1 && child.CanShrink ? Turned(child.Measure(Turned(new Vector2(size.X * squeeze, across)))) : size;
    }

    /// <summary>
    /// Its own inverse, so the same call leads into turned coordinates and back.
    /// </summary>
    private Vector2 Turned(Vector2 v) => Along == Along.Down ? new Vector2(v.Y, v.X) : v;
}

/// <summary>Puts its children in rows of cells of one size.</summary>
public class Grid : Element
{
    /// <summary>
    /// At least 1, since the cell width and the row count are divided by it.
    /// </summary>
    public int Columns { get; set => Reshape(ref field, Math.Max(1, value)); } = 3;

    /// <summary>Size of a cell; a width of 0 shares the room evenly, a height of 0 makes cells square.</summary>
    public Vector2 Cell { get; set => Reshape(ref field, value); }

    public Vector2 Gap { get; set => Reshape(ref field, value); }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var cell = CellIn(room.X);
        var count = 0;
        foreach (var child in Children)
        {
            count += child.Visible ? 1 : 0;
        }

        var columns = Math.Min(Columns, count);
        // Rounds up: 7 children in 3 columns take (7 + 2) / 3 = 3 rows.
        var rows = (count + Columns - 1) / Columns;
        return count == 0 ? Vector2.Zero : ((cell + Gap) * new Vector2(columns, rows)) - Gap;
    }

    protected override void ArrangeContent(Rect area)
    {
        var cell = CellIn(area.Width);
        var i = 0;
        foreach (var child in Children)
        {
            if (child.Visible)
            {
                var place = (cell + Gap) * new Vector2(i % Columns, i / Columns);
                child.Arrange(new Vector2(area.X, area.Y) + place + child.Margin.Start, cell - child.Margin.Sum);
                i++;
            }
        }
    }

    private Vector2 CellIn(float width)
    {
        // A width of 320 with 3 columns and gaps of 10 gives (320 - 20) / 3 = 100. Endless room
        // can't be shared, hence the fixed width.
        var x = Cell.X > 0 ? Cell.X : float.IsFinite(width) ? (width - (Gap.X * (Columns - 1))) / Columns : 100;
        return new Vector2(x, Cell.Y > 0 ? Cell.Y : x);
    }
}
