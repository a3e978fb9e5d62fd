using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;

namespace GoldenApples.Enemies;

/// <summary>
/// Finds where to stand to get at somebody on a barrel, a wardrobe or a dormer: as near as one gets, but with nothing in between. The
/// nearest ground may be the floor above.
/// </summary>
internal sealed class Foothold(Neighbor neighbor)
{
    private const float Doorstep = 0.5f;
    private const float Shuffle = 0.3f;
    private const float Chest = 0.8f;
    private const int Directions = 16;

    private static readonly (float Aside, float Up)[] Places =
    [
        .. from aside in (float[])[0.5f, 1, 1.5f, 2.2f, 3, 3.8f, 4.1f]
           from up in (float[])[0, -0.7f, -1.4f, -2.1f, -2.8f, 0.9f, 1.8f, 2.6f, 3.4f]
           orderby aside + (up > 0 ? up * 1.5f : -up / 2)
           select (aside, up),
    ];

    // What he looks at in a frame: places, of which one that he could reach counts for many.
    private const int Glances = 40;
    private const int Ways = 20;

    private readonly NavPath _way = new();
    private Vector3 _perch = new(float.NaN);
    private Vector3? _found;
    private int _next;

    /// <returns>The place itself, if one can walk there or nothing better is known yet.</returns>
    public Vector3 Find(Vector3 place)
    {
        if (NavWorld.Of(neighbor.Runtime).FindNearest(place, Doorstep, neighbor.NavAgent.Areas, out _))
        {
            _found = null;
            return place;
        }

        // Looked for once, not at every step from one foot to the other. Until then the last one is as good as any.
        if (!(Vector3.Distance(place, _perch) < Shuffle))
        {
            (_perch, _next) = (place, 0);
        }

        for (var left = Glances; left > 0 && _next < Places.Length * Directions; left--)
        {
            var (aside, up) = Places[_next / Directions];
            var (sin, cos) = MathF.SinCos(_next % Directions * MathF.Tau / Directions);
            _next++;
            if (!NavWorld.Of(neighbor.Runtime).FindNearest(_perch + new Vector3(sin * aside, up, cos * aside), Doorstep, neighbor.NavAgent.Areas, out var ground)
                || !IsClear(ground.Position))
            {
                continue;
            }

            left -= Ways;
            if (neighbor.NavAgent.FindPath(ground.Position, _way) && _way.State == PathState.Complete)
            {
                (_found, _next) = (ground.Position, int.MaxValue);
            }
        }

        if (_next == Places.Length * Directions)
        {
            _found = null;
        }

        return _found ?? place;
    }

    /// <summary>Whether from the ground there his eyes have the perch before them.</summary>
    private bool IsClear(Vector3 ground)
    {
        var eye = ground + (neighbor.Head - neighbor.Object.Position);
        var way = _perch + (Vector3.UnitY * Chest) - eye;
        return !PhysicsWorld.Of(neighbor.Runtime).Ray(eye, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, neighbor.Body) || hit.Body is CharacterBody;
    }
}
