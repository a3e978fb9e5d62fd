using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine.Audio;

/// <summary>
/// Plays on the machine's sound card; where there is none it says so once and keeps still. Short sounds are decoded once
/// and kept, long and looping ones are read while they play.
/// </summary>
public sealed unsafe class RaylibOutput : IAudioOutput
{
    private const float LongestKept = 2.5f;

    // Two of these lie ready for each stream: enough to get over a hitch of a third of a second.
    private const int StreamFrames = 8192;

    private readonly Log _log;
    private readonly bool _hasCard;
    private readonly Dictionary<string, Kept> _kept = [];
    private readonly Dictionary<int, Channel> _channels = [];
    private readonly List<Channel> _streams = [];
    private readonly ConcurrentQueue<(SoundFile File, Sound Sound)> _decoded = [];
    private readonly CancellationTokenSource _end = new();
    private Task _decoding = Task.CompletedTask;
    private int _last;

    public RaylibOutput(Log log)
    {
        _log = log;
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        _hasCard = Raylib.IsAudioDeviceReady();
        if (_hasCard)
        {
            Raylib.SetAudioStreamBufferSizeDefault(StreamFrames);
        }
        else
        {
            log.Info("No sound card: the game goes on silently");
        }
    }

    public void Prepare(IEnumerable<SoundFile> files)
    {
        if (!_hasCard)
        {
            return;
        }

        var wanted = files.Where(file => file.Seconds <= LongestKept).ToArray();
        _decoding = Task.Run(() =>
        {
            foreach (var file in wanted.TakeWhile(_ => !_end.IsCancellationRequested))
            {
                _decoded.Enqueue((file, Decode(file)));
            }
        });
    }

    public int Start(SoundFile file, bool loop, in Hearing hearing)
    {
        if (!_hasCard)
        {
            return 0;
        }

        var channel = loop || file.Seconds > LongestKept ? OpenStream(file, loop) : OpenSound(file);
        if (channel is null)
        {
            return 0;
        }

        _channels[++_last] = channel;
        channel.Set(hearing);
        channel.Play();
        return _last;
    }

    public void Change(int playing, in Hearing hearing) => _channels[playing].Set(hearing);

    public void Pause(int playing, bool paused) => _channels[playing].Pause(paused);

    public void Stop(int playing)
    {
        if (_channels.Remove(playing, out var channel))
        {
            _streams.Remove(channel);
            channel.Stop();
        }
    }

    public void Update()
    {
        foreach (var stream in _streams)
        {
            Raylib.UpdateMusicStream(stream.Music);
        }

        while (_decoded.TryDequeue(out var next))
        {
            if (_kept.ContainsKey(next.File.Path))
            {
                Raylib.UnloadSound(next.Sound);
            }
            else
            {
                Keep(next.File, next.Sound);
            }
        }
    }

    public void Dispose()
    {
        if (!_hasCard)
        {
            return;
        }

        _end.Cancel();
        _decoding.Wait();
        foreach (var (_, sound) in _decoded)
        {
            Raylib.UnloadSound(sound);
        }

        foreach (var channel in _channels.Values)
        {
            channel.Stop();
        }

        foreach (var kept in _kept.Values)
        {
            kept.Idle.ForEach(channel => Raylib.UnloadSoundAlias(channel.Sound));
            Raylib.UnloadSound(kept.Sound);
        }

        Raylib.CloseAudioDevice();
    }

    // Files are read here because the library can't open every path that systems allow.
    private static byte[] Read(SoundFile file)
    {
        try
        {
            // Where it lies, since a stream goes on reading from it.
            using var source = File.OpenRead(file.Path);
            var content = GC.AllocateUninitializedArray<byte>((int)source.Length, pinned: true);
            source.ReadExactly(content);
            return content;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing can't be decoded either, and that is told.
            return [];
        }
    }

    private static Sound Decode(SoundFile file)
    {
        var wave = Raylib.LoadWaveFromMemory(".ogg", Read(file));
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return sound;
    }

    private Kept Keep(SoundFile file, Sound sound)
    {
        var kept = new Kept(sound, Raylib.IsSoundValid(sound), []);
        _kept[file.Path] = kept;
        if (!kept.Playable)
        {
            _log.Error($"Can't decode '{file.Path}'");
        }

        return kept;
    }

    private Channel? OpenSound(SoundFile file)
    {
        if (!_kept.TryGetValue(file.Path, out var kept))
        {
            kept = Keep(file, Decode(file));
        }

        if (!kept.Playable)
        {
            return null;
        }

        if (kept.Idle.Count == 0)
        {
            return new Channel(kept, Raylib.LoadSoundAlias(kept.Sound));
        }

        var channel = kept.Idle[^1];
        kept.Idle.RemoveAt(kept.Idle.Count - 1);
        return channel;
    }

    private Channel? OpenStream(SoundFile file, bool loop)
    {
        var content = Read(file);
        Music music;
        fixed (byte* data = content)
        fixed (byte* kind = ".ogg\0"u8)
        {
            music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, data, content.Length);
        }

        if (!Raylib.IsMusicValid(music))
        {
            _log.Error($"Can't decode '{file.Path}'");
            return null;
        }

        music.Looping = loop;
        var channel = new Channel(music, content);
        _streams.Add(channel);
        return channel;
    }

    private sealed record Kept(Sound Sound, bool Playable, List<Channel> Idle);

    private sealed class Channel
    {
        private readonly Kept? _kept;
        private readonly byte[]? _content;

        public Channel(Kept kept, Sound sound)
        {
            _kept = kept;
            Sound = sound;
        }

        /// <param name="content">The file, held for as long as it is read.</param>
        public Channel(Music music, byte[] content) => (Music, _content) = (music, content);

        public Sound Sound { get; }

        public Music Music { get; }

        private AudioStream Stream => _kept is null ? Music.Stream : Sound.Stream;

        public void Play()
        {
            if (_kept is null)
            {
                Raylib.PlayMusicStream(Music);
                Raylib.UpdateMusicStream(Music);
            }
            else
            {
                Raylib.PlaySound(Sound);
            }
        }

        public void Set(in Hearing hearing)
        {
            Raylib.SetAudioStreamVolume(Stream, hearing.Volume);
            Raylib.SetAudioStreamPan(Stream, 0.5f - (hearing.Side / 2));
            Raylib.SetAudioStreamPitch(Stream, hearing.Pitch);
        }

        public void Pause(bool paused)
        {
            if (paused)
            {
                Raylib.PauseAudioStream(Stream);
            }
            else
            {
                Raylib.ResumeAudioStream(Stream);
            }
        }

        public void Stop()
        {
            if (_kept is null)
            {
                Raylib.UnloadMusicStream(Music);
                GC.KeepAlive(_content);
            }
            else
            {
                Raylib.StopSound(Sound);
                _kept.Idle.Add(this);
            }
        }
    }
}
