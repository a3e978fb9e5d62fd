/*
 * Sends key strokes through Xlib to the window whose title equals the given one. The display
 * connection opens with the object, serves each call and is closed by Dispose. Strike searches the
 * window tree anew each time, so the window may appear or be replaced between two strikes, and
 * then sends a press and a release.
 */
using System.Runtime.InteropServices;

namespace GameTests.App;

/// <summary>Strikes keys for a window of another program.</summary>
internal sealed unsafe partial class Keyboard(string title) : IDisposable
{
    private const int KeyPress = 2;
    private const int KeyRelease = 3;

    private readonly nint _display = XOpenDisplay(0);

    /// <summary>Does nothing while there is no such window.</summary>
    public void Strike(string key)
    {
        if (Find(XDefaultRootWindow(_display)) is not 0 and var window)
        {
            Send(window, XKeysymToKeycode(_display, XStringToKeysym(key)));
        }
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    /// <summary>
    /// Searches depth first: the window itself, then its children in the order Xlib lists them. The
    /// first exact title match ends the search, and 0 means that this branch holds none.
    /// </summary>
    private nint Find(nint window)
    {
        if (XFetchName(_display, window, out var name) != 0 && Marshal.PtrToStringUTF8(name) == title)
        {
            return window;
        }

        // A zero status means the query failed, so there is no child list to walk or to free.
        if (XQueryTree(_display, window, out _, out _, out var children, out var count) == 0)
        {
            return 0;
        }

        var found = (nint)0;
        for (var i = 0; i < count && found == 0; i++)
        {
            found = Find(children[i]);
        }

        // Xlib allocated the list, so it is given back here. The found window is a plain number
        // and stays usable afterwards.
        _ = XFree(children);
        return found;
    }

    private void Send(nint window, byte key)
    {
        _ = XSetInputFocus(_display, window, 0, 0);
        // The release must follow the press, or the key would count as held. With the pause after
        // each event a strike blocks its caller for about 100 ms.
        foreach (var kind in (ReadOnlySpan<int>)[KeyPress, KeyRelease])
        {
            var sent = new KeyEvent { Kind = kind, Window = window, Time = Environment.TickCount64, Key = key };
            _ = XSendEvent(_display, window, 0, 0, &sent);
            // Xlib buffers requests, so without the flush the event could sit in this process
            // during the pause.
            _ = XFlush(_display);
            Thread.Sleep(50);
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out uint count);

    [LibraryImport("libX11.so.6")]
    private static partial int XFetchName(nint display, nint window, out nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetInputFocus(nint display, nint window, int revertTo, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, KeyEvent* sent);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XStringToKeysym(string name);

    [LibraryImport("libX11.so.6")]
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    // As large as the largest event there is.
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct KeyEvent
    {
        /// <summary>
        /// The offsets are those of XKeyEvent where long and pointers take 8 bytes. The fields left
        /// out, such as the modifier state, stay zero.
        /// </summary>
        [FieldOffset(0)]
        public int Kind;

        [FieldOffset(32)]
        public nint Window;

        [FieldOffset(56)]
        public long Time;

        [FieldOffset(84)]
        public uint Key;
    }
}
