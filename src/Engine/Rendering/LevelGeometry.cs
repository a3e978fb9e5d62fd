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
    // About a room, so that walls can hide one from the other.
    private static readonly Vector3 RoomSize = new(5, 3.3f, 5);

    // Land that reaches far beyond a house is cut more roughly.
    private static readonly Vector3 LandSize = new(20);
    private const float LongestHouse = 28;

    // Square metres from which a triangle is worth being looked behind.
    private const float LargeArea = 0.08f;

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
                m.Node.Index, m.Node.Mesh, ToRoot(m, placed.Root), m.Owner == placed.Root ? Everywhere : m.Node.Index, m.Owner.Layer)).ToArray();
            return Task.Run(() => Build(meshes, textureOf));
        });

    private static LevelGeometry Build(Ground[] meshes, Func<Material, Texture?> textureOf)
    {
        var builders = new Dictionary<(int Node, int X, int Y, int Z, int Layer), List<GeometryBuilder>>();
        var field = new LightFieldBuilder();
        foreach (var (node, mesh, place, source, layer) in meshes)
        {
            var size = LengthOf(mesh) > LongestHouse ? LandSize : RoomSize;
            foreach (var (cell, part) in mesh.SelectMany(p => MeshCutter.Cut(p, place, size))
                .SelectMany(c => MeshCutter.Halve(c.Part).Select(p => (c.Cell, p))))
            {
                field.Add(part, place);
                var key = (node, cell.X, cell.Y, cell.Z, layer);
                if (!builders.TryGetValue(key, out var pieces))
                {
                    builders.Add(key, pieces = []);
                }

                if (pieces.Count == 0 || !pieces[^1].Add(part, place, source))
                {
                    pieces.Add(new GeometryBuilder());
                    pieces[^1].Add(part, place, source);
                }
            }
        }

        var chunks = builders.AsParallel().AsOrdered()
            .SelectMany(b => b.Value.Select(g => g.Build(textureOf)).Select(g => new Chunk(g, b.Key.Layer, LargeTriangles(g))))
            .ToArray();
        return new LevelGeometry(chunks, field.Build());
    }

    private static Matrix4x4 ToRoot(PlacedMesh mesh, SceneObject root) =>
        mesh.Owner == root || !Matrix4x4.Invert(root.World, out var inverse)
            ? mesh.ToOwner
            : mesh.ToOwner * mesh.Owner.World * inverse;

    private static float LengthOf(IReadOnlyList<MeshPart> mesh)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var p in mesh.SelectMany(p => p.Positions))
        {
            (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        }

        return MathF.Max(high.X - low.X, high.Z - low.Z);
    }

    private static Vector3[] LargeTriangles(Geometry geometry)
    {
        var found = new List<Vector3>();
        foreach (var section in geometry.Sections)
        {
            // What an object can hide doesn't hide others for sure.
            if (section is not { Surface: Surface.Paint, Texture: null, Source: Everywhere })
            {
                continue;
            }

            for (var i = section.First; i < section.First + section.Count; i += 3)
            {
                var a = geometry.Vertices[geometry.Indices[i]].Position;
                var b = geometry.Vertices[geometry.Indices[i + 1]].Position;
                var c = geometry.Vertices[geometry.Indices[i + 2]].Position;
                if (Vector3.Cross(b - a, c - a).Length() > 2 * LargeArea)
                {
                    found.AddRange([a, b, c]);
                }
            }
        }

        return [.. found];
    }

    private readonly record struct Ground(
        int Node, IReadOnlyList<MeshPart> Mesh, Matrix4x4 Place, int Source, int Layer);

    public readonly record struct Chunk(Geometry Geometry, int Layer, Vector3[] Large);
}
