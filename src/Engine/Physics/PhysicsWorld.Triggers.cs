/*
 * Works out who is inside triggers, and what driven bodies touch, from the poses the solver has
 * just left. FindOverlaps gathers the boxes of body colliders, brings the triggers' boxes up to
 * date, and only then has FindInside compare them, boxes first and exact shapes after. What
 * changed in this step is also kept in lists of its own, so a trigger at rest is compared with
 * those alone. Enter and Settle keep the state of each trigger, and _touches receives the
 * crossings and contacts.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>Triggers are no business of the solver's: they are tested here after each step.</summary>
public sealed partial class PhysicsWorld
{
    // Who moved further than this in a step is tested along the way.
    private const float LongWay = 0.15f;

    /// <summary>
    /// Refilled in each step with the colliders of bodies. The boxes cover the whole way of the
    /// step; fixed colliders are not among them.
    /// </summary>
    private readonly List<(Collider Collider, JBoundingBox Box)> _movers = [];

    // Those of the movers and triggers that changed in this step. Who didn't only has to be compared with them.
    private readonly List<(Collider Collider, JBoundingBox Box)> _changedMovers = [];
    private readonly List<Collider> _changedTriggers = [];

    private void FindOverlaps()
    {
        _movers.Clear();
        _changedMovers.Clear();
        _changedTriggers.Clear();
        foreach (var body in _bodies)
        {
            var travel = body.Anchor!.Travel;
            foreach (var collider in body.Anchor.Colliders)
            {
                _movers.Add((collider, Stretch(BoxOf(collider), travel)));
                if (body.Anchor.ChangedAt >= StepNumber)
                {
                    _changedMovers.Add(_movers[^1]);
                }
            }

            if (body is { IsDriven: true, TouchesFixed: true } && body.Anchor.ChangedAt >= StepNumber)
            {
                FindContacts(body);
            }
        }

        foreach (var trigger in _triggers)
        {
            var (state, o) = (trigger.Trigger!, trigger.Object);
            state.Travel = Vector3.Zero;
            if (state.PoseVersion != o.PoseVersion)
            {
                var position = o.Position;
                var way = position - state.Position;
                // A trigger just built, or one that went more than 2 units, counts as placed anew
                // and has no travel, so nothing between the two places is entered. A way of 3
                // gives 9, which is above 4; a way of 1 is kept.
                state.Travel = state.PoseVersion == -1 || way.LengthSquared() > 4 ? Vector3.Zero : way;
                state.PoseVersion = o.PoseVersion;
                state.Position = position;
                state.ChangedAt = StepNumber;
                state.Box = Stretch(BoxOf(trigger), state.Travel);
            }

            if (state.ChangedAt >= StepNumber)
            {
                _changedTriggers.Add(trigger);
            }
        }

        // This needs a loop of its own: FindInside reads the box, travel and change mark of other
        // triggers, which must be up to date by then.
        foreach (var trigger in _triggers)
        {
            FindInside(trigger);
        }
    }

    private void FindInside(Collider trigger)
    {
        var state = trigger.Trigger!;
        var moved = state.ChangedAt >= StepNumber;
        // If neither side changed, their overlap can't have changed either, so a resting trigger
        // skips those pairs. A trigger's own body never enters it.
        foreach (var (other, box) in moved ? _movers : _changedMovers)
        {
            if (other.Anchor!.Body != state.Body
                && !JBoundingBox.Disjoint(box, state.Box))
            {
                Admit(trigger, other, other.Anchor.Travel);
            }
        }

        foreach (var other in moved ? _triggers : _changedTriggers)
        {
            var its = other.Trigger!;
            // Triggers with the same Body don't meet, and that includes two that have none.
            if (other != trigger
                && its.Body != state.Body
                && !JBoundingBox.Disjoint(its.Box, state.Box))
            {
                Admit(trigger, other, its.Travel);
            }
        }

        // Fixed colliders are looked up only for a trigger that belongs to a body and changed in
        // this step. A trigger without a body doesn't report them.
        if (state.Body is not null && moved)
        {
            foreach (var shape in ShapesIn(state.Box))
            {
                if (shape.Anchor().Body is null
                    && MayTouch(trigger, shape.Collider())
                    && IsOverlapping(trigger, state.Travel, shape, shape.RigidBody!.Position, shape.RigidBody.Orientation, Vector3.Zero))
                {
                    Enter(trigger, shape.Collider());
                }
            }
        }

        // Comes last, when those found in this step have been admitted under its number.
        state.Settle(trigger, StepNumber, _touches);
    }

    private void Admit(Collider trigger, Collider other, Vector3 travel)
    {
        if (!MayTouch(trigger, other))
        {
            return;
        }

        other.PartPose(out var position, out var rotation);
        // One overlapping piece is enough, and stopping there keeps a collider of many pieces from
        // being entered once for each.
        foreach (var piece in other.Pieces)
        {
            if (IsOverlapping(trigger, trigger.Trigger!.Travel, piece, position, rotation, travel))
            {
                Enter(trigger, other);
                return;
            }
        }
    }

    private void Enter(Collider trigger, Collider other)
    {
        // A collider found again, for instance through another of its shapes, is only passed on as
        // a crossing if the state's Admit returns true.
        if (trigger.Trigger!.Admit(other, StepNumber))
        {
            _touches.Cross(Crossing.Enter, trigger, other);
        }
    }

    /// <summary>Kinematic bodies go through fixed things and each other; this tells them what they touch there.</summary>
    private void FindContacts(Body body)
    {
        foreach (var collider in body.Anchor!.Colliders)
        {
            collider.PartPose(out var position, out var rotation);
            foreach (var shape in ShapesIn(Stretch(BoxOf(collider), body.Anchor.Travel)))
            {
                var anchor = shape.Anchor();
                // Passes over the body's own shapes and bodies that aren't driven. Fixed things
                // and other driven bodies remain.
                if (anchor == body.Anchor || anchor.Body is { IsDriven: false } || !MayTouch(collider, shape.Collider()))
                {
                    continue;
                }

                foreach (var piece in collider.Pieces)
                {
                    if (NarrowPhase.MprEpa(
                            shape, piece, anchor.Solid.Orientation, rotation, anchor.Solid.Position, position,
                            out _, out var point, out var normal, out _))
                    {
                        _touches.Meet(new Contact
                        {
                            Own = collider,
                            Other = shape.Collider(),
                            Point = point.ToVector(),
                            Normal = normal.ToVector(),
                            OwnVelocity = body.Anchor.VelocityAt(point.ToVector()),
                            OtherVelocity = anchor.VelocityAt(point.ToVector()),
                        });
                        // One contact for each pair of own collider and foreign shape, from the
                        // first piece that touches.
                        break;
                    }
                }
            }
        }
    }

    private static bool IsOverlapping(
        Collider a, Vector3 travelA, RigidBodyShape b, JVector positionB, JQuaternion rotationB, Vector3 travelB)
    {
        a.PartPose(out var positionA, out var rotationA);
        var piece = a.Pieces[0];
        if (NarrowPhase.Overlap(piece, b, rotationA, rotationB, positionA, positionB))
        {
            return true;
        }

        // Both shapes are set back to where the step began and swept with their travels as
        // velocities, so time 0.5 is halfway and anything above 1 lies beyond the step. The
        // relative way decides: two things going 1 unit side by side need no sweep, while 0.3
        // against something at rest does. Turning within the step is left out, as the final
        // rotations are used.
        var way = travelA - travelB;
        return way.LengthSquared() > LongWay * LongWay
            && NarrowPhase.Sweep(
                piece, b, rotationA, rotationB, positionA - travelA.ToJitter(), positionB - travelB.ToJitter(),
                travelA.ToJitter(), travelB.ToJitter(), out _, out _, out _, out var time)
            && time <= 1;
    }

    private static JBoundingBox BoxOf(Collider collider)
    {
        collider.PartPose(out var position, out var rotation);
        // SmallBox encloses nothing, so the first merge yields just the first piece's box.
        var box = JBoundingBox.SmallBox;
        foreach (var piece in collider.Pieces)
        {
            piece.CalculateBoundingBox(rotation, position, out var part);
            box = JBoundingBox.CreateMerged(box, part);
        }

        return box;
    }

    /// <summary>
    /// The box is at the end of the way, so it grows backwards: from 5 to 6 with a travel of 2 it
    /// becomes 3 to 6.
    /// </summary>
    private static JBoundingBox Stretch(JBoundingBox box, Vector3 travel) =>
        travel == Vector3.Zero ? box : new JBoundingBox(
            JVector.Min(box.Min, box.Min - travel.ToJitter()), JVector.Max(box.Max, box.Max - travel.ToJitter()));

    /// <summary>
    /// The same list is refilled on each call, so a caller must be done with it before calling
    /// again. Only boxes were compared, and the shapes may still be apart.
    /// </summary>
    private List<RigidBodyShape> ShapesIn(in JBoundingBox box)
    {
        _found.Shapes.Clear();
        _world.DynamicTree.Query(ref _found, box);
        return _found.Shapes;
    }

    private Found _found = new([]);

    /// <summary>
    /// Receives what the tree finds. The struct only refers to the list, so a copy fills the same
    /// one. The cast throws for a proxy that is no RigidBodyShape.
    /// </summary>
    private readonly struct Found(List<RigidBodyShape> shapes) : ISink<IDynamicTreeProxy>
    {
        public List<RigidBodyShape> Shapes => shapes;

        public void Add(in IDynamicTreeProxy proxy) => shapes.Add((RigidBodyShape)proxy);
    }
}
