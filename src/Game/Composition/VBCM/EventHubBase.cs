namespace GoldenApples.Composition.VBCM;

/// <summary>What a view's event sets going. The container hands a hub its view and everyone bound to take part.</summary>
public abstract class EventHubBase<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    /// <summary>Runs the hub once; there from the moment the container has made the hub.</summary>
    public Action Action { get; protected set; } = null!;

    public void Bind(EventSource<TEventHub> source) => source.Event += Action;

    public void UnBind(EventSource<TEventHub> source) => source.Event -= Action;
}
