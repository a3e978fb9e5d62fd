using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>Whether nothing but glass stands between an eye and the player.</summary>
internal static class SightLine
{
    public const int MostPanes = 3;

    /// <param name="self">The looker's own body doesn't hide anything from him.</param>
    /// <param name="mostPanes">One can look through, but not reach.</param>
    public static bool IsFree(Vector3 eye, PlayerControllerNew player, Body? self, int mostPanes = MostPanes)
    {
        var physics = PhysicsWorld.Of(player.Runtime);
        // The middle of the body: who ducks behind a low wall is hidden.
        var aim = player.Object.Require<CapsuleCollider>().WorldCenter;
        var from = eye;
        for (var i = 0; i <= mostPanes; i++)
        {
            var way = aim - from;
            if (!physics.Ray(from, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, self) || hit.Body == player.Body)
            {
                return true;
            }

            if (hit.Object.Tag != "Glass")
            {
                return false;
            }

            from = hit.Point + (Vector3.Normalize(way) * 0.05f);
        }

        return false;
    }
}
