/*
 * Puts a vote in front of the EventHub variants. Validators are held weakly in a list of their
 * own, apart from the subscribers, and join through AddValidator or through the second contract in
 * Bound. Publish asks them in the order they were added and hands over to the base Publish only if
 * none returns false. A refusal is silent: the publisher gets neither a result nor an exception.
 */
namespace GoldenApples.Composition;

/// <summary>An event that validators can call off before anyone hears it.</summary>
public abstract class EventHubV<TEvent> : EventHub<TEvent> where TEvent : EventHubV<TEvent>
{
    /// <summary>
    /// Weak entries mean that a validator which nobody else holds drops out once it is collected,
    /// and its veto goes with it.
    /// </summary>
    private readonly WeakList<IValidated> _validateds = new();

    public interface IValidated
    {
        bool Validate();
    }

    /// <summary>
    /// The base contracts must stay in the list, or bound subscribers would no longer join a hub
    /// that has validators.
    /// </summary>
    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound =>
        [.. base.Bound, (typeof(IValidated), validated => AddValidator((IValidated)validated))];

    public void AddValidator(IValidated validator) => _validateds.Add(validator);

    public void RemoveValidator(IValidated validator) => _validateds.Remove(validator);

    public override void Publish()
    {
        // All stops at the first false, so later validators are not asked. With no living
        // validator it yields true and the event goes out.
        if (_validateds.Alive().All(validated => validated.Validate()))
        {
            base.Publish();
        }
    }
}

/// <inheritdoc cref="EventHubV{TEvent}"/>
public abstract class EventHubV<TEvent, TValue> : EventHub<TEvent, TValue> where TEvent : EventHubV<TEvent, TValue>
{
    private readonly WeakList<IValidated> _validateds = new();

    public interface IValidated
    {
        bool Validate(TValue value);
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound =>
        [.. base.Bound, (typeof(IValidated), validated => AddValidator((IValidated)validated))];

    public void AddValidator(IValidated validator) => _validateds.Add(validator);

    public void RemoveValidator(IValidated validator) => _validateds.Remove(validator);

    public override void Publish(TValue value)
    {
        // Every validator that is asked gets the same value the subscribers would get; the bool is
        // its only answer, so it can't swap the value for another.
        if (_validateds.Alive().All(validated => validated.Validate(value)))
        {
            base.Publish(value);
        }
    }
}

/// <inheritdoc cref="EventHubV{TEvent}"/>
public abstract class EventHubV<TEvent, TValue1, TValue2> : EventHub<TEvent, TValue1, TValue2> where TEvent : EventHubV<TEvent, TValue1, TValue2>
{
    private readonly WeakList<IValidated> _validateds = new();

    public interface IValidated
    {
        bool Validate(TValue1 value1, TValue2 value2);
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound =>
        [.. base.Bound, (typeof(IValidated), validated => AddValidator((IValidated)validated))];

    public void AddValidator(IValidated validator) => _validateds.Add(validator);

    /// <summary>
    /// Takes out all entries of the validator, even if it was added more than once.
    /// </summary>
    public void RemoveValidator(IValidated validator) => _validateds.Remove(validator);

    public override void Publish(TValue1 value1, TValue2 value2)
    {
        // The walk is lazy and finishes before the base Publish begins, so no subscriber hears the
        // event while a validator could still refuse it.
        if (_validateds.Alive().All(validated => validated.Validate(value1, value2)))
        {
            base.Publish(value1, value2);
        }
    }
}

/// <inheritdoc cref="EventHubV{TEvent}"/>
public abstract class EventHubV<TEvent, TValue1, TValue2, TValue3> : EventHub<TEvent, TValue1, TValue2, TValue3> where TEvent : EventHubV<TEvent, TValue1, TValue2, TValue3>
{
    private readonly WeakList<IValidated> _validateds = new();

    public interface IValidated
    {
        bool Validate(TValue1 value1, TValue2 value2, TValue3 value3);
    }

    internal override IEnumerable<(Type Contract, Action<object> Join)> Bound =>
        [.. base.Bound, (typeof(IValidated), validated => AddValidator((IValidated)validated))];

    public void AddValidator(IValidated validator) => _validateds.Add(validator);

    public void RemoveValidator(IValidated validator) => _validateds.Remove(validator);

    public override void Publish(TValue1 value1, TValue2 value2, TValue3 value3)
    {
        // For validators answering true, false, true, the third is never asked and OnEvent is not
        // called on anyone.
        if (_validateds.Alive().All(validated => validated.Validate(value1, value2, value3)))
        {
            base.Publish(value1, value2, value3);
        }
    }
}
