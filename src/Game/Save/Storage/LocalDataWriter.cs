/*
 * Passes file operations on to one queue per root, under names relative to that root. Reads,
 * writes, deletions and the question whether a file exists go through the queue, which keeps them
 * in order. Directory operations and listings go straight to the disk instead, so they may not
 * show changes that are still waiting. EndFrame, Flush and Dispose reach the queues of all roots,
 * which this class creates and owns.
 */
using System.Text;
using Engine;

namespace GoldenApples.Save;

public sealed class LocalDataWriter(StorageRoots roots, Log log) : ILocalDataWriter, IDisposable
{
    private static readonly UTF8Encoding MarkedUtf8 = new(encoderShouldEmitUTF8Identifier: true);

    /// <summary>
    /// Made for each PathType at construction, so looking up a defined value can't miss. The empty
    /// path gives the root itself.
    /// </summary>
    private readonly Dictionary<PathType, FileQueue> _queues = Enum.GetValues<PathType>().ToDictionary(t => t, t => new FileQueue(roots.FullPath("", t)));

    public Task WriteAllBytes(string path, byte[] binaryData, PathType pathType) =>
        _queues[pathType].Change(Name(path), binaryData);

    /// <summary>
    /// GetBytes doesn't emit the mark, even from an encoding that is set to have one, so it is put
    /// in front by hand.
    /// </summary>
    public Task WriteAllText(string path, string text, PathType pathType) =>
        WriteAllBytes(path, [.. MarkedUtf8.Preamble, .. MarkedUtf8.GetBytes(text)], pathType);

    public Task<byte[]> ReadAllBytes(string path, PathType pathType) => Read(path, pathType, content => content);

    /// <summary>
    /// Only a missing file gives the empty text; one that exists and can't be read still fails the
    /// task.
    /// </summary>
    public Task<string> ReadAllText(string path, PathType pathType) =>
        FileExists(path, pathType) ? Read(path, pathType, TextOf) : Task.FromResult(Missing(path, pathType, ""));

    public Task<T> Read<T>(string path, PathType pathType, Func<byte[], T> parse) => _queues[pathType].Read(Name(path), parse);

    /// <summary>
    /// Null in place of content asks the queue for a deletion.
    /// </summary>
    public Task Delete(string path, PathType pathType) => _queues[pathType].Change(Name(path), null);

    public bool FileExists(string path, PathType pathType) => _queues[pathType].Exists(Name(path));

    public bool DirectoryExists(string path, PathType pathType) => Directory.Exists(roots.FullPath(path, pathType));

    public void CreateDirectory(string path, PathType pathType) =>
        Try(() => Directory.CreateDirectory(roots.FullPath(path, pathType)));

    /// <summary>
    /// A directory that isn't there raises an IOException too, so it ends as a log entry.
    /// </summary>
    public void DeleteDirectory(string path, PathType pathType) =>
        Try(() => Directory.Delete(roots.FullPath(path, pathType), recursive: true));

    public string[] GetFiles(string path, PathType pathType) => DirectoryExists(path, pathType)
        ? Directory.GetFiles(roots.FullPath(path, pathType))
        : Missing<string[]>(path, pathType, []);

    public FileInfo[] GetFileInfos(string path, PathType pathType) =>
        [.. GetFiles(path, pathType).Select(file => new FileInfo(file))];

    /// <summary>
    /// Only the last extension goes: "Wallet2.data" gives "Wallet2".
    /// </summary>
    public string[] GetFileNames(string path, string filter, PathType pathType) => DirectoryExists(path, pathType)
        ? [.. Directory.GetFiles(roots.FullPath(path, pathType), filter).Select(file => Path.GetFileNameWithoutExtension(file))]
        : Missing<string[]>(path, pathType, []);

    public void EndFrame()
    {
        foreach (var queue in _queues.Values)
        {
            queue.EndFrame();
        }
    }

    /// <summary>
    /// Waits for all queues even if one fails, and fails only then.
    /// </summary>
    public Task Flush() => Task.WhenAll(_queues.Values.Select(queue => queue.Flush()));

    /// <summary>Nothing that was saved before the end gets lost: this waits for the last write.</summary>
    public void Dispose()
    {
        foreach (var queue in _queues.Values)
        {
            queue.Dispose();
        }
    }

    /// <summary>The text of a file, without its byte-order mark.</summary>
    public static string TextOf(byte[] content) =>
        Encoding.UTF8.GetString(content.AsSpan().StartsWith(MarkedUtf8.Preamble) ? content.AsSpan(3) : content);

    /// <summary>
    /// "/AppData/Wallet.data" becomes "AppData/Wallet.data". Every file name given to a queue
    /// passes through here, so that a write and a later read mean the same entry.
    /// </summary>
    private static string Name(string path) => path.TrimStart('/');

    private T Missing<T>(string path, PathType pathType, T instead)
    {
        log.Error("The specified path does not exist: " + roots.FullPath(path, pathType));
        return instead;
    }

    /// <summary>
    /// Disk errors stop here and the caller isn't told; other exceptions pass through.
    /// </summary>
    private void Try(Action operation)
    {
        try
        {
            operation();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log.Error(error.Message);
        }
    }
}
