using Engine;
using GoldenApples.App.Composition;
using GoldenApples.App.Scenes;

namespace GoldenApples.Scenes;

/// <summary>What the player sees while a level is made ready.</summary>
public sealed class LoadScene(Context app) : GameScene(app)
{
    protected override IInstaller Furnish(Scene scene) => new LoadInstaller();
}

public sealed class LoadInstaller : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.Single<LoadingController>();
}

/// <summary>Loads the chosen level and lets it in when it is ready.</summary>
public sealed class LoadingController(Scene scene, Waits waits, SceneController sceneController) : IInitializable
{
    public void Initialize() => scene.Run(async cancel =>
    {
        var load = sceneController.LoadLevelToLoad();
        load.AllowActivation = false;
        await waits.Until(() => load.IsReady, cancel);
        load.AllowActivation = true;
    });
}
