using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Market;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The ways to whatever can be bought, won or watched.</summary>
public sealed class MainMenuBottomBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public enum BtnType
    {
        Ads, Facebook, Instagram, YouTube, AchievementProgress, Shop, Skins, QuillTV, Spins, ChaptersPanel, Promocode,
    }

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        MainMenuBottomBarView view,
        IWindowHandler windowHandler,
        QuillTvDataHolder television,
        WheelOfFortuneModel wheel,
        AchievementController achievements,
        UIInternetResolver internet,
        DesignAnalytics analytics) : Controller<MainMenuBottomBarView>(view, windowHandler), BtnClick.ISubscribed
    {
        public override void Init()
        {
            internet.Guard(ConcreteView.Shop);
            internet.Guard(ConcreteView.Television);
            internet.Guard(ConcreteView.Wheel);
        }

        public override void Open(object? openData)
        {
            Hear(television.QuillTvDataChanged, ShowNews);
            Hear(wheel.OnTimerStarted, ShowNews);
            Hear(wheel.OnTimerStopped, ShowNews);
            Hear(achievements.OnAchievementProgress, ShowNews);
            television.BeginDay();
            ShowNews();
        }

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
                case BtnType.QuillTV:
                    ConcreteView.TelevisionNews.Disable();
                    WindowHandler.OpenWindow(WindowType.QuillTV);
                    break;
                case BtnType.Spins:
                    ConcreteView.WheelNews.Disable();
                    analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Spin}");
                    WindowHandler.OpenWindow(WindowType.WheelOfFortune);
                    break;
                case BtnType.AchievementProgress:
                    analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Achievments}");
                    WindowHandler.OpenWindow(WindowType.AchievementsPanel);
                    break;
                case BtnType.Promocode:
                    WindowHandler.OpenWindow(WindowType.PromocodeEnter);
                    break;
            }
        }

        private void ShowNews()
        {
            ConcreteView.TelevisionNews.SetEnable(!television.IsMaxAmountRewards);
            ConcreteView.WheelNews.SetEnable(wheel.IsReadyToSpin);
            ConcreteView.Achievements.Show(achievements);
        }
    }
}

public sealed class MainMenuBottomBarView : Contractor.View<MainMenuBottomBar>
{
    public override WindowType Type => WindowType.MainMenuBottomBar;

    public override bool TakesKeys => true;

    public RedNotifyDotController TelevisionNews { get; } = new();

    public RedNotifyDotController WheelNews { get; } = new();

    public AchievementsButton Achievements { get; private set; } = null!;

    public BlockButton Shop { get; private set; } = null!;

    public BlockButton Television { get; private set; } = null!;

    public BlockButton Wheel { get; private set; } = null!;

    public override void Initialize()
    {
        Children.Add(new Stack
        {
            Along = Along.Right, Gap = 22, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 64),
            Children =
            {
                (Shop = Button("Shop", "MENU_SHOP", "shop", Tone.Leaf, MainMenuBottomBar.BtnType.Shop)),
                Button("Skins", "MENU_SKINS", "mask", Tone.Tomato, MainMenuBottomBar.BtnType.Skins),
                (Wheel = Button("Wheel", "MENU_WHEEL", "wheel", Tone.Apple, MainMenuBottomBar.BtnType.Spins)),
                (Television = Button("Television", "MENU_TV", "screen", Tone.Sky, MainMenuBottomBar.BtnType.QuillTV)),
                (Achievements = new AchievementsButton(() => Publish<MainMenuBottomBar.BtnClick, MainMenuBottomBar.BtnType>(MainMenuBottomBar.BtnType.AchievementProgress))),
                Button("Code", null, "gift", Tone.Wood, MainMenuBottomBar.BtnType.Promocode),
            },
        });
        Wheel.Children.Add(WheelNews);
        Television.Children.Add(TelevisionNews);
    }

    private MenuButton Button(string name, string? term, string icon, Tone tone, MainMenuBottomBar.BtnType type) =>
        new(name, term, icon, tone, () => Publish<MainMenuBottomBar.BtnClick, MainMenuBottomBar.BtnType>(type));
}

/// <summary>One of the large buttons at the foot of a menu.</summary>
public class MenuButton : BlockButton
{
    public MenuButton(string name, string? term, string icon, Tone tone, Action clicked)
    {
        (Name, Icon, IconSize, Tone, Clicked) = (name, icon, 60, tone, clicked);
        (Height, MinWidth, Radius) = (104, 104, 34);
        if (term is not null)
        {
            (Term, Label.Size) = (term, 36);
        }
    }
}
