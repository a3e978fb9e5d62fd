/*
 * Publishes the game with the dotnet tool into a temporary folder and checks the result from
 * outside. One test compares the files with an exact list for each system; the other starts the
 * published game on Linux, steers it by keys and follows the lines it writes. Publish has to come
 * first in both, since it fills the folder that Copy names.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Windowing;

namespace GameTests.App;

/// <summary>What players get, made as the README says.</summary>
public sealed class CopyTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("copy").FullName;

    private string Copy => Path.Combine(_folder, "Golden Apples");

    [ThoroughTheory]
    [InlineData("win-x64", "GoldenApples.exe", "raylib.dll", "libSkiaSharp.dll", "libHarfBuzzSharp.dll")]
    [InlineData("osx-arm64", "GoldenApples", "libraylib.dylib", "libSkiaSharp.dylib", "libHarfBuzzSharp.dylib")]
    [InlineData("linux-x64", "GoldenApples", "libraylib.so", "libSkiaSharp.so", "libHarfBuzzSharp.so")]
    public async Task A_copy_has_all_that_it_needs_and_no_more(string system, params string[] files)
    {
        await Publish(system);
        var assets = Assets.FindFolder()!;
        // An exact comparison: a file too many fails it as surely as a missing one.
        Assert.Equal([.. files.Append("Avalonia.Fonts.Inter.dll").Append("NOTICES.txt").Order()], Directory.GetFiles(Copy).Select(f => Path.GetFileName(f)).Order());
        Assert.Equal(Below(assets), Below(Path.Combine(Copy, "assets")));
    }

    [LinuxScreenFact]
    public async Task A_copy_can_be_played_and_says_when_it_is_incomplete()
    {
        await Publish("linux-x64");
        await Play();
        Directory.Delete(Path.Combine(Copy, "assets"), recursive: true);
        using var game = new PlayedGame(Copy, _folder);
        Assert.Equal(1, await game.End());
        Assert.Contains(game.Said, line => line.Contains("no folder \"assets\""));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Relative paths in order make two folders comparable by the names in them; contents are not
    /// looked at.
    /// </summary>
    private static IEnumerable<string> Below(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(folder, f)).Order();

    private async Task Publish(string system)
    {
        var source = Path.Combine(Assets.FindFolder()!, "../src/Game");
        // The two switches at the end keep build servers from outliving the build. Such a process
        // could hold the output pipe open, and reading to its end would then wait for it.
        var start = new ProcessStartInfo("dotnet", ["publish", source, "-r", system, "-o", Copy, "--artifacts-path", Path.Combine(_folder, "build"), "-nodeReuse:false", "-p:UseSharedCompilation=false"]) { RedirectStandardOutput = true };
        // The build that runs the tests tells its children where it lives.
        foreach (var name in start.Environment.Keys.Where(name => name.StartsWith("MSBuild", StringComparison.OrdinalIgnoreCase)).ToList())
        {
            start.Environment.Remove(name);
        }

        using var build = Process.Start(start)!;
        // Read before waiting for the exit, because a build that fills the pipe would otherwise
        // block forever.
        var said = await build.StandardOutput.ReadToEndAsync();
        await build.WaitForExitAsync();
        Assert.True(build.ExitCode == 0, said);
    }

    /// <summary>From the first start into a level and back, by keys.</summary>
    private async Task Play()
    {
        using var game = new PlayedGame(Copy, _folder);
        await game.Press("Return", until: "Enter Level1");
        Assert.Contains("Enter MainMenu", game.Said);
        await game.Press("Escape", until: "Start quest LookAround");
        // The menu was already entered at the start, so its old line must go before the same text
        // is awaited again.
        game.Said.Clear();
        await game.Press("Escape Tab Down Down Down Down Down Down Down Down Left Return", until: "Enter MainMenu");
        game.Close();
        Assert.Equal(0, await game.End());
        Assert.DoesNotContain(game.Said, line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    private sealed class LinuxScreenFactAttribute : FactAttribute
    {
        /// <summary>
        /// A test runs when Skip is null, so both conditions must raise no objection.
        /// </summary>
        public LinuxScreenFactAttribute() => Skip = Thorough.Skip
            ?? (OperatingSystem.IsLinux() && RuntimeInformation.OSArchitecture == Architecture.X64 && GameWindow.HasScreen ? null : "Needs linux-x64 with a screen");
    }
}
