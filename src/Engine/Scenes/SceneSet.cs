namespace Engine;

/// <summary>How a scene is made: heavy reading first, beside the running game, then its objects.</summary>
public abstract class SceneSetup
{
    /// <summary>Reads what the scene needs. May run beside the frame loop, so it touches no scene.</summary>
    public virtual void Prepare(Runtime runtime, Action<float> progress)
    {
    }

    /// <summary>Fills the scene. Its objects come alive together when this returns.</summary>
    public abstract void Build(Scene scene);
}

/// <summary>A scene on its way. It waits ready at a progress of 0.9 until it may become active.</summary>
public sealed class SceneLoad
{
    private readonly TaskCompletionSource<Scene> _done = new();

    internal SceneLoad(string name, bool additive, SceneSetup setup)
    {
        Name = name;
        Additive = additive;
        Setup = setup;
    }

    public string Name { get; }

    public bool Additive { get; }

    public bool AllowActivation { get; set; } = true;

    public float Progress { get; internal set; }

    public bool IsReady => Reading is { IsCompleted: true };

    public bool IsDone => _done.Task.IsCompleted;

    /// <summary>The loaded scene, or the reason why there is none.</summary>
    public Task<Scene> Done => _done.Task;

    internal SceneSetup Setup { get; }

    internal Task? Reading { get; set; }

    internal void Succeed(Scene scene)
    {
        Progress = 1;
        _done.SetResult(scene);
    }

    internal void Fail(Exception error) => _done.SetException(error);
}

/// <summary>The scenes of the game by name, and those loaded now.</summary>
public sealed class SceneSet
{
    private readonly Runtime _runtime;
    private readonly Dictionary<string, Func<SceneSetup>> _known = [];
    private readonly List<Scene> _loaded = [];
    private readonly List<SceneLoad> _loads = [];

    internal SceneSet(Runtime runtime)
    {
        _runtime = runtime;
        Kept = new Scene(runtime, "Kept");
    }

    public event Action<Scene>? Loaded;

    /// <summary>Raised before the scene's objects are destroyed.</summary>
    public event Action<Scene>? Unloading;

    /// <summary>Holds objects that outlive scene changes.</summary>
    public Scene Kept { get; }

    public IReadOnlyList<Scene> All => _loaded;

    /// <summary>Another scene takes the place of what is there as soon as it is read: nothing holds it back.</summary>
    public bool IsLeaving
    {
        get
        {
            foreach (var load in _loads)
            {
                if (load is { Additive: false, AllowActivation: true })
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>A scene is on its way, and something else is shown until it is there.</summary>
    public bool IsLoading => _loads.Count > 0;

    /// <summary>The scene loaded last by itself, or set by hand.</summary>
    public Scene? Active { get; set; }

    public void Register(string name, Func<SceneSetup> setup)
    {
        if (!_known.TryAdd(name, setup))
        {
            throw new ArgumentException($"There is a scene '{name}' already", nameof(name));
        }
    }

    /// <summary>Puts another scene in the place of a known one.</summary>
    public void Replace(string name, Func<SceneSetup> setup)
    {
        _known.Remove(name);
        Register(name, setup);
    }

    public bool Has(string name) => _known.ContainsKey(name);

    /// <summary>
    /// Begins to load a scene. Without <paramref name="additive"/> it takes the place of all others, also of those still on
    /// their way: they are forgotten, and never arrive.
    /// </summary>
    public SceneLoad Load(string name, bool additive = false, bool allowActivation = true)
    {
        if (!_known.TryGetValue(name, out var make))
        {
            throw new ArgumentException($"There is no scene '{name}'", nameof(name));
        }

        if (!additive)
        {
            _loads.Clear();
        }

        var load = new SceneLoad(name, additive, make()) { AllowActivation = allowActivation };
        load.Reading = _runtime.Options.LoadInBackground ? Task.Run(Read) : RunNow(Read);
        _loads.Add(load);
        return load;

        void Read() => load.Setup.Prepare(_runtime, p => load.Progress = Math.Clamp(p, 0, 1) * 0.9f);
    }

    public void Unload(Scene scene)
    {
        if (_loaded.Remove(scene))
        {
            Unloading?.Invoke(scene);
            scene.Unload();
            if (Active == scene)
            {
                Active = _loaded.LastOrDefault();
            }
        }
    }

    /// <summary>Leaves nothing but what is kept, and forgets scenes on their way.</summary>
    public void UnloadAll()
    {
        _loads.Clear();
        while (_loaded.Count > 0)
        {
            Unload(_loaded[^1]);
        }
    }

    internal void Update()
    {
        for (var i = 0; i < _loads.Count; i++)
        {
            var load = _loads[i];
            if (!load.IsReady)
            {
                // Loads become active in the order in which they were asked for.
                return;
            }

            if (load.Reading!.IsFaulted)
            {
                _loads.RemoveAt(i--);
                var error = load.Reading.Exception!.GetBaseException();
                _runtime.Log.Exception(error, load);
                load.Fail(error);
                continue;
            }

            load.Progress = 0.9f;
            if (!load.AllowActivation)
            {
                return;
            }

            _loads.RemoveAt(i--);
            Activate(load);
        }
    }

    private static Task RunNow(Action read)
    {
        try
        {
            read();
            return Task.CompletedTask;
        }
        catch (Exception error)
        {
            return Task.FromException(error);
        }
    }

    private void Activate(SceneLoad load)
    {
        if (!load.Additive)
        {
            foreach (var old in _loaded.ToArray())
            {
                Unload(old);
            }
        }

        var scene = new Scene(_runtime, load.Name);
        _loaded.Add(scene);
        if (!load.Additive || Active is null)
        {
            Active = scene;
        }

        try
        {
            scene.Assemble(() => load.Setup.Build(scene));
        }
        catch (Exception error)
        {
            _runtime.Log.Exception(error, load);
            Unload(scene);
            load.Fail(error);
            return;
        }

        _runtime.Log.Info($"Enter {scene.Name}");
        Loaded?.Invoke(scene);
        load.Succeed(scene);
    }
}
