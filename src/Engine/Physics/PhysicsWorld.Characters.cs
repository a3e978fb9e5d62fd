/*
 * Answers a walking character's questions with an upright capsule: how far it can go (Sweep),
 * whether a place is taken (IsBlocked) and where it gets free of an overlap (PushOut). The three
 * share one capsule, resized by SetCapsule, and the walker fields that StopsWalker reads, so each
 * sets both before it searches and no two may run at once. In a character's step PushOut comes
 * first, since the sweeps after it need a start that touches nothing.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>What walking characters ask: only what stops them counts.</summary>
public sealed partial class PhysicsWorld
{
    private const float LeastGap = 0.005f;

    // In a step: what was put down around somebody's feet makes him step back, not leap.
    private const float GentlePush = 0.03f;

    private readonly DynamicTree.SweepCastFilterPre _stopsWalker;
    /// <summary>
    /// StopsWalker is handed nothing but a proxy, so whoever asks is passed to it through these two
    /// fields.
    /// </summary>
    private CharacterBody? _walker;
    private Collider? _walkerShape;

    internal bool Sweep(
        CharacterBody walker, Collider shape, Vector3 from, float radius, float height, Vector3 direction, float length,
        out Hit hit)
    {
        (_walker, _walkerShape) = (walker, shape);
        SetCapsule(radius, height);
        if (_world.DynamicTree.SweepCast(
                _capsule, JQuaternion.Identity, from.ToJitter(), direction.ToJitter(), length, _stopsWalker,
                _acceptSweepHit, out var proxy, out _, out var point, out var normal, out var distance))
        {
            // The normal is negated to point from the obstacle back at the walker, as sliding and
            // pushing expect. Callers pass a direction of length 1, which makes the distance
            // comparable with length.
            hit = new Hit(((RigidBodyShape)proxy!).Collider(), point.ToVector(), -normal.ToVector(), distance);
            return true;
        }

        hit = default;
        return false;
    }

    internal bool IsBlocked(CharacterBody walker, Collider shape, Vector3 at, float radius, float height)
    {
        Flush();
        (_walker, _walkerShape) = (walker, shape);
        SetCapsule(radius, height);
        var center = at.ToJitter();
        _capsule.CalculateBoundingBox(JQuaternion.Identity, center, out var box);
        foreach (var other in ShapesIn(box))
        {
            // The box only gathers candidates; one whose box meets the capsule's may still be
            // clear of the capsule itself.
            if (StopsWalker(other)
                && NarrowPhase.Overlap(
                    _capsule, other, JQuaternion.Identity, other.RigidBody!.Orientation, center, other.RigidBody.Position))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Moves a walker out of what moved into it, and kicks light things aside.</summary>
    internal Vector3 PushOut(CharacterBody walker, Collider shape, Vector3 position, float radius, float height)
    {
        (_walker, _walkerShape) = (walker, shape);
        SetCapsule(radius, height);
        // Each round resolves only the deepest overlap, as leaving one thing may press into the
        // next. After three rounds the position is returned even if some overlap is left.
        for (var round = 0; round < 3; round++)
        {
            var center = position.ToJitter();
            _capsule.CalculateBoundingBox(JQuaternion.Identity, center, out var box);
            // Shallower overlaps than this don't move the walker.
            var deepest = 0.0005f;
            var way = Vector3.Zero;
            foreach (var other in ShapesIn(box))
            {
                var anchor = other.Anchor();
                // StopsWalker would be the wrong filter here: it drops light things, and they have
                // to get through to be kicked below.
                if (IsCarried(anchor, walker) || !MayTouch(shape, anchor.ColliderOf(other.ShapeId)))
                {
                    continue;
                }

                if (!NarrowPhase.MprEpa(
                        other, _capsule, anchor.Solid.Orientation, JQuaternion.Identity, anchor.Solid.Position, center,
                        out _, out _, out var normal, out var depth))
                {
                    continue;
                }

                if (IsKicked(walker, anchor))
                {
                    Kick(walker, anchor.Body!, -normal.ToVector());
                }
                else if (depth > deepest)
                {
                    // The bare depth is kept for comparison, before the gap is added to it.
                    deepest = depth;
                    // A little room must stay: a cast that begins in a touch finds nothing.
                    depth += LeastGap;
                    // An overlap of 0.1 with a wall moves the walker 0.105, but with a loose body
                    // only 0.03 in this round.
                    way = normal.ToVector() * (anchor.Body is { IsLoose: true } ? MathF.Min(depth, GentlePush) : depth);
                }
            }

            if (way == Vector3.Zero)
            {
                break;
            }

            // Out of one thing must not mean through another; under a slope the way out is along the floor.
            for (var tries = 0; tries < 2 && way.LengthSquared() > 1e-8f; tries++)
            {
                var length = way.Length();
                if (!Sweep(walker, shape, position, radius, height, way / length, length + LeastGap, out var hit))
                {
                    position += way;
                    break;
                }

                // With a way of 0.1 and a hit at 0.065 it moves 0.06, stopping short by the gap.
                // The remaining 0.04 loses its part along the hit's normal and gets the second
                // try; what is still left then is dropped for this round.
                var free = way * (MathF.Max(hit.Distance - LeastGap, 0) / length);
                position += free;
                way -= free;
                way -= hit.Normal * Vector3.Dot(way, hit.Normal);
            }
        }

        return position;
    }

    /// <summary>Itself, and what it holds in its hands.</summary>
    private static bool IsCarried(Anchor anchor, CharacterBody walker)
    {
        // Climbs from the other body's object, so the walker itself matches at once and a body on
        // a child object further up. Fixed colliders have no body and are never carried.
        for (var o = anchor.Body?.Object; o is not null; o = o.Parent)
        {
            if (o == walker.Object)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// A mass equal to the limit still counts as light. Other characters are never kicked, whatever
    /// they weigh.
    /// </summary>
    private static bool IsKicked(CharacterBody walker, Anchor other) =>
        other.Body is { IsLoose: true } body and not CharacterBody && body.Mass <= walker.KickedMass;

    private static void Kick(CharacterBody walker, Body thing, Vector3 away)
    {
        away.Y = 0;
        // Straight above or below there is no sideways direction to kick in, and normalizing would
        // fail.
        if (away.LengthSquared() < 1e-6f)
        {
            return;
        }

        away = Vector3.Normalize(away);
        var (its, wanted) = (Vector3.Dot(thing.Velocity, away), Vector3.Dot(walker.Velocity, away));
        // What flies towards the walker bounces off by itself.
        if (its < wanted && its > -0.5f && wanted > 0)
        {
            // Only the missing speed is added: a walker going 4 towards a thing that moves off at
            // 1 gives it 3, so it leaves no faster than the walker comes.
            thing.AddVelocity(away * (wanted - its));
        }
    }

    /// <summary>
    /// Light things don't stop a sweep, so the walker moves into them and PushOut kicks them when
    /// it finds the overlap.
    /// </summary>
    private bool StopsWalker(IDynamicTreeProxy proxy)
    {
        var shape = (RigidBodyShape)proxy;
        var anchor = shape.Anchor();
        return !IsCarried(anchor, _walker!)
            && !IsKicked(_walker!, anchor)
            && MayTouch(_walkerShape!, anchor.ColliderOf(shape.ShapeId));
    }
}
