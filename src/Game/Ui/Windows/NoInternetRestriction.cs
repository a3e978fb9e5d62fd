using Engine.Rendering;
using Engine.Ui;
using GoldenApples.App.Analytics;
using GoldenApples.App.Pause;
using GoldenApples.App.Sound;
using GoldenApples.Events;
using GoldenApples.Ui.Framework;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Ui.Windows;

/// <summary>A feature that needs the internet. Features bind theirs, and the window lists them.</summary>
public sealed record NoInternetrestrictionElementData(string CaptionKey, string Icon);

/// <summary>Lists what doesn't work offline. The game waits meanwhile.</summary>
public sealed class NoInternetRestriction : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        NoInternetRestrictionView view,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        TimeManager time,
        DesignAnalytics analytics,
        IEnumerable<NoInternetrestrictionElementData> features) : Controller<NoInternetRestrictionView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        private IDisposable? _pause;

        public override void Init() => ConcreteView.List(features);

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.NoInternetRestriction);
            _pause ??= time.HoldGame();
        }

        public override void OnClose()
        {
            _pause?.Dispose();
            _pause = null;
        }

        public void OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.NoInternetRestriction, ButtonId.GotIt);
            audioSystem.PlaySound(Clips.Button);
            Close();
        }
    }
}

public sealed class NoInternetRestrictionView : Popup<NoInternetRestriction>
{
    private readonly Grid _rows = new() { Columns = 2, Cell = new(400, 92), Gap = new(16) };

    public override WindowType Type => WindowType.NoInternetRestriction;

    public void List(IEnumerable<NoInternetrestrictionElementData> features) => _rows.Children.Add(features.Select(feature => new Panel
    {
        Style = new BoxStyle(Color.White.WithAlpha(0.55f)) { Radius = 26 },
        Children =
        {
            new Image { Source = $"ui/icons/{feature.Icon}.svg", Width = 56, Height = 56, Anchor = Anchor.Left, Margin = new Edges(18, 0, 0, 0) },
            new BodyText { Term = feature.CaptionKey, Size = 28, MinSize = 16, Anchor = Anchor.Fill, Margin = new Edges(92, 8, 12, 8), Align = TextAlign.Left },
        },
    }));

    protected override Sheet Compose() => new()
    {
        Title = "RESTRICTION_TITLE",
        Closed = Publish<NoInternetRestriction.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new BodyText { Term = "RESTRICTION_TEXT", Width = 780 },
                _rows,
                new BlockButton { Term = "GOT_IT", Tone = Tone.Apple, MinWidth = 320, Clicked = Publish<NoInternetRestriction.CloseBtnClick> },
            },
        },
    };
}
