using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>Rays of light that turn slowly behind whatever has just come.</summary>
public sealed class Glory : Element, IAnimated
{
    private const int Rays = 14;
    private const float TurnsPerSecond = 0.02f;

    private float _turn;

    /// <summary>Where the shadow of what stands before it begins, as a share of its height.</summary>
    public float Floor { get; init; } = 0.8f;

    bool IAnimated.Animate(float seconds)
    {
        _turn += seconds * TurnsPerSecond * MathF.Tau;
        Touch();
        return IsVisible && Canvas is not null;
    }

    protected override void OnDraw(Painter painter)
    {
        Canvas?.Set?.Animate(this);
        var list = painter.List;
        list.Box(new Rect(0, 0, Extent.X, Extent.Y), new BoxStyle(Palette.Night) { Below = Color.Mix(Palette.Night, Palette.SkyLow, 0.45f) });
        var (middle, reach) = (Extent * new Vector2(0.5f, 0.55f), Extent.Length() * 0.6f);
        for (var i = 0; i < Rays; i++)
        {
            var (sin, cos) = MathF.SinCos(_turn + (i * MathF.Tau / Rays));
            var way = new Vector2(cos, sin);
            list.Line(middle + (way * reach * 0.12f), middle + (way * reach * 1.3f), 110, Color.White.WithAlpha(0.045f));
        }

        var glow = Extent.Y * 0.42f;
        list.Box(
            new Rect(middle.X - glow, middle.Y - glow, glow * 2, glow * 2), new BoxStyle(Palette.Apple.WithAlpha(0.16f)) { Radius = glow, Softness = glow * 0.7f });
        // Something to stand on.
        list.Box(new Rect(middle.X - 330, Extent.Y * Floor, 660, 90), new BoxStyle(Palette.Shade) { Radius = 45, Softness = 40 });
    }
}
