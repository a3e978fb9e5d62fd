namespace GoldenApples.Composition;

/// <summary>The subscribers of one event, held weakly: listening never keeps an object alive.</summary>
public abstract class EventHubBase
{
    /// <summary>In the order of subscription. Replaced, never changed, so a publication under way keeps the list it began with.</summary>
    protected WeakReference<object>[] Subscribers { get; private set; } = [];

    /// <summary>An object that listens twice is told twice.</summary>
    public virtual void Listen<TSubscribed>(TSubscribed subscribed) where TSubscribed : class =>
        Subscribers = [.. Subscribers, new WeakReference<object>(subscribed)];

    /// <summary>Removes every entry of the object.</summary>
    public virtual void UnListen<TSubscribed>(TSubscribed subscribed) where TSubscribed : class =>
        Subscribers = Subscribers.Without(subscribed);

    /// <summary>Whoever is bound under one of these contracts joins when the hub is created.</summary>
    internal abstract IEnumerable<(Type Contract, Action<object> Join)> Bound { get; }

    protected void Drop(WeakReference<object> dead) =>
        Subscribers = Array.FindAll(Subscribers, entry => entry != dead);
}
