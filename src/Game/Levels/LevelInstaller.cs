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

/// <summary>
/// What a level has. Windows, chapters, films and sound are everywhere; all else is there if it is named here. Whether somebody
/// walks about is up to the scene: a level without a player begins, is played and ends as well.
/// </summary>
public sealed record LevelInstaller : IInstaller
{
    /// <summary>Binds the level's chapters and their controller. Without it nothing has to be done here.</summary>
    public IInstaller? Chapters { get; init; }

    /// <summary>What lies over the picture; null for nothing.</summary>
    public LevelHud? Hud { get; init; } = LevelHud.Regular;

    /// <summary>Windows that only this level opens.</summary>
    public IReadOnlyList<ScenarioViewPoolObject> Windows { get; init; } = [];

    /// <summary>Who lives here; null for nobody.</summary>
    public LevelDifficultySpawnData? People { get; init; }

    /// <summary>What the player can open for good.</summary>
    public SceneLocks Locks { get; init; } = new();

    /// <summary>Where batteries can lie; null for a level without any.</summary>
    public BatteriesSpawnData? Batteries { get; init; }

    /// <summary>The look that the player chose for the neighbour's house is put up here.</summary>
    public bool HasHouseSkins { get; init; }

    /// <summary>What the neighbour wears here in any case.</summary>
    public NeighborCostume? Costume { get; init; }

    /// <summary>The story ends here.</summary>
    public bool IsLast { get; init; }

    public void InstallBindings(Bindings bind)
    {
        bind.Event<AlertEvent>();
        bind.Event<PolicemanAlertEvent>();
        bind.Event<AlienCatAlertEvent>();
        bind.Install(new SceneWindows([
            new SettingsPopupView(), new PopupTaskJournalView(), new PopupRebornView(), new PopupCodeLockView(),
            new PopupNewsPaperView(), new TripBookView(), new CheatPanelView(), new DailyTasksView(), new SchemaPortalActivationView(),
            .. IsLast ? (ScenarioViewPoolObject[])[new FinishGamePanelView(), new RateUsView()] : [new PopupFinishGameView()],
            .. SceneSkinsInstaller.Views, .. MarketWindows.Shop, .. Hud?.Views() ?? [], .. Windows,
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
        if (Chapters is null)
        {
            bind.Single<VisitChaptersController>().As<ChaptersController>();
        }
        else
        {
            bind.Install(Chapters);
        }

        Hud?.Bind(bind);
        if (Batteries is not null)
        {
            bind.Single<BatteriesSpawnHandler>().With(Batteries);
        }

        if (Costume is not null)
        {
            bind.Instance(Costume);
        }

        bind.Install(new SceneSkinsInstaller());
        if (People is not null)
        {
            bind.Single<LevelSpawnController>().With(People);
            bind.Single<NeighborDresser>();
        }

        if (HasHouseSkins)
        {
            bind.Single<HouseSkinLoader>();
        }

        bind.Eager<ChaseSoundController>().As<AlertEvent.ISubscribed>().As<PolicemanAlertEvent.ISubscribed>();
    }
}

/// <summary>What lies over a level: who opens it, and the views of all that he opens.</summary>
public sealed record LevelHud(Action<Bindings> Bind, Func<IReadOnlyList<ScenarioViewPoolObject>> Views)
{
    /// <summary>For whoever walks about with a journal.</summary>
    public static readonly LevelHud Regular = OnFoot<HudLoaderRegular>(static () => HudLoaderRegular.Views);

    /// <summary>For whoever has an alien tablet. The level binds the tablet.</summary>
    public static readonly LevelHud Mars = OnFoot<HudLoaderLevel3>(static () => HudLoaderLevel3.Views);

    /// <summary>With belt and backpack.</summary>
    private static LevelHud OnFoot<TLoader>(Func<IReadOnlyList<ScenarioViewPoolObject>> views)
        where TLoader : HudLoaderBase => new(
        static bind =>
        {
            bind.Single<InventoryWindows>();
            bind.Eager<TLoader>();
        },
        views);
}
