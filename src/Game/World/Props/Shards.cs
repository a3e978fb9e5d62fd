/*
 * Makes the loose pieces of a broken pane, with meshes built at the moment of breaking. Burst
 * first leaves a ring of glass teeth along the frame, then cuts the pane's rectangle into an
 * uneven grid of triangles and adds four wooden sticks, each launched as an object of its own with
 * speed, spin and a limited life. The teeth get no such limit. The pane itself is only read here,
 * neither hidden nor removed.
 */
using System.Numerics;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;

namespace GoldenApples.World;

/// <summary>What becomes of a pane: most of it flies, some stays in the frame.</summary>
internal static class Shards
{
    private const float Thick = 0.008f;
    private const float Lifetime = 20;

    private static readonly Material Glass = new("Glass", new Vector4(0.75f, 0.92f, 1, 0.45f), Vector3.Zero, true, null);
    private static readonly Material Wood = new("Paint", new Vector4(0.85f, 0.83f, 0.78f, 1), Vector3.Zero, true, null);

    /// <param name="push">How what broke it came, in metres a second.</param>
    public static void Burst(BoxCollider pane, Vector3 push)
    {
        var (scene, random) = (pane.Scene, pane.Runtime.Random);
        var size = new Vector2(pane.Size.X, pane.Size.Y);
        LeaveTeeth(pane, size, random);
        // Cells are about 0.34 wide and high, with at least two each way: a pane of 1 by 2 gives 3
        // columns and 6 rows, so 36 triangles.
        var (columns, rows) = ((int)MathF.Max(2, MathF.Round(size.X / 0.34f)), (int)MathF.Max(2, MathF.Round(size.Y / 0.34f)));
        var corners = new Vector2[columns + 1, rows + 1];
        for (var x = 0; x <= columns; x++)
        {
            for (var y = 0; y <= rows; y++)
            {
                // Points on the rim stay put, so the pieces keep the pane's outline; inner ones
                // move by up to 0.12 on each axis. Neighbouring cells share the moved corner, so
                // no gap opens between them.
                var edge = x == 0 || y == 0 || x == columns || y == rows;
                var shift = edge ? Vector2.Zero : new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 0.24f;
                corners[x, y] = (new Vector2((float)x / columns, (float)y / rows) * size) - (size / 2) + shift;
            }
        }

        for (var x = 0; x < columns; x++)
        {
            for (var y = 0; y < rows; y++)
            {
                Vector2[] quad = [corners[x, y], corners[x + 1, y], corners[x + 1, y + 1], corners[x, y + 1]];
                Throw(quad[0], quad[1], quad[2]);
                Throw(quad[0], quad[2], quad[3]);
            }
        }

        for (var i = 0; i < 4; i++)
        {
            // With a height of 2 the centres lie at -0.75, -0.25, 0.25 and 0.75 on the pane's
            // middle line, and each stick is 0.48 to 0.8 long.
            var half = new Vector3(0.02f, size.Y * (0.12f + (0.08f * random.NextSingle())), 0.02f);
            Launch(new Vector2(0, ((i + 0.5f) / 4 * size.Y) - (size.Y / 2)), half, Stick(half), "KnockWood");
        }

        void Throw(Vector2 a, Vector2 b, Vector2 c)
        {
            // The corners are taken relative to the triangle's middle and the shard is placed at
            // that middle, so its origin lies within the piece and not at the pane's centre.
            var middle = (a + b + c) / 3;
            var half = new Vector3(0.1f, 0.1f, Thick);
            Launch(middle, half, Triangle(a - middle, b - middle, c - middle), "");
        }

        void Launch(Vector2 at, Vector3 half, MeshPart mesh, string knock)
        {
            var shard = scene.Create("Shard");
            shard.Place(pane.Object.ToWorldPoint(pane.Center + new Vector3(at, 0)), pane.Object.Rotation);
            shard.Add(new MeshView(mesh) { ThrowsShadow = false, Reach = 25 });
            // Nearest to the hit they fly fastest.
            var strength = 0.15f + (0.4f * random.NextSingle());
            // Pieces spread away from the pane's centre, faster the further out they start: 0.5 to
            // the side adds 0.3 to 0.8 of sideways speed.
            var aside = pane.Object.Right * at.X + new Vector3(0, at.Y, 0);
            shard.Add(new Debris(half, knock)
            {
                Velocity = (push * strength) + (aside * (0.6f + random.NextSingle())) + new Vector3(0, random.NextSingle() * 0.8f, 0),
                Spin = new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 900,
            });
            shard.Add(new DestroyInTime(Lifetime + (random.NextSingle() * 5)));
        }
    }

