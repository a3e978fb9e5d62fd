using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.App;

/// <summary>
/// Runs one of the two games at a time. Going over to the other ends every service of the first, its saves written, before
/// the second begins.
/// </summary>
public sealed class GameHost : Module, IGameSwitch
{
    private readonly Runtime _runtime;
    private readonly string _dataFolder;
    private readonly LaunchOptions _launch;
    private Context? _app;
    private ILocalDataWriter? _saves;
    private GameVariant? _next;

    public GameHost(Runtime runtime, string dataFolder, LaunchOptions? launch = null)
    {
        _runtime = runtime;
        _dataFolder = dataFolder;
        _launch = launch ?? new LaunchOptions();
        _ = runtime.Find<Tweener>() ?? runtime.Use(new Tweener(runtime));
        _ = runtime.Find<CanvasSet>() ?? runtime.Use(new CanvasSet(runtime));
        foreach (var (name, make) in GameScenes.All)
        {
            runtime.Scenes.Register(name, () => make(App));
        }
    }

    /// <summary>The services of the game that runs.</summary>
    public Context App => _app ?? throw new InvalidOperationException("No game runs yet");

    /// <summary>Begins a game at the next frame, in place of the one that runs.</summary>
    public void Start(GameVariant variant) => _next = variant;

    public override void BeforeFrame()
    {
        if (_next is { } variant)
        {
            _next = null;
            End();
            Begin(variant);
        }

        _app?.Tick(_runtime);
        _saves?.EndFrame();
    }

    public override void Dispose()
    {
        End();
        base.Dispose();
    }

    private void Begin(GameVariant variant)
    {
        _app = new Context(
            new PlatformInstaller(_runtime, variant, _dataFolder, _launch.Services),
            variant == GameVariant.Story ? new MurkwellProjectInstaller() : new MissionsProjectInstaller(),
            new HostInstaller(this, _launch));
        _saves = _app.Resolve<ILocalDataWriter>();
        _app.Initialize(_runtime);
        _runtime.Scenes.Load(variant.FirstScene);
    }

    private void End()
    {
        _runtime.Scenes.UnloadAll();
        _app?.Dispose();
        (_app, _saves) = (null, null);
    }

    private sealed class HostInstaller(GameHost host, LaunchOptions launch) : IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Instance(host).As<IGameSwitch>();
            bind.Instance(launch);
        }
    }
}
