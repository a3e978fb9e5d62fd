/*
 * Shows an article in a popup and tells the opener when it is closed. The opener passes a
 * Newspaper; the controller puts its key into the view and keeps its callback. A click on the
 * closing control is published as BtnClick, which the controller answers with Close, and OnClose
 * then runs the callback.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <param name="Key">The term of the article; its first line is the headline.</param>
/// <param name="OnClosed">Called when the player has read enough.</param>
public sealed record Newspaper(string Key, Action? OnClosed = null);

/// <summary>A page of the town's newspaper, close enough to be read. The game waits meanwhile.</summary>
public sealed class PopupNewsPaper : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick>;

    public sealed class Controller(
        PopupNewsPaperView view, IWindowHandler windowHandler, TimeManager time, DesignAnalytics analytics)
        : Controller<PopupNewsPaperView>(view, windowHandler), BtnClick.ISubscribed
    {
        private Action? _onNewspaperClosed;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // What HoldGame returns is handed to UntilClosed, so the hold is tied to this window's
            // closing and needs no release in OnClose.
            UntilClosed(time.HoldGame());
            if (openData is Newspaper page)
            {
                // With any other open data the window still opens, but text and callback are left
                // untouched.
                _onNewspaperClosed = page.OnClosed;
                ConcreteView.SetText(page.Key);
            }
        }

        public override void OnClose()
        {
            // The field is emptied before the call, so a callback that opens another newspaper can
            // set a new one without losing it, and a second close doesn't repeat the old one.
            var closed = _onNewspaperClosed;
            _onNewspaperClosed = null;
            closed?.Invoke();
        }

        void EventHub<BtnClick>.ISubscribed.OnEvent() => Close();
    }
}

public sealed class PopupNewsPaperView : Popup<PopupNewsPaper>
{
    /// <summary>
    /// Kept as a field because SetText changes its term after Compose has placed it in the sheet.
    /// </summary>
    private readonly BodyText _text = new() { Size = 31, Width = 700, Align = TextAlign.Left, Color = Ink };

    private static Color Ink => Color.Hex("#2c2722");

    public override WindowType Type => WindowType.PopupNewspaper;

    /// <summary>
    /// Goes through the cross, so a click beside the page takes the same way out as a click on it.
    /// </summary>
    protected override Action ClickedBeside => Root.Cross!.Click;

    public void SetText(string key) => _text.Term = key;

    public override void Initialize()
    {
        base.Initialize();
        Root.Angle = 1.2f;
    }

    protected override Sheet Compose() => new()
    {
        Closed = Publish<PopupNewsPaper.BtnClick>,
        Style = new BoxStyle(Color.Hex("#f3ecd9")) { Below = Color.Hex("#ddd0b0"), Radius = 10 },
        Over = new BoxStyle(Color.Hex("#b9ab8b")) { Radius = 10, Border = 3 },
        Body =
        {
            Gap = 18,
            Children =
            {
                new BodyText { Term = "NEWSPAPER_NAME", Size = 62, Font = LoudText.Face, Color = Ink },
                Rule(6),
                new BodyText { Term = "NEWSPAPER_MOTTO", Size = 22, Color = Ink },
                Rule(2),
                _text,
            },
        },
    };

    private static Panel Rule(float thickness) => new() { Height = thickness, Style = new BoxStyle(Ink) };
}
