using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Windowing;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.World;

namespace Playtest;

public sealed record PlayOptions
{
    /// <summary>Plays in a window, so that pictures can be taken.</summary>
    public bool Window { get; init; }

    /// <summary>Each script gets a folder of its own in it.</summary>
    public string ShotFolder { get; init; } = "shots";

    public TextWriter Output { get; init; } = TextWriter.Null;

    /// <summary>The same in every run, so that each run is the same.</summary>
    public int FramesPerSecond { get; init; } = 50;

    /// <summary>What <see cref="Play.CopySaves"/> gave: the play goes on with it.</summary>
    public IReadOnlyDictionary<string, byte[]> Saves { get; init; } = new Dictionary<string, byte[]>();

    /// <summary>Moves the player with nothing but a mouse on the controls on the screen.</summary>
    public bool MouseOnly { get; init; }
}

/// <summary>
/// The real game under the hands of a script. Until the play ends, its thread is the game's between frames, too: whatever
/// is awaited there goes on in a frame. So a test that plays awaits nothing itself.
/// </summary>
public sealed class Play : IDisposable
{
    // A window shows ten pictures a second: enough to watch, and long plays stay short.
    private const int FramesPerPicture = 5;

    private const int Width = 1280;
    private const int Height = 720;

    private static readonly ReadModels Models = new();
    private static readonly MeasuredGrounds Grounds = new(most: 12);

    private readonly string _dataFolder = Directory.CreateTempSubdirectory("playtest").FullName;
    private readonly List<string> _errors = [];
    private readonly List<string> _allowed = [];
    private readonly ScriptedTime _time = new();
    private readonly StepBook _steps = new();
    private string _folder = "";
    private string? _film;
    private int _filmEvery;
    private int _filmed;
    private bool _isGateOpen;
    private GameRun? _run;
    private TestServer? _server;
    private SynchronizationContext? _inside;
    private SynchronizationContext? _outside;

