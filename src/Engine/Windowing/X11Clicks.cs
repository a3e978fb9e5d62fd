/*
 * Collects mouse presses from XInput2 raw events on the X connection that OpeningGuard holds open.
 * TryOpen checks that the server can tell of them and subscribes; Take then empties the event
 * queue and returns the presses as the bits of QuickClicks. Events wait in the queue until read,
 * so a press and release between two calls still counts.
 */
using System.Runtime.InteropServices;

namespace Engine.Windowing;

/// <summary>Listens to the mouse itself, beside the window library's own connection.</summary>
internal sealed unsafe partial class X11Clicks : QuickClicks
{
    private const int AllMasterDevices = 1;
    private const int RawButtonPress = 15;
    private const int GenericEvent = 35;

    // Where things stand in the events of a 64-bit system.
    private const int KindAt = 36;
    /// <summary>
    /// Holds a pointer that XGetEventData fills in; ButtonAt counts from where it points, not from
    /// the start of the event.
    /// </summary>
    private const int DetailsAt = 48;
    private const int ButtonAt = 56;

    private readonly nint _display;

    private X11Clicks(nint display) => _display = display;

    /// <summary>Null where the display tells nothing about raw input.</summary>
    public static X11Clicks? TryOpen()
    {
        var display = OpeningGuard.DisplayHandle;
        var (major, minor) = (2, 1);
        // The offsets above hold only for 64 bits. XQueryExtension returns 0 for a missing
        // extension, while XIQueryVersion returns 0 for success.
        if (display == 0 || !Environment.Is64BitProcess || XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0)
        {
            return null;
        }

        // One bit for each event number: 1 << 15 fits into the four bytes that Length states.
        uint bits = 1 << RawButtonPress;
        var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(uint), Bits = &bits };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        // Sends the subscription now; left in the buffer, it would miss presses made before the
        // first Take.
        _ = XFlush(display);
        return new X11Clicks(display);
    }

    public override int Take()
    {
        var pressed = 0;
        // Room for the largest event there is.
        var data = stackalloc byte[192];
        // XNextEvent blocks on an empty queue, so it is called only while something is pending.
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, data);
            // Where XGetEventData returns 0 there is nothing to free, so skipping the release
            // below is right.
            if (*(int*)data != GenericEvent || XGetEventData(_display, data) == 0)
            {
                continue;
            }

            if (*(int*)(data + KindAt) == RawButtonPress)
            {
                var details = *(byte**)(data + DetailsAt);
                // X counts the middle button as 2 and the right as 3. A left and a right press
                // together give 1 | 2 = 3; other buttons add nothing.
                pressed |= *(int*)(details + ButtonAt) switch
                {
                    1 => Left,
                    2 => Middle,
                    3 => Right,
                    _ => 0,
                };
            }

            // Pairs with each successful XGetEventData, whatever the kind of event; the details
            // can't be read afterwards.
            XFreeEventData(_display, data);
        }

        return pressed;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, byte* to);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, byte* data);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, byte* data);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);

    /// <summary>
    /// Read by native code: the order and sizes of the fields must stay as they are.
    /// </summary>
    private struct EventMask
    {
        public int Device;
        public int Length;
        public uint* Bits;
    }
}
