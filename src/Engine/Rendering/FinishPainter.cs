/*
 * Lends out a target for the world and then draws that picture to the window through a last
 * shader. Begin must come first in a frame, because End reads the targets and the choice of
 * smoothing that Begin left in the fields. End copies the multisampled picture into the plain one
 * if needed, makes the glow in two passes at a quarter of the size, and puts both together.
 * Shaders load at their first use and stay until Dispose.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Turns the world's picture into the screen's: glow, smooth edges, another size.</summary>
internal sealed class FinishPainter(Runtime runtime) : IDisposable
{
    private const int GlowFraction = 4;

    private readonly uint _array = Rlgl.LoadVertexArray();
    /// <summary>
    /// One slot for each combination of the four switches in Finish.
    /// </summary>
    private readonly ShaderProgram?[] _finish = new ShaderProgram?[16];
    private ShaderProgram? _gather;
    private RenderTarget? _samples;
    private RenderTarget? _world;
    private RenderTarget? _glowAcross;
    private RenderTarget? _glow;
    private bool _isSampled;

    /// <summary>The target to draw the world into, as large as asked for.</summary>
    public RenderTarget Begin(int width, int height, bool smooth)
    {
        // Targets live on from frame to frame and are remade together only when the size changes,
        // so the glow always fits the world's picture.
        if (_world is null || _world.Width != width || _world.Height != height)
        {
            _world?.Dispose();
            _samples?.Dispose();
            _glowAcross?.Dispose();
            _glow?.Dispose();
            _world = new RenderTarget(width, height);
            _samples = RenderTarget.WithSamples(width, height);
            // A world of 1920 by 1080 gets a glow of 480 by 270; the lower limit of 1 keeps tiny
            // pictures from asking for an empty target.
            var (w, h) = (Math.Max(1, width / GlowFraction), Math.Max(1, height / GlowFraction));
            _glowAcross = new RenderTarget(w, h, depth: false);
            _glow = new RenderTarget(w, h, depth: false);
        }

        // Without a multisampled target the plain one is used, and End may then smooth edges in
        // the shader instead.
        _isSampled = smooth && _samples is not null;
        return _isSampled ? _samples! : _world;
    }

    public void End(Stage stage, float time, int width, int height)
    {
        var quality = stage.Quality;
        if (_isSampled)
        {
            // The passes below read only the plain target, so the samples have to be merged into
            // it first.
            _samples!.CopyTo(_world!);
        }

        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_array);
        if (quality.Glow)
        {
            _gather ??= ShaderProgram.Load(runtime, "screen.vert", "bloom.frag");
            _gather.Use();
            // The first pass steps sideways by one pixel of the glow, the second downwards from
            // the first's result, so neither reads the target it writes.
            Gather(_world!, _glowAcross!, new Vector4(1f / _glow!.Width, 0, 1, 0));
            Gather(_glowAcross!, _glow, new Vector4(0, 1f / _glow.Height, 0, 0));
        }

        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        var wobbles = stage.Wobble > 0;
        var isSame = !wobbles && _world!.Width == width && _world.Height == height;
        // Edges already smoothed by multisampling aren't smoothed again in the shader.
        var shader = Finish(quality.SmoothEdges && !_isSampled, quality.Glow, wobbles, isSame);
        shader.Use();
        ShaderProgram.Set(shader["pixel"], new Vector4(1f / _world!.Width, 1f / _world.Height, quality.DarkCorners, quality.Saturation));
        var mood = stage.Atmosphere.Mood;
        ShaderProgram.Set(shader["mood"], new Vector4(mood.R, mood.G, mood.B, mood.A));
        ShaderProgram.Set(shader["wobble"], new Vector2(stage.Wobble, time));
        if (quality.Glow)
        {
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(_glow!.ColorId);
        }

        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_world.ColorId);
        Rlgl.DrawVertexArray(0, 3);
        // Clearing depth needs the mask, so it is turned on again for the next frame. The depth
        // test, blending and culling stay off.
        Rlgl.EnableDepthMask();
    }

    public void Dispose()
    {
        _samples?.Dispose();
        _world?.Dispose();
        _glowAcross?.Dispose();
        _glow?.Dispose();
        _gather?.Dispose();
        foreach (var shader in _finish)
        {
            shader?.Dispose();
        }

        Rlgl.UnloadVertexArray(_array);
    }

    private void Gather(RenderTarget from, RenderTarget to, Vector4 stride)
    {
        to.Bind();
        ShaderProgram.Set(_gather!["stride"], stride);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.ColorId);
        Rlgl.DrawVertexArray(0, 3);
    }

    private ShaderProgram Finish(bool smooth, bool glow, bool wobbles, bool isSame)
    {
        // The switches are bits of the index: glow at an unchanged size gives 2 + 8 = 10.
        ref var shader = ref _finish[(smooth ? 1 : 0) + (glow ? 2 : 0) + (wobbles ? 4 : 0) + (isSame ? 8 : 0)];
        if (shader is null)
        {
            (string Name, bool IsOn)[] switches = [("SMOOTH", smooth), ("BLOOM", glow), ("WOBBLE", wobbles), ("SAME", isSame)];
            shader = ShaderProgram.Load(runtime, "screen.vert", "finish.frag", [.. switches.Where(s => s.IsOn).Select(s => s.Name)]);
            shader.Use();
            // A program remembers its uniforms, so pointing the glow at texture slot 1 once is
            // enough.
            ShaderProgram.Set(shader["glow"], 1);
        }

        return shader;
    }
}
