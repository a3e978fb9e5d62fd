/*
 * Turns script lines into key presses and typed characters on play.Input, and runs frames so that
 * the game notices them. KeyOf reads the names in any case and puts a D before a digit, so "press
 * 1" means D1.
 */
using Engine;

namespace Playtest;

/// <summary>Steps of the player's hands on keyboard and mouse.</summary>
internal static class HandSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("press KEY", "Presses a key and lets it go: W, Space, Escape, MouseLeft ...", (play, line) =>
        {
            var key = KeyOf(line.Words[1]);
            play.Input.Press(key);
            // Press and release need a frame between them, or the game could miss the key.
            play.Frame();
            play.Input.Release(key);
            play.Frame();
        });
        steps.Add("hold KEY [SECONDS]", "Keeps a key down, for a while or until 'release'.", (play, line) =>
        {
            var key = KeyOf(line.Words[1]);
            play.Input.Press(key);
            play.Frame();
            // "hold W 2" lets go after two seconds; "hold W" leaves the key down until "release
            // W".
            if (line.Words.Count > 2)
            {
                play.Wait(Line.ToNumber(line.Words[2]));
                play.Input.Release(key);
                play.Frame();
            }
        });
        steps.Add("release KEY", "Lets go of a key.", (play, line) =>
        {
            play.Input.Release(KeyOf(line.Words[1]));
            play.Frame();
        });
        steps.Add("type TEXT", "Types a text into the field that has the focus.", (play, line) =>
        {
            foreach (var c in line.Words[1])
            {
                play.Input.Type(c);
            }

            // All characters arrive within this one frame.
            play.Frame();
        });
    }

    /// <summary>Digits are keys too, not the numbers of keys.</summary>
    private static Key KeyOf(string name) => Enum.TryParse<Key>(char.IsDigit(name[0]) ? "D" + name : name, ignoreCase: true, out var key) && key is > Key.None and < Key.Count
        ? key
        : throw new PlayException($"there is no key '{name}'");
}
