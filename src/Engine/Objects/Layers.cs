namespace Engine;

/// <summary>The named layers of a run, 32 at most, and which of them touch each other.</summary>
public sealed class Layers
{
    public const uint All = uint.MaxValue;

    private readonly List<string> _names = ["Default"];
    private readonly uint[] _touches = [.. Enumerable.Repeat(All, 32)];

    /// <summary>The index of a layer, which is made if the name is new.</summary>
    public int this[string name]
    {
        get
        {
            // Levels are read beside the frame loop.
            lock (_names)
            {
                var index = _names.IndexOf(name);
                if (index >= 0)
                {
                    return index;
                }

                if (_names.Count == 32)
                {
                    throw new InvalidOperationException($"No room for the layer '{name}': there are 32 already");
                }

                _names.Add(name);
                return _names.Count - 1;
            }
        }
    }

    public string NameOf(int layer) => layer < _names.Count ? _names[layer] : layer.ToString();

    public uint Mask(params ReadOnlySpan<string> names)
    {
        uint mask = 0;
        foreach (var name in names)
        {
            mask |= 1u << this[name];
        }

        return mask;
    }

    public void SetTouching(string a, string b, bool touching)
    {
        var (i, j) = (this[a], this[b]);
        _touches[i] = touching ? _touches[i] | (1u << j) : _touches[i] & ~(1u << j);
        _touches[j] = touching ? _touches[j] | (1u << i) : _touches[j] & ~(1u << i);
    }

    public bool AreTouching(int a, int b) => (_touches[a] & (1u << b)) != 0;
}
