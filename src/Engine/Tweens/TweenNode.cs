/*
 * Changes one value of a target, makes one call or runs a sequence of other nodes, depending on
 * how it is filled. Seek turns a time into a round and a position; a single tween computes and
 * writes its value from them, while a sequence moves its steps there, forwards or backwards.
 * Writes and calls may end the tween and free the node for another life, so sequences compare the
 * version before they go on. Reset clears the node and gives its steps back to the owner.
 */
using System.Numerics;

namespace Engine.Tweens;

/// <summary>The reusable working part behind a <see cref="Tween"/>.</summary>
internal sealed class TweenNode(Tweener owner)
{
    private readonly List<TweenNode> _steps = [];
    private Vector4 _last;
    /// <summary>
    /// For a value, whether its start has been read; for a call, whether it was made since the last
    /// rewind.
    /// </summary>
    private bool _begun;
    /// <summary>
    /// Where the steps stand within the round, already mirrored. MoveTo compares with it to find
    /// the direction.
    /// </summary>
    private float _position;
    private int _round;

    public Tweener Owner => owner;

    /// <summary>Grows when the node ends, so that handles to its earlier lives know.</summary>
    public int Version { get; private set; }

    public TweenNode? Parent { get; private set; }

    public bool IsSequence { get; set; }

    public object? Target { get; set; }

    public Delegate? Getter { get; set; }

    public Delegate? Setter { get; set; }

    public Func<TweenNode, Vector4>? Read { get; set; }

    /// <summary>Hands over the new value and the one before.</summary>
    public Action<TweenNode, Vector4, Vector4>? Write { get; set; }

    public Vector4 From { get; set; }

    public Vector4 To { get; set; }

    /// <summary>The goal is a way from the start, not a place.</summary>
    public bool IsRelative { get; set; }

    public bool IsRotation { get; set; }

    public float Length { get; set; }

    public float LastStart { get; private set; }

    public float Delay { get; set; }

    public int Rounds { get; set; } = 1;

    public Loops Loops { get; set; }

    public Ease Ease { get; set; }

    public string? Id { get; set; }

    public bool RealTime { get; set; }

    public float Time { get; set; }

    public Action? Ended { get; set; }

    private Action? Called { get; set; }

    private float StartsAt { get; set; }

    /// <summary>
    /// The delay counts once, not in each round: a delay of 1, a length of 2 and 3 rounds make 7.
    /// </summary>
    public float Total => Rounds == int.MaxValue ? float.PositiveInfinity : Delay + (Length * Rounds);

    public bool HasLostTarget => Target is IDestroyable { IsDestroyed: true } || (_steps.Count > 0 && _steps.TrueForAll(static s => s.HasLostTarget));

    public void Add(TweenNode step, float at)
    {
        if (!IsSequence)
        {
            throw new InvalidOperationException("Only a sequence takes steps");
        }

        if (float.IsInfinity(step.Total))
        {
            throw new ArgumentException("An endless tween can't be a step of a sequence", nameof(step));
        }

        step.Parent = this;
        step.StartsAt = at;
        _steps.Add(step);
        LastStart = at;
        // Steps of 2 and 3 seconds that both start at 0 make a length of 3. The step's total is
        // read here, so its delay and rounds must be set before it is added.
        Length = Math.Max(Length, at + step.Total);
    }

    public void AddPause(float seconds)
    {
        LastStart = Length;
        Length += seconds;
    }

    public void AddCall(Action call)
    {
        var step = owner.Rent();
        step.Called = call;
        Add(step, Length);
    }

    public void Reset()
    {
        Version++;
        foreach (var step in _steps)
        {
            owner.Return(step);
        }

        _steps.Clear();
        (Parent, Target, Getter, Setter, Read, Write) = (null, null, null, null, null, null);
        (Id, Ended, Called) = (null, null, null);
        (IsSequence, IsRotation, IsRelative, RealTime, _begun) = (false, false, false, false, false);
        (Length, LastStart, Delay, Time, StartsAt, _position) = (0, 0, 0, 0, 0, 0);
        (Rounds, _round, Loops, Ease) = (1, 0, Loops.Restart, Ease.Linear);
    }

    public void Complete()
    {
        if (Rounds == int.MaxValue)
        {
            // An endless tween ends with the round it is in: in round 2, counted from 0, it gets 3
            // rounds, which makes the total finite.
            Rounds = _round + 1;
        }

        var version = Version;
        Seek(Total);
        if (version == Version)
        {
            owner.Finish(this);
        }
    }

