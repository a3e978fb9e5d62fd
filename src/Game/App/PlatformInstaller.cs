/*
 * Binds what the engine runtime already owns, then the services that rest on it, such as settings,
 * display, language and windows. GameHost puts this installer first in the Context of each game it
 * begins, ahead of the project's installers. The runtime outlives a game while the bindings are
 * made anew, so instances come from the runtime and the rest is left to the container.
 */
using Engine;
using Engine.Audio;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.App;

/// <summary>What both games stand on: the engine, this machine and its folders.</summary>
public sealed class PlatformInstaller(Runtime runtime, GameVariant variant, string dataFolder, ServiceAddresses? services = null) : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Instance(runtime);
        bind.Instance(runtime.Log);
        bind.Instance(runtime.Clock);
        bind.Instance(runtime.Waits);
        bind.Instance(runtime.Random);
        bind.Instance(runtime.Assets);
        bind.Instance(runtime.Preferences);
        bind.Instance(runtime.Layers);
        bind.Instance(runtime.Input);
        bind.Instance(runtime.Scenes);
        // A second game begins on the same runtime, so a module that is there is used again.
        // GameHost adds the Tweener and the CanvasSet itself; Speakers may be missing, and are
        // then made without an output.
        bind.Instance(runtime.Find<Tweener>() ?? runtime.Use(new Tweener(runtime)));
        bind.Instance(runtime.Find<CanvasSet>() ?? runtime.Use(new CanvasSet(runtime)));
        bind.Instance(runtime.Find<Speakers>() ?? runtime.Use(new Speakers(runtime)));
        bind.Instance(variant);
        bind.Instance(Roots());
        bind.Instance(services ?? ServiceAddresses.Read(runtime.Assets, runtime.Log));
        bind.Instance(GlobalHost());
        bind.Single<DeviceId>();
        bind.Single<RemoteConfig>().As<IRemoteConfig>();
        bind.Single<Notices>();
        bind.Single<TimeManager>();
        bind.Single<Localization>();
        bind.Single<Links>();
        bind.Single<ScreenShotMaker>();
        bind.Single<DisplaySettings>();
        bind.Saved<SettingsHolder>();
        bind.Single<ResolutionManager>();
        bind.Single<PrivacyPolicyDataHolder>();
        bind.Single<WindowHandlerGlobal>().As<IWindowHandler>();
    }

    /// <summary>
    /// Saves lie in a folder per game: with data folder D and variant name N they go to D/N, while
    /// the log goes to D/log for both. BaseDirectory ends with a separator, which is trimmed here.
    /// </summary>
    private StorageRoots Roots() => new(
        Persistent: Path.Combine(dataFolder, variant.Name),
        Cash: Path.Combine(Path.GetTempPath(), "GoldenApples"),
        Streaming: runtime.Assets.Folder,
        Application: AppContext.BaseDirectory.TrimEnd(Path.DirectorySeparatorChar),
        Console: Path.Combine(dataFolder, "log"));

    /// <summary>
    /// The processor is a component and needs a scene object to live on, so one is created in Kept
    /// each time a game's services are installed.
    /// </summary>
    private GlobalAsyncProcessor GlobalHost() =>
        runtime.Scenes.Kept.Create(nameof(GlobalAsyncProcessor)).Add(new GlobalAsyncProcessor());
}
