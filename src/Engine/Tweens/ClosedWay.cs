using System.Numerics;

namespace Engine.Tweens;

/// <summary>
/// A smooth curve through points that ends where it begins. Distances along it may be negative or many laps long; nothing
/// here allocates once it is made.
/// </summary>
public sealed class ClosedWay
{
    private const int PiecesPerPart = 24;
    private const float Spacing = 0.4f;

    // Points at even distances, with the way ahead at each.
    private readonly Vector3[] _places;
    private readonly Vector3[] _aheads;
    private readonly float _spacing;

    public ClosedWay(ReadOnlySpan<Vector3> points)
    {
        if (points.Length < 3)
        {
            throw new ArgumentException("A closed way needs three points or more", nameof(points));
        }

        var pieces = points.Length * PiecesPerPart;
        var lengths = new float[pieces + 1];
        for (var i = 1; i <= pieces; i++)
        {
            lengths[i] = lengths[i - 1] + Vector3.Distance(Curve(points, i - 1), Curve(points, i));
        }

        Length = lengths[pieces];
        _places = new Vector3[Math.Max(8, (int)MathF.Ceiling(Length / Spacing))];
        _spacing = Length / _places.Length;
        for (int i = 0, piece = 0; i < _places.Length; i++)
        {
            while (lengths[piece + 1] < i * _spacing)
            {
                piece++;
            }

            _places[i] = Curve(points, piece + (((i * _spacing) - lengths[piece]) / (lengths[piece + 1] - lengths[piece])));
        }

        _aheads = new Vector3[_places.Length];
        for (var i = 0; i < _places.Length; i++)
        {
            _aheads[i] = Vector3.Normalize(Place(i + 1) - Place(i - 1));
        }
    }

    public float Length { get; }

    /// <summary>The same place as a share of the length, from 0 to below 1.</summary>
    public float Normalize(float distance)
    {
        var share = distance / Length;
        share -= MathF.Floor(share);
        return share < 1 ? share : 0;
    }

    public Vector3 At(float distance)
    {
        var (i, t) = Find(distance);
        var (a, b) = (Place(i), Place(i + 1));
        var (from, to) = (_aheads[i] * _spacing, Ahead(i + 1) * _spacing);
        var (t2, t3) = (t * t, t * t * t);
        return (a * ((2 * t3) - (3 * t2) + 1)) + (from * (t3 - (2 * t2) + t)) + (b * ((3 * t2) - (2 * t3))) + (to * (t3 - t2));
    }

    /// <summary>The way ahead at a distance; its length is 1.</summary>
    public Vector3 Forward(float distance)
    {
        var (i, t) = Find(distance);
        return Vector3.Normalize(Vector3.Lerp(_aheads[i], Ahead(i + 1), t));
    }

    /// <summary>The distance, within the first lap, of the place that is closest to a point.</summary>
    public float Closest(Vector3 point) => Closest(point, 0, Length);

    /// <summary>The same, looking no further than <paramref name="reach"/> before and after a distance.</summary>
    /// <returns>A distance near <paramref name="around"/>, however many laps long that is.</returns>
    public float Closest(Vector3 point, float around, float reach)
    {
        var first = (int)MathF.Floor((around - reach) / _spacing);
        var last = Math.Min((int)MathF.Ceiling((around + reach) / _spacing), first + _places.Length);
        var (best, nearest) = (first, float.MaxValue);
        for (var i = first; i <= last; i++)
        {
            var far = Vector3.DistanceSquared(Place(i), point);
            if (far < nearest)
            {
                (best, nearest) = (i, far);
            }
        }

        var off = Math.Clamp(Vector3.Dot(point - Place(best), Ahead(best)), -_spacing, _spacing);
        return (best * _spacing) + off;
    }

    private static Vector3 Curve(ReadOnlySpan<Vector3> points, float piece)
    {
        var at = piece / PiecesPerPart;
        var i = (int)at;
        var t = at - i;
        var n = points.Length;
        var (before, a, b, after) = (points[(i + n - 1) % n], points[i % n], points[(i + 1) % n], points[(i + 2) % n]);
        return 0.5f * ((2 * a) + ((b - before) * t)
            + (((2 * before) - (5 * a) + (4 * b) - after) * t * t)
            + (((3 * (a - b)) + after - before) * t * t * t));
    }

    private (int Index, float Part) Find(float distance)
    {
        var at = Normalize(distance) * _places.Length;
        var i = Math.Min((int)at, _places.Length - 1);
        return (i, at - i);
    }

    private Vector3 Place(int i) => _places[Wrap(i)];

    private Vector3 Ahead(int i) => _aheads[Wrap(i)];

    private int Wrap(int i) => ((i % _places.Length) + _places.Length) % _places.Length;
}
