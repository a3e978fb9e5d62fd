using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>What the difficulty makes of him, beside his eyes and his legs.</summary>
internal sealed record NeighborTemper
{
    private static readonly NeighborTemper Normal = new();
    private static readonly NeighborTemper Hard = new() { Doubt = 2, Startle = 0.75f, Memory = 7, Corners = 3, Leisure = 0.7f };
    private static readonly NeighborTemper Insane = new() { Doubt = 1.5f, Startle = 1.15f, Memory = 9, Corners = 4, Leisure = 0.5f };

    /// <summary>Seconds until he is sure of somebody who stands at the far end of his sight.</summary>
    public float Doubt { get; private init; } = 2.2f;

    /// <summary>Seconds from his shout until he runs, in his own house. The faster he is then, the more of a start the player needs between its walls.</summary>
    public float Startle { get; private init; } = 0.55f;

    /// <summary>Unseen and unheard for so long, the player is gone.</summary>
    public float Memory { get; private init; } = 5;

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
