/*
 * Runs hubs that link a view, validators, a handler and a callback. A run takes SendValue from the
 * view and has it validated; then either the handler's result goes to the view and the callback,
 * or the view gets the refusal. Desk plays all these parts except the validator and writes into
 * _heard, while warnings from the log end up in _logged. The tests start a run by a button, by the
 * hub itself or through the controller.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Composition;
using GoldenApples.Composition.VBCM;
using IValidator = GoldenApples.Composition.VBCM.IValidator;

namespace GameTests.Events;

public sealed class VbcmTests : IDisposable
{
    private sealed class Named : EventHubVbcm<int, Named, string>;
    private sealed class Asked : EventHubCallback<int, Asked>;

    /// <summary>
    /// One object in all roles. Handle turns "Ann" or "Bob" into 3, their length, and the hub that
    /// sends no value gets 7, so the numbers tell which hub ran.
    /// </summary>
    private sealed class Desk(List<string> heard) : Named.IView, Named.IHandler, Named.ICallBack, Asked.IView, Asked.IHandler
    {
        public string SendValue { get; set; } = "Ann";
        public void NonValidAction(string message) => heard.Add($"refused '{message}'");
        public void SetCallbackValue(int value) => heard.Add($"view {value}");
        public void CallBack(int callBackValue) => heard.Add($"callback {callBackValue}");
        public int Handle(string sendValue) => sendValue.Length;
        public int Handle() => 7;
    }

    private sealed class Refusal(string? message) : Named.IValidate
    {
        public bool Validate(string sendValue, ref string errorMessage)
        {
            // With no message of its own it leaves the text that came in by reference, and the hub
            // reports that one.
            errorMessage = message ?? errorMessage;
            return sendValue == "Ann";
        }
    }

    private readonly List<string> _heard = [];
    private readonly List<string> _logged = [];
    private readonly Desk _desk;
    private readonly Context _context;

    public VbcmTests()
    {
        _desk = new Desk(_heard);
        var log = new Log();
        log.Written += entry => _logged.Add(entry.Message);
        _context = new Context(new VbcmInstaller(), new Installer(bind =>
        {
            bind.Instance(log);
            // One instance under five interfaces, so that the hubs and the test share the same
            // SendValue.
            bind.Instance(_desk).As<Named.IView>().As<Named.IHandler>().As<Named.ICallBack>().As<Asked.IView>().As<Asked.IHandler>();
            bind.Hub<Named>();
            bind.Hub<Asked>();
        }));
    }

    public void Dispose() => _context.Dispose();

    [Fact]
    public void A_click_runs_the_hub_once_for_every_binding()
    {
        var button = new Button();
        var source = new ButtonEventSource<Named>(button);
        var binder = _context.Resolve<IBinderVbcm>();
        binder.Bind(source);
        binder.Bind(source);
        button.Clicked!();
        // Bound twice, the source runs the hub twice for one click, each time view first and
        // callback second.
        Assert.Equal(["view 3", "callback 3", "view 3", "callback 3"], _heard);

        _heard.Clear();
        // Takes away one of the two bindings only; the second UnBind below ends the last.
        binder.UnBind(source);
        button.Clicked();
        Assert.Equal(["view 3", "callback 3"], _heard);

        _heard.Clear();
        binder.UnBind(source);
        // Called without a null check, so Clicked must stay callable even when nothing is bound
        // any more.
        button.Clicked();
        Assert.Empty(_heard);
    }

    [Theory]
    [InlineData("Who?", "refused 'Who?'")]
    [InlineData(null, "refused ''")]
    public void A_waiting_validator_joins_the_hub_on_its_next_run(string? message, string told)
    {
        var refusal = new Refusal(message);
        var validator = _context.Resolve<IValidator>();
        // Added before the hub is resolved: the validator keeps it waiting under the hub's type
        // until the hub runs.
        validator.Add<int, Named, string>(refusal);
        _desk.SendValue = "Bob";
        var hub = _context.Resolve<Named>();
        hub.Action();
        // Nothing waits any more, because the first run moved the refusal into the hub. So the
        // second run is refused too, and only RemoveValidate on the hub itself lets "Bob" through.
        Assert.Null(validator.Remove<Named>());
        hub.Action();
        Assert.Equal([told, told], _heard);

        hub.RemoveValidate(refusal);
        hub.Action();
        Assert.Equal([told, told, "view 3", "callback 3"], _heard);
    }

    [Fact]
    public void The_controller_runs_what_is_registered_and_warns_of_what_is_not()
    {
        var controller = _context.Resolve<IControllerVbcm>();
        Action<int> action = value => _heard.Add($"action {value}");
        // Nothing is registered yet: the controller logs that and returns instead of throwing.
        controller.DoLogicWork<int, Asked>(_desk, typeof(Asked));
        Assert.Equal(["No action for this Hub: " + typeof(Asked).FullName], _logged);

        controller.Add<int, Asked>(_desk);
        controller.AddCallBack<int, Asked>(action);
        controller.DoLogicWork<int, Asked>(_desk, typeof(Asked));
        controller.RemoveCallBack<int, Asked>(action);
        controller.DoLogicWork<int, Asked>(_desk, typeof(Asked));
        // The first run reaches view and callback; after RemoveCallBack the handler is still
        // registered, so the view alone hears 7 again.
        Assert.Equal(["view 7", "action 7", "view 7"], _heard);
        Assert.Single(_logged);

        // Removing what is already gone is only logged.
        controller.RemoveCallBack<int, Asked>(action);
        Assert.Equal("Element not in the list LateCommandStorage and can not be deleted", _logged[^1]);
    }
}
