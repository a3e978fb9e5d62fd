using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Part of every program that tests, plays or measures: what they find doesn't depend on whose machine it is.</summary>
internal static class SameEverywhere
{
    // Tests keep threads of the pool to themselves for minutes, and by itself it grows only slowly.
    private const int SpareThreads = 32;

    [ModuleInitializer]
    internal static void Arrange()
    {
        // The game follows the system's language, and scripts read English.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        ThreadPool.GetMinThreads(out _, out var ports);
        ThreadPool.SetMinThreads((2 * Environment.ProcessorCount) + SpareThreads, ports);
    }
}
