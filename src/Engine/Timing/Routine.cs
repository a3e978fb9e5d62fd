namespace Engine;

/// <summary>Behaviour that runs over time and can be stopped. A failure goes to the log.</summary>
public sealed class Routine : IDisposable
{
    private readonly CancellationTokenSource _stop;

    private Routine(CancellationToken lifetime) => _stop = CancellationTokenSource.CreateLinkedTokenSource(lifetime);

    public bool IsDone { get; private set; }

    /// <summary>Ends the behaviour: it gets no further frame, and its waits throw at their next check.</summary>
    public void Stop()
    {
        if (!IsDone)
        {
            _stop.Cancel();
        }
    }

    /// <inheritdoc cref="Stop"/>
    public void Dispose() => Stop();

    /// <param name="lifetime">Ends the behaviour too.</param>
    internal static Routine Start(
        Runtime runtime, Func<CancellationToken, Task> behaviour, object owner, CancellationToken lifetime = default)
    {
        var routine = new Routine(lifetime);
        using (runtime.Enter())
        {
            _ = routine.Follow(runtime, behaviour, owner);
        }

        return routine;
    }

    private async Task Follow(Runtime runtime, Func<CancellationToken, Task> behaviour, object owner)
    {
        try
        {
            await behaviour(_stop.Token);
        }
        catch (OperationCanceledException) when (_stop.IsCancellationRequested)
        {
        }
        catch (Exception error)
        {
            runtime.Log.Exception(error, owner);
        }

        IsDone = true;
        _stop.Dispose();
    }
}
