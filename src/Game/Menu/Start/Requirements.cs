/*
 * Tells the player how much memory the game requires and how much the machine has. The view
 * publishes one event for closing the sheet and another for the button; both end in the
 * controller's private Close, and differ only in the ButtonId that goes to the analytics.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Warns that the machine has less memory than the game asks for.</summary>
public sealed class Requirements : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<GotItBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class GotItBtnClick : EventHub<GotItBtnClick>;

    public sealed class Controller(
        RequirementsView view, IWindowHandler windowHandler, IConfigHolder configHolder, DesignAnalytics analytics)
        : Controller<RequirementsView>(view, windowHandler), CloseBtnClick.ISubscribed, GotItBtnClick.ISubscribed
    {
        /// <summary>
        /// Reads the configuration at opening, so it must be loaded by then. Preloader sees to
        /// that: it fills the popup queue only after StartUp has waited for IsInit.
        /// </summary>
        public override void Open(object? openData) =>
            ConcreteView.SetDescription(configHolder.DeviceRequirementsConfig.RequiredRam, configHolder.DeviceRequirementsConfig.HasRAM);

        /// <summary>
        /// Both events demand an OnEvent without parameters. A single public method would answer
        /// for both and couldn't tell which button was pressed, hence the explicit implementations.
        /// </summary>
        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close(ButtonId.Close);

        void EventHub<GotItBtnClick>.ISubscribed.OnEvent() => Close(ButtonId.GotIt);

        private void Close(ButtonId button)
        {
            // Calls the inherited Close without arguments, not this overload, so it doesn't
            // recurse.
            Close();
            analytics.DesignEventTapBatton(PopupId.Requirments, button);
        }
    }
}

public sealed class RequirementsView : Popup<Requirements>
{
    /// <summary>
    /// The text takes two arguments, the required memory first and the present memory second;
    /// translations have to keep to that order.
    /// </summary>
    private readonly BodyText _limits = new() { Term = "REQUIREMENTS_LIMITS", Font = new Font(Weight.Bold), Color = Palette.TomatoLow };

    public override WindowType Type => WindowType.Requirements;

    /// <param name="required">Megabytes of memory.</param>
    /// <param name="has">Megabytes of memory.</param>
    public void SetDescription(int required, int has) => _limits.Arguments = [required, has];

    protected override Sheet Compose() => new()
    {
        Title = "REQUIREMENTS_TITLE",
        Closed = Publish<Requirements.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Image { Source = "ui/icons/chip.svg", Width = 110 },
                new BodyText { Term = "POP_TEXT_OOPS", Width = 760 },
                _limits,
                new BlockButton { Term = "GOT_IT", Tone = Tone.Apple, MinWidth = 320, Clicked = Publish<Requirements.GotItBtnClick> },
            },
        },
    };
}
