/*
 * Lets an object gain or give up a veto over an event by naming the event's type. As in
 * Subscriber, the hub is resolved on each call from the container handed to this instance, and the
 * list of validators lives in the hub. The effect shows at the hub's next Publish, which goes
 * ahead only if no living validator refuses.
 */
using Autofac;

namespace GoldenApples.Composition;

/// <summary>Adds and removes validators by the type of an event.</summary>
public interface IValidator
{
    /// <summary>
    /// The constraint limits this to EventHubV events; a plain EventHub has no validators to add
    /// to.
    /// </summary>
    void Add<TEvent>(EventHubV<TEvent>.IValidated validated) where TEvent : EventHubV<TEvent>;

    /// <summary>
    /// Must be given the very object that was added, since entries are compared by reference.
    /// </summary>
    void Remove<TEvent>(EventHubV<TEvent>.IValidated validated) where TEvent : EventHubV<TEvent>;

    void Add<TEvent, TValue>(EventHubV<TEvent, TValue>.IValidated validated) where TEvent : EventHubV<TEvent, TValue>;

    void Remove<TEvent, TValue>(EventHubV<TEvent, TValue>.IValidated validated) where TEvent : EventHubV<TEvent, TValue>;

    void Add<TEvent, TValue1, TValue2>(EventHubV<TEvent, TValue1, TValue2>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2>;

    void Remove<TEvent, TValue1, TValue2>(EventHubV<TEvent, TValue1, TValue2>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2>;

    void Add<TEvent, TValue1, TValue2, TValue3>(EventHubV<TEvent, TValue1, TValue2, TValue3>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2, TValue3>;

    void Remove<TEvent, TValue1, TValue2, TValue3>(EventHubV<TEvent, TValue1, TValue2, TValue3>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2, TValue3>;
}

/// <summary>
/// Keeps no reference to the validators, and the hub's references are weak, so whoever adds one
/// must hold it for as long as its veto should count.
/// </summary>
public sealed class Validator(IEventAggregator eventAggregator, ILifetimeScope container) : IValidator
{
    public void Add<TEvent>(EventHubV<TEvent>.IValidated validated) where TEvent : EventHubV<TEvent> =>
        eventAggregator.GetEvent<TEvent>(container).AddValidator(validated);

    public void Remove<TEvent>(EventHubV<TEvent>.IValidated validated) where TEvent : EventHubV<TEvent> =>
        eventAggregator.GetEvent<TEvent>(container).RemoveValidator(validated);

    /// <summary>
    /// Adding the same object twice makes the hub ask it twice per publication, while a single
    /// Remove takes out both entries.
    /// </summary>
    public void Add<TEvent, TValue>(EventHubV<TEvent, TValue>.IValidated validated) where TEvent : EventHubV<TEvent, TValue> =>
        eventAggregator.GetEvent<TEvent>(container).AddValidator(validated);

    public void Remove<TEvent, TValue>(EventHubV<TEvent, TValue>.IValidated validated) where TEvent : EventHubV<TEvent, TValue> =>
        eventAggregator.GetEvent<TEvent>(container).RemoveValidator(validated);

    /// <summary>
    /// A validator added while a publication is asking its validators is first asked at the next
    /// one, because the walk keeps the array it began with.
    /// </summary>
    public void Add<TEvent, TValue1, TValue2>(EventHubV<TEvent, TValue1, TValue2>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2> =>
        eventAggregator.GetEvent<TEvent>(container).AddValidator(validated);

    public void Remove<TEvent, TValue1, TValue2>(EventHubV<TEvent, TValue1, TValue2>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2> =>
        eventAggregator.GetEvent<TEvent>(container).RemoveValidator(validated);

    public void Add<TEvent, TValue1, TValue2, TValue3>(EventHubV<TEvent, TValue1, TValue2, TValue3>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2, TValue3> =>
        eventAggregator.GetEvent<TEvent>(container).AddValidator(validated);

    /// <summary>
    /// Resolves the hub even if nothing was ever added, so an unregistered event type throws here
    /// as well.
    /// </summary>
    public void Remove<TEvent, TValue1, TValue2, TValue3>(EventHubV<TEvent, TValue1, TValue2, TValue3>.IValidated validated) where TEvent : EventHubV<TEvent, TValue1, TValue2, TValue3> =>
        eventAggregator.GetEvent<TEvent>(container).RemoveValidator(validated);
}
