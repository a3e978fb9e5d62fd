namespace Engine.Navigation;

/// <summary>Who walks on the ground, and how finely it is measured. All in metres and degrees.</summary>
public sealed record NavSettings
{
    public float CellSize { get; init; } = 0.15f;

    /// <summary>How far ways keep from walls and edges.</summary>
    public float Radius { get; init; } = 0.3f;

    public float Height { get; init; } = 1.7f;

    public float StepHeight { get; init; } = 0.4f;

    public float SlopeLimit { get; init; } = 48;

    /// <summary>Pieces of ground smaller than this are left out, such as table tops; square metres.</summary>
    public float SmallestIsland { get; init; } = 1.5f;
}
