using Engine;
using Engine.Models;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;

namespace GoldenApples.Levels.Level3;

/// <summary>The base's own staff: a watchman, two of them at the hardest, and porters with an energy cell each.</summary>
internal static class MarsGuards
{
    private static readonly string[] Porters = ["PorterCorridor", "PorterGreenhouse", "PorterBridge", "PorterShip"];

    /// <param name="layCell">Makes the energy cell of a place; null if the player has found it before.</param>
    public static LevelSpawnData Always(PlacedModel mars, Func<string, BackpackItem?> layCell) => new()
    {
        GroundDroneDefenders = [Round(mars, "WatchShip")],
        CargoDrones = [.. Porters.Select(porter => (Round(mars, porter), layCell($"{porter}1")))],
    };

    public static IReadOnlyDictionary<DifficultyMode, LevelSpawnData> Besides(PlacedModel mars) => new Dictionary<DifficultyMode, LevelSpawnData>
    {
        [DifficultyMode.Insane] = new() { GroundDroneDefenders = [Round(mars, "WatchGreenhouse")] },
    };

    private static SpawnData Round(PlacedModel mars, string name)
    {
        SceneObject[] places =
            [.. mars.Objects.Where(o => o.Node.Name.StartsWith(name, StringComparison.Ordinal)).OrderBy(o => o.Node.Name).Select(o => o.Object)];
        return new(places[0], places) { PatrolMode = PatrolMode.Loop };
    }
}
