using Autofac;
using Autofac.Builder;

namespace GoldenApples.Composition;

/// <summary>A list of bindings that belong together, shared by several compositions.</summary>
public interface IInstaller
{
    void InstallBindings(Bindings bind);
}

/// <summary>
/// What an installer writes its list of bindings to, one line a service:
/// <code>
/// bind.Single&lt;HudHandler&gt;();                                  // made when first needed
/// bind.Eager&lt;SaveLocksModel&gt;().With(locks);                   // made when the container starts
/// bind.Single&lt;Clock&gt;().As&lt;IClock&gt;();                          // found under both types
/// bind.Single&lt;ChaseSound&gt;().As&lt;AlertEvent.ISubscribed&gt;();     // hears the event
/// bind.Event&lt;AlertEvent&gt;();
/// </code>
/// Services end with their container, and are disposed then if they are disposable.
/// </summary>
public sealed class Bindings(ContainerBuilder builder)
{
    /// <summary>Finds the services of this list alone, not those of the containers above it.</summary>
    private readonly object _eager = new(), _initialize = new(), _tick = new();

    /// <summary>For what the other methods don't offer.</summary>
    internal ContainerBuilder Builder => builder;

    /// <summary>One instance for the whole container, made when first needed.</summary>
    public Binding Single<T>()
        where T : class
    {
        var binding = new Binding(builder, typeof(T));
        binding.Registration.SingleInstance();
        if (typeof(T).IsAssignableTo(typeof(IInitializable)))
        {
            binding.Registration.Keyed(_initialize, typeof(IInitializable)).Keyed(_eager, typeof(object));
        }

        if (typeof(T).IsAssignableTo(typeof(ITickable)))
        {
            binding.Registration.Keyed(_tick, typeof(ITickable)).Keyed(_eager, typeof(object));
        }

        return binding;
    }

    /// <summary>One instance, made when the container starts, in binding order.</summary>
    public Binding Eager<T>()
        where T : class
    {
        var binding = Single<T>();
        binding.Registration.Keyed(_eager, typeof(object));
        return binding;
    }

    /// <summary>A new instance for everyone who asks.</summary>
    public Binding Transient<T>()
        where T : class => new(builder, typeof(T));

    /// <summary>An object that exists already; whoever made it ends it.</summary>
    public IRegistrationBuilder<T, SimpleActivatorData, SingleRegistrationStyle> Instance<T>(T instance) where T : class =>
        builder.RegisterInstance(instance).AsSelf().ExternallyOwned();

    /// <summary>The hub of an event. Whatever is bound as its subscriber listens from the first use on.</summary>
    public void Event<TEvent>()
        where TEvent : EventHubBase =>
        builder.Register(_ => Activator.CreateInstance<TEvent>()).AsSelf().SingleInstance().OnActivated(made =>
        {
            foreach (var (contract, join) in made.Instance.Bound)
            {
                foreach (var participant in (IEnumerable<object>)made.Context.Resolve(typeof(IEnumerable<>).MakeGenericType(contract)))
                {
                    join(participant);
                }
            }
        });

    public void Install(IInstaller installer) => installer.InstallBindings(this);

    internal StartedServices Start(ILifetimeScope container)
    {
        container.ResolveKeyed<IEnumerable<object>>(_eager);
        return new StartedServices(
            [.. container.ResolveKeyed<IEnumerable<IInitializable>>(_initialize)],
            [.. container.ResolveKeyed<IEnumerable<ITickable>>(_tick)]);
    }
}

internal sealed record StartedServices(IInitializable[] Initializables, ITickable[] Tickables);
