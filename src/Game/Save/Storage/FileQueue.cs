using Engine;

namespace GoldenApples.Save;

/// <summary>
/// The operations on one file, on worker threads, one at a time and in the order of the calls. A failed one doesn't
/// touch those after it.
/// </summary>
internal sealed class FileQueue(string path)
{
    // Virus scanners and backup tools hold files for a moment.
    private const int Tries = 8;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(25);

    private readonly Lock _gate = new();
    private Task _last = Task.CompletedTask;
    private WaitingWrite? _waiting;
    private bool _leavesFile;

    /// <summary>Whether the file will be there once everything asked for so far is done.</summary>
    public bool Exists
    {
        get
        {
            lock (_gate)
            {
                return _last.IsCompleted ? File.Exists(path) : _leavesFile;
            }
        }
    }

    public Task Idle
    {
        get
        {
            lock (_gate)
            {
                return _last;
            }
        }
    }

    /// <summary>Replaces the file whole or not at all. A write that hasn't begun takes over the newer content.</summary>
    public Task Write(byte[] content)
    {
        lock (_gate)
        {
            if (_waiting is null)
            {
                var write = new WaitingWrite();
                write.Done = Add(leavesFile: true, () =>
                {
                    Retry(() => Folders.WriteWhole(path, Begin(write)));
                    return true;
                });
                // Adding ends what could wait before.
                _waiting = write;
            }

            _waiting.Content = content;
            return _waiting.Done;
        }
    }

    /// <summary>
    /// Reads and parses the file. One that <paramref name="parse"/> refuses as <see cref="InvalidDataException"/> is
    /// damaged and set aside under another name, in the same turn, so that no newer write can be meant.
    /// </summary>
    public Task<T> Read<T>(Func<byte[], T> parse) => Add(Exists, () =>
    {
        var content = Retry(() => File.ReadAllBytes(path));
        try
        {
            return parse(content);
        }
        catch (InvalidDataException)
        {
            try
            {
                File.Move(path, path + ".damaged", overwrite: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Where nothing can be moved, nothing gets lost either.
            }

            throw;
        }
    });

    public Task Delete() => Add(leavesFile: false, () =>
    {
        Retry(() =>
        {
            if (File.Exists(path))
            {
                File.Delete(path);
            }
        });
        return true;
    });

    private Task<T> Add<T>(bool leavesFile, Func<T> operation)
    {
        lock (_gate)
        {
            _waiting = null;
            _leavesFile = leavesFile;
            var next = _last.ContinueWith(_ => operation(), TaskScheduler.Default);
            _last = next;
            return next;
        }
    }

    private byte[] Begin(WaitingWrite write)
    {
        lock (_gate)
        {
            if (_waiting == write)
            {
                _waiting = null;
            }

            return write.Content;
        }
    }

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

    private sealed class WaitingWrite
    {
        public byte[] Content { get; set; } = [];

        public Task Done { get; set; } = Task.CompletedTask;
    }
}
