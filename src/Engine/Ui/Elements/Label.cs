using System.Globalization;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Shows a text, with the marks that <see cref="RichText"/> names unless <see cref="IsPlain"/>.</summary>
public class Label : Element
{
    private readonly TextLayout _layout = new();
    private (string Text, Font Font, float Size, float Width, bool Plain)? _filled;
    private float _shownSize;

    public string Text
    {
        get;
        set
        {
            if (field == value)
            {
                return;
            }

            field = value;
            // In a fixed place a new text moves nothing else.
            if (HasFixedPlace)
            {
                Touch();
            }
            else
            {
                TouchLayout();
            }
        }
    }
    = "";

    /// <summary>Shows the text of a term, in whatever language the player has chosen.</summary>
    public string? Term
    {
        get;
        set
        {
            field = value;
            OnTerms();
        }
    }

    /// <summary>Fills the places {0}, {1}… of the term's text.</summary>
    public object[] Arguments
    {
        get;
        set
        {
            field = value;
            OnTerms();
        }
    }
    = [];

    public Font Font { get; set => Reshape(ref field, value); } = Font.Plain;

    /// <summary>Height of the letters, from the top of the highest to the bottom of the lowest.</summary>
    public float Size { get; set => Reshape(ref field, value); } = 32;

    /// <summary>Lets the letters shrink to this size where the text has no room otherwise.</summary>
    public float? MinSize { get; set => Reshape(ref field, value); }

    public Color Color { get; set => Repaint(ref field, value); } = Color.White;

    public TextAlign Align { get; set => Repaint(ref field, value); } = TextAlign.Center;

    /// <summary>Where the lines stand in a higher area: 0 at the top, 1 at the bottom.</summary>
    public float Rise { get; set => Repaint(ref field, value); } = 0.5f;

    /// <summary>Breaks lines at the end of the room there is.</summary>
    public bool Wraps { get; set => Reshape(ref field, value); } = true;

    /// <summary>Shows marks as they stand, for texts that players write.</summary>
    public bool IsPlain { get; set => Reshape(ref field, value); }

    public Color? Outline { get; set => Repaint(ref field, value); }

    public float OutlineWidth { get; set => Repaint(ref field, value); } = 4;

    /// <summary>A copy of the text below it, moved by <see cref="ShadowWay"/>.</summary>
    public Color? Shadow { get; set => Repaint(ref field, value); }

    public Vector2 ShadowWay { get; set => Repaint(ref field, value); } = new(0, 4);

    /// <summary>The colour at the foot of the letters, if it differs from that at their top.</summary>
    public Color? Below { get; set => Repaint(ref field, value); }

    /// <summary>Height of the letters as they are shown, where there was too little room for <see cref="Size"/>.</summary>
    public float ShownSize => _shownSize;

    /// <summary>Where the text itself stands in the label, or beyond it if it has no room there.</summary>
    public Rect TextArea
    {
        get
        {
            Fit(Extent - Padding.Sum);
            var (free, size) = (Extent - Padding.Sum - _layout.Size, _layout.Size);
            var left = Align switch { TextAlign.Left => 0, TextAlign.Right => free.X, _ => free.X / 2 };
            return new Rect(Padding.Start.X + left, Padding.Start.Y + (free.Y * Rise), size.X, size.Y);
        }
    }

    internal override bool CanShrink => float.IsNaN(Width) && (Wraps || MinSize is not null);

    private bool HasFixedPlace => Parent is not (Stack or Grid)
        && (!float.IsNaN(Width) || Anchor.From.X != Anchor.To.X) && (!float.IsNaN(Height) || Anchor.From.Y != Anchor.To.Y);

    protected override void OnAttach() => OnTerms();

    protected override void OnTerms()
    {
        if (Term is not null && Canvas?.Set is { } set)
        {
            var text = set.Terms?.Invoke(Term) ?? Term;
            Text = Arguments.Length > 0 ? string.Format(CultureInfo.CurrentCulture, text, Arguments) : text;
        }
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        Fit(room);
        return _layout.Size;
    }

    protected override void OnDraw(Painter painter)
    {
        Fit(Extent - Padding.Sum);
        var at = Padding.Start + new Vector2(0, (Extent.Y - Padding.Sum.Y - _layout.Size.Y) * Rise);
        var width = Extent.X - Padding.Sum.X;
        var outline = Outline is null ? 0 : OutlineWidth * _shownSize / Size;
        if (Shadow is { } shadow)
        {
            painter.Text(_layout, Font, at + ShadowWay, width, Align, shadow, outline, plain: true);
        }

        if (Outline is { } around)
        {
            painter.Text(_layout, Font, at, width, Align, around, outline, plain: true);
        }

        painter.Text(_layout, Font, at, width, Align, Color, below: Below);
    }

    private void Fit(Vector2 room)
    {
        _shownSize = Size;
        Fill(room.X);
        if (MinSize is not { } least || Fits(room))
        {
            return;
        }

        var (low, high) = (least, Size);
        while (high - low > 1)
        {
            _shownSize = (low + high) / 2;
            Fill(room.X);
            (low, high) = Fits(room) ? (_shownSize, high) : (low, _shownSize);
        }

        _shownSize = low;
        Fill(room.X);
    }

    private bool Fits(Vector2 room) => _layout.Size.X <= room.X + 0.1f && _layout.Size.Y <= room.Y + 0.1f;

    private void Fill(float width)
    {
        var wanted = (Text, Font, _shownSize, Wraps ? width : float.PositiveInfinity, IsPlain);
        if (_filled != wanted && Canvas?.Set is { } set)
        {
            _filled = wanted;
            _layout.Fill(set.Text, Text, Font, _shownSize, wanted.Item4, !IsPlain);
        }
    }
}
