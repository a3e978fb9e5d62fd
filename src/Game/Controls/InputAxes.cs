namespace GoldenApples.Controls;

/// <summary>
/// Named directions that several controls may push at once: keys and the on-screen stick, the mouse and the touch pad.
/// </summary>
public sealed class InputAxes
{
    public const string Horizontal = "Horizontal";
    public const string Vertical = "Vertical";
    public const string LookHorizontal = "Horizontal_M";
    public const string LookVertical = "Vertical_M";

    private readonly List<(string Name, Func<float> Read)> _sources = [];

    /// <summary>Lets a control push an axis until the result is disposed of.</summary>
    public IDisposable Add(string name, Func<float> read)
    {
        var source = (name, read);
        _sources.Add(source);
        return new Registration(this, source);
    }

    /// <summary>The sum of all controls; 0 without any.</summary>
    public float Get(string name)
    {
        var sum = 0f;
        foreach (var source in _sources)
        {
            sum += source.Name == name ? source.Read() : 0;
        }

        return sum;
    }

    private sealed class Registration(InputAxes axes, (string, Func<float>) source) : IDisposable
    {
        public void Dispose() => axes._sources.Remove(source);
    }
}
