namespace GoldenApples.Save;

public enum DataFormatType
{
    /// <summary>Plain text, for the player to read and change.</summary>
    Json = 0,
    ProtectedWithDeviceId = 1,

    /// <summary>As <see cref="ProtectedWithDeviceId"/> until a user id is known.</summary>
    ProtectedWithUserId = 2,
}

public readonly record struct DataFormatInfo(DataFormatType formatType);

public interface IDataFormatHolder
{
    DataFormatInfo GetDataFormatInfo<T>();

    DataFormatInfo GetDataFormatInfo(Type type);
}

/// <summary>Which record is written how. A record that isn't listed can't be saved.</summary>
public sealed class DataFormatHolder(IReadOnlyDictionary<Type, DataFormatInfo> formatInfos) : IDataFormatHolder
{
    public DataFormatInfo GetDataFormatInfo<T>() => GetDataFormatInfo(typeof(T));

    public DataFormatInfo GetDataFormatInfo(Type type) => formatInfos.TryGetValue(type, out var info)
        ? info
        : throw new InvalidOperationException("Unknow data format info for " + type.FullName);
}
