using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Market;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The middle of the missions' menu.</summary>
public sealed class MissionMainMenuPlay : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<PlayBtnClick>().BindEvent<OtherGameBtnClick>().BindEvent<QuitBtnClick>();

    public sealed class PlayBtnClick : EventHub<PlayBtnClick>;

    public sealed class Controller(MissionMainMenuPlayView view, IWindowHandler windowHandler, DesignAnalytics analytics, Runtime runtime, IGameSwitch games)
        : CenterBarController<MissionMainMenuPlayView, MissionMainMenuPlay>(view, windowHandler, runtime, games, GameVariant.Story), PlayBtnClick.ISubscribed
    {
        void EventHub<PlayBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Play}");
            WindowHandler.OpenWindow(WindowType.Chapters);
        }
    }
}

public sealed class MissionMainMenuPlayView() : CenterBarView<MissionMainMenuPlay>("MENU_STORY")
{
    public override WindowType Type => WindowType.MissionMainMenuPlay;

    protected override void Play() => Publish<MissionMainMenuPlay.PlayBtnClick>();
}

/// <summary>The foot of the missions' menu.</summary>
public sealed class MissionMainMenuBottomBar : Contractor
{
    public enum BtnType
    {
        Ads, Facebook, Instagram, YouTube, AchievementProgress, Shop, Skins, QuillTV, Spins, ChaptersPanel, PlayButton,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        MissionMainMenuBottomBarView view,
        IWindowHandler windowHandler,
        WheelOfFortuneModel wheel,
        AchievementController achievements,
        UIInternetResolver internet,
        DesignAnalytics analytics)
        : BottomBarController<MissionMainMenuBottomBarView, MissionMainMenuBottomBar>(view, windowHandler, wheel, achievements, internet, analytics), BtnClick.ISubscribed
    {
        public void OnEvent(BtnType button)
        {
            switch (button)
            {
                case BtnType.Shop:
                    WindowHandler.OpenWindow(WindowType.Shop);
                    break;
                case BtnType.Skins:
                    WindowHandler.OpenWindow(WindowType.SkinsCatalog);
                    break;
                case BtnType.Spins:
                    OpenWheel();
                    break;
                case BtnType.AchievementProgress:
                    OpenAchievements();
                    break;
                case BtnType.PlayButton:
                    Analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Play}");
                    WindowHandler.OpenWindow(WindowType.Chapters);
                    break;
            }
        }
    }
}

public sealed class MissionMainMenuBottomBarView : BottomBarView<MissionMainMenuBottomBar>
{
    public override WindowType Type => WindowType.MissionMainMenuBottomBar;

    public override bool TakesKeys => true;

    public override void Initialize()
    {
        Wheel = Button("Wheel", "MENU_WHEEL", "wheel", Tone.Apple, MissionMainMenuBottomBar.BtnType.Spins);
        Wheel.Children.Add(WheelNews);
        Children.Add(new Stack
        {
            Along = Along.Right, Gap = 22, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 64),
            Children =
            {
                Button("Chapters", "MENU_CHAPTERS", "map", Tone.Sky, MissionMainMenuBottomBar.BtnType.PlayButton),
                (Shop = Button("Shop", "MENU_SHOP", "shop", Tone.Leaf, MissionMainMenuBottomBar.BtnType.Shop)),
                Button("Skins", "MENU_SKINS", "mask", Tone.Tomato, MissionMainMenuBottomBar.BtnType.Skins),
                Wheel,
                Achievements,
            },
        });
    }

    protected override void ShowAchievements() =>
        Publish<MissionMainMenuBottomBar.BtnClick, MissionMainMenuBottomBar.BtnType>(MissionMainMenuBottomBar.BtnType.AchievementProgress);

    private MenuButton Button(string name, string term, string icon, Tone tone, MissionMainMenuBottomBar.BtnType type) =>
        new(name, term, icon, tone, () => Publish<MissionMainMenuBottomBar.BtnClick, MissionMainMenuBottomBar.BtnType>(type));
}

/// <summary>The ways from the missions' menu to the game's own pages elsewhere, as far as it has any.</summary>
public sealed class MissionLeftBarMainMenu : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<LinkBtnClick>();

    public sealed class LinkBtnClick : EventHub<LinkBtnClick, SocialNetworks>;

    public sealed class Controller(MissionLeftBarMainMenuView view, IWindowHandler windowHandler, DesignAnalytics analytics, Links links)
        : Controller<MissionLeftBarMainMenuView>(view, windowHandler), LinkBtnClick.ISubscribed
    {
        public override void Init() => ConcreteView.ShowLinks(links.Has);

        public void OnEvent(SocialNetworks page)
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{page}");
            links.Open(page);
        }
    }
}

public sealed class MissionLeftBarMainMenuView : LinksView<MissionLeftBarMainMenu>
{
    public override WindowType Type => WindowType.MissionMainMenuLeftBar;

    protected override bool IsLeft => true;

    protected override void Open(SocialNetworks page) => Publish<MissionLeftBarMainMenu.LinkBtnClick, SocialNetworks>(page);
}
