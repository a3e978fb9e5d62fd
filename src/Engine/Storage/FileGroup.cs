using System.Text.Json;

namespace Engine;

/// <summary>
/// Replaces several files of one folder as one: wherever a program is killed meanwhile, all of them are old or, once
/// <see cref="Finish"/> has run, all of them are new.
/// </summary>
public static class FileGroup
{
    // New contents wait beside their places; from the moment this list exists, they count.
    private const string ListName = "unfinished.json";

    /// <param name="files">New contents by path below the folder; null deletes.</param>
    public static void Replace(string folder, IReadOnlyDictionary<string, byte[]?> files)
    {
        foreach (var (path, content) in files)
        {
            if (content is not null)
            {
                Folders.Prepare(Path.Combine(folder, path), content);
            }
        }

        if (files.Count > 1)
        {
            Folders.WriteWhole(Path.Combine(folder, ListName), JsonSerializer.SerializeToUtf8Bytes(files.ToDictionary(f => f.Key, f => f.Value is not null)));
        }

        Settle(folder, files.Select(f => (f.Key, f.Value is not null)));
    }

    /// <summary>Ends what a killed program had begun. To be called before anything is read.</summary>
    public static void Finish(string folder)
    {
        var list = Path.Combine(folder, ListName);
        if (File.Exists(list))
        {
            var files = JsonSerializer.Deserialize<Dictionary<string, bool>>(File.ReadAllBytes(list)) ?? [];
            Settle(folder, files.Where(f => IsBelow(folder, f.Key)).Select(f => (f.Key, f.Value)));
        }
    }

    private static void Settle(string folder, IEnumerable<(string Path, bool Stays)> files)
    {
        try
        {
            foreach (var (path, stays) in files)
            {
                var place = Path.Combine(folder, path);
                if (stays)
                {
                    Folders.Accept(place);
                }
                else if (File.Exists(place))
                {
                    File.Delete(place);
                }
            }
        }
        finally
        {
            // Also after a failure: by the next start, half a newer content could lie beside a place.
            File.Delete(Path.Combine(folder, ListName));
        }
    }

    private static bool IsBelow(string folder, string path) =>
        Path.GetFullPath(Path.Combine(folder, path)).StartsWith(Path.GetFullPath(folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
