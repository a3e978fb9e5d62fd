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

    private static readonly ConditionalWeakTable<Model, LevelGeometry> Known = [];

    private LevelGeometry(IReadOnlyList<Chunk> chunks, LightField field)
    {
        Chunks = chunks;
        Field = field;
    }

    public IReadOnlyList<Chunk> Chunks { get; }

    public LightField Field { get; }

    public static LevelGeometry Of(PlacedModel placed, Func<Material, Texture?> textureOf) =>
        Known.GetValue(placed.Model, _ => Build(placed, textureOf));

    private static LevelGeometry Build(PlacedModel placed, Func<Material, Texture?> textureOf)
    {
        var builders = new Dictionary<(int X, int Y, int Z, int Layer), List<GeometryBuilder>>();
        var field = new LightFieldBuilder();
        foreach (var mesh in placed.Meshes.Where(m => m.IsFixed && !m.IsHidden))
        {
            var source = mesh.Owner == placed.Root ? Everywhere : mesh.Node.Index;
            var place = ToRoot(mesh, placed.Root);
            foreach (var part in mesh.Node.Mesh.SelectMany(MeshCutter.Cut))
            {
                field.Add(part, place);
                var center = Vector3.Transform(Middle(part.Positions), place) / CellSize;
                var key = ((int)MathF.Floor(center.X), (int)MathF.Floor(center.Y), (int)MathF.Floor(center.Z), mesh.Owner.Layer);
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

    public readonly record struct Chunk(Geometry Geometry, int Layer);
}
