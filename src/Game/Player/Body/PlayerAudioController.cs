using Engine;
using Engine.Audio;
using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>The sounds of the player's feet, and the noise they make for others.</summary>
public sealed class PlayerAudioController(CharacterBody body, PlayerZones zones) : Component
{
    public void PlayFootStepAudio() => Play(zones.WaterSurface > Object.Position.Y + 0.1f ? "StepWater" : "Step" + Footing.Of(body.Ground), 0.8f);

    public void PlayJumpSound() => Play("Jump", 0.7f);

    public void PlayLandingSound() => Play("Landing", 0.9f);

    public void PlayTake() => Play("Take", 0.8f);

    /// <param name="power">Of the throw, 0 to 1.</param>
    public void PlayThrow(float power) => Play("Throw", 0.3f + (0.6f * power));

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
}
