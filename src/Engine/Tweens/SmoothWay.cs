/*
 * Finds places on a curve by their share of its length. The constructor adds up the straight
 * distances between samples, 16 to a part, and At searches these sums to turn a distance back into
 * the curve's own parameter.
 */
using System.Numerics;

namespace Engine.Tweens;

/// <summary>A smooth curve through points (Catmull-Rom), walked at an even speed.</summary>
public sealed class SmoothWay
{
    private const int PiecesPerPart = 16;

    private readonly Vector3[] _points;
    private readonly float[] _lengths;

    public SmoothWay(ReadOnlySpan<Vector3> points)
    {
        if (points.Length < 2)
        {
            throw new ArgumentException("A way needs two points or more", nameof(points));
        }

        _points = points.ToArray();
        _lengths = new float[((_points.Length - 1) * PiecesPerPart) + 1];
        for (var i = 1; i < _lengths.Length; i++)
        {
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(Curve((i - 1) / (float)PiecesPerPart), Curve(i / (float)PiecesPerPart));
        }
    }

    public float Length => _lengths[^1];

    /// <summary>The place after a share of the length, 0 to 1.</summary>
    public Vector3 At(float share)
    {
        var length = Math.Clamp(share, 0, 1) * Length;
        // A miss gives the complement of the first larger entry. With sums of 0, 1 and 3, a
        // distance of 2 finds entry 2 and lies half way through the second piece, at 1.5 / 16.
        var found = Array.BinarySearch(_lengths, length);
        var next = Math.Clamp(found < 0 ? ~found : found, 1, _lengths.Length - 1);
        var piece = _lengths[next] - _lengths[next - 1];
        // Points that coincide can make pieces of length 0, which mustn't be divided by.
        var within = piece > 0 ? (length - _lengths[next - 1]) / piece : 0;
        return Curve((next - 1 + within) / PiecesPerPart);
    }

    private Vector3 Curve(float at)
    {
        // Keeps the very end in the last part: with three points, 2 becomes part 1 with t = 1.
        var i = Math.Min((int)at, _points.Length - 2);
        var t = at - i;
        var (a, b) = (_points[i], _points[i + 1]);
        // Beyond the ends the way is thought to go straight on.
        var before = i > 0 ? _points[i - 1] : a + a - b;
        var after = i + 2 < _points.Length ? _points[i + 2] : b + b - a;
        return 0.5f * ((2 * a) + ((b - before) * t)
            + (((2 * before) - (5 * a) + (4 * b) - after) * t * t)
            + (((3 * (a - b)) + after - before) * t * t * t));
    }
}
