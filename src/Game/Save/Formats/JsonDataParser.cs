/*
 * Keeps save records as plain JSON text: RecordJson converts them, and the local data writer
 * handles the files and turns their bytes back into text.
 */
namespace GoldenApples.Save;

public sealed class JsonDataParser(ILocalDataWriter localDataWriter) : IDataParser
{
    public bool IsSupported(DataFormatType formatType) => formatType == DataFormatType.Json;

    public Task Serialize<T>(T obj, string path, PathType pathType) =>
        localDataWriter.WriteAllText(path, RecordJson.Write(obj), pathType);

    public Task<T> Deserialize<T>(string path, PathType pathType) =>
        localDataWriter.Read(path, pathType, content => RecordJson.Read<T>(LocalDataWriter.TextOf(content)));
}
