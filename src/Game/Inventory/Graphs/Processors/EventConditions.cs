using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Something that a unit waits for and that anybody who finds it in the unit's external data can raise.</summary>
public sealed class ExternalEvent
{
    public event Action? Event;

    public void OnEvent() => Event?.Invoke();
}

/// <summary>Goes on each time the event is raised that it leaves under a key.</summary>
[InputNames("ExternalEventName")]
public sealed class ExternalEventCondition : Processor, IProcessor, IInputProcessor<string>
{
    public override void Invoke()
    {
        var (name, node, raised) = (Given(this.GetData()), DataFunc, new ExternalEvent());
        raised.Event += () => node.NextInvoke();
        this.Node().SetExternal(name, raised);
    }
}

/// <summary>Goes on each time something of that name happens to a view.</summary>
[InputNames("TargetView", "EventName"), OutputNames("EventData")]
public sealed class ViewEventCondition : Processor, IProcessor, IInputProcessor<View, string>, IOutputProcessor<object>
{
    public override void Invoke()
    {
        var (view, name) = this.GetData();
        var node = DataFunc;
        Given(view).ViewEvent += (happened, data) =>
        {
            if (happened == name)
            {
                node.SetData(data);
                node.NextInvoke();
            }
        };
    }
}
