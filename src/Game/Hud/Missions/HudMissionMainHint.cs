/*
 * Gives the hints for a mission and for a quest their places on the screen. The view builds a
 * hidden box with a text for each and wraps both as a ScreenHint; the controller passes them to
 * the ScreenHintsHandler and itself sets no text. Beyond that it only keeps the whole layer's
 * opacity and visibility in step with the settings and the HUD.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>Where a mission writes what it is about, and what comes next.</summary>
public sealed class HudMissionMainHint : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudMissionMainHintView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, ScreenHintsHandler hints)
        : Controller<HudMissionMainHintView>(view, windowHandler)
    {
        /// <summary>
        /// Relies on the view's Initialize having run, for until then Hints is empty and nothing
        /// would be registered.
        /// </summary>
        public override void Init()
        {
            foreach (var hint in ConcreteView.Hints)
            {
                hints.SetScreenHint(hint);
            }
        }

        public override void Open(object? openData)
        {
            Hear(settingsHolder.OnControlsOpacityChanged, SetAlpha);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            // The present values are applied by hand, so that the view is right before either
            // event first fires.
            SetAlpha(settingsHolder.ControlsUIOpacity);
            SetActive(hudHandler.IsHudActive);
        }

        private void SetAlpha(float alpha) => ConcreteView.Alpha = alpha;

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudMissionMainHintView : Contractor.View<HudMissionMainHint>
{
    // Between the task in the corner and the loud words in the middle.
    private const float QuestHeight = 0.2f;

    public override WindowType Type => WindowType.HudMissionMainHint;

    public IReadOnlyList<ScreenHint> Hints { get; private set; } = [];

    public override void Initialize()
    {
        CatchesPointer = false;
        Hints =
        [
            Make(ScreenHintType.MissionMain, new LoudText { Size = 64, Color = Palette.Apple, OutlineWidth = 7 }, BoxStyleOf(0.72f), 0.25f),
            Make(ScreenHintType.QuestMain, new LoudText { Size = 42 }, BoxStyleOf(0.6f), QuestHeight),
        ];
    }

    private static BoxStyle BoxStyleOf(float alpha) => new(Palette.Night.WithAlpha(alpha)) { Radius = 34 };

    /// <summary>
    /// Wraps the text at 1240 and leaves the box invisible, so an empty one isn't seen before there
    /// is a hint. The hint gets the view's own Tweens along with the box and the text.
    /// </summary>
    private ScreenHint Make(ScreenHintType type, LoudText text, BoxStyle style, float height)
    {
        (text.MaxWidth, text.Wraps) = (1240, true);
        var body = new Panel
        {
            Name = $"Hint{type}", Anchor = new Anchor(0.5f, height), Padding = new Edges(56, 22), Style = style, Visible = false, Solid = false, Children = { text },
        };
        Children.Add(body);
        return new ScreenHint(type, body, text, Tweens);
    }
}
