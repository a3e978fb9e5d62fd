using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using Engine.Models;

namespace EngineTests.Models;

public sealed class ModelTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("models").FullName;
    private readonly Runtime _runtime;
    private readonly List<string> _log = [];

    public ModelTests()
    {
        _runtime = new Runtime(new RuntimeOptions { AssetsFolder = _folder });
        _runtime.Log.Written += e => _log.Add(e.Message);
    }

    public void Dispose()
    {
        // The runtime ends first, while the folder it reads from is still there.
        _runtime.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_level_becomes_objects_where_its_author_wanted_them()
    {
        var glb = new Glb();
        var house = glb.Node("House", at: new Vector3(10, 0, 0), mesh: true);
        // The extras decide what becomes an object: "Gate" does through its zone, without any
        // mesh, while "House" and "Knob" have no extras and do not.
        glb.Node("Gate", house, new Vector3(0, 2, 0), extras: new JsonObject { ["zone"] = "Gate" });
        var door = glb.Node("Door", house, new Vector3(1, 0, 0), true, new JsonObject { ["dynamic"] = 1, ["tag"] = "HomeDoor" });
        glb.Node("Knob", door, new Vector3(0, 1, 0), true);
        glb.Node("Pane", house, new Vector3(3, 0, 0), true, new JsonObject { ["layer"] = "Glass", ["hidden"] = true });
        Write("Yard.glb", glb.Save());
        var things = new Glb();
        things.Node("Clapper", things.Node("Bell", at: new Vector3(0, 5, 0)), new Vector3(0, -1, 0));
        // This second file is not named in the call to PlaceLevel; it is found by its name beside
        // "Yard.glb". Its nodes become objects without any extras.
        Write("Yard.things.glb", things.Save());
        // Has to be in the runtime before the level is placed, or it would not be told of it.
        var user = _runtime.Use(new User());

        var yard = _runtime.Scenes.Kept.PlaceLevel("Yard.glb");

        Assert.Same(yard, user.Seen);
        Assert.Equal(["Gate", "Door", "Pane", "Bell", "Clapper"], yard.Objects.Select(o => o.Object.Name));
        // "House" is no object, but its offset still counts: (10, 0, 0) plus (0, 2, 0). In the
        // same way "Clapper" hangs at 5 - 1 = 4.
        Assert.Equal(new Vector3(10, 2, 0), yard.Require("Gate").Position);
        Assert.Equal(new Vector3(0, 4, 0), yard.Require("Clapper").Position);
        Assert.Equal("HomeDoor", yard.Require("Door").Tag);
        Assert.Equal("Glass", _runtime.Layers.NameOf(yard.Require("Pane").Layer));
        var meshes = yard.Meshes.ToDictionary(m => m.Node.Name);
        Assert.Equal((yard.Root, true, new Vector3(10, 0, 0)), Home("House"));
        Assert.Equal((yard.Require("Door"), false, Vector3.Zero), Home("Door"));
        // A mesh whose node is no object belongs to the nearest object above it and keeps its
        // offset from there, so the knob moves with the door.
        Assert.Equal((yard.Require("Door"), false, new Vector3(0, 1, 0)), Home("Knob"));
        // Being an object does not make a mesh movable; "Pane" lacks the "dynamic" mark and stays
        // fixed.
        Assert.Equal((true, true), (meshes["Pane"].IsFixed, meshes["Pane"].IsHidden));
        Assert.Contains("'Fence'", Assert.Throws<InvalidOperationException>(() => yard.Require("Fence")).Message);

        (SceneObject, bool, Vector3) Home(string name) =>
            (meshes[name].Owner, meshes[name].IsFixed, meshes[name].ToOwner.Translation);
    }

    [Fact]
    public void A_mesh_keeps_its_data()
    {
        var glb = new Glb();
        glb.Node("Field").Mesh = glb.Quad(2);
        Write("Field.glb", glb.Save());
        var part = _runtime.LoadModel("Field.glb", "a test").Nodes[0].Mesh[0];
        // Side 2 gives 3 × 3 points and 4 squares of 6 indices each.
        Assert.Equal((9, 24, "Leaf"), (part.Positions.Length, part.Indices.Length, part.Material.Name));
        Assert.Equal((new Vector3(1, 0, 0.5f), new Vector2(1, 0.5f)), (part.Positions[5], part.LightMapCoordinates[5]));
        Assert.Equal(new Vector4(1, 0.5f, 0.5f, 1), part.Colors[5]);
        // The file holds no normals, so these are worked out on loading from the winding of the
        // triangles.
        Assert.All(part.Normals, n => Assert.Equal(Vector3.UnitY, n));
    }

    [Theory]
    [InlineData("Missing.glb", null)]
    [InlineData("Text.glb", 0)]
    [InlineData("Cut.glb", 700)]
    public void A_bad_file_is_named_with_who_wanted_it_and_something_shows(string name, int? kept)
    {
        // Null leaves the file out, 0 writes plain text, and any other number keeps that many
        // bytes of a real model. A field of side 9 has 100 points, 1200 bytes for the positions
        // alone, so a cut at 700 does lose data.
        if (kept is { } length)
        {
            var glb = new Glb();
            glb.Node("Field").Mesh = glb.Quad(9);
            Write(name, length == 0 ? "not a model"u8.ToArray() : glb.Save()[..length]);
        }

        var model = _runtime.LoadModel(name, "the yard");
        // Loading does not throw: it returns one node with a mesh to show, and logs a single
        // message with the file and who asked for it.
        Assert.NotEmpty(model.Nodes.Single().Mesh);
        var message = Assert.Single(_log);
        Assert.Contains(name, message);
        Assert.Contains("the yard", message);
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.NegativeInfinity)]
    [InlineData(1e30f)]
    public void Nothing_stands_where_there_is_no_place(float height)
    {
        const float marked = 12.34567f;
        var glb = new Glb();
        glb.Node("Tree").Mesh = glb.Quad(1, new Vector3(0, marked, 0));
        var bytes = glb.Save();
        // The odd height serves as a mark to find in the finished bytes. Only its first occurrence
        // is overwritten, so one bad coordinate must be enough to turn the model down, even a
        // finite one like 1e30.
        var at = bytes.AsSpan().IndexOf(BitConverter.GetBytes(marked));
        BitConverter.TryWriteBytes(bytes.AsSpan(at), height);
        Write("Yard.glb", bytes);
        Assert.Equal("Missing", _runtime.LoadModel("Yard.glb", "a test").Nodes.Single().Name);
        Assert.Contains("where nothing can be", Assert.Single(_log));
    }

    private void Write(string name, byte[] bytes) => File.WriteAllBytes(Path.Combine(_folder, name), bytes);

    /// <summary>
    /// Keeps the placed model it is given, to prove that modules of this kind hear of a level.
    /// </summary>
    private sealed class User : Module, IModelUser
    {
        public PlacedModel? Seen { get; private set; }

        public void Use(PlacedModel placed) => Seen = placed;
    }
}
