namespace GoldenApples.Save;

/// <summary>A save record in several copies, such as one for each level and mode. All are kept in memory.</summary>
public abstract class MultiStorageDataHolder<T>(ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider)
    : DataHolder<T>(localDataProvider)
{
    private const string Backup = "2";

    private readonly Dictionary<string, T> _cache = [];
    private readonly HashSet<string> _changedWhileLoading = [];

    /// <summary>Whether every copy is written twice, for what the player would miss most.</summary>
    protected virtual bool HasBackup => false;

    /// <inheritdoc cref="SingleStorageDataHolder{T}.LoadAll"/>
    public override async Task LoadAll()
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

        EndLoading();
    }

    public override async Task SaveAll()
    {
        foreach (var info in GetDataStorageInfos())
        {
            await Storage.Save(_cache[GetCacheKey(info.postfix, info.pathType)], info.pathType, info.postfix);
        }
    }

    /// <summary>The record in memory; an error for a copy that was neither listed nor saved in this run.</summary>
    protected T Load(PathType pathType, string? postfix) => _cache.TryGetValue(GetCacheKey(postfix, pathType), out var record)
        ? record
        : throw new InvalidOperationException($"No such data to load: {pathType} / {postfix}");

    /// <summary>Changes the record in memory at once, and its file only if told to.</summary>
    protected Task Save(T data, PathType pathType, string? postfix, bool saveToFile)
    {
        Keep(data, pathType, postfix);
        if (!saveToFile)
        {
            return Task.CompletedTask;
        }

        var main = Storage.Save(data, pathType, postfix);
        return HasBackup ? Task.WhenAll(main, Storage.Save(data, pathType, postfix + Backup)) : main;
    }

    protected void Delete(PathType pathType, string? postfix)
    {
        Keep(CreateDefault(), pathType, postfix);
        Storage.Delete<T>(pathType, postfix);
        if (HasBackup)
        {
            Storage.Delete<T>(pathType, postfix + Backup);
        }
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
        var isDamaged = false;
        foreach (var copy in HasBackup ? [postfix, postfix + Backup] : new[] { postfix })
        {
            try
            {
                if (Storage.Exist<T>(pathType, copy))
                {
                    return await Storage.Load<T>(pathType, copy);
                }
            }
            catch (InvalidDataException)
            {
                // Set aside; the next copy serves.
                isDamaged = true;
            }
        }

        IsLost |= isDamaged;
        return CreateDefault();
    }
}
