using Engine.Rendering;
using Engine.Windowing;
using Raylib_cs;

namespace Engine.Ui;

/// <summary>All canvases of a run, with the pointer and the keyboard on them. Works the same without a window.</summary>
public sealed partial class CanvasSet : Module
{
    private const int Rounds = 3;

    // From so many pixels on, a window full of texts needs more than the usual page.
    private const int LargeHeight = 1800;

    private readonly Runtime _runtime;
    private readonly Atlas _atlas = new();
    private readonly Painter _painter;
    private readonly Stage _stage;
    private readonly List<Canvas> _canvases = [];
    private readonly List<IAnimated> _animated = [];
    private GameWindow? _window;
    private bool _sortDue;

    public CanvasSet(Runtime runtime)
    {
        _runtime = runtime;
        _stage = runtime.Single<Stage>();
        _painter = new Painter(_atlas);
        Pictures = new PictureShelf(runtime);
        Text = new TextTools(name => Pictures.Get($"{Pictures.IconFolder}/{name}.svg"));
    }

    /// <summary>From the bottom to the top.</summary>
    public IReadOnlyList<Canvas> Canvases => _canvases;

    public PictureShelf Pictures { get; }

    /// <summary>Finds the text of a term in the player's language, for labels that show one.</summary>
    public Func<string, string>? Terms
    {
        get;
        set
        {
            field = value;
            RefreshTerms();
        }
    }

    /// <summary>True if the system has a face for Chinese and Japanese.</summary>
    public bool KnowsEastAsian => Text.Faces.KnowsEastAsian;

    internal TextTools Text { get; }

    /// <inheritdoc cref="InputState.LabelOf"/>
    public string LabelOf(Key key) => _runtime.Input.LabelOf(key);

    /// <summary>Real seconds of this frame.</summary>
    public float FrameSeconds => _runtime.Clock.RealFrameSeconds;

    internal string Clipboard
    {
        get => _window is null ? field : Raylib.GetClipboardText_();
        set
        {
            field = value;
            if (_window is not null)
            {
                Raylib.SetClipboardText(value);
            }
        }
    }
    = "";

    public void Add(Canvas canvas)
    {
        canvas.Enter(this);
        _canvases.Add(canvas);
        Sort();
    }

    public void Remove(Canvas canvas)
    {
        if (_canvases.Remove(canvas))
        {
            canvas.Enter(null);
            _stage.Overlays.Remove(canvas.List);
            AfterChange();
        }
    }

    /// <summary>Asks <see cref="Terms"/> again for every label, after a change of language.</summary>
    public void RefreshTerms()
    {
        foreach (var canvas in _canvases)
        {
            canvas.RefreshTerms();
        }
    }

    public override void BeforeFrame()
    {
        _window ??= _runtime.Find<GameWindow>();
        Refresh();
        ReadPointer();
        ReadKeys();
        for (var i = _animated.Count - 1; i >= 0; i--)
        {
            if (!_animated[i].Animate(FrameSeconds))
            {
                _animated.RemoveAt(i);
            }
        }
    }

    public override void Present()
    {
        Refresh();
        if (_window is null)
        {
            return;
        }

        // Should the atlas begin anew meanwhile, what was drawn before is drawn again.
        for (var round = 0; round < Rounds; round++)
        {
            if (_window.Height >= LargeHeight || round == Rounds - 1)
            {
                _atlas.Grow();
            }

            var generation = _atlas.Generation;
            foreach (var canvas in _canvases)
            {
                if (canvas.Visible)
                {
                    canvas.Paint(_painter, generation);
                }
                else
                {
                    canvas.List.Clear();
                    canvas.AskForPaint();
                }
            }

            if (generation == _atlas.Generation)
            {
                return;
            }
        }

        // More than the atlas can hold: nothing is better than the wrong letters.
        foreach (var canvas in _canvases)
        {
            canvas.Forget(_atlas.Generation);
        }
    }

    public override void Dispose()
    {
        _atlas.Dispose();
        Text.Dispose();
        base.Dispose();
    }

    internal bool IsDown(Key key) => _runtime.Input.IsDown(key);

    /// <summary>Lets an element move every frame, in real time, until it rests.</summary>
    public void Animate(IAnimated element)
    {
        if (!_animated.Contains(element))
        {
            _animated.Add(element);
        }
    }

    internal void Sort() => _sortDue = true;

    /// <summary>Brings all places up to date, so that what is asked next sees them.</summary>
    public void Refresh()
    {
        if (_sortDue)
        {
            _sortDue = false;
            for (var i = 1; i < _canvases.Count; i++)
            {
                var canvas = _canvases[i];
                var to = i;
                for (; to > 0 && _canvases[to - 1].Order > canvas.Order; to--)
                {
                    _canvases[to] = _canvases[to - 1];
                }

                _canvases[to] = canvas;
            }

            foreach (var canvas in _canvases)
            {
                if (!canvas.IsInWorld)
                {
                    _stage.Overlays.Remove(canvas.List);
                    _stage.Overlays.Add(canvas.List);
                }
            }
        }

        foreach (var canvas in _canvases)
        {
            if (canvas.Visible)
            {
                canvas.Refresh(canvas.IsInWorld ? canvas.WorldSize * Board.PixelsPerUnit : _stage.ScreenSize);
            }
        }
    }
}
