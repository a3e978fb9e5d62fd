/*
 * Collects mesh parts with their places and merges them into one vertex array and one array of
 * short indices. Add only counts vertices and remembers the part; Build sorts the parts, and for
 * each one Pack writes the placed vertices while the local Join writes the shifted indices and
 * extends or opens a section, a run of triangles drawn alike. Pack and Join share a running vertex
 * position, so it moves on only after both are done with a part. A second, lighter run of indices
 * follows the full one when a part brings lighter triangles.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Joins mesh parts into one <see cref="Geometry"/>. Needs no graphics card.</summary>
internal sealed class GeometryBuilder
{
    /// <summary>As many vertices as the card's short indices can count.</summary>
    public const int MostVertices = ushort.MaxValue;

    // Coarse triangles are about this part of the whole's size.
    private const int CoarseParts = 36;

    private readonly List<(MeshPart Part, Matrix4x4 Place, int Source, int Chunk)> _parts = [];

    public int VertexCount { get; private set; }

    /// <summary>
    /// The material's name picks the surface by the exact name of an enum member; names that don't
    /// parse become Paint.
    /// </summary>
    public static Surface SurfaceOf(Material material) =>
        Enum.TryParse<Surface>(material.Name, out var surface) ? surface : Surface.Paint;

    /// <summary>False if there is no room left.</summary>
    public bool Add(MeshPart part, in Matrix4x4 place, int source = 0, int chunk = 0)
    {
        // Refusing leaves the builder unchanged, so the caller can put the same part into a new
        // one. With 65,000 vertices held, a part of 600 is refused. The highest index stays at
        // 65,534, so the casts to ushort in Join can't wrap.
        if (VertexCount + part.Positions.Length > MostVertices)
        {
            return false;
        }

        VertexCount += part.Positions.Length;
        _parts.Add((part, place, source, chunk));
        return true;
    }

    /// <param name="simplifies">Adds simpler triangles for shadows and from afar.</param>
    public Geometry Build(Func<Material, Texture?> textureOf, bool simplifies = true)
    {
        // Join merges only with the section before it, so parts that can share one must come next
        // to each other. Within a surface, untextured parts go first; the index keeps the order of
        // adding among equals.
        var ordered = _parts
            .Select((p, i) => (p.Part, p.Place, p.Source, p.Chunk, Surface: SurfaceOf(p.Part.Material), Index: i))
            .OrderBy(p => p.Surface).ThenBy(p => p.Part.Material.Texture is null ? 0 : 1)
            .ThenBy(p => p.Chunk).ThenBy(p => p.Source).ThenBy(p => p.Index);
        var vertices = new Geometry.Vertex[VertexCount];
        var hasLighter = _parts.Exists(p => p.Part.LighterIndices.Length > 0);
        // Once one part has lighter triangles, the parts without them repeat their full ones, so
        // that the lighter run is whole too. Parts of 300 and 60 indices, the first with 90
        // lighter ones, need 360 + 150 = 510, and the lighter run starts at 360.
        var indices = new ushort[_parts.Sum(p => p.Part.Indices.Length + (hasLighter ? Fewer(p.Part).Length : 0))];
        var (sections, lighter) = (new List<Geometry.Section>(), new List<Geometry.Section>());
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (vertexAt, indexAt, lighterAt) = (0, 0, _parts.Sum(p => p.Part.Indices.Length));
        foreach (var (part, place, source, chunk, surface, _) in ordered)
        {
            Pack(part, place, vertices.AsSpan(vertexAt, part.Positions.Length), ref low, ref high);
            // First and Count stay 0 here, because Join sets them from where the triangles land.
            var section = new Geometry.Section(surface, textureOf(part.Material), part.Material.DoubleSided, 0, 0, source, chunk);
            // A mirroring place turns triangles inside out.
            var mirrored = place.GetDeterminant() < 0;
            indexAt += Join(sections, section, part.Indices, indexAt, mirrored);
            if (hasLighter)
            {
                lighterAt += Join(lighter, section, Fewer(part), lighterAt, mirrored);
            }

            // Both calls of Join read this as the part's first vertex, so it mustn't move earlier.
            vertexAt += part.Positions.Length;
        }

        var plain = hasLighter ? lighter : sections;
        // The index array goes by reference and may be replaced, so this has to run before the
        // geometry takes it.
        var coarse = simplifies ? CoarseMesh.Add(vertices, ref indices, plain, (high - low).Length() / CoarseParts) : [.. sections];
        return new Geometry
        {
            Vertices = vertices,
            Indices = indices,
            Sections = [.. sections],
            Lighter = [.. plain],
            Coarse = coarse,
            Low = VertexCount > 0 ? low : default,
            High = VertexCount > 0 ? high : default,
        };

        static int[] Fewer(MeshPart part) => part.LighterIndices.Length > 0 ? part.LighterIndices : part.Indices;

        int Join(List<Geometry.Section> into, Geometry.Section section, int[] triangles, int at, bool mirrored)
        {
            for (var i = 0; i < triangles.Length; i += 3)
            {
                indices[at + i] = (ushort)(vertexAt + triangles[i]);
                // Swapping the last two corners turns a mirrored triangle back: with the part's
                // vertices starting at 100, corners 0, 1, 2 become 100, 102, 101.
                indices[at + i + 1] = (ushort)(vertexAt + triangles[i + (mirrored ? 2 : 1)]);
                indices[at + i + 2] = (ushort)(vertexAt + triangles[i + (mirrored ? 1 : 2)]);
            }

            // Borrowing the last section's First and Count leaves the remaining values to decide
            // equality. The ranges touch, as each list is filled without gaps, so a run of 300
            // followed by a matching part of 60 becomes one of 360.
            if (into.Count > 0 && into[^1] is var last && section with { First = last.First, Count = last.Count } == last)
            {
                into[^1] = last with { Count = last.Count + triangles.Length };
            }
            else
            {
                into.Add(section with { First = at, Count = triangles.Length });
            }

            return triangles.Length;
        }
    }

    /// <summary>
    /// Widens low and high across calls, so they end up around all parts. A place that can't be
    /// inverted turns the normals itself.
    /// </summary>
    private static void Pack(MeshPart part, in Matrix4x4 place, Span<Geometry.Vertex> to, ref Vector3 low, ref Vector3 high)
    {
        var tint = part.Material.Color;
        // Normals need the inverse's transpose under uneven scales.
        var turn = Matrix4x4.Invert(place, out var inverse) ? Matrix4x4.Transpose(inverse) : place;
        turn.Translation = Vector3.Zero;
        for (var i = 0; i < to.Length; i++)
        {
            var position = Vector3.Transform(part.Positions[i], place);
            (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
            // Parts without vertex colours count as white, which leaves just the material's tint.
            var color = (part.Colors.Length > 0 ? part.Colors[i] : Vector4.One) * tint;
            to[i] = new Geometry.Vertex
            {
                Position = position,
                Normal = PackNormal(Vector3.TransformNormal(part.Normals[i], turn)),
                Color = PackColor(color),
                Uv = part.TextureCoordinates.Length > 0 ? part.TextureCoordinates[i] : default,
                LightUv = part.LightMapCoordinates.Length > 0 ? part.LightMapCoordinates[i] : default,
            };
            // Joints lie flat, four to a vertex, so vertex 5 reads 20 to 23, while weights are one
            // vector each.
            if (part.Joints.Length > 0)
            {
                to[i].Joints = PackBytes(part.Joints[i * 4], part.Joints[(i * 4) + 1], part.Joints[(i * 4) + 2], part.Joints[(i * 4) + 3]);
                to[i].Weights = PackWeights(part.Weights[i]);
            }
        }
    }

    /// <summary>
    /// Scales to −127 to 127 for signed bytes; a normal too short to have a direction points up.
    /// </summary>
    private static uint PackNormal(Vector3 normal)
    {
        var length = normal.Length();
        var n = length > 1e-9f ? normal * (127 / length) : new Vector3(0, 127, 0);
        return PackBytes((int)MathF.Round(n.X), (int)MathF.Round(n.Y), (int)MathF.Round(n.Z), 0);
    }

    /// <summary>
    /// Stores the square root, which spends more of the 256 steps on dark tones: 0.25 becomes 128.
    /// Alpha stays linear, so 0.25 becomes 64 there. Without the clamp, values above 1 would wrap
    /// round in the byte.
    /// </summary>
    private static uint PackColor(Vector4 linear)
    {
        var c = Vector4.Clamp(linear, Vector4.Zero, Vector4.One);
        return PackBytes(
            (int)((MathF.Sqrt(c.X) * 255) + 0.5f), (int)((MathF.Sqrt(c.Y) * 255) + 0.5f),
            (int)((MathF.Sqrt(c.Z) * 255) + 0.5f), (int)((c.W * 255) + 0.5f));
    }

    /// <summary>
    /// The first weight takes what rounding leaves, so the sum is exactly 255. Four equal weights
    /// round to 64 each, and the first becomes 63. Without any weight the first joint carries all.
    /// </summary>
    private static uint PackWeights(Vector4 weights)
    {
        var sum = weights.X + weights.Y + weights.Z + weights.W;
        var w = sum > 0 ? weights * (255 / sum) : new Vector4(255, 0, 0, 0);
        var (y, z, last) = ((int)MathF.Round(w.Y), (int)MathF.Round(w.Z), (int)MathF.Round(w.W));
        return PackBytes(255 - y - z - last, y, z, last);
    }

    /// <summary>
    /// The first value goes into the lowest byte. Negative ones keep their two's complement bits,
    /// so −127 is stored as 0x81.
    /// </summary>
    private static uint PackBytes(int a, int b, int c, int d) =>
        (byte)a | ((uint)(byte)b << 8) | ((uint)(byte)c << 16) | ((uint)(byte)d << 24);
}
