/*
 * Binds the window system of a scene and serves as its controller factory. InstallBindings lets
 * each view template declare its own window and notes which controller type belongs to which
 * window type. WindowBuilder later asks CreateWindowController, which looks that type up and
 * resolves it from the scope captured when the factory was resolved.
 */
using Autofac;
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Composition.VBCM;

namespace GoldenApples.Ui;

/// <summary>The windows that a scene may show, and the popups among them that come by themselves.</summary>
public sealed class UiScenarioInstaller : IInstaller, IWindowControllerFactory
{
    private readonly Dictionary<WindowType, Type> _controllerTypes = [];
    private ILifetimeScope _container = null!;
    private Log _log = null!;

    public IReadOnlyList<ScenarioViewPoolObject> windowPrefabs { get; init; } = [];

    public IReadOnlyList<WindowQueueSettings> windowQueueSettings { get; init; } = [];

    public void InstallBindings(Bindings bind)
    {
        // The scope and the log exist only once the container is built, so they are captured here;
        // CreateWindowController works only on a factory obtained from the container.
        bind.Builder.Register(context =>
        {
            _container = context.Resolve<ILifetimeScope>();
            _log = context.Resolve<Log>();
            return this;
        }).As<IWindowControllerFactory>().SingleInstance().ExternallyOwned();
        bind.Eager<WindowHandlerWrapper>().With<IEnumerable<WindowQueueSettings>>(windowQueueSettings);
        bind.Single<WindowBuilder>();
        bind.Install(new EventAggregatorInstaller());
        bind.Install(new VbcmInstaller());
        bind.Single<ScenarioViewPool>().With<IEnumerable<ScenarioViewPoolObject>>(windowPrefabs);
        bind.Single<WindowInfrastructure>();
        bind.Single<ViewPool>();
        foreach (var window in windowPrefabs)
        {
            var (type, controller) = ((IWindowView)window).Install(bind);
            // Add throws if two templates share a window type.
            _controllerTypes.Add(type, controller);
        }
    }

    public IWindowController CreateWindowController(WindowType type)
    {
        if (!_controllerTypes.TryGetValue(type, out var controller))
        {
            _log.Error($"You have not bind controller: {type}");
            throw new KeyNotFoundException($"This scene has no window {type}");
        }

        return (IWindowController)_container.Resolve(controller);
    }
}
