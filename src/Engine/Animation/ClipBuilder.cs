/*
 * Collects tracks, events and curves through chained calls, which may come in any sequence, and
 * hands them over as one Clip in Build. Move, Rotate and Resize add a track with a single kind of
 * keys per call. Keys are stored as given and sampling searches them by time, so they must be
 * listed in ascending time.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Animation;

/// <summary>Writes a small clip in code: a lid that opens, a lever that turns.</summary>
public sealed class ClipBuilder(string name, float seconds)
{
    private readonly List<Track> _tracks = [];
    private readonly List<ClipEvent> _events = [];
    private readonly Dictionary<string, Curve> _curves = [];
    private bool _loops;

    public ClipBuilder Loops()
    {
        _loops = true;
        return this;
    }

    /// <summary>Moves an object, in its parent's space.</summary>
    public ClipBuilder Move(string target, params (float Seconds, Vector3 Position)[] keys)
    {
        // A second Move for the same target adds a second track rather than extending the first.
        // PoseSum averages the two, so heights of 2 and 4 at the same moment show as 3.
        _tracks.Add(new Track
        {
            Node = target,
            PositionTimes = [.. keys.Select(k => k.Seconds)],
            Positions = [.. keys.Select(k => k.Position)],
        });
        return this;
    }

    /// <summary>Turns an object to angles in degrees; keys should lie less than half a turn apart.</summary>
    public ClipBuilder Rotate(string target, params (float Seconds, Vector3 Degrees)[] keys)
    {
        _tracks.Add(new Track
        {
            Node = target,
            RotationTimes = [.. keys.Select(k => k.Seconds)],
            Rotations = [.. keys.Select(k => Turn.Euler(k.Degrees))],
        });
        return this;
    }

    public ClipBuilder Resize(string target, params (float Seconds, Vector3 Scale)[] keys)
    {
        _tracks.Add(new Track
        {
            Node = target,
            ScaleTimes = [.. keys.Select(k => k.Seconds)],
            Scales = [.. keys.Select(k => k.Scale)],
        });
        return this;
    }

    public ClipBuilder Event(float at, string call)
    {
        _events.Add(new ClipEvent(at, call));
        return this;
    }

    public ClipBuilder Curve(string curve, params (float Seconds, float Value)[] keys)
    {
        // Add throws on a name that was used before.
        _curves.Add(curve, new Curve([.. keys.Select(k => k.Seconds)], [.. keys.Select(k => k.Value)]));
        return this;
    }

    /// <summary>
    /// Events are sorted by time here; the sort is stable, so events at the same moment keep the
    /// sequence in which they were added.
    /// </summary>
    public Clip Build() => new()
    {
        Name = name,
        Seconds = seconds,
        Loops = _loops,
        Tracks = [.. _tracks],
        Events = [.. _events.OrderBy(e => e.Seconds)],
        Curves = _curves,
    };
}
