using System.Numerics;

namespace Engine;

/// <summary>Keys and mouse buttons, named by their place on a US keyboard.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Space, Enter, Escape, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown,
    Left, Right, Up, Down,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    Minus, Equal, LeftBracket, RightBracket, Semicolon, Apostrophe, Comma, Period, Slash, Backslash, Grave,
    MouseLeft, MouseRight, MouseMiddle,
    Count,
}

/// <summary>
/// What the player's hands do, whoever reports it: the window, or a script. A press and its release between two
/// frames are both seen in the next one.
/// </summary>
public sealed class InputState
{
    private readonly bool[] _down = new bool[(int)Key.Count];
    private readonly bool[] _pressed = new bool[(int)Key.Count];
    private readonly bool[] _released = new bool[(int)Key.Count];
    private readonly List<char> _text = [];

    /// <summary>The pointer in window pixels from the upper left; it rests while the cursor is captured.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The mouse's way since the last frame, in pixels, right and down positive.</summary>
    public Vector2 PointerMove { get; private set; }

    public float Wheel { get; private set; }

    /// <summary>The characters typed since the last frame.</summary>
    public IReadOnlyList<char> Text => _text;

    /// <summary>Asks the window to hide the cursor and to report endless movement.</summary>
    public bool CursorCaptured { get; set; }

    public bool HasFocus { get; private set; } = true;

    /// <summary>Tells what stands on a key of this keyboard, where somebody knows.</summary>
    internal Func<Key, string?>? Labels { get; set; }

    public bool IsDown(Key key) => _down[(int)key];

    public bool WasPressed(Key key) => _pressed[(int)key];

    public bool WasReleased(Key key) => _released[(int)key];

    /// <summary>What stands on a key of the player's keyboard; its letter on a US one if that can't be told.</summary>
    public string LabelOf(Key key) => Labels?.Invoke(key) ?? key.ToString();

    /// <summary>A key pressed since the last frame, whichever it is, or <see cref="Key.None"/>.</summary>
    public Key PressedKey
    {
        get
        {
            var key = Array.IndexOf(_pressed, true);
            return key < 0 ? Key.None : (Key)key;
        }
    }

    public void Press(Key key)
    {
        if (!_down[(int)key])
        {
            _down[(int)key] = _pressed[(int)key] = true;
        }
    }

    public void Release(Key key)
    {
        if (_down[(int)key])
        {
            _down[(int)key] = false;
            _released[(int)key] = true;
        }
    }

    public void MovePointer(Vector2 to)
    {
        PointerMove += to - Pointer;
        Pointer = to;
    }

    /// <summary>Reports movement of a captured mouse, which has no place.</summary>
    public void MoveBy(Vector2 way) => PointerMove += way;

    public void Scroll(float notches) => Wheel += notches;

    public void Type(char character) => _text.Add(character);

    /// <summary>Losing the focus releases everything, so that no key stays stuck.</summary>
    public void SetFocus(bool focus)
    {
        HasFocus = focus;
        if (focus)
        {
            return;
        }

        for (var key = Key.None; key < Key.Count; key++)
        {
            Release(key);
        }
    }

    internal void EndFrame()
    {
        Array.Clear(_pressed);
        Array.Clear(_released);
        _text.Clear();
        PointerMove = Vector2.Zero;
        Wheel = 0;
    }
}
