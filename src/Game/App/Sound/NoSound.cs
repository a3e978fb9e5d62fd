/*
 * Stands in for the audio system where nothing is to be heard. One object is both the system and
 * the handle of every clip, so callers can go on chaining calls without a null check.
 */
using Engine;

namespace GoldenApples.App.Sound;

/// <summary>Takes every wish and plays nothing.</summary>
public sealed class NoSound : IAudioSystem, IClipHolder
{
    /// <summary>
    /// Remembered although nothing sounds, so that code which compares themes reads back what it
    /// set. StopMusic leaves it as it is.
    /// </summary>
    public ThemeClips CurrentThemeClip { get; private set; }

    public ThemeClips MainBackgroundClip { get; private set; }

    public bool IsInit => true;

    public void SetMusic(ThemeClips state) => CurrentThemeClip = state;

    public void SetPauseMusic(bool pause)
    {
    }

    public IClipHolder PlaySound(Clips clip) => this;

    public IClipHolder PlaySound3DAtTransform(Clips clip, SceneObject transform) => this;

    public void StopMusic()
    {
    }

    public void StopSound()
    {
    }

    public void EnableMusic()
    {
    }

    public void EnableSound()
    {
    }

    public void PlayTrapSound(string clip)
    {
    }

    public void SetMainBackgroundTheme(ThemeClips music) => MainBackgroundClip = music;

    public void Play()
    {
    }

    public void Stop()
    {
    }

    /// <summary>
    /// With no clip playing and a length of 0, a caller that waits for a sound to end goes on at
    /// once.
    /// </summary>
    public bool IsPlaying() => false;

    public bool IsPaused() => false;

    public void Pause()
    {
    }

    public void UnPause()
    {
    }

    public float GetClipLength() => 0;
}
