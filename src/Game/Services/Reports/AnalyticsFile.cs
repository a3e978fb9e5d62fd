using System.Globalization;
using System.Text;
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Services;

/// <summary>
/// Keeps all reports in a text file beside the saves, where the player can read them. Nothing leaves the machine. A
/// full file becomes the old one, and the old one goes.
/// </summary>
public sealed class AnalyticsFile(StorageRoots roots, Clock clock, Log log) : IAnalyticsService, IDisposable
{
    public const string Name = "analytics.log";
    public const string OldName = "analytics.old.log";
    public const int MostBytes = 512 * 1024;

    // Some fifty events; what is lost with the power isn't worth more writing.
    private const int BatchLength = 4096;

    private readonly StringBuilder _lines = new();
    private Task _writing = Task.CompletedTask;
    private bool _hasFailed;

    public string Path { get; } = System.IO.Path.Combine(roots.Persistent, Name);

    public void DesignEvent(string name, float? value = null) => Add($"{name} {value}");

    public void ProgressionEvent(ProgressionStatus status, int? score, params ReadOnlySpan<string> parts) =>
        Add($"{status}:{string.Join(':', parts)} {score}");

    public void ResourceEvent(ResourceFlow flow, ResourceCurrency currency, float amount, ResourceAnalytics.ItemType itemType, string itemId) =>
        Add($"{flow}:{currency}:{itemType}:{itemId} {amount}");

    public void AdEvent(AdAction action, AdType adType, string sdkName, string placement, NoAdReason? noAdReason = null) =>
        Add($"{action}:{adType}:{sdkName}:{placement} {noAdReason}");

    /// <summary>Done when everything reported so far is in the file.</summary>
    public Task Flush()
    {
        if (_lines.Length > 0)
        {
            var text = _lines.ToString();
            _lines.Clear();
            _writing = _writing.ContinueWith(_ => Write(text), TaskScheduler.Default);
        }

        return _writing;
    }

    public void Dispose() => Flush().Wait();

    private void Add(FormattableString report)
    {
        _lines.Append(CultureInfo.InvariantCulture, $"{clock.Now:s} ").Append(report.ToString(CultureInfo.InvariantCulture).TrimEnd()).Append('\n');
        if (_lines.Length >= BatchLength)
        {
            Flush();
        }
    }

    private void Write(string text)
    {
        try
        {
            Directory.CreateDirectory(roots.Persistent);
            if (new FileInfo(Path) is { Exists: true, Length: > MostBytes })
            {
                File.Move(Path, System.IO.Path.Combine(roots.Persistent, OldName), overwrite: true);
            }

            File.AppendAllText(Path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
            {
                _hasFailed = true;
                log.Warning($"The reports can't be written: {error.Message}");
            }
        }
    }
}
