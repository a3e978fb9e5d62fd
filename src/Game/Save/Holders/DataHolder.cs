/*
 * Gives save records a common lifecycle: a subclass fills its memory in LoadAll and finishes with
 * EndLoading, which marks the holder ready, runs OnLoaded and then tells the subscribers.
 */
namespace GoldenApples.Save;

/// <summary>What every holder has: its storage, and those who wait for the record.</summary>
public abstract class DataHolder<T>(ILocalDataProvider localDataProvider) : IDataHolder
{
    private event Action<IDataHolder>? Loaded;

    public bool IsInit { get; private set; }

    public bool IsLost { get; protected set; }

    protected ILocalDataProvider Storage => localDataProvider;

    public abstract IEnumerable<DataStorageInfo> GetDataStorageInfos();

    public abstract Task LoadAll();

    public abstract Task SaveAll();

    public string GetPath(string? postfix) => localDataProvider.GetPath<T>(postfix);

    public void CallOnInit(Action<IDataHolder> callback)
    {
        // Stays subscribed even if called at once, so a later load calls it again until
        // Unregister.
        Loaded += callback;
        if (IsInit)
        {
            callback(this);
        }
    }

    public void Unregister(Action<IDataHolder> callback) => Loaded -= callback;

    protected abstract T CreateDefault();

    /// <summary>Runs after every load, before anyone is told.</summary>
    protected virtual void OnLoaded()
    {
    }

    protected void EndLoading()
    {
        // Set before OnLoaded, so CallOnInit already answers at once from there.
        IsInit = true;
        OnLoaded();
        Loaded?.Invoke(this);
    }
}
