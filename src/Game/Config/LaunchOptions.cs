namespace GoldenApples.Config;

/// <summary>What the program was asked to begin with.</summary>
/// <param name="services">Takes the place of the configured addresses.</param>
public sealed class LaunchOptions(string? level = null, ServiceAddresses? services = null)
{
    private string? _level = level;

    public ServiceAddresses? Services => services;

    /// <summary>The level to go to in place of the menu, once.</summary>
    public string? TakeLevel()
    {
        var level = _level;
        _level = null;
        return level;
    }
}
