/*
 * Reads the command line, starts the game and stays in Run until it closes. The exit code is 0
 * after a normal end or the help text, 1 without a window and 2 for bad arguments.
 */
using System.Runtime.InteropServices;
using Engine;
using Engine.Windowing;
using GoldenApples.App;

CommandLine line;
try
{
    line = CommandLine.Parse(args);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message);
    Console.Error.WriteLine();
    Console.Error.Write(CommandLine.Usage);
    return 2;
}

if (line.Help)
{
    Console.Write(CommandLine.Usage);
    return 0;
}

var folder = Folders.ForData("GoldenApples");
var options = new RuntimeOptions { DataFolder = folder, LoadInBackground = true, LogOutput = Console.Out };
try
{
    using var run = new GameRun(options, folder, new WindowOptions { Title = "Golden Apples" }, new LaunchOptions(line.Level));
    run.Host.Start(line.Variant);
    // A session that ends or Ctrl+C closes the game as its window does, with all saves written.
    using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    // Disposal runs backwards, so both handlers are gone before the run they close.
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    run.Runtime.Run();
    return 0;

    void Close(PosixSignalContext signal)
    {
        // Keeps the signal from ending the process at once, so that Run can return and the usings
        // are disposed.
        signal.Cancel = true;
        run.Runtime.Close();
    }
}
catch (NoWindowException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
