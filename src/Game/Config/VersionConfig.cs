/*
 * Compares the version asked for with the file version of this assembly, number by number.
 * IsUpToDate holds when Compare gives 0 or more, so a version that is absent or unreadable counts
 * as up to date.
 */
using System.Reflection;

namespace GoldenApples.Config;

/// <summary>The version that players should have by now.</summary>
public struct VersionConfig : IConfigRecord, IEquatable<VersionConfig>
{
    public string? version;
    public bool correctParseMarker;

    public readonly bool IsValid => correctParseMarker;

    public readonly bool IsUpToDate => Compare(Own, version) >= 0;

    /// <summary>This program's version.</summary>
    public static string Own =>
        typeof(VersionConfig).Assembly.GetCustomAttribute<AssemblyFileVersionAttribute>()?.Version ?? "0";

    public static bool operator ==(VersionConfig a, VersionConfig b) => a.Equals(b);

    public static bool operator !=(VersionConfig a, VersionConfig b) => !a.Equals(b);

    /// <summary>Orders dotted whole numbers; missing ones count as 0. Other texts ask for nothing.</summary>
    public static int Compare(string own, string? asked)
    {
        var wanted = (asked ?? "").Split('.');
        // Null has become a single empty part, which is no number, so it ends here with 0 just as
        // "1.x" does.
        if (!wanted.All(part => int.TryParse(part, out _)))
        {
            return 0;
        }

        var had = own.Split('.');
        for (var i = 0; i < Math.Max(had.Length, wanted.Length); i++)
        {
            // Parts compare as numbers, not as text: 1.10 is above 1.9 because 10 > 9, and 1.2
            // equals 1.2.0.
            var order = Part(had, i).CompareTo(Part(wanted, i));
            if (order != 0)
            {
                return order;
            }
        }

        return 0;

        static int Part(string[] parts, int i) => i < parts.Length && int.TryParse(parts[i], out var number) ? number : 0;
    }

    /// <summary>
    /// Goes by the text alone: 1.2 and 1.2.0 differ here though Compare gives 0, and
    /// correctParseMarker doesn't count.
    /// </summary>
    public readonly bool Equals(VersionConfig other) => version == other.version;

    public override readonly bool Equals(object? obj) =>
        obj is VersionConfig other ? Equals(other) : obj is string text && text == version;

    public override readonly int GetHashCode() => version?.GetHashCode() ?? 0;
}
