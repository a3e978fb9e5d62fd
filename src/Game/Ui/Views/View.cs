using Engine;

namespace GoldenApples.Ui;

/// <summary>The part of a thing that others talk to: it knows the thing's other parts by role and passes on what happens to it.</summary>
public class View : Component
{
    private readonly List<(string Id, Component Part)> _components = [];

    /// <summary>Tells what happened, and with what.</summary>
    public event Action<string, object>? ViewEvent;

    /// <summary>What the thing is called in its pool.</summary>
    public string Name { get; internal set; } = "";

    /// <summary>Makes a part findable by its role, such as "Renderer".</summary>
    public void Register(string componentId, Component part) => _components.Add((componentId, part));

    /// <summary>The first part of a role, or null.</summary>
    public TComponent? GetViewComponent<TComponent>(string componentId)
        where TComponent : Component => GetViewComponents<TComponent>(componentId).FirstOrDefault();

    public IEnumerable<TComponent> GetViewComponents<TComponent>(string componentId)
        where TComponent : Component => _components.Where(c => c.Id == componentId).Select(c => (TComponent)c.Part);

    public void OnViewEvent(string eventName, object? obj = null) => ViewEvent?.Invoke(eventName, obj ?? this);

    /// <summary>Forgets everyone who listens.</summary>
    public virtual void Clear() => ViewEvent = null;
}

/// <summary>A thing that comes and goes often, and is kept for the next time.</summary>
public class ViewPoolable : View
{
    public ViewPool OwnerPool { get; internal set; } = null!;

    /// <summary>At every coming.</summary>
    public virtual void OnPop() => Object.Active = true;

    /// <summary>At every going, and when the scene ends meanwhile.</summary>
    public virtual void OnPush()
    {
        Object.Active = false;
        Clear();
    }

    /// <summary>Goes back to its pool, until it is needed again.</summary>
    public virtual void Push() => OwnerPool.Push(this);
}

/// <summary>A thing or character that has a number and can be triggered.</summary>
public class UnitView : ViewPoolable
{
    public event Action<UnitView>? TriggerEvent;

    /// <summary>For its owner's use.</summary>
    public int Id { get; set; }

    public void OnTriggerEvent(UnitView obj) => TriggerEvent?.Invoke(obj);

    public override void Clear()
    {
        base.Clear();
        TriggerEvent = null;
    }
}
