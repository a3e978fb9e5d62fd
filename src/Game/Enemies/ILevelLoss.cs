namespace GoldenApples.Enemies;

/// <summary>Ends an attempt that can't go on.</summary>
public interface ILevelLoss
{
    /// <summary>Begins the level again, behind a slow curtain and without an offer to go on.</summary>
    /// <param name="title">The term of what is written over it, for whoever hasn't been told what happened.</param>
    void Reload(string? title = null);
}
