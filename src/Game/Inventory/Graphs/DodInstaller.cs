using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Graphs for a scene. Their files are read when the first unit is created.</summary>
public sealed class DodInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<ProcessorFactory>().As<ProcessorFactoryBase>();
        bind.Single<DodUnitFactory>();
        bind.Single<DodIdFactory>().With(int.MinValue);
        bind.Single<DodConfigHolder>();
        bind.Single<DodUnitsHolder>();
        bind.Single<ViewPool>();
    }
}
