using Engine.Ui;

namespace GoldenApples.Composition.VBCM;

/// <summary>Where a view tells one kind of hub that something happened. Listeners may come and go on any thread.</summary>
public class EventSource<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    public event Action? Event;

    public void OnEvent() => Event?.Invoke();
}

/// <summary>Tells of every click of a button.</summary>
public sealed class ButtonEventSource<TEventHub> : EventSource<TEventHub>
    where TEventHub : EventHubBase<TEventHub>
{
    public ButtonEventSource(Button button) => button.Clicked += OnEvent;
}
