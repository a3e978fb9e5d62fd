using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine.Rendering;

/// <summary>
/// A coarse picture of how near the large surfaces around the viewer are, drawn by the processor. What lies behind them
/// needn't be sent to the card. In doubt a thing counts as seen.
/// </summary>
internal sealed class HiddenMap
{
    private const int Width = 192;
    private const int Height = 108;
    private const float Near = 0.05f;

    // Metres below which a box isn't halved any more.
    private const float SmallBox = 3;

    // On which side of a box each of its corners lies.
    private static readonly Vector256<float> Right = Vector256.Create(-1f, 1, -1, 1, -1, 1, -1, 1);
    private static readonly Vector256<float> Up = Vector256.Create(-1f, -1, 1, 1, -1, -1, 1, 1);
    private static readonly Vector256<float> Back = Vector256.Create(-1f, -1, -1, -1, 1, 1, 1, 1);

    // The inverse distance along the view, so that it runs straight across the picture; 0 is infinitely far.
    private readonly float[] _near = new float[Width * Height];
    private Matrix4x4 _view;
    private float _scale;

    public void Begin(in Matrix4x4 viewProjection)
    {
        Array.Clear(_near);
        _view = viewProjection;
        _scale = new Vector3(_view.M12, _view.M22, _view.M32).Length() * Height / 2;
    }

