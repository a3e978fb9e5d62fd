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

    // Half of the square on the ground, and half of the depth along the light.
    private const float Reach = 12;
    private const float Depth = 8;

    // Metres along the light after which a shadow has faded.
    private const float Longest = 5.5f;

    private readonly Stage _stage = runtime.Single<Stage>();
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly List<MeshView> _meshes = [];
    private readonly Vector4[] _sunView = new Vector4[3];
    private (Vector2 Low, Vector2 High) _used;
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
        var (low, high) = (new Vector2(1), new Vector2(-1));
        foreach (var view in _stage.Meshes)
        {
            if (!view.ThrowsShadow || (layers & (1u << view.Object.Layer)) == 0)
            {
                continue;
            }

            view.State.Refresh(view, _stage.LooksVersion);
            if (!IsInside(view.State.Center, view.State.Radius) || view.State.Look is { Hologram: not null } or { Opacity: < 0.5f }
                || !IsInSight(view.State, frustum, hidden))
            {
                continue;
            }

            var center = new Vector4(view.State.Center, 1);
            var place = new Vector2(Vector4.Dot(_sunView[0], center), Vector4.Dot(_sunView[1], center));
            var radius = new Vector2(view.State.Radius / Reach);
            (low, high) = (Vector2.Min(low, place - radius), Vector2.Max(high, place + radius));
            _meshes.Add(view);
        }

        if (_meshes.Count == 0)
        {
            return false;
        }

        // What was drawn for the last picture has to go, too.
        var before = _used;
        _used = (low, high);
        Begin(Vector2.Min(low, before.Low), Vector2.Max(high, before.High));
        foreach (var view in _meshes)
        {
            Draw(view);
        }

        Soften();
        Rlgl.DisableScissorTest();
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
        for (var axis = 0; axis < 3; axis++)
        {
            var middle = Vector4.Dot(_sunView[axis], center);
            var reach = Vector4.Dot(Vector4.Abs(_sunView[axis]), half);
            var (first, last) = axis == 2 ? (-1, 1) : (_used.Low[axis], _used.High[axis]);
            if (middle + reach < first || middle - reach > last)
            {
                return false;
            }
        }

        return true;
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
        var end = thing.Center - (Vector3.Normalize(_stage.Atmosphere.SunDirection) * Longest);
        var radius = new Vector3(thing.Radius);
        var (low, high) = (Vector3.Min(thing.Center, end) - radius, Vector3.Max(thing.Center, end) + radius);
        return frustum.Sees(low, high) && hidden?.Hides(low, high) != true;
    }

    /// <summary>Leaves all of the map alone but the part between two corners.</summary>
    private void Begin(Vector2 low, Vector2 high)
    {
        if (_sharp is null)
        {
            (low, high) = (new Vector2(-1), new Vector2(1));
        }

        const int margin = 4;
        var from = Vector2.Clamp(((low + Vector2.One) * Size / 2) - new Vector2(margin), Vector2.Zero, new Vector2(Size));
        var to = Vector2.Clamp(((high + Vector2.One) * Size / 2) + new Vector2(margin), Vector2.Zero, new Vector2(Size));
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)from.X, (int)from.Y, (int)(to.X - from.X) + 1, (int)(to.Y - from.Y) + 1);
        _sharp ??= new RenderTarget(Size, Size, format: Fine);
        _soft ??= new RenderTarget(Size, Size, depth: false, Fine);
        _sharp.Bind();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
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
        card.DrawCorners(0, 3);
    }
}
