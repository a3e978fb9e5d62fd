using GoldenApples.Save.Storage;

namespace GoldenApples.Save.Holders;

/// <summary>A save record in several copies, such as one for each level and mode. All are kept in memory.</summary>
public abstract class MultiStorageDataHolder<T>(ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider)
    : IDataHolder
{
    private readonly Dictionary<string, T> _cache = [];
    private readonly HashSet<string> _changedWhileLoading = [];

    private event Action<IDataHolder>? Loaded;

    public bool IsInit { get; private set; }

    public abstract IEnumerable<DataStorageInfo> GetDataStorageInfos();

    /// <inheritdoc cref="SingleStorageDataHolder{T}.LoadAll"/>
    public async Task LoadAll()
    {
        _changedWhileLoading.Clear();
        foreach (var info in GetDataStorageInfos())
        {
            var record = await Load(info.postfix, info.pathType);
            var key = GetCacheKey(info.postfix, info.pathType);
            if (!_changedWhileLoading.Contains(key))
            {
                _cache[key] = record;
            }
        }

        IsInit = true;
        Loaded?.Invoke(this);
    }

    public async Task SaveAll()
    {
        foreach (var info in GetDataStorageInfos())
        {
            await localDataProvider.Save(_cache[GetCacheKey(info.postfix, info.pathType)], info.pathType, info.postfix);
        }
    }

    public string GetPath(string? postfix) => localDataProvider.GetPath<T>(postfix);

    public void CallOnInit(Action<IDataHolder> callback)
    {
        Loaded += callback;
        if (IsInit)
        {
            callback(this);
        }
    }

    public void Unregister(Action<IDataHolder> callback) => Loaded -= callback;

    protected abstract T CreateDefault();

    /// <summary>The record in memory; an error for a copy that was neither listed nor saved in this run.</summary>
    protected T Load(PathType pathType, string? postfix) => _cache.TryGetValue(GetCacheKey(postfix, pathType), out var record)
        ? record
        : throw new InvalidOperationException($"No such data to load: {pathType} / {postfix}");

    /// <summary>Changes the record in memory at once, and its file only if told to.</summary>
    protected Task Save(T data, PathType pathType, string? postfix, bool saveToFile)
    {
        Keep(data, pathType, postfix);
        return saveToFile ? localDataProvider.Save(data, pathType, postfix) : Task.CompletedTask;
    }

    protected void Delete(PathType pathType, string? postfix)
    {
        Keep(CreateDefault(), pathType, postfix);
        localDataProvider.Delete<T>(pathType, postfix);
    }

    private void Keep(T data, PathType pathType, string? postfix)
    {
        var key = GetCacheKey(postfix, pathType);
        _cache[key] = data;
        _changedWhileLoading.Add(key);
    }

    private string GetCacheKey(string? path, PathType pathType) => filenameHashProvider.GetHash(path, pathType);

    private async Task<T> Load(string? postfix, PathType pathType)
    {
        if (!localDataProvider.Exist<T>(pathType, postfix))
        {
            return CreateDefault();
        }

        try
        {
            return await localDataProvider.Load<T>(pathType, postfix);
        }
        catch (InvalidDataException)
        {
            return CreateDefault();
        }
    }
}
