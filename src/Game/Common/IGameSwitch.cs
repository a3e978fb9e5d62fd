namespace GoldenApples.Common;

/// <summary>Goes over from one of the two games to the other.</summary>
public interface IGameSwitch
{
    /// <summary>Begins a game at the next frame, in place of the one that runs.</summary>
    void Start(GameVariant variant);
}
