namespace GoldenApples.Scenes;

/// <summary>What the player is in: a level, or a mission at some place.</summary>
/// <param name="Place">The scene.</param>
public sealed record Played(string Place, string? Mission = null);
