/*
 * Gives one colour to a fixed set of a model's shining parts and switches them on and off
 * together. Of picks the parts by name, the constructor stops the meshes below them from throwing
 * shadows, and setting Color tints each of them. The colour is also kept, so that others, such as
 * SightBeam, can read it back and match it.
 */
using Engine;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>The lights of a machine tell everybody what it thinks.</summary>
internal sealed class SignalLights
{
    public static readonly Color Calm = Color.Hex("#63ff6a");
    public static readonly Color Wary = Color.Hex("#ffd23a");
    public static readonly Color Angry = Color.Hex("#ff3526");
    public static readonly Color Asleep = Color.Hex("#5a6a72");

    private readonly Look[] _lights;

    public SignalLights(params Look[] lights)
    {
        _lights = lights;
        foreach (var light in lights)
        {
            foreach (var mesh in light.Object.GetAllBelow<MeshView>())
            {
                mesh.ThrowsShadow = false;
            }
        }
    }

    public Color Color
    {
        get;
        set
        {
            field = value;
            foreach (var light in _lights)
            {
                light.Tint = value;
            }
        }
    }

    public bool IsOn
    {
        // This hides the parts themselves and leaves the kept colour alone, so they come back with
        // their last tint.
        set
        {
            foreach (var light in _lights)
            {
                light.Object.Active = value;
            }
        }
    }

    /// <summary>All parts of a model that shine in one colour: its eyes and lamps.</summary>
    public static SignalLights Of(SceneObject model) => new(
        [.. model.GetAllBelow<MeshView>().Select(mesh => mesh.Object).Where(part => part.Name is "Eye" or "Eyes" or "Light").ToArray().Select(part => part.Look())]);
}
