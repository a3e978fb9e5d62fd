/*
 * Turns a postfix and root into the text that MultiStorageDataHolder uses as its key in memory.
 */
using System.Security.Cryptography;
using System.Text;

namespace GoldenApples.Save;

public interface IFilenameHashProvider
{
    /// <summary>A text for a copy's postfix and root, made once a run.</summary>
    string GetHash(string? path, PathType pathType);
}

public sealed class FilenameHashProvider : IFilenameHashProvider
{
    private readonly Dictionary<CacheKey, string> _cache = [];

    public string GetHash(string? path, PathType pathType)
    {
        var key = new CacheKey(path, pathType);
        return _cache.TryGetValue(key, out var hash) ? hash : _cache[key] = GenerateHash(path, pathType);
    }

    /// <summary>
    /// Hashes the root's name followed by the path, such as Persistent2 for postfix 2; a null path
    /// gives the same text as an empty one.
    /// </summary>
    private static string GenerateHash(string? path, PathType pathType) =>
        BitConverter.ToString(MD5.HashData(Encoding.UTF8.GetBytes(pathType + path)));

    private readonly record struct CacheKey(string? Path, PathType PathType);
}
