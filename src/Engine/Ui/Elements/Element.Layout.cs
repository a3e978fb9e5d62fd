using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Where an element lies, and how large it is.</summary>
public partial class Element
{
    private Vector2 _place;

    /// <summary>What it holds on to in its parent. Groups such as a stack place their children themselves.</summary>
    public Anchor Anchor { get; set => Reshape(ref field, value); } = Anchor.Center;

    /// <summary>The point of itself that lies on the anchor, in shares; the anchor's own middle if not given.</summary>
    public Vector2? Pivot { get; set => Reshape(ref field, value); }

    /// <summary>Its width; if not given, as wide as its content, or as its anchor stretches it.</summary>
    public float Width { get; set => Reshape(ref field, value); } = float.NaN;

    public float Height { get; set => Reshape(ref field, value); } = float.NaN;

    public float MinWidth { get; set => Reshape(ref field, value); }

    public float MaxWidth { get; set => Reshape(ref field, value); } = float.PositiveInfinity;

    /// <summary>Room kept free around it.</summary>
    public Edges Margin { get; set => Reshape(ref field, value); }

    /// <summary>Room kept free between its edges and its children.</summary>
    public Edges Padding { get; set => Reshape(ref field, value); }

    /// <summary>Its share of the room that a stack has left over.</summary>
    public float Grow { get; set => Reshape(ref field, value); }

    /// <summary>Moves it from where the layout put it, which costs no new layout.</summary>
    public Vector2 Offset { get; set => Repaint(ref field, value); }

    /// <summary>Scales it about its pivot, for the eye only.</summary>
    public Vector2 Scale { get; set => Repaint(ref field, value); } = Vector2.One;

    /// <summary>Turns it about its pivot, clockwise in degrees.</summary>
    public float Angle { get; set => Repaint(ref field, value); }

    /// <summary>Its width and height after the last layout.</summary>
    public Vector2 Extent { get; private set; }

    /// <summary>From its own units to those of its parent.</summary>
    internal Matrix3x2 Matrix
    {
        get
        {
            var place = _place + Offset;
            if (Angle == 0 && Scale == Vector2.One)
            {
                return Matrix3x2.CreateTranslation(place);
            }

            var pivot = Extent * (Pivot ?? Anchor.Middle);
            return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(Scale)
                * Matrix3x2.CreateRotation(Angle * Turn.ToRadians) * Matrix3x2.CreateTranslation(pivot + place);
        }
    }

    /// <summary>From its own units to pixels of the window; on a canvas in the world, to the canvas's own.</summary>
    public Matrix3x2 ToWindow => Matrix * (Parent?.ToWindow ?? Matrix3x2.CreateScale(Canvas?.PixelsPerUnit ?? 1));

    /// <summary>The middle of the element in pixels of the window.</summary>
    public Vector2 CenterInWindow
    {
        get
        {
            var center = Vector2.Transform(Extent / 2, ToWindow);
            return Canvas?.Surface?.PixelAt(center) ?? center;
        }
    }

    /// <summary>True if it can do with less room than it would like.</summary>
    internal virtual bool CanShrink => false;

    /// <summary>The size it wants where there is this much room.</summary>
    internal Vector2 Measure(Vector2 room)
    {
        var width = float.IsNaN(Width) ? MathF.Min(room.X, MaxWidth) : Width;
        if (!float.IsNaN(Width) && !float.IsNaN(Height))
        {
            return new Vector2(Width, Height);
        }

        var content = MeasureContent(new Vector2(width, float.IsNaN(Height) ? room.Y : Height) - Padding.Sum) + Padding.Sum;
        return new Vector2(
            float.IsNaN(Width) ? Math.Clamp(content.X, MinWidth, MathF.Max(MinWidth, MaxWidth)) : Width,
            float.IsNaN(Height) ? content.Y : Height);
    }

    internal void Arrange(Vector2 place, Vector2 extent)
    {
        _place = place;
        Extent = extent;
        var inner = Vector2.Max(Vector2.Zero, extent - Padding.Sum);
        ArrangeContent(new Rect(Padding.Left, Padding.Top, inner.X, inner.Y));
    }

    /// <summary>The size that the content wants; children that are stretched have no say in it.</summary>
    protected virtual Vector2 MeasureContent(Vector2 room)
    {
        var size = Vector2.Zero;
        foreach (var child in Children)
        {
            if (child.Visible)
            {
                var wanted = child.Measure(room - child.Margin.Sum) + child.Margin.Sum;
                var (from, to) = (child.Anchor.From, child.Anchor.To);
                size = Vector2.Max(size, new Vector2(from.X == to.X ? wanted.X : 0, from.Y == to.Y ? wanted.Y : 0));
            }
        }

        return size;
    }

    /// <summary>Gives every child its place within an area of the element.</summary>
    protected virtual void ArrangeContent(Rect area)
    {
        var (start, size) = (new Vector2(area.X, area.Y), new Vector2(area.Width, area.Height));
        foreach (var child in Children)
        {
            if (!child.Visible)
            {
                continue;
            }

            var anchor = child.Anchor;
            var from = (size * anchor.From) + child.Margin.Start;
            var to = (size * anchor.To) - child.Margin.End;
            var stretched = to - from;
            // An element that isn't stretched keeps its margin to the edge at which it stands.
            var wanted = child.Measure(new Vector2(
                anchor.From.X == anchor.To.X ? size.X - child.Margin.Sum.X : stretched.X,
                anchor.From.Y == anchor.To.Y ? size.Y - child.Margin.Sum.Y : stretched.Y));
            var extent = new Vector2(
                anchor.From.X == anchor.To.X || !float.IsNaN(child.Width) ? wanted.X : MathF.Min(stretched.X, child.MaxWidth),
                anchor.From.Y == anchor.To.Y || !float.IsNaN(child.Height) ? wanted.Y : stretched.Y);
            var place = from + ((to - from - extent) * anchor.Middle);
            child.Arrange(start + place + (extent * (anchor.Middle - (child.Pivot ?? anchor.Middle))), extent);
        }
    }
}
