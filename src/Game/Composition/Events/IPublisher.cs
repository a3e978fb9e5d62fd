namespace GoldenApples.Composition;

/// <summary>
/// What publishes events without knowing a container: <see cref="IBinder.Bind{TEvent}"/> fills the properties with
/// functions that find the hub at the first use and keep it.
/// </summary>
public interface IPublisher;

/// <inheritdoc cref="IPublisher"/>
public interface IPublisher<TEvent> : IPublisher
{
    Func<TEvent> Event1 { set; }
}

/// <inheritdoc cref="IPublisher"/>
public interface IPublisher<TEvent1, TEvent2> : IPublisher
{
    Func<TEvent1> Event1 { set; }
    Func<TEvent2> Event2 { set; }
}

/// <inheritdoc cref="IPublisher"/>
public interface IPublisher<TEvent1, TEvent2, TEvent3> : IPublisher
{
    Func<TEvent1> Event1 { set; }
    Func<TEvent2> Event2 { set; }
    Func<TEvent3> Event3 { set; }
}

/// <inheritdoc cref="IPublisher"/>
public interface IPublisher<TEvent1, TEvent2, TEvent3, TEvent4> : IPublisher
{
    Func<TEvent1> Event1 { set; }
    Func<TEvent2> Event2 { set; }
    Func<TEvent3> Event3 { set; }
    Func<TEvent4> Event4 { set; }
}
