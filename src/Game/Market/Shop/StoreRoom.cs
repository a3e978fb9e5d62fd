/*
 * Paints the store's backdrop and its counter from plain boxes. Later boxes cover earlier ones, so
 * the order within OnDraw matters: wall and seams, then shelves, then the awning over its own
 * shadow. Several measures are tied to ShopView and ShopItem and have to change with them.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>The store's back wall with its shelves, under a striped awning.</summary>
public sealed class StoreRoom : Element
{
    private const float Plank = 132;
    private const float Stripe = 96;
    private const float AwningHeight = 112;

    private static readonly Color _wall = Color.Hex("#f0c27c");
    private static readonly Color _wallLow = Color.Hex("#c98a48");
    /// <summary>
    /// 176 is the top margin of ShopView's scroll view and 10 the padding of its pages; the planks
    /// lie 4 below the cards, at 176 + 10 + 342 + 4 = 532 and at 896.
    /// </summary>
    private static readonly float[] _shelves = [176 + 10 + ShopItem.SmallHeight + 4, 176 + 10 + (ShopItem.SmallHeight * 2) + ShopItem.Gap + 4];

    public StoreRoom() => Solid = true;

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        list.Box(new Rect(0, 0, Extent.X, Extent.Y), new BoxStyle(_wall) { Below = _wallLow });
        for (var x = Plank; x < Extent.X; x += Plank)
        {
            list.Box(new Rect(x, 0, 5, Extent.Y), Palette.WoodLow.WithAlpha(0.45f));
            list.Box(new Rect(x + 5, 0, 3, Extent.Y), Color.White.WithAlpha(0.18f));
        }

        foreach (var y in _shelves)
        {
            // 450 repeats ShopView's KeeperWidth. The boxes start there and are as wide as the
            // whole view, so they run past its right edge.
            list.Box(new Rect(450, y + 10, Extent.X, 34), new BoxStyle(Palette.Shade) { Softness = 16 });
            list.Box(new Rect(450, y, Extent.X, 18), new BoxStyle(Palette.Wood) { Below = Palette.WoodLow });
            list.Box(new Rect(450, y, Extent.X, 4), Color.White.WithAlpha(0.3f));
        }

        list.Box(new Rect(0, AwningHeight, Extent.X, 60), new BoxStyle(Palette.Shade) { Softness = 24 });
        for (var (x, i) = (0f, 0); x < Extent.X; x += Stripe, i++)
        {
            var (light, dark) = i % 2 == 0 ? (Palette.Tomato, Palette.TomatoLow) : (Palette.Paper, Palette.PaperLow);
            // Starts at -40 so that the rounded upper corners, with a radius of 96 / 2.4 = 40,
            // stay above the view. The lower ones show as scallops ending at 112 + 32 = 144.
            list.Box(new Rect(x, -40, Stripe, AwningHeight + 40 + (Stripe / 3)), new BoxStyle(light) { Below = dark, Radius = Stripe / 2.4f });
        }

        list.Box(new Rect(0, 0, Extent.X, 16), Palette.Bark.WithAlpha(0.35f));
    }
}

/// <summary>What the keeper leans on.</summary>
public sealed class StoreCounter : Element
{
    public StoreCounter() => Solid = true;

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        list.Box(new Rect(0, -14, Extent.X, 40), new BoxStyle(Palette.Shade) { Softness = 18 });
        // Reaches 20 past both sides, which keeps the ends out of sight.
        list.Box(new Rect(-20, 18, Extent.X + 40, Extent.Y), new BoxStyle(Palette.WoodLow) { Below = Palette.Bark });
        list.Box(new Rect(-20, 0, Extent.X + 40, 26), new BoxStyle(Palette.Bark) { Radius = 10 });
        list.Box(new Rect(-20, 5, Extent.X + 40, 16), new BoxStyle(Palette.Wood));
        list.Line(new Vector2(0, 9), new Vector2(Extent.X, 9), 3, Color.White.WithAlpha(0.3f));
    }
}
