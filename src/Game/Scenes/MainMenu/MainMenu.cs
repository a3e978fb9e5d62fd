/*
 * Puts the menu scene together: Furnish creates the object that carries the AsyncProcessor, and
 * the installer binds that same instance for the scene's services.
 */
using Engine;
using GoldenApples.App.Composition;
using GoldenApples.App.Scenes;

namespace GoldenApples.Scenes;

public sealed class MainMenu(Context app) : GameScene(app)
{
    protected override IInstaller Furnish(Scene scene) =>
        new MainMenuInstaller(scene.Create(nameof(AsyncProcessor)).Add(new AsyncProcessor()));
}

public sealed class MainMenuInstaller(AsyncProcessor asyncProcessor) : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.Instance(asyncProcessor);
}
