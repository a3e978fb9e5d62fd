/*
 * Dispatches the work of a hub to handlers registered under its type. Handlers of both kinds,
 * those that take a value and those that return one, share one storage, and callbacks have
 * another. DoLogicWork looks up handlers by the Type it is given and casts them by its type
 * arguments, so the two must describe the same hub. For handlers that return a value, each result
 * goes to the view and then to the callbacks before the next handler runs.
 */
using Engine;

namespace GoldenApples.Composition.VBCM;

/// <summary>Keeps handlers and callbacks by the type of a hub and runs them on request. Keeps none of them alive.</summary>
public interface IControllerVbcm
{
    void Add<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IHandler handler) where TEventHub : EventHubBase<TEventHub>;

    void Remove<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IHandler handler) where TEventHub : EventHubBase<TEventHub>;

    void DoLogicWork<TEventHub, TSendValue>(TSendValue value, Type hubType) where TEventHub : EventHubBase<TEventHub>;

    void Add<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IHandler handler) where TEventHub : EventHubBase<TEventHub>;

    void Remove<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IHandler handler) where TEventHub : EventHubBase<TEventHub>;

    void DoLogicWork<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IView view, Type hubType) where TEventHub : EventHubBase<TEventHub>;

    /// <summary>The caller must hold on to the action, and remove that same object.</summary>
    void AddCallBack<TCallBackValue, TEventHub>(Action<TCallBackValue> action) where TEventHub : EventHubBase<TEventHub>;

    void RemoveCallBack<TCallBackValue, TEventHub>(Action<TCallBackValue> action) where TEventHub : EventHubBase<TEventHub>;
}

public sealed class ControllerVbcm(Log log) : IControllerVbcm
{
    /// <summary>
    /// Held as object because the handler interfaces differ from hub to hub; the cast back happens
    /// in DoLogicWork, where a handler of another kind or value type throws InvalidCastException.
    /// </summary>
    private readonly Dictionary<Type, WeakList<object>> _handlerStorage = [];
    private readonly Dictionary<Type, WeakList<object>> _callbackCommandStorage = [];

    public void Add<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IHandler handler) where TEventHub : EventHubBase<TEventHub> =>
        _handlerStorage.GetList(typeof(TEventHub)).Add(handler);

    /// <summary>
    /// Removes all entries of the handler, unlike RemoveCallBack, which takes out one at a time.
    /// </summary>
    public void Remove<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IHandler handler) where TEventHub : EventHubBase<TEventHub> =>
        _handlerStorage.GetList(typeof(TEventHub)).Remove(handler);

    public void DoLogicWork<TEventHub, TSendValue>(TSendValue value, Type hubType) where TEventHub : EventHubBase<TEventHub>
    {
        foreach (var handler in Handlers(hubType))
        {
            ((EventHubVbcm<TEventHub, TSendValue>.IHandler)handler).Handle(value);
        }
    }

    public void Add<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IHandler handler) where TEventHub : EventHubBase<TEventHub> =>
        _handlerStorage.GetList(typeof(TEventHub)).Add(handler);

    public void Remove<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IHandler handler) where TEventHub : EventHubBase<TEventHub> =>
        _handlerStorage.GetList(typeof(TEventHub)).Remove(handler);

    public void DoLogicWork<TCallBackValue, TEventHub>(EventHubCallback<TCallBackValue, TEventHub>.IView view, Type hubType) where TEventHub : EventHubBase<TEventHub>
    {
        // With handlers that return 1 and 2, the view gets 1, the callbacks get 1, then the view
        // gets 2 and the callbacks get 2.
        foreach (var handler in Handlers(hubType))
        {
            var value = ((EventHubCallback<TCallBackValue, TEventHub>.IHandler)handler).Handle();
            view.SetCallbackValue(value);
            // The list is fetched anew for every handler, so a callback added during the first
            // round already receives the second handler's value.
            foreach (var action in _callbackCommandStorage.GetList(hubType).Alive())
            {
                ((Action<TCallBackValue>)action)(value);
            }
        }
    }

    public void AddCallBack<TCallBackValue, TEventHub>(Action<TCallBackValue> action) where TEventHub : EventHubBase<TEventHub> =>
        _callbackCommandStorage.GetList(typeof(TEventHub)).Add(action);

    public void RemoveCallBack<TCallBackValue, TEventHub>(Action<TCallBackValue> action) where TEventHub : EventHubBase<TEventHub>
    {
        // Matches by reference, not by delegate equality: a new delegate made from the same method
        // is not found and ends in the warning. An action added twice needs two removals.
        if (!_callbackCommandStorage.GetList(typeof(TEventHub)).RemoveFirst(action))
        {
            log.Warning("Element not in the list LateCommandStorage and can not be deleted");
        }
    }

    private object[] Handlers(Type hubType)
    {
        // The copy holds strong references, so no handler is collected during the run, and
        // handlers that are added or removed meanwhile count only from the next run.
        object[] handlers = [.. _handlerStorage.GetList(hubType).Alive()];
        if (handlers.Length == 0)
        {
            // Having no handlers is logged but not thrown: the caller loops over an empty array,
            // so neither view nor callbacks get a value.
            log.Error("No action for this Hub: " + hubType.FullName);
        }

        return handlers;
    }
}
