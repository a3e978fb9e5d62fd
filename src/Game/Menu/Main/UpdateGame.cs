/*
 * Tells the player that a newer version exists and offers the way to it. The controller fills the
 * text with the running version and the one from the config whenever the popup opens. Both buttons
 * come back to it as events: one closes the popup, the other logs the tap and opens the store
 * page.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Tells that there is a newer game. The simplest window there is: copy it to begin another.</summary>
public sealed class UpdateGame : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<UpdateBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class UpdateBtnClick : EventHub<UpdateBtnClick>;

    public sealed class Controller(
        UpdateGameView view, IWindowHandler windowHandler, IConfigHolder configHolder, DesignAnalytics analytics, Links links)
        : Controller<UpdateGameView>(view, windowHandler), CloseBtnClick.ISubscribed, UpdateBtnClick.ISubscribed
    {
        /// <summary>
        /// A config without a version gives an empty text in place of null. Only the version is
        /// covered: VersionConfig itself has to be there.
        /// </summary>
        public override void Open(object? openData) =>
            ConcreteView.SetDescriptionText(VersionConfig.Own, configHolder.VersionConfig.version ?? "");

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent()
        {
            Close();
        }

        /// <summary>
        /// Unlike the other button, this one doesn't call Close, so the popup is still there when
        /// the player returns from the store.
        /// </summary>
        void EventHub<UpdateBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.UpdatePopup, ButtonId.Update);
            links.Open(SocialNetworks.Store);
        }
    }
}

public sealed class UpdateGameView : Popup<UpdateGame>
{
    /// <summary>
    /// Kept in a field because the versions arrive with each opening, while the sheet takes the
    /// element in Compose.
    /// </summary>
    private readonly BodyText _description = new() { Term = "POP_TEXT_UPDATE", Width = 760 };

    public override WindowType Type => WindowType.UpdateGame;

    /// <param name="own">The version that runs.</param>
    /// <param name="latest">The version there is.</param>
    public void SetDescriptionText(string own, string latest) => _description.Arguments = [own, latest];

    /// <summary>
    /// The sheet's own closing and the "LATER" button publish one event, so both end in the same
    /// handler, and neither is logged.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "UPDATE_TITLE",
        Closed = Publish<UpdateGame.CloseBtnClick>,
        Body =
        {
            Children =
            {
                _description,
                new Stack
                {
                    Along = Along.Right, Gap = 32, Shift = 0.5f,
                    Children =
                    {
                        new BlockButton { Term = "LATER", Tone = Tone.Wood, MinWidth = 280, Clicked = Publish<UpdateGame.CloseBtnClick> },
                        new BlockButton { Term = "UPDATE", Icon = "download", MinWidth = 360, Clicked = Publish<UpdateGame.UpdateBtnClick> },
                    },
                },
            },
        },
    };
}
