using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>How a box is filled. Lengths are in the list's own units.</summary>
public readonly record struct BoxStyle(Color Color)
{
    /// <summary>The colour at the lower edge; without it the box has one colour.</summary>
    public Color? Below { get; init; }

    /// <summary>Corner radius; more than half the height makes a pill or a disc.</summary>
    public float Radius { get; init; }

    /// <summary>Width of a frame; 0 fills the box.</summary>
    public float Border { get; init; }

    /// <summary>How far the edge fades out, for shadows and glows; 0 is a crisp edge.</summary>
    public float Softness { get; init; }
}

/// <summary>
/// Flat shapes and pictures for one frame, in order from back to front. Needs no graphics card: the renderer draws what
/// is in it. Units are pixels of the target, unless <see cref="Transform"/> says otherwise.
/// </summary>
public sealed class DrawList
{
    private const float NoShape = 1e6f;

    private readonly Stack<Rect?> _clips = new();
    private Vertex[] _vertices = new Vertex[1024];
    private Rect? _clip;

    /// <summary>From the units of the following calls to pixels.</summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>Multiplies the alpha of the following calls.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>0 shows the following pictures in grey.</summary>
    public float Saturation { get; set; } = 1;

    public bool IsEmpty => Count == 0;

    internal int Count { get; private set; }

    internal List<Batch> Batches { get; } = [];

