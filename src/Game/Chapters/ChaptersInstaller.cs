using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Scenes;

namespace GoldenApples.Chapters;

/// <summary>What is known of the chapters wherever the player is.</summary>
public sealed class ChaptersInstaller : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.SavedStory<ChapterDataProvider>();
}

/// <summary>The way from the menu into whatever is played.</summary>
public sealed class ProgressInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<ChapterProgress>();
        bind.Single<ChapterPayout>().As<IPayout>();
        bind.Single<TutorialController>();
        bind.Eager<GameProgressCtrl>().As<ILevelRestart>();
    }
}

/// <summary>What chapters and quests need in a level.</summary>
public sealed class ChaptersLevelInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<TaskJournalHandler>();
        bind.Single<SceneObjectsHolder>();
        bind.Single<QuestInventoryController>();
        bind.Instance(new QuestMark(static () => new QuestObject()));
        bind.Single<QuestInfrastructure>();
        bind.Single<RebornHandler>().As<ILevelLoss>();
        bind.Single<StoreLesson>().As<IStoreLesson>();
    }
}
