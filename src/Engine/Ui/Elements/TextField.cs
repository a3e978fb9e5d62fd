/*
 * Edits one line of text with caret, selection, clipboard and sideways scrolling. Typing, pasting
 * and cutting end in Replace, which sets the caret and then hands the new string to Text, where
 * the length is limited and Changed is told. Press and drag turn a position into an index through
 * CaretAt; OnDraw goes the other way through XOf. Both read the pieces of one shared layout, so
 * Fill has to run before them. _caret and _mark are the two ends of the selection, in either
 * order, and equal when nothing is selected.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A line of text that the player writes.</summary>
public class TextField : Area, IAnimated
{
    private readonly TextLayout _layout = new();
    private string _text = "";
    /// <summary>
    /// The string last laid out in _layout, either the text or the hint; null before the first
    /// layout.
    /// </summary>
    private string? _filled;
    private int _caret;
    private int _mark;
    /// <summary>
    /// How far the text is shifted left; OnDraw sets it and CaretAt reads it.
    /// </summary>
    private float _scroll;
    /// <summary>
    /// Seconds since the last reset; setting it to 0 shows the caret at once.
    /// </summary>
    private float _blink;

    public string Text
    {
        get => _text;
        set
        {
            value = value.Length > MaxLength ? value[..MaxLength] : value;
            if (_text != value)
            {
                _text = value;
                // Replace has set the caret already, and the minimum leaves that alone. Text set
                // from outside keeps the caret where it was, if it still fits, and drops the
                // selection.
                _caret = _mark = Math.Min(_caret, value.Length);
                Touch();
                Changed?.Invoke(value);
            }
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Hint { get; set => Repaint(ref field, value); } = "";

    public int MaxLength { get; set; } = 64;

    /// <summary>Says which characters may be written; all if not given.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public Action<string>? Changed { get; set; }

    /// <summary>Called with the text on Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public Font Font { get; set => Repaint(ref field, value); } = Font.Plain;

    public float Size { get; set => Repaint(ref field, value); } = 32;

    public Color Color { get; set => Repaint(ref field, value); } = Color.White;

    public Color HintColor { get; set => Repaint(ref field, value); } = new(1, 1, 1, 0.5f);

    public Color MarkColor { get; set => Repaint(ref field, value); } = new(0.3f, 0.6f, 1, 0.6f);

    public BoxStyle Style { get; set => Repaint(ref field, value); } = new(new Color(0, 0, 0, 0.4f)) { Radius = 12 };

    public BoxStyle? FocusStyle { get; set => Repaint(ref field, value); }

    public override bool CanFocus => true;

    public override bool TakesDrags => true;

    bool IAnimated.Animate(float seconds)
    {
        var shown = IsCaretShown;
        _blink += seconds;
        // Touches only when the caret appears or vanishes, not on each call.
        if (IsCaretShown != shown)
        {
            Touch();
        }

        return IsFocused;
    }

    private bool IsCaretShown => _blink % 1 < 0.55f;

    protected override void OnStateChange()
    {
        if (IsFocused)
        {
            _blink = 0;
            Canvas?.Set?.Animate(this);
        }
        else
        {
            _mark = _caret;
        }

        base.OnStateChange();
    }

    protected override void OnPress(Vector2 at)
    {
        _caret = _mark = CaretAt(at.X);
        _blink = 0;
        base.OnPress(at);
    }

    protected override void OnDrag(Vector2 at, Vector2 way)
    {
        // Only the caret moves; the mark stays where the press put it, so the drag selects what
        // lies between.
        _caret = CaretAt(at.X);
        Touch();
    }

    protected override void OnType(char letter)
    {
        if (!char.IsControl(letter) && (Accepts?.Invoke(letter) ?? true))
        {
            Write(letter.ToString());
        }
    }

    protected override bool OnKey(Key key)
    {
        var set = Canvas!.Set!;
        var control = set.IsDown(Key.LeftControl) || set.IsDown(Key.RightControl);
        var (from, to) = (Math.Min(_caret, _mark), Math.Max(_caret, _mark));
        switch (key)
        {
            case Key.Left:
                // Steps over both halves of a surrogate pair, so that the caret doesn't stop
                // inside one character.
                MoveTo(set, _caret - (_caret > 1 && char.IsLowSurrogate(_text[_caret - 1]) ? 2 : 1));
                return true;
            case Key.Right:
                MoveTo(set, _caret + (_caret < _text.Length && char.IsHighSurrogate(_text[_caret]) ? 2 : 1));
                return true;
            case Key.Home:
                MoveTo(set, 0);
                return true;
            case Key.End:
                MoveTo(set, _text.Length);
                return true;
            case Key.Backspace:
                Cut(from == to ? Math.Max(0, from - 1) : from, to);
                return true;
            case Key.Delete:
                Cut(from, from == to ? Math.Min(_text.Length, to + 1) : to);
                return true;
            case Key.Enter:
                Submitted?.Invoke(_text);
                // Without a handler, Enter is reported as not handled.
                return Submitted is not null;
            case Key.A when control:
                (_mark, _caret) = (0, _text.Length);
                Touch();
                return true;
            case Key.C or Key.X when control:
                if (from < to)
                {
                    set.Clipboard = _text[from..to];
                }

                if (key == Key.X)
                {
                    Cut(from, to);
                }

                return true;
            case Key.V when control:
                // Drops control characters, line breaks among them, so that pasted text stays on
                // one line and passes the same test as typed letters.
                Write(string.Concat(set.Clipboard.Where(c => !char.IsControl(c) && (Accepts?.Invoke(c) ?? true))));
                return true;
            default:
                // Letters come as text; only these keys leave the field.
                return key is not (Key.Tab or Key.Escape or Key.Up or Key.Down);
        }
    }

    protected override Vector2 MeasureContent(Vector2 room) => new(300, Size * 1.5f);

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, IsFocused ? FocusStyle ?? Style : Style);
        var inner = new Rect(Padding.Left, Padding.Top, Extent.X - Padding.Sum.X, Extent.Y - Padding.Sum.Y);
        painter.List.PushClip(inner);
        Fill(_text.Length > 0 ? _text : Hint);
        var y = (Extent.Y - _layout.Size.Y) / 2;
        // While the hint shows, the pieces belong to it, so the caret is put at 0.
        var caret = _text.Length > 0 ? XOf(_caret) : 0;
        // Scrolls just far enough to keep the caret inside: with 200 of room and the caret at 350,
        // at least 154. The 4 leaves room for the caret, which is 3 wide.
        _scroll = Math.Clamp(_scroll, caret - inner.Width + 4, caret);
        // Pulls the text back if it has become shorter, and to 0 if it all fits.
        _scroll = Math.Clamp(_scroll, 0, MathF.Max(0, _layout.Size.X - inner.Width + 4));
        var x = inner.X - _scroll;
        if (_mark != _caret)
        {
            var (from, to) = (XOf(Math.Min(_mark, _caret)), XOf(Math.Max(_mark, _caret)));
            painter.List.Box(new Rect(x + from, y, to - from, _layout.Size.Y), MarkColor);
        }

        painter.Text(_layout, Font, new Vector2(x, y), 0, TextAlign.Left, _text.Length > 0 ? Color : HintColor);
        if (IsFocused && IsCaretShown)
        {
            painter.List.Box(new Rect(x + caret, y + 2, 3, _layout.Size.Y - 4), Color);
        }

        painter.List.PopClip();
    }

    private void MoveTo(CanvasSet set, int caret)
    {
        _caret = Math.Clamp(caret, 0, _text.Length);
        // With Shift held the mark stays, so the selection grows or shrinks.
        if (!set.IsDown(Key.LeftShift) && !set.IsDown(Key.RightShift))
        {
            _mark = _caret;
        }

        _blink = 0;
        Touch();
    }

    private void Write(string text)
    {
        var (from, to) = (Math.Min(_caret, _mark), Math.Max(_caret, _mark));
        // Cuts the new part here, since the setter would cut the end of the whole text instead.
        // With a limit of 64 and 60 characters, 2 of them selected, 6 more fit.
        text = text[..Math.Clamp(MaxLength - (_text.Length - to + from), 0, text.Length)];
        Replace(from, to, text);
    }

    private void Cut(int from, int to) => Replace(from, to, "");

    private void Replace(int from, int to, string by)
    {
        var text = _text[..from] + by + _text[to..];
        _caret = _mark = from + by.Length;
        _blink = 0;
        Text = text;
    }

    private void Fill(string text)
    {
        if (_filled != text && Canvas?.Set is { } set)
        {
            _filled = text;
            _layout.Fill(set.Text, text, Font, Size, float.PositiveInfinity, rich: false);
        }
    }

    private float XOf(int caret)
    {
        var x = 0f;
        foreach (var piece in _layout.Pieces)
        {
            // Stopping here counts on the pieces standing in the order of their index.
            if (piece.Index >= caret)
            {
                break;
            }

            x += piece.Advance;
        }

        return x;
    }

    private int CaretAt(float x)
    {
        Fill(_text.Length > 0 ? _text : Hint);
        // Undoes the shift that OnDraw applies, so that x counts from the start of the text.
        x += _scroll - Padding.Left;
        if (_text.Length > 0)
        {
            foreach (var piece in _layout.Pieces)
            {
                // The half that was hit decides the side: with pieces 10 wide, 14 lands before the
                // second and 16 after it.
                if (x < piece.Advance / 2)
                {
                    return piece.Index;
                }

                x -= piece.Advance;
            }
        }

        return _text.Length;
    }
}
