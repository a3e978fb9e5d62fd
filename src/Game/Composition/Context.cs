using Autofac;
using Engine;

namespace GoldenApples.Composition;

/// <summary>
/// The services of the whole app or of one scene. A scene's context sees everything bound above it and ends with the scene.
/// </summary>
public sealed class Context : IDisposable
{
    private readonly ILifetimeScope _container;
    private readonly StartedServices _services;

    /// <summary>Starts the app-wide context.</summary>
    public Context(params IEnumerable<IInstaller> installers) : this(null, installers) { }

    private Context(ILifetimeScope? parent, IEnumerable<IInstaller> installers)
    {
        Bindings bind = null!;
        void Install(ContainerBuilder builder)
        {
            bind = new Bindings(builder);
            foreach (var installer in installers)
            {
                bind.Install(installer);
            }
        }

        if (parent == null)
        {
            var builder = new ContainerBuilder();
            Install(builder);
            _container = builder.Build();
        }
        else
        {
            _container = parent.BeginLifetimeScope(Install);
        }

        try
        {
            _services = bind.Start(_container);
        }
        catch
        {
            _container.Dispose();
            throw;
        }
    }

    public Context Child(params IEnumerable<IInstaller> installers) => new(_container, installers);

    public T Resolve<T>() where T : notnull => _container.Resolve<T>();

    public void Initialize(Runtime runtime)
    {
        foreach (var service in _services.Initializables)
        {
            runtime.Guard(service, static s => s.Initialize());
        }
    }

    public void Tick(Runtime runtime)
    {
        foreach (var service in _services.Tickables)
        {
            runtime.Guard(service, static s => s.Tick());
        }
    }

    /// <summary>Calls the object's methods marked <see cref="InjectAttribute"/>, those of its base classes first.</summary>
    public void Inject(object target) => _container.Inject(target);

    public void Dispose() => _container.Dispose();
}
