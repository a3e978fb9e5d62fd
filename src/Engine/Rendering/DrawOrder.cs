/*
 * Keeps items and their distances in two parallel arrays that are reused after Clear and sorted in
 * place, so a returned span is good only until the next Add, Clear or sort.
 */
namespace Engine.Rendering;

/// <summary>Things by their distance, kept without allocating from frame to frame.</summary>
internal sealed class DrawOrder<T>
{
    private T[] _items = new T[64];
    private float[] _distances = new float[64];
    private int _count;

    public bool IsEmpty => _count == 0;

    public ReadOnlySpan<T> Items => _items.AsSpan(0, _count);

    public void Clear() => _count = 0;

    public void Add(T item, float distance)
    {
        if (_count == _items.Length)
        {
            Array.Resize(ref _items, _count * 2);
            Array.Resize(ref _distances, _count * 2);
        }

        (_items[_count], _distances[_count]) = (item, distance);
        _count++;
    }

    public ReadOnlySpan<T> NearFirst()
    {
        Array.Sort(_distances, _items, 0, _count);
        return _items.AsSpan(0, _count);
    }

    public ReadOnlySpan<T> FarFirst()
    {
        // Array.Sort goes upwards, so both arrays are then reversed together, which keeps each
        // item beside its distance.
        Array.Sort(_distances, _items, 0, _count);
        Array.Reverse(_distances, 0, _count);
        Array.Reverse(_items, 0, _count);
        return _items.AsSpan(0, _count);
    }
}
