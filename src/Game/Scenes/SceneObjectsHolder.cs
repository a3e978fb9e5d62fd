using Engine;

namespace GoldenApples.Scenes;

/// <summary>Lists objects of a scene by name for those who are written outside it, such as quests of missions.</summary>
public sealed class SceneObjectsMono : Component
{
    private readonly List<(Type Type, string Name, object Reference)> _items = [];

    internal IEnumerable<(Type Type, string Name, object Reference)> Items => _items;

    /// <summary>Names are unique within a type, over all scenes that are loaded together.</summary>
    public SceneObjectsMono List<T>(string name, T reference)
        where T : class
    {
        _items.Add((typeof(T), name, reference));
        return this;
    }
}

/// <summary>Finds objects by type and name: first those that were listed, then whatever the scene has by that name.</summary>
public sealed class SceneObjectsHolder
{
    private readonly Dictionary<(Type, string), object> _sceneObjects = [];
    private readonly Scene _scene;

    public SceneObjectsHolder(IEnumerable<SceneObjectsMono> sceneObjectsMonoList, Scene scene)
    {
        _scene = scene;
        foreach (var (type, name, reference) in sceneObjectsMonoList.SelectMany(list => list.Items))
        {
            if (!_sceneObjects.TryAdd((type, name), reference))
            {
                throw new ArgumentException($"There are two objects \"{name}\" of type \"{type.Name}\"");
            }
        }
    }

    public T? GetObject<T>(string objectName)
        where T : class
    {
        if (_sceneObjects.TryGetValue((typeof(T), objectName), out var found))
        {
            return (T)found;
        }

        var thing = _scene.Find(objectName);
        if ((thing as T ?? thing?.Get<T>()) is { } part)
        {
            return part;
        }

        _scene.Runtime.Log.Error($"Couldnot find object \"{objectName}\" for type \"{typeof(T).Name}\"");
        return null;
    }
}

/// <summary>Hides listed objects for as long as it is on.</summary>
public sealed class SceneObjectDeactivatorMono(params IReadOnlyList<string> objectsToDeactivate) : Component
{
    private SceneObjectsHolder _sceneObjectsHolder = null!;

    protected override void OnEnable() => SetActive(false);

    protected override void OnDisable() => SetActive(true);

    [Composition.Inject]
    private void Construct(SceneObjectsHolder sceneObjectsHolder) => _sceneObjectsHolder = sceneObjectsHolder;

    private void SetActive(bool active)
    {
        foreach (var name in objectsToDeactivate)
        {
            if (_sceneObjectsHolder.GetObject<SceneObject>(name) is { IsDestroyed: false } found)
            {
                found.Active = active;
            }
        }
    }
}
