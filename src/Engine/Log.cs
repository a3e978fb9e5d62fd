namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
    Exception,
}

public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Error);

/// <summary>What the run has to say. Others can listen: the game shows its error window from here.</summary>
public sealed class Log
{
    private TextWriter? _output;
    private readonly Lock _gate = new();

    public Log(TextWriter? output = null) => _output = output;

    /// <summary>Told of every entry, on the thread that wrote it.</summary>
    public event Action<LogEntry>? Written;

    public void Info(string message) => Write(new LogEntry(LogLevel.Info, message, null));

    public void Warning(string message) => Write(new LogEntry(LogLevel.Warning, message, null));

    public void Error(string message) => Write(new LogEntry(LogLevel.Error, message, null));

    public void Exception(Exception error, object? from = null)
    {
        var where = from switch
        {
            Component { IsDestroyed: false } part => $"{part.GetType().Name} of '{part.Object.Path}': ",
            SceneObject o => $"'{o.Path}': ",
            null => "",
            _ => $"{from.GetType().Name}: ",
        };
        Write(new LogEntry(LogLevel.Exception, where + error.Message, error));
    }

    private void Write(LogEntry entry)
    {
        lock (_gate)
        {
            try
            {
                _output?.WriteLine(entry.Level == LogLevel.Info ? entry.Message : $"{entry.Level}: {entry.Message}");
                if (entry.Error is not null)
                {
                    _output?.WriteLine(entry.Error.ToString());
                }
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException or UnauthorizedAccessException)
            {
                // A full disk, a closed terminal or no output at all: the game has better things to do than to talk.
                _output = null;
            }
        }

        Written?.Invoke(entry);
    }
}
