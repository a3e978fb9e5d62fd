using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>
/// Draws what moves as the sun sees it, into a small blurred map around the viewer. Fixed ground looks its shadows up
/// there; its own are baked.
/// </summary>
internal sealed class ShadowPainter(Runtime runtime, CardStore card) : IDisposable
{
    private const int Size = 1024;

    // Eight bits would tell depths only to a hand's breadth.
    private const PixelFormat Fine = PixelFormat.UncompressedR16G16B16A16;

    // Pixels around a thing into which its softened shadow spreads.
    private const float Margin = 4;

    // Half of the square on the ground, and half of the depth along the light.
    private const float Reach = 12;
    private const float Depth = 8;

    // Metres along the light after which a shadow has faded.
    private const float Longest = 5.5f;

    // Part of the distance below which a thing is so small that nobody misses its shadow.
    private const float Speck = 0.012f;

    // So small a part of the map, four in all, is cheaper to draw than to leave out.
    private const float Trifle = 0.02f;

    private readonly Stage _stage = runtime.Single<Stage>();
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly List<MeshView> _meshes = [];
    private readonly Vector4[] _sunView = new Vector4[3];

    // Parts of the map, from −1 to 1: where shadows lie, and what has to be drawn anew. At first that is all of it.
    private readonly List<(Vector2 Low, Vector2 High)> _used = [(new Vector2(-1), new Vector2(1))];
    private readonly List<(Vector2 Low, Vector2 High)> _changed = [];
    private RenderTarget? _sharp;
    private RenderTarget? _soft;
    private ShaderProgram? _plain;
    private ShaderProgram? _skin;
    private ShaderProgram? _soften;

    /// <summary>Dot products that lead from the world to the map, each from −1 to 1; useless while there are no shadows.</summary>
    public ReadOnlySpan<Vector4> SunView => _sunView;

    public uint MapId => _soft?.ColorId ?? Rlgl.GetTextureIdDefault();

    /// <param name="layers">Whose things throw shadows.</param>
    /// <returns>False if nothing around throws a shadow.</returns>
    public bool Draw(Camera camera, uint layers, in Frustum frustum, HiddenMap? hidden)
    {
        Aim(camera);
        _meshes.Clear();
        var eye = camera.Object.Position;
        foreach (var view in _stage.Meshes)
        {
            if (!view.ThrowsShadow || (layers & (1u << view.Object.Layer)) == 0)
            {
                continue;
            }

            view.State.Refresh(view, _stage.LooksVersion);
            if (!IsInside(view.State.Center, view.State.Radius) || view.State.Look is { Hologram: not null } or { Opacity: < 0.5f }
                || view.State.Radius < Vector3.Distance(eye, view.State.Center) * Speck || !IsInSight(view.State, frustum, hidden))
            {
                continue;
            }

            _meshes.Add(view);
        }

        if (_meshes.Count == 0)
        {
            return false;
        }

        // What was drawn for the last picture has to go, too.
        _changed.Clear();
        _changed.AddRange(_used);
        _used.Clear();
        foreach (var view in _meshes)
        {
            var center = new Vector4(view.State.Center, 1);
            var place = new Vector2(Vector4.Dot(_sunView[0], center), Vector4.Dot(_sunView[1], center));
            var radius = new Vector2(view.State.Radius / Reach);
            Include(_used, place - radius, place + radius);
            Include(_changed, place - radius, place + radius);
        }

        Begin();
        foreach (var view in _meshes)
        {
            Draw(view);
        }

        Soften();
        return true;
    }

    public void Dispose()
    {
        _sharp?.Dispose();
        _soft?.Dispose();
        _plain?.Dispose();
        _skin?.Dispose();
        _soften?.Dispose();
        Rlgl.UnloadVertexArray(_array);
    }

    /// <summary>True if a shadow may fall on a piece of ground.</summary>
    public bool Reaches(Vector3 low, Vector3 high)
    {
        var center = new Vector4((low + high) / 2, 1);
        var half = new Vector4((high - low) / 2, 0);
        var middle = new Vector3(Vector4.Dot(_sunView[0], center), Vector4.Dot(_sunView[1], center), Vector4.Dot(_sunView[2], center));
        var reach = new Vector3(
            Vector4.Dot(Vector4.Abs(_sunView[0]), half),
            Vector4.Dot(Vector4.Abs(_sunView[1]), half),
            Vector4.Dot(Vector4.Abs(_sunView[2]), half));
        if (MathF.Abs(middle.Z) - reach.Z > 1)
        {
            return false;
        }

        var (first, last) = (middle - reach, middle + reach);
        foreach (var (from, to) in _used)
        {
            if (last.X >= from.X && last.Y >= from.Y && first.X <= to.X && first.Y <= to.Y)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Adds a part of the map, joined with others where that makes no more to draw.</summary>
    private static void Include(List<(Vector2 Low, Vector2 High)> parts, Vector2 low, Vector2 high)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var part = parts[i];
            var (from, to) = (Vector2.Min(low, part.Low), Vector2.Max(high, part.High));
            if (Area(from, to) <= Area(low, high) + Area(part.Low, part.High) + Trifle)
            {
                (low, high) = (from, to);
                parts.RemoveAt(i);
                i = parts.Count;
            }
        }

        parts.Add((low, high));

        static float Area(Vector2 low, Vector2 high) => (high.X - low.X) * (high.Y - low.Y);
    }

