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
    protected bool IsWithinReach(PlayerControllerNew player)
    {
        var way = player.Object.Position - Object.Position;
        return (way with { Y = 0 }).Length() <= Tuning.DistToCatch && way.Y is < ReachUp and > -ReachDown && SightLine.IsFree(Head, player, Body);
    }

    private bool IsAhead(Vector3 way)
    {
        var (to, ahead) = (way with { Y = 0 }, Object.Forward with { Y = 0 });
        return Vector3.Dot(to, ahead) > MathF.Cos(ViewAngle * Turn.ToRadians) * to.Length() * ahead.Length();
    }
}
