/*
 * Ends the playable story with a sheet of links and a way back to the menu, holding the game while
 * it is open. The view turns a chosen page into a BtnType and publishes it; the controller turns
 * it back into a page, logs the tap and opens the link, or loads the main menu. The two mappings
 * mirror each other, so a new page needs an entry in both.
 */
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
            // A page is shown only if a link exists for it. TicTok is left out in any case: it has
            // no button type, and Choose would turn it into ToMenu.
            ConcreteView.ShowLinks(page => page != SocialNetworks.TicTok && links.Has(page));
        }

        public override void Open(object? openData) => UntilClosed(time.HoldGame());

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            // Leaving is handled first, as it has no page; what comes after may assume a link was
            // tapped.
            if (type == BtnType.ToMenu)
            {
                scenes.LoadMainMenu();
                return;
            }

            // RateUs has no arm of its own and falls to the last one, the store.
            var page = type switch
            {
                BtnType.YouTube => SocialNetworks.YouTube,
                BtnType.Insta => SocialNetworks.Instagram,
                BtnType.Facebook => SocialNetworks.FaceBook,
                _ => SocialNetworks.Store,
            };
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{page}");
            links.Open(page);
        }
    }
}

public sealed class PopupFinishGameView() : FinishGameSheet<PopupFinishGame>("SO_FAR", "cellar.svg")
{
    /// <summary>
    /// Null and pages without a button both lead to the menu. Instagram, for one, becomes Insta
    /// here and Instagram again in the controller.
    /// </summary>
    protected override void Choose(SocialNetworks? page) => Publish<PopupFinishGame.BtnClick, PopupFinishGame.BtnType>(page switch
    {
        SocialNetworks.YouTube => PopupFinishGame.BtnType.YouTube,
        SocialNetworks.Instagram => PopupFinishGame.BtnType.Insta,
        SocialNetworks.FaceBook => PopupFinishGame.BtnType.Facebook,
        SocialNetworks.Store => PopupFinishGame.BtnType.RateUs,
        _ => PopupFinishGame.BtnType.ToMenu,
    });
}
