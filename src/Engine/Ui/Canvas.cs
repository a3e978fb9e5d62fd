using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>
/// A layer of elements over the picture. It is 1080 units high and as wide as the window's shape makes it, but never
/// narrower than 1600.
/// </summary>
public sealed class Canvas : Element
{
    private bool _layoutDue = true;
    private bool _paintDue = true;
    private Vector2 _size;
    private float _scale;
    private int _generation = -1;

    /// <summary>Canvases with a higher order lie above the others.</summary>
    public int Order
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Set?.Sort();
            }
        }
    }

    /// <summary>Lets keys move the focus here and press what has it.</summary>
    public bool TakesKeys { get; set; }

    /// <summary>What Enter presses while nothing has the focus.</summary>
    public Button? Default { get; set; }

    /// <summary>
    /// Called when Esc is pressed and no canvas above has a use for it. Keys don't reach the canvases below one that can
    /// be escaped from.
    /// </summary>
    public Action? Escaped { get; set; }

    /// <summary>Called for every button here before it does what it does: the place for a common sound.</summary>
    public Action<Button>? ButtonClicked { get; set; }

    public CanvasSet? Set { get; private set; }

    /// <summary>How often the canvas was laid out, for those who count costs.</summary>
    public int LayoutCount { get; private set; }

    public int PaintCount { get; private set; }

    internal DrawList List { get; } = new();

    /// <summary>The canvas stands in the world, not over the window.</summary>
    internal bool IsInWorld => WorldSize != default;

    internal Vector2 WorldSize { get; init; }

    /// <summary>What the pointer touches of a canvas in the world.</summary>
    internal FlatView? Surface { get; set; }

    internal void AskForLayout() => _layoutDue = _paintDue = true;

    internal void AskForPaint() => _paintDue = true;

    internal void Enter(CanvasSet? set)
    {
        if (Set is not null)
        {
            Attach(null);
        }

        Set = set;
        _layoutDue = true;
        if (set is not null)
        {
            Attach(this);
            // What was put together before has had nobody to ask for its texts.
            RefreshTerms();
        }
    }

    /// <summary>Brings all places up to date with the tree and the window.</summary>
    internal void Refresh(Vector2 window)
    {
        if (!_layoutDue && window == _size)
        {
            return;
        }

        _size = window;
        _scale = IsInWorld ? Board.PixelsPerUnit : MathF.Min(window.Y / 1080, window.X / 1600);
        // A child may ask for another round, such as a label that fits its letters to its new size.
        for (var round = 0; round < 3 && (_layoutDue || round == 0); round++)
        {
            _layoutDue = false;
            LayoutCount++;
            Arrange(Vector2.Zero, window / _scale);
        }

        _paintDue = true;
    }

    internal void Paint(Painter painter, int generation)
    {
        if (!_paintDue && _generation == generation)
        {
            return;
        }

        _paintDue = false;
        _generation = generation;
        PaintCount++;
        List.Clear();
        painter.Begin(List, _scale);
        List.Transform = Matrix3x2.CreateScale(_scale);
        Draw(painter);
    }

    /// <summary>Shows nothing rather than places of an atlas that has begun anew.</summary>
    internal void Forget(int generation)
    {
        if (_generation != generation)
        {
            List.Clear();
        }
    }

    internal Element? HitWindow(Vector2 pixel, Element? except = null) =>
        _scale > 0 && Visible && FromWindow(pixel) is { } at ? Hit(at / _scale, except) : null;

    /// <summary>The canvas's own pixel that shows at one of the window, if the pointer can reach it.</summary>
    internal Vector2? FromWindow(Vector2 pixel) => IsInWorld ? Surface?.PlaceAt(pixel) : pixel;

    internal float PixelsPerUnit => _scale;
}
