/*
 * Delivers a published event to its subscribers within the Publish call itself, in four variants
 * that differ in carrying zero to three values. Objects enter through Listen, the + operator or
 * the contract in Bound, and end up in the Subscribers array of the base class. Publish walks that
 * array, casts each living target to the variant's own ISubscribed and calls OnEvent. An exception
 * from a subscriber leaves Publish, and those after it are not told.
 */
namespace GoldenApples.Composition;

/// <summary>
/// An event is a class of its own, <c>class DoorOpened : EventHub&lt;DoorOpened, Door&gt;;</c>, and its one instance in a
/// container is where it is published. Subscribers are told in the order of subscription.
/// </summary>
public abstract class EventHub<TEvent> : EventHubBase where TEvent : EventHub<TEvent>
{
    public interface ISubscribed
    {
        void OnEvent();
    }

    public virtual void Publish()
    {
        // The loop holds the array that was current when it started: a subscriber that joins
        // inside OnEvent first hears the next publication, and one that leaves inside OnEvent is
        // still told in this one.
        foreach (var entry in Subscribers)
        {
            if (entry.TryGetTarget(out var subscribed))
            {
                ((ISubscribed)subscribed).OnEvent();
            }
            else
            {
                // Drop assigns a shorter array while the loop goes on over the old one, so nothing
                // is skipped. With entries A, dead, C, both A and C are told and two entries
                // remain.
                Drop(entry);
            }
        }
    }

    /// <summary>
    /// Returning TEvent lets += compile on a variable of the concrete event type. The cast relies
    /// on the class naming itself as TEvent.
    /// </summary>
    public static TEvent operator +(EventHub<TEvent> eventHub, ISubscribed subscribed)
    {
        eventHub.Listen(subscribed);
        return (TEvent)eventHub;
    }

    public static TEvent operator -(EventHub<TEvent> eventHub, ISubscribed subscribed)
    {
        eventHub.UnListen(subscribed);
        return (TEvent)eventHub;
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound => [(typeof(ISubscribed), Listen)];
}

/// <inheritdoc cref="EventHub{TEvent}"/>
public abstract class EventHub<TEvent, TValue> : EventHubBase where TEvent : EventHub<TEvent, TValue>
{
    /// <summary>
    /// Nested in the generic hub, so the interface belongs to one event: two events that both carry
    /// an int still have distinct contracts, and one class can implement both.
    /// </summary>
    public interface ISubscribed
    {
        void OnEvent(TValue value);
    }

    public virtual void Publish(TValue value)
    {
        foreach (var entry in Subscribers)
        {
            if (entry.TryGetTarget(out var subscribed))
            {
                ((ISubscribed)subscribed).OnEvent(value);
            }
            else
            {
                Drop(entry);
            }
        }
    }

    public static TEvent operator +(EventHub<TEvent, TValue> eventHub, ISubscribed subscribed)
    {
        eventHub.Listen(subscribed);
        return (TEvent)eventHub;
    }

    public static TEvent operator -(EventHub<TEvent, TValue> eventHub, ISubscribed subscribed)
    {
        eventHub.UnListen(subscribed);
        return (TEvent)eventHub;
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound => [(typeof(ISubscribed), Listen)];
}

/// <inheritdoc cref="EventHub{TEvent}"/>
public abstract class EventHub<TEvent, TValue1, TValue2> : EventHubBase where TEvent : EventHub<TEvent, TValue1, TValue2>
{
    public interface ISubscribed
    {
        void OnEvent(TValue1 value1, TValue2 value2);
    }

    public virtual void Publish(TValue1 value1, TValue2 value2)
    {
        foreach (var entry in Subscribers)
        {
            // TryGetTarget yields a strong reference, so the subscriber can't be collected between
            // this check and its OnEvent.
            if (entry.TryGetTarget(out var subscribed))
            {
                ((ISubscribed)subscribed).OnEvent(value1, value2);
            }
            else
            {
                Drop(entry);
            }
        }
    }

    public static TEvent operator +(EventHub<TEvent, TValue1, TValue2> eventHub, ISubscribed subscribed)
    {
        eventHub.Listen(subscribed);
        return (TEvent)eventHub;
    }

    public static TEvent operator -(EventHub<TEvent, TValue1, TValue2> eventHub, ISubscribed subscribed)
    {
        eventHub.UnListen(subscribed);
        return (TEvent)eventHub;
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound => [(typeof(ISubscribed), Listen)];
}

/// <inheritdoc cref="EventHub{TEvent}"/>
public abstract class EventHub<TEvent, TValue1, TValue2, TValue3> : EventHubBase where TEvent : EventHub<TEvent, TValue1, TValue2, TValue3>
{
    public interface ISubscribed
    {
        void OnEvent(TValue1 value1, TValue2 value2, TValue3 value3);
    }

    /// <summary>
    /// Virtual so that EventHubV can ask its validators first and call this body only when they
    /// agree.
    /// </summary>
    public virtual void Publish(TValue1 value1, TValue2 value2, TValue3 value3)
    {
        foreach (var entry in Subscribers)
        {
            if (entry.TryGetTarget(out var subscribed))
            {
                ((ISubscribed)subscribed).OnEvent(value1, value2, value3);
            }
            else
            {
                Drop(entry);
            }
        }
    }

    public static TEvent operator +(EventHub<TEvent, TValue1, TValue2, TValue3> eventHub, ISubscribed subscribed)
    {
        eventHub.Listen(subscribed);
        return (TEvent)eventHub;
    }

    public static TEvent operator -(EventHub<TEvent, TValue1, TValue2, TValue3> eventHub, ISubscribed subscribed)
    {
        eventHub.UnListen(subscribed);
        return (TEvent)eventHub;
    }

    /// <summary>
    /// TSubscribed is inferred as object here, so the type of a joining object is first checked by
    /// the cast in Publish.
    /// </summary>
    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound => [(typeof(ISubscribed), Listen)];
}
