/*
 * Stands between callers and the window handler of the current scene. With a handler present and
 * no scene change under way, calls go straight to it. Otherwise OpenWindow queues the wish, and
 * Replay waits frame by frame until a handler is there, then opens the queued windows in order.
 * Event subscriptions made without a handler are parked in two lists, which Add moves onto the
 * next handler.
 */
using Engine;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>What everyone talks to: it passes on to the scene that is there, and remembers wishes between two scenes.</summary>
public sealed class WindowHandlerGlobal(Runtime runtime) : IWindowHandler
{
    private readonly List<(WindowType Type, object? OpenData)> _windowQueue = [];
    private readonly List<Action<WindowType>> _openedLater = [];
    private readonly List<Action<WindowType>> _closedLater = [];
    private WindowHandler? _current;

    public event Action<WindowType>? OpenWindowEvent
    {
        add
        {
            if (_current is null)
            {
                _openedLater.Add(value!);
            }
            else
            {
                _current.OpenWindowEvent += value;
            }
        }

        remove
        {
            _openedLater.Remove(value!);
            _current?.OpenWindowEvent -= value;
        }
    }

    public event Action<WindowType>? CloseWindowEvent
    {
        add
        {
            if (_current is null)
            {
                _closedLater.Add(value!);
            }
            else
            {
                _current.CloseWindowEvent += value;
            }
        }

        remove
        {
            _closedLater.Remove(value!);
            _current?.CloseWindowEvent -= value;
        }
    }

    public bool IsOpen(WindowType type) => _current?.IsOpen(type) ?? false;

    public void OpenWindow(WindowType type, object? openData = null)
    {
        if (_current is null || runtime.Scenes.IsLeaving)
        {
            _windowQueue.Add((type, openData));
            Replay();
        }
        else
        {
            _current.OpenWindow(type, openData);
        }
    }

    public void CloseWindow(WindowType type) => _current?.CloseWindow(type);

    public IWindowController? GetTopWindow() => _current?.GetTopWindow();

    /// <summary>Takes the scene's handler; the one added last counts.</summary>
    public void Add(WindowHandler handler)
    {
        _current = handler;
        _openedLater.ForEach(call => handler.OpenWindowEvent += call);
        _closedLater.ForEach(call => handler.CloseWindowEvent += call);
        _openedLater.Clear();
        _closedLater.Clear();
    }

    internal void Remove(WindowHandler handler)
    {
        // A handler that goes after its successor has been added must not take the successor away.
        if (_current == handler)
        {
            _current = null;
        }
    }

    private async void Replay()
    {
        // More than one wish means that the first has already started a wait, which will take this
        // one along.
        if (_windowQueue.Count > 1)
        {
            return;
        }

        // The next scene's services must all be there before its first windows open.
        do
        {
            await runtime.Waits.NextFrame();
        }
        while (_current is null || runtime.Scenes.IsLeaving);

        var handler = _current;
        // Copied and cleared first: opening a window may queue a new wish, which would break the
        // loop over the list and, with the list not empty, would start no wait.
        var wishes = _windowQueue.ToArray();
        _windowQueue.Clear();
        foreach (var wish in wishes)
        {
            runtime.Guard((handler, wish), static w => w.handler.OpenWindow(w.wish.Type, w.wish.OpenData));
        }
    }
}
