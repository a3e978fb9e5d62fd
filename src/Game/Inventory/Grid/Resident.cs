namespace GoldenApples.Inventory;

/// <summary>Anything that can stand on a cell. Its rules decide what happens when another one wants that cell.</summary>
public abstract class Resident(IMap map, TriggerSplitter[] triggers) : IDisposable
{
    /// <summary>The old and the new cell; leaving and arriving are told one by one.</summary>
    public event Action<Coord, Coord>? MoveFromEvent;

    public event Action? DestroyEvent;

    public Coord Coord
    {
        get;
        internal set
        {
            if (field != value)
            {
                var old = field;
                field = value;
                MoveFromEvent?.Invoke(old, value);
            }
        }
    }
    = Coord.Default;

    public bool IsDestroyed { get; private set; }

    internal TriggerSplitter[] Triggers => triggers;

    /// <summary>Ends it for good: it leaves its cell and comes to no other.</summary>
    public virtual void Dispose()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        DestroyEvent?.Invoke();
        map.TryRemoveFromMap(this);
        DestroyEvent = null;
    }
}
