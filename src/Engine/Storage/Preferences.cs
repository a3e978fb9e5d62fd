/*
 * Keeps string values in a sorted dictionary, read once by the constructor and written back as one
 * JSON file. Setters and deletions only mark a change; Update, called once a frame, or Flush then
 * starts a write on a pool thread. One write runs at a time: both look at the last task before
 * they start another, and its result tells whether the content reached the disk. Without a path
 * everything works in memory alone.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive a run, by key. Written with the next frame after a change, and by <see cref="Flush"/>.</summary>
public sealed class Preferences
{
    // A slider on its way changes every frame; the disk needs to hear of it four times a second.
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.25);

    // A full disk takes its time to empty.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private readonly string? _path;
    private readonly Log _log;
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);
    private bool _changed;
    /// <summary>
    /// Starts as a finished success, so the first Update or Flush has nothing to wait for or
    /// repeat.
    /// </summary>
    private Task<bool> _writing = Task.FromResult(true);
    private long _lastWrite;

    /// <param name="path">The file, or null to keep the values in memory only.</param>
    public Preferences(string? path, Log log)
    {
        _path = path;
        _log = log;
        if (path is null || !File.Exists(path))
        {
            return;
        }

        try
        {
            Read(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Without a path no later write can replace a file whose content was never seen. This
            // also covers a damaged file that can't be moved aside.
            _path = null;
            log.Error($"The preferences can't be read, so this run leaves them alone: {error.Message}");
        }
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetString(string key, string fallback = "") => _values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(_values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    /// <summary>
    /// Text such as "NaN" parses, but gives the fallback like a missing key.
    /// </summary>
    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(_values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value)
            ? value
            : fallback;

    public void Set(string key, string value)
    {
        // Setting the same value every frame causes no write.
        if (!_values.TryGetValue(key, out var old) || old != value)
        {
            _values[key] = value;
            _changed = true;
        }
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => _changed |= _values.Remove(key);

    public void DeleteAll()
    {
        _changed |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>Returns when everything is on the disk.</summary>
    public void Flush()
    {
        // The single | matters: it waits for a running write even when there are changes, so two
        // writes never share the same ".new" file.
        if (_changed | !_writing.Result)
        {
            Write();
            _writing.Wait();
        }
    }

    /// <summary>Once a frame: writes what has changed, without holding the frame.</summary>
    internal void Update()
    {
        // A failed write is repeated after Patience even without a new change, because Write has
        // already cleared the mark.
        if (_writing.IsCompleted && (_writing.Result ? _changed && Elapsed >= Pause : Elapsed >= Patience))
        {
            Write();
        }
    }

    private TimeSpan Elapsed => Stopwatch.GetElapsedTime(_lastWrite);

    private void Write()
    {
        _changed = false;
        if (_path is null)
        {
            return;
        }

        _lastWrite = Stopwatch.GetTimestamp();
        // Serialized before the task starts, so the pool thread never touches the dictionary while
        // the game changes it.
        var content = JsonSerializer.SerializeToUtf8Bytes(_values);
        _writing = Task.Run(() =>
        {
            try
            {
                Folders.WriteWhole(_path, content);
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                _log.Error($"The preferences can't be written: {error.Message}");
                return false;
            }
        });
    }

    private void Read(string path)
    {
        var content = File.ReadAllBytes(path);
        try
        {
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string?>>(content) ?? [])
            {
                if (value is not null)
                {
                    _values[key] = value;
                }
            }
        }
        catch (JsonException error)
        {
            // Moved away so that the next write doesn't replace it; an older ".damaged" file is
            // lost.
            File.Move(path, path + ".damaged", overwrite: true);
            _log.Warning($"The preferences were damaged and begin anew; the old file is kept beside them: {error.Message}");
        }
    }
}
