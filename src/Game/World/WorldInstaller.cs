using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>What is known of the levels wherever the player is.</summary>
public sealed class WorldInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<LockDataProvider>().As<IStoryProgress>();
        bind.Saved<Level3ProgressDataHolder>();
        bind.Saved<SaveComponentDataHolder>().As<IStoryProgress>();
    }
}
