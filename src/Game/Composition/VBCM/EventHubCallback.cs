/*
 * Turns one view event into a round of questions. The injected Constructor builds an Action, and
 * each run of it asks the handlers for values in turn, giving every value to the view before the
 * callbacks. Handlers and callbacks can join or leave after injection, since both lists are read
 * anew on each run.
 */
namespace GoldenApples.Composition.VBCM;

/// <summary>Asks every handler for a value and hands it to the view and the callbacks.</summary>
public abstract class EventHubCallback<TCallBackValue, TEventHub> : EventHubBase<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    private readonly WeakList<IHandler> _handlers = new();
    private readonly WeakList<ICallBack> _callBacks = new();

    public interface IView
    {
        void SetCallbackValue(TCallBackValue value);
    }

    public interface ICallBack
    {
        void CallBack(TCallBackValue callBackValue);
    }

    public interface IHandler
    {
        TCallBackValue Handle();
    }

    [Inject]
    public void Constructor(IView view, IEnumerable<IHandler> handlers, IEnumerable<ICallBack> callBacks)
    {
        _handlers.AddRange(handlers);
        _callBacks.AddRange(callBacks);
        // Injection must come before Bind, which subscribes whatever Action holds at that moment.
        Action = () => Run(view);
    }

    public void AddHandler(IHandler handler) => _handlers.Add(handler);

    public void RemoveHandler(IHandler handler) => _handlers.Remove(handler);

    public void AddCallBack(ICallBack callBack) => _callBacks.Add(callBack);

    public void RemoveCallBack(ICallBack callBack) => _callBacks.Remove(callBack);

    private void Run(IView view)
    {
        // Two handlers and three callbacks make two view updates and six callback calls; without
        // handlers nobody is told anything.
        foreach (var handler in _handlers.Alive())
        {
            var value = handler.Handle();
            view.SetCallbackValue(value);
            foreach (var callBack in _callBacks.Alive())
            {
                callBack.CallBack(value);
            }
        }
    }
}
