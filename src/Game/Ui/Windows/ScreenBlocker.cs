/*
 * Covers the screen with a modal window, either without darkening it or with a fade to black.
 * Whoever opens it passes an OpenData to Controller.Open, which picks FadeIn or SetTransparent on
 * the view. The view works with one black panel and one title, and tells its two states apart only
 * by the panel's alpha and the title's term.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.Ui;

/// <summary>Keeps the player from doing anything until whoever opened it closes it.</summary>
public sealed class ScreenBlocker : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick>;

    /// <param name="onComplete">Called when a fade has covered the screen.</param>
    /// <param name="title">The term of what is written over it, if it isn't plain why it gets dark.</param>
    public sealed class OpenData(OpenData.OpenTypeEnum openType, Action? onComplete = null, string? title = null)
    {
        public enum OpenTypeEnum
        {
            Transparent = 0,
            FadeIn = 1,
        }

        public OpenTypeEnum OpenType => openType;

        public Action? OnComplete => onComplete;

        public string? Title => title;
    }

    public sealed class Controller(ScreenBlockerView view, IWindowHandler windowHandler) : Controller<ScreenBlockerView>(view, windowHandler)
    {
        public override void Open(object? openData)
        {
            // Null or any other object matches no case and leaves the panel and the title as they
            // are.
            switch (openData)
            {
                // The narrower pattern has to stand first, since the plain OpenData below takes
                // every other open type. There OnComplete and Title go unused.
                case OpenData { OpenType: OpenData.OpenTypeEnum.FadeIn } data:
                    ConcreteView.FadeIn(data.OnComplete, data.Title);
                    break;
                case OpenData:
                    ConcreteView.SetTransparent();
                    break;
            }
        }
    }
}

public sealed class ScreenBlockerView : Contractor.View<ScreenBlocker>
{
    private const float FadeTime = 3;

    private readonly Panel _tintPanel = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Color.Black), Alpha = 0 };
    private readonly LoudText _title = new() { Size = 120, Color = Palette.Tomato, OutlineWidth = 10, Angle = -4, Anchor = new Anchor(0.5f, 0.3f) };

    public override WindowType Type => WindowType.ScreenBlocker;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize() => Children.Add([_tintPanel, _title]);

    public override void OnPush() => Tweens.KillAllOf(_tintPanel);

    public void FadeIn(Action? onComplete, string? title)
    {
        // A null term clears what an earlier fade may have written.
        _title.Term = title;
        UiScenarioHelper.FadeIn(Tweens, _tintPanel, FadeTime, onComplete);
    }

    public void SetTransparent()
    {
        _title.Term = null;
        // The fade has to stop before the alpha is set, or it would go on darkening the panel from
        // its next step.
        Tweens.KillAllOf(_tintPanel);
        _tintPanel.Alpha = 0;
    }
}
