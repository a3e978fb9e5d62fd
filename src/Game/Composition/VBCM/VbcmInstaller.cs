namespace GoldenApples.Composition.VBCM;

public sealed class VbcmInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<BinderVbcm>().As<IBinderVbcm>();
        bind.Single<ControllerVbcm>().As<IControllerVbcm>();
        bind.Single<Validator>().As<IValidator>();
    }
}

public static class HubBindings
{
    /// <summary>The hub of a view, made on first use and joined by everyone bound under its contracts.</summary>
    public static void Hub<TEventHub>(this Bindings bind)
        where TEventHub : EventHubBase<TEventHub> =>
        bind.Single<TEventHub>().Registration.OnActivated(made => made.Context.Inject(made.Instance));
}
