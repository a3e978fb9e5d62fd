/*
 * Reads an SVG text once into a list of layers, which can then be drawn at different pixel sizes.
 * Parse notes the elements that have an id, then Read walks the tree and hands the inherited look
 * and matrix down. Add turns a shape into up to two layers, a fill and over it a stroke, each with
 * its points in the drawing's units and a finished paint. Ids must be gathered before Read,
 * because Paint looks gradients up while shapes are read. Draw scales the layers into the pixels
 * and then reworks these in Divide and Bleed.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// The part of SVG that our own drawings use: g, path, rect, circle, ellipse, line and polygon with fill, stroke,
/// opacity and transform, and linear and radial gradients.
/// </summary>
internal sealed class SvgDrawing
{
    /// <summary>
    /// In the order of the document, so that later shapes cover earlier ones.
    /// </summary>
    private readonly List<Layer> _layers = [];
    /// <summary>
    /// Holds elements of every kind that have an id; Paint looks up gradients here.
    /// </summary>
    private readonly Dictionary<string, XElement> _named = new(StringComparer.Ordinal);
    /// <summary>
    /// Top left corner of the viewBox; Draw moves it to the corner of the area.
    /// </summary>
    private SKPoint _origin;

    private SvgDrawing()
    {
    }

    public Vector2 Size { get; private set; }

    /// <exception cref="FormatException">The text is no drawing, or uses what isn't known here.</exception>
    public static SvgDrawing Parse(string svg)
    {
        XElement root;
        try
        {
            root = XDocument.Parse(svg).Root!;
        }
        catch (XmlException error)
        {
            // PictureShelf catches only FormatException, so broken XML has to come out as one.
            throw new FormatException(error.Message, error);
        }

        var drawing = new SvgDrawing();
        var box = Numbers((string?)root.Attribute("viewBox") ?? throw new FormatException("A drawing needs a viewBox"));
        drawing._origin = new SKPoint(box[0], box[1]);
        drawing.Size = new Vector2(box[2], box[3]);
        // Gathered up front so that a shape may use a gradient that is defined after it. Of equal
        // ids the last one counts.
        foreach (var element in root.Descendants())
        {
            if ((string?)element.Attribute("id") is { } id)
            {
                drawing._named[id] = element;
            }
        }

        drawing.Read(root, new Look(), SKMatrix.Identity);
        return drawing;
    }

    /// <summary>Fills an area of a picture, four bytes a pixel, colours not multiplied by alpha.</summary>
    public unsafe void Draw(byte[] pixels, int stride, int x, int y, int width, int height)
    {
        // Skia writes through a raw pointer, so the array must not move meanwhile, and the area
        // must lie wholly inside it.
        fixed (byte* at = pixels)
        {
            var start = (nint)(at + (y * stride) + (x * 4));
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), start, stride);
            var canvas = surface.Canvas;
            canvas.Clear(SKColors.Transparent);
            // Points meet these two calls in reverse: the origin is taken off first, then comes
            // the scale. With a viewBox of "10 10 24 24" and 48 by 48 pixels, (22, 10) lands at
            // (24, 0).
            canvas.Scale(width / Size.X, height / Size.Y);
            canvas.Translate(-_origin.X, -_origin.Y);
            foreach (var layer in _layers)
            {
                canvas.DrawPath(layer.Path, layer.Paint);
            }

            // Drawing has to be finished before the pixels are read and changed below.
            canvas.Flush();
            for (var row = 0; row < height; row++)
            {
                Divide(new Span<byte>((byte*)start + (row * stride), width * 4));
            }

            // The span ends with the last pixel of the last row, not with a full stride, or an
            // area at the right edge of the last rows could reach past the array.
            Bleed(new Span<byte>((byte*)start, ((height - 1) * stride) + (width * 4)), stride, width, height);
        }
    }

    private static void Divide(Span<byte> row)
    {
        for (var i = 0; i < row.Length; i += 4)
        {
            var alpha = row[i + 3];
            // A clear pixel can't be divided by its alpha, and a solid one needs no change.
            if (alpha is 0 or 255)
            {
                continue;
            }

            for (var c = i; c < i + 3; c++)
            {
                // Half of alpha is added to round to the nearest: 64 at alpha 128 gives (16320 +
                // 64) / 128 = 128.
                row[c] = (byte)Math.Min(255, ((row[c] * 255) + (alpha / 2)) / alpha);
            }
        }
    }

    // Nearly clear pixels take the colour of their most solid neighbour, or edges would show a dark or speckled seam
    // wherever the picture is scaled.
    private static void Bleed(Span<byte> pixels, int stride, int width, int height)
    {
        // Pixels below this alpha take a colour, and only those above it give one. So no source
        // changes during the pass, and the order of the pixels doesn't matter. Their alpha stays
        // as it is.
        const int Faint = 24;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = (y * stride) + (x * 4);
                if (pixels[at + 3] >= Faint)
                {
                    continue;
                }

                var (best, from) = (Faint, -1);
                // Walks the 3 by 3 block around the pixel: i = 5 is the right neighbour, i = 4 the
                // pixel itself, which is too faint to win.
                for (var i = 0; i < 9; i++)
                {
                    var (nx, ny) = (x + (i % 3) - 1, y + (i / 3) - 1);
                    var near = (ny * stride) + (nx * 4);
                    if (nx >= 0 && ny >= 0 && nx < width && ny < height && pixels[near + 3] > best)
                    {
                        (best, from) = (pixels[near + 3], near);
                    }
                }

                if (from >= 0)
                {
                    pixels.Slice(from, 3).CopyTo(pixels.Slice(at, 3));
                }
            }
        }
    }

    private static float[] Numbers(string text) =>
        [.. text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <summary>
    /// "50%" gives 0.5. The invariant culture keeps the point as decimal sign whatever the system's
    /// language; a unit, as in "12px", throws a FormatException.
    /// </summary>
    private static float Number(string text) =>
        text.EndsWith('%') ? Number(text[..^1]) / 100 : float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Adds the layers of the parent's children. A g calls it again with its own look and matrix,
    /// which hold for its content only.
    /// </summary>
    private void Read(XElement parent, Look look, SKMatrix place)
    {
        foreach (var element in parent.Elements())
        {
            float Get(string name) => (string?)element.Attribute(name) is { } text ? Number(text) : 0;

            var own = look.With(element);
            // The element's own transform acts on its points first, then those of its parents.
            var at = (string?)element.Attribute("transform") is { } transform ? place.PreConcat(Transform(transform)) : place;
            using var path = new SKPathBuilder();
            switch (element.Name.LocalName)
            {
                case "g":
                    Read(element, own, at);
                    continue;
                // Nothing is drawn where these stand; gradients are reached by their id when a
                // shape names them.
                case "defs" or "linearGradient" or "radialGradient" or "title" or "desc":
                    continue;
                case "path":
                    var outline = SKPath.ParseSvgPathData((string?)element.Attribute("d") ?? "")
                        ?? throw new FormatException($"A path can't be read: {element}");
                    Add(outline, own, at);
                    continue;
                case "rect":
                    // One radius serves both directions.
                    var corner = Get("rx");
                    path.AddRoundRect(new SKRoundRect(SKRect.Create(Get("x"), Get("y"), Get("width"), Get("height")), corner, corner));
                    break;
                case "circle":
                    path.AddCircle(Get("cx"), Get("cy"), Get("r"));
                    break;
                case "ellipse":
                    path.AddOval(new SKRect(Get("cx") - Get("rx"), Get("cy") - Get("ry"), Get("cx") + Get("rx"), Get("cy") + Get("ry")));
                    break;
                case "line":
                    path.MoveTo(Get("x1"), Get("y1"));
                    path.LineTo(Get("x2"), Get("y2"));
                    break;
                case "polygon":
                    var points = Numbers((string?)element.Attribute("points") ?? "");
                    // Numbers are taken in pairs, so an odd one at the end is dropped.
                    path.AddPoly([.. Enumerable.Range(0, points.Length / 2).Select(i => new SKPoint(points[i * 2], points[(i * 2) + 1]))], true);
                    break;
                default:
                    throw new FormatException($"Unknown in a drawing: <{element.Name.LocalName}>");
            }

            Add(path.Detach(), own, at);
        }
    }

    private void Add(SKPath outline, Look look, SKMatrix place)
    {
        if (look.Fill != "none")
        {
            // Transform changes a path in place, so the fill and the stroke each work on a copy.
            var filled = new SKPath(outline);
            filled.Transform(place);
            filled.FillType = look.EvenOdd ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
            _layers.Add(new Layer(filled, Paint(look.Fill, look.Opacity * look.FillOpacity, filled.Bounds)));
        }

        // A width of 0 is left out here, as Skia would draw it as a hairline.
        if (look.Stroke != "none" && look.StrokeWidth > 0)
        {
            var stroked = new SKPath(outline);
            stroked.Transform(place);
            var paint = Paint(look.Stroke, look.Opacity, stroked.Bounds);
            paint.Style = SKPaintStyle.Stroke;
            // The points are already transformed but the pen isn't, so its width grows by the root
            // of the change in area: scale(2, 8) gives a factor of 4.
            paint.StrokeWidth = look.StrokeWidth * MathF.Sqrt(MathF.Abs((place.ScaleX * place.ScaleY) - (place.SkewX * place.SkewY)));
            (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, look.Butt ? SKStrokeCap.Butt : SKStrokeCap.Round);
            _layers.Add(new Layer(stroked, paint));
        }
    }

    private SKPaint Paint(string color, float opacity, SKRect bounds)
    {
        var paint = new SKPaint { IsAntialias = true };
        if (!color.StartsWith("url(#", StringComparison.Ordinal))
        {
            paint.Color = Opaque(color, opacity);
            return paint;
        }

        // Cuts off "url(#" and the closing bracket, so "url(#a)" looks up "a".
        var gradient = _named.GetValueOrDefault(color[5..^1]) ?? throw new FormatException($"No gradient {color}");
        var stops = gradient.Elements().ToList();
        SKColor[] colors = [.. stops.Select(s => Opaque((string?)s.Attribute("stop-color") ?? "#000", opacity * Share(s, "stop-opacity", 1)))];
        float[] places = [.. stops.Select(s => Share(s, "offset", 0))];
        // Coordinates of a gradient are shares of the shape's bounds after its transform: with a
        // left edge of 10 and a width of 40, 0.25 lies at 20.
        SKPoint At(string x, string y, float fallbackX, float fallbackY) => new(
            bounds.Left + (bounds.Width * Share(gradient, x, fallbackX)), bounds.Top + (bounds.Height * Share(gradient, y, fallbackY)));
        paint.Shader = gradient.Name.LocalName == "linearGradient"
            ? SKShader.CreateLinearGradient(At("x1", "y1", 0, 0), At("x2", "y2", 1, 0), colors, places, SKShaderTileMode.Clamp)
            : SKShader.CreateRadialGradient(
                At("cx", "cy", 0.5f, 0.5f), Share(gradient, "r", 0.5f) * MathF.Max(bounds.Width, bounds.Height), colors, places, SKShaderTileMode.Clamp);
        return paint;
    }

    private static float Share(XElement element, string name, float fallback) =>
        (string?)element.Attribute(name) is { } text ? Number(text) : fallback;

    /// <summary>
    /// Multiplies the colour's own alpha by the opacity, so both count.
    /// </summary>
    private static SKColor Opaque(string color, float opacity)
    {
        var c = Engine.Rendering.Color.Hex(color);
        return new SKColor((byte)(c.R * 255), (byte)(c.G * 255), (byte)(c.B * 255), (byte)MathF.Round(c.A * opacity * 255));
    }

    private static SKMatrix Transform(string text)
    {
        var matrix = SKMatrix.Identity;
        foreach (var part in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var (name, n) = (part[..part.IndexOf('(')].Trim(), Numbers(part[(part.IndexOf('(') + 1)..]));
            // PreConcat lets the last transform act first, as SVG wants it: "translate(10 5)
            // scale(2)" takes (3, 3) to (6, 6) and then to (16, 11).
            matrix = matrix.PreConcat(name switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => n.Length > 2 ? SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]) : SKMatrix.CreateRotationDegrees(n[0]),
                _ => throw new FormatException($"Unknown in a drawing: {name}"),
            });
        }

        return matrix;
    }

    private readonly record struct Layer(SKPath Path, SKPaint Paint);

    /// <summary>
    /// How a shape is painted, handed down the tree. It is never changed, only copied by With, so
    /// an element can't affect its siblings.
    /// </summary>
    private sealed record Look
    {
        public string Fill { get; init; } = "#000";

        public float FillOpacity { get; init; } = 1;

        public string Stroke { get; init; } = "none";

        public float StrokeWidth { get; init; } = 1;

        public float Opacity { get; init; } = 1;

        public bool EvenOdd { get; init; }

        public bool Butt { get; init; }

        /// <summary>
        /// Opacity multiplies on the way down, 0.5 inside 0.5 giving 0.25, while the other values
        /// replace the inherited ones. A cap other than butt is drawn round.
        /// </summary>
        public Look With(XElement element) => this with
        {
            Fill = (string?)element.Attribute("fill") ?? Fill,
            FillOpacity = Share(element, "fill-opacity", FillOpacity),
            Stroke = (string?)element.Attribute("stroke") ?? Stroke,
            StrokeWidth = Share(element, "stroke-width", StrokeWidth),
            Opacity = Opacity * Share(element, "opacity", 1),
            EvenOdd = (string?)element.Attribute("fill-rule") is { } rule ? rule == "evenodd" : EvenOdd,
            Butt = (string?)element.Attribute("stroke-linecap") is { } cap ? cap == "butt" : Butt,
        };
    }
}
