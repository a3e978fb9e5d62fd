/*
 * Translates raylib's key codes into the engine's Key values through one array, indexed by code
 * and filled once when the type is initialized. Build counts through letters, digits and function
 * keys, then sets single keys from a list; Of only looks up.
 */
using Raylib_cs;

namespace Engine.Windowing;

/// <summary>The window library's keys as ours.</summary>
internal static class KeyNames
{
    private static readonly Key[] Keys = Build();

    /// <summary>
    /// A code below 0 or from 400 up gives Key.None instead of an exception; one inside the array
    /// without an entry gives default(Key).
    /// </summary>
    public static Key Of(int code) => code >= 0 && code < Keys.Length ? Keys[code] : Key.None;

    private static Key[] Build()
    {
        // Must be longer than the highest code used below, or Build throws and the type can't be
        // initialized.
        var keys = new Key[400];
        for (var i = 0; i < 26; i++)
        {
            // Needs both enums to number their letters in a row: i = 2 pairs the values two after
            // A.
            keys[(int)KeyboardKey.A + i] = Key.A + i;
        }

        for (var i = 0; i < 10; i++)
        {
            keys[(int)KeyboardKey.Zero + i] = Key.D0 + i;
            // Keypad digits land on the same keys as the upper row, so callers can't tell them
            // apart.
            keys[(int)KeyboardKey.Kp0 + i] = Key.D0 + i;
        }

        for (var i = 0; i < 12; i++)
        {
            keys[(int)KeyboardKey.F1 + i] = Key.F1 + i;
        }

        foreach (var (code, key) in new (KeyboardKey, Key)[]
        {
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace),
            (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Insert, Key.Insert), (KeyboardKey.Home, Key.Home),
            (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up),
            (KeyboardKey.Down, Key.Down), (KeyboardKey.LeftShift, Key.LeftShift),
            (KeyboardKey.RightShift, Key.RightShift), (KeyboardKey.LeftControl, Key.LeftControl),
            (KeyboardKey.RightControl, Key.RightControl), (KeyboardKey.LeftAlt, Key.LeftAlt),
            (KeyboardKey.RightAlt, Key.RightAlt), (KeyboardKey.Minus, Key.Minus), (KeyboardKey.Equal, Key.Equal),
            (KeyboardKey.KpSubtract, Key.Minus), (KeyboardKey.KpDecimal, Key.Period),
            (KeyboardKey.LeftBracket, Key.LeftBracket), (KeyboardKey.RightBracket, Key.RightBracket),
            (KeyboardKey.Semicolon, Key.Semicolon), (KeyboardKey.Apostrophe, Key.Apostrophe),
            (KeyboardKey.Comma, Key.Comma), (KeyboardKey.Period, Key.Period), (KeyboardKey.Slash, Key.Slash),
            (KeyboardKey.Backslash, Key.Backslash), (KeyboardKey.Grave, Key.Grave),
        })
        {
            keys[(int)code] = key;
        }

        return keys;
    }
}
