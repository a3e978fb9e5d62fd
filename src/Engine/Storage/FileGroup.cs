using System.Diagnostics;
using System.Runtime.ExceptionServices;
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

    // Virus scanners and backup tools hold files for a moment.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(25);

    /// <summary>What can't take its place now does so with the next group, or at the next start.</summary>
    /// <param name="files">New contents by path below the folder; null deletes.</param>
    public static void Replace(string folder, IReadOnlyDictionary<string, byte[]?> files)
    {
        if (files.Keys.FirstOrDefault(path => !IsBelow(folder, path)) is { } stray)
        {
            throw new ArgumentException($"'{stray}' doesn't lie below {folder}", nameof(files));
        }

        // Half a content beside its place must not count.
        var list = ReadList(folder).Where(f => !files.ContainsKey(f.Key)).ToDictionary();
        WriteList(folder, list);
        var clock = Stopwatch.StartNew();
        foreach (var (path, content) in files)
        {
            if (content is not null)
            {
                Patiently(clock, () => Folders.Prepare(Path.Combine(folder, path), content));
            }

            list[path] = content is not null;
        }

        if (list.Count > 1)
        {
            WriteList(folder, list);
        }

        Settle(folder, list, files.ContainsKey);
    }

    /// <summary>Ends what a killed program had begun. To be called before anything is read.</summary>
    public static void Finish(string folder) => Settle(folder, ReadList(folder), static _ => true);

    private static void Settle(string folder, Dictionary<string, bool> files, Func<string, bool> isWanted)
    {
        var clock = Stopwatch.StartNew();
        var left = new Dictionary<string, bool>();
        Exception? failure = null;
        foreach (var (path, stays) in files)
        {
            try
            {
                Patiently(clock, () => Settle(Path.Combine(folder, path), stays));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                left[path] = stays;
                failure ??= isWanted(path) ? error : null;
            }
        }

        WriteList(folder, left);
        if (failure is not null)
        {
            ExceptionDispatchInfo.Throw(failure);
        }
    }

    private static void Settle(string place, bool stays)
    {
        if (stays)
        {
            Folders.Accept(place);
        }
        else if (File.Exists(place))
        {
            File.Delete(place);
        }
    }

    private static void Patiently(Stopwatch clock, Action operation)
    {
        while (true)
        {
            try
            {
                operation();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && clock.Elapsed < Patience)
            {
                Thread.Sleep(Pause);
            }
        }
    }

    /// <summary>A list that can't be read counts as empty: else nothing could ever be replaced again.</summary>
    private static Dictionary<string, bool> ReadList(string folder)
    {
        var list = Path.Combine(folder, ListName);
        if (!File.Exists(list))
        {
            return [];
        }

        try
        {
            byte[] content = [];
            Patiently(Stopwatch.StartNew(), () => content = File.ReadAllBytes(list));
            return JsonSerializer.Deserialize<Dictionary<string, bool>>(content)?.Where(f => IsBelow(folder, f.Key)).ToDictionary() ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    private static void WriteList(string folder, Dictionary<string, bool> files)
    {
        var list = Path.Combine(folder, ListName);
        if (files.Count > 0)
        {
            Folders.WriteWhole(list, JsonSerializer.SerializeToUtf8Bytes(files));
        }
        else if (File.Exists(list))
        {
            File.Delete(list);
        }
    }

    private static bool IsBelow(string folder, string path) =>
        !path.Contains('\0', StringComparison.Ordinal)
        && Path.GetFullPath(Path.Combine(folder, path))
            .StartsWith(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
