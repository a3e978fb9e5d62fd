namespace GoldenApples.Inventory;

/// <summary>Names a cell. For the player's belongings: the cell's index within an inventory, and the inventory's number.</summary>
public struct Coord(int x, int y) : IEquatable<Coord>
{
    /// <summary>Where those are who stand on no cell.</summary>
    public static readonly Coord Default = new(int.MinValue, int.MinValue);

    public int x = x, y = y;

    public static bool operator ==(Coord one, Coord other) => one.Equals(other);

    public static bool operator !=(Coord one, Coord other) => !one.Equals(other);

    public readonly bool Equals(Coord other) => x == other.x && y == other.y;

    public override readonly bool Equals(object? obj) => obj is Coord other && Equals(other);

    public override readonly int GetHashCode() => unchecked(x * 397) ^ y;

    public override readonly string ToString() => $":[{x},{y}]";
}
