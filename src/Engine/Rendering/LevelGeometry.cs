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
    // About a piece of furniture, so that little is drawn of a room behind a small window.
    private static readonly Vector3 ChunkSize = new(1.25f, 1.1f, 1.25f);

    // Land that reaches far beyond a house is cut more roughly.
    private static readonly Vector3 LandSize = new(5);

    // A room is four chunks wide and high: two bits of the place on the curve for each axis.
    private const int RoomBits = 6;

    private const float LongestHouse = 28;

    // Square metres from which a triangle is worth being looked behind.
    private const float LargeArea = 0.08f;

    private const int Everywhere = -1;

    private static readonly ConditionalWeakTable<Model, Task<LevelGeometry>> Known = [];

    private LevelGeometry(IReadOnlyList<Geometry> pages, Chunk[] chunks, Room[] rooms, LightField field)
    {
        Pages = pages;
        Chunks = chunks;
        Rooms = rooms;
        Field = field;
    }

    /// <summary>What lies on the card. Neighbours lie side by side, so that those in view take few calls to draw.</summary>
    public IReadOnlyList<Geometry> Pages { get; }

    /// <summary>The pieces that are looked for one by one.</summary>
    public Chunk[] Chunks { get; }

    /// <summary>Neighbouring chunks, to be looked for together first.</summary>
    public Room[] Rooms { get; }

    public LightField Field { get; }

    /// <summary>Begins to build beside the frame loop, or takes what was built for the same model before.</summary>
    public static Task<LevelGeometry> Begin(Model model, Layers layers, Func<Material, Texture?> textureOf) =>
        Known.GetValue(model, m => Task.Run(() => Build(GroundOf(m, layers), textureOf)));

    /// <summary>Metres from which on a node's mesh is too small to be drawn.</summary>
    public static float ReachOf(ModelNode node) => node.Number("reach", float.MaxValue);

    /// <summary>What will stand fixed when the model is placed as a level.</summary>
    private static Ground[] GroundOf(Model model, Layers layers)
    {
        var found = new List<Ground>();
        var above = new (Matrix4x4 Place, bool Moves, bool IsRoot, int Layer)[model.Nodes.Count];
        foreach (var node in model.Nodes)
        {
            var (place, moves, isRoot, layer) = node.Parent < 0 ? (Matrix4x4.Identity, false, true, 0) : above[node.Parent];
            moves |= node.Flag("dynamic");
            if (node.StandsAlone)
            {
                (isRoot, layer) = (false, node.Text("layer") is { Length: > 0 } name ? layers[name] : 0);
            }

            place = node.ToParent * place;
            above[node.Index] = (place, moves, isRoot, layer);
            if (!moves && node.Mesh.Count > 0 && node.Skin is null && !node.Flag("hidden"))
            {
                found.Add(new Ground(node.Index, node.Mesh, place, isRoot ? Everywhere : node.Index, layer, ReachOf(node)));
            }
        }

        return [.. found];
    }

    private static LevelGeometry Build(Ground[] meshes, Func<Material, Texture?> textureOf)
    {
        var field = Task.Run(() => FieldOf(meshes));
        var cells = new Dictionary<(int Node, int Layer, float Reach, ulong Place), List<(MeshPart Part, Ground Ground)>>();
        foreach (var (ground, pieces) in meshes.AsParallel().AsOrdered().Select(g => (g, Cut(g))))
        {
            foreach (var (cell, part) in pieces)
            {
                var key = (ground.Node, ground.Layer, ground.Reach, AlongCurve(cell.X, cell.Y, cell.Z));
                if (!cells.TryGetValue(key, out var parts))
                {
                    cells.Add(key, parts = []);
                }

                parts.AddRange(MeshCutter.Halve(part).Select(p => (p, ground)));
            }
        }

        var (builders, rooms) = (new List<GeometryBuilder>(), new List<RoomKey>());
        builders.Add(new GeometryBuilder());
        foreach (var (key, parts) in cells.OrderBy(c => c.Key))
        {
            var room = new RoomKey(key.Node, key.Layer, key.Reach, key.Place >> RoomBits);
            rooms.Add(room);
            for (var i = 0; i < parts.Count; i++)
            {
                var (part, ground) = parts[i];
                if (!builders[^1].Add(part, ground.Place, ground.Source, rooms.Count - 1))
                {
                    // A piece lies on one page, so the rest of the cell is a piece of its own.
                    builders.Add(new GeometryBuilder());
                    if (i > 0)
                    {
                        rooms.Add(room);
                    }

                    builders[^1].Add(part, ground.Place, ground.Source, rooms.Count - 1);
                }
            }
        }

        var pages = builders.AsParallel().AsOrdered().Select(b => b.Build(textureOf, simplifies: false)).ToArray();
        var chunks = pages.AsParallel().AsOrdered().SelectMany((geometry, index) => geometry.Sections
            .GroupBy(s => s.Chunk).OrderBy(c => c.Key).Select(c => ChunkOf(geometry, index, [.. c]))).ToArray();
        return new LevelGeometry(pages, chunks, RoomsOf(pages, chunks, rooms), field.Result);
    }

    private static ((int X, int Y, int Z) Cell, MeshPart Part)[] Cut(Ground ground)
    {
        var size = LengthOf(ground.Mesh) > LongestHouse ? LandSize : ChunkSize;
        return [.. ground.Mesh.SelectMany(p => MeshCutter.Cut(p, ground.Place, size))];
    }

    private static LightField FieldOf(Ground[] meshes)
    {
        var field = new LightFieldBuilder();
        foreach (var ground in meshes)
        {
            foreach (var part in ground.Mesh)
            {
                field.Add(part, ground.Place);
            }
        }

        return field.Build();
    }

    /// <summary>The place of a cell on a curve that seldom leaves a neighbourhood before all of it was seen.</summary>
    private static ulong AlongCurve(int x, int y, int z)
    {
        var place = 0ul;
        for (var bit = 19; bit >= 0; bit--)
        {
            place = (place << 3) | (Bit(x, bit) << 2) | (Bit(z, bit) << 1) | Bit(y, bit);
        }

        return place;

        static ulong Bit(int value, int bit) => (((ulong)(value + (1 << 19))) >> bit) & 1;
    }

    private static Room[] RoomsOf(Geometry[] pages, Chunk[] chunks, List<RoomKey> keys)
    {
        var rooms = new List<Room>();
        for (var first = 0; first < chunks.Length;)
        {
            var end = first + 1;
            while (end < chunks.Length && keys[end] == keys[first])
            {
                end++;
            }

            var inside = chunks[first..end];
            rooms.Add(new Room(
                first,
                end,
                inside.Select(c => c.Low).Aggregate(Vector3.Min),
                inside.Select(c => c.High).Aggregate(Vector3.Max),
                keys[first].Layer,
                keys[first].Reach,
                [.. inside.SelectMany(c => LargeTriangles(pages[c.Page], c.Sections))]));
            first = end;
        }

        return [.. rooms];
    }

    private static Chunk ChunkOf(Geometry page, int index, Geometry.Section[] sections)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var section in sections)
        {
            foreach (var vertex in page.Indices.AsSpan(section.First, section.Count))
            {
                var position = page.Vertices[vertex].Position;
                (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
            }
        }

        return new Chunk(index, low, high, sections);
    }

    private static float LengthOf(IReadOnlyList<MeshPart> mesh)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var p in mesh.SelectMany(p => p.Positions))
        {
            (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        }

        return MathF.Max(high.X - low.X, high.Z - low.Z);
    }

    private static Vector3[] LargeTriangles(Geometry geometry, Geometry.Section[] sections)
    {
        var found = new List<Vector3>();
        foreach (var section in sections)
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
        int Node, IReadOnlyList<MeshPart> Mesh, Matrix4x4 Place, int Source, int Layer, float Reach);

    private readonly record struct RoomKey(int Node, int Layer, float Reach, ulong Place);

    /// <param name="Page">Where its triangles lie.</param>
    public readonly record struct Chunk(int Page, Vector3 Low, Vector3 High, Geometry.Section[] Sections);

    /// <param name="First">Its first chunk.</param>
    /// <param name="End">The first one after it.</param>
    /// <param name="Reach">Metres from which on it is too small to be drawn.</param>
    /// <param name="Large">Corners of triangles that are worth being looked behind.</param>
    public readonly record struct Room(
        int First, int End, Vector3 Low, Vector3 High, int Layer, float Reach, Vector3[] Large);
}
