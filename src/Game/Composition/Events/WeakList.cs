namespace GoldenApples.Composition;

/// <summary>Objects in the order in which they were added, none of them kept alive. May change while it is walked.</summary>
public sealed class WeakList<T>
    where T : class
{
    private WeakReference<T>[] _entries = [];

    public void Add(T item) => _entries = [.. _entries, new WeakReference<T>(item)];

    public void AddRange(IEnumerable<T> items) => _entries = [.. _entries, .. items.Select(item => new WeakReference<T>(item))];

    /// <summary>Removes every entry of the object.</summary>
    public void Remove(T item) => _entries = _entries.Without(item);

    /// <summary>Removes the oldest entry of the object; false if it has none.</summary>
    public bool RemoveFirst(T item)
    {
        var first = Array.FindIndex(_entries, entry => entry.TryGetTarget(out var target) && ReferenceEquals(target, item));
        if (first < 0)
        {
            return false;
        }

        _entries = [.. _entries[..first], .. _entries[(first + 1)..]];
        return true;
    }

    /// <summary>Those there are now; whatever is added meanwhile waits for the next walk.</summary>
    public IEnumerable<T> Alive()
    {
        foreach (var entry in _entries)
        {
            if (entry.TryGetTarget(out var item))
            {
                yield return item;
            }
            else
            {
                _entries = Array.FindAll(_entries, other => other != entry);
            }
        }
    }
}

internal static class WeakArray
{
    /// <summary>A copy without the entries of an object and without those whose object is gone.</summary>
    public static WeakReference<T>[] Without<T>(this WeakReference<T>[] entries, T gone)
        where T : class =>
        Array.FindAll(entries, entry => entry.TryGetTarget(out var target) && !ReferenceEquals(target, gone));
}
