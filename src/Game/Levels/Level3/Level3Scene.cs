using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>The base on Mars: hub, crew's quarters, corridor, greenhouse, and the ship home.</summary>
public sealed class Level3Scene(Context app) : GameScene(app)
{
    private const string Base = "models/levels/Level3.glb";

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Base, MarsAir.Dusk);
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = MarsAir.Dusk;
        var mars = scene.PlaceLevel(Base);
        mars.Fit();
        mars.AddWorldItems();
        OpenDoors(mars);
        scene.AddPlayer(mars.Require(Level3Places.PlayerStart));
        scene.Create("Air").Add(new Ambience(ThemeClips.LevelThreeTheme, "AmbientMars"));
        return new LevelInstaller();
    }

    private static void OpenDoors(PlacedModel mars)
    {
        string[] doors = ["HubDoor", "QuartersDoor", "QuartersBackDoor", "GreenhouseDoor", "ShipDoor", "GreenhouseUpperDoor", "ShipUpperDoor"];
        foreach (var door in doors)
        {
            foreach (var (side, way) in (ReadOnlySpan<(string, float)>)[("Left", -1), ("Right", 1)])
            {
                var leaf = mars.Require(door + side);
                leaf.Position = leaf.ToWorldPoint(new Vector3(way, 0, 0));
            }
        }
    }
}
