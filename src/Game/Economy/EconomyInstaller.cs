using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Economy;

/// <summary>What both games pay with.</summary>
public sealed class EconomyInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<ProtectedDataHolder>();
        bind.Saved<PremiumHolder>();
        bind.Single<ApplesProvider>().As<IApplesProvider>();
    }
}
