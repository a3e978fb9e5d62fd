using Engine;

namespace GoldenApples.Save;

/// <summary>
/// The operations on the files of one folder, on worker threads, one at a time and in the order of the calls. Whatever
/// changes within one frame reaches the disk as one, all or nothing: no kill comes between a price and its goods. A failed
/// operation doesn't touch those after it, but what it should have written is kept: with the next changes, every few seconds and
/// at the end it is tried again.
/// </summary>
internal sealed class FileQueue : IDisposable
{
    // Virus scanners and backup tools hold files for a moment.
    private const int Tries = 8;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(25);

    // A full disk takes its time to empty.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private readonly string _folder;
    private readonly Lock _gate = new();
    private readonly Dictionary<string, bool> _expected = [];

    // Only operations touch it, and they come one at a time.
    private Dictionary<string, byte[]?> _unwritten = [];
    private Dictionary<string, byte[]?> _changes = [];
    private TaskCompletionSource _changed = new();
    private Task _last;
    private Task _lastGroup = Task.CompletedTask;
    private bool _isPatient;
    private bool _hasFrames;
    private bool _isClosed;

    public FileQueue(string folder)
    {
        _folder = folder;
        _last = Task.Run(() => FileGroup.Finish(folder));
    }

    /// <summary>Done when everything asked for so far is.</summary>
    public Task Flush()
    {
        lock (_gate)
        {
            Begin();
            return Add(TryAgain);
        }
    }

    /// <summary>Writes the last changes. Another run may come after this.</summary>
    public void Dispose()
    {
        Flush().Wait();
        lock (_gate)
        {
            _isClosed = true;
        }
    }

    /// <summary>
    /// Sends what has changed since the last call on its way. Before the first call there are no frames, and every change
    /// goes at once.
    /// </summary>
    public void EndFrame()
    {
        lock (_gate)
        {
            _hasFrames = true;
            // A slow disk gets fewer and newer changes.
            if (_lastGroup.IsCompleted)
            {
                Begin();
            }
        }
    }

    /// <summary>Whether the file will be there once everything asked for so far is done.</summary>
    public bool Exists(string path)
    {
        lock (_gate)
        {
            if (_changes.Count == 0 && _last.IsCompleted)
            {
                _expected.Clear();
            }

            return _expected.TryGetValue(path, out var exists) ? exists : File.Exists(PlaceOf(path));
        }
    }

    /// <summary>Replaces the file whole or not at all; null deletes it. A newer content takes the place of one that waits.</summary>
    public Task Change(string path, byte[]? content)
    {
        lock (_gate)
        {
            _changes[path] = content;
            _expected[path] = content is not null;
            var done = _changed.Task;
            if (!_hasFrames)
            {
                Begin();
            }

            return done;
        }
    }

    /// <summary>
    /// Reads and parses the file. One that <paramref name="parse"/> refuses as <see cref="InvalidDataException"/> is
    /// damaged and set aside under another name, in the same turn, so that no newer write can be meant.
    /// </summary>
    public Task<T> Read<T>(string path, Func<byte[], T> parse)
    {
        lock (_gate)
        {
            Begin();
            return Add(() => ReadNow(PlaceOf(path), parse));
        }
    }

    private static T ReadNow<T>(string place, Func<byte[], T> parse)
    {
        var content = Retry(() => File.ReadAllBytes(place));
        try
        {
            return parse(content);
        }
        catch (InvalidDataException)
        {
            try
            {
                SetAside(place);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Where nothing can be moved, nothing gets lost either.
            }

            throw;
        }
    }

    /// <summary>What was set aside before stays: it may be the better one.</summary>
    private static void SetAside(string place)
    {
        var aside = place + ".damaged";
        for (var i = 2; File.Exists(aside); i++)
        {
            aside = $"{place}.damaged{i}";
        }

        File.Move(place, aside);
    }

    private void Begin()
    {
        if (_changes.Count > 0)
        {
            Send();
        }
    }

    private void Send()
    {
        var (changes, done) = (_changes, _changed);
        (_changes, _changed) = ([], new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
        _lastGroup = Add(() =>
        {
            try
            {
                Write(changes);
                done.SetResult();
            }
            catch (Exception error)
            {
                done.SetException(error);
            }

            return true;
        });
    }

    /// <summary>Takes along what couldn't be written before, unless that is what can't be written now either.</summary>
    private void Write(Dictionary<string, byte[]?> changes)
    {
        if (_unwritten.Count > 0)
        {
            var all = new Dictionary<string, byte[]?>(_unwritten);
            foreach (var (path, content) in changes)
            {
                all[path] = content;
                _unwritten.Remove(path);
            }

            if (TryWrite(all))
            {
                _unwritten = [];
                return;
            }
        }

        try
        {
            FileGroup.Replace(_folder, changes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            foreach (var (path, content) in changes)
            {
                _unwritten[path] = content;
            }

            TryLater();
            throw;
        }
    }

    /// <returns>True when nothing is left to be written.</returns>
    private bool TryAgain()
    {
        if (_unwritten.Count > 0 && TryWrite(_unwritten))
        {
            _unwritten = [];
        }

        TryLater();
        return _unwritten.Count == 0;
    }

    private void TryLater()
    {
        if (_unwritten.Count == 0 || _isPatient)
        {
            return;
        }

        _isPatient = true;
        _ = Task.Delay(Patience).ContinueWith(
            _ =>
            {
                lock (_gate)
                {
                    if (!_isClosed)
                    {
                        Add(() =>
                        {
                            _isPatient = false;
                            return TryAgain();
                        });
                    }
                }
            },
            TaskScheduler.Default);
    }

    private bool TryWrite(Dictionary<string, byte[]?> changes)
    {
        try
        {
            FileGroup.Replace(_folder, changes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private Task<T> Add<T>(Func<T> operation)
    {
        var next = _last.ContinueWith(_ => operation(), TaskScheduler.Default);
        _last = next;
        return next;
    }

    private string PlaceOf(string path) => Path.Combine(_folder, path);

    private static void Retry(Action operation) => Retry(() =>
    {
        operation();
        return true;
    });

    private static T Retry<T>(Func<T> operation)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return operation();
            }
            catch (Exception error) when (tries < Tries
                && error is UnauthorizedAccessException or IOException and not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
