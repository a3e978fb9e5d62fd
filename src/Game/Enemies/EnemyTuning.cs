namespace GoldenApples.Enemies;

/// <summary>What is an enemy's own, whatever the difficulty. Metres, seconds and degrees.</summary>
public sealed record EnemyTuning
{
    public float WalkSpeed { get; init; } = 1.27f;

    /// <summary>Before the factor of the difficulty. The player runs 4.6 m/s.</summary>
    public float RunSpeed { get; init; } = 4.3f;

    /// <summary>When something only made him curious.</summary>
    public float SearchSpeed { get; init; } = 2.2f;

    public float SwimSpeed { get; init; } = 1.5f;

    public float DistToCatch { get; init; } = 1.2f;

    /// <summary>Where his eyes are.</summary>
    public float Eyes { get; init; } = 1.6f;
}
