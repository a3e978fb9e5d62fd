using Engine.Windowing;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws the run's <see cref="Stage"/> into the window. Added last, so that it sees everything in its place.</summary>
public sealed class Renderer : Module
{
    private readonly GameWindow _window;
    private readonly Stage _stage;
    private readonly TextureStore _textures = new();
    private readonly FlatPainter _flat;

    public Renderer(Runtime runtime, GameWindow window)
    {
        _window = window;
        _stage = runtime.Single<Stage>();
        _flat = new FlatPainter(runtime, _textures);
    }

    public override void Present()
    {
        if (!_window.IsMinimized)
        {
            Rlgl.Viewport(0, 0, _window.Width, _window.Height);
            Rlgl.ClearColor(20, 24, 32, 255);
            Rlgl.ClearScreenBuffers();
            foreach (var overlay in _stage.Overlays)
            {
                _flat.Draw(overlay, _window.Width, _window.Height);
            }

            _textures.Sweep();
        }

        _window.Show();
    }

    /// <summary>Writes the picture shown last to a PNG file; false if that fails.</summary>
    public bool Shoot(string path) => Screenshot.Write(path, _window.Width, _window.Height);

    public override void Dispose()
    {
        _flat.Dispose();
        _textures.Dispose();
        base.Dispose();
    }
}