    /// <summary>Brings the target to where it belongs at a time since the beginning, from wherever it stood.</summary>
    public void Seek(float time)
    {
        Time = time;
        if (time < Delay)
        {
            Rewind();
            return;
        }

        if (Called is not null)
        {
            if (!_begun)
            {
                _begun = true;
                Called();
            }

            return;
        }

        var version = Version;
        var at = time - Delay;
        // The limit keeps the end inside the last round: with a length of 2 and 3 rounds, 6
        // seconds give round 2 at position 2, not the start of a fourth.
        var round = Length > 0 ? (int)Math.Min(at / Length, Rounds - 1) : Rounds - 1;
        var position = Length > 0 ? Math.Min(at - (round * Length), Length) : 0;
        if (IsSequence)
        {
            SeekSteps(round, position, version);
        }
        else
        {
            _round = round;
            Apply(Length > 0 ? Mirrored(round, position) / Length : Mirrored(round, 1));
        }
    }

    /// <summary>
    /// In an odd yoyo round of length 2, position 0.5 becomes 1.5.
    /// </summary>
    private float Mirrored(int round, float position) =>
        Loops == Loops.Yoyo && (round & 1) == 1 ? (Length > 0 ? Length : 1) - position : position;

    private void SeekSteps(int round, float position, int version)
    {
        // A call may end this tween, and its node then begins another life.
        while (_round < round)
        {
            // Rounds that a long frame skips are still run to their end, so that their calls are
            // made.
            MoveTo(Mirrored(_round, Length));
            if (version != Version)
            {
                return;
            }

            if (Loops == Loops.Restart)
            {
                RewindSteps();
            }

            _round++;
        }

        while (_round > round)
        {
            MoveTo(Mirrored(_round, 0));
            if (version != Version)
            {
                return;
            }

            if (Loops == Loops.Restart)
            {
                // Going back, the earlier round is entered at its end. Yoyo rounds need no such
                // jump, as they meet at the same position.
                MoveTo(Length);
                if (version != Version)
                {
                    return;
                }
            }

            _round--;
        }

        MoveTo(Mirrored(round, position));
    }

    private void MoveTo(float position)
    {
        var before = _position;
        _position = position;
        var version = Version;
        if (position >= before)
        {
            for (var i = 0; i < _steps.Count && version == Version; i++)
            {
                var step = _steps[i];
                // Leaves out steps that ended before the old position. One that ends exactly there
                // is included, so a call at 0 is made when the move starts from 0.
                if (step.StartsAt <= position && step.StartsAt + step.Total >= before)
                {
                    step.Seek(Math.Min(position - step.StartsAt, step.Total));
                }
            }

            return;
        }

        // Later steps go back first, so that the earliest has the last word on a value they share;
        // the other way round, rewinding a second move would overwrite the first.
        for (var i = _steps.Count - 1; i >= 0 && version == Version; i--)
        {
            var step = _steps[i];
            if (position <= step.StartsAt)
            {
                step.Rewind();
            }
            else if (position < step.StartsAt + step.Total)
            {
                step.Seek(position - step.StartsAt);
            }
        }
    }

    private void Rewind()
    {
        if (IsSequence)
        {
            RewindSteps();
            _round = 0;
        }
        else if (_begun && Called is null)
        {
            Apply(0);
        }
        else
        {
            // A value that hasn't begun isn't written, as that would read its start too early. A
            // call becomes ready to be made again.
            _begun = false;
        }
    }

    private void RewindSteps()
    {
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            _steps[i].Rewind();
        }

        _position = 0;
    }

    private void Apply(float share)
    {
        if (Write is null || HasLostTarget)
        {
            return;
        }

        if (!_begun)
        {
            // The start is read only now, so a later step sets out from where earlier ones left
            // the target. The mark also keeps a relative goal from being added twice: 3 on top of
            // 2 stays 5.
            _begun = true;
            From = _last = Read?.Invoke(this) ?? From;
            To = IsRelative ? From + To : To;
        }

        Vector4 value;
        if (IsRotation)
        {
            value = Quaternion.Slerp(From.AsQuaternion(), To.AsQuaternion(), Easing.Of(Ease, share)).AsVector4();
        }
        else
        {
            value = From + ((To - From) * Easing.Each(Ease, share));
        }

        var last = _last;
        // Stored before the write, which may end this tween and free the node. The value before
        // lets a writer add just the difference, such as 15 between 30 and 45.
        _last = value;
        Write(this, value, last);
    }
}
