/*
 * Carries a value from a view through validation to handlers, in one form without answers and one
 * that passes each answer back. Both inject a Constructor that fills the lists and builds Action.
 * Running it calls the inherited Run, which reads the value, takes in the waiting validators and
 * calls Handle only if none refuses. A refusal goes to the view's NonValidAction instead.
 */
namespace GoldenApples.Composition.VBCM;

/// <summary>Hands the view's value to every handler.</summary>
public abstract class EventHubVbcm<TEventHub, TSendValue> : ValidatedHub<TEventHub, TSendValue>
    where TEventHub : EventHubBase<TEventHub>
{
    private readonly WeakList<IHandler> _handlers = new();

    public interface IHandler
    {
        void Handle(TSendValue sendValue);
    }

    [Inject]
    public void Constructor(IView view, IValidator validator, IEnumerable<IHandler> handlers, IEnumerable<IValidate> validates)
    {
        _handlers.AddRange(handlers);
        _validates.AddRange(validates);
        // Run reads the view once, so handlers get the same value that was checked, not a second
        // reading.
        Action = () => Run(view, validator, Handle);
    }

    public void Controlled(IHandler handler) => _handlers.Add(handler);

    public void UnControlled(IHandler handler) => _handlers.Remove(handler);

    /// <summary>
    /// Only enlists the validator; the checking happens in Run, on the hub's next event.
    /// </summary>
    public void Validate(IValidate validate) => _validates.Add(validate);

    public void UnValidate(IValidate validate) => _validates.Remove(validate);

    private void Handle(TSendValue sendValue)
    {
        foreach (var handler in _handlers.Alive())
        {
            handler.Handle(sendValue);
        }
    }
}

/// <summary>Hands the view's value to every handler, and each handler's answer to the view and the callbacks.</summary>
public abstract class EventHubVbcm<TCallBackValue, TEventHub, TSendValue> : ValidatedHub<TEventHub, TSendValue>
    where TEventHub : EventHubBase<TEventHub>
{
    private readonly WeakList<IHandler> _handlers = new();
    private readonly WeakList<ICallBack> _callBacks = new();

    /// <summary>
    /// Extends the base view, so one object gives the value, hears refusals and receives answers;
    /// new hides the inherited IView of the same name.
    /// </summary>
    public new interface IView : ValidatedHub<TEventHub, TSendValue>.IView
    {
        void SetCallbackValue(TCallBackValue value);
    }

    public interface ICallBack
    {
        void CallBack(TCallBackValue callBackValue);
    }

    public interface IHandler
    {
        TCallBackValue Handle(TSendValue sendValue);
    }

    [Inject]
    public void Constructor(
        IView view, IValidator validator, IEnumerable<IHandler> handlers, IEnumerable<IValidate> validates, IEnumerable<ICallBack> callBacks)
    {
        _handlers.AddRange(handlers);
        _validates.AddRange(validates);
        _callBacks.AddRange(callBacks);
        // The lambda carries the view into Handle, since Run passes on just the sent value.
        Action = () => Run(view, validator, sendValue => Handle(view, sendValue));
    }

    public void AddHandler(IHandler handler) => _handlers.Add(handler);

    public void RemoveHandler(IHandler handler) => _handlers.Remove(handler);

    public void AddValidate(IValidate validate) => _validates.Add(validate);

    public void RemoveValidate(IValidate validate) => _validates.Remove(validate);

    public void AddCallBack(ICallBack callBack) => _callBacks.Add(callBack);

    public void RemoveCallBack(ICallBack callBack) => _callBacks.Remove(callBack);

    private void Handle(IView view, TSendValue sendValue)
    {
        // Answers aren't gathered: the view and the callbacks hear the first handler's before the
        // second handler is asked.
        foreach (var handler in _handlers.Alive())
        {
            var value = handler.Handle(sendValue);
            view.SetCallbackValue(value);
            foreach (var callBack in _callBacks.Alive())
            {
                callBack.CallBack(value);
            }
        }
    }
}
