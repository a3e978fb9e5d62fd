/*
 * Lets validators register before their hub has run, filed under typeof(TEventHub). When a
 * ValidatedHub runs, it calls the parameterless Remove, which takes the entry out, and adds the
 * waiting validators to its own list. Later additions start a new entry that the hub takes in on
 * its next run.
 */
namespace GoldenApples.Composition.VBCM;

/// <summary>Keeps validators by the type of their hub until that hub runs and takes them over.</summary>
public interface IValidator
{
    /// <summary>
    /// IValidate is inherited from ValidatedHub and doesn't involve the callback value type, so
    /// that type can't be inferred and must be written out; otherwise the shorter overload is
    /// chosen.
    /// </summary>
    void Add<TCallBackValue, TEventHub, TSendValue>(EventHubVbcm<TCallBackValue, TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub>;

    void Remove<TCallBackValue, TEventHub, TSendValue>(EventHubVbcm<TCallBackValue, TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub>;

    void Add<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub>;

    void Remove<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub>;

    /// <summary>Hands over all that wait for a hub; nothing if none ever did since the last time.</summary>
    WeakList<object>? Remove<TEventHub>() where TEventHub : EventHubBase<TEventHub>;
}

public sealed class Validator : IValidator
{
    private readonly Dictionary<Type, WeakList<object>> _validates = [];

    public void Add<TCallBackValue, TEventHub, TSendValue>(EventHubVbcm<TCallBackValue, TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub> =>
        _validates.GetList(typeof(TEventHub)).Add(validate);

    /// <summary>
    /// Reaches only validators still waiting here; one that a hub has taken over must be removed
    /// from the hub.
    /// </summary>
    public void Remove<TCallBackValue, TEventHub, TSendValue>(EventHubVbcm<TCallBackValue, TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub> =>
        _validates.GetList(typeof(TEventHub)).Remove(validate);

    public void Add<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub> =>
        _validates.GetList(typeof(TEventHub)).Add(validate);

    public void Remove<TEventHub, TSendValue>(EventHubVbcm<TEventHub, TSendValue>.IValidate validate) where TEventHub : EventHubBase<TEventHub> =>
        _validates.GetList(typeof(TEventHub)).Remove(validate);

    /// <summary>
    /// Takes the list out as it returns it, so one registration isn't handed over twice. Null and
    /// an empty list both add nothing in Run.
    /// </summary>
    public WeakList<object>? Remove<TEventHub>() where TEventHub : EventHubBase<TEventHub> =>
        _validates.Remove(typeof(TEventHub), out var waiting) ? waiting : null;
}

/// <summary>
/// GetList stores the list it makes, so removing a validator for a hub with no entry leaves an
/// empty list there.
/// </summary>
internal static class WeakHelper
{
    /// <summary>The list of a hub type, made when missing.</summary>
    public static WeakList<object> GetList(this Dictionary<Type, WeakList<object>> dictionary, Type type) =>
        dictionary.TryGetValue(type, out var list) ? list : dictionary[type] = new WeakList<object>();
}
