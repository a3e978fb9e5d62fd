using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level1;

/// <summary>The town street, the player's home, and the neighbour's house with its garden.</summary>
public sealed class Level1Scene(Context app, Atmosphere atmosphere) : GameScene(app)
{
    private const string Town = "models/levels/Level1.glb";

    private const int AppleTrees = 5;
    private const float AppleSeconds = 40;

    /// <summary>Without it the town is there to be looked at.</summary>
    public bool HasStory { get; init; } = true;

    /// <summary>The model of a look that belongs to this variant of the town, laid over the neighbour's house.</summary>
    public string? HouseLook { get; init; }

    private bool IsNight => atmosphere.IsNight;

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Town, atmosphere);
        if (HouseLook is not null)
        {
            runtime.LoadModel(HouseLook, Town);
        }

        progress(0.9f);
        LevelSpawnController.Prepare(runtime);
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = atmosphere;
        var town = scene.PlaceLevel(Town);
        town.Fit();
        if (HouseLook is not null)
        {
            scene.PlaceModel(HouseLook);
        }

        var locks = Level1House.Furnish(town);
        // The bookcase hides a door.
        CloseWays(town.Require("SecretBookcase"));
        Chest.Below(town.Require(Level1Places.ChestLid));
        town.AddWorldItems();
        scene.AddPlayer(town.Require(IsNight ? "PlayerNightStart" : "PlayerStart")).Object.Add(new TargetTriggersInteractor());
        var layout = scene.Create("Layout");
        layout.Add(new DifficultySceneManipulator(town));
        layout.Add(new SilverCardSpawner());
        AlienCat.AddTo(scene, town.Require(Level1Places.AlienCat), town.Require(Level1Places.AlienCatNoise));
        for (var tree = 1; tree <= AppleTrees; tree++)
        {
            scene.Create("Apples").Add(new InventoryItemAutoSpawner(
                ItemType.Apple, AppleSeconds, town.Require($"AppleTree{tree}A"), town.Require($"AppleTree{tree}B")));
        }

        Level1Life.AddTo(scene, town, IsNight);
        scene.Create("Air").Add(IsNight
            ? new Ambience(ThemeClips.HouseNightTheme, "AmbientNight")
            : new Ambience(ThemeClips.LevelOneTheme, "AmbientDay"));
        return new StoryLevelInstaller(HasStory ? new Level1QuestsInstaller() : null)
        {
            People = Level1People.Of(town, IsNight), Locks = locks, Batteries = Level1Life.Batteries(town), HasHouseSkins = HouseLook is null,
        };
    }

    private static void CloseWays(SceneObject thing)
    {
        var box = thing.Require<BoxCollider>();
        thing.Add(new NavObstacle { Center = box.Center, Size = box.Size });
    }
}
