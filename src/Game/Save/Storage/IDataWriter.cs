namespace GoldenApples.Save;

/// <summary>Whole files by a path that begins with a slash. Operations on one file happen in the order of the calls.</summary>
public interface IDataWriter
{
    Task WriteAllBytes(string path, byte[] binaryData, PathType pathType);

    /// <summary>Writes UTF-8 with a byte-order mark.</summary>
    Task WriteAllText(string path, string text, PathType pathType);

    Task<byte[]> ReadAllBytes(string path, PathType pathType);

    /// <summary>A missing file gives the empty text and a log entry.</summary>
    Task<string> ReadAllText(string path, PathType pathType);
}

public interface ILocalDataWriter : IDataWriter
{
    void CreateDirectory(string path, PathType pathType);

    void DeleteDirectory(string path, PathType pathType);

    Task Delete(string path, PathType pathType);

    bool DirectoryExists(string path, PathType pathType);

    /// <summary>Whether the file is there once the writes and deletions asked for so far are done.</summary>
    bool FileExists(string path, PathType pathType);

    string[] GetFiles(string path, PathType pathType);

    FileInfo[] GetFileInfos(string path, PathType pathType);

    /// <summary>Names without extension of the files that match a pattern with * and ?.</summary>
    string[] GetFileNames(string path, string filter, PathType pathType);

    /// <summary>
    /// Reads and parses a file beside the frame loop. If <paramref name="parse"/> throws
    /// <see cref="InvalidDataException"/>, the file is set aside as damaged; no other failure touches it.
    /// </summary>
    Task<T> Read<T>(string path, PathType pathType, Func<byte[], T> parse);

    /// <summary>What was written and deleted since the last call reaches the disk as one: all of it or nothing.</summary>
    void EndFrame();

    /// <summary>Done when everything asked for so far is.</summary>
    Task Flush();
}
