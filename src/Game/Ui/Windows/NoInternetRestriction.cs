/*
 * Lists the features that need a connection and plays a little scene whenever the popup appears.
 * Init fills the rows from the bound features, while Open reports the popup and holds the game.
 * OnPop sends a saucer across and lets the rows drop in one after another, and OnPush stops those
 * tweens. They run in real time, so the held game doesn't hold them too.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;

namespace GoldenApples.Ui;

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
        TimeManager time,
        DesignAnalytics analytics,
        IEnumerable<NoInternetrestrictionElementData> features) : Controller<NoInternetRestrictionView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        public override void Init() => ConcreteView.List(features);

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.NoInternetRestriction);
            UntilClosed(time.HoldGame());
        }

        public void OnEvent()
        {
            // The close control publishes this event as well, so both ways of closing are reported
            // as GotIt.
            analytics.DesignEventTapBatton(PopupId.NoInternetRestriction, ButtonId.GotIt);
            Close();
        }
    }
}

public sealed class NoInternetRestrictionView : Popup<NoInternetRestriction>
{
    private readonly Grid _rows = new() { Columns = 2, Cell = new(400, 92), Gap = new(16) };

    private readonly Image _saucer = new() { Source = "ui/icons/ufo.svg", Width = 150, Anchor = Anchor.Top, Visible = false };

    public override WindowType Type => WindowType.NoInternetRestriction;

    /// <summary>
    /// Adds to the rows without clearing them. It is therefore called from Init and not from Open,
    /// which would repeat the list at each opening.
    /// </summary>
    public void List(IEnumerable<NoInternetrestrictionElementData> features) => _rows.Children.Add(features.Select(feature => new Panel
    {
        Style = new BoxStyle(Color.White.WithAlpha(0.55f)) { Radius = 26 },
        Children =
        {
            new Image { Source = $"ui/icons/{feature.Icon}.svg", Width = 56, Height = 56, Anchor = Anchor.Left, Margin = new Edges(18, 0, 0, 0) },
            new BodyText { Term = feature.CaptionKey, Size = 28, MinSize = 16, Anchor = Anchor.Fill, Margin = new Edges(92, 8, 12, 8), Align = TextAlign.Left },
        },
    }));

    /// <summary>Somebody flies by and drops what he has taken down from the line.</summary>
    public override void OnPop()
    {
        base.OnPop();
        const float flight = 1.1f;
        _saucer.Visible = true;
        // Starts far to the left of its anchor; the tween below ends just as far to the right and
        // hides the saucer there.
        _saucer.Offset = new Vector2(-1200, 60);
        Tweens.To(_saucer, static s => s.Offset, static (s, v) => s.Offset = v, new Vector2(1200, -40), flight).Ease(Ease.InOutSine)
            .Delay(Const.PopupFadeInOutTime).RealTime().OnEnd(() => _saucer.Visible = false);
        PlayUFOSound();
        // The first row starts when the saucer is halfway, 0.55 seconds after the fade of the
        // popup.
        var wait = Const.PopupFadeInOutTime + (flight / 2);
        // Rows are made invisible and enlarged right away, although their tweens wait. Otherwise
        // they would stand there finished, as the last opening left them, until their turn came.
        foreach (var row in _rows.Children)
        {
            (row.Scale, row.Alpha) = (new Vector2(1.7f), 0);
            // Takes half as long as the drop, so a row is fully visible before it lands.
            Tweens.To(row, static r => r.Alpha, static (r, v) => r.Alpha = v, 1f, 0.1f).Delay(wait).RealTime();
            Tweens.To(row, static r => r.Scale, static (r, v) => r.Scale = v, Vector2.One, 0.2f).Ease(Ease.InQuad)
                .Delay(wait).RealTime().OnEnd(PlayHitSound);
            // Equals the length of the drop: each row sets off as the one before it lands with its
            // sound. Change both together.
            wait += 0.2f;
        }
    }

    public override void OnPush()
    {
        base.OnPush();
        // Tweens still waiting would otherwise go on after the window has gone, and rows would
        // sound their hits unseen.
        Tweens.KillAllOf(_saucer);
        foreach (var row in _rows.Children)
        {
            Tweens.KillAllOf(row);
        }
    }

    public override void Initialize()
    {
        base.Initialize();
        // Added to the view itself and not to the body of the sheet, which would lay it out in
        // line with the rows.
        Children.Add(_saucer);
    }

    private void PlayUFOSound() => Infrastructure.AudioSystem.PlaySound(GoldenApples.Sound.Clips.NLO);

    private void PlayHitSound() => Infrastructure.AudioSystem.PlaySound(GoldenApples.Sound.Clips.Hit);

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
