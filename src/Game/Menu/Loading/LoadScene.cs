/*
 * Sets up the loading scene: its window, the controller that opens it, and the kind of level load
 * that fits what is being played. The scene only decides between mission and story; the installer
 * binds the matching load under one interface, so the window needn't know which it has.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>What the player sees while a level is made ready.</summary>
public sealed class LoadScene(Context app) : GameScene(app)
{
    private readonly SceneController _scenes = app.Resolve<SceneController>();

    /// <summary>
    /// Nothing being played counts as story, because the pattern fails on null as well.
    /// </summary>
    protected override IInstaller Furnish(Scene scene) => new LoadInstaller(_scenes.Playing is { Mission: not null });
}

public sealed class LoadInstaller(bool isMission) : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Install(new SceneWindows(new LoadingWindowView()));
        bind.Single<LoadingController>();
        if (isMission)
        {
            bind.Single<MissionLevelLoad>().As<ILevelLoad>();
        }
        else
        {
            bind.Single<StoryLevelLoad>().As<ILevelLoad>();
        }
    }
}

public sealed class LoadingController(IWindowHandler windowHandler, IAdvertisementHandler ads) : IInitializable, IDisposable
{
    public void Initialize()
    {
        ads.ShowBanner(AdPlacement.scene_load);
        // The default value means a real load with no callback. The banner asked for above is
        // hidden again on disposal.
        windowHandler.OpenWindow(WindowType.LoadingWindow, default(LoadingWindowOpenData));
    }

    public void Dispose() => ads.HideBanner();
}
