using System.Numerics;
using Engine.Physics;

namespace Engine;

/// <summary>A thing in a scene: a name, a tag, a layer, a place among its parent and children, and its parts.</summary>
public sealed partial class SceneObject : IDestroyable
{
    private readonly List<Component> _parts = [];
    private readonly List<SceneObject> _children = [];
    private readonly List<Routine> _routines = [];
    private bool _active = true;

    internal SceneObject(Scene scene, string name, SceneObject? parent)
    {
        Scene = scene;
        Name = name;
        Parent = parent;
        (parent?._children ?? scene.RootList).Add(this);
        ActiveInScene = parent?.ActiveInScene ?? true;
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>The index of the object's layer in <see cref="Runtime.Layers"/>.</summary>
    public int Layer { get; set; }

    public Scene Scene { get; private set; }

    public Runtime Runtime => Scene.Runtime;

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Parts => _parts;

    /// <summary>It has, or had, a part that wants to hear in every step who is in a trigger. Most have none.</summary>
    internal bool HearsStays { get; private set; }

    /// <summary>True once the object was destroyed, for whoever still holds it.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>True when this object and all its parents are active.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>The object's own switch; its parents can still keep it inactive.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            RefreshActive();
        }
    }

    public SceneObject CreateChild(string name) => Scene.Create(name, this);

    public T Add<T>(T part)
        where T : Component
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        part.Attach(this);
        _parts.Add(part);
        HearsStays |= part is ITriggerStay;
        Scene.Admit(part);
        return part;
    }

    /// <summary>The first part of this very object that is a <typeparamref name="T"/>, a class or an interface.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var part in _parts)
        {
            if (part is T match)
            {
                return match;
            }
        }

        return null;
    }

    public T Require<T>()
        where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}");

    public T? GetInParents<T>()
        where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
        {
            if (o.Get<T>() is { } match)
            {
                return match;
            }
        }

        return null;
    }

    /// <summary>All matching parts of this object and of what is below it, inactive ones included.</summary>
    public IEnumerable<T> GetAllBelow<T>()
        where T : class
    {
        foreach (var part in _parts)
        {
            if (part is T match)
            {
                yield return match;
            }
        }

        foreach (var child in _children)
        {
            foreach (var match in child.GetAllBelow<T>())
            {
                yield return match;
            }
        }
    }

    /// <summary>Finds an object below this one by its name, at any depth.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in _children)
        {
            if ((child.Name == name ? child : child.Find(name)) is { } match)
            {
                return match;
            }
        }

        return null;
    }

    /// <summary>An object below this one that it can't do without; its absence is an error with its name.</summary>
    public SceneObject Require(string name) =>
        Find(name) ?? throw new InvalidOperationException($"'{Path}' has no object '{name}'");

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Parent is null ? $"{Scene.Name}/{Name}" : $"{Parent.Path}/{Name}";

    /// <summary>Sets the layer of this object and of everything below it.</summary>
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
        {
            child.SetLayerBelow(layer);
        }
    }

    /// <summary>Moves the object under another parent, or to the top of the scene. A destroyed one stays out of it.</summary>
    /// <exception cref="ObjectDisposedException">The parent was destroyed.</exception>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        if (IsDestroyed)
        {
            return;
        }

        ObjectDisposedException.ThrowIf(parent is { IsDestroyed: true }, parent!);
        for (var o = parent; o is not null; o = o.Parent)
        {
            if (o == this)
            {
                throw new ArgumentException($"'{Path}' can't become a child of itself", nameof(parent));
            }
        }

        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        (Parent?._children ?? Scene.RootList).Remove(this);
        Parent = parent;
        if (parent is not null && parent.Scene != Scene)
        {
            MoveTo(parent.Scene);
        }

        (parent?._children ?? Scene.RootList).Add(this);
        TouchPose();
        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            var above = parent?.WorldScale ?? Vector3.One;
            LocalScale = scale / above;
        }

        RefreshActive();
    }

    /// <inheritdoc cref="Component.Run"/>
    public Routine Run(Func<CancellationToken, Task> behaviour)
    {
        _routines.RemoveAll(static r => r.IsDone);
        var routine = Routine.Start(Runtime, behaviour, this);
        if (!routine.IsDone)
        {
            _routines.Add(routine);
        }

        return routine;
    }

    public void StopRoutines()
    {
        for (var i = _routines.Count - 1; i >= 0 && _routines.Count > 0; i--)
        {
            _routines[Math.Min(i, _routines.Count - 1)].Stop();
        }

        _routines.Clear();
    }

    /// <summary>Ends the object, its parts and its children at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        (Parent?._children ?? Scene.RootList).Remove(this);
        DestroyBelow();
    }

    internal void Forget(Component part) => _parts.Remove(part);

    private void DestroyBelow()
    {
        while (_children.Count > 0)
        {
            var child = _children[^1];
            _children.RemoveAt(_children.Count - 1);
            child.DestroyBelow();
        }

        IsDestroyed = true;
        StopRoutines();
        foreach (var part in _parts.ToArray())
        {
            part.TearDown();
        }

        ActiveInScene = false;
    }

    private void RefreshActive()
    {
        var active = _active && !IsDestroyed && (Parent?.ActiveInScene ?? true);
        if (active == ActiveInScene)
        {
            return;
        }

        ActiveInScene = active;
        if (!active)
        {
            StopRoutines();
        }

        for (var i = 0; i < _parts.Count; i++)
        {
            _parts[i].RefreshOn();
        }

        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].RefreshActive();
        }
    }

    private void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in _children)
        {
            child.MoveTo(scene);
        }
    }
}
