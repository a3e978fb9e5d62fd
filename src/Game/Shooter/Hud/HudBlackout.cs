using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>Dims the edges of the picture, so that the player looks at what is in its middle. Opened with true, it dims all of it.</summary>
public sealed class HudBlackout : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudBlackoutView view, IWindowHandler windowHandler) : Controller<HudBlackoutView>(view, windowHandler)
    {
        public override void Open(object? openData) => ConcreteView.Show(isWhole: openData is true);
    }
}

public sealed class HudBlackoutView : Contractor.View<HudBlackout>
{
    private readonly Panel _veil = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Night.WithAlpha(0.3f)), Solid = false };

    public override WindowType Type => WindowType.HudBlackout;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.IgnoreSort];

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add([_veil, new Shade { Anchor = Anchor.Fill }]);
    }

    public void Show(bool isWhole) => _veil.Visible = isWhole;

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
