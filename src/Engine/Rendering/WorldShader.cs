/*
 * Builds a variant of the world's shader for one set of ShaderUse flags and feeds it its uniforms.
 * WorldPainter calls Use first, which makes the program current and sends the facts of a new
 * picture once. Style and Place then write to that current program, for a section with a look and
 * for a moving mesh.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Powers of two, so that uses combine. The names themselves become switches for world.vert and
/// world.frag, so renaming one here means changing the shaders too.
/// </summary>
[Flags]
internal enum ShaderUse
{
    None = 0,

    /// <summary>Fixed ground with a light map.</summary>
    Baked = 1,
    Skin = 2,
    Picture = 4,

    /// <summary>Changed by a <see cref="Look"/>.</summary>
    Style = 8,
    Leaf = 16,
    Window = 32,
    Glow = 64,
    Water = 128,
    Glass = 256,

    /// <summary>Fixed ground on which moving things throw shadows.</summary>
    Shadow = 512,
    Gloss = 1024,
    Gold = 2048,
    Lamp = 4096,
}

/// <summary>What every shader needs to know about the picture being drawn.</summary>
internal struct PictureFacts
{
    public int Number;
    public Matrix4x4 ViewProjection;
    public Vector4 Eye;
    public Vector4 Air;
    public Vector3 Haze;
    public Vector4 Night;
    public Vector3 SkyLight;

    /// <summary>Upside down, as textures are; triangles turn the other way round.</summary>
    public bool Flipped;

    /// <summary>Alpha tells where something was drawn, not how much it glows.</summary>
    public readonly bool Covers => Night.Y > 0;
}

/// <summary>One use of the world's shader, with its uniforms at hand.</summary>
internal sealed class WorldShader : IDisposable
{
    private readonly ShaderProgram _program;
    private readonly int _view;
    private readonly int _place;
    private readonly int _bones;
    private readonly int _eye;
    private readonly int _air;
    private readonly int _haze;
    private readonly int _night;
    private readonly int _skyLight;
    private readonly int _above;
    private readonly int _below;
    private readonly int _keyWay;
    private readonly int _keyLight;
    private readonly int _tint;
    private readonly int _shine;
    private readonly int _style;
    private readonly int _styleColor;
    private readonly int _pictureOffset;
    private readonly int _sunView;
    /// <summary>
    /// Number of the picture whose facts this program holds. It starts at 0, so a picture numbered
    /// 0 would count as already sent.
    /// </summary>
    private int _picture;

    public WorldShader(Runtime runtime, ShaderUse use)
    {
        // Baked | Picture, which is 5, gives BAKED and PICTURE. None is left out by hand because
        // HasFlag is true for zero.
        var switches = Enum.GetValues<ShaderUse>()
            .Where(u => u != ShaderUse.None && use.HasFlag(u))
            .Select(u => u.ToString().ToUpperInvariant());
        _program = ShaderProgram.Load(runtime, "world.vert", "world.frag", [.. switches]);
        (_view, _place, _bones) = (_program["view"], _program["place"], _program["bones"]);
        (_eye, _air, _haze, _night) = (_program["eye"], _program["air"], _program["haze"], _program["night"]);
        (_above, _below, _skyLight) = (_program["above"], _program["below"], _program["skyLight"]);
        (_keyWay, _keyLight) = (_program["keyWay"], _program["keyLight"]);
        (_tint, _shine, _style, _styleColor) = (_program["tint"], _program["shine"], _program["style"], _program["styleColor"]);
        (_pictureOffset, _sunView) = (_program["pictureOffset"], _program["sunView"]);
        // Samplers keep their slots for the program's life, so they are set once, while it is in
        // use.
        _program.Use();
        ShaderProgram.Set(_program["lightMap"], 0);
        ShaderProgram.Set(_program["picture"], 1);
        ShaderProgram.Set(_program["shadowMap"], 2);
    }

    public void Use(in PictureFacts facts, ReadOnlySpan<Vector4> sunView)
    {
        _program.Use();
        // Uniforms stay with their program, so later sections of the same picture need only the
        // switch above.
        if (_picture == facts.Number)
        {
            return;
        }

        _picture = facts.Number;
        ShaderProgram.Set(_view, facts.ViewProjection);
        ShaderProgram.Set(_eye, facts.Eye);
        ShaderProgram.Set(_air, facts.Air);
        ShaderProgram.Set(_haze, facts.Haze);
        ShaderProgram.Set(_night, facts.Night);
        ShaderProgram.Set(_skyLight, facts.SkyLight);
        ShaderProgram.Set(_sunView, sunView);
    }

    /// <summary>
    /// Sent for each section, since one shader serves many things in turn.
    /// </summary>
    public void Place(ViewState state)
    {
        ShaderProgram.Set(_place, state.Place);
        // The number is negative where the program has no such uniform, as in variants without a
        // skin.
        if (_bones >= 0)
        {
            ShaderProgram.Set(_bones, state.Bones);
        }

        var light = state.Light;
        ShaderProgram.Set(_above, light.Above);
        ShaderProgram.Set(_below, light.Below);
        ShaderProgram.Set(_keyWay, light.KeyWay);
        ShaderProgram.Set(_keyLight, light.KeyLight);
    }

    public void Style(Look look)
    {
        // The same product of alpha and opacity by which WorldPainter tells what is see-through.
        var tint = new Vector4(look.Tint.ToLinear(), look.Tint.A * look.Opacity);
        var shine = look.Shine.ToLinear();
        ShaderProgram.Set(_tint, tint);
        // Half the colour's length, at most 1: linear (1, 1, 1) gives about 0.87.
        ShaderProgram.Set(_shine, new Vector4(shine, MathF.Min(1, shine.Length() * 0.5f)));
        ShaderProgram.Set(_style, new Vector4(
            look.Saturation, look.Frost, look.Highlight?.A ?? 0, look.Hologram is null ? 0 : 1));
        // One colour serves both effects, and the hologram's goes before the highlight's.
        ShaderProgram.Set(_styleColor, (look.Hologram ?? look.Highlight ?? Color.Black).ToLinear());
        ShaderProgram.Set(_pictureOffset, look.PictureOffset);
    }

    public void Dispose() => _program.Dispose();
}
