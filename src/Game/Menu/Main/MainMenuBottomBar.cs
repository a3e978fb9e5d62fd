/*
 * Makes the foot of the story menu: a row of buttons to shop, skins, wheel, television,
 * achievements and codes. Each button publishes BtnClick with its BtnType, and the controller's
 * OnEvent opens the matching window. The television is what this menu adds to the shared bar, so
 * Init, Open and ShowNews each extend the base with a guard, a subscription and a dot for it.
 */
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
        DesignAnalytics analytics)
        : BottomBarController<MainMenuBottomBarView, MainMenuBottomBar>(view, windowHandler, wheel, achievements, internet, analytics), BtnClick.ISubscribed
    {
        public override void Init()
        {
            // The base guards shop, wheel and achievements; the television exists only here and is
            // guarded after them.
            base.Init();
            Internet.Guard(ConcreteView.Television);
        }

        public override void Open(object? openData)
        {
            Hear(television.QuillTvDataChanged, ShowNews);
            // Comes before base.Open, which paints the dots: the television's dot has to be judged
            // by the day that has just begun.
            television.BeginDay();
            base.Open(openData);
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
                    // Put out on the tap, as with the wheel; the next ShowNews lights it again
                    // while rewards remain.
                    ConcreteView.TelevisionNews.Disable();
                    WindowHandler.OpenWindow(WindowType.QuillTV);
                    break;
                case BtnType.Spins:
                    // The wheel and the achievements go through the base, which also reports the
                    // tap to the analytics.
                    OpenWheel();
                    break;
                case BtnType.AchievementProgress:
                    OpenAchievements();
                    break;
                case BtnType.Promocode:
                    WindowHandler.OpenWindow(WindowType.PromocodeEnter);
                    break;
            }
        }

        /// <summary>
        /// The base calls this from Open and on wheel and achievement changes, so the television's
        /// dot is refreshed on those occasions too.
        /// </summary>
        protected override void ShowNews()
        {
            base.ShowNews();
            // The dot is lit as long as the greatest number of rewards has not been reached.
            ConcreteView.TelevisionNews.SetEnable(!television.IsMaxAmountRewards);
        }
    }
}

public sealed class MainMenuBottomBarView : BottomBarView<MainMenuBottomBar>
{
    public override WindowType Type => WindowType.MainMenuBottomBar;

    public override bool TakesKeys => true;

    public RedNotifyDotController TelevisionNews { get; } = new();

    /// <summary>
    /// Null until Initialize has run; the controller's Init needs it for the guard.
    /// </summary>
    public BlockButton Television { get; private set; } = null!;

    public override void Initialize()
    {
        // Shop, Wheel and Television are assigned while the row is being built, so that the
        // controller can reach them later. Achievements was already made by the base constructor
        // and is only placed here.
        Children.Add(new Stack
        {
            Along = Along.Right, Gap = 22, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 64),
            Children =
            {
                (Shop = Button("Shop", "MENU_SHOP", "shop", Tone.Leaf, MainMenuBottomBar.BtnType.Shop)),
                Button("Skins", "MENU_SKINS", "mask", Tone.Tomato, MainMenuBottomBar.BtnType.Skins),
                (Wheel = Button("Wheel", "MENU_WHEEL", "wheel", Tone.Apple, MainMenuBottomBar.BtnType.Spins)),
                (Television = Button("Television", "MENU_TV", "screen", Tone.Sky, MainMenuBottomBar.BtnType.QuillTV)),
                Achievements,
                Button("Code", null, "gift", Tone.Wood, MainMenuBottomBar.BtnType.Promocode),
            },
        });
        // The dots can be hung on only now that the buttons exist. The achievements button brings
        // its own dot.
        Wheel.Children.Add(WheelNews);
        Television.Children.Add(TelevisionNews);
    }

    /// <summary>
    /// Joins the achievements button, which the base made without knowing BtnType, to the same
    /// event as the others.
    /// </summary>
    protected override void ShowAchievements() => Publish<MainMenuBottomBar.BtnClick, MainMenuBottomBar.BtnType>(MainMenuBottomBar.BtnType.AchievementProgress);

    /// <summary>
    /// The type is captured by the click, so one event serves the whole row. A null term, as for
    /// Code, gives a button with an icon and no caption.
    /// </summary>
    private MenuButton Button(string name, string? term, string icon, Tone tone, MainMenuBottomBar.BtnType type) =>
        new(name, term, icon, tone, () => Publish<MainMenuBottomBar.BtnClick, MainMenuBottomBar.BtnType>(type));
}
