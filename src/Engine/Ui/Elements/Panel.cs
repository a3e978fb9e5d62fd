using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A box with colour, round corners, a frame and a shadow.</summary>
public class Panel : Element
{
    public Panel() => Solid = true;

    public BoxStyle Style { get; set => Repaint(ref field, value); } = new(Color.Clear);

    /// <summary>Drawn over <see cref="Style"/>, for frames and shines.</summary>
    public BoxStyle? Over { get; set => Repaint(ref field, value); }

    public BoxStyle? Shadow { get; set => Repaint(ref field, value); }

    /// <summary>How far the shadow lies below the box.</summary>
    public float ShadowDrop { get; set => Repaint(ref field, value); } = 8;

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        if (Shadow is { } shadow)
        {
            painter.List.Box(area with { Y = ShadowDrop }, shadow);
        }

        if (Style.Color.A > 0 || Style.Below is { A: > 0 })
        {
            painter.List.Box(area, Style);
        }

        if (Over is { } over)
        {
            painter.List.Box(area, over);
        }
    }
}
