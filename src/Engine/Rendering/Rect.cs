using System.Numerics;

namespace Engine.Rendering;

/// <summary>An area with its origin at the upper left.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Bottom => Y + Height;

    public Vector2 Center => new(X + (Width / 2), Y + (Height / 2));

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Bottom;

    /// <summary>Larger on all sides, or smaller if negative.</summary>
    public Rect Grow(float by) => new(X - by, Y - by, Width + (2 * by), Height + (2 * by));

    /// <summary>What both share; an empty area where they don't touch.</summary>
    public Rect Overlap(Rect other)
    {
        var (x, y) = (MathF.Max(X, other.X), MathF.Max(Y, other.Y));
        return new Rect(
            x, y, MathF.Max(0, MathF.Min(Right, other.Right) - x), MathF.Max(0, MathF.Min(Bottom, other.Bottom) - y));
    }
}
