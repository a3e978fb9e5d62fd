using System.Runtime.InteropServices;

namespace Engine.Windowing;

/// <summary>
/// Asks the system itself whether mouse buttons were pressed. The window library knows only what a button does at the
/// moment of asking, so it misses a press and release between two frames.
/// </summary>
internal abstract partial class QuickClicks
{
    public const int Left = 1;
    public const int Right = 2;
    public const int Middle = 4;

    public static QuickClicks ForThisSystem()
    {
        try
        {
            return OperatingSystem.IsWindows() ? new WindowsClicks()
                : OperatingSystem.IsMacOS() ? new MacClicks()
                : X11Clicks.TryOpen() ?? (QuickClicks)new Unknown();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return new Unknown();
        }
    }

    /// <summary>The buttons pressed since the last call.</summary>
    public abstract int Take();

    private sealed class Unknown : QuickClicks
    {
        public override int Take() => 0;
    }

    private sealed partial class WindowsClicks : QuickClicks
    {
        private const int ButtonsAreSwapped = 23;

        public override int Take()
        {
            // The lowest bit tells of a press since the last question.
            var (first, second) = (GetAsyncKeyState(1) & 1, GetAsyncKeyState(2) & 1);
            var (left, right) = GetSystemMetrics(ButtonsAreSwapped) != 0 ? (second, first) : (first, second);
            return (left * Left) | (right * Right) | ((GetAsyncKeyState(4) & 1) * Middle);
        }

        [LibraryImport("user32")]
        private static partial short GetAsyncKeyState(int key);

        [LibraryImport("user32")]
        private static partial int GetSystemMetrics(int index);
    }

    private sealed partial class MacClicks : QuickClicks
    {
        private readonly uint[] _counts = new uint[3];

        public override int Take() => Changed(0, 1, Left) | Changed(1, 3, Right) | Changed(2, 25, Middle);

        private int Changed(int index, uint kind, int bit)
        {
            var count = CGEventSourceCounterForEventType(0, kind);
            var changed = count != _counts[index];
            _counts[index] = count;
            return changed ? bit : 0;
        }

        [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
        private static partial uint CGEventSourceCounterForEventType(int source, uint kind);
    }
}
