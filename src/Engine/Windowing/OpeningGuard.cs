using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Windowing;

/// <summary>
/// The window library crashes where it can't open a window. This asks first whether there is a screen, and ends the
/// program with a message when the driver turns out to be unable to draw.
/// </summary>
internal static unsafe partial class OpeningGuard
{
    private const string NoScreen = "No window can be opened: there is no screen here.";
    private const string NoDriver =
        "No window can be opened: the graphics driver doesn't offer OpenGL 3.3. A newer driver may help.";

    // Stays open: a virtual screen starts anew when its last connection closes, and misses who comes next.
    private static readonly Lazy<nint> Display = new(Connect);

    /// <summary>A connection of our own to the X server, or 0.</summary>
    public static nint DisplayHandle => Display.Value;

    public static bool HasScreen => !OperatingSystem.IsLinux() || Display.Value != 0;

    public static void Open(int width, int height, string title)
    {
        if (!HasScreen)
        {
            throw new NoWindowException(NoScreen);
        }

        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnMessage);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
    }

    // No exception can cross the native code that calls this, and that code would crash next.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnMessage(int level, sbyte* text, sbyte* arguments)
    {
        var message = Marshal.PtrToStringUTF8((nint)text) ?? "";
        if (message.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal)
            || (message.StartsWith("GLFW: Error: %i", StringComparison.Ordinal) && IsFatal(text, arguments)))
        {
            Doorstep.Apologize(NoDriver);
            Environment.Exit(1);
        }
    }

    private static nint Connect()
    {
        try
        {
            return OpenDisplay(0);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    private static bool IsFatal(sbyte* text, sbyte* arguments)
    {
        Span<byte> written = stackalloc byte[512];
        fixed (byte* to = written)
        {
            _ = OperatingSystem.IsWindows() ? FormatWindows(to, 511, text, arguments)
                : OperatingSystem.IsMacOS() ? FormatMac(to, 511, text, arguments)
                : Format(to, 511, text, arguments);
        }

        var digits = written["GLFW: Error: ".Length..];
        var end = digits.IndexOf((byte)' ');
        const int apiUnavailable = 0x10006;
        const int versionUnavailable = 0x10007;
        const int formatUnavailable = 0x10009;
        return end > 0
            && int.TryParse(digits[..end], NumberStyles.Integer, CultureInfo.InvariantCulture, out var code)
            && code is apiUnavailable or versionUnavailable or formatUnavailable;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libc", EntryPoint = "vsnprintf")]
    private static partial int Format(byte* to, nuint size, sbyte* format, sbyte* arguments);

    [LibraryImport("libSystem", EntryPoint = "vsnprintf")]
    private static partial int FormatMac(byte* to, nuint size, sbyte* format, sbyte* arguments);

    [LibraryImport("msvcrt", EntryPoint = "_vsnprintf")]
    private static partial int FormatWindows(byte* to, nuint size, sbyte* format, sbyte* arguments);
}
