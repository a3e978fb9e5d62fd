using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings the continuation of every awaited task back to the frame loop's thread.</summary>
internal sealed class FrameContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _queue = new();
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Environment.CurrentManagedThreadId == _thread)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        _queue.Enqueue((s =>
        {
            try
            {
                d(s);
            }
            finally
            {
                done.Set();
            }
        }, state));
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Pump(Log log)
    {
        // Only what is there now: a continuation that posts itself again must not hold the frame.
        for (var left = _queue.Count; left > 0 && _queue.TryDequeue(out var item); left--)
        {
            try
            {
                item.Call(item.State);
            }
            catch (Exception error)
            {
                log.Exception(error);
            }
        }
    }
}

/// <summary>Makes a frame loop the home of awaited tasks and gives the thread back afterwards.</summary>
public readonly ref struct ContextScope
{
    private readonly SynchronizationContext? _before;

    internal ContextScope(FrameContext context)
    {
        _before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(context);
    }

    public void Dispose() => SynchronizationContext.SetSynchronizationContext(_before);
}
