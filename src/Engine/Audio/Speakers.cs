using System.Numerics;
using System.Text.Json;

namespace Engine.Audio;

/// <summary>
/// Everything that sounds. Voices take their time on the engine's real clock, whether anyone can hear them or not.
/// </summary>
public sealed class Speakers : Module
{
    public const string SoundsFolder = "sounds";
    public const string MixFile = "sounds/mix.json";

    private readonly Runtime _runtime;
    private readonly Dictionary<string, SoundGroup> _groups = [];
    private readonly Dictionary<string, SoundBus> _buses = [];
    private readonly HashSet<string> _missing = [];
    private readonly List<Voice> _voices = [];

    public Speakers(Runtime runtime, IAudioOutput? output = null)
    {
        _runtime = runtime;
        Output = output ?? new SilentOutput();
        Sounds = Bus("SoundsBus");
        Sources = Bus("SourcesBus");
        Music = new Playlist(this, Bus("MusicBus"), runtime);
        ReadGroups();
        Output.Prepare(_groups.Values.SelectMany(group => group.Takes));
    }

    /// <summary>The bus of all sound groups.</summary>
    public SoundBus Sounds { get; }

    /// <summary>The bus of the <see cref="AudioSource"/> parts.</summary>
    public SoundBus Sources { get; }

    public Playlist Music { get; }

    /// <summary>The fader behind everything.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Whose ears the player has; without one, placed sounds aren't heard.</summary>
    public AudioListener? Listener => Ears.Count > 0 ? Ears[^1] : null;

    /// <summary>What plays now, and what still fades out.</summary>
    public IReadOnlyList<Voice> Voices => _voices;

    internal IAudioOutput Output { get; }

    internal List<AudioListener> Ears { get; } = [];

    /// <summary>The bus of that name; made when first asked for.</summary>
    public SoundBus Bus(string name)
    {
        if (!_buses.TryGetValue(name, out var bus))
        {
            _buses[name] = bus = new SoundBus(name);
        }

        return bus;
    }

    /// <summary>The group of that name, or null; the log then names it, once.</summary>
    public SoundGroup? Group(string name)
    {
        if (_groups.TryGetValue(name, out var group))
        {
            return group;
        }

        if (_missing.Add(name))
        {
            _runtime.Log.Error($"There is no sound '{name}'");
        }

        return null;
    }

    /// <summary>Plays a take of the group; null when it doesn't exist or has all its voices in use.</summary>
    /// <param name="place">Where it sounds from; null sounds the same everywhere.</param>
    public Voice? Play(string name, Vector3? place = null, float volume = 1) =>
        Group(name) is { } group ? Play(group, group.Bus, place, volume) : null;

    /// <summary>Plays a group on the bus of the things that sound by themselves, the same everywhere.</summary>
    public Voice? PlayAround(string name) => Group(name) is { } group ? Play(group, Sources, null, 1) : null;

    /// <summary>Plays a group once on the bus of the music, beside whatever song there is.</summary>
    public Voice? PlayAsMusic(string name) => Group(name) is { } group ? Play(group, Music.Bus, null, 1) : null;

    public void StopAll(SoundBus bus)
    {
        foreach (var voice in _voices)
        {
            if (voice.Bus == bus)
            {
                voice.Stop();
            }
        }
    }

    public override void Present()
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            if (!_voices[i].Advance(_runtime.Clock.RealFrameSeconds))
            {
                _voices.RemoveAt(i);
            }
        }

        Output.Update();
    }

    public override void Dispose()
    {
        foreach (var voice in _voices)
        {
            voice.Stop();
        }

        _voices.Clear();
        Output.Dispose();
        base.Dispose();
    }

    internal Voice? Play(SoundGroup group, SoundBus bus, Vector3? place, float volume)
    {
        var busy = 0;
        foreach (var other in _voices)
        {
            busy += other.IsActive && other.Name == group.Name ? 1 : 0;
        }

        if (busy >= group.Mix.Voices)
        {
            return null;
        }

        var shift = ((_runtime.Random.NextSingle() * 2) - 1) * group.Mix.PitchSpread;
        var voice = new Voice(this, group.Name, bus, group.Mix, group.Choose(_runtime.Random), MathF.Pow(2, shift / 12), place)
        {
            Volume = volume,
        };
        voice.Play();
        return voice;
    }

    internal void Join(Voice voice)
    {
        if (!_voices.Contains(voice))
        {
            _voices.Add(voice);
        }
    }

    /// <summary>Fades with distance, and tells left from right and, a little, front from back.</summary>
    internal Hearing Hear(Voice voice, float pitch, float fade)
    {
        var volume = Volume * voice.Bus.Gain * voice.Mix.Volume * voice.Volume * fade;
        if (voice.Place is not { } place)
        {
            return new Hearing(volume, 0, pitch);
        }

        if (Listener?.Object is not { } ears)
        {
            return new Hearing(0, 0, pitch);
        }

        var way = place - ears.Position;
        var distance = way.Length();
        var (near, far) = (voice.Mix.Near, voice.Mix.Far);
        if (distance >= far)
        {
            return new Hearing(0, 0, pitch);
        }

        // Half as loud at twice the distance, and gone at the far end without a step.
        var edge = Math.Clamp((far - distance) / (far - near), 0, 1);
        volume *= near / Math.Max(near, distance) * MathF.Sqrt(edge);
        var direction = distance > 0.01f ? way / distance : Vector3.Zero;
        var behind = Math.Max(0, -Vector3.Dot(direction, ears.Forward));
        // What is close is heard with both ears.
        var side = Vector3.Dot(direction, ears.Right) * Math.Min(1, distance / near) * 0.85f;
        return new Hearing(volume * (1 - (0.25f * behind)), side, pitch);
    }

    private void ReadGroups()
    {
        var mixes = new Dictionary<string, SoundMix>();
        try
        {
            mixes = SoundMix.Read(_runtime.Assets.Exists(MixFile) ? _runtime.Assets.ReadText(MixFile, nameof(Speakers)) : null);
        }
        catch (JsonException error)
        {
            _runtime.Log.Error($"'{MixFile}' can't be used: {error.Message}");
        }

        var files = _runtime.Assets.List(SoundsFolder, ".ogg")
            .GroupBy(path => Path.GetFileName(path).Split('.')[0]);
        foreach (var takes in files)
        {
            var readable = takes.Select(Open).OfType<SoundFile>().ToArray();
            if (readable.Length > 0)
            {
                _groups[takes.Key] = new SoundGroup(takes.Key, Sounds, mixes.GetValueOrDefault(takes.Key) ?? new SoundMix(), readable);
            }
        }

        foreach (var name in mixes.Keys.Where(name => !_groups.ContainsKey(name)))
        {
            _runtime.Log.Warning($"'{MixFile}' mixes '{name}', which has no sound file");
        }
    }

    /// <summary>The file, or null after a log entry that names it.</summary>
    internal SoundFile? Open(string path)
    {
        try
        {
            return SoundFile.Read(_runtime.Assets.PathOf(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            _runtime.Log.Error($"Can't play '{path}': {error.Message}");
            return null;
        }
    }
}
