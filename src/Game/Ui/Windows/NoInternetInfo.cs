/*
 * Explains offline play in a popup and holds the game while it is open. Open reports the popup,
 * picks one of two texts by the current scene and takes the hold. The close control and the button
 * publish the same event, whose handler simply closes the window.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Explains what it means to be offline. The game waits meanwhile.</summary>
public sealed class NoInternetInfo : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        NoInternetInfoView view, IWindowHandler windowHandler, SceneController scenes, TimeManager time, DesignAnalytics analytics)
        : Controller<NoInternetInfoView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.NoInternetInfo);
            ConcreteView.SetDescription(scenes.IsMainMenu() ? "POP_TEXT_NO_INTERNET_GAME" : "POP_TEXT_NO_INTERNET_MENU");
            // The hold is handed to UntilClosed, which ties it to this opening. That is why
            // OnEvent has nothing to release.
            UntilClosed(time.HoldGame());
        }

        public void OnEvent()
        {
            Close();
        }
    }
}

public sealed class NoInternetInfoView : Popup<NoInternetInfo>
{
    private readonly BodyText _description = new() { Width = 720 };

    public override WindowType Type => WindowType.NoInternetInfo;

    /// <summary>
    /// Takes the key of a text, unlike SetText in ErrorMessagePopupView, which takes the finished
    /// message.
    /// </summary>
    public void SetDescription(string term) => _description.Term = term;

    protected override Sheet Compose() => new()
    {
        Title = "NO_INTERNET_TITLE",
        Closed = Publish<NoInternetInfo.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Image { Source = "ui/icons/plug.svg", Width = 110 },
                _description,
                new BlockButton { Term = "NO_INTERNET_OK", Tone = Tone.Apple, MinWidth = 300, Clicked = Publish<NoInternetInfo.CloseBtnClick> },
            },
        },
    };
}
