using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>What the difficulty makes of him, beside his senses and his legs.</summary>
internal sealed record NeighborTemper
{
    private static readonly NeighborTemper Normal = new();
    private static readonly NeighborTemper Hard = new() { Shout = 0.43f, Disbelief = 0, Fright = 0, Corners = 3, Leisure = 0.7f, HasManners = false };
    private static readonly NeighborTemper Insane = new() { Shout = 0.57f, Disbelief = 0, Fright = 0, Corners = 4, Leisure = 0.5f, HasManners = false };

    // Nearer than this, somebody is suddenly before his nose.
    private const float Nose = 2.8f;

    /// <summary>How many corners he looks into where something was.</summary>
    public int Corners { get; private init; } = 2;

    /// <summary>The share of their usual time that his errands get.</summary>
    public float Leisure { get; private init; } = 1;

    /// <summary>He disturbs nobody in a changing cabin.</summary>
    public bool HasManners { get; private init; } = true;

    /// <summary>The least seconds from his shout until he runs. More for a faster neighbour would make every mode as easy as the first.</summary>
    private float Shout { get; init; } = 0.5f;

    /// <summary>Seconds for each metre between them, if that is more: far away he can't believe his eyes.</summary>
    private float Disbelief { get; init; } = 0.085f;

    /// <summary>Seconds that he is frightened himself by whoever is right before him, say at the top of the stairs.</summary>
    private float Fright { get; init; } = 1;

    public static NeighborTemper Of(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Insane => Insane,
        DifficultyMode.Hard => Hard,
        _ => Normal,
    };

    /// <summary>How long he stands there in his own house, once he sees somebody so many metres away.</summary>
    public float Startle(float far) => MathF.Max(Shout, far < Nose ? Fright : far * Disbelief);
}
