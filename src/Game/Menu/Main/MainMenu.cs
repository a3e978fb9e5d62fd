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
    public override void Prepare(Runtime runtime, Action<float> progress) => MenuStage.Prepare(runtime, progress);

    protected override IInstaller Furnish(Scene scene)
    {
        MenuStage.Build(scene);
        scene.Create("Promotion").Add(new CrossPromoGrevik());
        return new MainMenuInstaller(scene.Create(nameof(AsyncProcessor)).Add(new AsyncProcessor()));
    }
}

public sealed class MainMenuInstaller(AsyncProcessor asyncProcessor) : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Instance(asyncProcessor);
        bind.Install(new SceneWindows(
        [
            new MainMenuTopBarView(), new MainMenuCenterBarView(), new RightBarMainMenuView(), new SettingsPopupView(), new RateUsView(), new UpdateGameView(),
            new DifficultyView(), new StartNewGameView(), .. SceneSkinsInstaller.Views, .. SceneSkinsInstaller.MenuViews,
            new MainMenuBottomBarView(), new CheatPanelView(), new DailyTasksView(), new AchievementsPanelView(), .. MarketWindows.Shop, .. MarketWindows.Games,
        ])
        {
            Popups =
            [
                new(WindowType.NoInternetInfo, WindowQueueCondition.NoInternet), new(WindowType.AdsSaleInfo, WindowQueueCondition.SaleAdsToShow),
                new(WindowType.SeasonReward, WindowQueueCondition.HasSeasonReward),
            ],
        });
        bind.Install(new SceneSkinsInstaller());
        bind.Single<SeasonRewardModel>().As<IWindowQueueRule>();
        bind.Single<WheelOfFortuneModel>();
        bind.Eager<NotEnoughPopupListener>();
        bind.Single<MainMenuLoader>();
        bind.Single<StoryDoor>();
        bind.Install(new SceneTasksInstaller());
        bind.Install(new CheatsInstaller());
        bind.Install(new DodInstaller());
        bind.Instance(MenuSpark.Views);
        bind.Single<MenuSpark>();
    }
}
