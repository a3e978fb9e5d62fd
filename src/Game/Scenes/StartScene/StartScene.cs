using Engine;
using GoldenApples.App.Composition;
using GoldenApples.App.Scenes;

namespace GoldenApples.Scenes;

/// <summary>The first scene of a run: it makes everything ready for the menu.</summary>
public sealed class StartScene(Context app) : GameScene(app)
{
    protected override IInstaller Furnish(Scene scene) => new StartInstaller();
}

public sealed class StartInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<StartUp>();
        bind.Single<PreloaderLoader>();
    }
}
