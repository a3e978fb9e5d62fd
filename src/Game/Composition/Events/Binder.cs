/*
 * Supplies publishers with functions that fetch their event hubs, instead of with the hubs
 * themselves. Bind puts such a function into each Event property of the publisher; the first call
 * asks the event aggregator for the hub and then swaps in a function that returns it directly.
 * Bind must therefore run before a publisher uses its events, but the hubs needn't exist yet.
 */
using Autofac;

namespace GoldenApples.Composition;

/// <summary>Gives a publisher the hubs of its events.</summary>
public interface IBinder
{
    /// <summary>
    /// The publisher's own interface tells the event types, so a caller needn't write them out.
    /// </summary>
    void Bind<TEvent>(IPublisher<TEvent> publisher)
        where TEvent : EventHubBase;

    void Bind<TEvent1, TEvent2>(IPublisher<TEvent1, TEvent2> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase;

    void Bind<TEvent1, TEvent2, TEvent3>(IPublisher<TEvent1, TEvent2, TEvent3> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase
        where TEvent3 : EventHubBase;

    void Bind<TEvent1, TEvent2, TEvent3, TEvent4>(IPublisher<TEvent1, TEvent2, TEvent3, TEvent4> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase
        where TEvent3 : EventHubBase
        where TEvent4 : EventHubBase;
}

/// <summary>
/// The container given here goes along with every request for a hub, whichever publisher makes it.
/// </summary>
public sealed class Binder(IEventAggregator eventAggregator, ILifetimeScope container) : IBinder
{
    public void Bind<TEvent>(IPublisher<TEvent> publisher)
        where TEvent : EventHubBase
    {
        // Only stores the function. A hub registered with Bindings.Event resolves its subscribers
        // as it is made, and that waits until the publisher first needs the hub.
        Resolve<TEvent>(getter => publisher.Event1 = getter);
    }

    public void Bind<TEvent1, TEvent2>(IPublisher<TEvent1, TEvent2> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase
    {
        Resolve<TEvent1>(getter => publisher.Event1 = getter);
        Resolve<TEvent2>(getter => publisher.Event2 = getter);
    }

    public void Bind<TEvent1, TEvent2, TEvent3>(IPublisher<TEvent1, TEvent2, TEvent3> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase
        where TEvent3 : EventHubBase
    {
        Resolve<TEvent1>(getter => publisher.Event1 = getter);
        Resolve<TEvent2>(getter => publisher.Event2 = getter);
        Resolve<TEvent3>(getter => publisher.Event3 = getter);
    }

    public void Bind<TEvent1, TEvent2, TEvent3, TEvent4>(IPublisher<TEvent1, TEvent2, TEvent3, TEvent4> publisher)
        where TEvent1 : EventHubBase
        where TEvent2 : EventHubBase
        where TEvent3 : EventHubBase
        where TEvent4 : EventHubBase
    {
        // Position matters: the first type argument belongs to Event1, the second to Event2 and so
        // on, each with its own function, so using one event doesn't fetch the others.
        Resolve<TEvent1>(getter => publisher.Event1 = getter);
        Resolve<TEvent2>(getter => publisher.Event2 = getter);
        Resolve<TEvent3>(getter => publisher.Event3 = getter);
        Resolve<TEvent4>(getter => publisher.Event4 = getter);
    }

    /// <summary>The first use asks the container; if that fails, the next use asks again.</summary>
    private void Resolve<TEvent>(Action<Func<TEvent>> setGetter) where TEvent : EventHubBase =>
        setGetter(() =>
        {
            var hub = eventAggregator.GetEvent<TEvent>(container);
            // Replaces the function in the publisher's property. A copy of the earlier function,
            // taken before this, goes on asking the aggregator at each call.
            setGetter(() => hub);
            return hub;
        });
}
