using System.Diagnostics;
using Playtest;

namespace GameTests;

/// <summary>
/// Plays scripts in windows, each in a process of its own: there is one window for each. While a test waits for one play,
/// others that will be asked for are on their way.
/// </summary>
public sealed class WindowPlays : IDisposable
{
    private static readonly int AtATime = Math.Max(1, Environment.ProcessorCount / 2);

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "scripts");

    private readonly Dictionary<string, (Process Process, Task<string> Output)> _plays = [];

    public static IReadOnlyList<string> Scripts { get; } =
        [.. Directory.GetFiles(Folder, "*.play").Select(f => Path.GetFileName(f)).Order()];

    /// <summary>Whole stories that take minutes in a window and show nothing that others don't.</summary>
    private static readonly string[] Long =
        ["DayQuits.play", "NightQuits.play", "NightNormal.play", "NightHard.play", "NightInsane.play"];

    public static IEnumerable<string> Shown => Scripts.Except(Long);

    public static string PathOf(string script) => Path.Combine(Folder, script);

    public async Task<(bool Succeeded, string Output)> Perform(string script)
    {
        Begin(script);
        foreach (var next in Shown)
        {
            if (_plays.Values.Count(play => !play.Process.HasExited) < AtATime)
            {
                Begin(next);
            }
        }

        var (process, output) = _plays[script];
        await process.WaitForExitAsync();
        return (process.ExitCode == 0, await output);
    }

    public void Dispose()
    {
        foreach (var (process, _) in _plays.Values)
        {
            // Only a run of some tests leaves any.
            process.Kill();
            process.Dispose();
        }
    }

    private void Begin(string script)
    {
        if (_plays.ContainsKey(script))
        {
            return;
        }

        var runner = Path.ChangeExtension(typeof(Play).Assembly.Location, ".dll");
        var shots = Path.Combine(AppContext.BaseDirectory, "shots");
        var process = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { runner, "--window", "--shots", shots, PathOf(script) },
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        })!;
        _plays.Add(script, (process, Read(process)));
    }

    private static async Task<string> Read(Process process)
    {
        var output = process.StandardOutput.ReadToEndAsync();
        return await process.StandardError.ReadToEndAsync() + await output;
    }
}
