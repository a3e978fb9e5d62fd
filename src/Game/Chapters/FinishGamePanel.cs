/*
 * Shows the closing window of the game and answers its buttons. The view turns the chosen page
 * into a BtnType and publishes it as a BtnClick; the controller receives it in OnEvent, plays the
 * click, reports it to the analytics and then opens the main menu, the rating window or a social
 * page. Init prepares the banner and the links, while Open holds the game and asks for an
 * advertisement.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>The story is over. A level that ends it shows this in place of <see cref="PopupFinishGame"/>.</summary>
public sealed class FinishGamePanel : Contractor
{
    public enum BtnType
    {
        Menu = 0,
        Rate = 1,
        Fb = 2,
        Insta = 3,
        YouTube = 4,
        TicTok = 5,
    }

    /// <summary>
    /// Binds both ends: without the event, what the view publishes would have no way to OnEvent.
    /// </summary>
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        FinishGamePanelView view,
        IWindowHandler windowHandler,
        SceneController scenes,
        TimeManager time,
        IAdvertisementHandler advertisement,
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        Links links,
        UIInternetResolver internet) : Controller<FinishGamePanelView>(view, windowHandler), BtnClick.ISubscribed
    {
        private const int Worlds = 3;
        private const float BadgeScale = 2;

        public override void Init()
        {
            ConcreteView.SetBanner(Worlds);
            // The view is given links.Has to decide which links to show, and the ones it returns
            // are put under the internet guard.
            foreach (var link in ConcreteView.ShowLinks(links.Has))
            {
                internet.Guard(link, BadgeScale);
            }
        }

        public override void Open(object? openData)
        {
            UntilClosed(time.HoldGame());
            advertisement.ShowInterstitial(AdPlacement.game_over);
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            audioSystem.PlaySound(Clips.Button);
            switch (type)
            {
                case BtnType.Menu:
                    analytics.DesignEvent(EventId.TapButton, $"{SubEventId.FinishGame}", $"{ButtonId.ToMenu}");
                    scenes.LoadMainMenu();
                    break;
                case BtnType.Rate:
                    analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{SocialNetworks.Store}");
                    WindowHandler.OpenWindow(WindowType.RateUs);
                    break;
                // Menu and Rate are handled above, so only the social pages come here. The last
                // arm takes TicTok and also any value not named, so a new button needs an arm of
                // its own or it opens that page.
                default:
                    var page = type switch
                    {
                        BtnType.Fb => SocialNetworks.FaceBook,
                        BtnType.Insta => SocialNetworks.Instagram,
                        BtnType.YouTube => SocialNetworks.YouTube,
                        _ => SocialNetworks.TicTok,
                    };
                    analytics.DesignEvent(EventId.TapButton, $"{SubEventId.FinishGame}", $"{ButtonId.Sosial}", $"{page}");
                    links.Open(page);
                    break;
            }
        }
    }
}

public sealed class FinishGamePanelView() : FinishGameSheet<FinishGamePanel>("THE_END", "home.png")
{
    /// <summary>
    /// Must agree with the switch in OnEvent, which turns these values back into pages. A null
    /// page, like any page not named here, becomes Menu and so leads to the main menu.
    /// </summary>
    protected override void Choose(SocialNetworks? page) => Publish<FinishGamePanel.BtnClick, FinishGamePanel.BtnType>(page switch
    {
        SocialNetworks.Store => FinishGamePanel.BtnType.Rate,
        SocialNetworks.FaceBook => FinishGamePanel.BtnType.Fb,
        SocialNetworks.Instagram => FinishGamePanel.BtnType.Insta,
        SocialNetworks.YouTube => FinishGamePanel.BtnType.YouTube,
        SocialNetworks.TicTok => FinishGamePanel.BtnType.TicTok,
        _ => FinishGamePanel.BtnType.Menu,
    });
}
