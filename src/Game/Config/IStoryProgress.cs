namespace GoldenApples.Config;

/// <summary>A holder of something that belongs to one run through the story, and ends with it.</summary>
public interface IStoryProgress
{
    /// <summary>A new game begins. Ghosts have a story of their own; all other modes share one.</summary>
    void Forget(DifficultyMode mode);
}
