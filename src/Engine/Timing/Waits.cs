/*
 * Hands out tasks that end when a frame count, a clock or a condition reaches its goal. A request
 * takes a spare wait or makes one, puts it in the waiting list and returns a task tied to the
 * wait's current version. An update keeps the waits that aren't due and ends the others, whose
 * continuations run right there. Taking the result puts the wait back on the stack of spare ones.
 * The lists and the stack have no lock, so requests, updates and awaits belong on one thread.
 */
using System.Threading.Tasks.Sources;

namespace Engine;

/// <summary>
/// Waiting on the frame loop. Each wait ends in the frame's update, in the order in which the waits were asked for;
/// a cancelled one throws <see cref="OperationCanceledException"/> there. Await each returned task once, at once.
/// </summary>
public sealed class Waits
{
    private readonly Clock _clock;
    private readonly Log _log;
    private readonly Stack<Wait> _spare = new();
    private List<Wait> _waiting = [];
    private List<Wait> _checked = [];

    internal Waits(Clock clock, Log log)
    {
        _clock = clock;
        _log = log;
    }

    private enum Kind
    {
        Frames,
        GameTime,
        RealTime,
        Condition,
    }

    public ValueTask NextFrame(CancellationToken cancel = default) => Frames(1, cancel);

    /// <summary>
    /// With 10 frames counted, a count of 3 is due at 13. A count of 0 is due at once but still
    /// ends only in the next update.
    /// </summary>
    public ValueTask Frames(int count, CancellationToken cancel = default) =>
        Begin(Kind.Frames, _clock.FrameCount + count, null, cancel);

    /// <summary>Waits in game time, which stands still while the game is paused.</summary>
    public ValueTask Seconds(float seconds, CancellationToken cancel = default) =>
        Begin(Kind.GameTime, _clock.Game + seconds, null, cancel);

    public ValueTask RealSeconds(float seconds, CancellationToken cancel = default) =>
        Begin(Kind.RealTime, _clock.Real + seconds, null, cancel);

    /// <summary>Asks once a frame, this one's rest included, until the condition holds.</summary>
    public ValueTask Until(Func<bool> condition, CancellationToken cancel = default) =>
        condition() ? ValueTask.CompletedTask : Begin(Kind.Condition, 0, condition, cancel);

    /// <summary>
    /// The lists are swapped first because a continuation may ask for a new wait while the loop
    /// runs. That one goes into the other list, so the loop's own list doesn't change under it, and
    /// the new wait is first checked in the next update.
    /// </summary>
    internal void Update()
    {
        (_waiting, _checked) = (_checked, _waiting);
        foreach (var wait in _checked)
        {
            if (!wait.IsDue(_clock))
            {
                _waiting.Add(wait);
                continue;
            }

            // A wait's own error reaches its awaiter through GetResult. What is caught here came
            // out of the continuation, and it mustn't keep the waits behind it from being checked.
            try
            {
                wait.End();
            }
            catch (Exception error)
            {
                _log.Exception(error);
            }
        }

        _checked.Clear();
    }

    private ValueTask Begin(Kind kind, double due, Func<bool>? condition, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested)
        {
            return ValueTask.FromCanceled(cancel);
        }

        if (!_spare.TryPop(out var wait))
        {
            wait = new Wait(_spare);
        }

        _waiting.Add(wait);
        return wait.Begin(kind, due, condition, cancel);
    }

    /// <summary>A reusable task source whose continuation runs inside <see cref="Update"/>, without a detour.</summary>
    private sealed class Wait(Stack<Wait> spare) : IValueTaskSource
    {
        private Kind _kind;
        private double _due;
        private Func<bool>? _condition;
        private CancellationToken _cancel;
        private Action<object?>? _continuation;
        private object? _state;
        private Exception? _error;
        private bool _done;
        /// <summary>
        /// Goes up whenever a result is taken, so a task from an earlier use no longer matches and
        /// Check refuses it.
        /// </summary>
        private short _version;

        public ValueTask Begin(Kind kind, double due, Func<bool>? condition, CancellationToken cancel)
        {
            (_kind, _due, _condition, _cancel) = (kind, due, condition, cancel);
            return new ValueTask(this, _version);
        }

        /// <summary>
        /// Cancellation is asked about first, so a cancelled wait is due whatever its kind, and its
        /// condition isn't called again.
        /// </summary>
        public bool IsDue(Clock clock) => _cancel.IsCancellationRequested || _kind switch
        {
            Kind.Frames => clock.FrameCount >= _due,
            Kind.GameTime => clock.Game >= _due,
            Kind.RealTime => clock.Real >= _due,
            _ => Holds(),
        };

        public void End()
        {
            // Set before the continuation runs, as that takes the result and may put this wait to
            // its next use. Nothing here may touch the wait after the call.
            _done = true;
            _continuation?.Invoke(_state);
        }

        public void GetResult(short token)
        {
            Check(token);
            // The outcome is copied before the fields are cleared, and the wait is back on the
            // stack before anything is thrown, so a failed or cancelled one is reused too.
            // Cancellation wins over an error.
            var (error, cancel) = (_error, _cancel);
            _version++;
            (_condition, _continuation, _state, _error, _done, _cancel) = (null, null, null, null, false, default);
            spare.Push(this);
            cancel.ThrowIfCancellationRequested();
            if (error is not null)
            {
                throw error;
            }
        }

        public ValueTaskSourceStatus GetStatus(short token)
        {
            Check(token);
            return !_done ? ValueTaskSourceStatus.Pending
                : _cancel.IsCancellationRequested ? ValueTaskSourceStatus.Canceled
                : _error is not null ? ValueTaskSourceStatus.Faulted
                : ValueTaskSourceStatus.Succeeded;
        }

        public void OnCompleted(Action<object?> continuation, object? state, short token, ValueTaskSourceOnCompletedFlags flags)
        {
            Check(token);
            (_continuation, _state) = (continuation, state);
            // The wait ended before a continuation was attached, and no later update would run it.
            if (_done)
            {
                continuation(state);
            }
        }

        /// <summary>A condition that fails ends the wait too; whoever waits gets the error.</summary>
        private bool Holds()
        {
            try
            {
                return _condition!();
            }
            catch (Exception error)
            {
                _error = error;
                // Counts as due, so that the wait ends and GetResult throws the error kept above.
                return true;
            }
        }

        private void Check(short token)
        {
            if (token != _version)
            {
                throw new InvalidOperationException("A wait can be awaited only once");
            }
        }
    }
}
