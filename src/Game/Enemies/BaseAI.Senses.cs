using System.Numerics;
using Engine;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>What every enemy's eyes can do.</summary>
public abstract partial class BaseAI
{
    private const string YardZone = "OnYard";

    /// <summary>On the neighbour's ground, house included.</summary>
    protected static bool IsOnYard(PlayerControllerNew player) => player.Object.Get<PlayerZones>()?.IsIn(YardZone) == true;

    /// <summary>Near enough, before his eyes, and with nothing but glass in between.</summary>
    protected bool IsSeen(PlayerControllerNew player)
    {
        var way = player.Object.Position - Object.Position;
        return way.Length() < DistToDetect && IsAhead(way) && SightLine.IsFree(Head, player, Body);
    }

    private bool IsAhead(Vector3 way)
    {
        var (to, ahead) = (way with { Y = 0 }, Object.Forward with { Y = 0 });
        return Vector3.Dot(to, ahead) > MathF.Cos(ViewAngle * Turn.ToRadians) * to.Length() * ahead.Length();
    }
}
