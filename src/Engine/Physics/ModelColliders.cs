/*
 * Reads the marks on a placed model's nodes and adds colliders, trigger zones and bodies to its
 * objects. Make goes through the meshes first: MakeSolid settles the kind of shape, has
 * MakeCollider fit it to the node's points and hangs it on the mesh's owner or on a new child of
 * it. A second pass over the objects adds zones and bodies.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Physics;

/// <summary>Makes a placed model solid, as its author marked it.</summary>
internal static class ModelColliders
{
    public static void Make(PlacedModel placed)
    {
        foreach (var mesh in placed.Meshes)
        {
            if (mesh.Node.Skin is null)
            {
                MakeSolid(placed, mesh);
            }
        }

        foreach (var (node, o) in placed.Objects)
        {
            if (node.Text("zone") is { Length: > 0 } zone)
            {
                o.Tag = zone;
                o.Add(new BoxCollider { IsTrigger = true });
            }

            if (node.Number("mass") is > 0 and var mass)
            {
                o.Add(new Body { Mass = mass });
            }
        }
    }

    private static void MakeSolid(PlacedModel placed, PlacedMesh mesh)
    {
        // Without a mark, a fixed mesh becomes solid triangle by triangle and any other gets no
        // collider.
        var kind = mesh.Node.Text("collider", mesh.IsFixed ? "mesh" : "none");
        if (kind == "none")
        {
            return;
        }

        var collider = MakeCollider(kind, mesh.Node);
        if (collider is null)
        {
            placed.Root.Runtime.Log.Warning(
                $"'{placed.Model.Path}': '{mesh.Node.Name}' asks for an unknown collider '{kind}'");
            return;
        }

        collider.Area = mesh.Node.Text("area");
        collider.ShapesGround = mesh.IsFixed;
        var owner = mesh.Owner;
        // A collider has a center but no turn or scale of its own, so a mesh set off from its
        // owner needs a child object to carry them. The child takes over layer and tag because the
        // collider now sits on it.
        if (!mesh.ToOwner.IsIdentity)
        {
            owner = owner.CreateChild("Collider");
            owner.Layer = mesh.Owner.Layer;
            owner.Tag = mesh.Owner.Tag;
            if (Matrix4x4.Decompose(mesh.ToOwner, out var scale, out var rotation, out var position))
            {
                (owner.LocalPosition, owner.LocalRotation, owner.LocalScale) = (position, rotation, scale);
            }
        }

        owner.Add(collider);
    }

    private static Collider? MakeCollider(string kind, ModelNode node)
    {
        // Inverted extremes, so that the first point replaces both.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var part in node.Mesh)
        {
            foreach (var point in part.Positions)
            {
                low = Vector3.Min(low, point);
                high = Vector3.Max(high, point);
            }
        }

        var (center, size) = ((low + high) / 2, high - low);
        switch (kind)
        {
            case "box":
                return new BoxCollider { Center = center, Size = size };
            case "sphere":
                return new SphereCollider { Center = center, Radius = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / 2 };
            case "capsule":
                // The longest side becomes the axis, and Y wins a tie with either other side. A
                // size of (2, 1, 0.5) gives X, height 2 and radius 0.5, half the wider of the two
                // remaining sides.
                var axis = size.X > size.Y && size.X > size.Z ? Axis.X : size.Y >= size.Z ? Axis.Y : Axis.Z;
                var along = size[(int)axis];
                var across = MathF.Max(size[((int)axis + 1) % 3], size[((int)axis + 2) % 3]);
                return new CapsuleCollider { Center = center, Axis = axis, Height = along, Radius = across / 2 };
            case "mesh" or "convex":
                var (vertices, triangles) = MeshMath.Join(node.Mesh);
                return new MeshCollider(vertices, triangles) { Convex = kind == "convex" };
            default:
                // Makes MakeSolid log a warning and leave the mesh without a collider.
                return null;
        }
    }
}
