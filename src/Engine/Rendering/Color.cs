/*
 * Holds a colour as four floats and converts it where it leaves or enters: Hex reads it from text,
 * Pack makes the four bytes that DrawList puts in its vertices, and ToLinear undoes the sRGB
 * curve. Mix and the product work on the sRGB numbers as they are. Channels may lie outside 0 to 1
 * until Pack clamps them.
 */
using System.Globalization;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>A colour as an artist names it: sRGB from 0 to 1, alpha not multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Reads "#rgb", "#rrggbb" or "#rrggbbaa"; the hash may be missing.</summary>
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        Span<char> full = stackalloc char[8];
        switch (digits.Length)
        {
            // Each digit is written twice and alpha is full, so f80 becomes ff8800ff.
            case 3:
                for (var i = 0; i < 6; i++)
                {
                    full[i] = digits[i / 2];
                }

                full[6] = full[7] = 'f';
                break;
            case 6 or 8:
                // Full alpha goes in first; eight digits then overwrite it, while six leave it.
                full[6] = full[7] = 'f';
                digits.CopyTo(full);
                break;
            default:
                throw new FormatException($"'{text}' is no colour: write #rgb, #rrggbb or #rrggbbaa");
        }

        return uint.TryParse(full, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var v)
            ? new Color((v >> 24) / 255f, ((v >> 16) & 255) / 255f, ((v >> 8) & 255) / 255f, (v & 255) / 255f)
            : throw new FormatException($"'{text}' is no colour: write #rgb, #rrggbb or #rrggbbaa");
    }

    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>The light that the colour stands for.</summary>
    public Vector3 ToLinear() => new(Linear(R), Linear(G), Linear(B));

    /// <summary>
    /// Red lands in the lowest byte and alpha in the highest. Opacity scales alpha alone.
    /// </summary>
    internal uint Pack(float opacity) =>
        Byte(R) | (Byte(G) << 8) | (Byte(B) << 16) | (Byte(A * opacity) << 24);

    /// <summary>
    /// Adding a half makes the cast round to the nearest: 0.5 gives 127.5, then 128.
    /// </summary>
    private static uint Byte(float value) => (uint)((Math.Clamp(value, 0, 1) * 255) + 0.5f);

    private static float Linear(float c) => c <= 0.04045f ? c / 12.92f : MathF.Pow((c + 0.055f) / 1.055f, 2.4f);
}
