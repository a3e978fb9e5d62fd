/*
 * Puts together the spawn data of the level: the guards of every mode with the neighbour added to
 * them, and the extra guards by mode in ModeData. The neighbour starts deactivated and then walks
 * his rounds in a loop.
 */
using Engine;
using Engine.Models;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>Who is on the base.</summary>
internal static class MarsPeople
{
    public static LevelDifficultySpawnData Of(PlacedModel mars, MarsThings things) => new(MarsGuards.Always(mars, things.LayCell) with
    {
        Neighbor = new SpawnData(mars.Require(NeighbourStart), Rounds(mars)) { PatrolMode = PatrolMode.Loop, DeactivateOnSpawn = true },
    })
    {
        ModeData = MarsGuards.Besides(mars),
    };

    /// <summary>Where the neighbour goes, once he is awake.</summary>
    public static IReadOnlyList<SceneObject> Rounds(PlacedModel mars) =>
        [.. ((string[])[Round1, Round2, Round3, Round4, Round5, Round6, Round7, Round8]).Select(mars.Require)];
}
