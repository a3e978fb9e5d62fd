using Engine;

namespace GoldenApples.Common;

/// <summary>
/// Stops game time for as long as anyone wants it stopped: it goes on after as many resumes as pauses, or after a scene
/// change.
/// </summary>
public sealed class TimeManager(Clock clock)
{
    private readonly QueueTaskManager _queuedManager = new();

    private int _clears;

    /// <summary>Raised for every pause as its turn comes.</summary>
    public Signal OnGamePause { get; set; } = new();

    public void PauseGame() => _queuedManager.AddQueueTask(_ =>
    {
        clock.Scale = 0;
        OnGamePause.Invoke();
    });

    /// <summary>Ends the oldest pause, whoever asked for it. Safe to call when there is none.</summary>
    public void ResumeGame()
    {
        if (_queuedManager.HasTasks)
        {
            _queuedManager.GetTask().Complete();
        }

        if (!_queuedManager.HasTasks)
        {
            clock.Scale = 1;
        }
    }

    /// <summary>A pause that ends when it is disposed of, once, and not at all if a scene change ended it before.</summary>
    public IDisposable HoldGame()
    {
        PauseGame();
        return new Hold(this, _clears);
    }

    public void ClearTasks()
    {
        _clears++;
        _queuedManager.ClearTasks();
        clock.Scale = 1;
    }

    private sealed class Hold(TimeManager time, int clears) : IDisposable
    {
        private bool _isOver;

        public void Dispose()
        {
            if (!_isOver && clears == time._clears)
            {
                time.ResumeGame();
            }

            _isOver = true;
        }
    }
}
