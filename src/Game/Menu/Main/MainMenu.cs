/*
 * Sets up the menu scene for either game. MainMenu builds the stage, adds the promotion and the
 * AsyncProcessor, and picks an installer by the game variant. MenuInstaller binds what both menus
 * need and takes the bars, windows and popups that differ from its subclasses. These extend
 * InstallBindings, calling the base first and then adding services of their own.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

public sealed class MainMenu(Context app) : GameScene(app)
{
    /// <summary>
    /// Resolved from the app's context when the scene object is made; Furnish later chooses the
    /// installer by it.
    /// </summary>
    private readonly GameVariant _variant = app.Resolve<GameVariant>();

    public override void Prepare(Runtime runtime, Action<float> progress) => MenuStage.Prepare(runtime, progress);

    protected override IInstaller Furnish(Scene scene)
    {
        MenuStage.Build(scene);
        scene.Create("Promotion").Add(new CrossPromoGrevik());
        // Created as part of the scene and handed to the installer, which binds this very instance
        // for the others to use.
        var asyncProcessor = scene.Create(nameof(AsyncProcessor)).Add(new AsyncProcessor());
        // Anything but Story gets the missions menu.
        return _variant == GameVariant.Story ? new MainMenuInstaller(asyncProcessor) : new MissionsMainMenuInstaller(asyncProcessor);
    }
}

/// <summary>What both menus have.</summary>
public abstract class MenuInstaller(AsyncProcessor asyncProcessor) : IInstaller
{
    /// <summary>The bars that are open from the beginning, the lowest first.</summary>
    protected abstract MenuBars Bars { get; }

    /// <summary>The windows that only this menu has.</summary>
    protected abstract IReadOnlyList<ScenarioViewPoolObject> OwnViews { get; }

    /// <summary>The popups that only this menu shows on its own.</summary>
    protected virtual IReadOnlyList<WindowQueueSettings> OwnPopups => [];

    public virtual void InstallBindings(Bindings bind)
    {
        bind.Instance(asyncProcessor);
        // The shared views come first and OwnViews last; a window has to be in this list or in one
        // of those spread into it to belong to the scene.
        bind.Install(new SceneWindows(
        [
            new MainMenuTopBarView(), new SettingsPopupView(), new RateUsView(), new UpdateGameView(), new CheatPanelView(), new DailyTasksView(),
            new AchievementsPanelView(), .. SceneSkinsInstaller.Views, .. SceneSkinsInstaller.MenuViews, .. MarketWindows.Shop, .. MarketWindows.Games, .. OwnViews,
        ])
        {
            Popups =
            [
                new(WindowType.NoInternetInfo, WindowQueueCondition.NoInternet), new(WindowType.AdsSaleInfo, WindowQueueCondition.SaleAdsToShow),
                new(WindowType.SeasonReward, WindowQueueCondition.HasSeasonReward), new(WindowType.OpenSkinBoxPopup, WindowQueueCondition.HasSkinBoxes), .. OwnPopups,
            ],
        });
        bind.Install(new SceneSkinsInstaller());
        // Bound as a rule of the window queue, like SkinBoxesWait below; the conditions listed
        // under Popups name the cases in which a popup is due.
        bind.Single<SeasonRewardModel>().As<IWindowQueueRule>();
        bind.Single<SkinBoxesWait>().As<IWindowQueueRule>();
        bind.Single<WheelOfFortuneModel>();
        bind.Eager<NotEnoughPopupListener>();
        // Reads the subclass's property, so each menu binds its own set of bars under the same
        // type.
        bind.Instance(Bars);
        bind.Single<MainMenuLoader>();
        bind.Install(new SceneTasksInstaller());
        bind.Install(new CheatsInstaller());
        bind.Install(new DodInstaller());
        bind.Instance(MenuSpark.Views);
        bind.Single<MenuSpark>();
    }
}

public sealed class MainMenuInstaller(AsyncProcessor asyncProcessor) : MenuInstaller(asyncProcessor)
{
    /// <summary>
    /// Centre, bottom, right: a later bar lies over an earlier one.
    /// </summary>
    protected override MenuBars Bars => new(WindowType.MainMenuCenterBar, WindowType.MainMenuBottomBar, WindowType.RightBarMainMenu);

    /// <summary>
    /// Each read builds new views, so the list is to be read once per installation, as
    /// InstallBindings does.
    /// </summary>
    protected override IReadOnlyList<ScenarioViewPoolObject> OwnViews =>
        [new MainMenuCenterBarView(), new RightBarMainMenuView(), new DifficultyView(), new SkinSwipeView(), new StartNewGameView(), new MainMenuBottomBarView()];

    public override void InstallBindings(Bindings bind)
    {
        base.InstallBindings(bind);
        // Needed by the Difficulty controller, whose window exists in this menu only.
        bind.Single<StoryDoor>();
    }
}

public sealed class MissionsMainMenuInstaller(AsyncProcessor asyncProcessor) : MenuInstaller(asyncProcessor)
{
    protected override MenuBars Bars => new(WindowType.MissionMainMenuPlay, WindowType.MissionMainMenuBottomBar, WindowType.MissionMainMenuLeftBar);

    protected override IReadOnlyList<ScenarioViewPoolObject> OwnViews =>
        [
            new MissionMainMenuPlayView(), new MissionMainMenuBottomBarView(), new MissionLeftBarMainMenuView(), new ChaptersPanelView(), new MissionsPanelView(),
            new MissionsChooseSkinView(), new MissionsSkinSwipeView(), new ChapterWinPopupView(),
        ];

    /// <summary>
    /// Belongs together with MissedPrizes, which is bound below as a queue rule; the popup and its
    /// rule should be added or removed as a pair.
    /// </summary>
    protected override IReadOnlyList<WindowQueueSettings> OwnPopups => [new(WindowType.ChapterWinPopup, WindowQueueCondition.HasMissedPrize)];

    public override void InstallBindings(Bindings bind)
    {
        base.InstallBindings(bind);
        bind.Single<MissedPrizes>().As<IWindowQueueRule>();
    }
}
