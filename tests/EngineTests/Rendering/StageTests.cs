/*
 * Checks parts of the rendering that need no window: particles, looks, baked floor light, the
 * cutting of large meshes and the picture that stands in for a bad file. The mesh tests make their
 * geometry with Floor and Grid, and Area measures it. Nothing is drawn here, so the tests read the
 * state of the objects directly.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;

namespace EngineTests.Rendering;

public class StageTests
{
    private static readonly Material Paint = new("Paint", Vector4.One, Vector3.Zero, false, null);

    [Fact]
    public void Particles_tell_when_they_play_and_live_without_being_seen()
    {
        var runtime = new Runtime();
        var style = new ParticleStyle { Rate = 10, Duration = 0.5f, Life = new Vector2(0.3f, 0.4f) };
        var puff = runtime.Scenes.Kept.Create("puff").Add(new Particles(style));
        var states = new List<(bool, bool)>();
        // states[i] is taken after (i + 1) tenths of a second. Particles are born until 0.5 and
        // live 0.3 to 0.4: at 0.3 it plays, at 0.7 only the last ones are left, and by 1.0 they
        // are gone.
        for (var i = 0; i < 10; i++)
        {
            runtime.Frame(0.1f);
            states.Add((puff.IsPlaying, puff.IsAlive));
        }

        Assert.Equal((true, true), states[2]);
        Assert.Equal((false, true), states[6]);
        Assert.Equal((false, false), states[9]);
        puff.Play();
        Assert.True(puff.IsPlaying);
    }

    [Fact]
    public void A_look_covers_what_hangs_below_until_a_nearer_one_does()
    {
        var runtime = new Runtime();
        var body = runtime.Scenes.Kept.Create("body");
        var hat = body.CreateChild("hat");
        var look = body.Look();
        // The hat has no look of its own yet, so the search climbs to its parent.
        Assert.Same(look, ViewState.FindLook(hat));
        // The first argument is evaluated first, so the hat has its own look by the time FindLook
        // runs.
        Assert.Same(hat.Look(), ViewState.FindLook(hat));
        hat.Look().Enabled = false;
        Assert.Same(look, ViewState.FindLook(hat));
    }

    [Fact]
    public void Floors_know_their_light_on_every_storey()
    {
        var builder = new LightFieldBuilder();
        builder.Add(Floor(0, 0.25f), Matrix4x4.Identity);
        builder.Add(Floor(3, 0.75f), Matrix4x4.Identity);
        var field = builder.Build();
        // The left half is black, the right half white.
        var map = new Texture(2, 1);
        // The second of two pixels. The floors read the map at u = 0.25 and 0.75, the centres of
        // the left and the right pixel.
        map.Pixels.AsSpan(4).Fill(255);
        field.Learn("day", map);

        // Height 1.5 is as far from the upper floor as from the lower one; the floor underneath is
        // the one that counts.
        Assert.True(field.TryGet("day", new Vector3(1, 1.5f, 1), out var below));
        Assert.Equal(Vector3.Zero, below);
        Assert.True(field.TryGet("day", new Vector3(1, 4, 1), out var above));
        // Full white stands for a light of 4, not 1.
        Assert.Equal(4, above.X, 3);
        // No floor lies under x = 50, and no map was learnt for the night: both are answered with
        // false instead of some default light.
        Assert.False(field.TryGet("day", new Vector3(50, 4, 1), out _));
        Assert.False(field.TryGet("night", new Vector3(1, 4, 1), out _));
    }

    [Fact]
    public void Meshes_too_large_for_the_card_are_cut_without_a_loss()
    {
        const int side = 300;
        // 90,000 vertices and 299 × 299 × 2 = 178,802 triangles.
        var part = Grid(side);
        var cut = MeshCutter.Halve(part).ToArray();
        Assert.True(cut.Length > 1);
        Assert.All(cut, c => Assert.True(c.Positions.Length <= GeometryBuilder.MostVertices));
        Assert.Equal((side - 1) * (side - 1) * 2, cut.Sum(c => c.Indices.Length / 3));
        // Exact equality works because each triangle has an area of 0.5, and a float holds such
        // sums without rounding.
        Assert.Equal(Area(part), cut.Sum(Area));
    }

    [Fact]
    public void A_missing_or_damaged_picture_is_named_and_checkered()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "broken.png"), "no picture at all");
        var runtime = new Runtime(new RuntimeOptions { AssetsFolder = folder });
        var log = new List<string>();
        runtime.Log.Written += e => log.Add(e.Message);
        foreach (var name in (string[])["absent.png", "broken.png"])
        {
            var picture = Texture.Load(runtime, name, "the shop window");
            Assert.Equal([255, 0, 255, 255], picture.Pixels[..4]);
            Assert.Contains(log, m => m.Contains(name) && m.Contains("the shop window"));
        }

        Directory.Delete(folder, recursive: true);
    }

    private static float Area(MeshPart part)
    {
        var sum = 0f;
        for (var i = 0; i < part.Indices.Length; i += 3)
        {
            var (a, b, c) = (part.Positions[part.Indices[i]], part.Positions[part.Indices[i + 1]], part.Positions[part.Indices[i + 2]]);
            // Half the length of the cross product, so the direction a triangle faces doesn't
            // matter.
            sum += Vector3.Cross(b - a, c - a).Length() / 2;
        }

        return sum;
    }

    /// <summary>
    /// A square of 2 × 2 metres that faces up. All corners share one light coordinate, so the whole
    /// floor has a single brightness.
    /// </summary>
    private static MeshPart Floor(float height, float u) => new()
    {
        Material = Paint,
        Positions = [new(0, height, 0), new(0, height, 2), new(2, height, 2), new(2, height, 0)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Indices = [0, 1, 2, 0, 2, 3],
        LightMapCoordinates = [new(u, 0.5f), new(u, 0.5f), new(u, 0.5f), new(u, 0.5f)],
    };

    private static MeshPart Grid(int side)
    {
        var indices = new List<int>();
        for (var i = 0; i < (side - 1) * (side - 1); i++)
        {
            // A row has one cell fewer than it has points. With side = 300, cell 299 is the first
            // of the second row and starts at point 300.
            var at = (i / (side - 1) * side) + (i % (side - 1));
            indices.AddRange([at, at + side, at + 1, at + 1, at + side, at + side + 1]);
        }

        return new MeshPart
        {
            Material = Paint,
            Positions = [.. Enumerable.Range(0, side * side).Select(i => new Vector3(i % side, 0, i / side))],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, side * side)],
            Indices = [.. indices],
        };
    }
}
