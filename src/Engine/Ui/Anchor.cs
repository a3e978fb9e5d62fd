using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// The part of its parent that an element holds on to, in shares from the upper left. Where both ends are the same it
/// keeps its own size there, else it is stretched.
/// </summary>
public readonly record struct Anchor(Vector2 From, Vector2 To)
{
    public static readonly Anchor Fill = new(0, 0, 1, 1);
    public static readonly Anchor TopLeft = new(0, 0);
    public static readonly Anchor Top = new(0.5f, 0);
    public static readonly Anchor TopRight = new(1, 0);
    public static readonly Anchor Left = new(0, 0.5f);
    public static readonly Anchor Center = new(0.5f, 0.5f);
    public static readonly Anchor Right = new(1, 0.5f);
    public static readonly Anchor BottomLeft = new(0, 1);
    public static readonly Anchor Bottom = new(0.5f, 1);
    public static readonly Anchor BottomRight = new(1, 1);

    /// <summary>The whole width at one edge.</summary>
    public static readonly Anchor TopEdge = new(0, 0, 1, 0);
    public static readonly Anchor BottomEdge = new(0, 1, 1, 1);
    public static readonly Anchor LeftEdge = new(0, 0, 0, 1);

    public Anchor(float x, float y)
        : this(new Vector2(x, y), new Vector2(x, y))
    {
    }

    public Anchor(float left, float top, float right, float bottom)
        : this(new Vector2(left, top), new Vector2(right, bottom))
    {
    }

    internal Vector2 Middle => (From + To) / 2;
}

/// <summary>Widths at the four sides of something.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all)
    {
    }

    public Edges(float sides, float ends)
        : this(sides, ends, sides, ends)
    {
    }

    internal Vector2 Start => new(Left, Top);

    internal Vector2 End => new(Right, Bottom);

    internal Vector2 Sum => Start + End;

    public static implicit operator Edges(float all) => new(all);
}
