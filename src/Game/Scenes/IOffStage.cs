namespace GoldenApples.Scenes;

/// <summary>A part of whoever takes part in the game and is away while a film is shown: the player, his vehicle, those who hunt him.</summary>
public interface IOffStage
{
    /// <summary>The film is over, and whatever he was about was cut off by it.</summary>
    void Return()
    {
    }
}
