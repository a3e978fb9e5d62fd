/*
 * Draws the levels and meshes that one camera sees, in passes that share the lists filled by
 * Collect. Collect must run first for each picture: it stores the facts and keeps what passes the
 * frustum and, where used, the map of hidden places. DrawSolid draws the opaque sections,
 * DrawOutlines hands on those whose look has an outline, and DrawSeenThrough blends the rest over
 * them. Solid and see-through sections go through Begin, which picks a WorldShader by flags and
 * sets picture and culling.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws what one camera sees of levels and moving things.</summary>
internal sealed class WorldPainter(Runtime runtime, CardStore card, ShadowPainter shadows) : IDisposable
{
    /// <summary>
    /// Compared with &gt;=, so the order of the Surface enum matters. A whole mesh or chunk is
    /// judged by its last section, so see-through sections must stand at the end.
    /// </summary>
    private const Surface FirstSeenThrough = Surface.Water;

    // From here on a thing is so small that simpler triangles do.
    private const float FarInRadii = 15;
    private const float AcrossInRadii = 4;

    // Squared part of the distance below which a thing is smaller than a pixel.
    private const float Speck = 2.5e-6f;

    // What is further away hides too little to be worth the work.
    private const float HidingDistance = 50;

    private readonly Stage _stage = runtime.Single<Stage>();
    private readonly Dictionary<ShaderUse, WorldShader> _shaders = [];
    private readonly HiddenMap _hidden = new();
    private readonly DrawOrder<(LevelView Level, int Room)> _inView = new();
    private readonly DrawOrder<(LevelView Level, int Room)> _open = new();
    private readonly DrawOrder<(LevelView Level, int Chunk)> _chunks = new();
    private readonly DrawOrder<(LevelView Level, int Page)> _pages = new();
    private readonly DrawOrder<MeshView> _meshes = new();
    private readonly DrawOrder<MeshView> _seenThrough = new();
    private readonly OutlinePainter _outlines = new(runtime, card);
    private readonly SectionRun _plain = new();
    private readonly SectionRun _shadowed = new();
    private PictureFacts _facts;
    /// <summary>
    /// Mirrors the card's culling state so that Begin switches only on a change. Code that sets
    /// culling directly must set this too.
    /// </summary>
    private bool _culling = true;
    private bool _shadows;

    /// <summary>What the walls of the picture hide, or null where all is drawn.</summary>
    public HiddenMap? Hidden { get; private set; }

    /// <summary>Finds what is in the picture. The draw calls are about that.</summary>
    public void Collect(Camera camera, in PictureFacts facts)
    {
        _facts = facts;
        Collect(camera, new Frustum(facts.ViewProjection));
    }

    /// <param name="shadowed">The shadow map holds what throws shadows in this picture.</param>
    public void DrawSolid(bool shadowed)
    {
        _shadows = shadowed;
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        // In a flipped picture triangles turn the other way round, so the other side has to be
        // dropped.
        GlState.Cull(front: _facts.Flipped);
        _culling = true;
        foreach (var view in _meshes.NearFirst())
        {
            Draw(view, seenThrough: false);
        }

        foreach (var (level, page) in _pages.Items)
        {
            DrawPage(level, page);
            CardFunctions.BeginEarly();
        }
    }

    /// <param name="target">What the picture is drawn into.</param>
    public void DrawOutlines(RenderTarget target)
    {
        foreach (var view in _meshes.Items)
        {
            if (view.State.Look is { Outline: not null } look)
            {
                _outlines.Add(view, look, SectionsOf(view), _facts);
            }
        }

        foreach (var (level, index) in _chunks.Items)
        {
            if (!level.HasLooks)
            {
                continue;
            }

            ref readonly var chunk = ref level.Geometry.Chunks[index];
            foreach (var section in chunk.Sections)
            {
                if (level.LookOf(section.Source) is { Outline: not null } look && level.Shows(section.Source))
                {
                    _outlines.Add(level.Geometry.Pages[chunk.Page], section, look, chunk.Low, chunk.High, _facts);
                }
            }
        }

        _outlines.Draw(target, _facts);
    }

    public void DrawSeenThrough()
    {
        Rlgl.EnableDepthTest();
        // Depth is still tested, so walls hide what is behind them, but not written, so that one
        // pane doesn't shut out another.
        Rlgl.DisableDepthMask();
        Rlgl.EnableColorBlend();
        GlState.Blend(Blending.Over, _facts.Covers);
        // Far before near, because blending lays the later over the earlier. Level chunks all come
        // before the meshes.
        foreach (var (level, chunk) in _chunks.FarFirst())
        {
            DrawSeenThrough(level, level.Geometry.Chunks[chunk]);
        }

        foreach (var view in _seenThrough.FarFirst())
        {
            if (IsSeenThrough(view.State.Look))
            {
                // Its depth alone first, or its own far side would shine through.
                Rlgl.EnableDepthMask();
                // With colour off, this first pass leaves only depth. Colour must be on again
                // before the second, or nothing would show.
                Rlgl.ColorMask(false, false, false, false);
                Draw(view, seenThrough: true);
                Rlgl.ColorMask(true, true, true, true);
                Rlgl.DisableDepthMask();
            }

            Draw(view, seenThrough: true);
        }

        // A later clear of the depth buffer would do nothing while depth writing is off.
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
        _pages.Clear();
        _meshes.Clear();
        _seenThrough.Clear();
        foreach (var level in _stage.Levels)
        {
            var rooms = level.Geometry.Rooms;
            for (var i = 0; i < rooms.Length; i++)
            {
                ref readonly var room = ref rooms[i];
                if ((camera.LayerMask & (1u << room.Layer)) != 0 && frustum.Sees(room.Low, room.High))
                {
                    // The eye clamped to the box is the room's nearest point, or the eye itself
                    // when inside, which gives 0. If x runs from 0 to 10 and the eye is off by x
                    // alone, at 13, the square is 9.
                    var distance = Vector3.DistanceSquared(eye, Vector3.Clamp(eye, room.Low, room.High));
                    if (distance < room.Reach * room.Reach)
                    {
                        _inView.Add((level, i), distance);
                    }
                }
            }
        }

        // A camera with a flat height and a flipped picture do without the map; every test for
        // hiding below is then skipped.
        var hides = camera.FlatHeight is null && !_facts.Flipped;
        Hidden = hides ? _hidden : null;
        if (hides)
        {
            _hidden.Begin(_facts.ViewProjection);
        }

        // Near rooms first, so that their large pieces are in the map before the rooms behind are
        // tested. A hidden room is dropped and adds nothing to the map.
        foreach (var (level, i) in _inView.NearFirst())
        {
            ref readonly var room = ref level.Geometry.Rooms[i];
            if (hides && _hidden.Hides(room.Low, room.High))
            {
                continue;
            }

            _open.Add((level, i), 0);
            // Measured to the room's middle, not its nearest point as above. A room too far away
            // can still be drawn but hides nothing.
            if (hides && Vector3.DistanceSquared(eye, (room.Low + room.High) / 2) < HidingDistance * HidingDistance)
            {
                _hidden.Add(room.Large);
            }
        }

        // What came early may be hidden by what came later.
        foreach (var (level, i) in _open.Items)
        {
            ref readonly var room = ref level.Geometry.Rooms[i];
            if (!hides || !_hidden.Hides(room.Low, room.High))
            {
                Collect(level, room, frustum, hides);
            }
        }

        foreach (var view in _stage.Meshes)
        {
            if ((camera.LayerMask & (1u << view.Object.Layer)) == 0 || view.HiddenFrom == camera)
            {
                continue;
            }

            var state = view.State;
            state.Refresh(view, _stage.LooksVersion);
            var distance = Vector3.DistanceSquared(eye, state.Center);
            // Both sides are squared, which spares the roots. The first test drops specks: radius
            // 0.1 gives 0.01 < distance * 2.5e-6, true from about 63 units on. Center and Radius
            // are current only after Refresh.
            if (state.Radius * state.Radius < distance * Speck || distance > view.Reach * view.Reach || !frustum.Sees(state.Center, state.Radius)
                || (hides && _hidden.Hides(state.Center, state.Radius)))
            {
                continue;
            }

            // Hands and what they carry share one light, also where a thing hangs into the water.
            state.Light.Follow(_stage, camera.OverOthers ? eye : state.Center, runtime.Clock);
            if (view is { Skin: { } skin, Skeleton: { } skeleton })
            {
                // Only meshes in view pay for their bones; one that comes back catches up through
                // the skeleton's version.
                state.RefreshBones(skin, skeleton);
            }

            _meshes.Add(view, distance);
            // A mesh can stand in both lists, since it may have solid and see-through sections.
            // Draw picks those of its pass.
            if (IsSeenThrough(state.Look) || view.Geometry.Sections[^1].Surface >= FirstSeenThrough)
            {
                _seenThrough.Add(view, distance);
            }
        }
    }

    private void Collect(LevelView level, in LevelGeometry.Room room, in Frustum frustum, bool hides)
    {
        for (var i = room.First; i < room.End; i++)
        {
            ref readonly var chunk = ref level.Geometry.Chunks[i];
            if (!frustum.Sees(chunk.Low, chunk.High) || (hides && _hidden.Hides(chunk.Low, chunk.High)))
            {
                continue;
            }

            // The key is the number of chunks so far, not a distance. Rooms were opened from near
            // to far, so FarFirst hands the chunks back in reverse.
            _chunks.Add((level, i), _chunks.Items.Length);
            // A picture number instead of a flag needs no clearing between pictures, as long as
            // the numbers differ.
            level.SeenIn[i] = _facts.Number;
            if (level.PageSeenIn[chunk.Page] != _facts.Number)
            {
                level.PageSeenIn[chunk.Page] = _facts.Number;
                _pages.Add((level, chunk.Page), 0);
            }
        }
    }

    /// <summary>Draws the solid pieces in view, as many as lie side by side with one call.</summary>
    private void DrawPage(LevelView level, int page)
    {
        var geometry = level.Geometry.Pages[page];
        card[geometry].Bind();
        // The slots must match those set in WorldShader's constructor: 0 for the light map, 1 for
        // the picture, 2 for the shadow map.
        Rlgl.ActiveTextureSlot(2);
        Rlgl.EnableTexture(shadows.MapId);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(card[level.LightMap(_stage.Atmosphere.LightSet)]);
        var (kind, kindLook) = (default(Geometry.Section), default(Look));
        foreach (var section in geometry.Sections)
        {
            if (section.Surface >= FirstSeenThrough || level.SeenIn[section.Chunk] != _facts.Number || !level.Shows(section.Source))
            {
                continue;
            }

            var look = level.LookOf(section.Source);
            if (IsSeenThrough(look))
            {
                continue;
            }

            // Sections gather while look, surface, texture and sides stay the same. A change draws
            // what has gathered, still with the old look; at the start the runs are empty and
            // nothing is drawn.
            if (kindLook != look || kind.Surface != section.Surface || kind.Texture != section.Texture
                || kind.DoubleSided != section.DoubleSided)
            {
                DrawRuns(kindLook);
                (kind, kindLook) = (section, look);
            }

            ref readonly var chunk = ref level.Geometry.Chunks[section.Chunk];
            (_shadows && shadows.Reaches(chunk.Low, chunk.High) ? _shadowed : _plain).Add(section);
        }

        // No change follows the last kind, so its runs are still waiting here.
        DrawRuns(kindLook);
    }

    private void DrawRuns(Look? look)
    {
        Draw(_shadowed, ShaderUse.Baked | ShaderUse.Shadow, look);
        Draw(_plain, ShaderUse.Baked, look);
    }

    private void Draw(SectionRun run, ShaderUse use, Look? look)
    {
        if (run.Counts.Length > 0)
        {
            Begin(run.First, use, look, run.First.Texture);
            card.Draw(run);
            run.Clear();
        }
    }

    private void DrawSeenThrough(LevelView level, in LevelGeometry.Chunk chunk)
    {
        // Only a see-through surface or a look can bring a section into this pass; without either
        // the chunk is skipped unbound.
        if (chunk.Sections[^1].Surface < FirstSeenThrough && !level.HasLooks)
        {
            return;
        }

        card[level.Geometry.Pages[chunk.Page]].Bind();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(card[level.LightMap(_stage.Atmosphere.LightSet)]);
        foreach (var section in chunk.Sections)
        {
            var look = level.LookOf(section.Source);
            if (level.Shows(section.Source) && (section.Surface >= FirstSeenThrough || IsSeenThrough(look)))
            {
                Begin(section, ShaderUse.Baked, look, section.Texture);
                card.Draw(section.First, section.Count);
            }
        }
    }

    private void Draw(MeshView view, bool seenThrough)
    {
        var look = view.State.Look;
        var bound = false;
        foreach (var section in SectionsOf(view))
        {
            // Each section belongs to one of the two passes; a see-through look moves the whole
            // mesh to the later one.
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
            // The view's own picture replaces a section's texture but gives none to a section
            // without. Place must follow Begin, which puts the shader in use.
            Begin(section, use, look, section.Texture is null ? null : view.Picture ?? section.Texture).Place(view.State);
            card.Draw(section.First, section.Count);
        }
    }

    /// <summary>
    /// Picks the detail by distance in radii, so large things keep theirs for longer. At radius 2,
    /// a distance of 6 is 3 radii and gets Sections, 20 is 10 and gets Lighter, 40 is 20 and gets
    /// Coarse.
    /// </summary>
    private Geometry.Section[] SectionsOf(MeshView view)
    {
        var distance = Vector3.Distance(view.State.Center, new Vector3(_facts.Eye.X, _facts.Eye.Y, _facts.Eye.Z));
        var radii = distance / view.State.Radius;
        return radii > FarInRadii ? view.Geometry.Coarse : radii > AcrossInRadii ? view.Geometry.Lighter : view.Geometry.Sections;
    }

    private WorldShader Begin(in Geometry.Section section, ShaderUse use, Look? look, Texture? picture)
    {
        use |= section.Surface switch
        {
            Surface.Leaf => ShaderUse.Leaf,
            Surface.Window => ShaderUse.Window,
            Surface.Glow => ShaderUse.Glow,
            Surface.Lamp => ShaderUse.Lamp,
            Surface.Gloss => ShaderUse.Gloss,
            Surface.Gold => ShaderUse.Gold,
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

        // Equal means a mismatch: culling is on for a double-sided section or off for a one-sided
        // one.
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

        // Must come before Style, whose uniforms go to the program in use.
        shader.Use(_facts, shadows.SunView);
        if (look is not null)
        {
            shader.Style(look);
        }

        return shader;
    }

    /// <summary>
    /// Tint alpha 0.8 at opacity 0.5 makes 0.4, which is see-through; 1 times 1 is solid. A
    /// hologram is see-through even at full opacity. Collecting and drawing both ask here, so they
    /// agree on the pass.
    /// </summary>
    private static bool IsSeenThrough(Look? look) =>
        look is not null && (look.Opacity * look.Tint.A < 0.999f || look.Hologram is not null);
}
