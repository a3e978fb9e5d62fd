using Engine;
using Engine.Audio;

namespace GoldenApples.Sound;

/// <summary>A theme and the playlist that plays it; empty when there is none.</summary>
public readonly record struct ThemeData(string? MusicSetting, Playlist? Plc);

/// <summary>Knows which themes there are, and the bus of the sound effects.</summary>
public sealed class SoundDeskDataHolder : IDisposable
{
    public const string NameSoundsBus = "SoundsBus";

    private readonly Log _log;
    private readonly Dictionary<string, ThemeData> _themes = [];

    public SoundDeskDataHolder(Speakers speakers, Log log)
    {
        _log = log;
        foreach (var song in speakers.Music.Songs)
        {
            _themes[song] = new ThemeData(song, speakers.Music);
        }

        SoundBus = speakers.Bus(NameSoundsBus);
        IsInit = true;
    }

    public bool IsInit { get; private set; }

    public SoundBus SoundBus { get; }

    public bool HasThemeName(string name) => _themes.ContainsKey(name);

    /// <summary>The theme, or an empty record after a log entry.</summary>
    public ThemeData GetThemeDataByClipName(string name)
    {
        if (!_themes.TryGetValue(name, out var theme))
        {
            _log.Error($"{name}: this theme is not among the music files");
        }

        return theme;
    }

    public void Dispose()
    {
        IsInit = false;
        _themes.Clear();
    }
}