    /// <summary>Adds triangles, three corners each, that hide what is behind them.</summary>
    public void Add(ReadOnlySpan<Vector3> corners)
    {
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            Add(Clip(corners[i]), Clip(corners[i + 1]), Clip(corners[i + 2]));
        }
    }

    public bool Hides(Vector3 low, Vector3 high)
    {
        if (HidesWhole(low, high))
        {
            return true;
        }

        // A long box reaches from near to far, so its halves know better.
        var size = high - low;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Z >= size.Y ? 2 : 1;
        if (size[axis] < SmallBox)
        {
            return false;
        }

        var (below, above) = (high, low);
        below[axis] = above[axis] = (low[axis] + high[axis]) / 2;
        return Hides(low, below) && Hides(above, high);
    }

    public bool Hides(Vector3 center, float radius)
    {
        var middle = Clip(center);
        var nearest = middle.W - radius;
        if (nearest < Near)
        {
            return false;
        }

        var (x, y) = Place(middle);
        // A ball beside the middle of the picture looks a little longer.
        var reach = radius * _scale / nearest * 1.3f;
        return Hides(x - reach, y - reach, x + reach, y + reach, 1 / nearest);
    }

    private bool HidesWhole(Vector3 low, Vector3 high)
    {
        // All eight corners at once.
        var (middle, half) = (Clip((low + high) / 2), (high - low) / 2);
        var ahead = Corners(middle.W, new Vector3(_view.M14, _view.M24, _view.M34) * half);
        var behind = Vector256.LessThan(ahead, Vector256.Create(Near));
        if (behind != Vector256<float>.Zero)
        {
            return Vector256.EqualsAll(behind.AsInt32(), Vector256<int>.AllBitsSet);
        }

        var scale = Vector256<float>.One / ahead;
        var x = ((Corners(middle.X, new Vector3(_view.M11, _view.M21, _view.M31) * half) * scale) + Vector256<float>.One) * (Width / 2f);
        var y = ((Corners(middle.Y, new Vector3(_view.M12, _view.M22, _view.M32) * half) * scale) + Vector256<float>.One) * (Height / 2f);
        return Hides(Least(x), Least(y), -Least(-x), -Least(-y), -Least(-scale) * 1.001f);
    }

    private static Vector256<float> Corners(float middle, Vector3 half) =>
        Vector256.Create(middle) + (half.X * Right) + (half.Y * Up) + (half.Z * Back);

    private static float Least(Vector256<float> values)
    {
        var four = Vector128.Min(values.GetLower(), values.GetUpper());
        var two = Vector128.Min(four, Vector128.Shuffle(four, Vector128.Create(2, 3, 0, 1)));
        return MathF.Min(two[0], two[1]);
    }

    private static (float X, float Y) Place(Vector4 clip) =>
        (((clip.X / clip.W) + 1) * (Width / 2f), ((clip.Y / clip.W) + 1) * (Height / 2f));

    private Vector4 Clip(Vector3 point) => Vector4.Transform(point, _view);

    private bool Hides(float left, float top, float right, float bottom, float near)
    {
        if (right < 0 || bottom < 0 || left >= Width || top >= Height)
        {
            return true;
        }

        var (x0, x1) = ((int)MathF.Max(0, left), (int)MathF.Min(Width - 1, right));
        var (y0, y1) = ((int)MathF.Max(0, top), (int)MathF.Min(Height - 1, bottom));
        for (var y = y0; y <= y1; y++)
        {
            foreach (var surface in _near.AsSpan((y * Width) + x0, Math.Max(0, x1 - x0 + 1)))
            {
                if (surface <= near)
                {
                    return false;
                }
            }
        }

        return true;
    }

    private void Add(Vector4 a, Vector4 b, Vector4 c)
    {
        if (a.W < Near && b.W < Near && c.W < Near)
        {
            return;
        }

        Span<Vector3> outline = stackalloc Vector3[4];
        var count = 0;
        Edge(a, b, outline, ref count);
        Edge(b, c, outline, ref count);
        Edge(c, a, outline, ref count);
        if (count >= 3)
        {
            Fill(outline[..count]);
        }
    }

    /// <summary>Adds the corners of an edge's part before the viewer, but for its last one.</summary>
    private static void Edge(Vector4 from, Vector4 to, Span<Vector3> outline, ref int count)
    {
        if (from.W >= Near)
        {
            outline[count++] = Project(from);
        }

        if (from.W >= Near != to.W >= Near)
        {
            outline[count++] = Project(Vector4.Lerp(from, to, (Near - from.W) / (to.W - from.W)));
        }
    }

    private static Vector3 Project(Vector4 clip)
    {
        var (x, y) = Place(clip);
        return new Vector3(x, y, 1 / clip.W);
    }

    private void Fill(ReadOnlySpan<Vector3> outline)
    {
        var normal = Vector3.Cross(outline[1] - outline[0], outline[^1] - outline[0]);
        if (normal.Z <= 1e-4f)
        {
            // Turned away, or seen from its edge.
            return;
        }

        var (slopeX, slopeY) = (-normal.X / normal.Z, -normal.Y / normal.Z);
        // The furthest that the surface gets within a pixel.
        var margin = (MathF.Abs(slopeX) + MathF.Abs(slopeY)) / 2;
        var (top, bottom) = (float.MaxValue, float.MinValue);
        foreach (var corner in outline)
        {
            (top, bottom) = (MathF.Min(top, corner.Y), MathF.Max(bottom, corner.Y));
        }

        var last = Math.Min(Height - 1, (int)MathF.Floor(bottom - 0.5f));
        for (var y = Math.Max(0, (int)MathF.Ceiling(top - 0.5f)); y <= last; y++)
        {
            var (left, right) = (float.MaxValue, float.MinValue);
            var middle = y + 0.5f;
            for (var i = 0; i < outline.Length; i++)
            {
                var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
                if (a.Y <= middle != b.Y <= middle)
                {
                    var x = a.X + ((middle - a.Y) / (b.Y - a.Y) * (b.X - a.X));
                    (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
                }
            }

            var from = Math.Max(0, (int)MathF.Ceiling(left - 0.5f));
            var to = Math.Min(Width - 1, (int)MathF.Floor(right - 0.5f));
            var near = outline[0].Z + ((from + 0.5f - outline[0].X) * slopeX) + ((middle - outline[0].Y) * slopeY) - margin;
            for (var x = from; x <= to; x++, near += slopeX)
            {
                ref var pixel = ref _near[(y * Width) + x];
                pixel = MathF.Max(pixel, near);
            }
        }
    }
}
