using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>
/// Everything that makes his eyes and ears better or worse, in metres and seconds. How far and how wide he sees is the difficulty's own.
/// </summary>
internal sealed record Senses
{
    private static readonly Senses Normal = new();
    private static readonly Senses Hard = new() { Doubt = 2, Memory = 7 };
    private static readonly Senses Insane = new() { Doubt = 1.5f, Memory = 9 };

    // Seeing

    /// <summary>Until he is sure of somebody who stands at the far end of his sight.</summary>
    public float Doubt { get; init; } = 2.2f;

    /// <summary>Right before his eyes he needs this share of that.</summary>
    public float Quickest { get; init; } = 0.03f;

    /// <summary>Farther than he can tell who it is, he still sees by so much that there is somebody.</summary>
    public float Glimpse { get; init; } = 6;

    /// <summary>Who ducks takes him so many times longer to make out.</summary>
    public float Ducked { get; init; } = 2;

    /// <summary>The same in the dark.</summary>
    public float DuckedInTheDark { get; init; } = 4;

    /// <summary>And so many times longer again if nothing moves there.</summary>
    public float Motionless { get; init; } = 4;

    // Wondering, as a share of being sure

    /// <summary>He stops for it.</summary>
    public float Suspicious { get; init; } = 0.3f;

    /// <summary>He comes nearer.</summary>
    public float Curious { get; init; } = 0.6f;

    /// <summary>He has forgotten it.</summary>
    public float Careless { get; init; } = 0.05f;

    // Knowing

    /// <summary>Unseen and unheard for so long, the player is gone.</summary>
    public float Memory { get; init; } = 5;

    /// <summary>Whoever slips around a corner is still seen going there.</summary>
    public float Guess { get; init; } = 0.8f;

    /// <summary>Whoever stands so near before his fence means it.</summary>
    public float Provocation { get; init; } = 5;

    // Hearing, on foot from where it came from. What lies between hears as far as he sees.

    public float StepHearing { get; init; } = 5;

    public float AlarmHearing { get; init; } = 100;

    /// <summary>What falls so near beside him he knocked over himself.</summary>
    public float Clumsiness { get; init; } = 2.5f;

    public static Senses Of(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Insane => Insane,
        DifficultyMode.Hard => Hard,
        _ => Normal,
    };
}
