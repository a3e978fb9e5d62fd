/*
 * Puts together what the first scene needs. PreloaderLoader opens the preloader, whose controller
 * runs StartUp and then the queued popups, each listed here with the condition for showing it.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The first scene of a run: it makes everything ready for the menu.</summary>
public sealed class StartScene(Context app) : GameScene(app)
{
    protected override IInstaller Furnish(Scene scene) => new StartInstaller();
}

public sealed class StartInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Install(new SceneWindows(new PreloaderView(), new PrivacyPolicyView(), new RequirementsView())
        {
            Popups =
            [
                new(WindowType.PrivacyPolicy, WindowQueueCondition.PrivacyPolicyToShow),
                new(WindowType.Requirements, WindowQueueCondition.DeviceSuitability),
                new(WindowType.ErrorPopup, WindowQueueCondition.NoFreeSpace),
            ],
        });
        // StartUp takes the DataMigrationHandler that this installer binds, so the two belong
        // together.
        bind.Install(new DataMigrationInstaller());
        bind.Single<StartUp>();
        bind.Single<PreloaderLoader>();
    }
}
