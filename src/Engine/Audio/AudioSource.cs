namespace Engine.Audio;

/// <summary>Lets its object sound: the sound moves with it, and pauses while the part is off.</summary>
public sealed class AudioSource : Component, ILateFrame
{
    private Voice? _voice;

    /// <summary>The sound group it plays.</summary>
    public string Sound { get; set; } = "";

    /// <summary>Begins by itself when the part starts.</summary>
    public bool PlayOnStart { get; set; }

    public float Volume { get; set; } = 1;

    /// <inheritdoc cref="Voice.Pitch"/>
    public float Pitch { get; set; } = 1;

    /// <summary>The bus it is heard on; <see cref="Speakers.Sources"/> unless set.</summary>
    public SoundBus? Bus { get; set; }

    public bool IsPlaying => _voice is { IsPlaying: true };

    /// <summary>Plays the sound from the beginning; what it played before ends.</summary>
    public void Play()
    {
        Stop();
        if (IsOn && Runtime.Find<Speakers>() is { } speakers && speakers.Group(Sound) is { } group)
        {
            _voice = speakers.Play(group, Bus ?? speakers.Sources, Object.Position, Volume);
        }
    }

    public void Stop(float fadeOut = 0)
    {
        _voice?.Stop(fadeOut);
        _voice = null;
    }

    public void LateFrame(float seconds)
    {
        if (_voice is not null)
        {
            _voice.Place = Object.Position;
            _voice.Volume = Volume;
            _voice.Pitch = Pitch;
        }
    }

    protected override void OnEnable() => _voice?.Resume();

    protected override void OnStart()
    {
        if (PlayOnStart && _voice is null)
        {
            Play();
        }
    }

    protected override void OnDisable() => _voice?.Pause();

    protected override void OnDestroy() => Stop();
}
