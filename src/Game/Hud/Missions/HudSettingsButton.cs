/*
 * Puts a gear button in the upper right corner that opens the settings popup. The view doesn't
 * open the window itself: a click is published as BtnClick, and the controller, bound to that
 * event, reports the tap and then opens the popup.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The way to the settings, for missions without belongings and purse.</summary>
public sealed class HudSettingsButton : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    /// <summary>
    /// The bool carries no news: the view publishes true for a click, and the handler doesn't read
    /// it.
    /// </summary>
    public sealed class BtnClick : EventHub<BtnClick, bool>;

    public sealed class Controller(HudSettingsButtonView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, DesignAnalytics analytics)
        : HudStripController<HudSettingsButtonView>(view, windowHandler, settingsHolder, hudHandler), BtnClick.ISubscribed
    {
        protected override bool StaysInSight => true;

        void EventHub<BtnClick, bool>.ISubscribed.OnEvent(bool isPressed)
        {
            analytics.DesignEventTapIcon(IconId.Settings, SubEventId.GameWindow);
            WindowHandler.OpenWindow(WindowType.SettingsPopup);
        }
    }
}

public sealed class HudSettingsButtonView : Contractor.View<HudSettingsButton>
{
    public override WindowType Type => WindowType.HudSettingsButton;

    /// <summary>
    /// The click handler is a lambda, so the event is published at each click and not while the
    /// button is built.
    /// </summary>
    public override void Initialize() => Children.Add(new HudButton(92, "gear", "Esc")
    {
        Name = "Settings", IsSilent = false, Tone = Tone.Sky, Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 36, 0), Clicked = () => Publish<HudSettingsButton.BtnClick, bool>(true),
    });
}
