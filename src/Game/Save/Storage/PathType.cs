namespace GoldenApples.Save;

/// <summary>The roots that relative paths begin at. Everything saved lies under <see cref="Persistent"/>.</summary>
public enum PathType
{
    Persistent = 0,
    Cash = 1,
    Streaming = 2,
    Application = 3,
    Console = 4,
}

/// <summary>Where each root lies on this machine, without a separator at the end.</summary>
public sealed record StorageRoots(string Persistent, string Cash, string Streaming, string Application, string Console)
{
    /// <param name="path">Begins with a slash.</param>
    public string FullPath(string path, PathType pathType) => pathType switch
    {
        PathType.Persistent => Persistent,
        PathType.Cash => Cash,
        PathType.Streaming => Streaming,
        PathType.Application => Application,
        PathType.Console => Console,
        _ => throw new ArgumentOutOfRangeException(nameof(pathType), pathType, null),
    } + path;
}
