using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

public enum Fill
{
    /// <summary>Shows all of the picture.</summary>
    None,
    FromLeft,
    FromRight,
    FromTop,
    FromBottom,

    /// <summary>Like a clock's hand, from the top.</summary>
    Clockwise,
    CounterClockwise,
}

/// <summary>Shows a picture, or as much of it as <see cref="Amount"/> says.</summary>
public class Image : Element
{
    private Picture? _found;

    /// <summary>The path of the picture below the assets; <see cref="Picture"/> wins over it.</summary>
    public string? Source
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                _found = null;
                TouchLayout();
            }
        }
    }

    public Picture? Picture { get; set => Reshape(ref field, value); }

    public Color Color { get; set => Repaint(ref field, value); } = Color.White;

    public Fill Fill { get; set => Repaint(ref field, value); }

    public float Amount { get; set => Repaint(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Edges of the picture that keep their width while its middle is stretched.</summary>
    public Edges Border { get; set => Repaint(ref field, value); }

    /// <summary>Round corners.</summary>
    public float Radius { get; set => Repaint(ref field, value); }

    /// <summary>Keeps the picture's shape inside the element's area.</summary>
    public bool KeepsShape { get; set => Repaint(ref field, value); }

    /// <summary>Fills the whole area in the picture's shape and cuts off what is beyond.</summary>
    public bool Covers { get; set => Repaint(ref field, value); }

    protected Picture? Shown => Picture ?? (_found ??= Source is null ? null : Canvas?.Set?.Pictures.Get(Source, Name ?? "an image"));

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var natural = Shown?.Size ?? Vector2.Zero;
        // With one side given, the other follows from the picture's shape.
        return natural.X <= 0 || natural.Y <= 0 ? natural
            : !float.IsNaN(Width) ? new Vector2(Width, Width * natural.Y / natural.X)
            : !float.IsNaN(Height) ? new Vector2(Height * natural.X / natural.Y, Height)
            : natural;
    }

    protected override void OnDraw(Painter painter)
    {
        if (Shown is not { } picture || Amount <= 0)
        {
            return;
        }

        var area = new Rect(0, 0, Extent.X, Extent.Y);
        if (Covers)
        {
            painter.Cover(picture, area, Color, Radius);
            return;
        }

        if (KeepsShape)
        {
            var ratio = Extent / picture.Size;
            var size = picture.Size * MathF.Min(ratio.X, ratio.Y);
            area = new Rect((Extent.X - size.X) / 2, (Extent.Y - size.Y) / 2, size.X, size.Y);
        }

        var clipped = Fill is not Fill.None and not Fill.Clockwise and not Fill.CounterClockwise && Amount < 1;
        if (clipped)
        {
            painter.List.PushClip(Part());
        }

        if (Fill is Fill.Clockwise or Fill.CounterClockwise && Amount < 1)
        {
            var part = painter.PartFor(picture, new Vector2(area.Width, area.Height));
            painter.List.Sector(part.Texture, area, Color, Amount, Fill == Fill.Clockwise, part.Source);
        }
        else
        {
            painter.Picture(picture, area, Color, Border, Radius);
        }

        if (clipped)
        {
            painter.List.PopClip();
        }
    }

    private Rect Part() => Fill switch
    {
        Fill.FromLeft => new Rect(0, 0, Extent.X * Amount, Extent.Y),
        Fill.FromRight => new Rect(Extent.X * (1 - Amount), 0, Extent.X * Amount, Extent.Y),
        Fill.FromTop => new Rect(0, 0, Extent.X, Extent.Y * Amount),
        Fill.FromBottom => new Rect(0, Extent.Y * (1 - Amount), Extent.X, Extent.Y * Amount),
        _ => new Rect(0, 0, Extent.X, Extent.Y),
    };
}
