using System.Collections.Concurrent;
using System.Text;

namespace Engine;

/// <summary>The game's files by path below one folder, with forward slashes. Safe to use from loading threads.</summary>
public sealed class Assets(string folder, Log log)
{
    private readonly ConcurrentDictionary<(Type, string), Lazy<object?>> _kept = new();

    public string Folder { get; } = Path.GetFullPath(folder);

    /// <summary>The folder "assets" beside the program, or above it in a source tree; null if there is none.</summary>
    public static string? FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            // Somebody else's folder may have the same name.
            var candidate = Path.Combine(at.FullName, "assets");
            if (Directory.Exists(Path.Combine(candidate, "shaders")))
            {
                return candidate;
            }
        }

        return null;
    }

    public bool Exists(string path) => File.Exists(PathOf(path));

    public string PathOf(string path) => Path.Combine(Folder, path);

    /// <summary>The content, or null after a log entry that names the file and what wanted it.</summary>
    public byte[]? ReadBytes(string path, string wantedBy)
    {
        try
        {
            return File.ReadAllBytes(PathOf(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log.Error($"Can't read '{path}', wanted by {wantedBy}: {error.Message}");
            return null;
        }
    }

    public string? ReadText(string path, string wantedBy) =>
        ReadBytes(path, wantedBy) is { } bytes ? new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd() : null;

    /// <summary>Paths of all files below a folder with an ending such as ".json", sorted.</summary>
    public IReadOnlyList<string> List(string below, string ending)
    {
        var root = PathOf(below);
        return !Directory.Exists(root)
            ? []
            : [.. Directory.EnumerateFiles(root, "*" + ending, SearchOption.AllDirectories)
                .Select(f => Path.GetRelativePath(Folder, f).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)];
    }

    /// <summary>Loads once and keeps: the same path and type give the same object.</summary>
    public T? Keep<T>(string path, Func<string, T?> load)
        where T : class =>
        (T?)_kept.GetOrAdd((typeof(T), path), key => new Lazy<object?>(() => load(key.Item2))).Value;
}
