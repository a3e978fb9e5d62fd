/*
 * Tests rays, moving shapes and standing shapes against the world in two stages. The solver's tree
 * yields solid shapes, filtered by Accept; triggers are not in that tree and are tried one by one
 * when asked for. Public queries go through Ask, which flushes pending rebuilds and leaves the
 * mask and the excluded body in fields where the filters read them. Those fields and the query
 * shapes are shared, so one query has to end before the next begins. KeepOnItsSide casts a ray of
 * its own to hold a body back from fixed things.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>Whether a query sees triggers.</summary>
public enum Triggers
{
    Ignore,
    Include,
}

/// <summary>
/// A default Hit has a null Collider, which is how Ray and Cast know that nothing was hit. Object
/// and Body can't be read from such a value.
/// </summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>The collider's own object, which can lie below its body's.</summary>
    public SceneObject Object => Collider.Object;

    public Body? Body => Collider.Body;
}

/// <summary>
/// Queries. Layers are a mask as from <see cref="Layers.Mask"/>. What a ray or cast begins in doesn't count. Objects
/// moved by game code are found at their new place after the next step.
/// </summary>
public sealed partial class PhysicsWorld
{
    /// <summary>
    /// Longest way of a ray or cast; an infinite length becomes 10,000 units.
    /// </summary>
    private const float Endless = 10_000;

    /// <summary>
    /// The delegates are made once in the constructor, so a query needn't allocate them. Their
    /// signatures have no room for layers or an excluded body, hence the two fields below.
    /// </summary>
    private readonly DynamicTree.RayCastFilterPre _acceptRay;
    private readonly DynamicTree.RayCastFilterPost _acceptRayHit;
    private readonly DynamicTree.SweepCastFilterPre _acceptSweep;
    private readonly DynamicTree.SweepCastFilterPost _acceptSweepHit;
    private readonly DynamicTree.RayCastFilterPre _stopsBody;
    private readonly SphereShape _sphere = new(1);
    private readonly CapsuleShape _capsule = new(1, 1);
    private readonly BoxShape _box = new(1);
    private uint _askedLayers;
    private Body? _except;

    /// <summary>The nearest hit of a ray.</summary>
    public bool Ray(
        Vector3 origin, Vector3 direction, float length, uint layers, Triggers triggers, out Hit hit, Body? except = null)
    {
        Ask(layers, except);
        hit = default;
        // Normalizing a zero vector would give NaN, so such a ray simply hits nothing.
        if (direction == Vector3.Zero)
        {
            return false;
        }

        var way = Vector3.Normalize(direction);
        var nearest = MathF.Min(length, Endless);
        if (_world.DynamicTree.RayCast(
                origin.ToJitter(), way.ToJitter(), nearest, _acceptRay, _acceptRayHit,
                out var proxy, out var normal, out var distance))
        {
            nearest = distance;
            hit = new Hit(((RigidBodyShape)proxy!).Collider(), origin + (way * distance), normal.ToVector(), distance);
        }

        if (triggers == Triggers.Include)
        {
            // The distance of the solid hit is the one to beat, and it shrinks with each trigger
            // that is closer: a solid at 5 and triggers at 4 and 3 give the one at 3. On a tie the
            // solid stays. A distance of 0 is a start inside, which doesn't count.
            foreach (var trigger in _triggers)
            {
                if (!IsAsked(trigger))
                {
                    continue;
                }

                trigger.PartPose(out var position, out var rotation);
                if (NarrowPhase.RayCast(
                        trigger.Pieces[0], rotation, position, origin.ToJitter(), way.ToJitter(), out distance, out normal)
                    && distance > 0
                    && distance < nearest)
                {
                    nearest = distance;
                    hit = new Hit(trigger, origin + (way * distance), normal.ToVector(), distance);
                }
            }
        }

        return hit.Collider is not null;
    }

    /// <summary>The first thing a moving sphere runs into.</summary>
    public bool SphereCast(
        Vector3 center, float radius, Vector3 direction, float length, uint layers, Triggers triggers, out Hit hit,
        Body? except = null)
    {
        _sphere.Radius = radius;
        return Cast(_sphere, center, Quaternion.Identity, direction, length, layers, triggers, out hit, except);
    }

    /// <summary>The first thing a moving upright capsule runs into; the height includes the round ends.</summary>
    public bool CapsuleCast(
        Vector3 center, float radius, float height, Vector3 direction, float length, uint layers, Triggers triggers,
        out Hit hit, Body? except = null)
    {
        SetCapsule(radius, height);
        return Cast(_capsule, center, Quaternion.Identity, direction, length, layers, triggers, out hit, except);
    }

    public bool IsAnyInSphere(Vector3 center, float radius, uint layers, Triggers triggers, Body? except = null)
    {
        _sphere.Radius = radius;
        return Overlap(_sphere, center, Quaternion.Identity, layers, triggers, null, except);
    }

    /// <summary>Whether something is in an upright capsule; the height includes the round ends.</summary>
    public bool IsAnyInCapsule(
        Vector3 center, float radius, float height, uint layers, Triggers triggers, Body? except = null)
    {
        SetCapsule(radius, height);
        return Overlap(_capsule, center, Quaternion.Identity, layers, triggers, null, except);
    }

    /// <summary>Fills a list with every collider in an upright capsule, each once; the height includes the round ends.</summary>
    public void FindInCapsule(Vector3 center, float radius, float height, uint layers, Triggers triggers, List<Collider> found)
    {
        // Overlap only adds to the list, and skips solid colliders already in it, so leftovers of
        // an earlier query have to go first.
        found.Clear();
        SetCapsule(radius, height);
        Overlap(_capsule, center, Quaternion.Identity, layers, triggers, found, null);
    }

    /// <summary>Fills a list with every collider in a sphere, each once.</summary>
    public void FindInSphere(
        Vector3 center, float radius, uint layers, Triggers triggers, List<Collider> found, Body? except = null)
    {
        found.Clear();
        _sphere.Radius = radius;
        Overlap(_sphere, center, Quaternion.Identity, layers, triggers, found, except);
    }

    /// <summary>Fills a list with every collider in a turned box, each once.</summary>
    public void FindInBox(
        Vector3 center, Vector3 size, Quaternion rotation, uint layers, Triggers triggers, List<Collider> found,
        Body? except = null)
    {
        found.Clear();
        _box.Size = size.ToJitter();
        Overlap(_box, center, rotation, layers, triggers, found, except);
    }

    /// <summary>
    /// Sheets without any thickness, such as lawns, let go of what sinks into them too far. The middle of a body never passes
    /// anything fixed.
    /// </summary>
    internal void KeepOnItsSide(Body body, Vector3 before)
    {
        var solid = body.Anchor!.Solid;
        var way = solid.Position.ToVector() - before;
        var length = way.Length();
        // Hardly any movement leaves no usable direction to divide out. A body without colliders
        // is left alone because StopsBody reads the first one.
        if (length < 1e-4f || body.Anchor.Colliders.Count == 0)
        {
            return;
        }

        // StopsBody learns only from this field who is asking. Ask isn't called, so nothing is
        // rebuilt here and the layer mask plays no part.
        _except = body;
        var direction = way / length;
        if (_world.DynamicTree.RayCast(
                before.ToJitter(), direction.ToJitter(), length, _stopsBody, _acceptRayHit, out _, out var normal, out var distance))
        {
            var outward = normal.ToVector();
            // The normal is turned against the motion, so a sheet holds the body on the side it
            // came from, whichever way the sheet faces. A body going from y = 1 to y = -1 through
            // a floor at 0 ends at 0.01.
            outward = Vector3.Dot(outward, direction) > 0 ? -outward : outward;
            solid.Position = (before + (direction * distance) + (outward * 0.01f)).ToJitter();
            var speed = Vector3.Dot(solid.Velocity.ToVector(), outward);
            // Only the speed into the surface is taken away, and sliding stays: with outward (0,
            // 1, 0), a velocity of (2, -5, 0) becomes (2, 0, 0).
            if (speed < 0)
            {
                solid.Velocity -= (outward * speed).ToJitter();
            }
        }
    }

    private void SetCapsule(float radius, float height)
    {
        _capsule.Radius = radius;
        // The solver's length leaves out the round ends: height 1.8 with radius 0.3 gives 1.2.
        // Height 0.5 would give -0.1, so it becomes 0 and the capsule is a sphere 0.6 high.
        _capsule.Length = MathF.Max(height - (2 * radius), 0);
    }

    private void Ask(uint layers, Body? except)
    {
        // Colliders still waiting in the queue would otherwise be missing or found in their old
        // form.
        Flush();
        _askedLayers = layers;
        _except = except;
    }

    /// <summary>
    /// Layer 3 is asked for by bit 8 of the mask. The null test matters: without it, a query that
    /// excludes nobody would turn down colliders without a body, as null equals null.
    /// </summary>
    private bool IsAsked(Collider collider) =>
        (_askedLayers & (1u << collider.Object.Layer)) != 0 && (_except is null || collider.Body != _except);

    /// <summary>
    /// The same test for shapes in the tree. One anchor can hold colliders on different layers, so
    /// the layer is taken from the collider this shape belongs to.
    /// </summary>
    private bool Accept(IDynamicTreeProxy proxy)
    {
        var shape = (RigidBodyShape)proxy;
        var anchor = shape.Anchor();
        return (_except is null || anchor.Body != _except)
            && (_askedLayers & (1u << anchor.ColliderOf(shape.ShapeId).Object.Layer)) != 0;
    }

    /// <summary>
    /// Lets through only fixed things at rest. Their anchors hold a single collider, while the
    /// moving body is judged by its first one, whatever layers its others have.
    /// </summary>
    private bool StopsBody(IDynamicTreeProxy proxy)
    {
        var anchor = ((RigidBodyShape)proxy).Anchor();
        return anchor is { Body: null, IsMoving: false } && MayTouch(anchor.Colliders[0], _except!.Anchor!.Colliders[0]);
    }

    private bool Cast<T>(
        T shape, Vector3 center, Quaternion rotation, Vector3 direction, float length, uint layers, Triggers triggers,
        out Hit hit, Body? except)
        where T : RigidBodyShape
    {
        Ask(layers, except);
        hit = default;
        if (direction == Vector3.Zero)
        {
            return false;
        }

        var (from, turn) = (center.ToJitter(), rotation.ToJitter());
        var way = Vector3.Normalize(direction);
        var nearest = MathF.Min(length, Endless);
        if (_world.DynamicTree.SweepCast(
                shape, turn, from, way.ToJitter(), nearest, _acceptSweep, _acceptSweepHit,
                out var proxy, out _, out var point, out var normal, out var distance))
        {
            nearest = distance;
            // A sweep's normal is turned round, unlike that of a ray; the trigger branch below
            // does the same.
            hit = new Hit(((RigidBodyShape)proxy!).Collider(), point.ToVector(), -normal.ToVector(), distance);
        }

        if (triggers == Triggers.Include)
        {
            foreach (var trigger in _triggers)
            {
                if (!IsAsked(trigger))
                {
                    continue;
                }

                trigger.PartPose(out var position, out var its);
                // The trigger is given no velocity and the shape a unit one, so the time of impact
                // is also the distance.
                if (NarrowPhase.Sweep(
                        shape, trigger.Pieces[0], turn, its, from, position, way.ToJitter(), JVector.Zero,
                        out _, out point, out normal, out distance)
                    && distance > 0
                    && distance < nearest)
                {
                    nearest = distance;
                    hit = new Hit(trigger, point.ToVector(), -normal.ToVector(), distance);
                }
            }
        }

        return hit.Collider is not null;
    }

    /// <summary>
    /// Without a list it stops at the first overlap; with one it goes on and collects. Unlike a
    /// cast, it does count what the shape already stands in.
    /// </summary>
    private bool Overlap<T>(
        T shape, Vector3 center, Quaternion rotation, uint layers, Triggers triggers, List<Collider>? found, Body? except)
        where T : RigidBodyShape
    {
        Ask(layers, except);
        var (at, turn) = (center.ToJitter(), rotation.ToJitter());
        shape.CalculateBoundingBox(turn, at, out var box);
        foreach (var other in ShapesIn(box))
        {
            // The tree only compares boxes, so an exact test has to follow. The cheap checks come
            // first, and a collider of several pieces isn't tested again once it is in the list.
            if (Accept(other)
                && (found is null || !found.Contains(other.Collider()))
                && NarrowPhase.Overlap(
                    shape, other, turn, other.RigidBody!.Orientation, at, other.RigidBody.Position))
            {
                if (found is null)
                {
                    return true;
                }

                found.Add(other.Collider());
            }
        }

        if (triggers == Triggers.Include)
        {
            foreach (var trigger in _triggers)
            {
                if (!IsAsked(trigger))
                {
                    continue;
                }

                trigger.PartPose(out var position, out var its);
                if (NarrowPhase.Overlap(shape, trigger.Pieces[0], turn, its, at, position))
                {
                    if (found is null)
                    {
                        return true;
                    }

                    // No check for duplicates is needed, as a trigger is tested just once, by its
                    // first piece.
                    found.Add(trigger);
                }
            }
        }

        return found is { Count: > 0 };
    }
}
