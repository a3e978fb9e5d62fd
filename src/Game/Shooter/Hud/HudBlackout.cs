using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>Dims the edges of the picture, so that the player looks at what is in its middle.</summary>
public sealed class HudBlackout : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudBlackoutView view, IWindowHandler windowHandler) : Controller<HudBlackoutView>(view, windowHandler);
}

public sealed class HudBlackoutView : Contractor.View<HudBlackout>
{
    public override WindowType Type => WindowType.HudBlackout;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.IgnoreSort];

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add(new Shade { Anchor = Anchor.Fill });
    }

    private sealed class Shade : Element
    {
        protected override void OnDraw(Painter painter)
        {
            // Frames within frames, each a little lighter: together they have no edge.
            const int frames = 14;
            for (var i = 0; i < frames; i++)
            {
                var width = Extent.X * 0.017f * (i + 1);
                painter.List.Box(
                    new Rect(-width, -width, Extent.X + (2 * width), Extent.Y + (2 * width)),
                    new BoxStyle(Palette.Night.WithAlpha(0.06f)) { Radius = width * 3.2f, Border = width * 2 });
            }
        }
    }
}
