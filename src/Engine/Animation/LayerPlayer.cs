using System.Numerics;

namespace Engine.Animation;

/// <summary>Runs the states of one layer for one animator.</summary>
internal sealed class LayerPlayer(Animator animator, GraphLayer layer)
{
    private PoseCopy? _held;
    private bool _fromHeld;
    private float _fadeSeconds;
    private float _faded;

    public GraphLayer Layer => layer;

    public float Weight { get; set; } = 1;

    public bool[]? Mask { get; set; }

    public Playing Current { get; private set; }

    /// <summary>The state that is being faded to, if any.</summary>
    public Playing Next { get; private set; }

    private float Share => _fadeSeconds > 0 ? Math.Min(_faded / _fadeSeconds, 1) : 1;

    public void Reset()
    {
        Current = layer.States.Count > 0 ? new Playing(layer.States[0], 0, animator.RootMotion) : default;
        Next = default;
        _fromHeld = false;
    }

    public void Begin(GraphState state, float fade, double time)
    {
        if (Next.State is not null)
        {
            // A fade within a fade starts from the mixture that was seen last.
            _held ??= new PoseCopy();
            animator.Hold(this, _held);
            _fromHeld = true;
            Current = Next;
        }

        var entered = new Playing(state, time, animator.RootMotion);
        if (fade <= 0 || Current.State is null)
        {
            (Current, Next, _fromHeld) = (entered, default, false);
        }
        else
        {
            (Next, _fadeSeconds, _faded) = (entered, fade, 0);
        }
    }

    /// <summary>Returns whether the pose has changed.</summary>
    public bool Advance(float seconds, ref Vector3 way)
    {
        if (Current.State is null)
        {
            return false;
        }

        var fading = Next.State is not null;
        var moved = fading || !animator.IsAtRest(Current);
        Current = animator.Advance(Current, seconds, fading ? 1 - Share : 1, ref way);
        if (fading)
        {
            Next = animator.Advance(Next, seconds, Share, ref way);
            _faded += seconds;
            if (_faded >= _fadeSeconds)
            {
                (Current, Next, _fromHeld) = (Next, default, false);
            }
        }

        return Follow() || moved;
    }

    public void AddTo(PoseSum sum)
    {
        if (Next.State is null)
        {
            animator.AddTo(sum, Current, 1);
            return;
        }

        if (_fromHeld)
        {
            sum.Add(_held!, 1 - Share);
        }
        else
        {
            animator.AddTo(sum, Current, 1 - Share);
        }

        animator.AddTo(sum, Next, Share);
    }

    /// <summary>Takes the first open way out of what plays.</summary>
    private bool Follow()
    {
        var from = Next.State is null ? Current : Next;
        return Follow(layer.Any, from) || Follow(from.State!, from);
    }

    private bool Follow(GraphState source, Playing from)
    {
        var isAny = source == layer.Any;
        for (var i = 0; i < source.Transitions.Count; i++)
        {
            var way = source.Transitions[i];
            if ((!isAny || way.Target != from.State || way.HasTrigger) && way.IsOpen(animator.Values, from.Time))
            {
                way.Take(animator.Values);
                Begin(way.Target, way.Fade, 0);
                return true;
            }
        }

        return false;
    }
}

/// <param name="Time">In lengths of the state, growing past 1.</param>
/// <param name="Travels">Its way over the ground belongs to the object, not to the bones.</param>
internal readonly record struct Playing(GraphState State, double Time, bool Travels);
