using System.Numerics;

namespace Engine.Models;

/// <summary>A system that gives placed models their part, such as pictures or colliders.</summary>
public interface IModelUser
{
    /// <summary>Called once for every model, while its objects are still being assembled.</summary>
    void Use(PlacedModel placed);
}

/// <param name="Owner">The object that the mesh belongs to and moves with.</param>
/// <param name="ToOwner">From the mesh's space to its owner's.</param>
/// <param name="IsFixed">Never moves, so it may be merged with its neighbours.</param>
public sealed record PlacedMesh(ModelNode Node, SceneObject Owner, Matrix4x4 ToOwner, bool IsFixed)
{
    /// <summary>There to be touched, not to be seen.</summary>
    public bool IsHidden => Node.Flag("hidden");
}

/// <summary>A model that became part of a scene.</summary>
public sealed class PlacedModel
{
    private readonly Dictionary<string, SceneObject> _byName = [];

    internal PlacedModel(Model model, SceneObject root)
    {
        Model = model;
        Root = root;
    }

    public Model Model { get; }

    public SceneObject Root { get; }

    public IReadOnlyList<PlacedMesh> Meshes => MeshList;

    /// <summary>The nodes with objects of their own: markers, zones, moving things and all that has a tag or a layer.</summary>
    public IReadOnlyList<(ModelNode Node, SceneObject Object)> Objects => ObjectList;

    internal List<PlacedMesh> MeshList { get; } = [];

    internal List<(ModelNode Node, SceneObject Object)> ObjectList { get; } = [];

    public SceneObject? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>An object that the model must have; its absence is an error with its name.</summary>
    public SceneObject Require(string name) =>
        Find(name) ?? throw new InvalidOperationException($"'{Model.Path}' has no object '{name}'");

    internal void Add(ModelNode node, SceneObject made)
    {
        ObjectList.Add((node, made));
        _byName.TryAdd(node.Name, made);
    }
}
