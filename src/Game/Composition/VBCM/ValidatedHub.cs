namespace GoldenApples.Composition.VBCM;

/// <summary>A hub that takes a value from its view and asks validators before anyone handles it.</summary>
public abstract class ValidatedHub<TEventHub, TSendValue> : EventHubBase<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    private protected readonly WeakList<IValidate> _validates = new();

    public interface IView
    {
        TSendValue SendValue { get; }

        /// <summary>Told instead of the handlers when a validator refuses; the message may be empty.</summary>
        void NonValidAction(string message);
    }

    public interface IValidate
    {
        bool Validate(TSendValue sendValue, ref string errorMessage);
    }

    private protected void Run(IView view, IValidator validator, Action<TSendValue> handle)
    {
        var errorMessage = "";
        var sendValue = view.SendValue;
        foreach (var waiting in validator.Remove<TEventHub>()?.Alive() ?? [])
        {
            _validates.Add((IValidate)waiting);
        }

        if (_validates.Alive().All(validate => validate.Validate(sendValue, ref errorMessage)))
        {
            handle(sendValue);
        }
        else
        {
            view.NonValidAction(errorMessage);
        }
    }
}
