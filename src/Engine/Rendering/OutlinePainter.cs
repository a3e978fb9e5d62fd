/*
 * Collects the outlined shapes of a picture through the two Add methods and paints their lines in
 * Draw, which then empties the list for the next picture. Draw first fills a mask with the
 * silhouettes, then lays a pass over the target that reads the mask and draws the lines. Meanwhile
 * _low and _high enclose all shapes in picture coordinates from −1 to 1, so that both passes work
 * on that part alone. Shaders are loaded on first use and kept until Dispose.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>
/// Draws lines around things whose look asks for one. Their silhouettes go into a mask that knows which parts are in
/// sight; a line follows those, as wide near as far.
/// </summary>
internal sealed class OutlinePainter(Runtime runtime, CardStore card) : IDisposable
{
    // In parts of the picture's height.
    private const float Width = 4.5f / 1080;

    // A thinner line would be torn.
    private const float FewestPixels = 1.5f;

    private readonly Dictionary<ShaderUse, ShaderProgram> _shaders = [];
    private readonly List<Shape> _shapes = [];
    /// <summary>
    /// Holds no vertex data; it is there to be bound when the line pass draws its bare corners.
    /// Creating it needs a current graphics context.
    /// </summary>
    private readonly uint _array = Rlgl.LoadVertexArray();
    private ShaderProgram? _line;
    private Vector2 _low;
    private Vector2 _high;

    public void Add(MeshView view, Look look, ReadOnlySpan<Geometry.Section> sections, in PictureFacts facts)
    {
        var geometry = view.Geometry;
        if (view.Skin is null)
        {
            // These bounds are in the object's own space and need its world matrix. Reach must
            // come before the shape is added, since an empty list tells it to start new bounds.
            Reach(geometry.Low, geometry.High, view.Object.World * facts.ViewProjection);
        }
        else
        {
            // A skinned mesh moves with its bones, so a box around its current sphere is used,
            // which is already in the world.
            var radius = new Vector3(view.State.Radius);
            Reach(view.State.Center - radius, view.State.Center + radius, facts.ViewProjection);
        }

        var first = sections[0].First;
        // Draws all sections in one go, from the first start to the last end: starts 30 and 42
        // with counts 12 and 6 give 18 indices from 30. The sections must not be empty and have to
        // follow one another without gaps, or what lies between is outlined too.
        _shapes.Add(new Shape(view, geometry, first, sections[^1].First + sections[^1].Count - first, look));
    }

    /// <summary>Adds a piece of fixed ground that lies between two corners.</summary>
    public void Add(Geometry ground, in Geometry.Section section, Look look, Vector3 low, Vector3 high, in PictureFacts facts)
    {
        Reach(low, high, facts.ViewProjection);
        _shapes.Add(new Shape(null, ground, section.First, section.Count, look));
    }

    /// <summary>Draws the lines around all that was added, and forgets it.</summary>
    public void Draw(RenderTarget target, in PictureFacts facts)
    {
        if (_shapes.Count == 0)
        {
            return;
        }

        var size = new Vector2(target.Width, target.Height);
        // A picture 1080 high gets 4.5 pixels; below a height of 360 the minimum of 1.5 takes
        // over.
        var width = MathF.Max(FewestPixels, Width * size.Y);
        Rlgl.EnableScissorTest();
        // Lines look around themselves, where older pictures must be gone, too.
        GlState.Limit(_low, _high, size, (2 * width) + 4);
        var mask = target.Mask();
        DrawMask(mask, facts);
        GlState.Limit(_low, _high, size, width + 2);
        // The width is handed over in parts of the picture, separately for each axis, so that it
        // covers equally many pixels in both.
        DrawLine(mask, target, new Vector2(width) / size, facts);
        Rlgl.DisableScissorTest();
        // Puts back the depth and culling state that the two passes switched off.
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        // Also makes the next Add start with fresh bounds.
        _shapes.Clear();
        (_low, _high) = (default, default);
    }

    public void Dispose()
    {
        foreach (var shader in _shaders.Values)
        {
            shader.Dispose();
        }

        _line?.Dispose();
        Rlgl.UnloadVertexArray(_array);
    }

    private void DrawMask(RenderTarget mask, in PictureFacts facts)
    {
        mask.Bind();
        // Has to come before the clearing, which would otherwise wipe the depth that the second
        // pass tests against.
        Rlgl.DisableDepthMask();
        // Without blending the 1 of the second pass replaces the 0.5 of the first instead of
        // mixing with it.
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        // All of each thing first, then again what nothing stands before.
        Rlgl.DisableDepthTest();
        // Leaves 0.5 in the mask's alpha where a thing is hidden and 1 where it is in sight; 0
        // means nothing is there.
        DrawShapes(0.5f, facts);
        Rlgl.EnableDepthTest();
        DrawShapes(1, facts);
    }

    private void DrawShapes(float strength, in PictureFacts facts)
    {
        foreach (ref readonly var shape in CollectionsMarshal.AsSpan(_shapes))
        {
            // Fixed ground has no view and gets no place below; skinned meshes get their bones as
            // well.
            var shader = Shader(shape.View is null ? ShaderUse.Baked : shape.View.Skin is null ? ShaderUse.None : ShaderUse.Skin);
            shader.Use();
            ShaderProgram.Set(shader["view"], facts.ViewProjection);
            ShaderProgram.Set(shader["eye"], facts.Eye);
            // Read only now, so the look must still have an outline when Draw runs; null would
            // throw.
            var color = shape.Look.Outline!.Value;
            ShaderProgram.Set(shader["color"], new Vector4(color.R, color.G, color.B, 1) * strength);
            if (shape.View is { } view)
            {
                ShaderProgram.Set(shader["place"], view.State.Place);
                if (view.Skin is not null)
                {
                    ShaderProgram.Set(shader["bones"], view.State.Bones);
                }
            }

            card[shape.Geometry].Bind();
            card.Draw(shape.First, shape.Count);
        }
    }

    private void DrawLine(RenderTarget mask, RenderTarget target, Vector2 reach, in PictureFacts facts)
    {
        target.Bind();
        // The line lies over the whole scene; what is hidden was already settled in the mask.
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        GlState.Blend(Blending.Over, facts.Covers);
        _line ??= ShaderProgram.Load(runtime, "screen.vert", "outline.frag");
        _line.Use();
        ShaderProgram.Set(_line["reach"], reach);
        ShaderProgram.Set(_line["pixel"], Vector2.One / new Vector2(target.Width, target.Height));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(mask.ColorId);
        Rlgl.EnableVertexArray(_array);
        card.DrawCorners(0, 3);
    }

    private ShaderProgram Shader(ShaderUse use)
    {
        if (!_shaders.TryGetValue(use, out var shader))
        {
            // The enum member's name becomes the shader's switch, Skin turning into SKIN, so
            // renaming a member changes what the shader is compiled with.
            string[] switches = use == ShaderUse.None ? [] : [use.ToString().ToUpperInvariant()];
            _shaders[use] = shader = ShaderProgram.Load(runtime, "silhouette.vert", "silhouette.frag", switches);
        }

        return shader;
    }

    /// <summary>Widens the part of the picture that is worked on, so that a box fits in.</summary>
    private void Reach(Vector3 low, Vector3 high, in Matrix4x4 toPicture)
    {
        if (_shapes.Count == 0)
        {
            (_low, _high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        }

        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? low.X : high.X, (i & 2) == 0 ? low.Y : high.Y, (i & 4) == 0 ? low.Z : high.Z);
            var at = Vector4.Transform(corner, toPicture);
            // Dividing by a W near or below 0 would throw the corner to a wrong place, so the
            // whole picture is taken instead. Later shapes can't narrow it again.
            if (at.W < 0.01f)
            {
                // It reaches behind the eye.
                (_low, _high) = (new Vector2(-1), new Vector2(1));
                return;
            }

            var place = new Vector2(at.X, at.Y) / at.W;
            (_low, _high) = (Vector2.Min(_low, place), Vector2.Max(_high, place));
        }
    }

    /// <param name="View">Null for fixed ground.</param>
    private readonly record struct Shape(MeshView? View, Geometry Geometry, int First, int Count, Look Look);
}
