/*
 * Hands out one face for each weight and, for characters from 0x2e80 up that this face lacks, one
 * of at most two faces found on the system. Both kinds are made on first use, kept here and
 * disposed together.
 */
using SkiaSharp;

namespace Engine.Ui;

/// <summary>The faces in use, each loaded when first needed.</summary>
internal sealed class Faces : IDisposable
{
    private readonly Face?[] _inter = new Face?[4];
    private List<Face>? _eastAsian;

    public bool KnowsEastAsian => EastAsian.Count > 0;

    private List<Face> EastAsian => _eastAsian ??= [.. FontFiles.FindEastAsian().Take(2).Select(f => new Face(f))];

    public Face this[Weight weight]
    {
        get
        {
            ref var face = ref _inter[(int)weight];
            return face ??= Load(weight);
        }
    }

    /// <summary>The face for a character: the wanted one if it knows it.</summary>
    public Face For(int codepoint, Weight weight)
    {
        var face = this[weight];
        // Lower characters get the wanted face even if it lacks them, so Latin text doesn't set
        // off the search through the system's fonts.
        if (codepoint < 0x2e80 || face.Has(codepoint))
        {
            return face;
        }

        foreach (var other in EastAsian)
        {
            if (other.Has(codepoint))
            {
                return other;
            }
        }

        return face;
    }

    public void Dispose()
    {
        // The field is read, not the property, which would load the faces only to dispose them.
        foreach (var face in _inter.Concat(_eastAsian ?? []))
        {
            face?.Dispose();
        }
    }

    private static Face Load(Weight weight)
    {
        using var data = SKData.CreateCopy(FontFiles.ReadInter($"Inter-{weight}.ttf"));
        return new Face(SKTypeface.FromData(data));
    }
}
