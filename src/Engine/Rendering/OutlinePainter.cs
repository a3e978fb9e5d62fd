using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws lines around things whose look asks for one. The things themselves stand there already.</summary>
internal sealed class OutlinePainter(Runtime runtime, CardStore card) : IDisposable
{
    private readonly Dictionary<ShaderUse, ShaderProgram> _shaders = [];
    private bool _begun;

    public void Draw(MeshView view, Look look, in PictureFacts facts, Vector2 picture)
    {
        var shader = Begin(view.Skin is null ? ShaderUse.None : ShaderUse.Skin, look, facts, picture);
        ShaderProgram.Set(shader["place"], view.State.Place);
        if (view.Skin is not null)
        {
            ShaderProgram.Set(shader["bones"], view.State.Bones);
        }

        card[view.Geometry].Bind();
        var sections = view.Geometry.Sections;
        card.Draw(0, sections[^1].First + sections[^1].Count);
    }

    public void Draw(Geometry ground, in Geometry.Section section, Look look, in PictureFacts facts, Vector2 picture)
    {
        Begin(ShaderUse.Baked, look, facts, picture);
        card[ground].Bind();
        card.Draw(section.First, section.Count);
    }

    public void End(in PictureFacts facts)
    {
        if (_begun)
        {
            _begun = false;
            GlState.Cull(front: facts.Flipped);
        }
    }

    public void Dispose()
    {
        foreach (var shader in _shaders.Values)
        {
            shader.Dispose();
        }
    }

    private ShaderProgram Begin(ShaderUse use, Look look, in PictureFacts facts, Vector2 picture)
    {
        if (!_begun)
        {
            _begun = true;
            Rlgl.EnableBackfaceCulling();
            GlState.Cull(front: !facts.Flipped);
        }

        if (!_shaders.TryGetValue(use, out var shader))
        {
            string[] switches = use == ShaderUse.None ? [] : [use.ToString().ToUpperInvariant()];
            _shaders[use] = shader = ShaderProgram.Load(runtime, "outline.vert", "outline.frag", switches);
        }

        shader.Use();
        ShaderProgram.Set(shader["view"], facts.ViewProjection);
        ShaderProgram.Set(shader["eye"], facts.Eye);
        var width = look.OutlineWidth / 1080 * 2;
        ShaderProgram.Set(shader["width"], new Vector2(width * picture.Y / picture.X, width));
        var color = look.Outline!.Value;
        ShaderProgram.Set(shader["color"], new Vector4(color.R, color.G, color.B, facts.Covers ? 1 : 0.35f));
        return shader;
    }
}
