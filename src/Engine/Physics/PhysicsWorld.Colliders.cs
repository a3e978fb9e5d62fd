/*
 * Attaches colliders to one of three places: a trigger goes into the trigger list without a solver
 * body, a collider under a body joins that body's anchor, and a lone one gets a static solver body
 * of its own. Flush runs Detach and then Attach for what is queued, so the pair also serves as a
 * rebuild. FollowColliders runs in each step before the solver, compares pose versions, drives
 * what merely moved and queues what needs new pieces or another owner.
 */
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>How colliders come to the solver and follow their objects.</summary>
public sealed partial class PhysicsWorld
{
    private void QueueBelow(SceneObject o)
    {
        foreach (var part in o.Parts)
        {
            if (part is Collider { IsOn: true, Physics: not null } collider)
            {
                Queue(collider);
            }
        }

        foreach (var child in o.Children)
        {
            QueueBelow(child);
        }
    }

    private void Forget(Collider collider)
    {
        _touches.Forget(collider);
        foreach (var trigger in _triggers)
        {
            trigger.Trigger!.Forget(collider);
        }
    }

    private void Attach(Collider collider)
    {
        var (o, body) = (collider.Object, collider.Body);
        // Noting the version here keeps FollowColliders from taking the pose just built for a new
        // move.
        collider.PoseVersion = o.PoseVersion;
        // The pattern binds tighter than !=, so this asks whether the kind has changed since the
        // last build. Only then is the state replaced and old touches dropped; a plain rebuild
        // keeps who is inside.
        if (collider.IsTrigger != collider.Trigger is not null)
        {
            collider.Trigger = collider.IsTrigger ? new TriggerState() : null;
            Forget(collider);
        }

        if (collider.IsTrigger)
        {
            collider.BuiltScale = o.WorldScale;
            collider.MakePieces(collider.BuiltScale, Vector3.Zero, Quaternion.Identity, true);
            collider.Trigger!.Body = body;
            collider.Trigger.ChangedAt = StepNumber + 1;
            // With -1, FindOverlaps sees a new pose, works out the box and counts no travel for
            // it.
            collider.Trigger.PoseVersion = -1;
            _triggers.Add(collider);
            return;
        }

        if (body is not null)
        {
            // No pieces are made here. Flush handles bodies after colliders, so Rebuild runs once,
            // with the list complete.
            collider.Anchor = body.Anchor;
            body.Anchor!.Colliders.Add(collider);
            Queue(body);
            return;
        }

        var anchor = new Anchor(_world.CreateRigidBody(), null);
        anchor.Colliders.Add(collider);
        collider.Anchor = anchor;
        collider.BuiltScale = o.WorldScale;
        collider.MakePieces(collider.BuiltScale, Vector3.Zero, Quaternion.Identity, false);
        collider.NumberPieces();
        var solid = anchor.Solid;
        solid.MotionType = MotionType.Static;
        anchor.Jump(o.Position, o.Rotation);
        solid.AddShapes(collider.Pieces, MassInertiaUpdateMode.Preserve);
        anchor.MixSurface();
        _fixed.Add(collider);
    }

    private void Detach(Collider collider)
    {
        if (collider.Trigger is not null)
        {
            _triggers.Remove(collider);
        }

        if (collider.Anchor is { } anchor)
        {
            collider.Anchor = null;
            if (anchor.Body is { } body)
            {
                // The pieces are still needed here, so they are cleared only at the end. A fixed
                // collider has its solver body to itself, so there the whole body goes.
                foreach (var piece in collider.Pieces)
                {
                    anchor.Solid.RemoveShape(piece, MassInertiaUpdateMode.Preserve);
                }

                anchor.Colliders.Remove(collider);
                Queue(body);
            }
            else
            {
                _fixed.Remove(collider);
                _world.Remove(anchor.Solid);
            }
        }

        collider.Pieces.Clear();
    }

    /// <summary>Notices colliders that were moved, scaled or put under another body.</summary>
    private void FollowColliders(float seconds)
    {
        for (var i = 0; i < _fixed.Count; i++)
        {
            var (collider, o) = (_fixed[i], _fixed[i].Object);
            var anchor = collider.Anchor!;
            if (collider.PoseVersion == o.PoseVersion)
            {
                // The object has stopped but its anchor is still moving, so it is driven once
                // more, now to an unchanged pose.
                if (anchor.IsMoving)
                {
                    anchor.Drive(o.Position, o.Rotation, seconds);
                }

                continue;
            }

            collider.PoseVersion = o.PoseVersion;
            if (collider.Body is not null || !IsNear(collider.BuiltScale, o.WorldScale))
            {
                Queue(collider);
            }
            else
            {
                anchor.Drive(o.Position, o.Rotation, seconds);
                anchor.ChangedAt = StepNumber;
            }
        }

        foreach (var body in _bodies)
        {
            foreach (var collider in body.Anchor!.Colliders)
            {
                FollowWithin(body, collider);
            }
        }

        foreach (var trigger in _triggers)
        {
            var o = trigger.Object;
            if (trigger.PoseVersion != o.PoseVersion)
            {
                trigger.PoseVersion = o.PoseVersion;
                if (!IsNear(trigger.BuiltScale, o.WorldScale))
                {
                    Queue(trigger);
                }
                else
                {
                    trigger.Trigger!.Body = trigger.Body;
                }
            }
        }

        // The loops above only queue, since Attach and Detach change the very lists being walked.
        // Flushing here puts the changes in place before the solver runs.
        Flush();
    }

    private void FollowWithin(Body body, Collider collider)
    {
        var o = collider.Object;
        if (collider.PoseVersion == o.PoseVersion)
        {
            return;
        }

        collider.PoseVersion = o.PoseVersion;
        if (!IsNear(collider.BuiltScale, o.WorldScale))
        {
            Queue(body);
        }
        else if (o != body.Object)
        {
            if (collider.Body != body)
            {
                Queue(collider);
                return;
            }

            // The pose is compared relative to the body, so a child carried along by it needs no
            // rebuild. The limits are 0.0001 units and about half a degree, 0.99999 being the
            // cosine of half the angle. Abs is needed because q and -q are the same turn.
            var inverse = Quaternion.Inverse(body.Object.Rotation);
            var turn = inverse * o.Rotation;
            if (Vector3.DistanceSquared(
                    collider.BuiltPosition, Vector3.Transform(o.Position - body.Object.Position, inverse)) > 1e-8f
                || MathF.Abs(Quaternion.Dot(turn, collider.BuiltRotation)) < 0.99999f)
            {
                Queue(body);
            }
        }
    }

    private static bool IsNear(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-8f;
}
