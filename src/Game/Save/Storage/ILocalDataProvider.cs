namespace GoldenApples.Save;

/// <summary>
/// Save records by their type. A record's file is named after its type and a postfix, so renaming the type loses it.
/// </summary>
public interface ILocalDataProvider
{
    /// <summary>Writes the record as it is at the time of the call.</summary>
    Task Save<T>(T obj, PathType pathType, string? postfix = null);

    /// <summary>The record, or its default when there is none. A file that can't be read fails the task and stays.</summary>
    Task<T> Load<T>(PathType pathType, string? postfix = null);

    bool Exist<T>(PathType pathType, string? postfix = null);

    void Delete<T>(PathType pathType, string? postfix = null);

    string GetPath<T>(string? postfix = null);
}
