using System.Numerics;
using Engine;

namespace GoldenApples.Ui;

/// <param name="Create">Puts the thing together on a fresh object and returns its view.</param>
public sealed record ViewTemplate(string Name, Func<SceneObject, ViewPoolable> Create);

/// <summary>Things that a scene needs again and again. What is given back comes again, the one idle longest first.</summary>
public sealed class ViewPool : IDisposable
{
    private readonly Scene _scene;
    private readonly Dictionary<string, ViewTemplate> _templates;
    private readonly Dictionary<string, List<ViewPoolable>> _pushedObjects = [];
    private readonly List<ViewPoolable> _openObjects = [];
    private readonly SceneObject _root;
    private readonly CancellationTokenRegistration _sceneEnds;

    /// <exception cref="ArgumentException">Two templates have one name.</exception>
    public ViewPool(Scene scene, IEnumerable<ViewTemplate> templates)
    {
        _scene = scene;
        _templates = templates.ToDictionary(t => t.Name);
        _root = scene.Create(nameof(ViewPool));
        // Before the objects go, which the scene's services outlive, and after everyone has had a last look at them.
        _sceneEnds = scene.Lifetime.Register(Dispose);
    }

    public TView Pop<TView>(string name, SceneObject? parent = null)
        where TView : ViewPoolable => Pop<TView>(name, Vector3.Zero, Quaternion.Identity, parent);

    /// <param name="position">In the world, whatever the parent.</param>
    public TView Pop<TView>(string name, Vector3 position, Quaternion rotation, SceneObject? parent = null)
        where TView : ViewPoolable
    {
        parent = parent is { IsDestroyed: false } ? parent : _root;
        ViewPoolable view;
        if (_pushedObjects.TryGetValue(name, out var idle) && idle.Count > 0)
        {
            view = idle[0];
            idle.RemoveAt(0);
            view.Object.SetParent(parent, keepWorldPose: false);
        }
        else
        {
            view = Create(name, parent);
        }

        view.Object.Place(position, rotation);
        _openObjects.Add(view);
        view.OnPop();
        return (TView)view;
    }

    public void Push(ViewPoolable view)
    {
        if (!_openObjects.Remove(view))
        {
            return;
        }

        view.OnPush();
        view.Object.SetParent(_root, keepWorldPose: false);
        if (!_pushedObjects.TryGetValue(view.Name, out var idle))
        {
            _pushedObjects[view.Name] = idle = [];
        }

        idle.Add(view);
    }

    /// <summary>Lets everything that is out release what it attached itself to.</summary>
    public void Dispose()
    {
        _sceneEnds.Dispose();
        foreach (var view in _openObjects.Where(v => !v.IsDestroyed).ToArray())
        {
            view.OnPush();
        }

        _openObjects.Clear();
    }

    private ViewPoolable Create(string name, SceneObject parent)
    {
        if (!_templates.TryGetValue(name, out var template))
        {
            throw new KeyNotFoundException($"You have not added View: {name}");
        }

        var view = _scene.Assemble(() => template.Create(_scene.Create(name, parent)));
        (view.Name, view.OwnerPool) = (name, this);
        return view;
    }
}
