using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Engine.Models;

/// <summary>Puts models into scenes, the same in a window and without one.</summary>
public static class ModelPlacing
{
    /// <summary>Places the ground a scene stands on. Only what its author marked as dynamic will ever move.</summary>
    public static PlacedModel PlaceLevel(this Scene scene, string path) =>
        Place(scene, path, () => scene.Create(Path.GetFileNameWithoutExtension(path)), isFixed: true);

    /// <summary>Places a thing that may move as a whole. Its name is the file's unless given.</summary>
    public static PlacedModel PlaceModel(this Scene scene, string path, SceneObject? parent = null, string? name = null) =>
        Place(scene, path, () => scene.Create(name ?? Path.GetFileNameWithoutExtension(path), parent), isFixed: false);

    /// <summary>Makes an empty object what the model is.</summary>
    public static PlacedModel PlaceModel(this SceneObject thing, string path) => Place(thing.Scene, path, () => thing, isFixed: false);

    private static PlacedModel Place(Scene scene, string path, Func<SceneObject> makeRoot, bool isFixed)
    {
        var model = scene.Runtime.LoadModel(path, $"the scene '{scene.Name}'");
        return scene.Assemble(() =>
        {
            var root = makeRoot();
            var placed = new PlacedModel(model, root);
            new Placer(placed, isFixed).PlaceAll();
            ModelPictures.Show(placed);
            foreach (var module in scene.Runtime.Modules)
            {
                (module as IModelUser)?.Use(placed);
            }

            return placed;
        });
    }

    private sealed class Placer(PlacedModel placed, bool isFixed)
    {
        private readonly IReadOnlyList<ModelNode> _nodes = placed.Model.Nodes;

        // For every node the object it belongs to, its place there, and whether it can ever move.
        private readonly (SceneObject Owner, Matrix4x4 ToOwner, bool Fixed)[] _homes =
            new (SceneObject, Matrix4x4, bool)[placed.Model.Nodes.Count];

        private Skeleton? _skeleton;

        public void PlaceAll()
        {
            if (_nodes.Any(n => n.Skin is not null))
            {
                _skeleton = placed.Root.Add(new Skeleton(placed.Model));
            }

            var onlyRoot = !isFixed && _nodes.Count(n => n.Parent < 0) == 1;
            foreach (var node in _nodes)
            {
                _homes[node.Index] = FindHome(node, onlyRoot && node.Parent < 0);
                if (node.Mesh.Count > 0)
                {
                    var home = _homes[node.Index];
                    // The bones alone say where a skinned mesh is. Pieces beside the first one can be found, and come and go.
                    placed.MeshList.Add(node.Skin is null
                        ? new PlacedMesh(node, home.Owner, home.ToOwner, home.Fixed)
                        : new PlacedMesh(node, placed.MeshList.Count == 0 ? placed.Root : placed.Root.CreateChild(node.Name), Matrix4x4.Identity, false));
                }
            }
        }

        private (SceneObject Owner, Matrix4x4 ToOwner, bool Fixed) FindHome(ModelNode node, bool isRoot)
        {
            var above = node.Parent < 0 ? (placed.Root, Matrix4x4.Identity, isFixed) : _homes[node.Parent];
            if (_skeleton is not null && _skeleton.BoneOf(node) >= 0)
            {
                return above;
            }

            if (_skeleton is not null && node.Parent >= 0 && _skeleton.BoneOf(_nodes[node.Parent]) >= 0 && node.Skin is null)
            {
                above = (_skeleton.Socket(_nodes[node.Parent].Name), Matrix4x4.Identity, false);
            }

            var local = node.ToParent * above.Item2;
            if (isRoot)
            {
                Label(placed.Root, node);
                placed.Add(node, placed.Root);
                return (placed.Root, local, isFixed);
            }

            if (!node.StandsAlone)
            {
                return above with { Item2 = local };
            }

            var made = above.Item1.CreateChild(node.Name);
            if (Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
            {
                (made.LocalPosition, made.LocalRotation, made.LocalScale) = (position, rotation, scale);
            }

            Label(made, node);
            placed.Add(node, made);
            return (made, Matrix4x4.Identity, above.Item3 && !node.Flag("dynamic"));
        }

        private void Label(SceneObject target, ModelNode node)
        {
            target.Tag = node.Text("tag");
            if (node.Text("layer") is { Length: > 0 } layer)
            {
                target.Layer = placed.Root.Runtime.Layers[layer];
            }
        }
    }
}
