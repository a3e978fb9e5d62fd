/*
 * Builds a test level in code from plain boxes, with named markers at the places a script may want
 * to refer to. Furnish lays the obstacles one after another along Z, adds the player at the start
 * and hands back a LevelInstaller. Block makes each solid piece with both a collider and a mesh of
 * the same size, so what is seen is also what is touched. Neighbouring pieces share their
 * coordinates, so moving one means moving the next.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Levels;
using GoldenApples.Player;
using GoldenApples.Scenes;

namespace Playtest;

/// <summary>
/// A track of obstacles along +Z, for the player's body alone: stairs, a ramp, a duct, a fence that takes a crate to climb, a
/// pool, and at the end a wall with a window.
/// </summary>
internal sealed class Course(Context app) : GameScene(app)
{
    public const string Name = "Course";

    /// <summary>
    /// White and shared by all blocks; the colour of each comes from its vertices.
    /// </summary>
    private static readonly Material Paint = new("Paint", Vector4.One, Vector3.Zero, false, null);

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = Atmosphere.Day;
        Block(scene, "Lawn", new(-8, -2, -4), new(8, 0, 24), "#6aa23c");
        // All steps end at 5.4 and overlap. The last, with i = 7, begins at 5.1 and is 1.6 high,
        // level with the landing that follows.
        for (var i = 0; i < 8; i++)
        {
            Block(scene, "Stair", new(-1, 0, 3 + (i * 0.3f)), new(1, 0.2f * (i + 1), 5.4f), "#c98242");
        }

        Block(scene, "Stair", new(-1, 0, 5.4f), new(1, 1.6f, 7.4f), "#c98242");
        var ramp = Block(scene, "Ramp", new(-1, -0.1f, -2.04f), new(1, 0, 2.04f), "#a5622c");
        // Half the length, 2.04, tilted by 23.1 degrees gives 0.8 in height and about 1.88 along
        // Z. The ramp thus falls from 1.6 at the landing's edge, near 7.4, to the lawn near 11.16.
        ramp.Place(new Vector3(0, 0.8f, 9.28f), Turn.Euler(23.1f, 0, 0));
        Marker(scene, "StairsTop", new(0, 1.6f, 6.6f));
        Marker(scene, "RampFoot", new(0, 0, 11.9f));

        // Roof and two sides leave a passage 1.2 wide, 1.1 high and 3 long.
        Block(scene, "Duct", new(-0.9f, 1.1f, 13), new(0.9f, 1.3f, 16), "#8a8f98");
        Block(scene, "Duct", new(-0.9f, 0, 13), new(-0.6f, 1.1f, 16), "#8a8f98");
        Block(scene, "Duct", new(0.6f, 0, 13), new(0.9f, 1.1f, 16), "#8a8f98");
        Marker(scene, "DuctMiddle", new(0, 0, 14.5f));
        Marker(scene, "DuctEnd", new(0, 0, 17));

        scene.PlaceItem("Crate", new Vector3(3, 0.31f, 18.5f));
        Block(scene, "Fence", new(-8, 0, 22), new(8, 1.9f, 22.15f), "#b06c36");
        Marker(scene, "FenceFoot", new(0, 0, 20.4f));
        Marker(scene, "FenceLook", new(0, 0, 21.6f));
        Marker(scene, "BeyondFence", new(0, 0, 23.2f));

        Block(scene, "PoolFloor", new(-8, -2, 24), new(8, -1.7f, 32), "#7fc4e0");
        Block(scene, "Edge", new(-8, -2, 23.9f), new(8, 0.12f, 24.2f), "#fff4dc");
        Block(scene, "Edge", new(-8, -2, 32), new(8, 0.12f, 32.4f), "#fff4dc");
        Block(scene, "Side", new(-8.3f, -2, 24), new(-8, 0.12f, 32), "#fff4dc");
        Block(scene, "Side", new(8, -2, 24), new(8.3f, 0.12f, 32), "#fff4dc");
        // The scale gives the water its extent. With a unit box it reaches from about -1.7, the
        // top of the floor, to about -0.35, so its surface lies below the lawn and the edges.
        var pool = scene.Create("Pool");
        pool.Tag = "Pool";
        (pool.Position, pool.LocalScale) = (new Vector3(0, -1.02f, 28.1f), new Vector3(16, 1.35f, 7.8f));
        pool.Add(new BoxCollider { IsTrigger = true });
        Marker(scene, "PoolMiddle", new(0, -1.6f, 28));
        Marker(scene, "PoolEnd", new(0, 0.12f, 31.7f));
        Block(scene, "Lawn", new(-8, -2, 32.4f), new(8, 0, 50), "#6aa23c");
        Marker(scene, "Finish", new(0, 0, 34));

        // A window of 1.1 by 0.9 m.
        Block(scene, "Wall", new(-4, 0, 44), new(4, 1, 44.2f), "#2c7a74");
        Block(scene, "Wall", new(-4, 1.9f, 44), new(4, 3, 44.2f), "#2c7a74");
        Block(scene, "Wall", new(-4, 1, 44), new(-0.55f, 1.9f, 44.2f), "#2c7a74");
        Block(scene, "Wall", new(0.55f, 1, 44), new(4, 1.9f, 44.2f), "#2c7a74");
        // The middle of the opening: halfway between 1 and 1.9 in height, and within the wall's
        // thickness.
        Marker(scene, "Window", new(0, 1.45f, 44.1f));
        Marker(scene, "ThrowPlace", new(0, 0, 36));
        scene.PlaceItem("Bottle", new Vector3(0, 0.2f, 36.8f));

        var start = scene.Create("Start");
        scene.AddPlayer(start);
        return new LevelInstaller();
    }

    private static void Marker(Scene scene, string name, Vector3 at) => scene.Create(name).Position = at;

    /// <summary>
    /// Takes two opposite corners; low must be the smaller on each axis, or the size turns
    /// negative. The object's position is the middle of the box, which matters to whoever places it
    /// anew, as with the ramp.
    /// </summary>
    private static SceneObject Block(Scene scene, string name, Vector3 low, Vector3 high, string color)
    {
        var (made, size) = (scene.Create(name), high - low);
        made.Position = (low + high) / 2;
        made.Add(new BoxCollider { Size = size });
        var (positions, normals, indices) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Shifting the normal's parts gives a vector at right angles to it. For up, (0, 1, 0),
            // along is (1, 0, 0) and across is (0, 0, -1).
            var along = new Vector3(normal.Y, normal.Z, normal.X);
            var across = Vector3.Cross(normal, along);
            var first = positions.Count;
            // This order runs counter-clockwise seen from outside, for each of the six normals;
            // changing it would turn the faces inside out.
            foreach (var corner in (Vector3[])[-along - across, along - across, along + across, across - along])
            {
                // Normal plus corner gives a cube corner of ones, scaled to half the size: (-1, 1,
                // 1) with size (2, 0.2, 2.4) becomes (-1, 0.1, 1.2).
                positions.Add((normal + corner) * size / 2);
                // Each face has its own four vertices, 24 in all, because a shared corner could
                // not carry three different normals.
                normals.Add(normal);
            }

            // Two triangles on the diagonal from the first to the third corner, counted from where
            // this face's vertices begin.
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        var paint = new Vector4(Color.Hex(color).ToLinear(), 1);
        made.Add(new MeshView(new MeshPart
        {
            Material = Paint, Positions = [.. positions], Normals = [.. normals], Indices = [.. indices],
            Colors = [.. positions.Select(_ => paint)],
        }));
        return made;
    }
}
