using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>One file of letters: their widths, their outlines and how they stand beside each other.</summary>
internal sealed class Face : IDisposable
{
    private readonly SKTypeface _typeface;
    private readonly HarfBuzzSharp.Font _shaper;
    private readonly HarfBuzzSharp.Buffer _buffer = new();
    private readonly SKFont _font;
    private readonly float _unit;

    public Face(SKTypeface typeface)
    {
        _typeface = typeface;
        _font = new SKFont(typeface, 1) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
        using var stream = typeface.OpenStream(out var index);
        var length = stream.Length;
        var data = Marshal.AllocHGlobal(length);
        stream.Read(data, length);
        using var blob = new Blob(data, length, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(data));
        using var face = new HarfBuzzSharp.Face(blob, index);
        _shaper = new HarfBuzzSharp.Font(face);
        _shaper.SetFunctionsOpenType();
        _unit = 1f / face.UnitsPerEm;
        var metrics = _font.Metrics;
        (Ascent, Descent) = (-metrics.Ascent, metrics.Descent);
    }

    /// <summary>Height above the line, in parts of the size.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public bool Has(int codepoint) => _font.ContainsGlyph(codepoint);

    /// <summary>Places the letters of a text one after the other, in parts of the size.</summary>
    public void Shape(ReadOnlySpan<char> text, List<Letter> to)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text);
        _buffer.GuessSegmentProperties();
        _shaper.Shape(_buffer, []);
        var infos = _buffer.GetGlyphInfoSpan();
        var positions = _buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            to.Add(new Letter(
                (ushort)infos[i].Codepoint, (int)infos[i].Cluster, positions[i].XAdvance * _unit,
                positions[i].XOffset * _unit, -positions[i].YOffset * _unit));
        }
    }

    /// <summary>The outline in pixels, its origin on the line, y down.</summary>
    public SKPath? Outline(ushort glyph, float size)
    {
        _font.Size = size;
        return _font.GetGlyphPath(glyph);
    }

    public void Dispose()
    {
        _buffer.Dispose();
        _shaper.Dispose();
        _font.Dispose();
        _typeface.Dispose();
    }

    internal readonly record struct Letter(ushort Glyph, int Cluster, float Advance, float X, float Y);
}
