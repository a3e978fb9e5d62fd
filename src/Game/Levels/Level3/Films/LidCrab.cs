using System.Numerics;
using Engine;
using Engine.Audio;

namespace GoldenApples.Levels.Level3;

/// <summary>Looks into the player's capsule from above, and is curious about who sleeps there.</summary>
internal sealed class LidCrab(Scene scene, Vector3 pillow)
{
    private static readonly Vector3 _perch = new(-19.5f, 1.86f, 3.42f);

    private readonly Speakers? _speakers = scene.Runtime.Find<Speakers>();

    public SceneObject Crab { get; } = scene.AddProp("Crab", _perch);

    public SceneObject LooksIn { get; } = scene.AddView(_perch, pillow);

    public SceneObject ComesNearer { get; } = scene.AddView(_perch + new Vector3(0, -0.16f, 0.06f), pillow);

    /// <summary>Out of the sleeper's sight.</summary>
    public SceneObject Away { get; } = scene.AddView(_perch + new Vector3(2.4f, 0.1f, 0), pillow);

    public void Knock() => _speakers?.Play("KnockGlass", _perch);
}
