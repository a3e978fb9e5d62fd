/*
 * Checks that TimeManager counts nested pauses and that QueueTaskManager starts a task when the
 * one before it completes. The test framework builds a new instance per test, so each test has a
 * Runtime and clock of its own.
 */
using Engine;
using GoldenApples.Common;

namespace GameTests.App;

public sealed class PauseTests : IDisposable
{
    private readonly Runtime _runtime = new();

    public void Dispose() => _runtime.Dispose();

    [Fact]
    public void The_game_goes_on_after_as_many_resumes_as_pauses()
    {
        var time = new TimeManager(_runtime.Clock);
        var pauses = 0;
        time.OnGamePause += () => pauses++;
        // A resume without a pause must not be counted, or the two pauses below would be undone by
        // a single resume.
        time.ResumeGame();
        time.PauseGame();
        time.PauseGame();
        time.ResumeGame();
        Assert.Equal((0, 2), (_runtime.Clock.Scale, pauses));
        time.ResumeGame();
        Assert.Equal(1, _runtime.Clock.Scale);

        time.PauseGame();
        time.ClearTasks();
        Assert.Equal(1, _runtime.Clock.Scale);
        time.PauseGame();
        time.ResumeGame();
        // Clearing dropped the open pause, so one resume is enough again. The event came once per
        // pause, 3 + 1 = 4.
        Assert.Equal((1, 4), (_runtime.Clock.Scale, pauses));
    }

    [Fact]
    public void Queued_tasks_run_one_after_another()
    {
        var queue = new QueueTaskManager();
        var begun = new List<string>();
        queue.AddQueueTask(_ => begun.Add("a"));
        queue.AddQueueTask(task =>
        {
            begun.Add("b");
            task.Complete();
        });
        queue.AddQueueTask(_ => begun.Add("c"));
        Assert.Equal(["a"], begun);
        var first = queue.GetTask();
        first.Complete();
        // Completing the same task twice must not finish "c", which is running by now.
        first.Complete();
        Assert.Equal(["a", "b", "c"], begun);
        Assert.Equal(1, queue.GetTasksCount());

        var dropped = queue.GetTask();
        queue.ClearTasks();
        queue.AddQueueTask(_ => begun.Add("d"));
        // The task dropped by the clearing must not complete "d", which took its place.
        dropped.Complete();
        Assert.True(queue.HasTasks);
    }
}
