/*
 * Registers the event services, one shared instance each, with the binder created eagerly instead
 * of on first request.
 */
namespace GoldenApples.Composition;

public sealed class EventAggregatorInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<EventAggregator>().As<IEventAggregator>();
        bind.Single<Subscriber>().As<ISubscriber>();
        bind.Eager<Binder>().As<IBinder>();
        bind.Single<Validator>().As<IValidator>();
    }
}
