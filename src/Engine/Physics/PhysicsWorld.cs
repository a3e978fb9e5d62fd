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
    private readonly HashSet<(int, int)> _strangers = [];
    private readonly Touches _touches;
    private int _lastId;

    public PhysicsWorld(Runtime runtime)
    {
        _runtime = runtime;
        _touches = new Touches(runtime);
        _world.BroadPhaseFilter = this;
        _acceptRay = Accept;
        _acceptRayHit = static hit => hit.Lambda > 0;
        _acceptSweep = Accept;
        _stopsWalker = StopsWalker;
        _acceptSweepHit = static hit => hit.Lambda > 0;
        _world.SolverIterations = (8, 4);
    }

    public Vector3 Gravity
    {
        get => _world.Gravity.ToVector();
        set => _world.Gravity = value.ToJitter();
    }

    internal World Solver => _world;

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
            _strangers.Remove(PairOf(a, b));
        }
        else
        {
            _strangers.Add(PairOf(a, b));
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

    internal bool MayTouch(Collider a, Collider b) =>
        _runtime.Layers.AreTouching(a.Object.Layer, b.Object.Layer)
        && (_strangers.Count == 0 || !_strangers.Contains(PairOf(a, b)));

    internal RigidBody CreateSolid() => _world.CreateRigidBody();

    internal void Touched(in Contact contact) => _touches.Meet(contact);

    internal void Add(Collider collider)
    {
        collider.Id = collider.Id == 0 ? ++_lastId : collider.Id;
        Queue(collider);
    }

    internal void Remove(Collider collider)
    {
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
        QueueBelow(body.Object);
        Queue(body);
    }

    internal void Remove(Body body)
    {
        _bodies.Remove(body);
        foreach (var collider in body.Anchor!.Colliders)
        {
            collider.Anchor = null;
            collider.Pieces.Clear();
            Queue(collider);
        }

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
            if (body.Anchor is { } anchor)
            {
                body.Rebuild();
                anchor.ChangedAt = StepNumber + 1;
            }
        }

        _bodyQueue.Clear();
    }

    private static (int A, int B) PairOf(Collider a, Collider b) => a.Id < b.Id ? (a.Id, b.Id) : (b.Id, a.Id);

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
        collider.PoseVersion = o.PoseVersion;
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
            collider.Trigger.PoseVersion = -1;
            _triggers.Add(collider);
            return;
        }

        if (body is not null)
        {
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
