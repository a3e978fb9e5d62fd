using System.Globalization;
using System.Numerics;
using Engine.Models;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>
/// A closed way around a track. A place on it is counted in its points, and lanes of one track have their points side by
/// side: the same place on another lane is beside it, however many laps ago they began.
/// </summary>
public sealed class Lane(IReadOnlyList<Vector3> points)
{
    private readonly Vector3[] _points = points.Count >= 4 ? [.. points] : throw new ArgumentException("A lane needs four points or more", nameof(points));

    public int Count => _points.Length;

    /// <summary>The colour of its line, if it has one.</summary>
    public Tone? Tone { get; init; }

    /// <summary>Reads a marker with the word `points`: x, y and z of one after another, in metres.</summary>
    public static Lane Read(ModelNode marker, Tone? tone)
    {
        var numbers = marker.Text("points").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new Lane([.. numbers.Select(static n => float.Parse(n, CultureInfo.InvariantCulture)).Chunk(3).Select(static p => new Vector3(p[0], p[1], p[2]))]) { Tone = tone };
    }

    public Vector3 PointAt(float place)
    {
        var (a, b, c, d, t) = Around(place);
        return 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * (b - c)) + d - a) * t * t * t));
    }

    /// <summary>Where the lane leads from there; its length is metres a point.</summary>
    public Vector3 AheadAt(float place)
    {
        var (a, b, c, d, t) = Around(place);
        return 0.5f * (c - a + (((2 * a) - (5 * b) + (4 * c) - d) * 2 * t) + (((3 * (b - c)) + d - a) * 3 * t * t));
    }

    /// <summary>The same place, counted from the lane's start.</summary>
    public float Wrap(float place)
    {
        place %= Count;
        place = place < 0 ? place + Count : place;
        return place < Count ? place : 0;
    }

    private (Vector3 Before, Vector3 From, Vector3 To, Vector3 After, float Share) Around(float place)
    {
        place = Wrap(place);
        var i = (int)place;
        return (_points[(i + Count - 1) % Count], _points[i], _points[(i + 1) % Count], _points[(i + 2) % Count], place - i);
    }
}
