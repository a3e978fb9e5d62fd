/*
 * Lets a view expose a typed event source for each of one to five kinds of hub. A hub joins when
 * its source is passed to EventHubBase.Bind, after which OnEvent on that source runs the hub's
 * Action. The versions don't inherit from one another, so a view for three hubs isn't accepted
 * where one for two is asked.
 */
namespace GoldenApples.Composition.VBCM;

/// <summary>A view with one event source for each kind of hub it works with.</summary>
public interface IPublisherVbcm<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    /// <summary>
    /// Typed by the hub, so the compiler refuses to bind this source to a hub of another kind.
    /// </summary>
    EventSource<TEventHub> GetEventSource1();
}

/// <inheritdoc cref="IPublisherVbcm{TEventHub}"/>
public interface IPublisherVbcm<TEventHub1, TEventHub2>
    where TEventHub1 : EventHubBase<TEventHub1>
    where TEventHub2 : EventHubBase<TEventHub2>
{
    EventSource<TEventHub1> GetEventSource1();

    /// <summary>
    /// The number follows the place of the type parameter; the names must differ because C# can't
    /// overload on return type alone.
    /// </summary>
    EventSource<TEventHub2> GetEventSource2();
}

/// <inheritdoc cref="IPublisherVbcm{TEventHub}"/>
public interface IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3>
    where TEventHub1 : EventHubBase<TEventHub1>
    where TEventHub2 : EventHubBase<TEventHub2>
    where TEventHub3 : EventHubBase<TEventHub3>
{
    EventSource<TEventHub1> GetEventSource1();

    EventSource<TEventHub2> GetEventSource2();

    EventSource<TEventHub3> GetEventSource3();
}

/// <inheritdoc cref="IPublisherVbcm{TEventHub}"/>
public interface IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4>
    where TEventHub1 : EventHubBase<TEventHub1>
    where TEventHub2 : EventHubBase<TEventHub2>
    where TEventHub3 : EventHubBase<TEventHub3>
    where TEventHub4 : EventHubBase<TEventHub4>
{
    EventSource<TEventHub1> GetEventSource1();

    EventSource<TEventHub2> GetEventSource2();

    EventSource<TEventHub3> GetEventSource3();

    EventSource<TEventHub4> GetEventSource4();
}

/// <inheritdoc cref="IPublisherVbcm{TEventHub}"/>
public interface IPublisherVbcm<TEventHub1, TEventHub2, TEventHub3, TEventHub4, TEventHub5>
    where TEventHub1 : EventHubBase<TEventHub1>
    where TEventHub2 : EventHubBase<TEventHub2>
    where TEventHub3 : EventHubBase<TEventHub3>
    where TEventHub4 : EventHubBase<TEventHub4>
    where TEventHub5 : EventHubBase<TEventHub5>
{
    EventSource<TEventHub1> GetEventSource1();

    EventSource<TEventHub2> GetEventSource2();

    EventSource<TEventHub3> GetEventSource3();

    EventSource<TEventHub4> GetEventSource4();

    /// <summary>
    /// Belongs to the last type argument, so swapping the arguments changes which hub a number
    /// means.
    /// </summary>
    EventSource<TEventHub5> GetEventSource5();
}
