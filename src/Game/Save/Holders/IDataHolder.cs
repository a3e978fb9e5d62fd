namespace GoldenApples.Save;

/// <summary>Names one stored copy of a record.</summary>
public struct DataStorageInfo
{
    public string? postfix;
    public PathType pathType;
}

/// <summary>Keeps a feature's save record in memory. All are loaded once at the start.</summary>
public interface IDataHolder
{
    IEnumerable<DataStorageInfo> GetDataStorageInfos();

    Task LoadAll();

    Task SaveAll();

    string GetPath(string? postfix);

    /// <summary>There was a record, and no copy of it could be understood: it began anew.</summary>
    bool IsLost => false;

    /// <summary>Calls back after every load, and at once if the record is there already.</summary>
    void CallOnInit(Action<IDataHolder> callback);

    void Unregister(Action<IDataHolder> callback);
}
