/*
 * Tests Speakers, its voices, buses, music and AudioSource without a sound device. The constructor
 * writes tiny sound files and a mix file into a temporary folder, then starts a runtime on it with
 * Output as the device. Output keeps what is sounding in Playing and the latest volume and side in
 * Last, and the tests read those after running frames. Since Last is shared by all voices, a test
 * must know which voice reported last.
 */
using System.Buffers.Binary;
using System.Numerics;
using Engine;
using Engine.Audio;

namespace EngineTests.Audio;

public sealed class SpeakersTests : IDisposable
{
    private const float FrameSeconds = 0.05f;

    private readonly string _folder = Directory.CreateTempSubdirectory("speakers").FullName;
    private readonly List<string> _log = [];
    private readonly Output _output = new();
    private readonly Runtime _runtime;
    private readonly Speakers _speakers;

    public SpeakersTests()
    {
        // Three numbered files are takes of one sound, played by the name Step.
        Write("sounds/Step.1.ogg", 0.2f);
        Write("sounds/Step.2.ogg", 0.2f);
        Write("sounds/Step.3.ogg", 0.2f);
        // Shorter than a single frame, which the test of slow frames needs.
        Write("sounds/Click.ogg", 0.03f);
        Write("sounds/Bell.ogg", 1);
        Write("sounds/Hum.ogg", 1);
        Write("music/Calm.ogg", 60);
        Write("music/Chase.ogg", 60);
        // 70 bytes keep the first page whole but cut into the last page's eight byte sample
        // position at 66, so no length can be read.
        File.WriteAllBytes(Path.Combine(_folder, "sounds/Broken.ogg"), File.ReadAllBytes(Path.Combine(_folder, "sounds/Bell.ogg"))[..70]);
        // Hum loops, Bell may sound twice at a time and carries 20 far, and Ghost has settings but
        // no file.
        File.WriteAllText(Path.Combine(_folder, Speakers.MixFile), """
            { "Hum": { "loop": true }, "Bell": { "voices": 2, "near": 2, "far": 20 }, "Ghost": { "volume": 0.5 } }
            """);
        _runtime = new Runtime(new RuntimeOptions { AssetsFolder = _folder, Seed = 3 });
        // Listens before the Speakers exist, so that nothing they report while starting is missed.
        _runtime.Log.Written += entry => _log.Add(entry.Message);
        _speakers = _runtime.Use(new Speakers(_runtime, _output));
    }