    /// <summary>Jagged rests along the frame, too small to hurt who climbs through.</summary>
    private static void LeaveTeeth(BoxCollider pane, Vector2 size, Random random)
    {
        var (points, half) = (new List<Vector3>(), size / 2);
        // Seen from +Z the edges run counterclockwise with inward on their left, so the teeth on
        // all four sides face +Z. Turning one edge round would turn its normals too.
        AlongEdge(new Vector2(-half.X, -half.Y), Vector2.UnitX, Vector2.UnitY, size.X);
        AlongEdge(new Vector2(half.X, half.Y), -Vector2.UnitX, -Vector2.UnitY, size.X);
        AlongEdge(new Vector2(half.X, -half.Y), Vector2.UnitY, -Vector2.UnitX, size.Y);
        AlongEdge(new Vector2(-half.X, half.Y), -Vector2.UnitY, Vector2.UnitX, size.Y);
        var teeth = pane.Scene.Create("Teeth", pane.Object.Parent);
        teeth.Place(pane.Object.ToWorldPoint(pane.Center), pane.Object.Rotation);
        teeth.Add(new MeshView(Part(Glass, points)) { ThrowsShadow = false, Reach = 25 });

        void AlongEdge(Vector2 from, Vector2 along, Vector2 inward, float length)
        {
            // A rest of 0.05 or less stays bare, which spares slivers. Capping the width at what
            // is left keeps the last tooth from reaching past the corner.
            for (var gone = 0f; gone < length - 0.05f;)
            {
                var width = MathF.Min(0.06f + (random.NextSingle() * 0.16f), length - gone);
                var tip = from + (along * (gone + (width * random.NextSingle()))) + (inward * (0.03f + (random.NextSingle() * 0.1f)));
                points.AddRange([new(from + (along * gone), 0), new(from + (along * (gone + width)), 0), new(tip, 0)]);
                gone += width;
            }
        }
    }

    private static MeshPart Triangle(Vector2 a, Vector2 b, Vector2 c) => Part(Glass, [new(a, 0), new(b, 0), new(c, 0)]);

    private static MeshPart Stick(Vector3 half)
    {
        var points = new List<Vector3>();
        for (var side = 0; side < 4; side++)
        {
            // Two triangles for each side; top and bottom stay open. Corner(4) wraps round to
            // Corner(0), which closes the ring.
            var (a, b) = (Corner(side), Corner(side + 1));
            points.AddRange([a with { Y = -half.Y }, b with { Y = -half.Y }, b, a with { Y = -half.Y }, b, a]);
        }

        return Part(Wood, points);

        Vector3 Corner(int i) => new(i % 4 is 0 or 3 ? -half.X : half.X, half.Y, i % 4 < 2 ? half.Z : -half.Z);
    }

    private static MeshPart Part(Material material, List<Vector3> points)
    {
        var normals = new Vector3[points.Count];
        for (var i = 0; i < points.Count; i++)
        {
            // The first point of the triangle that i belongs to: 3, 4 and 5 all give 3. Triangles
            // share no points, so each keeps one flat normal. The count must be a multiple of
            // three, and a triangle without area would get NaN normals.
            var t = i / 3 * 3;
            normals[i] = Vector3.Normalize(Vector3.Cross(points[t + 1] - points[t], points[t + 2] - points[t]));
        }

        return new MeshPart { Material = material, Positions = [.. points], Normals = normals, Indices = [.. Enumerable.Range(0, points.Count)] };
    }
}
