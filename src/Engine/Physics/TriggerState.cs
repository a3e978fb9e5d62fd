using System.Numerics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>What a trigger knows between steps: where it was, and who is inside.</summary>
internal sealed class TriggerState
{
    private readonly List<Guest> _inside = [];

    public Body? Body { get; set; }

    public long ChangedAt { get; set; }

    public int PoseVersion { get; set; } = -1;

    public Vector3 Position { get; set; }

    /// <summary>The way moved in the latest step.</summary>
    public Vector3 Travel { get; set; }

    public JBoundingBox Box { get; set; }

    /// <summary>Notes that another is inside; true when it wasn't before.</summary>
    public bool Admit(Collider other, long step)
    {
        for (var i = 0; i < _inside.Count; i++)
        {
            if (_inside[i].Collider == other)
            {
                _inside[i] = _inside[i] with { SeenAt = step };
                return false;
            }
        }

        _inside.Add(new Guest(other, step, step));
        return true;
    }

    public void Forget(Collider other)
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            if (_inside[i].Collider == other)
            {
                _inside.RemoveAt(i);
            }
        }
    }

    /// <summary>Tells who stayed and who left. Where neither side moved nothing was tested, and nothing has changed.</summary>
    public void Settle(Collider own, long step, Touches touches)
    {
        var kept = 0;
        for (var i = 0; i < _inside.Count; i++)
        {
            var guest = _inside[i];
            var other = guest.Collider;
            var moved = ChangedAt >= step || (other.Trigger?.ChangedAt ?? other.Anchor!.ChangedAt) >= step;
            if (guest.SeenAt < step && moved)
            {
                touches.Cross(Crossing.Exit, own, other);
                continue;
            }

            if (guest.Since < step)
            {
                touches.Cross(Crossing.Stay, own, other);
            }

            _inside[kept++] = guest;
        }

        _inside.RemoveRange(kept, _inside.Count - kept);
    }

    private readonly record struct Guest(Collider Collider, long Since, long SeenAt);
}
