namespace Engine;

/// <summary>The lists of parts that want steps and frames, safe against changes made while they are walked.</summary>
internal sealed class CallbackLoop(Runtime runtime)
{
    private readonly StableList<Component> _starting = new();
    private readonly StableList<IStep> _steps = new();
    private readonly StableList<IFrame> _frames = new();
    private readonly StableList<ILateFrame> _lateFrames = new();

    public void Add(Component part, bool started)
    {
        if (!started)
        {
            _starting.Add(part);
        }

        _steps.AddIfFit(part);
        _frames.AddIfFit(part);
        _lateFrames.AddIfFit(part);
    }

    public void Remove(Component part)
    {
        _starting.Remove(part);
        _steps.Remove(part);
        _frames.Remove(part);
        _lateFrames.Remove(part);
    }

    public void Step(float seconds)
    {
        StartNew();
        _steps.Walk(seconds, runtime, static (s, dt) => s.Step(dt));
    }

    public void Frame(float seconds)
    {
        StartNew();
        _frames.Walk(seconds, runtime, static (f, dt) => f.Frame(dt));
    }

    public void LateFrame(float seconds) => _lateFrames.Walk(seconds, runtime, static (f, dt) => f.LateFrame(dt));

    private void StartNew()
    {
        // A start may bring in further parts; they start within the same round.
        while (_starting.TakeFirst() is { } part)
        {
            part.Start();
        }
    }
}

/// <summary>
/// A list that keeps its order, may change while it is walked, and removes in constant time. What is added during a
/// walk waits for the next one; what is removed is not called any more.
/// </summary>
internal sealed class StableList<T>
    where T : class
{
    private readonly List<T?> _items = [];
    private readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance);
    private int _holes;
    private int _first;
    private int _walks;

    public void Add(T item)
    {
        if (_places.TryAdd(item, _items.Count))
        {
            _items.Add(item);
        }
    }

    /// <summary>Adds what is a <typeparamref name="T"/>, and lets others pass.</summary>
    public void AddIfFit(object candidate)
    {
        if (candidate is T item)
        {
            Add(item);
        }
    }

    public void Remove(object gone)
    {
        if (gone is T item && _places.Remove(item, out var place))
        {
            _items[place] = null;
            _holes++;
        }
    }

    public T? TakeFirst()
    {
        while (_first < _items.Count)
        {
            var item = _items[_first++];
            if (item is not null)
            {
                _places.Remove(item);
                _items[_first - 1] = null;
                return item;
            }
        }

        _items.Clear();
        _places.Clear();
        _holes = 0;
        _first = 0;
        return null;
    }

    public void Walk(float seconds, Runtime runtime, Action<T, float> call)
    {
        _walks++;
        var count = _items.Count;
        for (var i = 0; i < count; i++)
        {
            if (_items[i] is not { } item)
            {
                continue;
            }

            try
            {
                call(item, seconds);
            }
            catch (Exception error)
            {
                runtime.Log.Exception(error, item);
            }
        }

        if (--_walks == 0 && _holes > 0)
        {
            Compact();
        }
    }

    private void Compact()
    {
        var to = 0;
        for (var from = 0; from < _items.Count; from++)
        {
            if (_items[from] is { } item)
            {
                _items[to] = item;
                _places[item] = to++;
            }
        }

        _items.RemoveRange(to, _items.Count - to);
        _holes = 0;
    }
}
