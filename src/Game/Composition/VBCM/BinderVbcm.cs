/*
 * Wires the event sources of views to hubs that the container creates. Bind attaches a method of
 * this binder, closed over the hub's type, to the source. When the source fires, that method looks
 * up the hub's action, resolving the hub the first time, and runs it. The publisher overloads only
 * fetch their numbered sources and bind them one by one.
 */
using Autofac;

namespace GoldenApples.Composition.VBCM;

/// <summary>Connects the event sources of views to their hubs. What is bound twice runs twice, until it is unbound twice.</summary>
public interface IBinderVbcm
{
    /// <summary>
    /// Binding touches only the source, so the hub need not be resolvable until the source first
    /// fires.
    /// </summary>
    void Bind<TEventHub>(EventSource<TEventHub> source) where TEventHub : EventHubBase<TEventHub>;

    void UnBind<TEventHub>(EventSource<TEventHub> source) where TEventHub : EventHubBase<TEventHub>;

    void Bind<TEventHub>(IPublisherVbcm<TEventHub> publisher) where TEventHub : EventHubBase<TEventHub>;

    void UnBind<TEventHub>(IPublisherVbcm<TEventHub> publisher) where TEventHub : EventHubBase<TEventHub>;

    /// <summary>
    /// Publishers with two or more sources are unbound source by source, through the EventSource
    /// overload of UnBind.
    /// </summary>
    void Bind<TEventHub1, TEventHub2>(IPublisherVbcm<TEventHub1, TEventHub2> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>;

    void Bind<TEventHub1, TEventHub2, TEventHub3>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>;

    void Bind<TEventHub1, TEventHub2, TEventHub3, TEventHub4>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>
        where TEventHub4 : EventHubBase<TEventHub4>;

    void Bind<TEventHub1, TEventHub2, TEventHub3, TEventHub4, TEventHub5>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4, TEventHub5> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>
        where TEventHub4 : EventHubBase<TEventHub4>
        where TEventHub5 : EventHubBase<TEventHub5>;
}

public sealed class BinderVbcm(ILifetimeScope diContainer) : IBinderVbcm
{
    /// <summary>
    /// One action per hub type, shared by all sources bound here. The entries are strong and are
    /// not removed, so a hub reached through its action lives as long as the binder.
    /// </summary>
    private readonly Dictionary<Type, Action> _hubs = [];

    /// <summary>
    /// The handler names only the hub type and not the source, so two views bound to the same hub
    /// type run the same action.
    /// </summary>
    public void Bind<TEventHub>(EventSource<TEventHub> source) where TEventHub : EventHubBase<TEventHub> =>
        source.Event += GetHubAction<TEventHub>;

    /// <summary>
    /// Works without a stored delegate, because two delegates for the same method on the same
    /// object are equal. Hence the same binder that bound the source must unbind it.
    /// </summary>
    public void UnBind<TEventHub>(EventSource<TEventHub> source) where TEventHub : EventHubBase<TEventHub> =>
        source.Event -= GetHubAction<TEventHub>;

    public void Bind<TEventHub>(IPublisherVbcm<TEventHub> publisher) where TEventHub : EventHubBase<TEventHub> =>
        Bind(publisher.GetEventSource1());

    /// <summary>
    /// Asks the publisher for its source again, so this undoes Bind only if GetEventSource1 returns
    /// the same source both times.
    /// </summary>
    public void UnBind<TEventHub>(IPublisherVbcm<TEventHub> publisher) where TEventHub : EventHubBase<TEventHub> =>
        UnBind(publisher.GetEventSource1());

    public void Bind<TEventHub1, TEventHub2>(IPublisherVbcm<TEventHub1, TEventHub2> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
    {
        // Each source is attached under its own hub type, so the two fire independently of each
        // other.
        Bind(publisher.GetEventSource1());
        Bind(publisher.GetEventSource2());
    }

    public void Bind<TEventHub1, TEventHub2, TEventHub3>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>
    {
        Bind(publisher.GetEventSource1());
        Bind(publisher.GetEventSource2());
        Bind(publisher.GetEventSource3());
    }

    public void Bind<TEventHub1, TEventHub2, TEventHub3, TEventHub4>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>
        where TEventHub4 : EventHubBase<TEventHub4>
    {
        Bind(publisher.GetEventSource1());
        Bind(publisher.GetEventSource2());
        Bind(publisher.GetEventSource3());
        Bind(publisher.GetEventSource4());
    }

    /// <summary>
    /// Nothing rejects the same hub type in two positions; both sources then share one entry in the
    /// dictionary.
    /// </summary>
    public void Bind<TEventHub1, TEventHub2, TEventHub3, TEventHub4, TEventHub5>(IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4, TEventHub5> publisher)
        where TEventHub1 : EventHubBase<TEventHub1>
        where TEventHub2 : EventHubBase<TEventHub2>
        where TEventHub3 : EventHubBase<TEventHub3>
        where TEventHub4 : EventHubBase<TEventHub4>
        where TEventHub5 : EventHubBase<TEventHub5>
    {
        Bind(publisher.GetEventSource1());
        Bind(publisher.GetEventSource2());
        Bind(publisher.GetEventSource3());
        Bind(publisher.GetEventSource4());
        Bind(publisher.GetEventSource5());
    }

    /// <summary>Runs the hub, which the container makes on first use.</summary>
    private void GetHubAction<TEventHub>() where TEventHub : EventHubBase<TEventHub>
    {
        // The first firing resolves the hub and stores its action; a second firing, from this
        // source or another of the same hub type, finds it here and skips the container.
        if (!_hubs.TryGetValue(typeof(TEventHub), out var action))
        {
            // If Resolve throws, nothing is stored: the exception goes to whoever fired the
            // source, and the next firing tries again.
            action = _hubs[typeof(TEventHub)] = diContainer.Resolve<TEventHub>().Action;
        }

        // Runs outside the lookup, so the first firing not only creates the hub but also runs it.
        action();
    }
}
