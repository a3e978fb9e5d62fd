using System.Text;

namespace GoldenApples.Common;

/// <summary>Bytes as letters and digits that people can read to each other.</summary>
public static class Base32
{
    private const string Base32AllowedCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

    public static string ToBase32String(byte[] bytes, bool addPadding)
    {
        var text = new StringBuilder();
        var (bits, count) = (0, 0);
        foreach (var b in bytes)
        {
            bits = ((bits << 8) | b) & 0xFFFF;
            for (count += 8; count >= 5; count -= 5)
            {
                text.Append(Base32AllowedCharacters[(bits >> (count - 5)) & 31]);
            }
        }

        if (count > 0)
        {
            text.Append(Base32AllowedCharacters[(bits << (5 - count)) & 31]);
        }

        while (addPadding && text.Length % 8 != 0)
        {
            text.Append('=');
        }

        return text.ToString();
    }

    public static string EncodeAsBase32String(string? text, bool addPadding) =>
        ToBase32String(Encoding.UTF8.GetBytes(text ?? ""), addPadding);

    /// <exception cref="FormatException">A character is none of Base32.</exception>
    public static byte[] ToByteArray(string? text)
    {
        var bytes = new List<byte>();
        var (bits, count) = (0, 0);
        foreach (var letter in (text ?? "").TrimEnd('=').ToUpperInvariant())
        {
            var value = Base32AllowedCharacters.IndexOf(letter);
            if (value < 0)
            {
                throw new FormatException($"'{letter}' is no character of Base32");
            }

            bits = ((bits << 5) | value) & 0xFFFF;
            count += 5;
            if (count >= 8)
            {
                count -= 8;
                bytes.Add((byte)(bits >> count));
            }
        }

        return [.. bytes];
    }

    public static string DecodeFromBase32String(string? text) => Encoding.UTF8.GetString(ToByteArray(text));
}
