/*
 * Turns the command line into one set of PlayOptions and a list of scripts, then performs the
 * scripts in the order given. With --films among the arguments, Screening.Shoot takes over and no
 * script is performed. The exit code is 0 when all went well, 1 when a script raised a
 * PlayException, which also ends the run, and 2 for arguments that can't be used.
 */
using Playtest;

const string usage = """
    Plays the real game from scripts, a step on every line.

      dotnet run --project tests/Playtest [--window] [--shots FOLDER] [--fps N] [--mouse] SCRIPT...

      --window        play in a window, where 'shot' takes pictures
      --shots FOLDER  where the pictures go, "shots" unless given
      --fps N         frames a second, 50 unless given
      --mouse         move the player with nothing but a mouse
      --films         takes pictures of every shot of every film instead, or of those whose names follow

    Names with spaces stand in quotation marks; # begins a remark. The steps:

    """;

var options = new PlayOptions { Output = Console.Out };
var scripts = new List<string>();
if (args.Contains("--films"))
{
    var words = args.Where(static word => word != "--films").ToList();
    // IndexOf gives -1 without --shots, and the pattern then fails. Words left after the removal
    // go to Shoot as film names.
    if (words.IndexOf("--shots") is >= 0 and var at)
    {
        options = options with { ShotFolder = words[at + 1] };
        words.RemoveRange(at, 2);
    }

    Screening.Shoot(words, options);
    return 0;
}

for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--window":
            options = options with { Window = true };
            break;
        case "--shots" when i + 1 < args.Length:
            options = options with { ShotFolder = args[++i] };
            break;
        // A value that is missing, not a whole number or below 1 fails the guard, and --fps itself
        // then ends up as an unknown option.
        case "--fps" when i + 1 < args.Length && int.TryParse(args[i + 1], out var fps) && fps > 0:
            options = options with { FramesPerSecond = fps };
            i++;
            break;
        case "--mouse":
            options = options with { MouseOnly = true };
            break;
        case "--help" or "-h":
            Console.WriteLine(usage);
            Console.Write(new StepBook().Help());
            return 0;
        case var other when other.StartsWith('-') || !File.Exists(other):
            Console.Error.WriteLine(other.StartsWith('-') ? $"Unknown option: {other}" : $"There is no script '{other}'");
            return 2;
        case var script:
            scripts.Add(script);
            break;
    }
}

if (scripts.Count == 0)
{
    Console.Error.WriteLine(usage);
    return 2;
}

// Options are complete before the first script starts, so they count for scripts named ahead of
// them, too.
foreach (var script in scripts)
{
    try
    {
        Console.WriteLine(script);
        Play.Perform(script, options);
    }
    catch (PlayException error)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}

return 0;
