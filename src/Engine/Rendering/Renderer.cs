using System.Numerics;
using Engine.Windowing;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws the run's <see cref="Stage"/> into the window. Added last, so that it sees everything in its place.</summary>
public sealed class Renderer : Module
{
    private readonly Runtime _runtime;
    private readonly GameWindow _window;
    private readonly Stage _stage;
    private readonly CardStore _card = new();
    private readonly FlatPainter _flat;
    private readonly WorldPainter _world;
    private readonly List<Camera> _cameras = [];
    private int _pictures;

    public Renderer(Runtime runtime, GameWindow window)
    {
        _runtime = runtime;
        _window = window;
        _stage = runtime.Single<Stage>();
        _flat = new FlatPainter(runtime, _card);
        _world = new WorldPainter(runtime, _card);
        _stage.ScreenSize = new Vector2(window.Width, window.Height);
    }

    public override void BeforeFrame() => _stage.ScreenSize = new Vector2(_window.Width, _window.Height);

    public override void Present()
    {
        if (!_window.IsMinimized)
        {
            Draw();
            _card.Sweep();
        }

        _window.Show();
    }

    /// <summary>Writes the picture shown last to a PNG file; false if that fails.</summary>
    public bool Shoot(string path) => Screenshot.Write(path, _window.Width, _window.Height);

    public override void Dispose()
    {
        _flat.Dispose();
        _world.Dispose();
        _card.Dispose();
        base.Dispose();
    }

    private void Draw()
    {
        Rlgl.Viewport(0, 0, _window.Width, _window.Height);
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(20, 24, 32, 255);
        Rlgl.ClearScreenBuffers();
        _cameras.Clear();
        _cameras.AddRange(_stage.Cameras);
        foreach (var camera in _cameras)
        {
            if (camera.Target is null)
            {
                Draw(camera);
            }
        }

        foreach (var overlay in _stage.Overlays)
        {
            _flat.Draw(overlay, _window.Width, _window.Height);
        }
    }

    private void Draw(Camera camera)
    {
        var air = _stage.Atmosphere;
        var horizon = air.Horizon;
        _world.DrawSolid(camera, new PictureFacts
        {
            Number = ++_pictures,
            ViewProjection = camera.View * camera.Projection,
            Eye = new Vector4(camera.Object.Position, (float)(_runtime.Clock.Game % 1000)),
            Air = new Vector4(air.FogDistance > 0 ? 1 / air.FogDistance : 0, 0, air.Exposure, 0),
            Haze = new Vector3(horizon.R, horizon.G, horizon.B),
            Night = new Vector4(air.IsNight ? 1 : 0, 0, 0, 0),
            SkyLight = air.SkyLight,
        });
        _world.DrawSeenThrough();
    }
}