    public Play(PlayOptions options)
    {
        Options = options;
        Hands = options.MouseOnly ? new PointerHands(this) : new KeyHands(this);
        foreach (var (path, content) in options.Saves)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_dataFolder, path))!);
            File.WriteAllBytes(Path.Combine(_dataFolder, path), content);
        }
    }

    public PlayOptions Options { get; }

    public Hands Hands { get; }

    public float FrameSeconds => 1f / Options.FramesPerSecond;

    public GameRun Run => Entered(_run ?? throw new PlayException("no game runs yet: begin with 'start'"));

    public Runtime Runtime => Run.Runtime;

    /// <summary>How often the player was caught on his errands.</summary>
    internal Luck Luck { get; } = new();

    /// <summary>The addresses that the next start uses; null for those of the game.</summary>
    public ServiceAddresses? Services { get; set; }

    /// <summary>Ends with the play.</summary>
    public TestServer Server => _server ??= new TestServer();

    public InputState Input => Runtime.Input;

    /// <summary>The scene that is played.</summary>
    public Scene Scene => Runtime.Scenes.Active ?? throw new PlayException("no scene is loaded");

    /// <summary>Does every step of a script; a failure names its line.</summary>
    public static void Perform(string path, PlayOptions options)
    {
        using var play = new Play(options with { ShotFolder = Path.Combine(options.ShotFolder, Path.GetFileNameWithoutExtension(path)) });
        play.Follow(path);
    }

    /// <summary>Does the steps of a script in the game that runs.</summary>
    public void Follow(string path)
    {
        var folder = _folder;
        _folder = Path.GetDirectoryName(path)!;
        var number = 0;
        foreach (var text in File.ReadLines(path))
        {
            number++;
            try
            {
                var line = new Line(number, text);
                if (line.Words.Count == 0)
                {
                    continue;
                }

                Options.Output.WriteLine($"{number,4}  {line.Text}");
                _steps.Find(line).Do(this, line);
                line.CheckOptions();
                CheckLog();
            }
            catch (Exception error)
            {
                // What the game itself throws is worth its stack.
                var what = error is PlayException or NoWindowException ? error.Message : error.ToString();
                throw new PlayException($"{Path.GetFileName(path)}, line {number}: {text.Trim()}\n    {what}");
            }
        }

        _folder = folder;
    }

    /// <summary>Does one step, as a script writes it.</summary>
    public void Do(string step)
    {
        var line = new Line(1, step);
        _steps.Find(line).Do(this, line);
    }

    /// <summary>Does several steps, with semicolons between them.</summary>
    public void DoAll(string steps)
    {
        foreach (var step in steps.Split(';', StringSplitOptions.TrimEntries))
        {
            Do(step);
        }
    }

    /// <summary>Does the steps of a script that lies beside the one being played, or in a folder above it.</summary>
    public void FollowNear(string name)
    {
        for (var folder = _folder; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, name)))
            {
                Follow(Path.Combine(folder, name));
                return;
            }
        }

        throw new PlayException($"there is no script '{name}'");
    }

    /// <summary>Starts the game anew, with the saves of this script's earlier starts.</summary>
    /// <param name="mode">As a ghost the player is left alone by everybody.</param>
    /// <param name="isNight">The day has been played before.</param>
    /// <param name="consented">False for a player who has never been asked for consent.</param>
    /// <param name="returning">True for a player whom the menu greets with presents and offers.</param>
    public void Start(GameVariant variant, string? level, int seed, bool consented = true, DifficultyMode mode = DifficultyMode.Normal, bool returning = false, bool isNight = false)
    {
        End();
        var runtime = new RuntimeOptions { DataFolder = _dataFolder, Seed = seed, Wall = _time, Models = Models, Grounds = Grounds };
        var window = Options.Window
            ? new WindowOptions { Title = "Play test", Width = Width, Height = Height, VerticalSync = false, ReadsHands = false }
            : null;
        _run = new GameRun(runtime, _dataFolder, window, new LaunchOptions(level, Services));
        Runtime.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error)
            {
                lock (_errors)
                {
                    _errors.Add(entry.Error?.ToString() ?? entry.Message);
                }
            }
        };
        if (consented)
        {
            new PrivacyPolicyDataHolder(Runtime.Preferences).MatureAccepted = true;
        }

        Runtime.Preferences.Set(Const.DIFFICULTY_MODE, $"{mode}");
        Runtime.Preferences.Set(Const.GAME_LAUNCH, returning ? 5 : 0);
        if (isNight)
        {
            Runtime.Preferences.Set(Const.TUTORIAL, 0);
        }

        Runtime.Scenes.Register(Course.Name, () => new Course(Run.Host.App));
        _run.Host.Start(variant);
        if (isNight && !_isGateOpen)
        {
            // Whoever has played the day has opened the gate.
            _isGateOpen = true;
            Frame(false);
            _run.Host.App.Resolve<LockDataProvider>().Save(
                new LockData { locks = [new() { lockDescription = Const.GATE_LOCK, index = 0, isLocked = false }] }, Const.LEVEL_1, mode);
        }
    }

    public void Frame() => Frame(Runtime.Clock.FrameCount % FramesPerPicture == 0);

    /// <summary>Runs a frame and shows it, if there is a window.</summary>
    public void ShowFrame() => Frame(true);

    public void Wait(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameSeconds)
        {
            Frame();
        }
    }

    /// <summary>Runs frames until a condition holds.</summary>
    /// <param name="otherwise">Tells what is there instead when the time is over.</param>
    public void Until(Func<bool> condition, float seconds, Func<string> otherwise)
    {
        for (var left = seconds; !condition(); left -= FrameSeconds)
        {
            if (left <= 0)
            {
                throw new PlayException($"{otherwise()} after {seconds} s");
            }

            Frame();
        }
    }

    /// <summary>Frames are no real time: this waits until the disk and the web have done what they were asked, and the game knows.</summary>
    public void CatchUp()
    {
        Run.Host.App.Resolve<ILocalDataWriter>().Flush().Wait();
        while (Run.Host.App.Resolve<WebClient>().IsAsking)
        {
            Frame();
            Thread.Sleep(1);
        }

        Frame();
    }

    /// <summary>Takes a picture of every so many frames from now on; null ends it.</summary>
    public void Film(string? name, int every = 1) => (_film, _filmEvery, _filmed) = (name, every, 0);

    /// <summary>What would be on the disk if the game ended here, without another frame.</summary>
    public IReadOnlyDictionary<string, byte[]> CopySaves()
    {
        Run.Host.App.Resolve<ILocalDataWriter>().Flush().Wait();
        return Directory.GetFiles(_dataFolder, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(_dataFolder, file), File.ReadAllBytes);
    }

    /// <summary>Lets the date and time of day leap.</summary>
    public void PassTime(TimeSpan time) => _time.Pass(time);

    /// <summary>Errors whose text contains this don't fail the play.</summary>
    public void Allow(string error) => _allowed.Add(error);

    public void Dispose()
    {
        End();
        _server?.Dispose();
        Directory.Delete(_dataFolder, recursive: true);
    }

    /// <summary>Runs a frame, and shows it or not.</summary>
    public void Frame(bool shown)
    {
        var filmed = _film is not null && _filmed++ % _filmEvery == 0;
        if (Run.Renderer is { } renderer)
        {
            renderer.Draws = shown || filmed;
        }

        _time.Pass(TimeSpan.FromSeconds(FrameSeconds));
        Runtime.Frame(FrameSeconds);
        if (filmed)
        {
            Run.Renderer?.Shoot(Path.Combine(Options.ShotFolder, $"{_film}-{_filmed:000}.png"));
        }
    }

    /// <exception cref="PlayException">The game has logged an error since the last check.</exception>
    public void CheckLog()
    {
        lock (_errors)
        {
            _errors.RemoveAll(e => _allowed.Any(e.Contains));
            if (_errors.Count > 0)
            {
                var first = _errors[0];
                _errors.Clear();
                throw new PlayException($"the game logged an error: {first}");
            }
        }
    }

    // Whenever the game is asked for: between a test's constructor and the test itself, xunit takes the thread back.
    private GameRun Entered(GameRun run)
    {
        if (_inside is null || SynchronizationContext.Current != _inside)
        {
            _outside = SynchronizationContext.Current;
            _ = run.Runtime.Enter();
            _inside = SynchronizationContext.Current;
        }

        return run;
    }

    private void End()
    {
        _run?.Dispose();
        if (_inside is not null && SynchronizationContext.Current == _inside)
        {
            SynchronizationContext.SetSynchronizationContext(_outside);
        }

        (_run, _inside) = (null, null);
    }

    /// <summary>Begins on the same summer noon in every play.</summary>
    private sealed class ScriptedTime : TimeProvider
    {
        private DateTimeOffset _now = new(2030, 6, 3, 12, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => _now;

        public void Pass(TimeSpan time) => _now += time;
    }
}
