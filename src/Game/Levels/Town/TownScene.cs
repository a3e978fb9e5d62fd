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
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Town;

/// <summary>A look that belongs to a variant of the town.</summary>
/// <param name="House">The model that is laid over the neighbour's house.</param>
/// <param name="Neighbor">What he wears.</param>
public sealed record TownLook(string House, string Neighbor);

/// <summary>
/// The town street, the player's home, and the neighbour's house with its garden, with all who live there. Nothing has to be
/// done in it; levels that happen here say what.
/// </summary>
public class TownScene(Context app, Atmosphere atmosphere) : GameScene(app)
{
    private const string Ground = "models/levels/Town.glb";
    private const int AppleTrees = 5;
    private const float AppleSeconds = 40;

    /// <summary>Null for the town as it is, where the player may choose how the house looks.</summary>
    public TownLook? Look { get; init; }

    protected bool IsNight => atmosphere.IsNight;

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Ground, atmosphere);
        if (Look is not null)
        {
            runtime.LoadModel(Look.House, Ground);
        }

        progress(0.9f);
        LevelSpawnController.Prepare(runtime);
        progress(1);
    }

    protected sealed override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = atmosphere;
        var town = scene.PlaceLevel(Ground);
        town.Fit();
        if (Look is not null)
        {
            scene.PlaceModel(Look.House);
        }

        var locks = TownHouse.Furnish(town);
        // The bookcase hides a door, and nobody walks through a van.
        foreach (var thing in (string[])[TownPlaces.SecretBookcase, TownPlaces.StreetCar, TownPlaces.StreetVan])
        {
            CloseWays(town.Require(thing));
        }

        Chest.Below(town.Require(TownPlaces.ChestLid));
        town.AddWorldItems();
        AlienCat.AddTo(scene, town.Require(TownPlaces.AlienCat), town.Require(TownPlaces.AlienCatNoise));
        for (var tree = 1; tree <= AppleTrees; tree++)
        {
            scene.Create("Apples").Add(new InventoryItemAutoSpawner(
                ItemType.Apple, AppleSeconds, town.Require($"AppleTree{tree}A"), town.Require($"AppleTree{tree}B")));
        }

        scene.Create(nameof(HouseGun)).Add(new HouseGun(town.Require(TownPlaces.HouseGunSpot)));
        TownLife.AddTo(scene, town, IsNight);
        scene.Create("Air").Add(IsNight
            ? new Ambience(ThemeClips.HouseNightTheme, "AmbientNight")
            : new Ambience(ThemeClips.LevelOneTheme, "AmbientDay"));
        return Stage(scene, town, new LevelInstaller
        {
            People = TownPeople.Of(town, IsNight), Locks = locks, Batteries = TownLife.Batteries(town),
            HasHouseSkins = Look is null, Costume = Look is null ? null : new NeighborCostume(Look.Neighbor),
        });
    }

    /// <summary>Lets something happen in the town, which stands.</summary>
    /// <param name="level">What the town has by itself.</param>
    protected virtual LevelInstaller Stage(Scene scene, PlacedModel town, LevelInstaller level)
    {
        AddVisitor(scene, town.Require(IsNight ? TownPlaces.PlayerNightStart : TownPlaces.PlayerStart));
        return level;
    }

    /// <summary>The player, on foot.</summary>
    protected static void AddVisitor(Scene scene, SceneObject start) => scene.AddPlayer(start).Object.Add(new TargetTriggersInteractor());

    private static void CloseWays(SceneObject thing)
    {
        var box = thing.Require<BoxCollider>();
        thing.Add(new NavObstacle { Center = box.Center, Size = box.Size });
    }
}
