/*
 * Passes the window's focus, keys, typed characters and mouse on to the input state, once for each
 * Read. The order matters: focus is settled first, then the capture of the cursor, and the readers
 * of keys and mouse rely on the _focused, _captured and _last that these leave behind. Events must
 * have been polled before, as GameWindow.Listen does.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Windowing;

/// <summary>Carries keys, mouse and typed text from the window into the input state.</summary>
internal sealed class HandReader(InputState input)
{
    private static readonly (MouseButton Button, Key Key, int Bit)[] Buttons =
    [
        (MouseButton.Left, Key.MouseLeft, QuickClicks.Left),
        (MouseButton.Right, Key.MouseRight, QuickClicks.Right),
        (MouseButton.Middle, Key.MouseMiddle, QuickClicks.Middle),
    ];

    /// <summary>
    /// Codes of keys whose release is still to be reported; the queue tells only of presses.
    /// </summary>
    private readonly List<int> _held = [];
    private readonly QuickClicks _quick = QuickClicks.ForThisSystem();
    private readonly MissedClicks _missed = new();
    private bool _captured;
    private bool _focused = true;
    private Vector2 _last;

    /// <param name="scale">Picture pixels to a unit of the window system.</param>
    public void Read(Vector2 scale)
    {
        var focused = (bool)Raylib.IsWindowFocused();
        if (focused != _focused)
        {
            _focused = focused;
            input.SetFocus(focused);
            // ReadKeys won't report releases for these keys any more; the input state learns of
            // the change through SetFocus.
            _held.Clear();
        }

        // Without focus the cursor is let go, even if the input state still wants it captured.
        Capture(input.CursorCaptured && focused);
        ReadKeys();
        ReadMouse(scale);
    }

    private void Capture(bool capture)
    {
        if (capture == _captured)
        {
            return;
        }

        _captured = capture;
        if (capture)
        {
            Raylib.DisableCursor();
        }
        else
        {
            Raylib.EnableCursor();
        }

        // The cursor jumps to the middle; that is no movement.
        _last = Raylib.GetMousePosition();
    }

    private void ReadKeys()
    {
        // Goes backwards, so that RemoveAt doesn't shift keys not yet looked at.
        for (var i = _held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyUp((KeyboardKey)_held[i]))
            {
                input.Release(KeyNames.Of(_held[i]));
                _held.RemoveAt(i);
            }
        }

        // The queue also knows keys that were released again before anyone looked.
        while (Raylib.GetKeyPressed() is > 0 and var code)
        {
            // Some systems send keys to a window that is merely below the pointer, but not always their release.
            if (!_focused)
            {
                continue;
            }

            input.Press(KeyNames.Of(code));
            if (Raylib.IsKeyDown((KeyboardKey)code))
            {
                _held.Add(code);
            }
            else
            {
                input.Release(KeyNames.Of(code));
            }
        }

        while (Raylib.GetCharPressed() is > 0 and var character)
        {
            // A character beyond 0xffff is typed as two surrogates, one after the other.
            foreach (var part in char.ConvertFromUtf32(character))
            {
                input.Type(part);
            }
        }
    }

    private void ReadMouse(Vector2 scale)
    {
        var place = Raylib.GetMousePosition();
        if (_captured)
        {
            // A captured cursor counts by its distance since the last read, a free one by its
            // place.
            input.MoveBy((place - _last) * scale);
        }
        else if (place != _last)
        {
            input.MovePointer(place * scale);
        }

        _last = place;
        input.Scroll(Raylib.GetMouseWheelMove());
        // Taken once before the loop, as the value carries a bit for each button.
        var reported = _quick.Take();
        foreach (var (button, key, bit) in Buttons)
        {
            var down = _focused && Raylib.IsMouseButtonDown(button);
            var missed = _missed.Find(bit, down || input.IsDown(key), (reported & bit) != 0 && _focused && Raylib.IsCursorOnScreen());
            // A missed click has down false, so the release below can follow its press within the
            // same read.
            if (down || missed)
            {
                input.Press(key);
            }

            // Losing focus makes down false, which also releases a button that is still held.
            if (!down && input.IsDown(key))
            {
                input.Release(key);
            }
        }
    }
}
