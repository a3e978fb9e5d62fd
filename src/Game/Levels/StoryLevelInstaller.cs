using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Menu;
using GoldenApples.Player;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Levels;

/// <summary>What every level of the story needs, whatever happens in it.</summary>
/// <param name="quests">Binds the level's chapters and their controller. Without it nothing has to be done here.</param>
public sealed class StoryLevelInstaller(IInstaller? quests = null) : IInstaller
{
    /// <summary>Who lives here; null for nobody.</summary>
    public LevelDifficultySpawnData? People { get; init; }

    /// <summary>What the player can open for good.</summary>
    public SceneLocks Locks { get; init; } = new();

    /// <summary>Where batteries can lie; null for a level without any.</summary>
    public BatteriesSpawnData? Batteries { get; init; }

    /// <summary>The look that the player chose for the neighbour's house is put up here.</summary>
    public bool HasHouseSkins { get; init; }

    /// <summary>The story ends here.</summary>
    public bool IsLast { get; init; }

    public void InstallBindings(Bindings bind)
    {
        bind.Event<AlertEvent>();
        bind.Event<PolicemanAlertEvent>();
        bind.Event<AlienCatAlertEvent>();
        bind.Install(new SceneWindows([
            .. HudLoaderRegular.Views, new SettingsPopupView(), new PopupTaskJournalView(), new PopupRebornView(), new PopupCodeLockView(),
            new PopupNewsPaperView(), new TripBookView(), new CheatPanelView(), new DailyTasksView(), new SchemaPortalActivationView(),
            .. IsLast ? (ScenarioViewPoolObject[])[new FinishGamePanelView(), new RateUsView()] : [new PopupFinishGameView()],
            .. SceneSkinsInstaller.Views, .. MarketWindows.Shop,
        ]));
        bind.Install(new PlayerInstaller());
        bind.Install(new HudInstaller());
        bind.Install(new ChaptersLevelInstaller());
        bind.Install(new TrapsInstaller());
        bind.Instance(Moth.Views);
        bind.Instance(Locks);
        bind.Single<SaveLocksModel>();
        bind.Install(new LevelTasksInstaller());
        bind.Install(new CheatsInstaller());
        bind.Single<SaveComponentModel>();
        if (quests is null)
        {
            bind.Single<StoryChaptersController>().As<ChaptersController>();
        }
        else
        {
            bind.Install(quests);
        }

        bind.Eager<HudLoaderRegular>();
        if (Batteries is not null)
        {
            bind.Single<BatteriesSpawnHandler>().With(Batteries);
        }

        if (People is not null)
        {
            bind.Single<LevelSpawnController>().With(People);
            bind.Install(new SceneSkinsInstaller());
            bind.Single<NeighborDresser>();
        }

        if (HasHouseSkins)
        {
            bind.Single<HouseSkinLoader>();
        }

        bind.Eager<ChaseSoundController>().As<AlertEvent.ISubscribed>();
    }
}
