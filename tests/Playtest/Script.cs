/*
 * Breaks one line of a script into words and name=value options, and reports mistakes as a
 * PlayException. The constructor splits the text once; whoever performs the step then reads Words
 * and asks for options by name. Each request is remembered, so CheckOptions has to come after the
 * requests, or it rejects options that merely haven't been read yet.
 */
using System.Globalization;
using System.Text;

namespace Playtest;

/// <summary>What is wrong with a play, said for whoever wrote its script.</summary>
public sealed class PlayException(string message) : Exception(message);

/// <summary>One step as written: a word, what it is done with, and options such as seed=7.</summary>
public sealed class Line
{
    private readonly Dictionary<string, string> _options = [];
    private readonly List<string> _words = [];
    private readonly HashSet<string> _asked = [];

    public Line(int number, string text)
    {
        Number = number;
        Text = text.Trim();
        foreach (var (word, quoted) in Split(text))
        {
            // Only an unquoted word with something before its first = is an option: seed=7 gives
            // seed and 7, while =7 stays a word, as does name="a b". Of an option given twice the
            // last value counts.
            var equals = quoted ? -1 : word.IndexOf('=');
            if (equals > 0)
            {
                _options[word[..equals]] = word[(equals + 1)..];
            }
            else
            {
                _words.Add(word);
            }
        }
    }

    public int Number { get; }

    public string Text { get; }

    /// <summary>All words, the step's own first.</summary>
    public IReadOnlyList<string> Words => _words;

    public string Option(string name, string otherwise = "")
    {
        _asked.Add(name);
        return _options.GetValueOrDefault(name, otherwise);
    }

    /// <summary>
    /// An absent option and an empty one, such as seed=, both give the fallback.
    /// </summary>
    public float NumberOption(string name, float otherwise) =>
        Option(name) is { Length: > 0 } text ? ToNumber(text) : otherwise;

    /// <summary>Options that no one asked for are mistakes.</summary>
    public void CheckOptions()
    {
        foreach (var name in _options.Keys)
        {
            if (!_asked.Contains(name))
            {
                throw new PlayException($"'{_words[0]}' knows no option '{name}'");
            }
        }
    }

    /// <summary>
    /// The invariant culture reads 0.5 alike where the machine's decimal sign is a comma.
    /// </summary>
    public static float ToNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new PlayException($"'{text}' should be a number");

    private static IEnumerable<(string Word, bool Quoted)> Split(string text)
    {
        var word = new StringBuilder();
        bool quoted = false, inside = false;
        foreach (var c in text)
        {
            if (c == '"')
            {
                (inside, quoted) = (!inside, true);
            }
            else if (!inside && c == '#')
            {
                // Leaves only the loop, so a word that touches the # still comes out below.
                break;
            }
            else if (!inside && char.IsWhiteSpace(c))
            {
                // The flag lets "" through as an empty word, which its length alone would drop.
                if (word.Length > 0 || quoted)
                {
                    yield return (word.ToString(), quoted);
                }

                word.Clear();
                quoted = false;
            }
            else
            {
                word.Append(c);
            }
        }

        if (inside)
        {
            throw new PlayException("a quotation mark is never closed");
        }

        if (word.Length > 0 || quoted)
        {
            yield return (word.ToString(), quoted);
        }
    }
}
