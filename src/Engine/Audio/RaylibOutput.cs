/*
 * Hands out numbers that stand for playing channels, or for wishes while there is no card. The
 * caller's thread keeps both dictionaries; a worker decodes short files into a queue that Update
 * empties, and the reader thread feeds the streams under a lock on _streams. Without a card,
 * Update looks for one from time to time, and once it is found, wishes become channels under the
 * same numbers. A sound that has run out keeps its channel until Stop is called for its number.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Raylib_cs;

namespace Engine.Audio;

/// <summary>
/// Plays on the machine's sound card; where there is none it says so once and keeps still until there is. Short sounds are
/// decoded once and kept, long and looping ones are read while they play, on a thread that no hitch holds up.
/// </summary>
public sealed unsafe class RaylibOutput : IAudioOutput
{
    /// <summary>
    /// In seconds; a sound up to this length is decoded whole, unless it loops.
    /// </summary>
    private const float LongestKept = 2.5f;

    // Two of these lie ready for each stream: a third of a second.
    private const int StreamFrames = 8192;

    /// <summary>
    /// Each of the two buffers lasts about 170 ms, so some four readings fall within one.
    /// </summary>
    private static readonly TimeSpan ReadEvery = TimeSpan.FromMilliseconds(40);
    private static readonly TimeSpan LookEvery = TimeSpan.FromSeconds(10);

    private readonly Log _log;
    private readonly Dictionary<string, Kept> _kept = [];
    private readonly Dictionary<int, Channel> _channels = [];
    private readonly Dictionary<int, Wish> _wishes = [];
    private readonly Thread _reader;

    // Locked by whoever touches one.
    private readonly List<Channel> _streams = [];
    private readonly ConcurrentQueue<(SoundFile File, Sound Sound)> _decoded = [];
    private readonly CancellationTokenSource _end = new();
    private Task _decoding = Task.CompletedTask;
    private SoundFile[] _wanted = [];
    private Task<bool>? _search;
    private long _lookedAt;
    private bool _hasCard;
    private int _last;

    public RaylibOutput(Log log)
    {
        _log = log;
        _reader = new Thread(ReadStreams) { IsBackground = true, Name = "Music", Priority = ThreadPriority.AboveNormal };
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Quiet.Hush();
        if (Look())
        {
            Begin();
        }
        else
        {
            log.Info("No sound card: the game goes on silently");
        }
    }

    public void Prepare(IEnumerable<SoundFile> files)
    {
        // Remembered even without a card, so that LookAgain can have them decoded when one turns
        // up.
        _wanted = [.. files.Where(file => file.Seconds <= LongestKept)];
        if (_hasCard)
        {
            DecodeWanted();
        }
    }

    public int Start(SoundFile file, bool loop, in Hearing hearing)
    {
        if (!_hasCard)
        {
            // What lasts may still be heard.
            return loop ? Wait(new Wish(file) { Hearing = hearing }) : 0;
        }

        // Only success uses up a number: with _last at 4, 5 is tried, and if that fails the answer
        // is 0 and 5 is tried again next time.
        return Start(_last + 1, file, loop, hearing) ? ++_last : 0;
    }

    public void Change(int playing, in Hearing hearing)
    {
        // Wishes are asked first because one can outlast the arrival of a card. A number found in
        // neither place, such as 0, throws.
        if (_wishes.TryGetValue(playing, out var wish))
        {
            wish.Hearing = hearing;
        }
        else
        {
            _channels[playing].Set(hearing);
        }
    }

    public void Pause(int playing, bool paused)
    {
        if (_wishes.TryGetValue(playing, out var wish))
        {
            wish.IsPaused = paused;
        }
        else
        {
            _channels[playing].Pause(paused);
        }
    }

    public void Stop(int playing)
    {
        if (!_wishes.Remove(playing) && _channels.Remove(playing, out var channel))
        {
            // The reader may be busy with this very stream; the lock holds it off until the stream
            // is out of the list and unloaded.
            lock (_streams)
            {
                _streams.Remove(channel);
                channel.Stop();
            }
        }
    }

    public void Update()
    {
        if (!_hasCard)
        {
            LookAgain();
            return;
        }

        while (_decoded.TryDequeue(out var next))
        {
            // OpenSound may have decoded the file itself in the meantime; that copy stays, as its
            // channels share its samples, and this one is dropped.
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
        // Result waits for a search that still runs. It may have opened the device without
        // LookAgain having taken it up, and then the device must be closed all the same.
        if (!_hasCard && _search?.Result != true)
        {
            return;
        }

        _end.Cancel();
        // Not yet started if the card was found but not taken up, and such a thread can't be
        // joined.
        if (_reader.IsAlive)
        {
            _reader.Join();
        }

        _decoding.Wait();
        foreach (var (_, sound) in _decoded)
        {
            Raylib.UnloadSound(sound);
        }

        // Stopping puts sounds back among the idle ones, so it comes before the aliases are
        // unloaded, and those go before the sound whose samples they share.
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

    private static bool Look()
    {
        Raylib.InitAudioDevice();
        return Raylib.IsAudioDeviceReady();
    }

    private void LookAgain()
    {
        // One search at a time, on another thread so that the frame doesn't wait for it; later
        // frames only ask whether it is done. The ten seconds count from when the last result was
        // taken up.
        if (_search is null && Stopwatch.GetElapsedTime(_lookedAt) > LookEvery)
        {
            _search = Task.Run(Look);
        }

        if (_search is not { IsCompleted: true } search)
        {
            return;
        }

        (_search, _lookedAt) = (null, Stopwatch.GetTimestamp());
        if (search.Result)
        {
            _log.Info("There is a sound card now");
            Begin();
            DecodeWanted();
            // Removing from a Dictionary while walking it is allowed in modern .NET; adding is
            // not, and Start adds only to _channels.
            foreach (var (number, wish) in _wishes)
            {
                // A file that can't be decoded stays a wish.
                if (Start(number, wish.File, loop: true, wish.Hearing))
                {
                    _wishes.Remove(number);
                    _channels[number].Pause(wish.IsPaused);
                }
            }
        }
    }

    private void Begin()
    {
        _hasCard = true;
        // Counts only for streams opened afterwards, so it comes before the first one.
        Raylib.SetAudioStreamBufferSizeDefault(StreamFrames);
        _reader.Start();
    }

    private void ReadStreams()
    {
        // The wait is also the clock: false after 40 ms means another round, true means that
        // Dispose has cancelled.
        while (!_end.Token.WaitHandle.WaitOne(ReadEvery))
        {
            lock (_streams)
            {
                foreach (var stream in _streams)
                {
                    Raylib.UpdateMusicStream(stream.Music);
                }
            }
        }
    }

    private void DecodeWanted() => _decoding = Task.Run(() =>
    {
        foreach (var file in _wanted.TakeWhile(_ => !_end.IsCancellationRequested))
        {
            _decoded.Enqueue((file, Decode(file)));
        }
    });

    private int Wait(Wish wish)
    {
        _wishes[++_last] = wish;
        return _last;
    }

    private bool Start(int number, SoundFile file, bool loop, in Hearing hearing)
    {
        // A one-shot of 2.5 s is kept whole, one of 2.6 s is streamed, and so is a loop of 1 s.
        var channel = loop || file.Seconds > LongestKept ? OpenStream(file, loop) : OpenSound(file);
        if (channel is null)
        {
            return false;
        }

        _channels[number] = channel;
        // Before Play, so that the first moment already has the right volume, side and pitch.
        channel.Set(hearing);
        lock (_streams)
        {
            channel.Play();
            if (channel.IsStream)
            {
                _streams.Add(channel);
            }
        }

        return true;
    }

    // Files are read here because the library can't open every path that systems allow.
    private static byte[] Read(SoundFile file)
    {
        try
        {
            // Where it lies, since a stream goes on reading from it.
            using var source = File.OpenRead(file.Path);
            // Pinned, because the library keeps the bare address. It needs no clearing, as
            // ReadExactly fills it or throws.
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
        // A file that fails is remembered as well, so that OpenSound neither tries it again nor
        // repeats the error.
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
            // Not decoded yet, so the caller waits while it is done here.
            kept = Keep(file, Decode(file));
        }

        if (!kept.Playable)
        {
            return null;
        }

        // A sound playing three times at once needs three aliases; once stopped they lie in Idle
        // and serve again.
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
        // The fixed block ends while the library still reads on; the array stays put because Read
        // pinned it. The \0 ends the string for native code.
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

        // Music is a struct, so this has to be set before the channel takes its copy.
        music.Looping = loop;
        return new Channel(music, content);
    }

    private sealed record Kept(Sound Sound, bool Playable, List<Channel> Idle);

    /// <summary>What plays on and on, and would be heard if there were a card.</summary>
    private sealed class Wish(SoundFile file)
    {
        public SoundFile File => file;

        public Hearing Hearing { get; set; }

        public bool IsPaused { get; set; }
    }

    private sealed class Channel
    {
        private readonly Kept? _kept;
        /// <summary>
        /// Null for a kept sound. Pinning alone doesn't keep an array alive; this reference does.
        /// </summary>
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

        public bool IsStream => _kept is null;

        private AudioStream Stream => _kept is null ? Music.Stream : Sound.Stream;

        public void Play()
        {
            if (_kept is null)
            {
                Raylib.PlayMusicStream(Music);
                // Fills the buffers now instead of at the reader's next round, up to 40 ms later.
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
            // Side −1 becomes 1, 0 becomes 0.5 and 1 becomes 0.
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
            // A stream is freed for good, while a kept sound's channel goes back to Idle for the
            // next OpenSound.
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
