/*
 * Draws the two aiming marks of the HUD. The crosshair eases a single number between dot and ring,
 * and asks to be animated whenever IsOpen is set. The force circle has no motion of its own:
 * whoever sets Amount decides its fill, its colour and whether it is seen. Both draw their round
 * shapes through the Disc extension at the end.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A dot that opens into a ring over what can be used.</summary>
public sealed class Crosshair : Element, IAnimated
{
    /// <summary>
    /// How far the ring is open, from 0 for the dot to 1 for the full ring.
    /// </summary>
    private float _size;

    public Crosshair() => (Width, Height) = (60, 60);

    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            Canvas?.Set?.Animate(this);
        }
    }

    bool IAnimated.Animate(float seconds)
    {
        var goal = IsOpen ? 1 : 0;
        _size = Glide.Towards(_size, goal, 24, seconds, end: 0.01f);
        Touch();
        // True while there is still way to go. The comparison is exact, so the glide has to land
        // on the goal itself.
        return _size != goal;
    }

    protected override void OnDraw(Painter painter)
    {
        // The dot shrinks from 5 to 3.5 while the ring grows from 6 to 20 and fades in. Half open,
        // they measure 4.25 and 13.
        var dot = 5 - (_size * 1.5f);
        painter.Disc(Extent / 2, dot + 2.5f, new BoxStyle(Palette.Bark.WithAlpha(0.85f)));
        painter.Disc(Extent / 2, dot, new BoxStyle(Color.Mix(Color.White, Palette.Apple, _size)));
        if (_size > 0)
        {
            var ring = 6 + (_size * 14);
            painter.Disc(Extent / 2, ring + 2, new BoxStyle(Palette.Bark.WithAlpha(0.75f * _size)) { Border = 9 });
            painter.Disc(Extent / 2, ring, new BoxStyle(Color.White.WithAlpha(_size)) { Border = 5 });
        }
    }
}

/// <summary>A ring with sights that fills, hotter and hotter, while the arm is drawn back. It aims in place of the crosshair.</summary>
public sealed class ForceCircle : Element
{
    private const float Radius = 36;

    private readonly Image _charge = new() { Source = "ui/icons/ring.svg", Width = Radius * 2.46f, Height = Radius * 2.46f, Fill = Fill.Clockwise };

    public ForceCircle()
    {
        (Width, Height, Visible) = (100, 100, false);
        Children.Add(_charge);
    }

    public float Amount
    {
        get;
        set
        {
            field = value;
            Visible = value > 0;
            _charge.Amount = value;
            // Two blends that meet at Apple. 0.25 is halfway from white to Apple, 0.5 is Apple
            // itself, and 0.75 is halfway on to Tomato.
            _charge.Color = value < 0.5f
                ? Color.Mix(Color.White, Palette.Apple, value * 2)
                : Color.Mix(Palette.Apple, Palette.Tomato, (value * 2) - 1);
        }
    }

    protected override void OnDraw(Painter painter)
    {
        var middle = Extent / 2;
        painter.Disc(middle, Radius, new BoxStyle(Palette.Night.WithAlpha(0.4f)) { Border = 8 });
        painter.Disc(middle, 6, new BoxStyle(Palette.Bark.WithAlpha(0.85f)));
        painter.Disc(middle, 3.5f, new BoxStyle(Color.White));
        for (var i = 0; i < 4; i++)
        {
            // Quarter turns give the ways (0, 1), (1, 0), (0, -1) and (-1, 0), one sight for each
            // side.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
            var way = new Vector2(sin, cos);
            // The wide dark line goes first, so that it is left as an edge around the white one.
            painter.List.Line(middle + (way * (Radius - 14)), middle + (way * (Radius - 10)), 8, Palette.Bark.WithAlpha(0.85f));
            painter.List.Line(middle + (way * (Radius - 14)), middle + (way * (Radius - 10)), 4, Color.White);
        }
    }
}

internal static class Discs
{
    /// <summary>
    /// A square box whose corners are rounded by half its side is a circle. A Radius already set in
    /// the style is replaced.
    /// </summary>
    public static void Disc(this Painter painter, Vector2 middle, float radius, BoxStyle style) =>
        painter.List.Box(new Rect(middle.X - radius, middle.Y - radius, radius * 2, radius * 2), style with { Radius = radius });
}
