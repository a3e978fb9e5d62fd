using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui.Theme;

/// <summary>What a screen shows when it has nothing to show.</summary>
public sealed class Snow : Element, IAnimated
{
    private const int Rows = 40;
    private uint _seed = 1;

    bool IAnimated.Animate(float seconds)
    {
        Touch();
        return IsVisible && Alpha > 0;
    }

    protected override void OnDraw(Painter painter)
    {
        Canvas!.Set!.Animate(this);
        painter.List.Box(new Rect(0, 0, Extent.X, Extent.Y), Color.Hex("#8f8c9c"));
        var high = Extent.Y / Rows;
        for (var row = 0; row < Rows; row++)
        {
            for (var x = 0f; x < Extent.X;)
            {
                var wide = 6 + (Next() % 60);
                painter.List.Box(new Rect(x, row * high, wide, high), Color.Mix(Color.Black, Color.White, Next() % 256 / 255f));
                x += wide + (Next() % 50);
            }
        }
    }

    private uint Next() => (_seed = (_seed * 1664525) + 1013904223) >> 9;
}
