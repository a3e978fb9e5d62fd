namespace GoldenApples.Config;

[Flags]
public enum ItemAttribute
{
    None = 0,
    InHands = 1,

    /// <summary>Removed when a new game starts.</summary>
    Story = 2,
    Mission = 4,

    /// <summary>Can't be thrown.</summary>
    Special = 8,

    /// <summary>Removed when a level is loaded or left.</summary>
    Obsolete = 16,
    Bought = 32,
    BeltShift = 64,

    /// <summary>Two of a kind are not the same.</summary>
    Unique = 128,
}
