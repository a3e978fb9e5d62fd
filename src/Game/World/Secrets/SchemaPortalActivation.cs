/*
 * Shows a picture with a note in a popup and holds the game while it is open. The contractor binds
 * the controller and the click event; the view publishes that event when it is closed, and the
 * controller answers by closing the window. View and controller thus meet only through BtnClick,
 * and without its binding the click would have no way to the controller.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>The drawing of how the portal in the basement is started. The game waits meanwhile.</summary>
public sealed class SchemaPortalActivation : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick>;

    public sealed class Controller(SchemaPortalActivationView view, IWindowHandler windowHandler, TimeManager time)
        : Controller<SchemaPortalActivationView>(view, windowHandler), BtnClick.ISubscribed
    {
        /// <summary>
        /// The hold is handed to UntilClosed, which ties it to the window's life, so no other
        /// method here has to let the game go on.
        /// </summary>
        public override void Open(object? openData) => UntilClosed(time.HoldGame());

        void EventHub<BtnClick>.ISubscribed.OnEvent() => Close();
    }
}

public sealed class SchemaPortalActivationView : Popup<SchemaPortalActivation>
{
    private static readonly Color _chalk = Color.Hex("#dff3ff");

    public override WindowType Type => WindowType.SchemaPortalActivation;

    protected override Sheet Compose() => new()
    {
        Title = "PORTAL_SCHEMA_TITLE",
        Closed = Publish<SchemaPortalActivation.BtnClick>,
        Style = new BoxStyle(Color.Hex("#2f6fa8")) { Below = Color.Hex("#1f4f86"), Radius = 44 },
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Image { Source = "ui/pictures/portal-schema.svg", Width = 1120 },
                new BodyText { Term = "PORTAL_SCHEMA_NOTE", Width = 1000, Size = 30, Color = _chalk, Angle = -1 },
            },
        },
    };
}
