/*
 * Lets an object join or leave an event by naming the event's type. Each call resolves the hub
 * through the event aggregator, from the container handed to this instance, and passes the object
 * on to Listen or UnListen. Nothing is stored here: the subscription lives in the hub, which holds
 * the object weakly, so the caller must keep it alive.
 */
using Autofac;

namespace GoldenApples.Composition;

/// <summary>Subscribes objects by the type of an event, for those who don't hold its hub.</summary>
public interface ISubscriber
{
    /// <summary>
    /// The constraints admit EventHub and the EventHubV classes derived from it, but not
    /// EventHubId, which derives from EventHubBase directly.
    /// </summary>
    void Subscribe<TEvent>(EventHub<TEvent>.ISubscribed subscribed) where TEvent : EventHub<TEvent>;
    void Subscribe<TEvent, TValue>(EventHub<TEvent, TValue>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue>;
    void Subscribe<TEvent, TValue1, TValue2>(EventHub<TEvent, TValue1, TValue2>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2>;
    void Subscribe<TEvent, TValue1, TValue2, TValue3>(EventHub<TEvent, TValue1, TValue2, TValue3>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2, TValue3>;

    /// <summary>
    /// Needs no token from Subscribe; the object itself is the key, compared by reference.
    /// </summary>
    void UnSubscribe<TEvent>(EventHub<TEvent>.ISubscribed subscribed) where TEvent : EventHub<TEvent>;
    void UnSubscribe<TEvent, TValue>(EventHub<TEvent, TValue>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue>;
    void UnSubscribe<TEvent, TValue1, TValue2>(EventHub<TEvent, TValue1, TValue2>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2>;
    void UnSubscribe<TEvent, TValue1, TValue2, TValue3>(EventHub<TEvent, TValue1, TValue2, TValue3>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2, TValue3>;
}

/// <summary>
/// The container decides which hub is found. A publisher that resolves the same event type from a
/// container with a different hub will not reach these subscribers.
/// </summary>
public sealed class Subscriber(IEventAggregator eventAggregator, ILifetimeScope container) : ISubscriber
{
    public void Subscribe<TEvent>(EventHub<TEvent>.ISubscribed subscribed) where TEvent : EventHub<TEvent> =>
        eventAggregator.GetEvent<TEvent>(container).Listen(subscribed);

    /// <summary>
    /// ISubscribed already fixes both the event and its value type, so an object with the wrong
    /// OnEvent signature is rejected at compile time.
    /// </summary>
    public void Subscribe<TEvent, TValue>(EventHub<TEvent, TValue>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue> =>
        eventAggregator.GetEvent<TEvent>(container).Listen(subscribed);

    public void Subscribe<TEvent, TValue1, TValue2>(EventHub<TEvent, TValue1, TValue2>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2> =>
        eventAggregator.GetEvent<TEvent>(container).Listen(subscribed);

    public void Subscribe<TEvent, TValue1, TValue2, TValue3>(EventHub<TEvent, TValue1, TValue2, TValue3>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2, TValue3> =>
        eventAggregator.GetEvent<TEvent>(container).Listen(subscribed);

    /// <summary>
    /// Resolving comes first here too, so the event type must be registered even if the object
    /// never subscribed; after that, removing an unknown object changes nothing.
    /// </summary>
    public void UnSubscribe<TEvent>(EventHub<TEvent>.ISubscribed subscribed) where TEvent : EventHub<TEvent> =>
        eventAggregator.GetEvent<TEvent>(container).UnListen(subscribed);

    public void UnSubscribe<TEvent, TValue>(EventHub<TEvent, TValue>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue> =>
        eventAggregator.GetEvent<TEvent>(container).UnListen(subscribed);

    public void UnSubscribe<TEvent, TValue1, TValue2>(EventHub<TEvent, TValue1, TValue2>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2> =>
        eventAggregator.GetEvent<TEvent>(container).UnListen(subscribed);

    /// <summary>
    /// One call is enough after several Subscribe calls with the same object, because UnListen
    /// removes all its entries.
    /// </summary>
    public void UnSubscribe<TEvent, TValue1, TValue2, TValue3>(EventHub<TEvent, TValue1, TValue2, TValue3>.ISubscribed subscribed) where TEvent : EventHub<TEvent, TValue1, TValue2, TValue3> =>
        eventAggregator.GetEvent<TEvent>(container).UnListen(subscribed);
}
