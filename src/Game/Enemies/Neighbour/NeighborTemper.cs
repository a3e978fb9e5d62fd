using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>What the difficulty makes of him, beside his senses and his legs.</summary>
internal sealed record NeighborTemper
{
    private static readonly NeighborTemper Normal = new();
    private static readonly NeighborTemper Hard = new() { Startle = 0.75f, Corners = 3, Leisure = 0.7f };
    private static readonly NeighborTemper Insane = new() { Startle = 1.15f, Corners = 4, Leisure = 0.5f };

    /// <summary>Seconds from his shout until he runs, in his own house. The faster he is then, the more of a start the player needs between its walls.</summary>
    public float Startle { get; private init; } = 0.55f;

    /// <summary>How many corners he looks into where something was.</summary>
    public int Corners { get; private init; } = 2;

    /// <summary>The share of their usual time that his errands get.</summary>
    public float Leisure { get; private init; } = 1;

    public static NeighborTemper Of(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Insane => Insane,
        DifficultyMode.Hard => Hard,
        _ => Normal,
    };
}
