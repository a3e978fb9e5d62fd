using System.Runtime.InteropServices;
using Engine;
using Engine.Windowing;
using GoldenApples.App;
using GoldenApples.Config;

Doorstep.JoinConsole();
CommandLine line;
try
{
    line = CommandLine.Parse(args);
}
catch (ArgumentException error)
{
    Doorstep.Apologize($"{error.Message}\n\n{CommandLine.Usage}");
    return 2;
}

if (line.Help)
{
    Console.Write(CommandLine.Usage);
    return 0;
}

if (Assets.FindFolder() is not { } assets)
{
    Doorstep.Apologize($"Golden Apples is incomplete: there is no folder \"assets\" in {AppContext.BaseDirectory}. Copy the game again, with all that belongs to it.");
    return 1;
}

var folder = Folders.ForData("GoldenApples");
if (!Folders.TryClaim(folder, out var claim))
{
    // Two at a time would save over each other.
    Doorstep.Apologize("Golden Apples is running already.");
    return 1;
}

using var claimed = claim;
var options = new RuntimeOptions { DataFolder = folder, AssetsFolder = assets, LoadInBackground = true, LogOutput = Console.Out };
GameRun? run = null;
// A session that ends or Ctrl+C closes the game as its window does; saves on their way are written, however often it is pressed.
using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
try
{
    using (run = new GameRun(options, folder, new WindowOptions { Title = "Golden Apples" }, new LaunchOptions(line.Level)))
    {
        run.Host.Start(line.Variant);
        run.Runtime.Run();
    }

    return 0;
}
catch (NoWindowException error)
{
    Doorstep.Apologize(error.Message);
    return 1;
}

void Close(PosixSignalContext signal)
{
    signal.Cancel = run is not null;
    run?.Runtime.Close();
}
