namespace Engine.Rendering;

/// <summary>How much work goes into the picture. The player chooses between looks and speed.</summary>
public sealed record PictureQuality
{
    public static readonly PictureQuality High = new();

    /// <summary>The world's picture in parts of the window's size; the interface stays sharp.</summary>
    public float Scale { get; init; } = 1;

    public bool SmoothEdges { get; init; } = true;

    /// <summary>Bright things shine beyond their edges.</summary>
    public bool Glow { get; init; } = true;

    /// <summary>Moving things throw shadows.</summary>
    public bool Shadows { get; init; } = true;

    internal float DarkCorners { get; init; } = 0.32f;

    internal float Saturation { get; init; } = 1.06f;
}
