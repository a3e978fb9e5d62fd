using Autofac;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.Ui;

public interface IContractor
{
    Type ControllerType { get; }

    void Install(Bindings container, IWindowView windowView);
}

public interface IEventBinder
{
    /// <summary>Names an event of the window. Its controller hears it if it is a subscriber of it.</summary>
    IEventBinder BindEvent<TEvent>()
        where TEvent : EventHubBase;
}

/// <summary>
/// Declares a window: its events and the class with its logic. The view shows it and publishes what the player does; the
/// controller hears that and acts. See <c>UpdateGame</c> for a whole one, and add its view to the list of
/// the scenes that may show it.
/// </summary>
public abstract class Contractor : IContractor, IEventBinder
{
    private readonly List<(Type Type, Action<Bindings> Bind)> _events = [];
    private Action<Bindings, IEnumerable<Type>>? _bindController;
    private Action<ContainerBuilder, Action<Bindings>>? _bindTransient;

    public Type ControllerType { get; private set; } = typeof(object);

    public void Install(Bindings container, IWindowView windowView)
    {
        InstallBindings();
        if (windowView.Has(WindowAttribute.AsTransient))
        {
            _bindTransient!(container.Builder, sub => InstallSubContainer(sub, windowView));
        }
        else
        {
            InstallSubContainer(container, windowView);
        }
    }

    public IEventBinder BindEvent<TEvent>()
        where TEvent : EventHubBase
    {
        _events.Add((typeof(TEvent), static bind => bind.Event<TEvent>()));
        return this;
    }

    /// <summary>One statement: names the controller, then each event.</summary>
    protected abstract void InstallBindings();

    protected IEventBinder BindController<TController>()
        where TController : class, IWindowController
    {
        ControllerType = typeof(TController);
        _bindController = static (bind, contracts) => bind.Single<TController>().As([.. contracts]);
        _bindTransient = static (builder, install) => builder.Register(context =>
        {
            var scene = context.Resolve<ILifetimeScope>();
            var own = scene.BeginLifetimeScope(sub => install(new Bindings(sub)));
            scene.Disposer.AddInstanceForDisposal(own);
            return own.Resolve<TController>();
        }).InstancePerDependency().ExternallyOwned();
        return this;
    }

    private void InstallSubContainer(Bindings bind, IWindowView windowView)
    {
        var heard = ControllerType.GetInterfaces().Where(contract =>
            contract is { Name: nameof(EventHub<NoEvent>.ISubscribed), IsGenericType: true }
            && _events.Exists(e => e.Type == contract.GenericTypeArguments[0]));
        _bindController!(bind, heard);
        ((ScenarioViewPoolObject)windowView).BindInstance(bind);
        foreach (var (_, bindEvent) in _events)
        {
            bindEvent(bind);
        }
    }

    private sealed class NoEvent : EventHub<NoEvent>;

    /// <summary>The logic of a window.</summary>
    public abstract class Controller<TView>(TView view, IWindowHandler windowHandler) : IWindowController
        where TView : ScenarioViewPoolObject, IWindowView
    {
        private readonly List<Action> _untilClosed = [];

        public event Action<IWindowController>? Closed;

        public IWindowHandler WindowHandler { get; } = windowHandler;

        public WindowType Type { get; } = view.Type;

        IWindowView IWindowController.View => ConcreteView;

        protected TView ConcreteView { get; } = view;

        public virtual void Init()
        {
        }

        public virtual void Open(object? openData)
        {
        }

        public virtual void OnClose()
        {
        }

        public virtual void Block()
        {
        }

        public virtual void Unblock()
        {
        }

        public virtual void Close()
        {
            ConcreteView.Push();
            Closed?.Invoke(this);
        }

        void IWindowController.OnClose()
        {
            _untilClosed.ForEach(static end => end());
            _untilClosed.Clear();
            OnClose();
        }

        /// <summary>Keeps something, such as a pause, until the window closes, for whatever reason.</summary>
        protected void UntilClosed(IDisposable held) => _untilClosed.Add(held.Dispose);

        /// <summary>Listens from now on until the window closes.</summary>
        protected void Hear(Signal signal, Action call)
        {
            signal += call;
            _untilClosed.Add(() => signal -= call);
        }

        /// <inheritdoc cref="Hear(Signal, Action)"/>
        protected void Hear<T>(Signal<T> signal, Action<T> call)
        {
            signal += call;
            _untilClosed.Add(() => signal -= call);
        }
    }

    /// <summary>The picture of a window: the root of its elements, as large as the screen.</summary>
    public abstract class View<TContractor> : ScenarioViewPoolObject, IWindowView
        where TContractor : Contractor, new()
    {
        public virtual IReadOnlyList<WindowAttribute> Attributes => [];

        public virtual int OrderRange => 1;

        protected WindowInfrastructure Infrastructure { get; private set; } = null!;

        protected Tweener Tweens => Infrastructure.Tweens;

        public (WindowType Type, Type Controller) Install(Bindings bind)
        {
            var contractor = new TContractor();
            contractor.Install(bind, this);
            return (Type, contractor.ControllerType);
        }

        public void SetData(WindowInfrastructure windowInfrastructure)
        {
            Infrastructure = windowInfrastructure;
            Anchor = Anchor.Fill;
            // Nothing behind a modal window can be clicked, wherever the player clicks.
            Solid = this.Has(WindowAttribute.Modal);
        }

        public abstract void Initialize();

        public virtual bool TakesKeys => this.Has(WindowAttribute.Modal);

        public virtual void Block() => Canvas!.TakesKeys = false;

        public virtual void Unblock() => Canvas!.TakesKeys = TakesKeys;
    }
}
