using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>The story goes no further for now. From here it's only back to the menu; the game waits until then.</summary>
public sealed class PopupFinishGame : Contractor
{
    public enum BtnType
    {
        ToMenu = 0,
        YouTube = 1,
        Insta = 2,
        Facebook = 3,
        RateUs = 4,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        PopupFinishGameView view, IWindowHandler windowHandler, SceneController scenes, TimeManager time, DesignAnalytics analytics, Links links)
        : Controller<PopupFinishGameView>(view, windowHandler), BtnClick.ISubscribed
    {
        private const int NextPart = 2;

        public override void Init()
        {
            ConcreteView.SetBanner(NextPart);
            ConcreteView.ShowLinks(type => links.Has(PageOf(type)));
        }

        public override void Open(object? openData) => UntilClosed(time.HoldGame());

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            if (type == BtnType.ToMenu)
            {
                scenes.LoadMainMenu();
                return;
            }

            var page = PageOf(type);
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{page}");
            links.Open(page);
        }

        private static SocialNetworks PageOf(BtnType type) => type switch
        {
            BtnType.YouTube => SocialNetworks.YouTube,
            BtnType.Insta => SocialNetworks.Instagram,
            BtnType.Facebook => SocialNetworks.FaceBook,
            _ => SocialNetworks.Store,
        };
    }
}

public sealed class PopupFinishGameView : Popup<PopupFinishGame>
{
    private static readonly (PopupFinishGame.BtnType Type, string Icon)[] _pages =
    [
        (PopupFinishGame.BtnType.YouTube, "screen"), (PopupFinishGame.BtnType.Insta, "camera"), (PopupFinishGame.BtnType.Facebook, "thumb"),
        (PopupFinishGame.BtnType.RateUs, "heart"),
    ];

    private readonly LoudText _banner = new() { Term = "FINAL_BANNER_TEXT", Size = 62, Width = 860, Color = Palette.Apple, Below = Palette.AppleLow };
    private readonly Stack _buttons = new() { Along = Along.Right, Gap = 24 };

    public override WindowType Type => WindowType.FinishGame;

    public void SetBanner(int nextPart) => _banner.Arguments = [nextPart];

    public void ShowLinks(Func<PopupFinishGame.BtnType, bool> exists) =>
        _buttons.Children.Add(_pages.Where(page => exists(page.Type)).Select(page => new BlockButton
        {
            Name = $"{page.Type}", Icon = page.Icon, Tone = Tone.Wood, Width = 96, IsSilent = true, Clicked = () => Click(page.Type),
        }));

    public override void Initialize()
    {
        base.Initialize();
        Canvas!.Escaped = () => Click(PopupFinishGame.BtnType.ToMenu);
    }

    protected override Sheet Compose()
    {
        _buttons.Children.Add(new BlockButton
        {
            Name = "ToMenu", Term = "FINAL_TO_MENU", Icon = "home", MinWidth = 420, IsSilent = true, Clicked = () => Click(PopupFinishGame.BtnType.ToMenu),
        });
        return new Sheet
        {
            Title = "STORY_SO_FAR_TITLE",
            Body =
            {
                Across = Across.Center,
                Children =
                {
                    new Image { Source = "ui/pictures/cellar.svg", Width = 860, Radius = 28 },
                    _banner,
                    new BodyText { Term = "FINAL_TEXT", Width = 820, Size = 30 },
                    _buttons,
                },
            },
        };
    }

    private void Click(PopupFinishGame.BtnType type) => Publish<PopupFinishGame.BtnClick, PopupFinishGame.BtnType>(type);
}
