namespace GoldenApples.Inventory;

/// <summary>What every unit's external data holds.</summary>
public static class DodConst
{
    public const string Id = "Id";

    /// <summary>The unit itself.</summary>
    public const string ProcessorsHolder = "ProcessorsHolder";
}

/// <summary>A living graph. It goes when it is pushed, and comes again under another id.</summary>
public sealed class DodUnit(string name, DodUnitFactory pool, ProcessorInvoker processorInvoker)
{
    private Dictionary<string, object?> _externalData = [];

    public int Id { get; private set; }

    public string Name => name;

    /// <exception cref="KeyNotFoundException">There is nothing under the key.</exception>
    public T? GetExternal<T>(string key) =>
        _externalData.TryGetValue(key, out var value)
            ? (T?)value
            : throw new KeyNotFoundException($"There is no init data with the key \"{key}\"");

    public void SetExternal<T>(string key, T value) => _externalData[key] = value;

    public bool ContainsExternal(string key) => _externalData.ContainsKey(key);

    public void Push()
    {
        processorInvoker.DeSpawn();
        _externalData.Clear();
        pool.DeSpawn(this);
    }

    internal void OnSpawn(int id, Dictionary<string, object?> externalData)
    {
        (Id, _externalData) = (id, externalData);
        externalData[DodConst.Id] = id;
        externalData.Add(DodConst.ProcessorsHolder, this);
        processorInvoker.OnSpawn(externalData);
    }
}
