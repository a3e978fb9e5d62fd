namespace Engine.Rendering;

/// <summary>
/// Everything of a run that can be seen, as plain data: <see cref="Runtime.Single{T}"/> gives it with or without a
/// window.
/// </summary>
public sealed class Stage
{
    /// <summary>Flat layers over the finished picture, in this order.</summary>
    public List<DrawList> Overlays { get; } = [];
}