    internal ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, Count);

    /// <summary>Empties the list for the next frame.</summary>
    public void Clear()
    {
        Count = 0;
        Batches.Clear();
        _clips.Clear();
        _clip = null;
        Transform = Matrix3x2.Identity;
        (Opacity, Saturation) = (1, 1);
    }

    /// <summary>Shows the following calls only inside an area, which <see cref="Transform"/> must not turn.</summary>
    public void PushClip(Rect area)
    {
        var a = Vector2.Transform(new Vector2(area.X, area.Y), Transform);
        var b = Vector2.Transform(new Vector2(area.Right, area.Bottom), Transform);
        var (low, high) = (Vector2.Min(a, b), Vector2.Max(a, b));
        var clip = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        _clips.Push(_clip);
        _clip = _clip is { } outer ? outer.Overlap(clip) : clip;
    }

    public void PopClip() => _clip = _clips.Pop();

    public void Box(Rect area, Color color) => Box(area, new BoxStyle(color));

    public void Box(Rect area, in BoxStyle style)
    {
        // Room for the edge, which is drawn a little beyond the area.
        var margin = style.Softness + PixelSize();
        var outer = area.Grow(margin);
        var half = new Vector2(area.Width, area.Height) / 2;
        var radius = MathF.Min(style.Radius, MathF.Min(half.X, half.Y));
        var shape = new Shape(half, radius, style.Border, style.Softness);
        Quad(null, outer, default, style.Color, style.Below ?? style.Color, shape);
    }

    /// <summary>Draws a picture, or the part of it given in its pixels.</summary>
    public void Image(Texture texture, Rect area, Color color, Rect? source = null, float radius = 0, Color? below = null)
    {
        var uv = Source(texture, source);
        var half = new Vector2(area.Width, area.Height) / 2;
        var shape = radius > 0
            ? new Shape(half, MathF.Min(radius, MathF.Min(half.X, half.Y)), 0, 0)
            : new Shape(new Vector2(NoShape), 0, 0, 0);
        Quad(texture, area, uv, color, below ?? color, shape);
    }

    /// <summary>Draws a picture whose edges keep their width and whose middle is stretched.</summary>
    /// <param name="border">Left, upper, right and lower edge in pixels of the picture.</param>
    /// <param name="scale">Units to a pixel of the picture's edges.</param>
    public void NineSlice(Texture texture, Rect area, Vector4 border, Color color, float scale = 1)
    {
        Span<float> x = [0, border.X * scale, area.Width - (border.Z * scale), area.Width];
        Span<float> y = [0, border.Y * scale, area.Height - (border.W * scale), area.Height];
        Span<float> u = [0, border.X, texture.Width - border.Z, texture.Width];
        Span<float> v = [0, border.Y, texture.Height - border.W, texture.Height];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var part = new Rect(area.X + x[column], area.Y + y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (part is { Width: > 0, Height: > 0 })
                {
                    Image(texture, part, color, new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]));
                }
            }
        }
    }

    /// <summary>Draws the part of a picture that a clock's hand has passed, clockwise from the top.</summary>
    public void Sector(Texture? texture, Rect area, Color color, float fraction, bool clockwise = true, Rect? source = null)
    {
        fraction = Math.Clamp(fraction, 0, 1);
        var steps = (int)MathF.Ceiling(fraction * 8);
        var before = Edge(0);
        for (var i = 1; i <= steps; i++)
        {
            var next = Edge(MathF.Min(i / 8f, fraction));
            Corners(texture, area, color, texture is null ? default : Source(texture, source), new Vector2(0.5f), before, next);
            before = next;
        }

        Vector2 Edge(float part)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau * (clockwise ? 1 : -1));
            var direction = new Vector2(sin, -cos);
            return new Vector2(0.5f) + (direction * (0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos))));
        }
    }

    /// <summary>A straight line with round ends.</summary>
    public void Line(Vector2 from, Vector2 to, float width, Color color)
    {
        var way = to - from;
        var outer = Transform;
        Transform = Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(from) * outer;
        Box(new Rect(-width / 2, -width / 2, way.Length() + width, width), new BoxStyle(color) { Radius = width / 2 });
        Transform = outer;
    }

    private static Vector4 Source(Texture texture, Rect? source)
    {
        if (source is not { } s)
        {
            return new Vector4(0, 0, 1, 1);
        }

        var size = new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
        return new Vector4(s.X, s.Y, s.Right, s.Bottom) / size;
    }

    private static float Kind(Texture? texture) => texture?.Format switch
    {
        null => 0,
        TextureFormat.Rgba => 1,
        _ => 2,
    };

    private float PixelSize() => 1 / MathF.Max(1e-4f, new Vector2(Transform.M11, Transform.M12).Length());

    private void Quad(Texture? texture, Rect area, Vector4 uv, Color above, Color below, Shape shape)
    {
        var half = new Vector2(area.Width, area.Height) / 2;
        var (top, bottom) = (above.Pack(Opacity), below.Pack(Opacity));
        var to = Add(texture, 6);
        var a = Corner(area.X, area.Y, uv.X, uv.Y, -half.X, -half.Y, top);
        var b = Corner(area.Right, area.Y, uv.Z, uv.Y, half.X, -half.Y, top);
        var c = Corner(area.Right, area.Bottom, uv.Z, uv.W, half.X, half.Y, bottom);
        var d = Corner(area.X, area.Bottom, uv.X, uv.W, -half.X, half.Y, bottom);
        (to[0], to[1], to[2], to[3], to[4], to[5]) = (a, b, c, a, c, d);

        Vertex Corner(float x, float y, float u, float v, float fromX, float fromY, uint color) => new()
        {
            Position = Vector2.Transform(new Vector2(x, y), Transform),
            Uv = new Vector2(u, v),
            Color = color,
            Look = new Vector2(Kind(texture), Saturation),
            FromCenter = new Vector2(fromX, fromY),
            Half = shape.Half,
            Edge = new Vector3(shape.Radius, shape.Border, shape.Softness),
        };
    }

    private void Corners(Texture? texture, Rect area, Color color, Vector4 uv, params ReadOnlySpan<Vector2> places)
    {
        var packed = color.Pack(Opacity);
        var to = Add(texture, 3);
        for (var i = 0; i < 3; i++)
        {
            to[i] = new Vertex
            {
                Position = Vector2.Transform(
                    new Vector2(area.X + (area.Width * places[i].X), area.Y + (area.Height * places[i].Y)), Transform),
                Uv = new Vector2(uv.X, uv.Y) + (places[i] * new Vector2(uv.Z - uv.X, uv.W - uv.Y)),
                Color = packed,
                Look = new Vector2(Kind(texture), Saturation),
                Half = new Vector2(NoShape),
            };
        }
    }

    private Span<Vertex> Add(Texture? texture, int count)
    {
        if (Count + count > _vertices.Length)
        {
            Array.Resize(ref _vertices, _vertices.Length * 2);
        }

        if (Batches.Count > 0 && Batches[^1] is var last && last.Clip == _clip
            && (last.Texture == texture || texture is null || last.Texture is null))
        {
            // Plain shapes need no picture, so they join any batch.
            Batches[^1] = last with { Texture = last.Texture ?? texture, Count = last.Count + count };
        }
        else
        {
            Batches.Add(new Batch(texture, _clip, Count, count));
        }

        Count += count;
        return _vertices.AsSpan(Count - count, count);
    }

    internal readonly record struct Batch(Texture? Texture, Rect? Clip, int First, int Count);

    [StructLayout(LayoutKind.Sequential)]
    internal struct Vertex
    {
        public Vector2 Position;
        public Vector2 Uv;
        public uint Color;

        /// <summary>What the picture gives (0 nothing, 1 colour, 2 coverage), and the saturation.</summary>
        public Vector2 Look;

        public Vector2 FromCenter;
        public Vector2 Half;
        public Vector3 Edge;
    }

    private readonly record struct Shape(Vector2 Half, float Radius, float Border, float Softness);
}
