using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>
/// The fixed ground of a level, merged into few pieces that can be skipped when out of sight. The source of a section
/// is the index of the node whose object can hide it, or −1.
/// </summary>
internal sealed class LevelGeometry
{
    private const float CellSize = 24;
    private const int Everywhere = -1;

    private static readonly ConditionalWeakTable<Model, Task<LevelGeometry>> Known = [];

    private LevelGeometry(IReadOnlyList<Chunk> chunks, LightField field)
    {
        Chunks = chunks;
        Field = field;
    }

    public IReadOnlyList<Chunk> Chunks { get; }

    public LightField Field { get; }

    /// <summary>Begins to build beside the frame loop, or takes what was built for the same model before.</summary>
    public static Task<LevelGeometry> Begin(PlacedModel placed, Func<Material, Texture?> textureOf) =>
        Known.GetValue(placed.Model, _ =>
        {
            // Scene objects belong to the frame loop, so their places are read now.
            var meshes = placed.Meshes.Where(m => m.IsFixed && !m.IsHidden).Select(m => new Ground(
                m.Node.Mesh, ToRoot(m, placed.Root), m.Owner == placed.Root ? Everywhere : m.Node.Index, m.Owner.Layer)).ToArray();
            return Task.Run(() => Build(meshes, textureOf));
        });

    private static LevelGeometry Build(Ground[] meshes, Func<Material, Texture?> textureOf)
    {
        var builders = new Dictionary<(int X, int Y, int Z, int Layer), List<GeometryBuilder>>();
        var field = new LightFieldBuilder();
        foreach (var (mesh, place, source, layer) in meshes)
        {
            foreach (var part in mesh.SelectMany(p => MeshCutter.Cut(p, CellSize * 1.5f)))
            {
                field.Add(part, place);
                var center = Vector3.Transform(Middle(part.Positions), place) / CellSize;
                var key = ((int)MathF.Floor(center.X), (int)MathF.Floor(center.Y), (int)MathF.Floor(center.Z), layer);
                if (!builders.TryGetValue(key, out var cell))
                {
                    builders.Add(key, cell = []);
                }

                if (cell.Count == 0 || !cell[^1].Add(part, place, source))
                {
                    cell.Add(new GeometryBuilder());
                    cell[^1].Add(part, place, source);
                }
            }
        }

        var chunks = builders.AsParallel().AsOrdered()
            .SelectMany(b => b.Value.Select(g => new Chunk(g.Build(textureOf), b.Key.Layer)))
            .ToArray();
        return new LevelGeometry(chunks, field.Build());
    }

    private static Matrix4x4 ToRoot(PlacedMesh mesh, SceneObject root) =>
        mesh.Owner == root || !Matrix4x4.Invert(root.World, out var inverse)
            ? mesh.ToOwner
            : mesh.ToOwner * mesh.Owner.World * inverse;

    private static Vector3 Middle(Vector3[] positions)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var p in positions)
        {
            (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        }

        return (low + high) / 2;
    }

    private readonly record struct Ground(IReadOnlyList<MeshPart> Mesh, Matrix4x4 Place, int Source, int Layer);

    public readonly record struct Chunk(Geometry Geometry, int Layer);
}
