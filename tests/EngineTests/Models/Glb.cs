/*
 * Builds a glTF model in memory and hands it out as the bytes of a GLB file. Node and Quad add
 * nodes and meshes to the one ModelRoot of the instance, Data turns arrays into its accessors, and
 * Save packs everything into a single binary. Whatever should be in the file must be added before
 * Save is called.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace EngineTests.Models;

/// <summary>Small models made on the spot.</summary>
internal sealed class Glb
{
    private readonly ModelRoot _file = ModelRoot.CreateModel();
    private Mesh? _quad;

    public Glb() => _file.UseScene(0);

    public Node Node(string name, Node? parent = null, Vector3 at = default, bool mesh = false, JsonObject? extras = null)
    {
        // Without a parent the node goes to the top of scene 0; the place is relative to the
        // parent.
        var node = parent?.CreateNode(name) ?? _file.UseScene(0).CreateNode(name);
        node.LocalTransform = new SharpGLTF.Transforms.AffineTransform(Vector3.One, Quaternion.Identity, at);
        // The one-square mesh is made on first need and shared by all nodes that ask for it.
        node.Mesh = mesh ? _quad ??= Quad(1) : null;
        node.Extras = extras;
        return node;
    }

    /// <summary>A flat field of squares with light-map places and colours.</summary>
    public Mesh Quad(int side, Vector3 at = default)
    {
        var points = new Vector3[(side + 1) * (side + 1)];
        var lights = new Vector2[points.Length];
        var colors = new Vector4[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            // Points run row by row, scaled to 0..1. With side 2, point 5 is column 2, row 1,
            // which gives (1, 0.5).
            lights[i] = new Vector2(i % (side + 1), i / (side + 1)) / side;
            points[i] = at + new Vector3(lights[i].X, 0, lights[i].Y);
            colors[i] = new Vector4(lights[i].X, 0.5f, lights[i].Y, 1);
        }

        var indices = new List<int>();
        for (var i = 0; i < side * side; i++)
        {
            // A row has one point more than squares, so each finished row skips one. With side 2,
            // square 2 starts at point 3 and gives the triangles 3, 6, 4 and 4, 6, 7, wound to
            // face up.
            var a = i + (i / side);
            indices.AddRange([a, a + side + 1, a + 1, a + 1, a + side + 1, a + side + 2]);
        }

        var mesh = _file.CreateMesh("Quad");
        var part = mesh.CreatePrimitive();
        part.Material = _file.CreateMaterial("Leaf");
        part.SetVertexAccessor("POSITION", Data(points, DimensionType.VEC3));
        part.SetVertexAccessor("COLOR_0", Data(colors, DimensionType.VEC4));
        part.SetVertexAccessor("TEXCOORD_0", Data(lights, DimensionType.VEC2));
        part.SetVertexAccessor("TEXCOORD_1", Data(lights, DimensionType.VEC2));
        // Four bytes per index, which must match UNSIGNED_INT below.
        var bytes = indices.SelectMany(BitConverter.GetBytes).ToArray();
        var accessor = _file.CreateAccessor();
        accessor.SetIndexData(_file.UseBufferView(bytes), 0, indices.Count, IndexEncodingType.UNSIGNED_INT);
        part.SetIndexAccessor(accessor);
        return mesh;
    }

    public byte[] Save()
    {
        // Every accessor brought its own buffer, but a GLB has room for only one binary chunk.
        _file.MergeBuffers();
        using var stream = new MemoryStream();
        _file.WriteGLB(stream, new WriteSettings { Validation = SharpGLTF.Validation.ValidationMode.Skip });
        return stream.ToArray();
    }

    private Accessor Data<T>(T[] values, DimensionType kind)
        where T : unmanaged
    {
        // The values are packed without gaps, so T must have just the floats that kind names, such
        // as Vector3 for VEC3.
        var bytes = System.Runtime.InteropServices.MemoryMarshal.AsBytes<T>(values).ToArray();
        var accessor = _file.CreateAccessor();
        accessor.SetVertexData(_file.UseBufferView(bytes), 0, values.Length, new AttributeFormat(kind, EncodingType.FLOAT));
        return accessor;
    }
}
