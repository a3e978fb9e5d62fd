namespace GoldenApples.Scenes;

/// <summary>For those who end the player's visit to a level.</summary>
public interface ILevelRestart
{
    /// <summary>Leads through the loading scene into the same level, as it was saved last.</summary>
    void RestartCurrentLevel();
}
