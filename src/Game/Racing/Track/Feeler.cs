using System.Numerics;
using Engine;

namespace GoldenApples.Racing;

/// <summary>Notices whatever comes into a box around somebody, once each time.</summary>
/// <param name="ahead">How far before him the box has its middle.</param>
public sealed class Feeler(RacingHolder track, SceneObject owner, Vector3 room, float ahead, Action<TrackBody> noticed)
{
    private readonly List<TrackBody> _inside = [];

    public void Feel()
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            if (!_inside[i].IsOn || !_inside[i].Reaches(owner, room, ahead))
            {
                _inside.RemoveAt(i);
            }
        }

        for (var i = track.Bodies.Count - 1; i >= 0; i--)
        {
            // Whatever was noticed may have left the track at once.
            if (i < track.Bodies.Count && track.Bodies[i] is var other && other.Object != owner && !_inside.Contains(other) && other.Reaches(owner, room, ahead))
            {
                _inside.Add(other);
                noticed(other);
            }
        }
    }
}
