using Engine;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using Engine.Windowing;
using GoldenApples.Config;
using GoldenApples.Settings;

namespace GoldenApples.App;

/// <summary>One run of the game with all its systems, in a window or without one.</summary>
public sealed class GameRun : IDisposable
{
    /// <param name="window">Null for a run that is neither seen nor heard, and the same in everything else.</param>
    /// <exception cref="NoWindowException">There is no screen.</exception>
    public GameRun(RuntimeOptions options, string dataFolder, WindowOptions? window, LaunchOptions? launch = null)
    {
        Runtime = new Runtime(options);
        var screen = window is null ? null : Runtime.Use(new GameWindow(Runtime, DisplaySettings.Restore(Runtime.Preferences, window)));
        Runtime.Use(new NavWorld(Runtime, Runtime.Use(new PhysicsWorld(Runtime))));
        Runtime.Use(new Tweener(Runtime));
        Runtime.Use(new Speakers(Runtime, window is null ? null : new RaylibOutput(Runtime.Log)));
        Runtime.Use(new CanvasSet(Runtime));
        Host = Runtime.Use(new GameHost(Runtime, dataFolder, launch));
        Renderer = screen is null ? null : Runtime.Use(new Renderer(Runtime, screen));
    }

    public Runtime Runtime { get; }

    public GameHost Host { get; }

    public Renderer? Renderer { get; }

    public void Dispose() => Runtime.Dispose();
}
