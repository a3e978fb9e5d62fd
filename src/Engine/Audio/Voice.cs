using System.Numerics;

namespace Engine.Audio;

/// <summary>One playing of a sound, for as long as anyone cares to hold it.</summary>
public sealed class Voice
{
    private readonly Speakers _speakers;
    private readonly bool _loop;
    private readonly float _pitch;
    private int _playing;
    private Hearing _heard;
    private float _fade;
    private float _fadeSpeed;
    private bool _stopAfterFade;
    private bool _isNew;

    internal Voice(Speakers speakers, string name, SoundBus bus, SoundMix mix, SoundFile file, float pitch, Vector3? place)
    {
        _speakers = speakers;
        _loop = mix.Loop;
        _pitch = pitch;
        Name = name;
        Bus = bus;
        Mix = mix;
        File = file;
        Place = place;
    }

    /// <summary>The group or song that plays.</summary>
    public string Name { get; }

    public SoundBus Bus { get; }

    public SoundMix Mix { get; }

    public SoundFile File { get; }

    /// <summary>Where it sounds from; null sounds the same everywhere.</summary>
    public Vector3? Place { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Multiplies its speed, and with that how high it sounds.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>True from its start to its end, also while paused.</summary>
    public bool IsActive { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => IsActive && !IsPaused;

    /// <summary>Seconds the sound lasts as it is played.</summary>
    public float Length => File.Seconds / _pitch;

    /// <summary>Seconds played so far.</summary>
    public float Time { get; private set; }

    /// <summary>Plays from the beginning.</summary>
    public void Play(float fadeIn = 0)
    {
        Silence();
        Time = 0;
        IsActive = true;
        IsPaused = false;
        _stopAfterFade = false;
        _isNew = true;
        _fade = fadeIn > 0 ? 0 : 1;
        _fadeSpeed = fadeIn > 0 ? 1 / fadeIn : 0;
        _heard = _speakers.Hear(this, _pitch * Pitch, _fade);
        _playing = _speakers.Output.Start(File, _loop, _heard);
        _speakers.Join(this);
    }

    /// <summary>Stops; with a fade it counts as stopped at once and dies away by itself.</summary>
    public void Stop(float fadeOut = 0)
    {
        IsActive = false;
        if (fadeOut > 0 && _playing != 0 && !IsPaused)
        {
            _fadeSpeed = -1 / fadeOut;
            _stopAfterFade = true;
        }
        else
        {
            Silence();
        }
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>False once there is nothing left to hear or wait for.</summary>
    internal bool Advance(float seconds)
    {
        if (!IsActive && !_stopAfterFade)
        {
            return false;
        }

        if (IsPaused)
        {
            return true;
        }

        // The frame that it was started in had begun long before.
        seconds = _isNew ? 0 : seconds;
        _isNew = false;
        Time += seconds * Pitch;
        if (!_loop && Time >= Length)
        {
            IsActive = false;
            Silence();
            return false;
        }

        _fade = Math.Clamp(_fade + (_fadeSpeed * seconds), 0, 1);
        if (_stopAfterFade && _fade <= 0)
        {
            Silence();
            return false;
        }

        var hearing = _speakers.Hear(this, _pitch * Pitch, _fade);
        if (_playing != 0 && hearing != _heard)
        {
            _heard = hearing;
            _speakers.Output.Change(_playing, hearing);
        }

        return true;
    }

    private void SetPaused(bool paused)
    {
        if (IsActive && IsPaused != paused)
        {
            IsPaused = paused;
            if (_playing != 0)
            {
                _speakers.Output.Pause(_playing, paused);
            }
        }
    }

    private void Silence()
    {
        _stopAfterFade = false;
        if (_playing != 0)
        {
            _speakers.Output.Stop(_playing);
            _playing = 0;
        }
    }
}
