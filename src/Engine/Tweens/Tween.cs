using System.Runtime.CompilerServices;

namespace Engine.Tweens;

public enum Loops
{
    /// <summary>Every round begins again at the start.</summary>
    Restart,

    /// <summary>Every other round runs backwards.</summary>
    Yoyo,
}

/// <summary>
/// A change over time, or a sequence of such. It begins in the next frame, from the value found then. Cheap to copy,
/// and harmless to hold after the end.
/// </summary>
public readonly struct Tween
{
    private readonly TweenNode? _node;
    private readonly int _version;

    internal Tween(TweenNode node) => (_node, _version) = (node, node.Version);

    /// <summary>False after the end, a stop, or the end of its target.</summary>
    public bool IsAlive => _node is not null && _node.Version == _version;

    private TweenNode Node => IsAlive ? _node! : throw new InvalidOperationException("The tween has ended");

    /// <summary>Adds a step after all there are.</summary>
    public Tween Append(Tween step)
    {
        Node.Add(step.Node, Node.Length);
        return this;
    }

    /// <summary>Adds a step that begins together with the one appended last.</summary>
    public Tween Join(Tween step)
    {
        Node.Add(step.Node, Node.LastStart);
        return this;
    }

    /// <summary>Adds a pause at the end of a sequence.</summary>
    public Tween Pause(float seconds)
    {
        Node.AddPause(seconds);
        return this;
    }

    /// <summary>Adds a call at the end of a sequence; it is made in every round that runs forwards.</summary>
    public Tween Call(Action call)
    {
        Node.AddCall(call);
        return this;
    }

    public Tween Ease(Ease ease)
    {
        Node.Ease = ease;
        return this;
    }

    /// <summary>Takes the goal as a way from wherever the target is at the beginning.</summary>
    public Tween Relative()
    {
        Node.IsRelative = true;
        return this;
    }

    /// <summary>Waits before the first round.</summary>
    public Tween Delay(float seconds)
    {
        Node.Delay = seconds;
        return this;
    }

    /// <param name="rounds">How often it runs in all, or −1 for ever.</param>
    public Tween Loop(int rounds = -1, Loops loops = Loops.Restart)
    {
        Node.Rounds = rounds < 0 ? int.MaxValue : Math.Max(rounds, 1);
        Node.Loops = loops;
        return this;
    }

    /// <summary>A name for <see cref="Tweener.Kill(string)"/>.</summary>
    public Tween Id(string id)
    {
        Node.Id = id;
        return this;
    }

    /// <summary>Runs on through pauses and slow motion.</summary>
    public Tween RealTime(bool real = true)
    {
        Node.RealTime = real;
        return this;
    }

    /// <summary>Called at the end, not when it is killed.</summary>
    public Tween OnEnd(Action call)
    {
        Node.Ended = call;
        return this;
    }

    /// <summary>Stops where it stands.</summary>
    public void Kill()
    {
        if (IsAlive)
        {
            _node!.Owner.Release(_node);
        }
    }

    /// <summary>Jumps to the end. An endless one ends after its first round.</summary>
    public void Complete()
    {
        if (IsAlive)
        {
            _node!.Complete();
        }
    }

    /// <summary>Waits until it has ended or was killed; a cancelled wait kills it.</summary>
    public async ValueTask Done(CancellationToken cancel = default)
    {
        if (!IsAlive)
        {
            return;
        }

        var tween = this;
        try
        {
            await _node!.Owner.Waits.Until(() => !tween.IsAlive, cancel);
        }
        finally
        {
            tween.Kill();
        }
    }

    public ValueTaskAwaiter GetAwaiter() => Done().GetAwaiter();
}