    public void Dispose()
    {
        // The runtime goes first, then the folder it works on.
        _runtime.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Voices_take_their_time_pause_and_play_again()
    {
        var bell = _speakers.Play("Bell")!;
        Assert.Equal(1, bell.Length, 3);
        Frames(0.6f);
        bell.Pause();
        Assert.True(bell is { IsPaused: true, IsPlaying: false });
        // The pause of 2 s does not count: 0.6 + 0.3 s leaves the bell of 1 s sounding, and
        // another 0.2 s ends it.
        Frames(2);
        bell.Resume();
        Frames(0.3f);
        Assert.True(bell.IsPlaying);
        Frames(0.2f);
        Assert.False(bell.IsPlaying);
        Assert.Empty(_speakers.Voices);
        Assert.Empty(_output.Playing);
        bell.Play();
        Frames(0.5f);
        Assert.True(bell.IsPlaying);
        var hum = _speakers.Play("Hum")!;
        // Hum lasts 1 s but loops, so it goes on until it is stopped.
        Frames(5);
        Assert.True(hum.IsPlaying);
        hum.Stop();
        Assert.Empty(_output.Playing);
    }

    [Fact]
    public void A_click_is_heard_however_slow_the_frames_are()
    {
        _speakers.Play("Click");
        // The frame is longer than the click's 0.03 s. The voice still has to outlast this frame
        // and may only end in the next.
        _runtime.Frame(0.1f);
        Assert.Single(_output.Playing);
        _runtime.Frame(0.1f);
        Assert.Empty(_output.Playing);
    }

    [Fact]
    public void Takes_vary_and_a_group_has_only_so_many_voices()
    {
        var last = "";
        for (var i = 0; i < 30; i++)
        {
            var step = _speakers.Play("Step")!;
            // With three takes, picking freely would repeat one sooner or later within 30 rounds;
            // the same take must not come twice running.
            Assert.NotEqual(last, step.File.Path);
            last = step.File.Path;
            step.Stop();
        }

        Assert.NotNull(_speakers.Play("Bell"));
        var second = _speakers.Play("Bell")!;
        // The mix file allows Bell two voices, so the third gets null. Stopping one frees its
        // place at once, without a frame in between.
        Assert.Null(_speakers.Play("Bell"));
        second.Stop();
        Assert.NotNull(_speakers.Play("Bell"));
    }

    [Fact]
    public void Placed_sounds_tell_their_side_and_fade_with_distance()
    {
        _speakers.Play("Bell", new Vector3(0, 0, 5));
        // With no listener in the scene a placed sound still starts, but at volume 0. This bell
        // goes on sounding and holds one of the two places.
        Assert.Equal(0, _output.Last.Volume);
        var head = _runtime.Scenes.Kept.Create("head");
        head.Add(new AudioListener());

        // Forward is +Z, so right is -X.
        Assert.True(At(-5, 0).Side > 0.5f);
        Assert.True(At(5, 0).Side < -0.5f);
        Assert.Equal(0, At(0, 5).Side, 3);
        Assert.True(At(0, 1).Volume > At(0, 5).Volume && At(0, 5).Volume > At(0, 15).Volume);
        // At the same distance, what is behind is quieter than what is in front.
        Assert.True(At(0, 5).Volume > At(0, -5).Volume);
        // 21 is just past Bell's far distance of 20.
        Assert.Equal(0, At(0, 21).Volume);

        // A voice that sounds already follows the turning head.
        var bell = _speakers.Play("Bell", new Vector3(0, 0, 5))!;
        // A quarter turn about Y points the head along +X, so a bell at +Z is now on its right.
        // Both bells that sound are at that place, so it does not matter which of them reports
        // last.
        head.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        Frames(FrameSeconds);
        Assert.True(_output.Last.Side > 0.5f);
        bell.Stop();

        Hearing At(float x, float z)
        {
            // Stopped at once, because the next call needs the second of Bell's two places.
            _speakers.Play("Bell", new Vector3(x, 0, z))!.Stop();
            return _output.Last;
        }
    }

    [Fact]
    public void A_bus_is_muted_and_stopped_without_touching_the_others()
    {
        _speakers.Music.Play("Calm");
        _speakers.Play("Hum");
        _speakers.Sounds.Muted = true;
        // Muting does not refuse a sound: it starts as usual, at volume 0.
        Assert.NotNull(_speakers.Play("Bell"));
        Assert.Equal(0, _output.Last.Volume);
        _speakers.StopAll(_speakers.Sounds);
        Assert.Equal("Calm", Assert.Single(_output.Playing.Values));
        _speakers.Sounds.Muted = false;
        _speakers.Volume = 0.25f;
        _speakers.Play("Bell");
        Assert.Equal(0.25f, _output.Last.Volume);
    }

    [Fact]
    public void One_song_fades_into_the_next()
    {
        Assert.True(_speakers.Music.Play("Calm"));
        Frames(1);
        Assert.True(_speakers.Music.Play("Chase"));
        Assert.Equal("Chase", _speakers.Music.Current);
        Frames(FrameSeconds);
        // During the fade both songs sound, although Current already names the new one.
        Assert.Equal(2, _output.Playing.Count);
        Frames(1);
        Assert.Equal("Chase", Assert.Single(_output.Playing.Values));
        _speakers.Music.Pause();
        // Longer than the whole song of 60 s, so a song that ran on in the pause would have ended.
        Frames(100);
        Assert.True(_speakers.Music.IsPaused);
        _speakers.Music.Stop();
        Assert.Null(_speakers.Music.Current);
        Assert.Empty(_output.Playing);
        Assert.False(_speakers.Music.Play("Nothing"));
    }

    [Fact]
    public void A_source_sounds_where_its_object_is_and_only_while_it_is_on()
    {
        _runtime.Scenes.Kept.Create("head").Add(new AudioListener());
        var radio = _runtime.Scenes.Kept.Create("radio");
        var source = radio.Add(new AudioSource { Sound = "Hum", PlayOnStart = true });
        Frames(FrameSeconds);
        Assert.True(source.IsPlaying);
        radio.LocalPosition = new Vector3(-5, 0, 0);
        Frames(FrameSeconds * 2);
        Assert.True(_output.Last.Side > 0.5f);
        radio.Active = false;
        // No frame is run between the switch and the check: turning the object off, turning it on
        // and destroying it take effect at once.
        Assert.False(source.IsPlaying);
        radio.Active = true;
        Assert.True(source.IsPlaying);
        radio.Destroy();
        Assert.Empty(_output.Playing);
    }

    [Fact]
    public void What_is_missing_or_damaged_is_named_once_and_the_rest_plays()
    {
        Assert.Null(_speakers.Play("Broken"));
        // Asked twice on purpose, as each complaint may appear in the log only once.
        Assert.Null(_speakers.Play("Broken"));
        Assert.Single(_log, line => line.Contains("sounds/Broken.ogg"));
        Assert.Single(_log, line => line.Contains("no sound 'Broken'"));
        Assert.Single(_log, line => line.Contains("'Ghost'"));
        Assert.NotNull(_speakers.Play("Bell"));
    }

    private void Frames(float seconds)
    {
        // Adding 0.05 again and again is not exact in float. The margin of 0.001 keeps a sum that
        // falls just short from running one frame too many.
        for (var t = 0f; t < seconds - 0.001f; t += FrameSeconds)
        {
            _runtime.Frame(FrameSeconds);
        }
    }

    /// <summary>The first and the last page of a file are all that its length takes.</summary>
    private void Write(string path, float seconds)
    {
        var file = new byte[100];
        "OggS"u8.CopyTo(file);
        "\u0001vorbis"u8.CopyTo(file.AsSpan(28));
        // The sample rate in the Vorbis header. At 1000 a second, a sample position is a time in
        // milliseconds, so 0.2 s is written as 200 below.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), 1000);
        "OggS"u8.CopyTo(file.AsSpan(60));
        // Marks the page as the last of the stream; its sample position, which gives the length,
        // follows in the next eight bytes.
        file[65] = 4;
        BinaryPrimitives.WriteInt64LittleEndian(file.AsSpan(66), (long)(seconds * 1000));
        var full = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, file);
    }

    private sealed class Output : IAudioOutput
    {
        /// <summary>
        /// Numbers count up from 1 and are not used again, so a late call for a stopped sound
        /// cannot hit a newer one.
        /// </summary>
        private int _last;

        public Dictionary<int, string> Playing { get; } = [];

        public Hearing Last { get; private set; }

        public void Prepare(IEnumerable<SoundFile> files)
        {
        }

        public int Start(SoundFile file, bool loop, in Hearing hearing)
        {
            Last = hearing;
            Playing.Add(++_last, Path.GetFileNameWithoutExtension(file.Path));
            return _last;
        }

        public void Change(int playing, in Hearing hearing)
        {
            // A change to a sound that was never started or is already stopped fails the test;
            // Pause and Stop are as strict.
            Assert.Contains(playing, Playing.Keys);
            Last = hearing;
        }

        public void Pause(int playing, bool paused) => Assert.Contains(playing, Playing.Keys);

        public void Stop(int playing) => Assert.True(Playing.Remove(playing));

        public void Update()
        {
        }

        public void Dispose()
        {
        }
    }
}
