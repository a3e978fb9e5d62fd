/*
 * Copies a geometry's vertices and indices into two buffers on the card and records their layout
 * in a vertex array, so that Bind alone makes all of it ready for drawing. It owns these three
 * objects until Dispose.
 */
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>A geometry's copy on the graphics card.</summary>
internal sealed unsafe class GpuGeometry : IDisposable
{
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly uint _vertices;
    private readonly uint _indices;

    public GpuGeometry(Geometry geometry)
    {
        Rlgl.EnableVertexArray(_array);
        fixed (Geometry.Vertex* first = geometry.Vertices)
        {
            _vertices = Rlgl.LoadVertexBuffer(first, geometry.Vertices.Length * sizeof(Geometry.Vertex), false);
        }

        // The place in this list is the attribute's number in the shader, and the order must match
        // the vertex's fields in memory. Offsets come out as 0, 12, 16, 20, 28, 36 and 40.
        ReadOnlySpan<(int Count, int Type, bool Normalized)> parts =
        [
            (3, Rlgl.FLOAT, false), (4, SignedByte, true), (4, Rlgl.UNSIGNED_BYTE, true),
            (2, Rlgl.FLOAT, false), (2, Rlgl.FLOAT, false), (4, Rlgl.UNSIGNED_BYTE, false), (4, Rlgl.UNSIGNED_BYTE, true),
        ];
        var offset = 0;
        for (var i = 0; i < parts.Length; i++)
        {
            var (count, type, normalized) = parts[i];
            Rlgl.SetVertexAttribute((uint)i, count, type, normalized, sizeof(Geometry.Vertex), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            // Four packed bytes take 4 in total, but each float takes 4.
            offset += type == Rlgl.FLOAT ? count * 4 : 4;
        }

        // The vertex array remembers the index buffer bound while it is active, so this must come
        // before it is disabled.
        fixed (ushort* first = geometry.Indices)
        {
            _indices = Rlgl.LoadVertexBufferElement(first, geometry.Indices.Length * sizeof(ushort), false);
        }

        Rlgl.DisableVertexArray();
    }

    private const int SignedByte = 0x1400;

    public bool IsDisposed { get; private set; }

    public void Bind() => Rlgl.EnableVertexArray(_array);

    public void Dispose()
    {
        if (!IsDisposed)
        {
            IsDisposed = true;
            Rlgl.UnloadVertexArray(_array);
            Rlgl.UnloadVertexBuffer(_vertices);
            Rlgl.UnloadVertexBuffer(_indices);
        }
    }
}
