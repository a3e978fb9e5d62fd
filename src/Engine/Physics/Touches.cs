/*
 * Gathers touches and trigger crossings during a step and passes them to the listening parts
 * afterwards. Begin opens the step; then the solver's events, Meet and Cross fill the queues, and
 * Tell empties them. The dictionary of pairs outlives the step: it counts the touching shapes of
 * two colliders and remembers them briefly after they part, so that a short gap doesn't make a new
 * contact. Contacts are told on entering only, crossings also on staying and leaving.
 */
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine.Physics;

internal enum Crossing
{
    Enter,
    Stay,
    Exit,
}

/// <summary>Collects what met in a step and tells the parts concerned when the step is over.</summary>
internal sealed class Touches(Runtime runtime)
{
    private readonly Dictionary<(int, int), Pair> _pairs = [];
    /// <summary>
    /// Keys already handled in this step, so that a repeated event doesn't count twice; _ended does
    /// the same for partings.
    /// </summary>
    private readonly HashSet<ArbiterKey> _begun = [];
    private readonly HashSet<ArbiterKey> _ended = [];
    /// <summary>
    /// Pairs without touching shapes, which Tell checks for expiry. A key may be stale or stand
    /// here twice; Tell drops those it no longer finds.
    /// </summary>
    private readonly List<(int, int)> _loose = [];
    private readonly List<Contact> _contacts = [];
    private readonly List<(Crossing Kind, Collider Own, Collider Other)> _crossings = [];
    private long _step;

    public void Listen(RigidBody solid)
    {
        solid.BeginCollide += OnBegin;
        solid.EndCollide += OnEnd;
    }

    public void Begin(long step)
    {
        _step = step;
        _begun.Clear();
        _ended.Clear();
    }

    /// <summary>Notes that a mover ran into something; it counts as a contact when they had been apart before.</summary>
    public void Meet(in Contact contact)
    {
        var key = KeyOf(contact.Own, contact.Other);
        // An unknown pair comes out as default, with Count 0, and the write below makes it an
        // entry. Met last in step 10, it is kept until 15 and removed by Tell in step 16.
        if (!_pairs.TryGetValue(key, out var pair))
        {
            _contacts.Add(contact);
            _loose.Add(key);
        }

        // A mover that leans on something is a hair's breadth away in some steps.
        _pairs[key] = pair with { KeptUntil = _step + 5 };
    }

    public void Cross(Crossing kind, Collider own, Collider other) => _crossings.Add((kind, own, other));

    public void Forget(Collider collider)
    {
        // Removing from a Dictionary while walking its keys is allowed in current .NET; adding
        // would throw. Keys left in _loose are dropped by Tell.
        foreach (var key in _pairs.Keys)
        {
            if (key.Item1 == collider.Id || key.Item2 == collider.Id)
            {
                _pairs.Remove(key);
            }
        }
    }

    public void Tell()
    {
        // Backwards, since RemoveAt shifts what follows. A pair that touches again leaves the list
        // too; OnEnd puts it back when its last shapes part.
        for (var i = _loose.Count - 1; i >= 0; i--)
        {
            if (!_pairs.TryGetValue(_loose[i], out var pair) || pair.Count > 0)
            {
                _loose.RemoveAt(i);
            }
            else if (pair.KeptUntil < _step)
            {
                _pairs.Remove(_loose[i]);
                _loose.RemoveAt(i);
            }
        }

        // Counted by index because a listener may cause further entries while being told; a
        // foreach would throw then.
        for (var i = 0; i < _contacts.Count; i++)
        {
            var contact = _contacts[i];
            // TellContact reaches only the objects on the Own side, hence the second call with
            // what Seen gives.
            TellContact(contact);
            TellContact(contact.Seen());
        }

        _contacts.Clear();
        for (var i = 0; i < _crossings.Count; i++)
        {
            var (kind, own, other) = _crossings[i];
            TellCrossing(kind, own, other);
            // Another trigger finds out by itself.
            if (!other.IsTrigger)
            {
                TellCrossing(kind, other, own);
            }
        }

        _crossings.Clear();
    }

    /// <summary>The same for two colliders in either order.</summary>
    public static (int, int) KeyOf(Collider a, Collider b) => a.Id < b.Id ? (a.Id, b.Id) : (b.Id, a.Id);

    /// <summary>
    /// Needs an Anchor in the solid's Tag, as do OnBegin and OnEnd. A body moved by physics answers
    /// with its impact velocity; a driven one, or none, leaves it to the anchor.
    /// </summary>
    private static Vector3 VelocityOf(RigidBody solid, Vector3 point)
    {
        var anchor = (Anchor)solid.Tag!;
        return anchor.Body is { IsDriven: false } body ? body.ImpactVelocityAt(point) : anchor.VelocityAt(point);
    }

