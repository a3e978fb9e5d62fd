/*
 * Draws glyphs and vector drawings once for each size asked for and hands out their places in
 * textures. Each Find looks in its dictionary first; on a miss it draws into room taken from a
 * PageRoom and remembers the result. Letters share one page, drawings up to 512 pixels share
 * another, and larger ones get a texture of their own. When either page is full, Clear forgets
 * letters and drawings alike, so a place may be used only while Generation stays the same.
 */
using System.Numerics;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// Letters and drawings as pixels, made at the very size at which they are shown. When it is full it begins anew, and
/// <see cref="Generation"/> tells who kept places in it.
/// </summary>
internal sealed class Atlas : IDisposable
{
    private const int UsualSide = 2048;
    private const int LargeSide = 4096;
    private const int Largest = 512;
    private const int SubPixels = 4;

    private readonly Dictionary<LetterKey, LetterPart> _letters = [];
    private readonly Dictionary<(SvgDrawing Drawing, int Width, int Height), PicturePart> _drawings = [];
    private readonly SKPaint _paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
    private Texture? _letterPage;
    private Texture? _drawingPage;
    private PageRoom _letterRoom = new(UsualSide);
    private PageRoom _drawingRoom = new(UsualSide);

    public int Generation { get; private set; }

    private int Side { get; set; } = UsualSide;

    public Texture LetterPage => _letterPage ??= new Texture(Side, Side, TextureFormat.Coverage);

    /// <summary>Begins anew with larger pages, unless it has them already.</summary>
    public void Grow()
    {
        if (Side == UsualSide)
        {
            // Must come before Clear, which builds the new rooms from Side. The pages are made
            // again at this size when next asked for.
            Side = LargeSide;
            (_letterPage, _drawingPage) = (null, null);
            Clear();
        }
    }

    /// <param name="pixels">Size of the letter in pixels.</param>
    /// <param name="swell">Width by which its strokes grow, in pixels.</param>
    /// <param name="x">Where its origin lies; the part of a pixel counts.</param>
    public LetterPart Find(Face face, ushort glyph, float pixels, float swell, float x)
    {
        // The part of a pixel in quarters, rounded down: x = 10.6 gives 0.6 * 4 = 2.4, so 2, and
        // the letter is drawn half a pixel to the right.
        var shift = (int)((x - MathF.Floor(x)) * SubPixels);
        var key = new LetterKey(face, glyph, (int)MathF.Round(pixels * 8), (int)MathF.Round(swell * 8), shift);
        if (!_letters.TryGetValue(key, out var part))
        {
            // Draw may empty the dictionary to make room, so the part is stored only afterwards.
            // Empty parts are stored too, which spares a blank glyph a second try.
            part = Draw(key);
            _letters[key] = part;
        }

        return part;
    }

    public PicturePart Find(SvgDrawing drawing, int width, int height)
    {
        if (_drawings.TryGetValue((drawing, width, height), out var part))
        {
            return part;
        }

        if (width > Largest || height > Largest)
        {
            // A large drawing is kept in one size only.
            foreach (var key in _drawings.Keys.Where(k => k.Drawing == drawing && (k.Width > Largest || k.Height > Largest)).ToArray())
            {
                // Other sizes up to 512 pixels stay, since they lie on the shared page.
                _drawings.Remove(key);
            }

            var own = new Texture(width, height);
            drawing.Draw(own.Pixels, width * 4, 0, 0, width, height);
            own.Change();
            part = new PicturePart(own, null);
        }
        else
        {
            var page = _drawingPage ??= new Texture(Side, Side);
            if (!_drawingRoom.TryPlace(width + 2, height + 2, out var x, out var y))
            {
                Clear();
                // Ends after one more round: at most 514 pixels a side are needed, and an empty
                // page has at least 2048.
                return Find(drawing, width, height);
            }

            // The room taken is two pixels larger each way, which leaves a free pixel on every
            // side of the drawing.
            drawing.Draw(page.Pixels, Side * 4, x + 1, y + 1, width, height);
            page.Change(y, y + height + 2);
            part = new PicturePart(page, new Rect(x + 1, y + 1, width, height));
        }

        _drawings[(drawing, width, height)] = part;
        return part;
    }

    public void Dispose() => _paint.Dispose();

    private unsafe LetterPart Draw(LetterKey key)
    {
        using var outline = key.Face.Outline(key.Glyph, key.Size / 8f);
        // Swell is in eighths of a pixel, and half of a stroke lies outside the outline, hence a
        // sixteenth.
        var grown = key.Swell / 16f;
        if (outline is null || outline.IsEmpty)
        {
            return default;
        }

        var bounds = outline.Bounds;
        var shift = key.Shift / (float)SubPixels;
        // Whole pixels around the shifted outline, with one more on each side for soft edges.
        // Bounds from 0.3 to 9.2 with a shift of 0.5 give left = -1 and width = 10 + 1 + 1 = 12.
        var (left, top) = ((int)MathF.Floor(bounds.Left + shift - grown) - 1, (int)MathF.Floor(bounds.Top - grown) - 1);
        var width = (int)MathF.Ceiling(bounds.Right + shift + grown) + 1 - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + grown) + 1 - top;
        if (!_letterRoom.TryPlace(width, height, out var x, out var y))
        {
            Clear();
            // Fails on an emptied page only if the letter is larger than the page; it is then left
            // out.
            if (!_letterRoom.TryPlace(width, height, out x, out y))
            {
                return default;
            }
        }

        fixed (byte* pixels = LetterPage.Pixels)
        {
            var info = new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + (y * Side) + x), Side);
            // Clear() resets the rooms but not the pixels, so an earlier letter may still be here.
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(shift - left, -top);
            _paint.Style = key.Swell > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            _paint.StrokeWidth = grown * 2;
            surface.Canvas.DrawPath(outline, _paint);
            surface.Canvas.Flush();
        }

        LetterPage.Change(y, y + height);
        return new LetterPart(new Rect(x, y, width, height), new Vector2(left, top));
    }

    private void Clear()
    {
        _letters.Clear();
        _drawings.Clear();
        _letterRoom = new PageRoom(Side);
        _drawingRoom = new PageRoom(Side);
        // Places handed out before now may be drawn over by others.
        Generation++;
    }

    /// <summary>A letter's place on the page, and where its upper left lies from its origin.</summary>
    internal readonly record struct LetterPart(Rect Source, Vector2 Offset);

    /// <summary>
    /// Whole numbers, so that nearly equal sizes share one drawing: 17.3 pixels become 138 eighths,
    /// which is 17.25.
    /// </summary>
    private readonly record struct LetterKey(Face Face, ushort Glyph, int Size, int Swell, int Shift);
}
