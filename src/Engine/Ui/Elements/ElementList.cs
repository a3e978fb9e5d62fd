/*
 * Keeps an element's children in drawing order, along with the links that tie them to the tree.
 * Insertion takes the newcomer out of its old parent, stores it here and then joins it, which sets
 * its parent and canvas; removal undoes both. Either one asks the owner's canvas for a new layout.
 */
using System.Collections;

namespace Engine.Ui;

/// <summary>The children of an element. May change while it is walked.</summary>
public sealed class ElementList : IReadOnlyList<Element>
{
    private readonly List<Element> _items = [];
    private readonly Element _owner;

    internal ElementList(Element owner) => _owner = owner;

    public int Count => _items.Count;

    public Element this[int index] => _items[index];

    public void Add(Element element) => Insert(_items.Count, element);

    /// <summary>Lets an initialiser take many at once.</summary>
    public void Add(IEnumerable<Element> elements)
    {
        foreach (var element in elements)
        {
            Add(element);
        }
    }

    public void Insert(int index, Element element)
    {
        for (var o = _owner; o is not null; o = o.Parent)
        {
            if (o == element)
            {
                throw new ArgumentException("An element can't be inside itself", nameof(element));
            }
        }

        // Taking out an earlier sibling shifts the rest down by one, so the index must follow. In
        // [a, b, c], Insert(3, a) becomes index 2 and gives [b, c, a].
        if (element.Parent == _owner && _items.IndexOf(element) < index)
        {
            index--;
        }

        element.Remove();
        _items.Insert(index, element);
        element.Join(_owner);
        _owner.TouchLayout();
    }

    public void Remove(Element element)
    {
        if (_items.Remove(element))
        {
            element.Join(null);
            _owner.TouchLayout();
        }
    }

    /// <summary>Destroys all of them.</summary>
    public void Clear()
    {
        // Destroy takes the element out of this list through its parent, which is what ends the
        // loop.
        while (_items.Count > 0)
        {
            _items[^1].Destroy();
        }
    }

    public Enumerator GetEnumerator() => new(_items);

    IEnumerator<Element> IEnumerable<Element>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(List<Element> items) : IEnumerator<Element>
    {
        private int _at = -1;

        public readonly Element Current => items[_at];

        readonly object IEnumerator.Current => Current;

        /// <summary>
        /// Reads the live count, so changes don't throw, but removing the current element skips the
        /// next.
        /// </summary>
        public bool MoveNext() => ++_at < items.Count;

        public void Reset() => _at = -1;

        public readonly void Dispose()
        {
        }
    }
}
