/*
 * Registers the services behind daily tasks and achievements, split by how long they live.
 * TasksInstaller binds the saved data and the achievement listener for the run, while
 * SceneTasksInstaller binds the handlers of one scene. LevelTasksInstaller adds Deeds and then
 * calls its base, so it takes the place of the scene installer where tasks can be done.
 */
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Tasks;

/// <summary>Daily tasks and achievements, for the whole run.</summary>
public sealed class TasksInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<DailyTasksDataHolder>();
        bind.Saved<AchievementsDataHolder>();
        bind.Single<MedalRibbon>();
        // One controller is bound under both subscriber contracts, so it hears achievements and
        // purchases alike.
        bind.Eager<AchievementController>().As<EventHub<AchievementEvent, string, bool>.ISubscribed>().As<EventHub<PurchaseEvent, ProductConcrete>.ISubscribed>();
        bind.Single<Streaks>();
        bind.Single<Pockets>();
        bind.Instance(new NoInternetrestrictionElementData("DAILY_TITLE", "journal"));
        bind.Instance(new NoInternetrestrictionElementData("ACH_TITLE", "medal"));
    }
}

/// <summary>The day's tasks in one scene.</summary>
public class SceneTasksInstaller : IInstaller
{
    public virtual void InstallBindings(Bindings bind)
    {
        bind.Single<DailyTasksHandler>();
        bind.Single<DeedAchievements>();
    }
}

/// <summary>The day's tasks where they can be done.</summary>
public sealed class LevelTasksInstaller : SceneTasksInstaller
{
    public override void InstallBindings(Bindings bind)
    {
        bind.Single<Deeds>();
        base.InstallBindings(bind);
    }
}