    private void OnBegin(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (!_begun.Add(data.Key))
        {
            return;
        }

        var own = ((Anchor)arbiter.Body1.Tag!).ColliderOf(data.Key.Key1);
        var other = ((Anchor)arbiter.Body2.Tag!).ColliderOf(data.Key.Key2);
        var key = KeyOf(own, other);
        var known = _pairs.TryGetValue(key, out var pair);
        // Counts pairs of shapes, not of colliders: a box on two triangles of a mesh gives 2, and
        // only the first makes a contact. A pair still remembered after parting is known as well,
        // so it makes none.
        _pairs[key] = pair with { Count = pair.Count + 1 };
        if (known)
        {
            return;
        }

        // The solver gives the point relative to the first body, so that body's position is added
        // to get a place in the world.
        var point = arbiter.Body1.Position.ToVector() + data.Contact0.RelativePosition1.ToVector();
        _contacts.Add(new Contact
        {
            Own = own,
            Other = other,
            Point = point,
            Normal = -data.Contact0.Normal.ToVector(),
            OwnVelocity = VelocityOf(arbiter.Body1, point),
            OtherVelocity = VelocityOf(arbiter.Body2, point),
        });
    }

    private void OnEnd(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (!_ended.Add(data.Key))
        {
            return;
        }

        var own = ((Anchor)arbiter.Body1.Tag!).ColliderOf(data.Key.Key1);
        var other = ((Anchor)arbiter.Body2.Tag!).ColliderOf(data.Key.Key2);
        var key = KeyOf(own, other);
        if (_pairs.TryGetValue(key, out var pair))
        {
            // Held at 0 because Meet may have made the pair anew, without a count, after Forget.
            // Parted in step 10, it is kept until 12 and goes in step 13.
            _pairs[key] = new Pair(Math.Max(pair.Count - 1, 0), _step + 2);
            // This is the count before the parting, so 1 means that nothing touches now.
            if (pair.Count <= 1)
            {
                _loose.Add(key);
            }
        }
    }

    private void TellContact(in Contact contact)
    {
        var first = contact.Own.Object;
        TellContact(first, contact);
        // A collider may sit on another object than its body; both hear of it, but one that is
        // both hears once.
        if (contact.Own.Body?.Object is { } second && second != first)
        {
            TellContact(second, contact);
        }
    }

    private void TellContact(SceneObject o, in Contact contact)
    {
        // Checked anew before each part, since a listener may remove parts or switch the object
        // off. An exception is logged and the next part still gets its turn.
        for (var i = 0; i < o.Parts.Count && o.ActiveInScene; i++)
        {
            if (o.Parts[i] is IContactEnter listener)
            {
                try
                {
                    listener.ContactEnter(contact);
                }
                catch (Exception error)
                {
                    runtime.Log.Exception(error, listener);
                }
            }
        }
    }

    private void TellCrossing(Crossing kind, Collider own, Collider other)
    {
        var first = own.Object;
        // Stays can come in every step, so they are dropped early when neither the object nor a
        // parent listens. Enter and Exit always go on.
        if (kind == Crossing.Stay && !IsHeard(first))
        {
            return;
        }

        TellCrossing(first, kind, own, other);
        if (own.Body?.Object is { } second && second != first)
        {
            TellCrossing(second, kind, own, other);
        }
    }

    /// <summary>Whether somebody may care who stays there: the object itself, or that of the body it belongs to.</summary>
    private static bool IsHeard(SceneObject? o)
    {
        while (o is { HearsStays: false })
        {
            o = o.Parent;
        }

        return o is not null;
    }

    private void TellCrossing(SceneObject o, Crossing kind, Collider own, Collider other)
    {
        for (var i = 0; i < o.Parts.Count && o.ActiveInScene; i++)
        {
            // Taken before the call, so the log names the right part even if the listener changes
            // the list.
            var part = o.Parts[i];
            try
            {
                switch (kind)
                {
                    case Crossing.Enter:
                        (part as ITriggerEnter)?.TriggerEnter(own, other);
                        break;
                    case Crossing.Stay:
                        (part as ITriggerStay)?.TriggerStay(own, other);
                        break;
                    default:
                        (part as ITriggerExit)?.TriggerExit(own, other);
                        break;
                }
            }
            catch (Exception error)
            {
                runtime.Log.Exception(error, part);
            }
        }
    }

    /// <param name="Count">Touching pairs of shapes the solver knows of.</param>
    /// <param name="KeptUntil">Without any, the step until which a new touch counts as the old one.</param>
    private readonly record struct Pair(int Count, long KeptUntil);
}
