/*
 * Keeps the list of open windows and decides their stacking, blocking and order of opening.
 * OpenWindow runs Open at once or queues it behind the opening in progress; Open gets a controller
 * from WindowBuilder, blocks what a modal window covers and passes on the data. Closing runs the
 * other way: the controller raises Closed, and RemoveWindow takes it off the list, ends it and
 * unblocks what it covered.
 */
using Engine;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>The open windows of one scene, in the order in which they were opened.</summary>
public class WindowHandler : IDisposable
{
    private const int MostOfOneType = 10;

    private readonly WindowBuilder _windowBuilder;
    private readonly WindowHandlerGlobal _global;
    private readonly Queue<Action> _actions = new();
    /// <summary>
    /// Not null while an opening runs, which is how OpenWindow knows that it must queue.
    /// </summary>
    private Action? _currentAction;
    private bool _isDisposed;

    public WindowHandler(WindowBuilder windowBuilder, WindowHandlerGlobal global, Log log)
    {
        _windowBuilder = windowBuilder;
        _global = global;
        Log = log;
        global.Add(this);
    }

    public event Action<WindowType>? OpenWindowEvent;

    public event Action<WindowType>? CloseWindowEvent;

    /// <summary>The last one is the top window.</summary>
    public List<IWindowController> WindowCtrls { get; } = [];

    protected Log Log { get; }

    public bool IsOpen(WindowType type)
    {
        // Asked every frame: no closures.
        foreach (var window in WindowCtrls)
        {
            if (window.Type == type)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Opens at once; but what is asked for while another window opens follows right after it.</summary>
    public virtual void OpenWindow(WindowType type, object? openData = null)
    {
        // With ten windows of this type open, a further request is dropped without an error.
        if (WindowCtrls.Count(w => w.Type == type) >= MostOfOneType)
        {
            return;
        }

        var action = () => Open(type, openData);
        if (_currentAction is null)
        {
            RunAction(action);
        }
        else
        {
            _actions.Enqueue(action);
        }
    }

    public void CloseWindow(WindowType type) => WindowCtrls.FindLast(w => w.Type == type)?.Close();

    public IWindowController? GetTopWindow() => WindowCtrls.Count > 0 ? WindowCtrls[^1] : null;

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        if (_isDisposed)
        {
            return;
        }

        _isDisposed = true;
        _global.Remove(this);
        _actions.Clear();
        // Ends the windows directly instead of through Close, which would raise Closed and change
        // this list during the loop.
        foreach (var window in WindowCtrls)
        {
            window.View.OnPush();
            window.OnClose();
        }
    }

    /// <summary>
    /// An exception from the first action reaches the caller after the queue has run, while those
    /// of queued actions are only logged. TryDequeue sets the current action to null on an empty
    /// queue, which marks the handler as idle again.
    /// </summary>
    private void RunAction(Action action)
    {
        _currentAction = action;
        try
        {
            action();
        }
        finally
        {
            // A window that fails to open must not keep the next ones waiting.
            while (_actions.TryDequeue(out _currentAction))
            {
                try
                {
                    _currentAction();
                }
                catch (Exception error)
                {
                    Log.Exception(error, this);
                }
            }
        }
    }

    private void Open(WindowType type, object? openData)
    {
        var topOrder = 0;
        foreach (var window in WindowCtrls)
        {
            // Windows that ignore sorting do not count: orders 2 and 4 beside an ignored 50 give
            // 4.
            topOrder = window.View.Has(WindowAttribute.IgnoreSort) ? topOrder : Math.Max(topOrder, window.View.Canvas!.Order);
        }

        var controller = _windowBuilder.Create(type, topOrder);
        WindowCtrls.Add(controller);
        // RemoveWindow unsubscribes again, so a reused controller does not gather handlers.
        controller.Closed += RemoveWindow;
        try
        {
            if (controller.View.Has(WindowAttribute.Modal))
            {
                // The new window is last in the list, so Count - 2 is the one just below it.
                ForEachDownToModal(WindowCtrls.Count - 2, window =>
                {
                    // One that was open already lies below itself.
                    if (window != controller)
                    {
                        window.Block();
                        window.View.Block();
                    }
                });
            }

            controller.Open(openData);
        }
        catch
        {
            // Closing raises Closed, so RemoveWindow takes the failed window off the list and
            // unblocks those below before the error goes on.
            controller.Close();
            throw;
        }

        OpenWindowEvent?.Invoke(type);
    }

    private void RemoveWindow(IWindowController controller)
    {
        // Off the list before anyone is told, so the last entry is the window to unblock first.
        WindowCtrls.Remove(controller);
        controller.Closed -= RemoveWindow;
        // Called through the interface, so a Contractor.Controller first releases what it held
        // until closing, then runs its own OnClose.
        controller.OnClose();
        CloseWindowEvent?.Invoke(controller.Type);
        if (controller.View.Has(WindowAttribute.Modal))
        {
            ForEachDownToModal(WindowCtrls.Count - 1, static window =>
            {
                window.Unblock();
                window.View.Unblock();
            });
        }
    }

    /// <summary>
    /// Goes from the given index down to the nearest modal window, that one included. With A, modal
    /// B and C, starting at 2 visits C and B but not A, which B still covers.
    /// </summary>
    private void ForEachDownToModal(int from, Action<IWindowController> action)
    {
        // The action may open or close windows itself.
        foreach (var window in WindowCtrls.Take(from + 1).Reverse().ToArray())
        {
            action(window);
            if (window.View.Has(WindowAttribute.Modal))
            {
                break;
            }
        }
    }
}
