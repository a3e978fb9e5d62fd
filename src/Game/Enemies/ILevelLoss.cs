namespace GoldenApples.Enemies;

/// <summary>Ends an attempt that can't go on.</summary>
public interface ILevelLoss
{
    /// <summary>Begins the level again, behind a slow curtain and without an offer to go on.</summary>
    void Reload();
}
