/*
 * Splits marked text into plain characters and spans, where each span tells the look from its
 * Start up to the next span. Parse walks the text once: Take checks what stands between brackets
 * and changes the bold count or the stacks of sizes and colours, then Begin records the look that
 * results. The first span is there even for an empty text, and spans may be empty where marks
 * touch.
 */
using System.Globalization;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>The look of a stretch of text; what is null comes from the label.</summary>
internal readonly record struct Span(int Start, bool Bold, Color? Color, float Scale, string? Icon);

/// <summary>
/// Reads marks in texts: <c>&lt;b&gt;</c>, <c>&lt;color=#ffcc00&gt;</c> and <c>&lt;size=150%&gt;</c> with their ends, and
/// <c>&lt;icon=apple&gt;</c>. What is none of these is shown as it stands.
/// </summary>
internal static class RichText
{
    /// <summary>Stands for a picture within the plain text.</summary>
    public const char IconMark = '\ufffc';

    public static void Parse(ReadOnlySpan<char> text, List<char> plain, List<Span> spans)
    {
        // A ninth size or colour within eight others is refused by Take and so shown as text.
        Span<float> sizes = stackalloc float[8];
        Span<Color> colors = stackalloc Color[8];
        var (bold, sizeDepth, colorDepth) = (0, 0, 0);
        Begin(null);
        for (var i = 0; i < text.Length; i++)
        {
            var end = text[i] == '<' ? text[i..].IndexOf('>') : -1;
            if (end < 0 || !Take(text.Slice(i + 1, end - 1), sizes, colors))
            {
                plain.Add(text[i]);
                continue;
            }

            // For "<b>" end is 2, which moves i to the '>'; the loop then steps past it.
            i += end;
        }

        bool Take(ReadOnlySpan<char> tag, Span<float> sizes, Span<Color> colors)
        {
            switch (tag)
            {
                case "b":
                    bold++;
                    break;
                case "/b":
                    // An end without a beginning is swallowed and leaves the count at zero.
                    bold = Math.Max(0, bold - 1);
                    break;
                case "/size":
                    sizeDepth = Math.Max(0, sizeDepth - 1);
                    break;
                case "/color":
                    colorDepth = Math.Max(0, colorDepth - 1);
                    break;
                default:
                    if (tag.StartsWith("icon="))
                    {
                        // The picture's span covers just its mark, since the Begin after the
                        // switch opens another right behind it.
                        Begin(tag[5..].ToString(), sizes, colors);
                        plain.Add(IconMark);
                    }
                    else if (tag.StartsWith("color=") && colorDepth < colors.Length && TryColor(tag[6..], out var color))
                    {
                        colors[colorDepth++] = color;
                    }
                    else if (tag.StartsWith("size=") && tag[^1] == '%' && sizeDepth < sizes.Length
                        && float.TryParse(tag[5..^1], CultureInfo.InvariantCulture, out var percent))
                    {
                        sizes[sizeDepth++] = percent / 100;
                    }
                    else
                    {
                        return false;
                    }

                    break;
            }

            Begin(null, sizes, colors);
            return true;
        }

        // Only the innermost size counts: 50% within 200% gives 0.5, not 1.
        void Begin(string? icon, Span<float> sizes = default, Span<Color> colors = default) => spans.Add(new Span(
            plain.Count, bold > 0, colorDepth > 0 ? colors[colorDepth - 1] : null, sizeDepth > 0 ? sizes[sizeDepth - 1] : 1, icon));
    }

    /// <summary>
    /// Turns a FormatException into false, so that the tag is shown as text.
    /// </summary>
    private static bool TryColor(ReadOnlySpan<char> hex, out Color color)
    {
        try
        {
            color = Color.Hex(hex.ToString());
            return true;
        }
        catch (FormatException)
        {
            color = default;
            return false;
        }
    }
}
