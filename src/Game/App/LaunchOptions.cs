namespace GoldenApples.App;

/// <summary>What the program was asked to begin with.</summary>
public sealed class LaunchOptions(string? level = null)
{
    private string? _level = level;

    /// <summary>The level to go to in place of the menu, once.</summary>
    public string? TakeLevel()
    {
        var level = _level;
        _level = null;
        return level;
    }
}
