using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>A changing cabin. Whoever stands in one isn't looked for, unless somebody saw him go in.</summary>
public sealed class Cabin : Component
{
    private const float Entrance = 1.35f;

    private Vector3 _front;

    /// <summary>Before its curtain.</summary>
    public Vector3 Front => _front;

    /// <summary>The one that somebody is in, or null.</summary>
    public static Cabin? Around(PlayerControllerNew player) => player.Scene.OfType<Cabin>().FirstOrDefault(cabin => cabin.Holds(player));

    /// <summary>From the very step on that makes him safe.</summary>
    public bool Holds(PlayerControllerNew player) => player.Object.Require<PlayerZones>().IsIn(Object.Require<Collider>());

    protected override void OnStart()
    {
        // It has a wall on every side but one.
        var middle = Object.Position with { Y = Object.Position.Y + 0.4f };
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            if (!PhysicsWorld.Of(Runtime).Ray(middle, way, Entrance, Layers.All, Triggers.Ignore, out _))
            {
                _front = Object.Position + (way * Entrance);
            }
        }
    }
}
