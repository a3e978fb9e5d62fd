using Autofac;

namespace GoldenApples.Composition;

public interface IEventAggregator
{
    /// <summary>The one hub of an event that a container sees: its own, or one of a container above it.</summary>
    TEvent GetEvent<TEvent>(ILifetimeScope container) where TEvent : EventHubBase;
}

public sealed class EventAggregator : IEventAggregator
{
    public TEvent GetEvent<TEvent>(ILifetimeScope container) where TEvent : EventHubBase => container.Resolve<TEvent>();
}
