using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>What the difficulty makes of him, beside his senses and his legs.</summary>
internal sealed record NeighborTemper
{
    private static readonly NeighborTemper Normal = new();
    private static readonly NeighborTemper Hard = new() { Startle = 0.43f, Disbelief = 0, Corners = 3, Leisure = 0.7f, HasManners = false };
    private static readonly NeighborTemper Insane = new() { Startle = 0.57f, Disbelief = 0, Corners = 4, Leisure = 0.5f, HasManners = false };

    /// <summary>Seconds from his shout until he runs, in his own house. A start that grew with his speed would make every mode as easy as the first.</summary>
    public float Startle { get; private init; } = 0.32f;

    /// <summary>So much longer for every metre between them: whoever stands before his nose he grabs at.</summary>
    public float Disbelief { get; private init; } = 0.045f;

    /// <summary>How many corners he looks into where something was.</summary>
    public int Corners { get; private init; } = 2;

    /// <summary>The share of their usual time that his errands get.</summary>
    public float Leisure { get; private init; } = 1;

    /// <summary>He disturbs nobody in a changing cabin.</summary>
    public bool HasManners { get; private init; } = true;

    public static NeighborTemper Of(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Insane => Insane,
        DifficultyMode.Hard => Hard,
        _ => Normal,
    };
}
