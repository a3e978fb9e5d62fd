/*
 * Parses a .glb file and builds the Model from it in a fixed order. The nodes are flattened into a
 * list first, because parents and skin joints are stored as places in that list; materials come
 * before the meshes that refer to them. ReadPart gathers the arrays of one mesh part through
 * Indices and the Vectors methods, which take the data as one block where Packed allows it and let
 * the library read it by element otherwise. Corners or places out of range throw, and ModelFiles
 * logs that and puts a block in the model's place.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using Gltf = SharpGLTF.Schema2;

namespace Engine.Models;

/// <summary>Turns the bytes of a .glb file into a <see cref="Model"/>. Throws when they are damaged.</summary>
internal static class ModelReader
{
    // Beyond that, single precision has no centimetres left, and whatever lays a grid over a level no memory.
    private const float FarthestPlace = 100_000;

    /// <summary>
    /// With the library's validation skipped, bad corners and places can get through parsing, so
    /// ReadPart and Check have to reject them.
    /// </summary>
    private static readonly ReadSettings Settings = new() { Validation = ValidationMode.Skip };

    public static Model Read(string path, byte[] bytes)
    {
        var file = ModelRoot.ParseGLB(bytes, Settings);
        var order = new List<Gltf.Node>();
        // Without a default scene, the nodes that have no parent are the roots. With one, nodes
        // outside it get no index, and a skin that uses such a node as a joint makes the lookup
        // below throw.
        foreach (var root in file.DefaultScene?.VisualChildren ?? file.LogicalNodes.Where(n => n.VisualParent is null))
        {
            AddBelow(root, order);
        }

        var indices = new Dictionary<Gltf.Node, int>();
        for (var i = 0; i < order.Count; i++)
        {
            indices.Add(order[i], i);
        }

        // Complete before the parallel query starts, which then only looks things up in it. That
        // query has to stay ordered, because nodes pick their mesh by LogicalIndex.
        var materials = file.LogicalMaterials.ToDictionary(m => m, ReadMaterial);
        var plain = new Material("Paint", Vector4.One, Vector3.Zero, false, null);
        // Meshes and their arrays are shared by the nodes that show them.
        var meshes = file.LogicalMeshes.AsParallel().AsOrdered()
            .Select(m => (MeshPart[])[.. m.Primitives
                .Where(p => p.DrawPrimitiveType == PrimitiveType.TRIANGLES && p.GetVertexAccessor("POSITION") is not null)
                .Select(p => ReadPart(p, p.Material is null ? plain : materials[p.Material]))])
            .ToArray();
        // Joints change from file nodes to indices into Model.Nodes, while their order stays,
        // since each inverse bind matrix belongs to the joint at the same position.
        var skins = file.LogicalSkins.Select(s => new Skin
        {
            Joints = [.. s.Joints.Select(j => indices[j])],
            InverseBind = [.. s.InverseBindMatrices],
        }).ToArray();

        return new Model
        {
            Path = path,
            Nodes = [.. order.Select((n, i) =>
            {
                // A node may be stored as a matrix; decomposing gives the separate values that
                // ModelNode holds.
                var place = n.LocalTransform.GetDecomposed();
                Check([place.Translation, place.Scale]);
                return new ModelNode
                {
                    Name = n.Name ?? $"Node{i}",
                    Index = i,
                    Parent = n.VisualParent is null ? -1 : indices[n.VisualParent],
                    Position = place.Translation,
                    Rotation = place.Rotation,
                    Scale = place.Scale,
                    Mesh = n.Mesh is null ? [] : meshes[n.Mesh.LogicalIndex],
                    Skin = n.Skin is null ? null : skins[n.Skin.LogicalIndex],
                    Properties = ModelProperties.Read(n.Extras),
                };
            })],
            Clips = [.. file.LogicalAnimations.Select(ClipReader.Read)],
        };
    }

    /// <summary>
    /// Depth first, a node before its children: A with children B and C, and D below B, gives A, B,
    /// D, C. ModelPlacing relies on this when it looks up the home of a node's parent.
    /// </summary>
    private static void AddBelow(Gltf.Node node, List<Gltf.Node> order)
    {
        order.Add(node);
        foreach (var child in node.VisualChildren)
        {
            AddBelow(child, order);
        }
    }

    /// <summary>
    /// What a material leaves out gets a neutral value: white paint, no glow, no texture. The
    /// picture's bytes are copied still encoded.
    /// </summary>
    private static Material ReadMaterial(Gltf.Material material)
    {
        var paint = material.FindChannel("BaseColor");
        var glow = material.FindChannel("Emissive");
        var color = glow?.Color ?? default;
        return new Material(
            material.Name ?? "Paint",
            paint?.Color ?? Vector4.One,
            new Vector3(color.X, color.Y, color.Z),
            material.DoubleSided,
            paint?.Texture?.PrimaryImage?.Content.Content.ToArray());
    }

    private static MeshPart ReadPart(MeshPrimitive part, Material material)
    {
        var positions = Vectors3(part, "POSITION");
        // Without indices, the vertices are used in the order they lie in, three to a triangle.
        var indices = part.IndexAccessor is { } accessor ? Indices(accessor) : [.. Enumerable.Range(0, positions.Length)];
        // The extra holds the number of an accessor in the same file; the two parents lead from
        // the part to its mesh and on to the file.
        var lighter = part.Extras?["lighter"] is { } number ? Indices(part.LogicalParent.LogicalParent.LogicalAccessors[number.GetValue<int>()]) : [];
        var normals = Vectors3(part, "NORMAL");
        // Has to come before the normals are computed, which use the indices to address positions.
        // Thrown inside the parallel query, the exception arrives wrapped in another, which is why
        // ModelFiles logs the base exception.
        if (indices.Concat(lighter).Any(i => i < 0 || i >= positions.Length))
        {
            throw new InvalidDataException("a triangle has a corner that doesn't exist");
        }

        Check(positions);
        return new MeshPart
        {
            Material = material,
            Positions = positions,
            Normals = normals.Length > 0 ? normals : MeshMath.Normals(positions, indices),
            Indices = indices,
            LighterIndices = lighter,
            Colors = Vectors4(part, "COLOR_0"),
            TextureCoordinates = Vectors2(part, "TEXCOORD_0"),
            LightMapCoordinates = Vectors2(part, "TEXCOORD_1"),
            Joints = [.. Vectors4(part, "JOINTS_0").SelectMany(v => (ushort[])[(ushort)v.X, (ushort)v.Y, (ushort)v.Z, (ushort)v.W])],
            Weights = Vectors4(part, "WEIGHTS_0"),
        };
    }

    /// <summary>
    /// Used for node translations and scales and for vertex positions, each in its own local space,
    /// not where the parents finally put it.
    /// </summary>
    private static void Check(ReadOnlySpan<Vector3> places)
    {
        foreach (var place in places)
        {
            // Not finite isn't less either.
            if (!(Vector3.Abs(place) is { X: < FarthestPlace, Y: < FarthestPlace, Z: < FarthestPlace }))
            {
                throw new InvalidDataException($"something is at {place}, where nothing can be");
            }
        }
    }

    private static int[] Indices(Accessor accessor)
    {
        var all = new int[accessor.Count];
        if (Packed<uint>(accessor, EncodingType.UNSIGNED_INT) is { IsEmpty: false } wide)
        {
            // The bits are taken over as they are, so an index above int.MaxValue turns negative:
            // 3,000,000,000 becomes -1,294,967,296, which ReadPart's check for i < 0 catches.
            MemoryMarshal.Cast<uint, int>(wide).CopyTo(all);
        }
        else if (Packed<ushort>(accessor, EncodingType.UNSIGNED_SHORT) is { IsEmpty: false } narrow)
        {
            for (var i = 0; i < all.Length; i++)
            {
                all[i] = narrow[i];
            }
        }
        else
        {
            // Reached for byte indices and for data that is sparse or spread out.
            var slow = accessor.AsIndicesArray();
            for (var i = 0; i < all.Length; i++)
            {
                all[i] = (int)slow[i];
            }
        }

        return all;
    }

    private static Vector2[] Vectors2(MeshPrimitive part, string name)
    {
        if (part.GetVertexAccessor(name) is not { } accessor)
        {
            return [];
        }

        // Normalized steps stand for fractions from 0 to 1: 65535 becomes 1, and 13107 becomes
        // 0.2.
        if (Packed<ushort>(accessor, EncodingType.UNSIGNED_SHORT) is { IsEmpty: false } steps && accessor.Normalized)
        {
            var all = new Vector2[accessor.Count];
            for (var i = 0; i < all.Length; i++)
            {
                all[i] = new Vector2(steps[i * 2], steps[(i * 2) + 1]) / ushort.MaxValue;
            }

            return all;
        }

        return Packed<Vector2>(accessor, EncodingType.FLOAT) is { IsEmpty: false } exact
            ? exact.ToArray()
            : [.. accessor.AsVector2Array()];
    }

    /// <summary>
    /// A missing attribute gives an empty array, by which ReadPart knows that it has to compute the
    /// normals.
    /// </summary>
    private static Vector3[] Vectors3(MeshPrimitive part, string name) =>
        part.GetVertexAccessor(name) is not { } accessor ? []
        : Packed<Vector3>(accessor, EncodingType.FLOAT) is { IsEmpty: false } exact ? exact.ToArray()
        : [.. accessor.AsVector3Array()];

    private static Vector4[] Vectors4(MeshPrimitive part, string name)
    {
        if (part.GetVertexAccessor(name) is not { } accessor)
        {
            return [];
        }

        // Colours may come without alpha, and the 1 makes them opaque.
        if (accessor.Dimensions == DimensionType.VEC3)
        {
            return [.. accessor.AsColorArray(1)];
        }

        // Joint numbers come through here too. They aren't normalized and must stay whole, so they
        // skip this branch and are read by element below.
        if (Packed<ushort>(accessor, EncodingType.UNSIGNED_SHORT) is { IsEmpty: false } steps && accessor.Normalized)
        {
            var all = new Vector4[accessor.Count];
            for (var i = 0; i < all.Length; i++)
            {
                var at = i * 4;
                all[i] = new Vector4(steps[at], steps[at + 1], steps[at + 2], steps[at + 3]) / ushort.MaxValue;
            }

            return all;
        }

        return Packed<Vector4>(accessor, EncodingType.FLOAT) is { IsEmpty: false } exact
            ? exact.ToArray()
            : [.. accessor.AsVector4Array()];
    }

    /// <summary>The accessor's data as it lies in the file, or nothing if it needs an element-wise read.</summary>
    private static ReadOnlySpan<T> Packed<T>(Accessor accessor, EncodingType encoding)
        where T : unmanaged
    {
        var view = accessor.SourceBufferView;
        // One block is possible only if the elements lie next to each other. A stride of 0 means
        // that they do; for three floats 12 does as well, while 32 means that other data lies
        // between them.
        if (accessor.Encoding != encoding || accessor.IsSparse || view is null
            || (view.ByteStride != 0 && view.ByteStride != accessor.Format.ByteSize))
        {
            return [];
        }

        // This is a view into the file's own buffer, so callers copy from it. A range that reaches
        // past the buffer throws. The encoding covers only one component, so T has to suit the
        // number of components too.
        var bytes = view.Content.AsSpan(accessor.ByteOffset, accessor.Count * accessor.Format.ByteSize);
        return MemoryMarshal.Cast<byte, T>(bytes);
    }
}
