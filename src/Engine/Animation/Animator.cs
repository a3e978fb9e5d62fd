using Engine.Models;

namespace Engine.Animation;

/// <param name="NormalizedTime">In lengths of the state; it grows past 1, in a loop and after the end.</param>
public readonly record struct StateInfo(string Name, string Tag, float NormalizedTime, bool Loops)
{
    public bool HasEnded => !Loops && NormalizedTime >= 1;
}

/// <summary>
/// Plays clips as an <see cref="AnimationGraph"/> says, on the object's skeleton or on the objects below it by name.
/// </summary>
public sealed partial class Animator : Component
{
    private readonly Dictionary<string, Clip> _library = [];
    private readonly Dictionary<string, Action> _handlers = [];
    private readonly HashSet<string> _missing = [];
    private AnimationGraph _graph;
    private LayerPlayer[] _layers = [];
    private float[] _values = [];

    public Animator(AnimationGraph graph, params IEnumerable<Clip> clips)
    {
        _graph = graph;
        foreach (var clip in clips)
        {
            _library.TryAdd(clip.Name, clip);
        }

        Rebind();
    }

    /// <summary>Raised when a playing clip passes one of its events.</summary>
    public event Action<string>? ClipEvent;

    /// <summary>Can be exchanged while running; the new graph begins at its start.</summary>
    public AnimationGraph Graph
    {
        get => _graph;
        set
        {
            _graph = value;
            Rebind();
            BindClips();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game is paused.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Lets the way that a clip goes over the ground move the object itself, from the next state on.</summary>
    public bool RootMotion { get; set; }

    public IReadOnlyCollection<Clip> Clips => _library.Values;

    public IReadOnlyList<AnimatorParameter> Parameters => _graph.Parameters;

    internal float[] Values => _values;

    public float GetFloat(string name) => Place(name, ParameterKind.Float) is >= 0 and var i ? _values[i] : 0;

    public bool GetBool(string name) => Place(name, ParameterKind.Bool) is >= 0 and var i && _values[i] != 0;

    public void SetFloat(string name, float value) => Set(name, ParameterKind.Float, value);

    public void SetBool(string name, bool value) => Set(name, ParameterKind.Bool, value ? 1 : 0);

    /// <summary>Opens a way once. The trigger waits until a transition uses it up.</summary>
    public void SetTrigger(string name) => Set(name, ParameterKind.Trigger, 1);

    public void ResetTriggers()
    {
        for (var i = 0; i < _values.Length; i++)
        {
            if (Parameters[i].Kind == ParameterKind.Trigger)
            {
                _values[i] = 0;
            }
        }
    }

    /// <summary>Has the clip event of this name call a method; a later call replaces an earlier one.</summary>
    public void On(string clipEvent, Action handler) => _handlers[clipEvent] = handler;

    /// <summary>Goes to a state at once, or over a fade, whatever the transitions say.</summary>
    public void Play(string state, int layer = 0, float fade = 0, float normalizedTime = 0)
    {
        var target = _graph.Layers[layer].Find(state)
            ?? throw new ArgumentException($"The layer '{_graph.Layers[layer].Name}' has no state '{state}'", nameof(state));
        _layers[layer].Begin(target, _rig is null ? 0 : fade, normalizedTime);
        Refresh();
    }

    /// <summary>Back to the start: first states, all parameters zero.</summary>
    public void Rebind()
    {
        _values = new float[_graph.Parameters.Count];
        _layers = [.. _graph.Layers.Select(l => new LayerPlayer(this, l))];
        foreach (var layer in _layers)
        {
            layer.Reset();
        }

        FitMasks();
        Refresh();
    }

    public StateInfo GetState(int layer = 0) => Describe(_layers[layer].Current);

    /// <summary>The state that a fade leads to, if there is one just now.</summary>
    public StateInfo? GetNextState(int layer = 0) =>
        _layers[layer].Next is { State: not null } next ? Describe(next) : null;

    /// <summary>True while the current or the next state has this name or tag and hasn't ended.</summary>
    public bool IsPlaying(string nameOrTag, int layer = 0) =>
        Fits(GetState(layer), nameOrTag) || (GetNextState(layer) is { } next && Fits(next, nameOrTag));

    public float GetLayerWeight(int layer) => _layers[layer].Weight;

    public void SetLayerWeight(int layer, float weight)
    {
        _layers[layer].Weight = Math.Clamp(weight, 0, 1);
        Refresh();
    }

    /// <summary>Puts another clip in the place of one that the graph names; null brings the old one back.</summary>
    public void ReplaceClip(string name, Clip? clip)
    {
        if (clip is null)
        {
            _replaced.Remove(name);
        }
        else
        {
            _replaced[name] = clip;
        }

        var slot = _graph.SlotOf(name);
        if (_rig is not null)
        {
            FitClips();
            _clips[slot] = Bound(name);
            FitMasks();
            Refresh();
        }
    }

    private static bool Fits(StateInfo state, string nameOrTag) =>
        (state.Name == nameOrTag || state.Tag == nameOrTag) && !state.HasEnded;

    private StateInfo Describe(Playing playing) => playing.State is null
        ? new StateInfo("", "", 0, false)
        : new StateInfo(playing.State.Name, playing.State.Tag, (float)playing.Time, Loops(playing.State));

    private void Set(string name, ParameterKind kind, float value)
    {
        var place = Place(name, kind);
        if (place >= 0)
        {
            _values[place] = value;
        }
    }

    private int Place(string name, ParameterKind kind)
    {
        var place = _graph.PlaceOf(name);
        if (place >= 0 && place < _values.Length && _graph.Parameters[place].Kind == kind)
        {
            return place;
        }

        Miss(name, kind.ToString());
        return -1;
    }

    private void Miss(string name, string kind)
    {
        if (_missing.Add(name))
        {
            Runtime.Log.Warning($"The animator of '{Object.Path}' has no {kind} '{name}'");
        }
    }
}
