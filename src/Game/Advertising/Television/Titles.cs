/*
 * Shows one title at a time over the film, either a spoken line or the closing brand. Say and
 * Brand merely build different elements; Show swaps the new one in and animates it. The tweens run
 * in real time, like those of the studio.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>The writing over a commercial's picture.</summary>
public sealed class Titles(Tweener tweens) : Element
{
    /// <summary>
    /// The title now on display, or null; Show and Clear keep it in step with the children.
    /// </summary>
    private Element? _shown;

    /// <summary>Says one thing at the lower edge, in place of what was said before.</summary>
    public void Say(string term) => Show(new Panel
    {
        Anchor = Anchor.Bottom, Margin = new Edges(24, 0, 24, 30), Padding = new Edges(34, 12), Solid = false,
        Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 26 },
        Over = new BoxStyle(Palette.Bark) { Radius = 26, Border = 5 },
        Children = { new BodyText { Term = term, Size = 42, Font = new Font(Weight.Bold), MaxWidth = 760 } },
    });

    /// <summary>Ends on the product's name, with what it promises.</summary>
    public void Brand(string name, string promise, Color tone) => Show(new Stack
    {
        Anchor = Anchor.Bottom, Margin = new Edges(20, 0, 20, 34), Gap = -6,
        Children =
        {
            new LoudText { Term = name, Size = 118, Color = Color.Mix(tone, Color.White, 0.35f), Below = tone, OutlineWidth = 9, ShadowWay = new Vector2(0, 8), Angle = -2 },
            new LoudText { Term = promise, Size = 40, Wraps = true, MaxWidth = 800, OutlineWidth = 6 },
        },
    });

    /// <summary>
    /// Does nothing when no title is shown, so it may be called repeatedly.
    /// </summary>
    public void Clear()
    {
        _shown?.Destroy();
        _shown = null;
    }

    /// <summary>
    /// Removes the old title at once, without a fade. The new one is made small and transparent
    /// before it is added, so it can't flash at full size; it is opaque after 0.12 s and settles in
    /// size after 0.28 s.
    /// </summary>
    private void Show(Element title)
    {
        Clear();
        _shown = title;
        title.Scale = new Vector2(0.6f);
        title.Alpha = 0;
        Children.Add(title);
        tweens.To(title, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.28f).Ease(Ease.OutBack).RealTime();
        tweens.To(title, static t => t.Alpha, static (t, v) => t.Alpha = v, 1f, 0.12f).RealTime();
    }
}
