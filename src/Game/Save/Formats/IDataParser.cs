namespace GoldenApples.Save;

/// <summary>A file format of save records.</summary>
public interface IDataParser
{
    bool IsSupported(DataFormatType formatType);

    /// <summary>Writes the record as it is at the time of the call.</summary>
    Task Serialize<T>(T obj, string path, PathType pathType);

    Task<T> Deserialize<T>(string path, PathType pathType);
}
