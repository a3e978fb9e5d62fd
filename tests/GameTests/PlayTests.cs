using System.Diagnostics;
using Engine.Windowing;
using Playtest;

namespace GameTests;

/// <summary>Plays every script: headless always, and in a window where there is a screen.</summary>
public class PlayTests
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "scripts");

    public static TheoryData<string> Scripts => [.. Directory.GetFiles(Folder, "*.play").Select(f => Path.GetFileName(f)!).Order()];

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Plays(string script) => Play.Perform(Path.Combine(Folder, script), new PlayOptions());

    [WindowTheory]
    [MemberData(nameof(Scripts))]
    public void Plays_in_a_window(string script)
    {
        // A process of its own: there is one window for each.
        var runner = Path.ChangeExtension(typeof(Play).Assembly.Location, ".dll");
        var shots = Path.Combine(AppContext.BaseDirectory, "shots");
        using var process = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { runner, "--window", "--shots", shots, Path.Combine(Folder, script) },
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        })!;
        var output = process.StandardOutput.ReadToEndAsync();
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, errors + output.Result);
    }

    [Theory]
    [InlineData("dance", "there is no step 'dance'")]
    [InlineData("wait", "write: wait SECONDS")]
    [InlineData("wait soon", "'soon' should be a number")]
    [InlineData("start \"Level", "a quotation mark is never closed")]
    [InlineData("start speed=3", "'start' knows no option 'speed'")]
    [InlineData("expect scene Level1", "the scene is 'MainMenu'")]
    [InlineData("click \"Fly\"", "there is no 'Fly'")]
    public void A_broken_script_names_its_line_and_what_is_wrong(string step, string message)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, $"start  # the menu\n\n{step}\n");
            var error = Assert.Throws<PlayException>(() => Play.Perform(file, new PlayOptions()));
            Assert.Contains("line 3: " + step, error.Message);
            Assert.Contains(message, error.Message);
        }
        finally
        {
            File.Delete(file);
        }
    }

    private sealed class WindowTheoryAttribute : TheoryAttribute
    {
        public WindowTheoryAttribute() => Skip = GameWindow.HasScreen ? null : "There is no screen";
    }
}
