using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Enemies;
using GoldenApples.Player;

namespace Playtest;

/// <summary>When a careful player would rather not go on: by what he sees and hears of the neighbour.</summary>
public sealed class Caution(Play play)
{
    private const float Worry = 16;
    private const float Steps = 8;

    // So far a probe sees.
    private const float Lens = 9;

    // Nobody stays calm so close to him, whichever way he looks.
    private const float TooClose = 5;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private static Neighbor Him => Neighbor.Current!;

    private static Vector3 Place => Player.Object.Position;

    /// <summary>He may not have come yet.</summary>
    public static bool IsThere => Him.Object.Active;

    public static bool IsHeard => Him.NavAgent.Velocity != Vector3.Zero && FacesMe && Vector3.Distance(Him.Object.Position, Place) < Steps;

    public static bool IsSeen => SightLine.IsFree(Him.Head, Player, Him.Body);

    private static bool FacesMe => Vector3.Dot(Vector3.Normalize(Place - Him.Object.Position), Him.Object.Forward) > 0.1f;

    /// <summary>He is after the player, looks his way or comes nearer.</summary>
    public bool IsWorried()
    {
        if (IsWatched())
        {
            return true;
        }

        if (!IsThere)
        {
            return false;
        }

        var away = Vector3.Distance(Him.Object.Position, Place);
        // One peeps around corners before one goes there.
        var isInView = away < Worry && (IsSeen || IsOpen(Place + (Player.Object.Forward * 1.3f) + new Vector3(0, 0.6f, 0)));
        return Him.IsChasing || (isInView && (FacesMe || away < TooClose)) || IsHeard;
    }

    /// <summary>He could see somebody there, or one of his probes could.</summary>
    public bool IsOpen(Vector3 place)
    {
        if (IsFree(Him.Head, place, Him.Body))
        {
            return true;
        }

        foreach (var probe in play.Scene.OfType<ProbeAI>())
        {
            if (probe is not DroneCargoAI && Vector3.Distance(probe.Object.Position, place) < Lens && IsFree(probe.Object.Position, place, probe.Object.Get<Body>()))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A probe sees the player, and makes up its mind whether to call for help.</summary>
    public bool IsWatched()
    {
        foreach (var probe in play.Scene.OfType<ProbeAI>())
        {
            // Porters have other things to do.
            if (probe.IsOn && probe is not DroneCargoAI && probe.CanSeePlayer())
            {
                return true;
            }
        }

        return false;
    }

    private bool IsFree(Vector3 eye, Vector3 place, Body? own) =>
        !PhysicsWorld.Of(play.Runtime).Ray(eye, place - eye, Vector3.Distance(place, eye), Layers.All, Triggers.Ignore, out _, own);
}
