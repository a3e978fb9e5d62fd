/*
 * Checks model and picture files by loading them through one Runtime and comparing what they hold
 * with rules for items and characters. Items are looked up by the names of the ItemType values,
 * characters by fixed lists of names. HasBody and Load serve the tests for models, while pictures
 * go straight through Texture.Load.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Config;

namespace GameTests.World;

public class ModelAssetTests
{
    private readonly Runtime _runtime = new();

    [Fact]
    public void Everything_that_can_be_carried_has_a_body()
    {
        // The name of the enum value is also the file name, so a new ItemType needs a model and a
        // picture spelled exactly like it.
        var wrong = Enum.GetValues<ItemType>().Where(type => type != ItemType.None && !HasBody($"models/props/{type}.glb"));
        Assert.Empty(wrong);
    }

    [Fact]
    public void Everything_that_can_be_carried_has_a_picture_with_clear_corners()
    {
        var wrong = Enum.GetValues<ItemType>().Where(type => type != ItemType.None && !IsPicture($"ui/items/{type}.png"));
        Assert.Empty(wrong);

        bool IsPicture(string path) =>
            Texture.Load(_runtime, path, "the test") is { Width: 160, Height: 160 } picture && picture.Pixels[3] == 0;
    }

    [Fact]
    public void People_are_light_from_afar()
    {
        foreach (var name in (string[])["Neighbour", "Policeman", "MrCao", "skins/Pyjamas"])
        {
            var parts = Load($"models/characters/{name}.glb").Nodes.SelectMany(n => n.Mesh).ToArray();
            // At 24,000 full indices the lighter ones must number 3,000 to 12,000, so a model with
            // fewer than 6,000 in all cannot pass.
            Assert.InRange(parts.Sum(p => p.LighterIndices.Length), 3000, parts.Sum(p => p.Indices.Length) / 2);
        }
    }

    [Fact]
    public void One_set_of_clips_fits_all_people()
    {
        var clips = Load("models/characters/Clips.glb");
        var shared = clips.Nodes.Skip(1).ToDictionary(n => n.Name);
        foreach (var name in (string[])["Neighbour", "Policeman", "MrCao", "Mery", "Piter", "Agata", "Brancy", "Player"])
        {
            var person = Load($"models/characters/{name}.glb");
            var bones = person.Nodes.Where(n => shared.ContainsKey(n.Name)).ToDictionary(n => n.Name);
            // The bones were already filtered by the shared names, so a difference here means a
            // bone that the person lacks.
            Assert.Equal(shared.Keys.Order(), bones.Keys.Order());
            // Feet would slide if legs differed.
            Assert.All(bones.Values, b => Assert.Equal(Quaternion.Identity, b.Rotation));
            // Only hips, legs and feet must sit where the clips have them; other bones may lie
            // elsewhere.
            Assert.All(
                bones.Values.Where(b => b.Name.EndsWith("Leg") || b.Name.EndsWith("Foot") || b.Name == Humanoid.Hips),
                b => Assert.Equal(shared[b.Name].Position, b.Position));
        }
    }

    private bool HasBody(string path)
    {
        var extras = Load(path).Nodes[0].Properties;
        return extras.ContainsKey("collider") && extras.ContainsKey("mass");
    }

    private Model Load(string path) => _runtime.LoadModel(path, "a test");
}
