using System.Numerics;
using Engine;

namespace GoldenApples.Sound;

/// <param name="Level">From 1, a step, to 3, an alarm.</param>
/// <param name="IsPlayers">The player made it himself, not something that fell.</param>
public readonly record struct Noise(Vector3 Position, int Level, bool IsPlayers);

/// <summary>The ear of a scene: whoever makes a noise tells it here, and all who listen hear of it.</summary>
public sealed class Noises
{
    public Signal<Noise> Heard { get; set; } = new();

    public void Make(Vector3 position, int level, bool isPlayers = false) => Heard.Invoke(new Noise(position, level, isPlayers));
}
