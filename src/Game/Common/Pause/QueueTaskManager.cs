namespace GoldenApples.Common;

/// <summary>Work that others wait behind until someone calls it complete.</summary>
public sealed class QueueTask(Action<QueueTask>? executeFunc)
{
    public Action? OnComplete;

    public void Complete() => OnComplete?.Invoke();

    internal void Execute() => executeFunc?.Invoke(this);
}

/// <summary>Tasks that run one after another; the first one is the one that runs.</summary>
public sealed class QueueTaskManager
{
    private readonly Queue<QueueTask> _queueTasks = new();

    public bool HasTasks => GetTasksCount() > 0;

    public void AddQueueTask(Action<QueueTask> task) => AddQueueTask(new QueueTask(task));

    public void AddQueueTask(QueueTask task)
    {
        _queueTasks.Enqueue(task);
        if (_queueTasks.Count == 1)
        {
            Start(task);
        }
    }

    /// <summary>Drops every task without completing any.</summary>
    public void ClearTasks()
    {
        if (_queueTasks.TryPeek(out var running))
        {
            running.OnComplete -= Next;
        }

        _queueTasks.Clear();
    }

    public int GetTasksCount() => _queueTasks.Count;

    public QueueTask GetTask() => _queueTasks.Peek();

    private void Start(QueueTask task)
    {
        task.OnComplete += Next;
        task.Execute();
    }

    private void Next()
    {
        _queueTasks.Dequeue().OnComplete -= Next;
        if (_queueTasks.TryPeek(out var next))
        {
            Start(next);
        }
    }
}
