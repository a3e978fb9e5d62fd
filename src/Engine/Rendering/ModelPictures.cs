/*
 * Connects placed models with the components that draw them. Show adds a LevelView for the fixed
 * ground, lamps and cameras for nodes that ask for them, and MeshViews for what can move, whose
 * geometry is built on first use. PrepareLevel does the slow loading for a level ahead of time.
 * Geometry and textures are shared through two weak tables, so that they don't keep a model or its
 * picture data alive.
 */
using System.Runtime.CompilerServices;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Makes placed models visible.</summary>
public static class ModelPictures
{
    /// <summary>
    /// For each model the finished geometries, by the index of the first node in their group.
    /// </summary>
    private static readonly ConditionalWeakTable<Model, Dictionary<int, Geometry>> Known = [];
    /// <summary>
    /// Keyed by the array itself, not its content, so materials that hold the same array share a
    /// texture.
    /// </summary>
    private static readonly ConditionalWeakTable<byte[], Texture> Textures = [];

    /// <summary>Reads a level and, where there is a window, makes it ready to be seen. Works beside the frame loop.</summary>
    public static void PrepareLevel(this Runtime runtime, string path, Atmosphere atmosphere)
    {
        var model = runtime.LoadModel(path, "a level");
        if (!runtime.Single<Stage>().IsSeen)
        {
            return;
        }

        // Started before the light map is loaded, so that both can go on at once.
        var building = LevelGeometry.Begin(model, runtime.Layers, For(runtime, model));
        var light = LevelView.LightPath(model, atmosphere.LightSet);
        if (runtime.Assets.Exists(light))
        {
            _ = Texture.Load(runtime, light, $"'{path}'").Pixels;
        }

        // Returns once the geometry is done, and passes on a failure of its task.
        building.Wait();
    }

    /// <summary>Gives a placed model its views: one for the fixed ground, one for each object that can move.</summary>
    internal static void Show(PlacedModel placed)
    {
        if (placed.Meshes.Any(m => m.IsFixed && !m.IsHidden))
        {
            placed.Root.Add(new LevelView(placed));
        }

        foreach (var (node, target) in placed.Objects)
        {
            // The mere presence of the property counts, whatever its value; a node may be both
            // lamp and camera.
            if (node.Properties.ContainsKey("lamp"))
            {
                target.Add(ReadLamp(node));
            }

            if (node.Properties.ContainsKey("lens"))
            {
                target.Add(new Camera { Enabled = false, FieldOfView = node.Number("lens") });
            }
        }

        var textures = For(placed.Root.Runtime, placed.Model);
        var known = Known.GetOrCreateValue(placed.Model);
        // What one object shows is one view, but every skin has bones of its own.
        foreach (var group in placed.Meshes.Where(m => !m.IsFixed && !m.IsHidden).GroupBy(m => (m.Owner, m.Node.Skin)))
        {
            // Copied because the view builds later. The first mesh speaks for the group: name,
            // shadow and reach of the others are ignored.
            var meshes = group.ToArray();
            group.Key.Owner.Add(new MeshView(() => Build(known, meshes, textures))
            {
                Name = meshes[0].Node.Name,
                ThrowsShadow = meshes[0].Node.Text("shadow") != "0",
                Reach = LevelGeometry.ReachOf(meshes[0].Node),
                Skin = group.Key.Skin,
                Skeleton = group.Key.Skin is null ? null : placed.Root.Get<Animation.Skeleton>(),
            });
        }
    }

    /// <summary>
    /// Gives null for a material without a picture. Name and path serve messages, and are those of
    /// whoever asked first.
    /// </summary>
    internal static Func<Material, Texture?> For(Runtime runtime, Model model) => material =>
        material.Texture is not { } file
            ? null
            : Textures.GetValue(file, f => Texture.FromFile(f, runtime.Log, material.Name, $"'{model.Path}'", repeat: true));

    private static Geometry Build(Dictionary<int, Geometry> known, PlacedMesh[] meshes, Func<Material, Texture?> textureOf)
    {
        // Only the first node's index is compared, so a model's meshes must be grouped alike
        // wherever it is placed. Corners are stored relative to the owner, which lets several
        // placements share them.
        if (!known.TryGetValue(meshes[0].Node.Index, out var geometry))
        {
            var builder = new GeometryBuilder();
            foreach (var mesh in meshes)
            {
                foreach (var part in mesh.Node.Mesh)
                {
                    builder.Add(part, mesh.ToOwner);
                }
            }

            known[meshes[0].Node.Index] = geometry = builder.Build(textureOf);
        }

        return geometry;
    }

    /// <summary>
    /// Without "spot" a lamp shines all around, as 360 degrees skips the cone in MovingLight. A
    /// "when" other than day or night becomes null, which lets it burn at any hour.
    /// </summary>
    private static Lamp ReadLamp(ModelNode node) => new()
    {
        Color = node.Text("color") is { Length: > 0 } color ? Color.Hex(color) : Color.White,
        Intensity = node.Number("intensity", 1),
        Range = node.Number("range", 6),
        Angle = node.Text("lamp") == "spot" ? node.Number("angle", 80) : 360,
        When = node.Text("when") is "day" or "night" ? node.Text("when") : null,
    };
}
