namespace Engine.Audio;

/// <summary>Several kinds of sound on one fader.</summary>
public sealed class SoundBus(string name)
{
    public string Name { get; } = name;

    public float Volume { get; set; } = 1;

    /// <summary>What plays on a muted bus goes on unheard.</summary>
    public bool Muted { get; set; }

    internal float Gain => Muted ? 0 : Volume;
}
