using System.Reflection;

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

/// <summary>Says how a record is written. Without it, <see cref="DataFormatType.ProtectedWithUserId"/>.</summary>
[AttributeUsage(AttributeTargets.Struct | AttributeTargets.Class)]
public sealed class SavedAsAttribute(DataFormatType format) : Attribute
{
    public DataFormatType Format => format;
}

public sealed class DataFormatHolder : IDataFormatHolder
{
    public DataFormatInfo GetDataFormatInfo<T>() => GetDataFormatInfo(typeof(T));

    public DataFormatInfo GetDataFormatInfo(Type type) =>
        new(type.GetCustomAttribute<SavedAsAttribute>()?.Format ?? DataFormatType.ProtectedWithUserId);
}
