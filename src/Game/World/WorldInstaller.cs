using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.World;

/// <summary>What is known of the levels wherever the player is.</summary>
public sealed class WorldInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.SavedStory<LockDataProvider>();
        bind.SavedStory<SaveComponentDataHolder>();
        bind.SavedStory<Level3ProgressDataHolder>();
        bind.SavedStory<EnergyCellDataHolder>();
    }
}
