using GoldenApples.World;

namespace GoldenApples.Tasks;

public enum DeedKind
{
    /// <summary>The player came into a zone.</summary>
    Entered,

    /// <summary>The neighbour came into a zone because of the player.</summary>
    Lured,

    /// <summary>Something at Mr Cao's stall.</summary>
    Bought,

    /// <summary>A note, for the first time.</summary>
    Read,
    ShutDoor,

    /// <summary>Opened a drawer, cupboard or box.</summary>
    Searched,
    TookInHouse,
    TookFromLocker,
    FoundGunInHouse,

    /// <summary>Made a thing his own; the deed names its kind.</summary>
    PickedUp,

    /// <summary>The player's belongings are others than before.</summary>
    Pocketed,
    Escaped,

    /// <summary>The neighbour was hit hard enough to feel it.</summary>
    Struck,

    /// <summary>He sees stars.</summary>
    Stunned,
    Froze,
    CalledPolice,
    AnnoyedMrCao,

    /// <summary>A trap came to rest in a zone.</summary>
    LaidTrap,
    BrokePane,
}

/// <summary>Something that the player did and that may count.</summary>
/// <param name="What">A zone by its tag, or a thing by its name.</param>
public readonly record struct Deed(DeedKind Kind, string What = "")
{
    public BrokenGlass? Pane { get; init; }

    /// <summary>It was done with a key.</summary>
    public bool IsKey { get; init; }

    public bool WithBox => What.Contains("Box", StringComparison.Ordinal);
}
