/*
 * Turns the named places of the basement model into what its inhabitants need: spawn points,
 * patrol routes, cabins and idle animations. Level2Scene calls these methods while it furnishes
 * the level, once the model is placed, because each name is looked up in the PlacedModel passed
 * in. Nothing is stored here: Of and Guard return data for the level installer and the quests,
 * while the other two add to the scene directly.
 */
using Engine;
using Engine.Models;
using GoldenApples.Config;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>Nobody is down here at first.</summary>
internal static class Level2People
{
    public static LevelDifficultySpawnData Of(PlacedModel basement) => new(new LevelSpawnData
    {
        Neighbor = new SpawnData(basement.Require(NeighbourStart), Route(basement, "Entry")) { PatrolMode = PatrolMode.Loop, DeactivateOnSpawn = true },
        Probes = Level2Guards.Probes(basement),
        AlienProbe = basement.Require(EntryPatrol2),
    })
    {
        // The Insane entry sets only Probes; its Neighbor and AlienProbe are left at their
        // defaults.
        ModeData = new Dictionary<DifficultyMode, LevelSpawnData> { [DifficultyMode.Insane] = new() { Probes = Level2Guards.MoreProbes(basement) } },
    };

    public static void OpenCabins(PlacedModel basement)
    {
        foreach (var cabin in (ReadOnlySpan<string>)[DenHaven, LabHaven, MachinesHaven, JunctionHaven, SewersHaven])
        {
            basement.Require(cabin).Add(new Cabin());
        }
    }

    /// <summary>He doesn't only look after things down here. He likes it.</summary>
    public static void GiveErrands(PlacedModel basement)
    {
        Errand(EntryPatrol3, "Doze", ErrandSofa, 40);
        Errand(EntryPatrol5, "Telescope", ErrandBinoculars, 24);
        Errand(LabPatrol2, "Cook", ErrandFlasks, 24);
        Errand(LabPatrol5, "Telescope", ErrandBinoculars, 20);
        // Only the bath names a further object; for the other errands thing stays null and no
        // lookup is made for it.
        Errand(RearPatrol3, "Bath", ErrandTub, 35, ErrandTubThing);

        void Errand(string point, string clip, string place, float seconds, string? thing = null) => CustomIdleAnimation.AddTo(
            basement.Require(point), clip, basement.Require(place), seconds, thing is null ? null : basement.Require(thing));
    }

    public static InitBasementQuestData Guard(PlacedModel basement) => new(
        Route(basement, "Entry"),
        Route(basement, "Lab"),
        Route(basement, "Rear"));

    /// <summary>
    /// Order comes from comparing the names as text, so EntryPatrol2 follows EntryPatrol1, but an
    /// EntryPatrol10 would come before EntryPatrol2. If no name begins with the prefix, the route
    /// is empty and nothing is thrown.
    /// </summary>
    private static SceneObject[] Route(PlacedModel basement, string name) =>
    [
        .. basement.Objects.Where(o => o.Node.Name.StartsWith($"{name}Patrol", StringComparison.Ordinal)).OrderBy(static o => o.Node.Name).Select(static o => o.Object),
    ];
}
