/*
 * Routes an event by id: a dictionary maps each id to one weakly held subscriber, apart from the
 * Subscribers array of the base class, which these overrides leave untouched. Publish asks the
 * validators, looks up the id and calls at most one OnEvent.
 */
namespace GoldenApples.Composition;

/// <summary>An event that reaches the one subscriber with the published id. A newer one with the same id takes its place.</summary>
public abstract class EventHubId<TEvent, TId> : EventHubBase
    where TEvent : EventHubId<TEvent, TId>
    where TId : notnull
{
    private readonly Dictionary<TId, WeakReference<ISubscribed>> _subscribers = [];
    private readonly WeakList<IValidated> _validateds = new();

    public interface ISubscribed
    {
        TId Id { get; }

        void OnEvent();
    }

    public interface IValidated
    {
        bool Validate(TId id);
    }

    /// <summary>
    /// Only validators join by contract when the hub is created; a subscriber has to come in
    /// through Listen or +.
    /// </summary>
    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound =>
        [(typeof(IValidated), validated => AddValidator((IValidated)validated))];

    public static TEvent operator +(EventHubId<TEvent, TId> eventHub, ISubscribed subscribed)
    {
        eventHub.Listen(subscribed);
        return (TEvent)eventHub;
    }

    public static TEvent operator -(EventHubId<TEvent, TId> eventHub, ISubscribed subscribed)
    {
        eventHub.UnListen(subscribed);
        return (TEvent)eventHub;
    }

    public void AddValidator(IValidated validator) => _validateds.Add(validator);

    public override void Listen<TSubscribed>(TSubscribed subscribed)
    {
        // The id is read once, at this moment. If it changes later, the entry stays under the old
        // key, while UnListen looks under the new one.
        var own = (ISubscribed)(object)subscribed;
        _subscribers[own.Id] = new WeakReference<ISubscribed>(own);
    }

    /// <summary>Removes whoever listens under the subscriber's id.</summary>
    public override void UnListen<TSubscribed>(TSubscribed subscribed) => _subscribers.Remove(((ISubscribed)(object)subscribed).Id);

    public void Publish(TId id)
    {
        // Validators are asked even when nobody listens under the id, and the lookup comes after
        // them, so it sees any subscription they change.
        if (!_validateds.Alive().All(validated => validated.Validate(id)) || !_subscribers.TryGetValue(id, out var entry))
        {
            return;
        }

        if (entry.TryGetTarget(out var subscribed))
        {
            subscribed.OnEvent();
        }
        else
        {
            _subscribers.Remove(id);
        }
    }
}
