using Engine;

namespace GoldenApples.Sound;

/// <summary>Plays sounds and music by name and obeys the player's switches for both.</summary>
public interface IAudioSystem
{
    /// <summary>The theme asked for last while music was on.</summary>
    ThemeClips CurrentThemeClip { get; }

    /// <summary>What plays when nothing else wants to, as set by <see cref="SetMainBackgroundTheme"/>.</summary>
    ThemeClips MainBackgroundClip { get; }

    bool IsInit { get; }

    void SetMusic(ThemeClips state);

    /// <summary>A theme that is asked for during a pause waits for its end, too.</summary>
    void SetPauseMusic(bool pause);

    /// <summary>Plays a clip that is music, such as that of a film. Null when music is off; sounds may be.</summary>
    IClipHolder? PlayMusic(Clips clip);

    /// <summary>Null when sounds are off or there is nothing to play.</summary>
    IClipHolder? PlaySound(Clips clip);

    /// <summary>Plays a sound at the place where the object is now.</summary>
    IClipHolder? PlaySound3DAtTransform(Clips clip, SceneObject transform);

    void StopMusic();

    void StopSound();

    void EnableMusic();

    void EnableSound();

    /// <summary>Plays the sound group that bears the name of a trap's own clip.</summary>
    void PlayTrapSound(string clip);

    void SetMainBackgroundTheme(ThemeClips music);
}

/// <summary>One played sound. Harmless to use after its end.</summary>
public interface IClipHolder
{
    void Play();

    void Stop();

    /// <summary>Counts as stopped at once, and dies away quickly.</summary>
    void FadeOut();

    bool IsPlaying();

    bool IsPaused();

    void Pause();

    void UnPause();

    /// <summary>Length in seconds.</summary>
    float GetClipLength();
}
