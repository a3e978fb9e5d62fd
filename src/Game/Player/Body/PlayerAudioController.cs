using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>The sounds of the player's feet, and the noise they make for others.</summary>
public sealed class PlayerAudioController(CharacterBody body, PlayerZones zones) : Component
{
    private const float Roof = 6;

    private static readonly (string Name, string Sound)[] Grounds =
    [
        ("Grass", "StepGrass"), ("Lawn", "StepGrass"), ("Wood", "StepWood"), ("Deck", "StepWood"),
        ("Stone", "StepStone"), ("Road", "StepStone"), ("Pavement", "StepStone"), ("Tile", "StepStone"), ("Metal", "StepMetal"),
    ];

    public void PlayFootStepAudio() => Play(zones.WaterSurface > Object.Position.Y + 0.1f ? "StepWater" : StepSound(), 0.8f);

    public void PlayJumpSound() => Play("Jump", 0.7f);

    public void PlayLandingSound() => Play("Landing", 0.9f);

    public void PlayStroke() => Play("SwimStroke", 0.8f);

    /// <summary>Into the water or out of it.</summary>
    public void PlaySplash(bool isPlunge) => Play(isPlunge ? "Splash" : "StepWater", 1);

    private void Play(string sound, float volume)
    {
        if (Runtime.Find<Speakers>()?.PlayAround(sound) is { } voice)
        {
            voice.Volume = volume;
        }
    }

    private string StepSound()
    {
        if (body.Ground is { } ground)
        {
            foreach (var (name, sound) in Grounds)
            {
                if (ground.Object.Tag == name || ground.Object.Name.StartsWith(name, StringComparison.Ordinal))
                {
                    return sound;
                }
            }
        }

        // Floors are wood unless they say otherwise, and so is whatever lies on the lawn.
        var isIndoors = PhysicsWorld.Of(Runtime).Ray(
            Object.Position + new Vector3(0, 1, 0), Vector3.UnitY, Roof, Layers.All, Triggers.Ignore, out _, body);
        return isIndoors || body.Ground is not { Object.Name: "Ground" } ? "StepWood" : "StepGrass";
    }
}
