namespace Engine;

/// <summary>Called at the fixed rate of the simulation, before the physics of that step.</summary>
public interface IStep
{
    void Step(float seconds);
}

/// <summary>Called once a frame with the game time that passed; zero while paused.</summary>
public interface IFrame
{
    void Frame(float seconds);
}

/// <summary>Called once a frame after every <see cref="IFrame"/> and after animation.</summary>
public interface ILateFrame
{
    void LateFrame(float seconds);
}

/// <summary>Something that can end before whoever holds it.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

/// <summary>
/// A part of a scene object. The order of its life: constructed, injected, created, enabled, started on the first
/// active step or frame, then its steps and frames, disabled, destroyed. Objects that are assembled together pass each
/// stage together, so <see cref="OnCreate"/> already finds its injected neighbours.
/// </summary>
public abstract class Component : IDestroyable
{
    private SceneObject? _object;
    private bool _enabled = true;
    private bool _started;
    private bool _isEquipped = true;

    /// <summary>The object this part belongs to; an error before it was added to one.</summary>
    public SceneObject Object =>
        _object ?? throw new InvalidOperationException($"{GetType().Name} belongs to no scene object yet");

    public Scene Scene => Object.Scene;

    public Runtime Runtime => Object.Scene.Runtime;

    /// <summary>True once the part or its object was destroyed, for whoever still holds it.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>True while the part is enabled and its object active: it gets steps and frames.</summary>
    public bool IsOn { get; private set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            RefreshOn();
        }
    }

    internal bool IsCreated { get; private set; }

    protected virtual void OnCreate()
    {
    }

    protected virtual void OnEnable()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnDisable()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>
    /// Runs straight-line behaviour over time. It is cancelled when the object is deactivated or destroyed, and does
    /// not begin anew when the object is activated again.
    /// </summary>
    protected Routine Run(Func<CancellationToken, Task> behaviour) => Object.Run(behaviour);

    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        TearDown();
        _object?.Forget(this);
    }

    internal void Attach(SceneObject owner) => _object = owner;

    internal void Equip(Action<Component> inject) =>
        _isEquipped = Runtime.Guard((Part: this, inject), static p => p.inject(p.Part), this);

    internal void Create()
    {
        if (IsDestroyed)
        {
            return;
        }

        // What didn't come to life would only fail again in every frame.
        IsCreated = _isEquipped && Runtime.Guard(this, static c => c.OnCreate());
    }

    internal void Start()
    {
        if (_started || !IsOn)
        {
            return;
        }

        _started = true;
        Runtime.Guard(this, static c => c.OnStart());
    }

    internal void RefreshOn()
    {
        var on = IsCreated && !IsDestroyed && _enabled && _object is { ActiveInScene: true };
        if (on == IsOn)
        {
            return;
        }

        IsOn = on;
        if (on)
        {
            Runtime.Loop.Add(this, _started);
            Runtime.Guard(this, static c => c.OnEnable());
        }
        else
        {
            Runtime.Loop.Remove(this);
            Runtime.Guard(this, static c => c.OnDisable());
        }
    }

    internal void TearDown()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        RefreshOn();
        if (IsCreated)
        {
            Runtime.Guard(this, static c => c.OnDestroy());
        }
    }
}
