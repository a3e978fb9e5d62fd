namespace Engine.Audio;

/// <summary>Makes its object the player's ears while it is on; of several, the last one switched on hears.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnable() => Runtime.Find<Speakers>()?.Ears.Add(this);

    protected override void OnDisable() => Runtime.Find<Speakers>()?.Ears.Remove(this);
}
