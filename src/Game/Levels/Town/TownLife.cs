/*
 * Adds the security cameras and the things that stir by themselves to the town, and names its
 * battery places. AddTo does its work by fixed object names, and the hour only decides whether
 * moths join the weathercock and the bell.
 */
using Engine;
using Engine.Models;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Ui;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Town;

/// <summary>What moves in the town by itself, and what watches.</summary>
internal static class TownLife
{
    private static readonly string[] MothLamps = ["StreetLampS2", "GardenLamp", "HomePorchLight", "PoolLamp"];

    public static BatteriesSpawnData Batteries(PlacedModel town) => BatteriesSpawnData.Of(town, "BatteryFirst", "BatterySecond", "BatteryThird");

    public static void AddTo(Scene scene, PlacedModel town, bool isNight)
    {
        // Counts up from 1 and stops at the first number that is missing: with cameras 1, 2 and 4,
        // the fourth would get no controller. Each camera found also needs a zone of the same
        // number.
        for (var i = 1; town.Find($"SecurityCamera{i}") is { } camera; i++)
        {
            camera.Add(new SecurityCameraController(town.Require($"SecurityCamera{i}Zone")));
        }

        var (cock, bell) = (town.Require(Weathercock), Bell.Make(town.Require(BellTarget)));
        var wind = scene.Create("Wind");
        // The wind is placed at the weathercock, whose entry below takes it as a part.
        wind.Position = cock.Position;
        scene.Create("Living").Add(new TempDodSpawner(
        [
            new("Weathercock", cock, ("View", cock.Add(new UnitView())), ("Wind", wind.Add(new Wind()))),
            new("BellTarget", bell.Object, ("View", bell)),
            .. isNight ? MothLamps.Select(lamp => new TempDodSpawner.SpawnData("LampMoths", town.Require(lamp))) : [],
        ]));
    }
}
