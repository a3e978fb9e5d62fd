/*
 * Moves the animator's clips on with time and turns them into a pose. Advance runs once a frame:
 * it lets the layers progress, collects passed events and root motion, marks the pose as stale and
 * only then calls the handlers. Pose does the blending, at once for plain objects but on demand
 * for a skeleton. The layers call back into Advance, AddTo and Hold for the states they play, and
 * Mix decides for all of these which clips count. BindClips must have run before a pose can be
 * made.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Animation;

/// <summary>How the clips of the playing states become a pose.</summary>
public sealed partial class Animator : IPoser
{
    /// <summary>
    /// Scratch space shared by Pose and Hold, which both begin it anew, so neither may run inside
    /// the other.
    /// </summary>
    private readonly PoseSum _sum = new();
    private readonly Dictionary<string, Clip> _replaced = [];
    /// <summary>
    /// Names of events passed during this frame, kept until the layers have finished.
    /// </summary>
    private readonly List<string> _passed = [];
    /// <summary>
    /// Indexed by the graph's clip slots; null where no clip of that name was found.
    /// </summary>
    private BoundClip?[] _clips = [];
    private Rig? _rig;
    private Skeleton? _skeleton;
    private bool _changed;

    int IPoser.Order => 0;

    /// <summary>A value written along the clip or state that plays on the base layer; 0 if there is none.</summary>
    public float ReadCurve(string name)
    {
        // During a fade the state being faded to counts already.
        var playing = _layers[0].Next.State is null ? _layers[0].Current : _layers[0].Next;
        if (playing.State is null)
        {
            return 0;
        }

        var place = Wrap(playing);
        // The state's own curve wins and is read in lengths of the state. A clip's curve is in
        // seconds, so place 0.5 of a 2 s clip is read at 1 s.
        return playing.State.Curves.TryGetValue(name, out var own) ? Sampling.At(own, place)
            : MainClip(playing.State) is { } bound && bound.Clip.Curves.TryGetValue(name, out var curve)
                ? Sampling.At(curve, place * bound.Clip.Seconds)
                : 0;
    }

    void IPoser.Advance()
    {
        var seconds = (UsesRealTime ? Runtime.Clock.RealFrameSeconds : Runtime.Clock.FrameSeconds) * Speed;
        var way = Vector3.Zero;
        foreach (var layer in _layers)
        {
            // Not a short-circuiting or: each layer must advance, even when an earlier one has
            // changed the pose.
            _changed |= layer.Advance(seconds, ref way);
        }

        if (RootMotion && way != Vector3.Zero)
        {
            // The way is in the object's own space; this turns and scales it without adding the
            // object's position.
            Object.Position += Vector3.TransformNormal(way, Object.World);
        }

        if (_changed)
        {
            _changed = false;
            // A skeleton poses itself when it is looked at, so marking it is enough. Scene objects
            // have nobody to ask for the pose.
            if (_skeleton is not null)
            {
                _skeleton.Invalidate();
            }
            else
            {
                ((IPoser)this).Pose();
            }
        }

        Call();
    }

    /// <summary>
    /// Starts from the rest pose and lays the layers over it in the graph's order, so a later layer
    /// covers an earlier one as far as its weight and mask allow.
    /// </summary>
    void IPoser.Pose()
    {
        _rig!.Rest();
        _sum.Begin();
        foreach (var layer in _layers)
        {
            if (layer.Weight > 0)
            {
                layer.AddTo(_sum);
                _sum.LayOver(_rig, layer.Weight, layer.Mask);
            }
        }

        (_rig as ObjectRig)?.Write(_sum);
    }

    internal bool IsAtRest(Playing playing) => playing.State.Clips.Length == 0 || (playing.Time >= 1 && !Loops(playing.State));

    internal void Hold(LayerPlayer layer, PoseCopy into)
    {
        _sum.Begin();
        layer.AddTo(_sum);
        _sum.CopyTo(into);
    }

    /// <summary>
    /// Returns the state with its new time, which counts lengths of the state and isn't wrapped
    /// here: events and travel need to see whole loops go by.
    /// </summary>
    internal Playing Advance(Playing playing, float seconds, float weight, ref Vector3 way)
    {
        var state = playing.State;
        var (first, share, rate) = Mix(state);
        // Steps of different length keep their common beat.
        var beats = first < 0 ? 1
            : float.Lerp(1 / Length(state, first), 1 / Length(state, Math.Min(first + 1, state.Clips.Length - 1)), share);
        // Halfway between clips of 1 s and 0.5 s there are 1.5 beats a second, so a frame of 0.1 s
        // adds 0.15 at normal speed.
        var after = playing.Time + (seconds * beats * rate * state.Speed);
        var main = MainClip(state);
        if (main is not null)
        {
            // Only the heavier clip of a blend raises events, so that a step common to both is
            // heard once.
            for (var i = 0; i < main.Clip.Events.Count; i++)
            {
                var passed = main.Clip.Events[i];
                Pass(passed.Seconds / main.Clip.Seconds, passed.Name, playing.Time, after, Loops(state));
            }

            if (playing.Travels && RootMotion)
            {
                way += Travel(main, playing.Time, after, Loops(state)) * weight;
            }
        }

        for (var i = 0; i < state.Events.Count; i++)
        {
            Pass(state.Events[i].At, state.Events[i].Name, playing.Time, after, Loops(state));
        }

        return playing with { Time = after };
    }

    internal void AddTo(PoseSum sum, Playing playing, float weight)
    {
        var (first, share, _) = Mix(playing.State);
        if (first < 0)
        {
            return;
        }

        Add(sum, playing, first, weight * (1 - share));
        // Also keeps the index in range, as the share is 0 whenever the last clip plays alone.
        if (share > 0)
        {
            Add(sum, playing, first + 1, weight * share);
        }
    }

    protected override void OnCreate() => BindClips();

    protected override void OnEnable()
    {
        Animations.Of(this).Add(this, _skeleton);
        _changed = true;
    }

    protected override void OnDisable() => Animations.Of(this).Remove(this, _skeleton);

    /// <summary>
    /// Time 2.3 becomes 0.3 in a loop and 1 otherwise.
    /// </summary>
    private static float Wrap(double time, bool loops) =>
        loops ? (float)(time - Math.Floor(time)) : (float)Math.Clamp(time, 0, 1);

    /// <summary>
    /// A loop's jump back is made good by the whole way of each loop begun. On an even track of 2
    /// m, going from 0.9 to 1.1 gives 0.2 − 1.8 + 2 = 0.4 m. Height is dropped.
    /// </summary>
    private static Vector3 Travel(BoundClip bound, double from, double to, bool loops)
    {
        if (RootTrack(bound) is not { } track)
        {
            return Vector3.Zero;
        }

        var way = At(to) - At(from);
        if (loops)
        {
            way += (float)(Math.Floor(to) - Math.Floor(from)) * (track.Positions[^1] - track.Positions[0]);
        }

        return way with { Y = 0 };

        Vector3 At(double time) => Sampling.At(track.PositionTimes, track.Positions, Wrap(time, loops) * bound.Clip.Seconds);
    }

    /// <summary>
    /// The first track with more than one position key is taken to carry the way over the ground.
    /// </summary>
    private static Track? RootTrack(BoundClip bound)
    {
        var tracks = bound.Clip.Tracks;
        for (var i = 0; i < tracks.Count; i++)
        {
            if (tracks[i].Positions.Length > 1)
            {
                return tracks[i];
            }
        }

        return null;
    }

    /// <summary>
    /// A missing clip is logged once and adds nothing to the pose.
    /// </summary>
    private void Add(PoseSum sum, Playing playing, int index, float weight)
    {
        var slot = playing.State.Clips[index].Slot;
        if (_clips[slot] is not { } bound)
        {
            Miss(_graph.Clips[slot], "clip");
            return;
        }

        var pinned = -1;
        if (playing.Travels && RootTrack(bound) is { } root)
        {
            pinned = _rig!.Find(root.Node);
        }

        sum.Add(bound, Wrap(playing) * bound.Clip.Seconds, weight, pinned);
    }

    private float Wrap(Playing playing) => Wrap(playing.Time, Loops(playing.State));

    /// <summary>The blended clips: the first one's index or −1, the share of the one after it, and their pace.</summary>
    private (int First, float Share, float Rate) Mix(GraphState state)
    {
        var last = state.Clips.Length - 1;
        // Without clips this is −1, with a single one 0. Either way there may be no blend
        // parameter, so the values must not be read.
        if (last <= 0)
        {
            return (last, 0, 1);
        }

        var value = _values[state.BlendParameter];
        var from = Threshold(state, 0);
        if (value <= from)
        {
            return (0, 0, 1);
        }

        for (var i = 0; i < last; i++)
        {
            var to = Threshold(state, i + 1);
            // The value is at least from here, so to − from can't be 0. With places 0, 2 and 6, a
            // value of 3 gives clip 1 and a share of 0.25.
            if (value < to)
            {
                return (i, (value - from) / (to - from), 1);
            }

            from = to;
        }

        // Beyond the fastest clip the pace rises instead: a speed of 6 over a clip made for 4
        // plays it 1.5 times as fast.
        return (last, 0, state.BySpeed && from > 0 ? value / from : 1);
    }

    private float Threshold(GraphState state, int index) =>
        state.BySpeed ? _clips[state.Clips[index].Slot]?.Clip.Speed ?? 0 : state.Clips[index].At;

    /// <summary>
    /// A missing clip counts as 1 s long, so the state's time still runs.
    /// </summary>
    private float Length(GraphState state, int index) => _clips[state.Clips[index].Slot]?.Clip.Seconds ?? 1;

    /// <summary>
    /// The clip with the larger share, the first one at a tie; null before clips are bound.
    /// </summary>
    private BoundClip? MainClip(GraphState state)
    {
        var (first, share, _) = Mix(state);
        return first < 0 || _clips.Length == 0 ? null : _clips[state.Clips[share > 0.5f ? first + 1 : first].Slot];
    }

    private bool Loops(GraphState state) => state.Loops ?? MainClip(state)?.Clip.Loops ?? false;

    /// <summary>
    /// The start counts and the end doesn't, so an event on the border of two frames is passed
    /// once. In a loop, one at 0.25 is found between 0.9 and 1.3 as ceil(0.65) + 0.25 = 1.25.
    /// </summary>
    private void Pass(float at, string name, double from, double to, bool loops)
    {
        // The event happens at `at` and, in a loop, again after every whole length.
        for (var time = loops ? Math.Ceiling(from - at) + at : at; time >= from && time < to; time++)
        {
            _passed.Add(name);
            if (!loops)
            {
                return;
            }
        }
    }

    private void Call()
    {
        // Handlers may do anything, also to this animator, so they come last.
        for (var i = 0; i < _passed.Count; i++)
        {
            if (ClipEvent is not null)
            {
                Runtime.Guard((ClipEvent, _passed[i]), static c => c.ClipEvent(c.Item2), this);
            }

            if (_handlers.TryGetValue(_passed[i], out var handler))
            {
                Runtime.Guard(handler, static h => h(), this);
            }
        }

        _passed.Clear();
    }

    private void Refresh() => _changed = true;

    /// <summary>
    /// The rig comes first, as clips are bound to it and masks are sized by it. Emptying the clips
    /// makes FitClips bind all slots again.
    /// </summary>
    private void BindClips()
    {
        _skeleton = Object.Get<Skeleton>();
        _rig = Rig.For(Object);
        _clips = [];
        FitClips();
        FitMasks();
        Refresh();
    }

    /// <summary>
    /// Fills only slots that the graph has gained since the last call; those already bound stay.
    /// </summary>
    private void FitClips()
    {
        for (var slot = _clips.Length; slot < _graph.Clips.Count; slot++)
        {
            Array.Resize(ref _clips, slot + 1);
            _clips[slot] = Bound(_graph.Clips[slot]);
        }
    }

    private BoundClip? Bound(string name) =>
        _replaced.TryGetValue(name, out var clip) || _library.TryGetValue(name, out clip) ? _rig!.Bind(clip) : null;

    private void FitMasks()
    {
        // The constructor gets here through Rebind before there is a rig; BindClips calls again
        // later.
        if (_rig is null)
        {
            return;
        }

        _sum.Fit(_rig.Count);
        foreach (var layer in _layers)
        {
            layer.Mask = layer.Layer.Bones.Length == 0
                ? null
                : [.. Enumerable.Range(0, _rig.Count).Select(i => _rig.IsWithin(i, layer.Layer.Bones))];
        }
    }
}
