using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws what one camera sees of levels and moving things.</summary>
internal sealed class WorldPainter(Runtime runtime, CardStore card, ShadowPainter shadows) : IDisposable
{
    private const Surface FirstSeenThrough = Surface.Water;

    // From here on a thing is so small that simpler triangles do.
    private const float FarInRadii = 15;

    // Squared part of the distance below which a thing is smaller than a pixel.
    private const float Speck = 2.5e-6f;

    // What is further away hides too little to be worth the work.
    private const float HidingDistance = 50;

    private readonly Stage _stage = runtime.Single<Stage>();
    private readonly Dictionary<ShaderUse, WorldShader> _shaders = [];
    private readonly HiddenMap _hidden = new();
    private readonly DrawOrder<(LevelView Level, int Chunk)> _inView = new();
    private readonly DrawOrder<(LevelView Level, int Chunk)> _open = new();
    private readonly DrawOrder<(LevelView Level, int Chunk)> _chunks = new();
    private readonly DrawOrder<MeshView> _meshes = new();
    private readonly DrawOrder<MeshView> _seenThrough = new();
    private readonly OutlinePainter _outlines = new(runtime, card);
    private PictureFacts _facts;
    private bool _culling = true;
    private bool _shadows;
    private Vector2 _picture;

    /// <param name="shadowed">The shadow map holds what throws shadows in this picture.</param>
    public void DrawSolid(Camera camera, in PictureFacts facts, bool shadowed)
    {
        _shadows = shadowed;
        _picture = camera.PictureSize;
        _facts = facts;
        Collect(camera, new Frustum(facts.ViewProjection));
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        GlState.Cull(front: facts.Flipped);
        _culling = true;
        foreach (var view in _meshes.NearFirst())
        {
            Draw(view, seenThrough: false);
        }

        foreach (var (level, chunk) in _chunks.NearFirst())
        {
            Draw(level, chunk, seenThrough: false);
        }
    }

    public void DrawOutlines()
    {
        foreach (var view in _meshes.Items)
        {
            if (view.State.Look is { Outline: not null } look)
            {
                _outlines.Draw(view, look, _facts, _picture);
            }
        }

        foreach (var (level, chunk) in _chunks.Items)
        {
            if (!level.HasLooks)
            {
                continue;
            }

            var ground = level.Geometry.Chunks[chunk].Geometry;
            foreach (var section in ground.Sections)
            {
                if (level.LookOf(section.Source) is { Outline: not null } look && level.Shows(section.Source))
                {
                    _outlines.Draw(ground, section, look, _facts, _picture);
                }
            }
        }

        _outlines.End(_facts);
    }

    public void DrawSeenThrough()
    {
        Rlgl.EnableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.EnableColorBlend();
        GlState.Blend(Blending.Over, _facts.Covers);
        foreach (var (level, chunk) in _chunks.FarFirst())
        {
            Draw(level, chunk, seenThrough: true);
        }

        foreach (var view in _seenThrough.FarFirst())
        {
            if (IsSeenThrough(view.State.Look))
            {
                // Its depth alone first, or its own far side would shine through.
                Rlgl.EnableDepthMask();
                Rlgl.ColorMask(false, false, false, false);
                Draw(view, seenThrough: true);
                Rlgl.ColorMask(true, true, true, true);
                Rlgl.DisableDepthMask();
            }

            Draw(view, seenThrough: true);
        }

        Rlgl.EnableDepthMask();
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        _outlines.Dispose();
        foreach (var shader in _shaders.Values)
        {
            shader.Dispose();
        }
    }

    private void Collect(Camera camera, in Frustum frustum)
    {
        var eye = camera.Object.Position;
        _inView.Clear();
        _open.Clear();
        _chunks.Clear();
        _meshes.Clear();
        _seenThrough.Clear();
        foreach (var level in _stage.Levels)
        {
            var chunks = level.Geometry.Chunks;
            for (var i = 0; i < chunks.Count; i++)
            {
                var (geometry, layer, _) = chunks[i];
                if ((camera.LayerMask & (1u << layer)) != 0 && frustum.Sees(geometry.Low, geometry.High))
                {
                    var nearest = Vector3.Clamp(eye, geometry.Low, geometry.High);
                    _inView.Add((level, i), Vector3.DistanceSquared(eye, nearest));
                }
            }
        }

        var hides = camera.FlatHeight is null && !_facts.Flipped;
        if (hides)
        {
            _hidden.Begin(_facts.ViewProjection);
        }

        foreach (var (level, i) in _inView.NearFirst())
        {
            var (geometry, _, large) = level.Geometry.Chunks[i];
            if (hides && _hidden.Hides(geometry.Low, geometry.High))
            {
                continue;
            }

            _open.Add((level, i), 0);
            if (hides && Vector3.DistanceSquared(eye, geometry.Center) < HidingDistance * HidingDistance)
            {
                _hidden.Add(large);
            }
        }

        // What came early may be hidden by what came later.
        foreach (var (level, i) in _open.Items)
        {
            var geometry = level.Geometry.Chunks[i].Geometry;
            if (!hides || !_hidden.Hides(geometry.Low, geometry.High))
            {
                _chunks.Add((level, i), _chunks.Items.Length);
            }
        }

        var seconds = runtime.Clock.RealFrameSeconds;
        foreach (var view in _stage.Meshes)
        {
            if ((camera.LayerMask & (1u << view.Object.Layer)) == 0)
            {
                continue;
            }

            var state = view.State;
            state.Refresh(view, _stage.LooksVersion);
            var distance = Vector3.DistanceSquared(eye, state.Center);
            if (state.Radius * state.Radius < distance * Speck || !frustum.Sees(state.Center, state.Radius)
                || (hides && _hidden.Hides(state.Center, state.Radius)))
            {
                continue;
            }

            state.Light.Follow(_stage, state.Center, seconds);
            if (view is { Skin: { } skin, Skeleton: { } skeleton })
            {
                state.RefreshBones(skin, skeleton);
            }

            _meshes.Add(view, distance);
            if (IsSeenThrough(state.Look) || view.Geometry.Sections[^1].Surface >= FirstSeenThrough)
            {
                _seenThrough.Add(view, distance);
            }
        }
    }

