/*
 * Paints flickering grey static, square or round. Drawing signs the element up for animation, and
 * Animate calls Touch for the next picture until the element is hidden or fully transparent; the
 * next draw starts it again.
 */
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>What a screen shows when it has nothing to show.</summary>
public sealed class Snow : Element, IAnimated
{
    private const int Rows = 40;
    private uint _seed = 1;

    /// <summary>Fills a round screen instead of a square one.</summary>
    public bool IsRound { get; init; }

    bool IAnimated.Animate(float seconds)
    {
        Touch();
        return IsVisible && Alpha > 0;
    }

    protected override void OnDraw(Painter painter)
    {
        Canvas!.Set!.Animate(this);
        painter.List.Box(new Rect(0, 0, Extent.X, Extent.Y), new BoxStyle(Color.Hex("#8f8c9c")) { Radius = IsRound ? 9999 : 0 });
        var high = Extent.Y / Rows;
        for (var row = 0; row < Rows; row++)
        {
            // Distance of the row's middle from the centre, at most 0.975, so the root below never
            // gets a negative number.
            var off = MathF.Abs(((row + 0.5f) / Rows * 2) - 1);
            var edge = IsRound ? Extent.X / 2 * (1 - MathF.Sqrt(1 - (off * off))) : 0;
            for (var x = edge; x < Extent.X - edge;)
            {
                // From 6 to 65 wide, cut off at the edge.
                var wide = MathF.Min(6 + (Next() % 60), Extent.X - edge - x);
                painter.List.Box(new Rect(x, row * high, wide, high), Color.Mix(Color.Black, Color.White, Next() % 256 / 255f));
                x += wide + (Next() % 50);
            }
        }
    }

    /// <summary>
    /// Relies on uint overflow wrapping round; the shift drops the low bits, which vary least.
    /// </summary>
    private uint Next() => (_seed = (_seed * 1664525) + 1013904223) >> 9;
}
