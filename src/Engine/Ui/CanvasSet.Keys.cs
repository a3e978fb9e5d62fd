/*
 * Turns typed text and struck keys into input for the focused area, moves of the focus and clicks.
 * ReadKeys runs each frame after the layout and the pointer; it first drops a focus that can't be
 * used any more, then passes on the text, then the keys. Strike offers a key to the focused area
 * and gives it its general meaning only if the area declines. The canvases are searched in their
 * drawing order, and one with Escaped set shields those below it.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>The keyboard: what has the focus, and where keys move it.</summary>
public sealed partial class CanvasSet
{
    private const float RepeatDelay = 0.4f;
    private const float RepeatEvery = 0.035f;

    /// <summary>
    /// Keys struck in the same frame are handled in this order. Letters and digits have no general
    /// meaning in Strike, so they matter only to a focused area.
    /// </summary>
    private static readonly Key[] _keys =
    [
        Key.Tab, Key.Escape, Key.Enter, Key.Space, Key.Left, Key.Right, Key.Up, Key.Down, Key.Home, Key.End, Key.PageUp,
        Key.PageDown, Key.Backspace, Key.Delete, Key.A, Key.C, Key.V, Key.X, Key.D1, Key.D2, Key.D3, Key.D4, Key.D5,
    ];

    private Key _held;
    private double _repeatAt;

    public Area? Focused { get; private set; }

    /// <summary>True since keys moved the focus: only then it is worth showing.</summary>
    public bool ShowsFocus { get; private set; }

    /// <summary>True while keys write a text, and mean nothing else.</summary>
    public bool IsTyping => Focused is TextField;

    /// <summary>The top-most canvas that takes keys, or null while they belong to the game.</summary>
    public Canvas? KeyCanvas => Top(static _ => true);

    /// <summary>
    /// Is -1 if no canvas can be escaped from; then no canvas is too low for the focus, and
    /// FindReachable begins at 0.
    /// </summary>
    private int LowestWithKeys => _canvases.FindLastIndex(static c => c is { TakesKeys: true, Visible: true, Escaped: not null });

    public void Focus(Area? area) => Focus(area, ShowsFocus);

    internal void Forget(Element element)
    {
        if (Focused == element)
        {
            Focus(null);
        }

        if (_hovered == element)
        {
            Hover(null);
        }

        if (_pressed == element || _dragged == element)
        {
            // Both fields are emptied before the calls, so that code run by them finds no press to
            // end a second time.
            var (pressed, dragged) = (_pressed, _dragged);
            (_pressed, _dragged) = (null, null);
            pressed?.Release();
            dragged?.EndDrag(null);
        }
    }

    private void Focus(Area? area, bool byKey)
    {
        ShowsFocus = byKey;
        if (Focused == area)
        {
            // ShowsFocus may have changed although the focus has not, as when the area focused by
            // Tab is clicked.
            area?.Touch();
            return;
        }

        var before = Focused;
        Focused = area;
        before?.SetFocused(false);
        area?.SetFocused(true);
        for (var o = area?.Parent; o is not null && byKey; o = o.Parent)
        {
            (o as ScrollView)?.ShowChild(area!);
        }
    }

    private void ReadKeys()
    {
        var input = _runtime.Input;
        // With the focus on canvas 0 and a visible dialog that can be escaped from at 2, the focus
        // is dropped, since 0 is less than 2.
        if (Focused is { } focused && (!focused.IsInteractable || !focused.IsVisible || _canvases.IndexOf(focused.Canvas!) < LowestWithKeys))
        {
            Focus(null);
        }

        if (KeyCanvas is not { } canvas)
        {
            return;
        }

        for (var i = 0; i < input.Text.Count; i++)
        {
            Focused?.Type(input.Text[i]);
        }

        foreach (var key in _keys)
        {
            if (Strikes(key))
            {
                _runtime.Guard((Set: this, key), static k => k.Set.Strike(k.key));
                // A strike may close or open a canvas. The remaining keys of this frame were meant
                // for the former one: Enter must not press something below a dialog that Escape
                // has just closed.
                if (KeyCanvas != canvas)
                {
                    return;
                }
            }
        }
    }

    /// <summary>
    /// Only the key pressed last repeats. Pressed at 10.0 seconds, it strikes at once, again from
    /// 10.4 on, and then every 0.035 seconds at the soonest. Escape, Enter and Space strike once
    /// per press.
    /// </summary>
    private bool Strikes(Key key)
    {
        if (_runtime.Input.WasPressed(key))
        {
            (_held, _repeatAt) = (key, _runtime.Clock.Real + RepeatDelay);
            return true;
        }

        if (_held != key || !_runtime.Input.IsDown(key) || _runtime.Clock.Real < _repeatAt || key is Key.Escape or Key.Enter or Key.Space)
        {
            return false;
        }

        // Counted from now and not from the time that was due, so a slow frame gives one strike
        // and no burst afterwards.
        _repeatAt = _runtime.Clock.Real + RepeatEvery;
        return true;
    }

    private void Strike(Key key)
    {
        if (Focused is { } focused && focused.PressKey(key))
        {
            return;
        }

        switch (key)
        {
            case Key.Escape:
                Top(static c => c.Escaped is not null)?.Escaped!();
                break;
            // The condition holds for both keys. If it fails, Enter goes on to the default button
            // below, while Space does nothing.
            case Key.Enter or Key.Space when Focused is { IsInteractable: true, Canvas.TakesKeys: true } area:
                area.Click();
                break;
            case Key.Enter:
                Top(static c => c.Default is { IsVisible: true })?.Default!.Click();
                break;
            case Key.Tab:
                var back = _runtime.Input.IsDown(Key.LeftShift) || _runtime.Input.IsDown(Key.RightShift);
                Step(back ? -1 : 1);
                break;
            case Key.Left:
                Go(-Vector2.UnitX);
                break;
            case Key.Right:
                Go(Vector2.UnitX);
                break;
            case Key.Up:
                Go(-Vector2.UnitY);
                break;
            case Key.Down:
                Go(Vector2.UnitY);
                break;
        }
    }

    private void Step(int by)
    {
        var reachable = FindReachable();
        if (reachable.Count > 0)
        {
            // Without a focus, forward begins at the first and back at the last. The count is
            // added to keep the sum from going negative: of three, 2 + 1 + 3 leads to 0, and 0 - 1
            // + 3 to 2.
            var at = Focused is null ? (by > 0 ? -1 : reachable.Count) : reachable.IndexOf(Focused);
            Focus(reachable[(at + by + reachable.Count) % reachable.Count], byKey: true);
        }
    }

    private void Go(Vector2 direction)
    {
        if (Focused is not { Canvas.TakesKeys: true })
        {
            Step(1);
            return;
        }

        var reachable = FindReachable();
        var from = Focused.CenterInWindow;
        Area? best = null;
        var least = float.PositiveInfinity;
        foreach (var area in reachable)
        {
            var way = area.CenterInWindow - from;
            var ahead = Vector2.Dot(way, direction);
            var aside = (way - (direction * ahead)).Length();
            // What lies straight ahead wins over what is near but aside.
            var cost = ahead + (aside * 3);
            // The focused area itself has 0 ahead and so drops out. An area 100 ahead and 0 aside
            // costs 100 and beats one 40 ahead and 30 aside, which costs 130.
            if (ahead > 4 && aside < ahead * 3 && cost < least)
            {
                (best, least) = (area, cost);
            }
        }

        if (best is not null)
        {
            Focus(best, byKey: true);
        }
    }

    private Canvas? Top(Func<Canvas, bool> condition)
    {
        for (var i = _canvases.Count - 1; i >= 0; i--)
        {
            if (_canvases[i] is { TakesKeys: true, Visible: true, Interactable: true } canvas)
            {
                if (condition(canvas))
                {
                    return canvas;
                }

                // This canvas was asked itself before the search ends, so its own Escaped or
                // Default is still found.
                if (canvas.Escaped is not null)
                {
                    break;
                }
            }
        }

        return null;
    }

    private List<Area> FindReachable()
    {
        var reachable = new List<Area>();
        for (var i = Math.Max(0, LowestWithKeys); i < _canvases.Count; i++)
        {
            if (_canvases[i].TakesKeys)
            {
                Collect(_canvases[i]);
            }
        }

        return reachable;

        void Collect(Element element)
        {
            // A hidden or inactive element takes its whole branch out. Otherwise parents come
            // before their children, which makes the order of Tab.
            if (!element.Visible || !element.Interactable)
            {
                return;
            }

            if (element is Area { CanFocus: true } area)
            {
                reachable.Add(area);
            }

            for (var i = 0; i < element.Children.Count; i++)
            {
                Collect(element.Children[i]);
            }
        }
    }
}
