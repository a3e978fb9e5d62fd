using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Skins;

/// <summary>A shaft of light that falls from above, down its middle.</summary>
public sealed class LightBeam : Element
{
    private const int Layers = 3;

    private static readonly Color _light = new(0.75f, 0.95f, 1);

    protected override void OnDraw(Painter painter)
    {
        for (var i = 0; i < Layers; i++)
        {
            var width = Extent.Y * (0.52f - (i * 0.15f));
            painter.List.Box(
                new Rect((Extent.X - width) / 2, -width, width, Extent.Y + width),
                new BoxStyle(_light.WithAlpha(0.02f)) { Below = _light.WithAlpha(0.26f), Radius = width / 5, Softness = width / 10 });
        }
    }
}
