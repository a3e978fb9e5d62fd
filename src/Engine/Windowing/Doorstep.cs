using System.Runtime.InteropServices;

namespace Engine.Windowing;

/// <summary>Talks to whoever started the program, as long as there is no picture to do it in.</summary>
public static partial class Doorstep
{
    private const uint ParentProcess = uint.MaxValue;
    private const int ErrorOutput = -12;
    private const uint ErrorSign = 0x10;

    /// <summary>Writes to the console that the program was started from: on Windows a game has none by itself.</summary>
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows())
        {
            _ = AttachConsole(ParentProcess);
        }
    }

    /// <summary>Says why there won't be a game: in the console, or in a window of the system where nobody reads that.</summary>
    public static void Apologize(string message)
    {
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows() && GetStdHandle(ErrorOutput) is 0 or -1)
        {
            _ = MessageBoxW(0, message, "", ErrorSign);
        }
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(uint process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string caption, uint kind);
}
