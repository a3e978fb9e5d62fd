/*
 * Turns pictures and laid-out texts into textured rectangles on a DrawList, with the pixels coming
 * from the Atlas. Begin sets the list and the pixels per unit, and has to run before anything is
 * drawn. Where the list's transform only moves and scales by that same factor, drawing switches to
 * window pixels, so that each texture pixel meets one screen pixel, and puts the transform back
 * afterwards. Otherwise shapes stay in element units and the transform does the rest.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>
/// Decides how much of a line's free room goes to its left: none, half or all of it.
/// </summary>
public enum TextAlign
{
    Left,
    Center,
    Right,
}

/// <summary>What elements draw themselves with: a list of flat shapes, and what it lacks for texts and pictures.</summary>
public sealed class Painter
{
    private readonly Atlas _atlas;
    private float _scale;
    /// <summary>
    /// The transform of the text being drawn, kept for Letter because Text may have replaced the
    /// list's own by then.
    /// </summary>
    private Matrix3x2 _lines;

    internal Painter(Atlas atlas) => _atlas = atlas;

    /// <summary>Shapes in the element's own units.</summary>
    public DrawList List { get; private set; } = new();

    internal void Begin(DrawList list, float scale) => (List, _scale) = (list, scale);

    /// <summary>Draws a picture into an area.</summary>
    /// <param name="border">Edges that keep their width while the middle is stretched, in units of the picture.</param>
    public void Picture(Picture picture, Rect area, Color color, Edges border = default, float radius = 0)
    {
        // With a border the picture is asked for at its own size, so the width of its edges
        // doesn't depend on the area.
        var part = PartFor(picture, border == default ? new Vector2(area.Width, area.Height) : picture.Size);
        if (border == default)
        {
            var transform = List.Transform;
            if (picture is VectorPicture && IsExact(transform))
            {
                // A drawing was made for whole pixels.
                var from = Vector2.Transform(new Vector2(area.X, area.Y), transform);
                var size = part.Source is { } s ? new Vector2(s.Width, s.Height) : new Vector2(part.Texture.Width, part.Texture.Height);
                List.Transform = Matrix3x2.Identity;
                // The part's own size is used rather than the area's, which may not be a whole
                // number of pixels. The radius is scaled because the list now counts in pixels.
                List.Image(part.Texture, new Rect(MathF.Round(from.X), MathF.Round(from.Y), size.X, size.Y), color, part.Source, radius * _scale);
                List.Transform = transform;
                return;
            }

            List.Image(part.Texture, area, color, part.Source, radius);
            return;
        }

        var source = part.Source ?? new Rect(0, 0, part.Texture.Width, part.Texture.Height);
        // Pixels of the part for each unit of the picture. A picture 30 wide held in 60 pixels
        // gives 2, so a left border of 10 covers 20 pixels of the source but stays 10 units wide
        // in the area.
        var unit = new Vector2(source.Width, source.Height) / picture.Size;
        Span<float> x = [0, border.Left, area.Width - border.Right, area.Width];
        Span<float> y = [0, border.Top, area.Height - border.Bottom, area.Height];
        Span<float> u = [0, border.Left * unit.X, source.Width - (border.Right * unit.X), source.Width];
        Span<float> v = [0, border.Top * unit.Y, source.Height - (border.Bottom * unit.Y), source.Height];
        for (var i = 0; i < 9; i++)
        {
            // Column and row of the piece, from the upper left: i = 5 is column 2, row 1, the
            // right edge.
            var (c, r) = (i % 3, i / 3);
            var to = new Rect(area.X + x[c], area.Y + y[r], x[c + 1] - x[c], y[r + 1] - y[r]);
            // The middle pieces vanish or turn negative where the borders fill the whole area, and
            // are left out.
            if (to is { Width: > 0, Height: > 0 })
            {
                List.Image(part.Texture, to, color, new Rect(source.X + u[c], source.Y + v[r], u[c + 1] - u[c], v[r + 1] - v[r]));
            }
        }
    }

    /// <summary>Fills an area with as much of a picture as fits, in the picture's own shape.</summary>
    public void Cover(Picture picture, Rect area, Color color, float radius = 0)
    {
        var extent = new Vector2(area.Width, area.Height);
        var ratio = extent / picture.Size;
        // The larger ratio fills both directions. A picture of 100 x 50 in an area of 100 x 100
        // has ratios 1 and 2, so it grows to 200 x 100, and the middle half of its width is seen.
        var size = picture.Size * MathF.Max(ratio.X, ratio.Y);
        var part = PartFor(picture, size);
        var source = part.Source ?? new Rect(0, 0, part.Texture.Width, part.Texture.Height);
        var seen = extent / size * new Vector2(source.Width, source.Height);
        List.Image(
            part.Texture, area, color, new Rect(source.X + ((source.Width - seen.X) / 2), source.Y + ((source.Height - seen.Y) / 2), seen.X, seen.Y), radius);
    }

    internal PicturePart PartFor(Picture picture, Vector2 size)
    {
        var pixels = size * _scale;
        // At least one pixel each way, so that an empty area still asks for a valid size.
        return picture.At(_atlas, Math.Clamp((int)MathF.Round(pixels.X), 1, 4096), Math.Clamp((int)MathF.Round(pixels.Y), 1, 4096));
    }

    /// <param name="width">The room in which the lines are aligned.</param>
    /// <param name="grow">Draws fatter letters, for an outline below the real ones.</param>
    internal void Text(TextLayout text, Font font, Vector2 at, float width, TextAlign align, Color color, float grow = 0, bool plain = false, Color? below = null)
    {
        var transform = List.Transform;
        // Letters of a text that is neither turned nor scaled lie exactly on the pixels.
        var exact = IsExact(transform);
        _lines = transform;
        if (exact)
        {
            List.Transform = Matrix3x2.Identity;
        }

        // These spans look straight into the lists, so no line or piece may be added or removed
        // while drawing.
        var pieces = CollectionsMarshal.AsSpan(text.Pieces);
        foreach (ref readonly var line in CollectionsMarshal.AsSpan(text.Lines))
        {
            var free = width - line.Width;
            // Free room is negative for a line wider than the given width, which then begins
            // further left unless aligned left.
            var x = at.X + (align == TextAlign.Left ? 0 : align == TextAlign.Center ? free / 2 : free);
            var y = at.Y + line.Baseline;
            foreach (ref readonly var piece in pieces[line.First..line.End])
            {
                // Shift moves this piece alone; the next one follows from Advance.
                var place = new Vector2(x, y) + piece.Shift;
                x += piece.Advance;
                if (piece.Icon is { } icon)
                {
                    // A plain text leaves icons out but keeps their room, so its letters stay in
                    // line with those of the full text.
                    if (!plain)
                    {
                        var height = piece.Size * 1.1f;
                        // The icon's area is in element units, and Picture makes its own check for
                        // exact pixels, so it needs the real transform.
                        List.Transform = transform;
                        // For size 20 the icon is 22 high and begins about 18 above the baseline,
                        // so 4 hang below it.
                        Picture(icon, new Rect(place.X, place.Y - (height * 0.82f), piece.Advance, height), Color.White);
                        List.Transform = exact ? Matrix3x2.Identity : transform;
                    }

                    continue;
                }

                // A piece's own colour still fades with the text, as its alpha is multiplied by
                // that of the text.
                var own = plain ? color : piece.Color?.WithAlpha(piece.Color.Value.A * color.A) ?? color;
                // Grow counts for each side of a stroke, hence twice. The last value is where the
                // slope of colour begins, three quarters of the size above the baseline.
                Letter(piece, exact ? Vector2.Transform(place, transform) : place, exact, (font.Swell * piece.Size) + (grow * 2), own, below, y - (piece.Size * 0.75f));
            }
        }

        List.Transform = transform;
    }

    /// <summary>
    /// Any shift is allowed, but no turning or slanting, and the scale must match that of Begin.
    /// </summary>
    private bool IsExact(in Matrix3x2 transform) => transform.M12 == 0 && transform.M21 == 0
        && MathF.Abs(transform.M11 - _scale) < 1e-4f && MathF.Abs(transform.M22 - _scale) < 1e-4f;

    private void Letter(TextLayout.Piece piece, Vector2 at, bool exact, float swell, Color color, Color? below, float top)
    {
        // Off the exact path the part of a pixel means nothing, so 0 lets one drawing serve every
        // position.
        var part = _atlas.Find(piece.Face!, piece.Glyph, piece.Size * _scale, swell * _scale, exact ? at.X : 0);
        if (part.Source.Width <= 0)
        {
            return;
        }

        // The part of a pixel in x is already in the drawing, so x is rounded down: 10.6 starts
        // from 10. No such part is kept for y, which goes to the nearest pixel.
        var area = exact
            ? new Rect(MathF.Floor(at.X) + part.Offset.X, MathF.Round(at.Y) + part.Offset.Y, part.Source.Width, part.Source.Height)
            : new Rect(at.X + (part.Offset.X / _scale), at.Y + (part.Offset.Y / _scale), part.Source.Width / _scale, part.Source.Height / _scale);
        if (below is not { } foot)
        {
            List.Image(_atlas.LetterPage, area, color, part.Source);
            return;
        }

        // One slope of colour over the whole line, whatever the letter's height.
        var unit = exact ? _scale : 1;
        // Only y matters here: an exact transform has no turn, so x can't change it.
        var head = exact ? Vector2.Transform(new Vector2(0, top), _lines).Y : top;
        // The share of the lower colour is 0 at the head and 1 from the baseline on. At size 40
        // the slope is 30 units long, so a point 15 above the baseline gets half of each.
        Color At(float y) => Color.Mix(color, foot, Math.Clamp((y - head) / (piece.Size * 0.75f * unit), 0, 1));
        List.Image(_atlas.LetterPage, area, At(area.Y), part.Source, below: At(area.Bottom));
    }
}
