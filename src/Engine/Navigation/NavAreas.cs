namespace Engine.Navigation;

/// <summary>The named kinds of ground, 32 at most, with what it costs to cross them.</summary>
public sealed class NavAreas
{
    public const uint All = uint.MaxValue;

    public const string Plain = "Walkable";

    /// <summary>Ground of this name is never walked on.</summary>
    public const string None = "None";

    private readonly List<string> _names = [Plain];
    private readonly float[] _costs = [.. Enumerable.Repeat(1f, 32)];

    /// <summary>The index of an area, which is made if the name is new.</summary>
    public int this[string name]
    {
        get
        {
            var index = name == "" ? 0 : _names.IndexOf(name);
            if (index >= 0)
            {
                return index;
            }

            if (_names.Count == 32)
            {
                throw new InvalidOperationException($"No room for the area '{name}': there are 32 already");
            }

            _names.Add(name);
            return _names.Count - 1;
        }
    }

    public string NameOf(int area) => area < _names.Count ? _names[area] : area.ToString();

    public uint Mask(string name) => 1u << this[name];

    public float CostOf(int area) => _costs[area];

    /// <summary>How much longer a way through the area counts; 1 and more.</summary>
    public void SetCost(string name, float cost) => _costs[this[name]] =
        cost >= 1 ? cost : throw new ArgumentOutOfRangeException(nameof(cost), cost, "An area costs 1 or more");
}
