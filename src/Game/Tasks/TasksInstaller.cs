using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Tasks;

/// <summary>Daily tasks and achievements, for the whole run.</summary>
public sealed class TasksInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<DailyTasksDataHolder>();
        bind.Single<Streaks>();
        bind.Single<Pockets>();
    }
}

/// <summary>The day's tasks in one scene.</summary>
public class SceneTasksInstaller : IInstaller
{
    public virtual void InstallBindings(Bindings bind) => bind.Single<DailyTasksHandler>();
}

/// <summary>The day's tasks where they can be done.</summary>
public sealed class LevelTasksInstaller : SceneTasksInstaller
{
    public override void InstallBindings(Bindings bind)
    {
        bind.Single<Deeds>();
        base.InstallBindings(bind);
        bind.Single<Visits>();
    }
}
