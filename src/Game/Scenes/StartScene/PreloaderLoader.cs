using Engine;
using GoldenApples.App;
using GoldenApples.App.Composition;
using GoldenApples.App.Scenes;

namespace GoldenApples.Scenes;

/// <summary>Leads from the start to the menu, or straight into the level that the command line names.</summary>
public sealed class PreloaderLoader(Scene scene, StartUp startUp, SceneController sceneController, GameVariant variant, LaunchOptions launch)
    : IInitializable
{
    public void Initialize() => scene.Run(async cancel =>
    {
        await startUp.Run(cancel);
        if (launch.TakeLevel() is { } level)
        {
            sceneController.LoadLoadingScene(level);
        }
        else if (variant == GameVariant.Story)
        {
            sceneController.LoadMainMenu();
        }
        else
        {
            sceneController.LoadMissionsMainMenu();
        }
    });
}
