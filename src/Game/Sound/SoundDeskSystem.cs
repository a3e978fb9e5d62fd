/*
 * Joins the player's music and sound switches to the speakers. A theme asked for is remembered by
 * name even while music is off, and starts when the switch or the loaded settings allow it; a
 * single sound asked for while sounds are off is lost. Turning sounds off stops what plays on the
 * effects bus and mutes both that bus and the sources in the scene. Dispose must be called,
 * because the settings hold handlers of this object.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using GoldenApples.Save;
using GoldenApples.Settings;

namespace GoldenApples.Sound;

/// <summary>The sound service of one scene.</summary>
public sealed class SoundDeskSystem : IAudioSystem, IDisposable
{
    private readonly SoundDeskDataHolder _soundDeskDataHolder;
    private readonly SettingsHolder _settingsHolder;
    private readonly Speakers _speakers;
    /// <summary>
    /// Empty while there is no theme: a null Plc makes stop, pause and resume do nothing.
    /// </summary>
    private ThemeData _currentMusic;
    private string? _lastMusicClipName;
    private bool _isPaused;

    public SoundDeskSystem(SoundDeskDataHolder soundDeskDataHolder, SettingsHolder settingsHolder, Speakers speakers)
    {
        _soundDeskDataHolder = soundDeskDataHolder;
        _settingsHolder = settingsHolder;
        _speakers = speakers;
        _settingsHolder.OnMusicChange += OnEnableMusic;
        _settingsHolder.OnSoundChange += OnEnableSound;
        Mute(!_settingsHolder.Sounds);
        _settingsHolder.CallOnInit(OnSettingsLoaded);
    }

    public ThemeClips CurrentThemeClip { get; private set; }

    public ThemeClips MainBackgroundClip { get; private set; }

    public bool IsInit => _soundDeskDataHolder.IsInit;

    public void SetMusic(ThemeClips state)
    {
        // Comes first, so that the old theme ends even if music is off or the new name is unknown.
        StopMusic();
        _lastMusicClipName = state.ToString();
        if (!_settingsHolder.Music)
        {
            return;
        }

        _currentMusic = _soundDeskDataHolder.GetThemeDataByClipName(_lastMusicClipName);
        CurrentThemeClip = state;
        if (_currentMusic is { Plc: { } playlist, MusicSetting: { } song })
        {
            playlist.Play(song);
            // The stored state is applied again, since an earlier SetPauseMusic could only reach
            // the playlist of that time.
            SetPauseMusic(_isPaused);
        }
    }

    public void SetPauseMusic(bool pause)
    {
        _isPaused = pause;
        if (pause)
        {
            _currentMusic.Plc?.Pause();
        }
        else
        {
            _currentMusic.Plc?.Resume();
        }
    }

    /// <summary>
    /// The clip isn't remembered as a theme, so EnableMusic later starts the last theme and not
    /// this.
    /// </summary>
    public IClipHolder? PlayMusic(Clips clip) => _settingsHolder.Music ? new SoundDeskClipHolder(_speakers.PlayAsMusic(clip.ToString())) : null;

    public IClipHolder? PlaySound(Clips clip) => Play(clip, null);

    public IClipHolder? PlaySound3DAtTransform(Clips clip, SceneObject transform) => Play(clip, transform.Position);

    public void PlayTrapSound(string clip)
    {
        if (_settingsHolder.Sounds)
        {
            _speakers.Play(clip);
        }
    }

    public void StopMusic()
    {
        _currentMusic.Plc?.Stop();
        // _lastMusicClipName stays, for EnableMusic needs it to start the theme again.
        _currentMusic = default;
    }

    public void StopSound()
    {
        _speakers.StopAll(_soundDeskDataHolder.SoundBus);
        Mute(true);
    }

    public void EnableMusic()
    {
        // Before the first SetMusic the name is null, TryParse fails and nothing starts.
        if (Enum.TryParse<ThemeClips>(_lastMusicClipName, out var theme))
        {
            SetMusic(theme);
        }
    }

    public void EnableSound() => Mute(false);

    public void SetMainBackgroundTheme(ThemeClips music) => MainBackgroundClip = music;

    public void Dispose()
    {
        _settingsHolder.OnMusicChange -= OnEnableMusic;
        _settingsHolder.OnSoundChange -= OnEnableSound;
        _settingsHolder.Unregister(OnSettingsLoaded);
        StopMusic();
        // Not muted: the bus outlives the scene.
        _speakers.StopAll(_soundDeskDataHolder.SoundBus);
    }

    /// <summary>
    /// The holder is made even if the speakers return no voice, so null here only means None or
    /// sounds off.
    /// </summary>
    private SoundDeskClipHolder? Play(Clips clip, Vector3? place) =>
        clip == Clips.None || !_settingsHolder.Sounds ? null : new SoundDeskClipHolder(_speakers.Play(clip.ToString(), place));

    private void OnEnableMusic(bool on)
    {
        if (on)
        {
            EnableMusic();
        }
        else
        {
            StopMusic();
        }
    }

    private void OnEnableSound(bool on)
    {
        if (on)
        {
            EnableSound();
        }
        else
        {
            StopSound();
        }
    }

    /// <summary>Before its settings are loaded, the game is silent; then what was asked for begins.</summary>
    private void OnSettingsLoaded(IDataHolder settings)
    {
        Mute(!_settingsHolder.Sounds);
        // A theme that already has its playlist isn't started again from the beginning.
        if (_settingsHolder.Music && _currentMusic.Plc is null)
        {
            EnableMusic();
        }
    }

    /// <summary>Things that sound by themselves fall silent too, and go on when sounds are back.</summary>
    private void Mute(bool muted)
    {
        _soundDeskDataHolder.SoundBus.Muted = muted;
        _speakers.Sources.Muted = muted;
    }
}
