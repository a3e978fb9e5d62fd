using Engine.Models;

namespace Engine.Animation;

/// <summary>What plays in a layer, and where it can go from there.</summary>
public sealed class GraphState
{
    private readonly List<Transition> _transitions = [];
    private readonly List<(float At, string Name)> _events = [];
    private readonly Dictionary<string, Curve> _curves = [];

    internal GraphState(GraphLayer layer, string name, (float At, int Slot)[] clips)
    {
        Layer = layer;
        Name = name;
        Clips = clips;
    }

    public string Name { get; }

    /// <summary>Groups states for whoever asks what plays.</summary>
    public string Tag { get; set; } = "";

    public float Speed { get; set; } = 1;

    /// <summary>Overrides what the clip says about itself.</summary>
    public bool? Loops { get; set; }

    internal GraphLayer Layer { get; }

    internal (float At, int Slot)[] Clips { get; }

    internal int BlendParameter { get; init; } = -1;

    internal bool BySpeed { get; set; }

    internal IReadOnlyList<Transition> Transitions => _transitions;

    internal IReadOnlyList<(float At, string Name)> Events => _events;

    internal IReadOnlyDictionary<string, Curve> Curves => _curves;

    /// <summary>Adds a way to another state. Of several open ways the one added first is taken.</summary>
    public Transition To(GraphState target, float fade = 0.15f)
    {
        var way = new Transition(Layer.Graph, target, fade);
        _transitions.Add(way);
        return way;
    }

    /// <summary>Adds an event at a part of the state's length, 0 to 1, beside those of its clip.</summary>
    public GraphState Event(float at, string name)
    {
        _events.Add((at, name));
        return this;
    }

    /// <summary>Adds a value that changes along the state, with keys from 0 to 1, beside those of its clip.</summary>
    public GraphState Curve(string name, params (float At, float Value)[] keys)
    {
        _curves.Add(name, new Curve([.. keys.Select(k => k.At)], [.. keys.Select(k => k.Value)]));
        return this;
    }
}

/// <summary>A way between states, open while all its conditions hold; one without conditions is taken at the end.</summary>
public sealed class Transition
{
    private readonly AnimationGraph _graph;
    private readonly List<(Test Test, int Parameter, float Value)> _conditions = [];
    private float? _after;

    internal Transition(AnimationGraph graph, GraphState target, float fade)
    {
        _graph = graph;
        Target = target;
        Fade = fade;
    }

    private enum Test
    {
        Equal,
        Above,
        Below,
        Trigger,
    }

    public GraphState Target { get; }

    /// <summary>Seconds of the cross-fade.</summary>
    public float Fade { get; }

    /// <summary>True if a trigger opens the way: only such a one restarts the state that is playing already.</summary>
    internal bool HasTrigger { get; private set; }

    public Transition When(string flag, bool value = true) => Add(Test.Equal, _graph.PlaceOf(flag, ParameterKind.Bool), value ? 1 : 0);

    public Transition Above(string parameter, float value) => Add(Test.Above, _graph.PlaceOf(parameter, ParameterKind.Float), value);

    public Transition Below(string parameter, float value) => Add(Test.Below, _graph.PlaceOf(parameter, ParameterKind.Float), value);

    /// <summary>Opened by a trigger, which is used up when the way is taken.</summary>
    public Transition On(string trigger)
    {
        HasTrigger = true;
        return Add(Test.Trigger, _graph.PlaceOf(trigger, ParameterKind.Trigger), 1);
    }

    /// <summary>Not before this part of the state has played; 1 is its end.</summary>
    public Transition After(float normalizedTime)
    {
        _after = normalizedTime;
        return this;
    }

    internal bool IsOpen(float[] values, double time)
    {
        if (time < (_after ?? (_conditions.Count == 0 ? 1 : 0)))
        {
            return false;
        }

        foreach (var (test, parameter, wanted) in _conditions)
        {
            var value = values[parameter];
            var holds = test switch
            {
                Test.Above => value > wanted,
                Test.Below => value < wanted,
                _ => value == wanted,
            };
            if (!holds)
            {
                return false;
            }
        }

        return true;
    }

    internal void Take(float[] values)
    {
        foreach (var (test, parameter, _) in _conditions)
        {
            if (test == Test.Trigger)
            {
                values[parameter] = 0;
            }
        }
    }

    private Transition Add(Test test, int parameter, float value)
    {
        _conditions.Add((test, parameter, value));
        return this;
    }
}
