using System.Numerics;

namespace Engine.Navigation;

public enum PathState
{
    None,

    /// <summary>Leads as near as one gets.</summary>
    Partial,
    Complete,
}

/// <summary>A point on the ground.</summary>
/// <param name="Area">The index in <see cref="NavWorld.Areas"/>.</param>
public readonly record struct NavPoint(Vector3 Position, int Area);

/// <summary>A way over the ground from corner to corner. Keep one and have it filled again.</summary>
public sealed class NavPath
{
    public PathState State { get; internal set; }

    /// <summary>From the start to the end, both included.</summary>
    public IReadOnlyList<Vector3> Corners => CornerList;

    /// <summary>The way along all corners; 0 without a path.</summary>
    public float Length
    {
        get
        {
            var sum = 0f;
            for (var i = 1; i < CornerList.Count; i++)
            {
                sum += Vector3.Distance(CornerList[i - 1], CornerList[i]);
            }

            return sum;
        }
    }

    internal List<Vector3> CornerList { get; } = [];

    /// <summary>For every corner the link that begins there, or null.</summary>
    internal List<NavLink?> Links { get; } = [];

    public void Clear()
    {
        State = PathState.None;
        CornerList.Clear();
        Links.Clear();
    }

    internal void Add(Vector3 corner, NavLink? link = null)
    {
        if (CornerList.Count > 0 && link is null && Vector3.DistanceSquared(CornerList[^1], corner) < 1e-4f)
        {
            return;
        }

        CornerList.Add(corner);
        Links.Add(link);
    }
}
