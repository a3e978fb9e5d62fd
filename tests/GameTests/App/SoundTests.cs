/*
 * Tests the audio system against real Speakers and the game's sound files. An application context
 * holds what outlives a scene, namely speakers, settings and log, and a child context stands for
 * the scene and is replaced by NextScene. Alert sets whether the neighbour chases and publishes an
 * AlertEvent, to which ChaseSoundController answers with the chase theme. Frames advances runtime
 * and scene context together so that its delays can run out.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Save;
using GoldenApples.Settings;
using GoldenApples.Sound;

namespace GameTests.App;

/// <summary>Runs with the game's own sounds: a name without a file shows here.</summary>
public sealed class SoundTests : IDisposable
{
    private readonly Runtime _runtime = new();
    private readonly Speakers _speakers;
    /// <summary>
    /// Nothing is read from disk: NoFiles reports each file as missing, so the settings start from
    /// their defaults.
    /// </summary>
    private readonly SettingsHolder _settings = new(new NoFiles());
    private readonly Context _app;
    private readonly Chaser _neighbour;
    private Context _scene;

    public SoundTests()
    {
        _speakers = _runtime.Use(new Speakers(_runtime));
        _settings.LoadAll().Wait();
        // Lives in the kept scene, so it is still there after NextScene.
        _neighbour = _runtime.Scenes.Kept.Create("neighbour").Add(new Chaser());
        _app = new Context(new Installer(bind =>
        {
            bind.Instance(_speakers);
            bind.Instance(_settings);
            bind.Instance(_runtime.Log);
            bind.Instance(_runtime.Scenes.Kept);
        }));
        _scene = NewScene();
    }

    private IAudioSystem Audio => _scene.Resolve<IAudioSystem>();

    private string? Theme => _speakers.Music.Current;

    public void Dispose()
    {
        // The child context goes before its parent, and the runtime that both lean on goes last.
        _scene.Dispose();
        _app.Dispose();
        _runtime.Dispose();
    }

    [Fact]
    public void Every_name_has_its_sound()
    {
        // GetNames sorts by value, so Skip(1) leaves out the lowest one, which must be the name
        // that has no sound.
        Assert.All(Enum.GetNames<Clips>().Skip(1), name => Assert.NotNull(_speakers.Group(name)));
        // Compared in both directions: a theme without a song fails, and so does a song without a
        // theme.
        Assert.Equal(Enum.GetNames<ThemeClips>().Order(), _speakers.Music.Songs.Order());
    }

    [Fact]
    public void The_sound_switch_silences_everything_and_survives_a_scene_change()
    {
        Assert.Null(Audio.PlaySound(Clips.None));
        var door = Audio.PlaySound(Clips.DoorOpen)!;
        Assert.True(door.IsPlaying());
        Assert.InRange(door.GetClipLength(), 0.2f, 3);
        _settings.Sounds = false;
        // Switching off stops sounds that are already playing, and new ones yield null instead of
        // a handle.
        Assert.False(door.IsPlaying());
        Assert.Null(Audio.PlaySound(Clips.DoorOpen));
        NextScene();
        // The mute has to hold in a scene context that was built after the switch was turned.
        Assert.True(_speakers.Sounds.Muted && _speakers.Sources.Muted);
        _settings.Sounds = true;
        NextScene();
        Assert.False(_speakers.Sounds.Muted || _speakers.Sources.Muted);
    }

    [Fact]
    public void Music_obeys_its_switch_and_the_newest_wish()
    {
        Audio.SetMusic(ThemeClips.MenuTheme);
        Audio.SetPauseMusic(true);
        Assert.True(_speakers.Music.IsPaused);
        _settings.Music = false;
        Assert.Null(Theme);
        Audio.SetMusic(ThemeClips.LevelOneTheme);
        // A wish made while music is off is remembered but not yet current; it plays once the
        // switch is back on.
        Assert.Equal(ThemeClips.MenuTheme, Audio.CurrentThemeClip);
        Assert.Null(Theme);
        _settings.Music = true;
        Assert.Equal("LevelOneTheme", Theme);
        NextScene();
        Assert.Null(Theme);
        // The old scene's wish ended with it, so turning the switch off and on finds nothing to
        // play.
        _settings.Music = false;
        _settings.Music = true;
        Assert.Null(Theme);
    }

    [Fact]
    public void The_chase_theme_lasts_as_long_as_someone_chases()
    {
        Audio.SetMusic(ThemeClips.HouseNightTheme);
        Alert(true, chasing: true);
        // A second alarm changes nothing, and one calm message is enough to end both: alarms are
        // not counted.
        Alert(true, chasing: true);
        Assert.Equal("PursuitTheme", Theme);
        // Far longer than an alarm without a chaser lasts, so it is the chasing that keeps the
        // theme going.
        Frames(30);
        Assert.Equal("PursuitTheme", Theme);
        // Somebody calmed down while the neighbour still chases, so the theme stays.
        Alert(false, chasing: true);
        Assert.Equal("PursuitTheme", Theme);
        Alert(false, chasing: false);
        Assert.Equal("HouseNightTheme", Theme);

        // An alarm that brings nobody.
        Alert(true, chasing: false);
        // With nobody chasing, the theme is still on after about 5 seconds and gone after about
        // 15.
        Frames(5);
        Assert.Equal("PursuitTheme", Theme);
        Frames(10);
        Assert.Equal("HouseNightTheme", Theme);

        // One that ends during a film with music of its own.
        Alert(true, chasing: false);
        Audio.SetPauseMusic(true);
        Frames(15);
        // The theme falls back although music is paused, and the change of song must not lift the
        // pause.
        Assert.Equal(("HouseNightTheme", true), (Theme, _speakers.Music.IsPaused));
        Audio.SetPauseMusic(false);
        Assert.False(_speakers.Music.IsPaused);
    }

    private void Alert(bool aggressive, bool chasing)
    {
        // Set before publishing, so that whoever handles the event already sees the new state.
        _neighbour.IsChasing = chasing;
        _scene.Resolve<AlertEvent>().Publish(Vector3.Zero, aggressive);
    }

    private void Frames(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.1f)
        {
            _runtime.Frame(0.1f);
            // The context is built by hand and belongs to no scene of the runtime, so it is ticked
            // here; otherwise the alarm would never run out.
            _scene.Tick(_runtime);
        }
    }

    private void NextScene()
    {
        _scene.Dispose();
        _scene = NewScene();
    }

    private Context NewScene() => _app.Child(new SoundInstaller(), new Installer(bind =>
    {
        // Bound as a subscriber of AlertEvent: the tests never resolve the controller and reach it
        // just by publishing.
        bind.Eager<ChaseSoundController>().As<AlertEvent.ISubscribed>();
        bind.Event<AlertEvent>();
    }));

    private sealed class Chaser : Component, IChaser
    {
        public bool IsChasing { get; set; }
    }

    private sealed class NoFiles : ILocalDataProvider
    {
        public Task Save<T>(T obj, PathType pathType, string? postfix = null) => Task.CompletedTask;

        /// <summary>
        /// Must not be reached while Exist says false; if it were, the Wait in the constructor
        /// would throw.
        /// </summary>
        public Task<T> Load<T>(PathType pathType, string? postfix = null) => throw new NotSupportedException();

        public bool Exist<T>(PathType pathType, string? postfix = null) => false;

        public void Delete<T>(PathType pathType, string? postfix = null)
        {
        }

        public string GetPath<T>(string? postfix = null) => "";
    }
}
