/*
 * Shows an error message in a popup and runs an optional callback once the player has closed it.
 * Open reports the error type, keeps the callback and passes the text to the view. The view's
 * close control and its button publish separate events, which meet in the private Close and differ
 * there just in the button id that is reported.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <param name="ErrorMessage">Shown as it stands.</param>
/// <param name="CallBack">Called when the player has closed the popup.</param>
public readonly record struct ErrorPopupData(ErrorPopupData.ErrorTypes ErrorType, string ErrorMessage, Action? CallBack = null)
{
    public enum ErrorTypes
    {
        NoFreeSpace = 0,
        UnhandledError = 1,
        MigrationError = 2,
        ShopNotReady = 3,
    }
}

/// <summary>Tells that something went wrong. Opened with an <see cref="ErrorPopupData"/>.</summary>
public sealed class ErrorMessagePopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<GotItBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class GotItBtnClick : EventHub<GotItBtnClick>;

    public sealed class Controller(ErrorMessagePopupView view, IWindowHandler windowHandler, DesignAnalytics analytics)
        : Controller<ErrorMessagePopupView>(view, windowHandler), CloseBtnClick.ISubscribed, GotItBtnClick.ISubscribed
    {
        private Action? _closeCallback;

        public override void Open(object? openData)
        {
            // Null gives a general message. Anything else must be an ErrorPopupData, or the cast
            // throws.
            var data = openData is null
                ? new ErrorPopupData(ErrorPopupData.ErrorTypes.UnhandledError, "Something went wrong")
                : (ErrorPopupData)openData;
            analytics.DesignEvent(EventId.ShowPopup, $"{PopupId.Error}{data.ErrorType}");
            // Overwritten at each opening, even with null, so a callback from an earlier error
            // can't run for this one.
            _closeCallback = data.CallBack;
            ConcreteView.SetText(data.ErrorMessage);
        }

        /// <summary>
        /// Both hubs ask for an OnEvent without parameters. Explicit implementations keep them
        /// apart; one public method would serve both and couldn't tell which button was pressed.
        /// </summary>
        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close(ButtonId.Close);

        void EventHub<GotItBtnClick>.ISubscribed.OnEvent() => Close(ButtonId.GotIt);

        private void Close(ButtonId buttonId)
        {
            // Calls the inherited Close without parameters, not this overload. It comes before the
            // callback, which therefore runs after the closing has been asked for.
            Close();
            _closeCallback?.Invoke();
            analytics.DesignEventTapBatton(PopupId.Error, buttonId);
        }
    }
}

public sealed class ErrorMessagePopupView : Popup<ErrorMessagePopup>
{
    private readonly BodyText _text = new() { Width = 720 };

    public override WindowType Type => WindowType.ErrorPopup;

    public override int OrderRange => 100;

    public void SetText(string text) => _text.Text = text;

    protected override Sheet Compose() => new()
    {
        Title = "ERROR_TITLE",
        Closed = Publish<ErrorMessagePopup.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Image { Source = "ui/icons/warning.svg", Width = 110 },
                _text,
                new BlockButton { Name = "GotIt", Term = "GOT_IT", Tone = Tone.Apple, MinWidth = 320, Clicked = Publish<ErrorMessagePopup.GotItBtnClick> },
            },
        },
    };
}
