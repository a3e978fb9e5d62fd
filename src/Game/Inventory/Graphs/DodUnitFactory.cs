namespace GoldenApples.Inventory;

/// <summary>Brings graphs to life and keeps those that went for the next time.</summary>
public sealed class DodUnitFactory(
    DodConfigHolder dodConfigHolder, DodUnitsHolder dodUnitsHolder, ProcessorFactoryBase processorFactory, DodIdFactory idFactory)
{
    private readonly Dictionary<string, Queue<DodUnit>> _unitHolderPool = [];

    /// <summary>Runs the graph as far as it goes without waiting.</summary>
    /// <param name="name">The graph's.</param>
    /// <param name="externalData">
    /// What the graph and its creator tell each other, in both directions; the unit empties it when it goes. An "Id" in it
    /// becomes the unit's.
    /// </param>
    /// <exception cref="KeyNotFoundException">There is no such graph, or it is damaged.</exception>
    /// <exception cref="GraphException">A node failed.</exception>
    public DodUnit Create(string name, Dictionary<string, object?>? externalData = null)
    {
        externalData ??= [];
        var id = externalData.TryGetValue(DodConst.Id, out var chosen) ? (int)chosen! : idFactory.NewId();
        var pool = PoolOf(name);
        if (!pool.TryDequeue(out var unit))
        {
            unit = new DodUnit(name, this, new ProcessorInvoker(dodConfigHolder.GetSerializedHolder(name), processorFactory));
        }

        dodUnitsHolder.Add(id, unit);
        try
        {
            unit.OnSpawn(id, externalData);
        }
        catch when (dodUnitsHolder.Contains(id))
        {
            unit.Push();
            throw;
        }

        return unit;
    }

    public DodUnit Create(string name, params (string Key, object? Value)[] inputData) =>
        Create(name, inputData.ToDictionary(static d => d.Key, static d => d.Value));

    internal void DeSpawn(DodUnit dodUnit)
    {
        dodUnitsHolder.Remove(dodUnit.Id);
        PoolOf(dodUnit.Name).Enqueue(dodUnit);
    }

    private Queue<DodUnit> PoolOf(string name)
    {
        if (!_unitHolderPool.TryGetValue(name, out var pool))
        {
            _unitHolderPool[name] = pool = [];
        }

        return pool;
    }
}

/// <summary>The units that live now.</summary>
public sealed class DodUnitsHolder
{
    private readonly Dictionary<int, DodUnit> _units = [];

    /// <summary>A unit is about to live; it doesn't know its id yet.</summary>
    public event Action<DodUnit>? UnitAddEvent;

    public event Action<DodUnit>? UnitRemoveEvent;

    public DodUnit Get(int id) => _units[id];

    public IReadOnlyCollection<DodUnit> GetAll() => _units.Values;

    public bool Contains(int id) => _units.ContainsKey(id);

    internal void Add(int id, DodUnit holder)
    {
        _units.Add(id, holder);
        UnitAddEvent?.Invoke(holder);
    }

    internal void Remove(int id)
    {
        if (!_units.Remove(id, out var unit))
        {
            throw new KeyNotFoundException($"There is no unit {id}");
        }

        UnitRemoveEvent?.Invoke(unit);
    }
}

/// <summary>Numbers units from a start on.</summary>
public sealed class DodIdFactory(int startIndex)
{
    private int _current = startIndex;

    public int NewId() => ++_current;
}
