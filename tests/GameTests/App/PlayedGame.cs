/*
 * Runs the built game as a child process and plays it from outside through Keyboard. Lines from
 * both output streams are gathered in Said, and Press strikes keys until an expected line turns up
 * there. Close asks the game to end, End then waits for its exit code, and Dispose kills what
 * still runs.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace GameTests.App;

/// <summary>The game as a program of its own on this screen, with a newcomer at the keyboard.</summary>
internal sealed partial class PlayedGame : IDisposable
{
    private const int Terminate = 15;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private readonly Process _game;
    private readonly Keyboard _keys = new("Golden Apples");

    public PlayedGame(string folder, string home)
    {
        var start = new ProcessStartInfo(Path.Combine(folder, "GoldenApples")) { RedirectStandardOutput = true, RedirectStandardError = true, WorkingDirectory = "/" };
        // Points the game's per-user data at the caller's folder, provided it follows the XDG
        // convention.
        start.Environment["XDG_DATA_HOME"] = home;
        _game = Process.Start(start)!;
        _game.OutputDataReceived += Hear;
        _game.ErrorDataReceived += Hear;
        // Both pipes have to be drained, or the game would block once one of them is full.
        _game.BeginOutputReadLine();
        _game.BeginErrorReadLine();
    }

    /// <summary>
    /// Filled from the reader callbacks on other threads while Press looks through it, hence a
    /// concurrent queue.
    /// </summary>
    public ConcurrentQueue<string> Said { get; } = [];

    /// <summary>Presses keys, one after the other and all over again, until the game's log has a line.</summary>
    public async Task Press(string keys, string until)
    {
        // Contains compares whole lines, so the expected text must be the complete line.
        for (var clock = Stopwatch.StartNew(); !Said.Contains(until);)
        {
            Assert.True(clock.Elapsed < Patience && !_game.HasExited, $"'{until}' never came:\n{string.Join('\n', Said)}");
            // TakeWhile asks again before each key, so a round stops early once the line is there.
            // A line arriving during the 300 ms delay is still followed by one key.
            foreach (var key in keys.Split(' ').TakeWhile(_ => !Said.Contains(until)))
            {
                await Task.Delay(300);
                _keys.Strike(key);
            }

            await Task.Delay(700);
        }
    }

    /// <summary>
    /// Sends a signal the game can handle and leave in order, unlike the hard kill in Dispose.
    /// </summary>
    public void Close() => Kill(_game.Id, Terminate);

    public async Task<int> End()
    {
        using var patience = new CancellationTokenSource(Patience);
        await _game.WaitForExitAsync(patience.Token);
        return _game.ExitCode;
    }

    public void Dispose()
    {
        _game.Kill();
        _game.Dispose();
        _keys.Dispose();
    }

    private void Hear(object from, DataReceivedEventArgs line)
    {
        // Null marks the end of a stream and is no line.
        if (line.Data is not null)
        {
            Said.Enqueue(line.Data);
        }
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int process, int signal);
}
