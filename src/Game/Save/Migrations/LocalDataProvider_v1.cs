namespace GoldenApples.Save;

/// <summary>The records of the version before this one: plain text, beside the present ones.</summary>
public sealed class LocalDataProvider_v1(ILocalDataWriter localDataWriter) : ILocalDataProvider
{
    private const string PathFolder = "AppData";

    public Task Save<T>(T obj, PathType pathType, string? postfix = null) =>
        localDataWriter.WriteAllText(GetPath<T>(postfix), RecordJson.Write(obj), pathType);

    /// <exception cref="InvalidDataException">The file is damaged. It was set aside.</exception>
    public Task<T> Load<T>(PathType pathType, string? postfix = null) =>
        localDataWriter.Read(GetPath<T>(postfix), pathType, content => RecordJson.ReadOld<T>(LocalDataWriter.TextOf(content)));

    public bool Exist<T>(PathType pathType, string? postfix = null) => localDataWriter.FileExists(GetPath<T>(postfix), pathType);

    public void Delete<T>(PathType pathType, string? postfix = null)
    {
        if (Exist<T>(pathType, postfix))
        {
            _ = localDataWriter.Delete(GetPath<T>(postfix), pathType);
        }
    }

    public string GetPath<T>(string? postfix = null) => $"/{PathFolder}/{typeof(T).Name}{postfix}.json";
}
