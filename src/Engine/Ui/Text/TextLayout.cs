/*
 * Turns a text into pieces, each a glyph or a picture, and groups them into lines. Fill gets the
 * spans, Shape cuts each into runs of one face and appends their pieces, and Break finds the line
 * ends and stacks the lines downwards. Cut rewrites only Lines and leaves Pieces alone, so Balance
 * can repeat it with other widths. Each Fill reuses the same lists, so nothing read from them
 * outlasts the next one.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A text cut into lines, with a place for every letter. Kept and refilled by its label.</summary>
internal sealed class TextLayout
{
    private const float LineGap = 0.04f;

    private readonly List<char> _plain = [];
    private readonly List<Span> _spans = [];
    private readonly List<Face.Letter> _letters = [];

    /// <summary>Letters and pictures in the order of the text.</summary>
    public List<Piece> Pieces { get; } = [];

    public List<Line> Lines { get; } = [];

    public Vector2 Size { get; private set; }

    /// <summary>
    /// A view into the list's own storage, not to be kept across a Fill.
    /// </summary>
    public ReadOnlySpan<char> Plain => CollectionsMarshal.AsSpan(_plain);

    /// <param name="width">Where lines break; infinity for nowhere.</param>
    public void Fill(TextTools tools, ReadOnlySpan<char> text, Font font, float size, float width, bool rich)
    {
        _plain.Clear();
        _spans.Clear();
        Pieces.Clear();
        if (rich)
        {
            RichText.Parse(text, _plain, _spans);
        }
        else
        {
            _plain.AddRange(text);
            _spans.Add(new Span(0, false, null, 1, null));
        }

        for (var i = 0; i < _spans.Count; i++)
        {
            var end = i + 1 < _spans.Count ? _spans[i + 1].Start : _plain.Count;
            Shape(tools, _spans[i], end, font, size);
        }

        Break(tools.Faces[font.Weight], size, width);
    }

    private void Shape(TextTools tools, Span span, int end, Font font, float size)
    {
        size *= span.Scale;
        var weight = span.Bold ? Weight.Bold : font.Weight;
        if (span.Icon is not null && end > span.Start)
        {
            // A picture stands a little below the line, as tall as a capital with its accents.
            var picture = tools.FindIcon(span.Icon);
            // Keeps the picture's proportions: at size 20, one of 64 by 32 becomes 44 wide.
            // Without a height there is nothing to divide by, and the width is the size.
            var width = picture.Size.Y > 0 ? size * 1.1f * picture.Size.X / picture.Size.Y : size;
            Pieces.Add(new Piece(null, 0, span.Start, width, default, size, null, picture));
            return;
        }

        for (var from = span.Start; from < end;)
        {
            var face = tools.Faces.For(CodepointAt(from), weight);
            var to = from + 1;
            // Low surrogates and blanks stay in the run whatever face they would get: a pair must
            // not be torn apart, and a blank is no reason to change faces.
            while (to < end && (char.IsLowSurrogate(_plain[to]) || char.IsWhiteSpace(_plain[to])
                || tools.Faces.For(CodepointAt(to), weight) == face))
            {
                to++;
            }

            _letters.Clear();
            face.Shape(Plain[from..to], _letters);
            foreach (var letter in _letters)
            {
                // Clusters count from the start of the run, hence the added from. Control
                // characters such as line breaks take no room.
                var advance = char.IsControl(_plain[from + letter.Cluster]) ? 0 : (letter.Advance + font.Spacing + (font.Swell * 0.6f)) * size;
                Pieces.Add(new Piece(
                    face, letter.Glyph, from + letter.Cluster, advance, new Vector2(letter.X, letter.Y) * size, size, span.Color, null));
            }

            from = to;
        }
    }

    /// <summary>
    /// A surrogate without its partner is returned as it is, because ConvertToUtf32 would throw.
    /// </summary>
    private int CodepointAt(int i) => char.IsHighSurrogate(_plain[i]) && i + 1 < _plain.Count && char.IsLowSurrogate(_plain[i + 1])
        ? char.ConvertToUtf32(_plain[i], _plain[i + 1])
        : _plain[i];

    private void Break(Face face, float size, float width)
    {
        // Lines are evened out only if no word was cut, and an infinite width has no middle to
        // search.
        if (Cut(width) && Lines.Count > 1 && float.IsFinite(width))
        {
            Balance(width);
        }

        var pieces = CollectionsMarshal.AsSpan(Pieces);
        var (widest, bottom) = (0f, 0f);
        foreach (ref var line in CollectionsMarshal.AsSpan(Lines))
        {
            // An empty line has no pieces to measure and takes the label's size.
            var height = line.First < line.End ? 0 : size;
            foreach (ref var piece in pieces[line.First..line.End])
            {
                height = MathF.Max(height, piece.Size);
            }

            // Half of the gap goes above the letters. The label's face sets the measures, even
            // where another face draws the letters.
            line.Baseline = bottom + (height * (face.Ascent + (LineGap / 2)));
            bottom += height * (face.Ascent + face.Descent + LineGap);
            line.Bottom = bottom;
            widest = MathF.Max(widest, line.Width);
        }

        Size = new Vector2(widest, bottom);
    }

    /// <summary>Makes the lines about equally long, so that no word is left alone on the last one.</summary>
    private void Balance(float width)
    {
        var count = Lines.Count;
        var (low, high) = (width / 2, width);
        // Searches for the narrowest width with as many lines and no cut word. high is known to
        // work throughout: from 400 the first try is 300, the next 250 or 350.
        while (high - low > 4)
        {
            var middle = (low + high) / 2;
            (low, high) = Cut(middle) && Lines.Count == count ? (low, middle) : (middle, high);
        }

        // The last try may have failed, so the lines are filled again with the width that worked.
        Cut(high);
    }

    /// <summary>Fills lines one after another; false if a word had to be cut.</summary>
    private bool Cut(float width)
    {
        Lines.Clear();
        var isWhole = true;
        var pieces = CollectionsMarshal.AsSpan(Pieces);
        // Sums of many widths must not break a line that was measured to fit.
        width += 0.01f;
        // The blank at which a line breaks doesn't count for its width.
        var (first, chance, x, inked, chanceX) = (0, -1, 0f, 0f, 0f);
        // chance is the piece after the last possible break, or -1; inked is x after the last
        // piece that wasn't blank, and chanceX is inked at that break.
        for (var i = 0; i < pieces.Length; i++)
        {
            var letter = _plain[pieces[i].Index];
            if (letter == '\n')
            {
                End(pieces, first, i, x);
                (first, chance, x) = (i + 1, -1, 0);
                continue;
            }

            // Blanks may stick out beyond the width. A line keeps at least one piece, however
            // narrow it is, or the loop would add empty lines.
            if (x + pieces[i].Advance > width && !char.IsWhiteSpace(letter) && i > first)
            {
                var cut = chance > first ? chance : i;
                isWhole &= chance > first;
                End(pieces, first, cut, chance > first ? chanceX : x);
                // What stands between the cut and this piece moves to the new line. With "ab cd",
                // advances of 10 and a width of 45, d doesn't fit: the line ends after the blank
                // with width 20, and x falls from 40 to 10.
                x -= chance > first ? WidthOf(pieces[first..cut]) : x;
                (first, chance, inked) = (cut, -1, x);
            }

            x += pieces[i].Advance;
            inked = char.IsWhiteSpace(letter) ? inked : x;
            if (CanBreakAfter(pieces, i))
            {
                (chance, chanceX) = (i + 1, inked);
            }
        }

        // Even an empty text gets a line here.
        End(pieces, first, pieces.Length, x);
        return isWhole;

        void End(ReadOnlySpan<Piece> pieces, int from, int to, float width) =>
            Lines.Add(new Line { First = from, End = to, Width = MathF.Max(0, width) });
    }

    private static float WidthOf(ReadOnlySpan<Piece> pieces)
    {
        var width = 0f;
        foreach (ref readonly var piece in pieces)
        {
            width += piece.Advance;
        }

        return width;
    }

    /// <summary>
    /// Tells whether a line may end with piece i. A picture's mark is excluded by name, as it lies
    /// above 0x2e80 too.
    /// </summary>
    private bool CanBreakAfter(ReadOnlySpan<Piece> pieces, int i)
    {
        var letter = _plain[pieces[i].Index];
        if (letter is ' ' or '-' or '\u200b')
        {
            return true;
        }

        // Chinese and Japanese break between any two signs, but no line begins with a closing mark.
        return i + 1 < pieces.Length && letter >= 0x2e80 && letter != RichText.IconMark
            && _plain[pieces[i + 1].Index] is var next && !"。、，．！？：；）」』】〉》ー…".Contains(next, StringComparison.Ordinal)
            && !"（「『【〈《".Contains(letter, StringComparison.Ordinal);
    }

    internal struct Line
    {
        /// <summary>
        /// First and End count in Pieces, and End is one past the last. A line break belongs to
        /// neither of its lines.
        /// </summary>
        public int First;
        public int End;
        public float Width;
        public float Baseline;
        public float Bottom;
    }

    /// <param name="Index">Its first character in the plain text.</param>
    internal readonly record struct Piece(
        Face? Face, ushort Glyph, int Index, float Advance, Vector2 Shift, float Size, Color? Color, Picture? Icon);
}
