using Engine;
using Engine.Audio;
using GoldenApples.Composition;
using GoldenApples.Settings;

namespace GoldenApples.Sound;

/// <summary>Plays a sound at a place each time its object is switched on.</summary>
public sealed class PlaySoundMono(Clips clip, SceneObject? source = null) : Component
{
    private IAudioSystem _audioSystem = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    protected override void OnEnable() => _audioSystem.PlaySound3DAtTransform(clip, source ?? Object);
}

/// <summary>Turns the sound source of its own object down while sounds are off.</summary>
public sealed class SoundControll : Component
{
    private SettingsHolder _settingsHolder = null!;

    [Inject]
    public void Construct(SettingsHolder settingsHolder) => _settingsHolder = settingsHolder;

    protected override void OnEnable() => _settingsHolder.OnSoundChange += Apply;

    protected override void OnStart() => Apply(_settingsHolder.Sounds);

    protected override void OnDisable() => _settingsHolder.OnSoundChange -= Apply;

    private void Apply(bool on) => Object.Require<AudioSource>().Volume = on ? 1 : 0;
}

/// <summary>Lets a sound source follow the music switch, for music that comes from a thing in the scene.</summary>
public sealed class SoundChecker(AudioSource audioSource) : Component
{
    private SettingsHolder _settingsHolder = null!;

    [Inject]
    public void Construct(SettingsHolder settingsHolder) => _settingsHolder = settingsHolder;

    protected override void OnStart()
    {
        audioSource.Bus = Runtime.Find<Speakers>()?.Music.Bus;
        audioSource.Enabled &= _settingsHolder.Music;
        _settingsHolder.OnMusicChange += Apply;
    }

    protected override void OnDestroy() => _settingsHolder.OnMusicChange -= Apply;

    private void Apply(bool on) => audioSource.Enabled = on;
}

/// <summary>What a place sounds like: its theme, and the air around the player.</summary>
public sealed class Ambience(ThemeClips theme, string air) : Component
{
    private IAudioSystem _audioSystem = null!;
    private Voice? _air;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    protected override void OnStart()
    {
        _audioSystem.SetMusic(theme);
        _audioSystem.SetMainBackgroundTheme(theme);
        _air = Runtime.Find<Speakers>()?.PlayAround(air);
    }

    protected override void OnDestroy() => _air?.Stop(1);
}
