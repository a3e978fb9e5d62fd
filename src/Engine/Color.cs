/*
 * Holds a colour as four floats and turns hex text into one: Parse throws where TryParse returns
 * false, and both unpack the digits as one number. Arithmetic works on each part alone and clamps
 * nothing.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour as a picture file holds it (sRGB, not multiplied by alpha), each part 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White rather than black, so that a Lerp from here to White changes only the alpha and
    /// doesn't pass through grey.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Reads "#rgb", "#rrggbb" or "#rrggbbaa".</summary>
    public static Color Parse(ReadOnlySpan<char> hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour like #ffcc00");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = White;
        if (hex.Length == 0 || hex[0] != '#' || !uint.TryParse(hex[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
        {
            return false;
        }

        switch (hex.Length)
        {
            case 4:
                // One digit is a whole part, so 15 is full: "#f80" gives 15/15, 8/15 and 0.
                color = new Color((bits >> 8) / 15f, ((bits >> 4) & 15) / 15f, (bits & 15) / 15f);
                return true;
            case 7:
                // Moves the colour up one byte and fills in full alpha: ffcc00 becomes ffcc00ff.
                color = FromBits((bits << 8) | 255);
                return true;
            case 9:
                color = FromBits(bits);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// A t outside 0 to 1 goes on past a or b.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    private static Color FromBits(uint bits) =>
        new((bits >> 24) / 255f, ((bits >> 16) & 255) / 255f, ((bits >> 8) & 255) / 255f, (bits & 255) / 255f);
}
