namespace Engine.Animation;

public enum ParameterKind
{
    Float,
    Bool,
    Trigger,
}

public readonly record struct AnimatorParameter(string Name, ParameterKind Kind);

/// <summary>
/// Which clips an <see cref="Animator"/> plays when. Built once and shared by all who move alike:
/// <code>
/// var graph = new AnimationGraph();
/// var idle = graph.State("Idle");
/// var open = graph.State("Open", "LidOpen");
/// idle.To(open, fade: 0.1f).When("IsOpen");
/// </code>
/// Parameters come into being where a transition or a blend names them.
/// </summary>
public sealed class AnimationGraph
{
    private readonly List<GraphLayer> _layers = [];
    private readonly List<AnimatorParameter> _parameters = [];
    private readonly Dictionary<string, int> _parameterPlaces = [];
    private readonly List<string> _clips = [];

    public AnimationGraph() => _layers.Add(new GraphLayer(this, "Base", []));

    public IReadOnlyList<GraphLayer> Layers => _layers;

    public IReadOnlyList<AnimatorParameter> Parameters => _parameters;

    /// <summary>The base layer's source of transitions that may begin in every state.</summary>
    public GraphState Any => _layers[0].Any;

    /// <summary>The names of all clips in use; a name that no file has is a slot to be filled at run time.</summary>
    internal IReadOnlyList<string> Clips => _clips;

    /// <summary>Adds a state to the base layer. The first one is where everything begins.</summary>
    public GraphState State(string name, string? clip = null) => _layers[0].State(name, clip);

    /// <summary>Adds a layer that plays over the ones before it, on the named bones and all below them.</summary>
    public GraphLayer Layer(string name, params string[] bones)
    {
        var layer = new GraphLayer(this, name, bones);
        _layers.Add(layer);
        return layer;
    }

    /// <summary>Declares a parameter that no transition asks for.</summary>
    public AnimationGraph Parameter(string name, ParameterKind kind)
    {
        PlaceOf(name, kind);
        return this;
    }

    internal int PlaceOf(string name, ParameterKind kind)
    {
        if (!_parameterPlaces.TryGetValue(name, out var place))
        {
            place = _parameters.Count;
            _parameterPlaces.Add(name, place);
            _parameters.Add(new AnimatorParameter(name, kind));
        }
        else if (_parameters[place].Kind != kind)
        {
            throw new ArgumentException($"The parameter '{name}' is a {_parameters[place].Kind} already", nameof(kind));
        }

        return place;
    }

    internal int PlaceOf(string name) => _parameterPlaces.GetValueOrDefault(name, -1);

    internal int SlotOf(string clip)
    {
        var slot = _clips.IndexOf(clip);
        if (slot < 0)
        {
            slot = _clips.Count;
            _clips.Add(clip);
        }

        return slot;
    }
}

/// <summary>States of which one plays at a time.</summary>
public sealed class GraphLayer
{
    private readonly List<GraphState> _states = [];

    internal GraphLayer(AnimationGraph graph, string name, string[] bones)
    {
        Graph = graph;
        Name = name;
        Bones = bones;
        Any = new GraphState(this, "Any", []);
    }

    public string Name { get; }

    public IReadOnlyList<GraphState> States => _states;

    public GraphState Any { get; }

    internal AnimationGraph Graph { get; }

    internal string[] Bones { get; }

    /// <summary>Adds a state that plays one clip; its own name's unless given. An empty name plays nothing.</summary>
    public GraphState State(string name, string? clip = null) => Add(name, clip == "" ? [] : [(0, clip ?? name)]);

    /// <summary>Adds a state that blends from clip to clip as a parameter grows from place to place.</summary>
    public GraphState Blend(string name, string parameter, params (float At, string Clip)[] clips) =>
        Add(name, clips, parameter);

    /// <summary>
    /// Adds a state that blends clips by the speed written on each of them, slowest first, so that feet stay where
    /// they are put.
    /// </summary>
    public GraphState BlendBySpeed(string name, string parameter, params string[] clips)
    {
        var state = Add(name, [.. clips.Select(c => (0f, c))], parameter);
        state.BySpeed = true;
        return state;
    }

    internal GraphState? Find(string name)
    {
        foreach (var state in _states)
        {
            if (state.Name == name)
            {
                return state;
            }
        }

        return null;
    }

    private GraphState Add(string name, (float At, string Clip)[] clips, string? parameter = null)
    {
        if (Find(name) is not null)
        {
            throw new ArgumentException($"The layer '{Name}' has a state '{name}' already", nameof(name));
        }

        var state = new GraphState(this, name, [.. clips.Select(c => (c.At, Graph.SlotOf(c.Clip)))])
        {
            BlendParameter = parameter is null ? -1 : Graph.PlaceOf(parameter, ParameterKind.Float),
        };
        _states.Add(state);
        return state;
    }
}