    private void Aim(Camera camera)
    {
        var ahead = camera.Object.Forward;
        var center = camera.Object.Position + (new Vector3(ahead.X, 0, ahead.Z) * (Reach * 0.75f)) - (Vector3.UnitY * 1.5f);
        var sun = Vector3.Normalize(_stage.Atmosphere.SunDirection);
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitX : Vector3.UnitY, sun));
        var up = Vector3.Cross(sun, side);
        // Whole pixels only, or edges would crawl as the viewer walks.
        const float pixel = 2 * Reach / Size;
        var x = MathF.Round(Vector3.Dot(side, center) / pixel) * pixel;
        var y = MathF.Round(Vector3.Dot(up, center) / pixel) * pixel;
        _sunView[0] = new Vector4(side / Reach, -x / Reach);
        _sunView[1] = new Vector4(up / Reach, -y / Reach);
        _sunView[2] = new Vector4(-sun / Depth, Vector3.Dot(sun, center) / Depth);
    }

    private bool IsInside(Vector3 center, float radius)
    {
        var c = new Vector4(center, 1);
        return MathF.Abs(Vector4.Dot(_sunView[0], c)) < 1 + (radius / Reach)
            && MathF.Abs(Vector4.Dot(_sunView[1], c)) < 1 + (radius / Reach)
            && MathF.Abs(Vector4.Dot(_sunView[2], c)) < 1 + (radius / Depth);
    }

    /// <summary>False if neither the thing nor the ground below that its shadow may reach is in the picture.</summary>
    private bool IsInSight(ViewState thing, in Frustum frustum, HiddenMap? hidden)
    {
        // Balls along the way of the shadow, each large enough to touch the next one.
        const int balls = 4;
        var step = Vector3.Normalize(_stage.Atmosphere.SunDirection) * (-Longest / balls);
        var radius = thing.Radius + (Longest / balls / 2);
        for (var i = 0; i < balls; i++)
        {
            var center = thing.Center + (step * (i + 0.5f));
            if (frustum.Sees(center, radius) && hidden?.Hides(center, radius) != true)
            {
                return true;
            }
        }

        return false;
    }

    private void Begin()
    {
        _sharp ??= new RenderTarget(Size, Size, format: Fine);
        _soft ??= new RenderTarget(Size, Size, depth: false, Fine);
        _sharp.Bind();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableScissorTest();
        foreach (var (low, high) in _changed)
        {
            GlState.Limit(low, high, new Vector2(Size), Margin);
            Rlgl.ClearScreenBuffers();
        }

        Rlgl.DisableScissorTest();
    }

    private void Draw(MeshView view)
    {
        var shader = view.Skin is null
            ? _plain ??= ShaderProgram.Load(runtime, "shadow.vert", "shadow.frag")
            : _skin ??= ShaderProgram.Load(runtime, "shadow.vert", "shadow.frag", "SKIN");
        shader.Use();
        ShaderProgram.Set(shader["sunView"], _sunView);
        ShaderProgram.Set(shader["place"], view.State.Place);
        if (view is { Skin: { } skin, Skeleton: { } skeleton })
        {
            view.State.RefreshBones(skin, skeleton);
            ShaderProgram.Set(shader["bones"], view.State.Bones);
        }

        card[view.Geometry].Bind();
        var coarse = view.Geometry.Coarse;
        card.Draw(coarse[0].First, coarse[^1].First + coarse[^1].Count - coarse[0].First);
    }

    private void Soften()
    {
        _soften ??= ShaderProgram.Load(runtime, "screen.vert", "soften.frag");
        _soft!.Bind();
        Rlgl.DisableDepthTest();
        _soften.Use();
        ShaderProgram.Set(_soften["stride"], new Vector4(1f / Size, 1f / Size, 0, 0));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_sharp!.ColorId);
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableScissorTest();
        foreach (var (low, high) in _changed)
        {
            GlState.Limit(low, high, new Vector2(Size), Margin);
            card.DrawCorners(0, 3);
        }

        Rlgl.DisableScissorTest();
    }
}
