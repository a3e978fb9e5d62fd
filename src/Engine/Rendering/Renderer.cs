/*
 * Turns the Stage into a picture once a frame, in Present. Cameras with a texture are drawn first,
 * so that the window's picture can show their results; the others share one world target, which
 * FinishPainter brings to the window, and flat overlays come last. Each camera runs through the
 * same private Draw, which collects, draws shadows, then solid things, sky, see-through things,
 * flats and sparks. The painters share one CardStore and read the Stage, whose Atmosphere is
 * swapped while a texture camera draws.
 */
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
    private readonly SparkPainter _sparks;
    private readonly FinishPainter _finish;
    private readonly List<Camera> _cameras = [];
    private readonly Pupil _pupil = new();
    private float _pupilWidth = 1;
    /// <summary>
    /// Goes up with each camera drawn, not each frame, so that PictureFacts of different cameras
    /// differ in Number.
    /// </summary>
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
        _sparks = new SparkPainter(runtime, _card);
        _finish = new FinishPainter(runtime);
        // Without this, Particles keep their time but make no particles.
        _stage.IsSeen = true;
        _stage.ScreenSize = new Vector2(window.Width, window.Height);
    }

    /// <summary>False leaves the window as it is, for runs in which only some frames are looked at.</summary>
    public bool Draws { get; set; } = true;

    /// <summary>What the last picture took to draw.</summary>
    public DrawnCount Drawn => _card.Drawn;

    public override void BeforeFrame() => _stage.ScreenSize = new Vector2(_window.Width, _window.Height);

    public override void Present()
    {
        if (!Draws)
        {
            return;
        }

        if (_runtime.Scenes.IsLoading)
        {
            _runtime.Single<ShaderStock>().PrepareOne(_runtime);
        }

        // A minimized window skips the drawing, but Show is still called.
        if (!_window.IsMinimized)
        {
            Draw();
            _card.Sweep();
        }

        _window.Show();
    }

    /// <summary>Writes the present picture to a PNG file; false if that fails.</summary>
    public bool Shoot(string path)
    {
        // What was shown before is gone from the card.
        Draw();
        // Read before Show, straight after drawing. This works with Draws set to false too, as
        // Present isn't involved.
        return Screenshot.Write(path, _window.Width, _window.Height);
    }

    public override void Dispose()
    {
        _flat.Dispose();
        _world.Dispose();
        _shadows.Dispose();
        _sky.Dispose();
        _sparks.Dispose();
        _finish.Dispose();
        _runtime.Single<ShaderStock>().Dispose();
        // Goes after the painters that were built with it.
        _card.Dispose();
        base.Dispose();
    }

    private void Draw()
    {
        _card.BeginPicture();
        _cameras.Clear();
        // A sorted copy leaves the Stage's own list alone and stays the same while cameras are
        // switched off below. The sort isn't stable, so cameras of equal Order may come in either
        // order.
        _cameras.AddRange(_stage.Cameras);
        _cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in _cameras)
        {
            if (camera.Target is { } texture)
            {
                var around = _stage.Atmosphere;
                // Draw reads the air from the Stage, so a camera's own is put there for its
                // picture, and the shared one must be back before the next camera falls back on
                // it.
                _stage.Atmosphere = camera.Atmosphere ?? around;
                Draw(camera, texture.Canvas(_card), flipped: true);
                // A camera with Once set draws a single picture and then rests until it is enabled
                // again.
                camera.Enabled = !camera.Once;
                _stage.Atmosphere = around;
                if (texture.Overlay is { } overlay)
                {
                    _flat.Draw(overlay, texture.Width, texture.Height, upright: false);
                }
            }
        }

        // Scale applies to the world alone: 1920 wide at 0.5 gives 960. At least one pixel is
        // kept, since a tiny window would round down to 0.
        var quality = _stage.Quality;
        var world = _finish.Begin(
            Math.Max(1, (int)(_window.Width * quality.Scale)), Math.Max(1, (int)(_window.Height * quality.Scale)), quality.SmoothEdges);
        // Follow moves on by the frame's time at each call, so it is called once here and not for
        // each camera. Without a main camera the factor is a neutral 1.
        _pupilWidth = _stage.MainCamera is { } main ? _pupil.Follow(_stage, main, _runtime.Clock.RealFrameSeconds) : 1;
        var shown = false;
        foreach (var camera in _cameras)
        {
            if (camera.Target is null)
            {
                Draw(camera, world, flipped: false);
                shown = true;
            }
        }

        if (shown)
        {
            // The remainder is taken before the cast because a float gets coarse as it grows: at a
            // million seconds its steps are 0.06 s.
            _finish.End(_stage, (float)(_runtime.Clock.Real % 1000), _window.Width, _window.Height);
        }
        else
        {
            // Nothing brings a picture to the window here, so it is bound and blackened by hand
            // before the overlays are drawn.
            Rlgl.DisableFramebuffer();
            Rlgl.Viewport(0, 0, _window.Width, _window.Height);
            Clear(Color.Black);
        }

        foreach (var overlay in _stage.Overlays)
        {
            _flat.Draw(overlay, _window.Width, _window.Height);
        }
    }

    private void Draw(Camera camera, RenderTarget target, bool flipped)
    {
        var air = _stage.Atmosphere;
        var horizon = air.Horizon;
        var projection = camera.View * camera.Projection;
        // Maps and previews are clear of fog.
        var hazy = air.FogDistance > 0 && camera is { Background: null, FlatHeight: null };
        // Air.X is the inverse of the fog distance, 0.005 for 200 m, and 0 means none, which also
        // avoids dividing by zero. Pictures for textures are mirrored top to bottom and leave out
        // the pupil, which follows the main camera.
        var facts = new PictureFacts
        {
            Number = ++_pictures,
            ViewProjection = flipped ? projection * Matrix4x4.CreateScale(1, -1, 1) : projection,
            Eye = new Vector4(camera.Object.Position, (float)(_runtime.Clock.Game % 1000)),
            Air = new Vector4(hazy ? 1 / air.FogDistance : 0, 0, air.Exposure * (flipped ? 1 : _pupilWidth), 0),
            Haze = new Vector3(horizon.R, horizon.G, horizon.B),
            Night = new Vector4(air.IsNight && air.HasPower ? 1 : 0, flipped ? 1 : 0, 0, 0),
            SkyLight = air.SkyLight,
            Flipped = flipped,
        };
        // Must come before the shadows, which are handed what it found hidden.
        _world.Collect(camera, facts);
        var shadowed = _stage.Quality.Shadows && camera is { FlatHeight: null, OverOthers: false }
            && _shadows.Draw(camera, LayersOver(camera), new Frustum(facts.ViewProjection), _world.Hidden);
        // Bound after the shadow pass, so that its own target and viewport are set whatever that
        // pass used.
        target.Bind();
        // Clearing obeys the write masks, so depth writes must be on. For a camera over others
        // colour is masked out: just the depth is cleared, and its things land on top of the
        // picture already there.
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(!camera.OverOthers, !camera.OverOthers, !camera.OverOthers, !camera.OverOthers);
        Clear(camera.Background ?? horizon.WithAlpha(flipped ? 1 : 0));
        Rlgl.ColorMask(true, true, true, true);
        _world.DrawSolid(shadowed);
        if (camera is { Background: null, OverOthers: false, FlatHeight: null })
        {
            _sky.Draw(camera, air, facts);
        }

        _world.DrawOutlines(target);
        _world.DrawSeenThrough();
        // Flats and sparks are tested against depth but don't write it, so they can't hide one
        // another; what is drawn later lies on top.
        Rlgl.DisableDepthMask();
        foreach (var view in _stage.Flats)
        {
            if ((camera.LayerMask & (1u << view.Object.Layer)) != 0)
            {
                DrawFlat(view, camera, facts);
            }
        }

        _sparks.Draw(camera, facts.ViewProjection, facts.Covers);
        Rlgl.EnableDepthMask();
        GlState.Cull(front: false);
    }

    /// <summary>What a camera sees, and what others draw over its picture.</summary>
    private uint LayersOver(Camera camera)
    {
        var layers = camera.LayerMask;
        foreach (var other in _cameras)
        {
            // Cameras over this one in the same target add their layers, so that their things
            // throw shadows into this picture too.
            layers |= other.OverOthers && other.Target == camera.Target ? other.LayerMask : 0;
        }

        return layers;
    }

    private void DrawFlat(FlatView view, Camera camera, in PictureFacts facts)
    {
        if (view.InFront)
        {
            Rlgl.DisableDepthTest();
        }

        _flat.Draw(view.List, view.Place(camera.Object) * facts.ViewProjection, facts.Covers);
        Rlgl.EnableDepthTest();
    }

    private static void Clear(Color color)
    {
        // Adding 0.5 rounds to the nearest step: 0.5 becomes 128, and values above 1 end at 255.
        Rlgl.ClearColor(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        Rlgl.ClearScreenBuffers();

        static byte Byte(float value) => (byte)((Math.Clamp(value, 0, 1) * 255) + 0.5f);
    }
}
