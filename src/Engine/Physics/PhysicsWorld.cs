/*
 * Owns the solver's world and the lists of bodies, fixed colliders and triggers, and leads them
 * through each step. Changes to colliders and bodies are queued and carried out by Flush, which
 * runs at the start of a step, after poses were followed, and before queries. Step then syncs the
 * bodies, runs the solver, reads back the result, looks for overlaps and lets _touches tell of
 * them. StepNumber ties these stages together: whatever is marked with the current number or a
 * later one counts as changed.
 */
using System.Numerics;
using Engine.Models;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>The solid side of all scenes of a run: moves bodies, tells of contacts and triggers, answers queries.</summary>
public sealed partial class PhysicsWorld : Module, IBroadPhaseFilter, IModelUser
{
    private readonly Runtime _runtime;
    private readonly World _world = new();
    private readonly List<Body> _bodies = [];
    private readonly List<Collider> _fixed = [];
    private readonly List<Collider> _triggers = [];
    private readonly List<Collider> _queue = [];
    private readonly List<Body> _bodyQueue = [];
    /// <summary>
    /// Pairs of collider ids that must not touch. A pair stays until SetTouching lifts it or one of
    /// the two is removed after being destroyed.
    /// </summary>
    private readonly HashSet<(int, int)> _strangers = [];
    private readonly Touches _touches;
    private int _lastId;

    public PhysicsWorld(Runtime runtime)
    {
        _runtime = runtime;
        _touches = new Touches(runtime);
        _world.BroadPhaseFilter = this;
        // Asked before the filter above: it keeps pairs of static shapes out of the tree's work,
        // while Filter judges layers and strangers for the pairs that are left.
        _world.DynamicTree.Filter = MayMeet;
        _acceptRay = Accept;
        _acceptRayHit = static hit => hit.Lambda > 0;
        _acceptSweep = Accept;
        _stopsWalker = StopsWalker;
        _stopsBody = StopsBody;
        _acceptSweepHit = static hit => hit.Lambda > 0;
        _world.EnableAuxiliaryContactPoints = false;
        // Otherwise things fall differently in every process.
        _world.SolveMode = SolveMode.Deterministic;
    }

    public Vector3 Gravity
    {
        get => _world.Gravity.ToVector();
        set => _world.Gravity = value.ToJitter();
    }

    internal long StepNumber { get; private set; }

    internal IReadOnlyList<Collider> Fixed => _fixed;

    /// <summary>The physics of a run; an error where it has none.</summary>
    public static PhysicsWorld Of(Runtime runtime) =>
        runtime.Find<PhysicsWorld>()
        ?? throw new InvalidOperationException("This run has no physics: add a PhysicsWorld with Runtime.Use");

    /// <summary>Lets two colliders pass through each other, or touch again.</summary>
    public void SetTouching(Collider a, Collider b, bool touching)
    {
        Flush();
        if (touching)
        {
            _strangers.Remove(Touches.KeyOf(a, b));
        }
        else
        {
            _strangers.Add(Touches.KeyOf(a, b));
        }
    }

    public override void BeforeStep(float seconds)
    {
        foreach (var body in _bodies)
        {
            body.BeforeStep();
        }
    }

    public override void Step(float seconds)
    {
        StepNumber++;
        // The queue has to be empty before FollowColliders reads anchors and built scales, which
        // Attach and Rebuild renew.
        Flush();
        FollowColliders(seconds);
        foreach (var body in _bodies)
        {
            body.Sync(seconds);
        }

        _touches.Begin(StepNumber);
        _world.Step(seconds, false);
        foreach (var body in _bodies)
        {
            body.AfterStep(seconds);
            // A sleeping body that didn't travel keeps its old mark, so resting triggers needn't
            // be compared with it in FindOverlaps.
            if (body.Anchor!.Travel != Vector3.Zero || body.Anchor.IsMoving || !body.IsAsleep)
            {
                body.Anchor.ChangedAt = StepNumber;
            }
        }

        FindOverlaps();
        _touches.Tell();
    }

    public override void BeforeFrame()
    {
        foreach (var body in _bodies)
        {
            body.Show(_runtime.Clock.StepFraction);
        }
    }

    public override void Dispose()
    {
        _world.Dispose();
        base.Dispose();
    }

