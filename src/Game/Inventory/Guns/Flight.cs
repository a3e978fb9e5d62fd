using System.Numerics;
using Engine;
using Engine.Physics;

namespace GoldenApples.Inventory;

/// <summary>Moves what was shot by rays, so that nothing is too thin or too fast for it.</summary>
/// <param name="fall">Metres a second each second.</param>
public sealed class Flight(float radius, float fall)
{
    // Who runs towards it is around it before it looks again, and can't be seen from within.
    private const float LooksBack = 0.3f;

    private Vector3 _velocity;
    private float _flown;
    private Body? _shooter;

    public float Fall => fall;

    /// <param name="shooter">Whom it can't hit.</param>
    public void Begin(SceneObject thing, Vector3 velocity, Body? shooter)
    {
        (_velocity, _shooter, _flown) = (velocity, shooter, 0);
        thing.Rotation = Turn.LookAlong(velocity);
    }

    /// <returns>True if the thing hit something; it lies there then.</returns>
    public bool Advance(SceneObject thing, float seconds, out Hit hit)
    {
        _velocity -= Vector3.UnitY * (fall * seconds);
        var way = _velocity * seconds;
        var back = way == Vector3.Zero ? way : Vector3.Normalize(way) * MathF.Min(_flown, LooksBack);
        if (way != Vector3.Zero && TryHit(PhysicsWorld.Of(thing.Runtime), thing.Position - back, way + back, out hit))
        {
            thing.Position = hit.Point + (hit.Normal * radius);
            return true;
        }

        _flown += way.Length();
        thing.Place(thing.Position + way, Turn.LookAlong(_velocity));
        hit = default;
        return false;
    }

    private bool TryHit(PhysicsWorld physics, Vector3 from, Vector3 way, out Hit hit)
    {
        var length = way.Length();
        while (length > 0 && physics.SphereCast(from, radius, way, length, Layers.All, Triggers.Include, out hit, _shooter))
        {
            // Of zones only those count that are somebody's.
            if (!hit.Collider.IsTrigger || hit.Object.Get<IStunnable>() is not null)
            {
                return true;
            }

            // From within, a zone isn't seen any more.
            var gone = hit.Distance + 0.01f;
            from += Vector3.Normalize(way) * gone;
            length -= gone;
        }

        hit = default;
        return false;
    }
}
