using System.Numerics;
using Engine;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>What every enemy's eyes can do.</summary>
public abstract partial class BaseAI
{
    private const string YardZone = "OnYard";

    /// <summary>On the neighbour's ground, house included.</summary>
    protected static bool IsOnYard(SceneObject who) => who.Get<PlayerZones>()?.IsIn(YardZone) == true;

    // Hands reach the ankles of who stands on a cupboard, and the collar of who stands in a ditch.
    private const float ReachUp = 2.1f;
    private const float ReachDown = 1.2f;

    /// <summary>Near enough, before his eyes, and with nothing but glass in between.</summary>
    protected bool IsSeen(PlayerControllerNew player) => IsSeen(player, DistToDetect);

    protected bool IsSeen(PlayerControllerNew player, float within)
    {
        var way = player.Object.Position - Object.Position;
        return way.Length() < within && IsAhead(way) && SightLine.IsFree(Head, player, Body);
    }

    /// <summary>Measured over the ground, for arms reach upwards, too.</summary>
    /// <param name="leap">So much farther he gets in a leap.</param>
    protected bool IsWithinReach(PlayerControllerNew player, float leap = 0)
    {
        var way = player.Object.Position - Object.Position;
        return (way with { Y = 0 }).Length() <= Tuning.DistToCatch + leap && way.Y < ReachUp + leap && way.Y > -ReachDown - leap
            && SightLine.IsFree(Head, player, Body, mostPanes: leap > 0 ? 0 : SightLine.MostPanes);
    }

    private bool IsAhead(Vector3 way)
    {
        var (to, ahead) = (way with { Y = 0 }, Object.Forward with { Y = 0 });
        return Vector3.Dot(to, ahead) > MathF.Cos(ViewAngle * Turn.ToRadians) * to.Length() * ahead.Length();
    }
}
