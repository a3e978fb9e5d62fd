namespace GoldenApples.Save;

/// <summary>One save record with a backup copy. What is in memory counts; files follow.</summary>
public abstract class SingleStorageDataHolder<T>(ILocalDataProvider localDataProvider) : DataHolder<T>(localDataProvider)
    where T : struct
{
    /// <summary>Zero values until it is loaded. Changes reach the files only through <see cref="Save"/>.</summary>
    public T Data;

    private int _saves;

    protected virtual bool HasBackup => true;

    protected virtual string Postfix => "";

    protected virtual string BackupPostfix => "2";

    protected virtual PathType PathType => PathType.Persistent;

    public override IEnumerable<DataStorageInfo> GetDataStorageInfos()
    {
        yield return new DataStorageInfo { postfix = Postfix, pathType = PathType };
    }

    /// <summary>Fails, and leaves everything as it is, if there are files that can't be read at the moment.</summary>
    public override async Task LoadAll()
    {
        var saves = _saves;
        var record = await Load();
        if (saves == _saves)
        {
            Data = record;
        }

        EndLoading();
    }

    /// <summary>
    /// Both copies are on their way when this returns, so that closing the game can't come between them; each file is
    /// replaced whole or not at all.
    /// </summary>
    public Task Save(T data)
    {
        _saves++;
        Data = data;
        var main = Storage.Save(data, PathType, Postfix);
        return HasBackup ? Task.WhenAll(main, Storage.Save(data, PathType, BackupPostfix)) : main;
    }

    public override async Task SaveAll()
    {
        foreach (var info in GetDataStorageInfos())
        {
            await Storage.Save(Data, info.pathType, info.postfix);
        }
    }

    private async Task<T> Load()
    {
        Exception? unreadable = null;
        var isDamaged = false;
        foreach (var postfix in HasBackup ? [Postfix, BackupPostfix] : new[] { Postfix })
        {
            try
            {
                if (Storage.Exist<T>(PathType, postfix))
                {
                    return await Storage.Load<T>(PathType, postfix);
                }
            }
            catch (InvalidDataException)
            {
                // Damaged and set aside; the next copy serves.
                isDamaged = true;
            }
            catch (Exception error)
            {
                unreadable = error;
            }
        }

        // Defaults would be saved over a good file sooner or later.
        IsLost = isDamaged && unreadable is null;
        return unreadable is null ? CreateDefault() : throw new IOException($"{typeof(T).Name} can't be read now", unreadable);
    }
}

/// <summary>A record that needs nothing but to be kept.</summary>
public sealed class SavedRecord<T>(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<T>(localDataProvider)
    where T : struct
{
    protected override T CreateDefault() => default;
}
