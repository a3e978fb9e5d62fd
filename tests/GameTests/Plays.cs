using System.Diagnostics;
using Playtest;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace GameTests;

/// <summary>
/// Plays scripts: without a window on a thread each, in a window in a process each, as there is one window for each. While a
/// test waits for one play, others that will be asked for are on their way.
/// </summary>
public sealed class Plays : IDisposable
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "scripts");

    /// <summary>Whole stories that take minutes in a window and show nothing that others don't. They begin first.</summary>
    private static readonly string[] Long =
    [
        "Day/DayQuits.play", "Night/NightQuits.play", "Night/NightNormal.play", "Night/NightHard.play", "Night/NightInsane.play", "Basement/Normal.play",
        "Basement/Hard.play", "Basement/Insane.play", "Basement/Quits.play", "Basement/Lost.play", "Basement/Wander.play",
        "Mars/Hard.play", "Mars/Insane.play", "Mars/Quits.play", "Mars/Early.play", "Missions/CrabLanes.play", "Missions/NightLanes.play",
        "Missions/NotReturnable.play", "Missions/NumberTwo.play", "Missions/MakeAWish.play", "Missions/HarvestLanes.play", "Story.play",
    ];

    /// <summary>Between them they show all that is drawn in a way of its own: letters, previews, day, night, rooms, sparks, a race.</summary>
    public static readonly string[] Pictured = ["Menu/FirstStart.play", "Market/Looks.play", "Basement/Tour.play", "Yard/Guns.play", "Missions/CrabRushHour.play"];

    private readonly Dictionary<(string Script, bool Window), Task> _plays = [];
    private readonly List<Process> _processes = [];

    public static IEnumerable<string> Scripts =>
        Directory.GetFiles(Folder, "*.play", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(Folder, f).Replace('\\', '/')).Order();

    public static IEnumerable<string> Shown => Scripts.Except(Long);

    /// <exception cref="PlayException">The play failed.</exception>
    public async Task Perform(string script, bool window)
    {
        Begin((script, window));
        var wanted = _plays[(script, window)];
        while (!wanted.IsCompleted)
        {
            foreach (var next in LongestFirst.Asked)
            {
                if (_plays.Sum(p => p.Value.IsCompleted ? 0 : Cores(p.Key.Window)) + Cores(next.Window) <= Environment.ProcessorCount)
                {
                    Begin(next);
                }
            }

            await Task.WhenAny(_plays.Values.Where(play => !play.IsCompleted).Append(wanted));
        }

        await wanted;
    }

    public void Dispose()
    {
        foreach (var process in _processes)
        {
            // Only a run of some tests leaves any.
            process.Kill();
            process.Dispose();
        }
    }

    // A window without a graphics card draws with several.
    private static int Cores(bool window) => window ? 2 : 1;

    private void Begin((string Script, bool Window) play)
    {
        if (!_plays.ContainsKey(play))
        {
            var path = Path.Combine(Folder, play.Script);
            _plays.Add(play, play.Window ? Show(path) : Task.Factory.StartNew(() => Play.Perform(path, new PlayOptions()), TaskCreationOptions.LongRunning));
        }
    }

    private async Task Show(string path)
    {
        var runner = Path.ChangeExtension(typeof(Play).Assembly.Location, ".dll");
        var shots = Path.Combine(AppContext.BaseDirectory, "shots");
        var process = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { runner, "--window", "--shots", shots, path },
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        })!;
        _processes.Add(process);
        var output = process.StandardOutput.ReadToEndAsync();
        var errors = await process.StandardError.ReadToEndAsync();
        await process.WaitForExitAsync();
        if (process.ExitCode != 0)
        {
            throw new PlayException(errors + await output);
        }
    }

    /// <summary>Hears which plays this run of the tests will ask for, and lets the longest begin.</summary>
    public sealed class LongestFirst : ITestCaseOrderer
    {
        internal static IReadOnlyList<(string Script, bool Window)> Asked { get; private set; } = [];

        public IEnumerable<TTestCase> OrderTestCases<TTestCase>(IEnumerable<TTestCase> testCases)
            where TTestCase : ITestCase
        {
            var ordered = testCases.OrderBy(test => IsShown(test)).ThenBy(test => !Long.Contains(ScriptOf(test))).ThenBy(test => ScriptOf(test)).ToList();
            Asked = [.. ordered.Where(test => test.SkipReason is null && ScriptOf(test).EndsWith(".play")).Select(test => (ScriptOf(test), IsShown(test)))];
            return ordered;
        }

        private static string ScriptOf(ITestCase test) => test.TestMethodArguments is [string script, ..] ? script : "";

        private static bool IsShown(ITestCase test) => test.TestMethod.Method.Name == nameof(PlayTests.Plays_in_a_window);
    }
}
