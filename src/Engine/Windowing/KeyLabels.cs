using System.Runtime.InteropServices;

namespace Engine.Windowing;

/// <summary>Asks the system what stands on the keys of the player's keyboard.</summary>
internal static partial class KeyLabels
{
    // The places of the letters A to Z on a US keyboard, as the hardware numbers them.
    private static ReadOnlySpan<byte> Places =>
        [30, 48, 46, 32, 18, 33, 34, 35, 23, 36, 37, 38, 50, 49, 24, 25, 16, 19, 31, 20, 22, 47, 17, 45, 21, 44];

    /// <summary>The letter on a letter key, or null where the system doesn't tell or has no Latin one there.</summary>
    public static string? Of(Key key)
    {
        if (key is < Key.A or > Key.Z)
        {
            return null;
        }

        var place = Places[key - Key.A];
        try
        {
            var letter = OperatingSystem.IsWindows() ? (char)(MapVirtualKeyW(MapVirtualKeyW(place, 1), 2) & 0xffff)
                : OperatingSystem.IsLinux() && OpeningGuard.DisplayHandle is not 0 and var display ? (char)XkbKeycodeToKeysym(display, (byte)(place + 8), 0, 0)
                : '\0';
            return letter is > ' ' and <= 'ÿ' ? char.ToUpperInvariant(letter).ToString() : null;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    [LibraryImport("user32")]
    private static partial uint MapVirtualKeyW(uint code, uint kind);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);
}
