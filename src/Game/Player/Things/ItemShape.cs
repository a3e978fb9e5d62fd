/*
 * Measures a thing by growing one box, in the thing's own space, around its colliders and those
 * below it. BoxOf gives a collider's box in that collider's space; Of carries the corners over and
 * keeps the extremes. The thing's own scale is not in the result, so callers multiply by
 * WorldScale.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>The box around a thing, in its own space, as its colliders tell.</summary>
public readonly record struct ItemShape(Vector3 Middle, Vector3 HalfSize)
{
    public static ItemShape Of(SceneObject thing)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var collider in thing.GetAllBelow<Collider>())
        {
            var (from, to) = BoxOf(collider);
            // The three bits of corner choose between from and to: 5 is binary 101 and gives to.X,
            // from.Y, to.Z. A turned child can make any of the eight the outermost.
            for (var corner = 0; corner < 8; corner++)
            {
                var at = new Vector3(
                    (corner & 1) == 0 ? from.X : to.X, (corner & 2) == 0 ? from.Y : to.Y, (corner & 4) == 0 ? from.Z : to.Z);
                at = collider.Object == thing ? at : thing.ToLocalPoint(collider.Object.ToWorldPoint(at));
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        }

        // Without colliders low stays above high, and a cube of 0.2 stands in, so the half size
        // isn't zero.
        return low.X > high.X ? new ItemShape(Vector3.Zero, new Vector3(0.1f)) : new ItemShape((low + high) / 2, (high - low) / 2);
    }

    private static (Vector3 From, Vector3 To) BoxOf(Collider collider)
    {
        if (collider is MeshCollider mesh)
        {
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (var point in mesh.Vertices)
            {
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }

            return (low + mesh.Center, high + mesh.Center);
        }

        // A capsule's Height includes its round ends. The arm without an axis must stay below
        // those for X and Z.
        var half = collider switch
        {
            BoxCollider box => box.Size / 2,
            SphereCollider sphere => new Vector3(sphere.Radius),
            CapsuleCollider { Axis: Axis.X } c => new Vector3(c.Height / 2, c.Radius, c.Radius),
            CapsuleCollider { Axis: Axis.Z } c => new Vector3(c.Radius, c.Radius, c.Height / 2),
            CapsuleCollider c => new Vector3(c.Radius, c.Height / 2, c.Radius),
            _ => Vector3.Zero,
        };
        return (collider.Center - half, collider.Center + half);
    }
}
