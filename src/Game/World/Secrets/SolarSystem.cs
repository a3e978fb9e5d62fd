using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;

namespace GoldenApples.World;

/// <summary>Sun and planets on wires.</summary>
/// <param name="planets">From the innermost to the outermost.</param>
/// <param name="turns">Whether they turn by now; null for always.</param>
public sealed class SolarSystem(SceneObject sun, IReadOnlyList<SceneObject> planets, Func<bool>? turns = null) : Component, IFrame
{
    private const float SunSpeed = 90;
    private const float Innermost = 80;
    private const float Slower = 10;

    public void Frame(float seconds)
    {
        if (turns?.Invoke() == false)
        {
            return;
        }

        sun.Rotation = Turn.Yaw(SunSpeed * seconds) * sun.Rotation;
        for (var i = 0; i < planets.Count; i++)
        {
            var turn = Turn.Yaw((Innermost - (i * Slower)) * seconds);
            planets[i].Place(sun.Position + Vector3.Transform(planets[i].Position - sun.Position, turn), turn * planets[i].Rotation);
        }
    }
}

/// <summary>Lets a sound be heard only by who stands in its zone.</summary>
public sealed class SolarAudioController(AudioSource source) : Component, ITriggerEnter, ITriggerExit
{
    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.PLAYER_TAG)
        {
            source.Play();
        }
    }

    public void TriggerExit(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.PLAYER_TAG)
        {
            source.Stop(fadeOut: 0.6f);
        }
    }
}
