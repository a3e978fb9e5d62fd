/*
 * Turns events into time-stamped lines, gathers them in memory and writes them out when the buffer
 * is full or the service is disposed. Both event methods go through Add, and Write merges the
 * buffer with the existing file. Without Dispose, the lines gathered since the last write are
 * lost.
 */
using System.Globalization;
using Engine;
using GoldenApples.Save.Storage;

namespace GoldenApples.App.Analytics;

/// <summary>Keeps all reports in a text file beside the saves, where the player can read them. Nothing leaves the machine.</summary>
public sealed class AnalyticsFile(StorageRoots roots, Clock clock, Log log) : IAnalyticsService, IDisposable
{
    /// <summary>
    /// Limits both the buffer and the file.
    /// </summary>
    private const int MostLines = 5000;

    private readonly List<string> _lines = [];

    private string Path => System.IO.Path.Combine(roots.Persistent, "analytics.log");

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine; without a value,
    /// the line ends in a space.
    /// </summary>
    public void DesignEvent(string name, float? value = null) => Add(string.Create(CultureInfo.InvariantCulture, $"{name} {value}"));

    public void ResourceEvent(ResourceFlow flow, ResourceCurrency currency, float amount, ItemType itemType, string itemId) =>
        Add(string.Create(CultureInfo.InvariantCulture, $"{flow}:{currency}:{itemType}:{itemId} {amount}"));

    public void Dispose() => Write();

    private void Add(string line)
    {
        _lines.Add($"{clock.Now:s} {line}");
        if (_lines.Count >= MostLines)
        {
            Write();
        }
    }

    private void Write()
    {
        try
        {
            Directory.CreateDirectory(roots.Persistent);
            var old = File.Exists(Path) ? File.ReadAllLines(Path) : [];
            // Keeps the newest lines: 4990 old and 20 new ones drop the 10 oldest.
            File.WriteAllLines(Path, old.Concat(_lines).TakeLast(MostLines));
            _lines.Clear();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log.Warning($"The reports can't be written: {error.Message}");
            // Gives these lines up, so that a folder that can't be written doesn't let the buffer
            // grow without end.
            _lines.Clear();
        }
    }
}
