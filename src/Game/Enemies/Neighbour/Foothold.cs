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

    private readonly NavPath _way = new();
    private Vector3 _perch = new(float.NaN);
    private Vector3 _found;

    /// <returns>The place itself, if one can walk there.</returns>
    public Vector3 Find(Vector3 place)
    {
        if (NavWorld.Of(neighbor.Runtime).FindNearest(place, Doorstep, neighbor.NavAgent.Areas, out _))
        {
            return place;
        }

        // Looked for once, not at every step from one foot to the other.
        if (!(Vector3.Distance(place, _perch) < Shuffle))
        {
            (_perch, _found) = (place, Search(place));
        }

        return _found;
    }

    private Vector3 Search(Vector3 place)
    {
        var (ways, physics) = (NavWorld.Of(neighbor.Runtime), PhysicsWorld.Of(neighbor.Runtime));
        foreach (var (aside, up) in Places)
        {
            for (var i = 0; i < Directions; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
                if (ways.FindNearest(place + new Vector3(sin * aside, up, cos * aside), Doorstep, neighbor.NavAgent.Areas, out var ground)
                    && IsClear(ground.Position + (neighbor.Head - neighbor.Object.Position))
                    && neighbor.NavAgent.FindPath(ground.Position, _way) && _way.State == PathState.Complete)
                {
                    return ground.Position;
                }
            }
        }

        return place;

        bool IsClear(Vector3 eye)
        {
            var way = place + (Vector3.UnitY * Chest) - eye;
            return !physics.Ray(eye, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, neighbor.Body) || hit.Body is CharacterBody;
        }
    }
}
