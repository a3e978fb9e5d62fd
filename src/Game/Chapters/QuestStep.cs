using Engine;

namespace GoldenApples.Chapters;

/// <summary>Something to be done, and where; null if that is for the player to find out.</summary>
/// <param name="Term">Says it, in place of the quest's title.</param>
/// <param name="Argument">What fills the place {0} of that, if there is one.</param>
public sealed record QuestStep(string Term, SceneObject? Place, object? Argument = null);
