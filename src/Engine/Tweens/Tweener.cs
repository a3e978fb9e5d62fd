/*
 * Starts tweens and moves them on once a frame, using ended nodes again. Start rents a node and
 * lists it with its version; BeforeFrame drops entries that no longer match and hands the others
 * to Advance, which seeks the node and ends it when its time is up. An ended node goes back to the
 * pool at once while its entry stays until the next sweep, so the code needs a returned node to
 * change its version.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tweens;

/// <summary>
/// Runs all changes over time:
/// <code>
/// tweens.Sequence()
///     .Append(tweens.Move(lid, up, 0.3f).Ease(Ease.OutBack))
///     .Join(tweens.TurnBy(lid, new(0, 90, 0), 0.3f))
///     .Pause(1)
///     .Loop(-1, Loops.Yoyo);
/// </code>
/// </summary>
public sealed class Tweener(Runtime runtime) : Module
{
    private readonly Stack<TweenNode> _spare = new();
    /// <summary>
    /// Holds the version from the start of each tween. A node can be rented again before its old
    /// entry is swept out, so an entry counts only while both versions agree.
    /// </summary>
    private readonly List<(TweenNode Node, int Version)> _running = [];

    internal Waits Waits => runtime.Waits;

    public Tween Sequence() => Sequence(null);

    /// <param name="target">What the sequence ends with, and can be killed by.</param>
    public Tween Sequence(object? target)
    {
        var node = Start();
        node.IsSequence = true;
        node.Target = target;
        return new Tween(node);
    }

    /// <summary>
    /// Changes a value of up to four floats (a float, a vector, a rotation, a colour) from what it is to a goal.
    /// With static lambdas nothing is allocated.
    /// </summary>
    public Tween To<TTarget, TValue>(TTarget target, Func<TTarget, TValue> get, Action<TTarget, TValue> set, TValue to, float seconds)
        where TTarget : class
        where TValue : unmanaged
    {
        var node = Start(target, set, to, seconds);
        node.Getter = get;
        node.Read = static n => Pack(Unsafe.As<Func<TTarget, TValue>>(n.Getter!)(Unsafe.As<TTarget>(n.Target!)));
        return new Tween(node);
    }

    /// <summary>Counts from one value to another.</summary>
    public Tween Value<TTarget, TValue>(TTarget target, TValue from, TValue to, float seconds, Action<TTarget, TValue> set)
        where TTarget : class
        where TValue : unmanaged
    {
        var node = Start(target, set, to, seconds);
        node.From = Pack(from);
        return new Tween(node);
    }

    /// <summary>Kills all with this id, without completing them.</summary>
    public void Kill(string id)
    {
        for (var i = 0; i < _running.Count; i++)
        {
            var (node, version) = _running[i];
            // Steps are passed over because Release throws for a node with a parent. Release
            // leaves the list as it is, so the loop can go on by index.
            if (node.Version == version && node.Parent is null && node.Id == id)
            {
                Release(node);
            }
        }
    }

    /// <summary>Kills all that change this target and are no step of a sequence, without completing them.</summary>
    public void KillAllOf(object target)
    {
        for (var i = 0; i < _running.Count; i++)
        {
            var (node, version) = _running[i];
            if (node.Version == version && node.Parent is null && ReferenceEquals(node.Target, target))
            {
                Release(node);
            }
        }
    }

    public override void BeforeFrame()
    {
        var kept = 0;
        // What a callback starts waits for the next frame.
        var count = _running.Count;
        // Packs the list in place: of A, B and C with B ended, A goes to 0, C to 1, and the last
        // entry is cut off. Callbacks can add entries meanwhile; these are kept without being
        // advanced.
        for (var i = 0; i < _running.Count; i++)
        {
            var (node, version) = _running[i];
            if (node.Version != version || node.Parent is not null)
            {
                continue;
            }

            if (i < count && !Advance(node))
            {
                continue;
            }

            _running[kept++] = (node, version);
        }

        _running.RemoveRange(kept, _running.Count - kept);
    }

    internal TweenNode Rent() => _spare.TryPop(out var node) ? node : new TweenNode(this);

    internal void Return(TweenNode node)
    {
        node.Reset();
        _spare.Push(node);
    }

    internal void Release(TweenNode node)
    {
        if (node.Parent is not null)
        {
            throw new InvalidOperationException("A step can't end without its sequence");
        }

        Return(node);
    }

    internal void Finish(TweenNode node)
    {
        // Read before the node is reset. The callback runs last, so a tween it starts may already
        // use this very node.
        var ended = node.Ended;
        Release(node);
        ended?.Invoke();
    }

    internal static Vector4 Pack<TValue>(TValue value)
        where TValue : unmanaged
    {
        var packed = Vector4.Zero;
        // Copies bits without converting them: a Vector3 of 1, 2, 3 becomes 1, 2, 3, 0. The value
        // must fit into 16 bytes, which Start checks.
        Unsafe.WriteUnaligned(ref Unsafe.As<Vector4, byte>(ref packed), value);
        return packed;
    }

    internal static TValue Unpack<TValue>(Vector4 packed)
        where TValue : unmanaged => Unsafe.ReadUnaligned<TValue>(ref Unsafe.As<Vector4, byte>(ref packed));

    internal TweenNode Start()
    {
        var node = Rent();
        _running.Add((node, node.Version));
        return node;
    }

    private TweenNode Start<TTarget, TValue>(TTarget target, Action<TTarget, TValue> set, TValue to, float seconds)
        where TTarget : class
        where TValue : unmanaged
    {
        // Checked before renting, so that a throw leaves no half-filled node in the list. A
        // Matrix3x2 has 24 bytes and is refused.
        if (Unsafe.SizeOf<TValue>() > Unsafe.SizeOf<Vector4>())
        {
            throw new ArgumentException($"{typeof(TValue).Name} is more than four floats");
        }

        var node = Start();
        (node.Target, node.Setter, node.To, node.Length) = (target, set, Pack(to), seconds);
        // Once packed, a rotation looks like any other four floats, so its type is noted here.
        node.IsRotation = typeof(TValue) == typeof(Quaternion);
        node.Write = static (n, value, _) =>
            Unsafe.As<Action<TTarget, TValue>>(n.Setter!)(Unsafe.As<TTarget>(n.Target!), Unpack<TValue>(value));
        return node;
    }

    private bool Advance(TweenNode node)
    {
        // A setter or callback can kill this node while it is advanced. Comparing versions
        // afterwards keeps it from being returned twice, even when the error came from the
        // callback in Finish.
        var version = node.Version;
        if (node.HasLostTarget)
        {
            Release(node);
            return false;
        }

        try
        {
            var time = node.Time + (node.RealTime ? runtime.Clock.RealFrameSeconds : runtime.Clock.FrameSeconds);
            // At 0.29 of 0.3 seconds, a frame of 0.016 gives 0.306: the node is set to exactly
            // 0.3, and the uncut time ends it.
            node.Seek(Math.Min(time, node.Total));
            if (node.Version == version && time >= node.Total)
            {
                Finish(node);
            }
        }
        catch (Exception error)
        {
            runtime.Log.Exception(error, node.Target ?? this);
            if (node.Version == version)
            {
                Release(node);
            }
        }

        return node.Version == version;
    }
}
