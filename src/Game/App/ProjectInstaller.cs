/*
 * Puts together the services of a whole game from smaller installers. The base class binds what
 * both games share and leaves one gap, BindConfiguration, which each game fills with its own
 * config holder. MurkwellProjectInstaller adds the story's scene controller, and
 * MissionsProjectInstaller adds the chapters, missions and their helpers. GameHost chooses between
 * the two by the GameVariant it begins.
 */
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Levels.Missions;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.App;

/// <summary>The services that live for the whole run, in either game.</summary>
public abstract class ProjectInstaller : IInstaller
{
    public virtual void InstallBindings(Bindings bind)
    {
        bind.Install(new DataProtectionProviderInstaler());
        bind.Install(new DataProviderInstaller());
        // Calls into the derived class in the middle of the shared list, after the data providers
        // and before the economy.
        BindConfiguration(bind);
        bind.Single<DifficultyDataHolder>();
        bind.Install(new EconomyInstaller());
        bind.Install(new MarketInstaller());
        bind.Install(new ChaptersInstaller());
        bind.Install(new WorldInstaller());
        bind.Install(new JournalInstaller());
        bind.Install(new InventoryInstaller());
        bind.Install(new SkinsInstaller());
        bind.Install(new TasksInstaller());
        bind.Single<IdFactory>();
        bind.Install(new ServicesInstaller());
    }

    /// <summary>
    /// Must bind an IConfigHolder, as both games do; the shared installers don't bring one
    /// themselves at this level.
    /// </summary>
    protected abstract void BindConfiguration(Bindings bind);
}

public sealed class MurkwellProjectInstaller : ProjectInstaller
{
    public override void InstallBindings(Bindings bind)
    {
        base.InstallBindings(bind);
        // Whoever asks for SceneController gets the wrapper in the story, and the plain class in
        // the missions.
        bind.Single<SceneControllerStoryModeWrapper>().As<SceneController>();
        bind.Install(new ProgressInstaller());
        bind.Instance(new NoInternetrestrictionElementData("MENU_TV", "screen"));
        bind.Instance(new NoInternetrestrictionElementData("RESTRICTION_HOUSES", "home"));
    }

    protected override void BindConfiguration(Bindings bind) => bind.Eager<ConfigHolder>().As<IConfigHolder>();
}

public sealed class MissionsProjectInstaller : ProjectInstaller
{
    public override void InstallBindings(Bindings bind)
    {
        base.InstallBindings(bind);
        bind.Single<SceneController>();
        bind.Install(new ProgressInstaller());
        bind.Single<ChosenMissionHolder>();
        bind.Single<MissionDoor>();
        bind.Single<MissionPurse>();
        bind.Single<ChapterPrizes>();
        foreach (var chapter in MissionBook.Chapters)
        {
            // Chapters and missions are bound one by one from the MissionBook, so a new entry in
            // the book is bound without a change here. Many instances then share a type, and a
            // single request can't tell them apart.
            bind.Instance(chapter);
            foreach (var mission in chapter.Missions)
            {
                bind.Instance(mission);
            }
        }
    }

    protected override void BindConfiguration(Bindings bind) =>
        bind.Eager<MissionsConfigHolder>().As<IConfigHolder>().As<IMissionsConfigHolder>();
}
