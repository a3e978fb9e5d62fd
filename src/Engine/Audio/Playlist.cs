namespace Engine.Audio;

/// <summary>The songs of the music folder, one at a time; a new one fades in while the old one fades out.</summary>
public sealed class Playlist
{
    public const string Folder = "music";
    private const float FadeIn = 0.3f;
    private const float FadeOut = 0.8f;

    private static readonly SoundMix Looped = new() { Loop = true };

    private readonly Speakers _speakers;
    private readonly Dictionary<string, SoundFile> _songs = [];
    private Voice? _voice;

    internal Playlist(Speakers speakers, SoundBus bus, Runtime runtime)
    {
        _speakers = speakers;
        Bus = bus;
        foreach (var path in runtime.Assets.List(Folder, ".ogg"))
        {
            if (speakers.Open(path) is { } song)
            {
                _songs[Path.GetFileNameWithoutExtension(path)] = song;
            }
        }
    }

    public SoundBus Bus { get; }

    public IReadOnlyCollection<string> Songs => _songs.Keys;

    /// <summary>The song that plays or is paused, or null.</summary>
    public string? Current => _voice is { IsActive: true } ? _voice.Name : null;

    public bool IsPaused => _voice is { IsActive: true, IsPaused: true };

    /// <summary>Plays a song from its beginning, over and over; false when there is none of that name.</summary>
    public bool Play(string song)
    {
        if (!_songs.TryGetValue(song, out var file))
        {
            return false;
        }

        Stop();
        _voice = new Voice(_speakers, song, Bus, Looped, file, 1, null);
        _voice.Play(FadeIn);
        return true;
    }

    /// <summary>Ends the music: it counts as stopped at once and dies away quickly.</summary>
    public void Stop()
    {
        _voice?.Stop(FadeOut);
        _voice = null;
    }

    public void Pause() => _voice?.Pause();

    public void Resume() => _voice?.Resume();
}
