using Autofac;
using Autofac.Builder;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.Ui;

public abstract class ScenarioView : Element
{
    public abstract WindowType Type { get; }
}

/// <summary>The view of a window, which goes back to its pool at every closing and comes from there at the next opening.</summary>
public abstract class ScenarioViewPoolObject : ScenarioView
{
    public ScenarioViewPool OwnerPool { get; internal set; } = null!;

    /// <summary>Finds a hub of the window's own, or of a scope above it.</summary>
    private Func<Type, object> Hubs { get; set; } = null!;

    public virtual void OnPop()
    {
    }

    public virtual void OnPush()
    {
    }

    public void Push() => OwnerPool.Push(this);

    /// <summary>Tells the window's controller what the player did.</summary>
    protected void Publish<TEvent>()
        where TEvent : EventHub<TEvent> => ((TEvent)Hubs(typeof(TEvent))).Publish();

    /// <inheritdoc cref="Publish{TEvent}()"/>
    protected void Publish<TEvent, TValue>(TValue value)
        where TEvent : EventHub<TEvent, TValue> => ((TEvent)Hubs(typeof(TEvent))).Publish(value);

    /// <inheritdoc cref="Publish{TEvent}()"/>
    protected void Publish<TEvent, TValue1, TValue2>(TValue1 value1, TValue2 value2)
        where TEvent : EventHub<TEvent, TValue1, TValue2> => ((TEvent)Hubs(typeof(TEvent))).Publish(value1, value2);

    /// <summary>Binds an instance of this template, for the window's controller.</summary>
    internal void BindInstance(Bindings bind) => bind.Builder.RegisterComponent(RegistrationBuilder
        .ForDelegate(GetType(), (context, _) =>
        {
            var view = context.Resolve<ScenarioViewPool>().Pop(Type);
            var scope = context.Resolve<ILifetimeScope>();
            view.Hubs = scope.Resolve;
            return view;
        })
        .SingleInstance().ExternallyOwned().CreateRegistration());
}

/// <summary>The views of a scene's windows.</summary>
public sealed class ScenarioViewPool(IEnumerable<ScenarioViewPoolObject> templates)
{
    private readonly Dictionary<WindowType, ScenarioViewPoolObject> _prefabs = templates.ToDictionary(t => t.Type);
    private readonly Dictionary<WindowType, List<ScenarioViewPoolObject>> _objects = [];

    /// <summary>The view that has been idle longest, or a new one.</summary>
    public ScenarioViewPoolObject Pop(WindowType type)
    {
        if (_objects.TryGetValue(type, out var idle) && idle.Count > 0)
        {
            var oldest = idle[0];
            idle.RemoveAt(0);
            return oldest;
        }

        if (!_prefabs.TryGetValue(type, out var template))
        {
            throw new InvalidOperationException($"You do not add prefab view {type}.");
        }

        var view = (ScenarioViewPoolObject)Activator.CreateInstance(template.GetType())!;
        view.OwnerPool = this;
        return view;
    }

    public void Push(ScenarioViewPoolObject value)
    {
        if (value.Canvas is { } canvas)
        {
            canvas.Visible = false;
        }

        value.OnPush();
        if (!_objects.TryGetValue(value.Type, out var idle))
        {
            _objects[value.Type] = idle = [];
        }

        if (!idle.Contains(value))
        {
            idle.Add(value);
        }
    }

    /// <summary>Takes a view out again for the controller that owns it, so that no other gets it.</summary>
    internal void Take(ScenarioViewPoolObject view)
    {
        if (_objects.TryGetValue(view.Type, out var idle))
        {
            idle.Remove(view);
        }
    }
}
