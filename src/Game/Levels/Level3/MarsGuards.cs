using Engine;
using Engine.Models;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;

namespace GoldenApples.Levels.Level3;

/// <summary>The base's own staff: a watchman, two of them at the hardest, and porters with an energy cell each.</summary>
internal static class MarsGuards
{
    // Saved games know the porters' cells by these ids.
    private static readonly (string Name, string Cell)[] Porters =
    [
        ("PorterCorridor", "efddf82e-043b-411c-9881-f88e084dc148"), ("PorterGreenhouse", "2795ff40-66f5-487e-a406-a940b5c87ad2"),
        ("PorterBridge", "28414322-b3fa-4b5e-be36-bcbf5bd3e9cb"), ("PorterShip", "c5ab1220-2681-483f-ae53-20c44fbf864a"),
    ];

    /// <param name="layCell">Makes the energy cell of a place, by its id; null if the player has found it before.</param>
    public static LevelSpawnData Always(PlacedModel mars, Func<string, string, BackpackItem?> layCell) => new()
    {
        GroundDroneDefenders = [Round(mars, "WatchShip")],
        CargoDrones = [.. Porters.Select(porter => (Round(mars, porter.Name), layCell($"{porter.Name}1", porter.Cell)))],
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