    /// <summary>Whether two shapes whose boxes meet may touch; asked by the solver.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (one, two) = (((RigidBodyShape)a).Collider(), ((RigidBodyShape)b).Collider());
        return MayTouch(one, two);
    }

    void IModelUser.Use(PlacedModel placed) => ModelColliders.Make(placed);

    /// <summary>What stands beside each other for good needn't be looked at in every step.</summary>
    private static bool MayMeet(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        World.DefaultDynamicTreeFilter(a, b) && (IsMovable(a) || IsMovable(b));

    /// <summary>
    /// A shape without a rigid body counts as movable, too.
    /// </summary>
    private static bool IsMovable(IDynamicTreeProxy shape) => ((RigidBodyShape)shape).RigidBody is not { MotionType: MotionType.Static };

    /// <summary>
    /// The one rule for the solver, triggers, driven bodies and KeepOnItsSide. Without strangers,
    /// the key isn't even made.
    /// </summary>
    internal bool MayTouch(Collider a, Collider b) =>
        _runtime.Layers.AreTouching(a.Object.Layer, b.Object.Layer)
        && (_strangers.Count == 0 || !_strangers.Contains(Touches.KeyOf(a, b)));

    internal RigidBody CreateSolid() => _world.CreateRigidBody();

    internal void Touched(in Contact contact) => _touches.Meet(contact);

    internal void Add(Collider collider)
    {
        // Ids start at 1, and 0 means none yet. A collider that comes back keeps its id, so its
        // pairs in _strangers still hold.
        collider.Id = collider.Id == 0 ? ++_lastId : collider.Id;
        Queue(collider);
    }

    internal void Remove(Collider collider)
    {
        // Detach has to come before the state is dropped, since it finds a trigger in the list by
        // that state. If the collider is still queued, a later Flush finds nothing left to detach.
        Detach(collider);
        collider.Trigger = null;
        Forget(collider);
        if (_strangers.Count > 0 && collider.IsDestroyed)
        {
            _strangers.RemoveWhere(p => p.Item1 == collider.Id || p.Item2 == collider.Id);
        }
    }

    internal void Add(Body body)
    {
        _bodies.Add(body);
        _touches.Listen(body.Anchor!.Solid);
        // Colliders below may so far be fixed on their own or belong to another body; building
        // them anew lets them join this one.
        QueueBelow(body.Object);
        Queue(body);
    }

    internal void Remove(Body body)
    {
        _bodies.Remove(body);
        foreach (var collider in body.Anchor!.Colliders)
        {
            // The solver body is removed below, so a later Detach must not take pieces out of it.
            // Without an anchor and pieces it has nothing to do there.
            collider.Anchor = null;
            collider.Pieces.Clear();
            Queue(collider);
        }

        // Triggers aren't among the anchor's colliders and are reached only this way. Those queued
        // twice are ignored by Queue.
        QueueBelow(body.Object);
        _world.Remove(body.Anchor.Solid);
    }

    /// <summary>Has a collider built anew before anybody asks for it.</summary>
    internal void Queue(Collider collider)
    {
        if (!collider.IsQueued)
        {
            collider.IsQueued = true;
            _queue.Add(collider);
        }
    }

    internal void Queue(Body body)
    {
        if (!body.IsQueued)
        {
            body.IsQueued = true;
            _bodyQueue.Add(body);
        }
    }

    internal void Flush()
    {
        if (_queue.Count == 0 && _bodyQueue.Count == 0)
        {
            return;
        }

        // Colliders come before bodies because attaching and detaching queue the bodies concerned.
        // Going by index allows the queue to grow meanwhile, and clearing the mark first lets a
        // collider be queued again.
        for (var i = 0; i < _queue.Count; i++)
        {
            var collider = _queue[i];
            collider.IsQueued = false;
            Detach(collider);
            if (collider.IsOn)
            {
                Attach(collider);
            }
        }

        _queue.Clear();
        foreach (var body in _bodyQueue)
        {
            body.IsQueued = false;
            // A body may have lost its anchor while waiting and is then passed over. Rebuild must
            // not queue a body, as changing this list within foreach throws.
            if (body.Anchor is { } anchor)
            {
                body.Rebuild();
                // Flush can run between steps: after step 7 the mark is 8, so step 8 still sees
                // the body as changed.
                anchor.ChangedAt = StepNumber + 1;
            }
        }

        _bodyQueue.Clear();
    }
}
