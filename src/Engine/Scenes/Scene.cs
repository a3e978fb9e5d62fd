namespace Engine;

/// <summary>A loaded scene: its objects, and a lifetime that everything started for it can share.</summary>
public sealed class Scene
{
    private readonly CancellationTokenSource _lifetime = new();
    private readonly List<Component> _new = [];
    private int _assembling;

    internal Scene(Runtime runtime, string name)
    {
        Runtime = runtime;
        Name = name;
    }

    /// <summary>Raised before the scene's objects are destroyed.</summary>
    public event Action? Unloading;

    public string Name { get; }

    public Runtime Runtime { get; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    public bool IsUnloaded { get; private set; }

    /// <summary>Cancelled when the scene is unloaded.</summary>
    public CancellationToken Lifetime => _lifetime.Token;

    /// <summary>Gives a new part its collaborators, before the part's creation callback.</summary>
    public Action<Component>? Inject { get; set; }

    internal List<SceneObject> RootList { get; } = [];

    public SceneObject Create(string name, SceneObject? parent = null)
    {
        ObjectDisposedException.ThrowIf(IsUnloaded, this);
        return new SceneObject(this, name, parent);
    }

    /// <summary>
    /// Puts objects together as one: every part added meanwhile is injected, created and enabled only when all of them
    /// are there. Nested calls belong to the outermost. If that one fails, none of them comes alive.
    /// </summary>
    public void Assemble(Action build)
    {
        _assembling++;
        try
        {
            build();
        }
        catch
        {
            if (_assembling == 1)
            {
                _new.Clear();
            }

            throw;
        }
        finally
        {
            _assembling--;
        }

        if (_assembling == 0)
        {
            BringUp();
        }
    }

    /// <inheritdoc cref="Assemble(Action)"/>
    public T Assemble<T>(Func<T> build)
    {
        T? made = default;
        Assemble(() => { made = build(); });
        return made!;
    }

    /// <summary>Runs behaviour that ends with the scene.</summary>
    public Routine Run(Func<CancellationToken, Task> behaviour) => Routine.Start(Runtime, behaviour, this, Lifetime);

    /// <summary>All matching parts of the scene, inactive ones included, in the order of the tree.</summary>
    public IEnumerable<T> OfType<T>()
        where T : class
    {
        foreach (var root in RootList)
        {
            foreach (var match in root.GetAllBelow<T>())
            {
                yield return match;
            }
        }
    }

    public SceneObject? Find(string name)
    {
        foreach (var root in RootList)
        {
            if (root.Name == name)
            {
                return root;
            }

            if (root.Find(name) is { } match)
            {
                return match;
            }
        }

        return null;
    }

    /// <summary>An object that the scene can't do without; its absence is an error with its name.</summary>
    public SceneObject Require(string name) =>
        Find(name) ?? throw new InvalidOperationException($"The scene '{Name}' has no object '{name}'");

    internal void Admit(Component part)
    {
        _new.Add(part);
        if (_assembling == 0)
        {
            BringUp();
        }
    }

    internal void Unload()
    {
        if (IsUnloaded)
        {
            return;
        }

        Unloading?.Invoke();
        _lifetime.Cancel();
        while (RootList.Count > 0)
        {
            RootList[^1].Destroy();
        }

        IsUnloaded = true;
    }

    private void BringUp()
    {
        if (_new.Count == 0)
        {
            return;
        }

        var parts = _new.ToArray();
        _new.Clear();
        if (Inject is not null)
        {
            foreach (var part in parts)
            {
                part.Equip(Inject);
            }
        }

        foreach (var part in parts)
        {
            part.Create();
        }

        foreach (var part in parts)
        {
            part.RefreshOn();
        }
    }
}