    private void Draw(LevelView level, int chunk, bool seenThrough)
    {
        var geometry = level.Geometry.Chunks[chunk].Geometry;
        var sections = geometry.Sections;
        if (seenThrough && sections[^1].Surface < FirstSeenThrough && !level.HasLooks)
        {
            return;
        }

        card[geometry].Bind();
        var use = ShaderUse.Baked;
        if (_shadows && !seenThrough && shadows.Reaches(geometry))
        {
            use |= ShaderUse.Shadow;
            Rlgl.ActiveTextureSlot(2);
            Rlgl.EnableTexture(shadows.MapId);
        }

        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(card[level.LightMap(_stage.Atmosphere.LightSet)]);
        for (var i = 0; i < sections.Length;)
        {
            var first = sections[i];
            var look = level.LookOf(first.Source);
            var count = first.Count;
            var next = i + 1;
            // Neighbours that look alike and are all there need one call only.
            while (next < sections.Length && sections[next] is var s && s.Surface == first.Surface
                && s.Texture == first.Texture && s.DoubleSided == first.DoubleSided
                && level.Shows(first.Source) && level.Shows(s.Source) && level.LookOf(s.Source) == look)
            {
                count += s.Count;
                next++;
            }

            i = next;
            if (level.Shows(first.Source) && (first.Surface >= FirstSeenThrough || IsSeenThrough(look)) == seenThrough)
            {
                Begin(first, use, look, first.Texture);
                GpuGeometry.Draw(first.First, count);
            }
        }
    }

    private void Draw(MeshView view, bool seenThrough)
    {
        var look = view.State.Look;
        var bound = false;
        var isFar = Vector3.Distance(view.State.Center, new Vector3(_facts.Eye.X, _facts.Eye.Y, _facts.Eye.Z)) > view.State.Radius * FarInRadii;
        foreach (var section in isFar ? view.Geometry.Coarse : view.Geometry.Sections)
        {
            if ((section.Surface >= FirstSeenThrough || IsSeenThrough(look)) != seenThrough)
            {
                continue;
            }

            if (!bound)
            {
                card[view.Geometry].Bind();
                bound = true;
            }

            var use = view.Skin is null ? ShaderUse.None : ShaderUse.Skin;
            Begin(section, use, look, section.Texture is null ? null : view.Picture ?? section.Texture).Place(view.State);
            GpuGeometry.Draw(section.First, section.Count);
        }
    }

    private WorldShader Begin(in Geometry.Section section, ShaderUse use, Look? look, Texture? picture)
    {
        use |= section.Surface switch
        {
            Surface.Leaf => ShaderUse.Leaf,
            Surface.Window => ShaderUse.Window,
            Surface.Glow => ShaderUse.Glow,
            Surface.Water => ShaderUse.Water,
            Surface.Glass => ShaderUse.Glass,
            _ => ShaderUse.None,
        };
        use |= look is null ? ShaderUse.None : ShaderUse.Style;
        if (picture is not null)
        {
            use |= ShaderUse.Picture;
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(card[picture]);
            Rlgl.ActiveTextureSlot(0);
        }

        if (_culling == section.DoubleSided)
        {
            _culling = !section.DoubleSided;
            if (_culling)
            {
                Rlgl.EnableBackfaceCulling();
            }
            else
            {
                Rlgl.DisableBackfaceCulling();
            }
        }

        if (!_shaders.TryGetValue(use, out var shader))
        {
            _shaders[use] = shader = new WorldShader(runtime, use);
        }

        shader.Use(_facts, shadows.SunView);
        if (look is not null)
        {
            shader.Style(look);
        }

        return shader;
    }

    private static bool IsSeenThrough(Look? look) =>
        look is not null && (look.Opacity * look.Tint.A < 0.999f || look.Hologram is not null);
}
