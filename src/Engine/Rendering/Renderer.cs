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
    private readonly ShadowPainter _shadows;
    private readonly WorldPainter _world;
    private readonly SkyPainter _sky;
    private readonly FinishPainter _finish;
    private readonly List<Camera> _cameras = [];
    private int _pictures;

    public Renderer(Runtime runtime, GameWindow window)
    {
        _runtime = runtime;
        _window = window;
        _stage = runtime.Single<Stage>();
        _flat = new FlatPainter(runtime, _card);
        _shadows = new ShadowPainter(runtime, _card);
        _world = new WorldPainter(runtime, _card, _shadows);
        _sky = new SkyPainter(runtime, _card);
        _finish = new FinishPainter(runtime);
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
        _shadows.Dispose();
        _sky.Dispose();
        _finish.Dispose();
        _card.Dispose();
        base.Dispose();
    }

    private void Draw()
    {
        var quality = _stage.Quality;
        _cameras.Clear();
        _cameras.AddRange(_stage.Cameras);
        var world = _finish.Begin(
            Math.Max(1, (int)(_window.Width * quality.Scale)), Math.Max(1, (int)(_window.Height * quality.Scale)));
        var shown = false;
        foreach (var camera in _cameras)
        {
            if (camera.Target is null)
            {
                Draw(camera, world, coveredAlpha: 0);
                shown = true;
            }
        }

        if (shown)
        {
            _finish.End(quality, _window.Width, _window.Height);
        }
        else
        {
            Rlgl.DisableFramebuffer();
            Rlgl.Viewport(0, 0, _window.Width, _window.Height);
            Rlgl.ClearColor(0, 0, 0, 255);
            Rlgl.ClearScreenBuffers();
        }

        foreach (var overlay in _stage.Overlays)
        {
            _flat.Draw(overlay, _window.Width, _window.Height);
        }
    }

    private void Draw(Camera camera, RenderTarget target, float coveredAlpha)
    {
        var shadowed = _stage.Quality.Shadows && camera.FlatHeight is null && _shadows.Draw(camera);
        target.Bind();
        Rlgl.EnableDepthMask();
        if (!camera.OverOthers)
        {
            Clear(camera.Background ?? _stage.Atmosphere.Horizon.WithAlpha(coveredAlpha));
        }

        var air = _stage.Atmosphere;
        var horizon = air.Horizon;
        _world.DrawSolid(camera, new PictureFacts
        {
            Number = ++_pictures,
            ViewProjection = camera.View * camera.Projection,
            Eye = new Vector4(camera.Object.Position, (float)(_runtime.Clock.Game % 1000)),
            Air = new Vector4(air.FogDistance > 0 ? 1 / air.FogDistance : 0, 0, air.Exposure, 0),
            Haze = new Vector3(horizon.R, horizon.G, horizon.B),
            Night = new Vector4(air.IsNight ? 1 : 0, coveredAlpha, 0, 0),
            SkyLight = air.SkyLight,
        }, shadowed);
        if (camera is { Background: null, OverOthers: false, FlatHeight: null })
        {
            _sky.Draw(camera, air, coveredAlpha);
        }

        _world.DrawSeenThrough();
    }

    private static void Clear(Color color)
    {
        Rlgl.ClearColor(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        Rlgl.ClearScreenBuffers();

        static byte Byte(float value) => (byte)((Math.Clamp(value, 0, 1) * 255) + 0.5f);
    }
}
