using Engine;
using Engine.Models;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Town;

/// <summary>Who lives in the town, and how they spend the day and the night.</summary>
public static class TownPeople
{
    public static LevelDifficultySpawnData Of(PlacedModel town, bool isNight) => new(new LevelSpawnData
    {
        Neighbor = new SpawnData(town.Require(isNight ? NeighbourNightStart : NeighbourStart), isNight ? Night(town) : Day(town))
        {
            PatrolMode = PatrolMode.Loop, IsAtHome = true,
        },
        Policeman = new SpawnData(
            town.Require(PoliceStart), Places(town, PolicePatrol1, PolicePatrol2, PolicePatrol3, PolicePatrol4, PolicePatrol5, PolicePatrol6, PolicePatrol7))
        {
            // By day there is nothing to arrest anybody for.
            DetectDistance = isNight ? 20 : 0,
        },
        Townsfolk = [.. Townsfolk(town).Where(somebody => !isNight || somebody.Who == TownCast.MrCao)],
    });

    private static IReadOnlyList<(NpcCharacter Who, SceneObject Where)> Townsfolk(PlacedModel town) =>
    [
        (TownCast.MrCao, town.Require(TownPlaces.MrCao)),
        (TownCast.Mery, town.Require(MarySpot)),
        (TownCast.Piter, town.Require(PiterSpot)),
        (TownCast.Agata, town.Require(AgataSpot)),
        (TownCast.Brancy, town.Require(BrancySpot)),
    ];

    /// <summary>Cooking and grilling, a round through the garden, and the rest of the day for himself.</summary>
    private static IReadOnlyList<SceneObject> Day(PlacedModel town) =>
    [
        Errand(town, ErrandCook, "Cook", 14),
        Errand(town, ErrandGrill, "Grill", 16, thing: ErrandGrillThing),
        .. Places(town, Patrol4, Patrol5, Patrol6, Patrol7),
        Errand(town, ErrandTv, "WatchTv", 24, ErrandTvStep, ErrandTvThing),
        Errand(town, ErrandBath, "Bath", 20, ErrandBathStep, ErrandBathThing),
        Errand(town, ErrandBed, "Asleep", 20, ErrandBedStep),
        Errand(town, ErrandTelescope, "Telescope", 16),
        .. Places(town, Patrol9, Patrol8),
    ];

    /// <summary>He sleeps badly. Who has something to hide does.</summary>
    private static IReadOnlyList<SceneObject> Night(PlacedModel town) =>
    [
        Errand(town, ErrandBed, "Asleep", 25, ErrandBedStep),
        .. Places(town, Patrol9),
        Errand(town, ErrandTelescope, "Telescope", 14),
        .. Places(town, Patrol11, Patrol8),
        Errand(town, ErrandCook, "Cook", 10),
        .. Places(town, Patrol3, Patrol7),
        Errand(town, ErrandTv, "Doze", 16, ErrandTvStep, ErrandTvThing),
        .. Places(town, Patrol2, Patrol1),
    ];

    private static IReadOnlyList<SceneObject> Places(PlacedModel town, params IReadOnlyList<string> names) => [.. names.Select(town.Require)];

    /// <param name="step">Where he can walk to, if the place itself is a chair or a tub.</param>
    private static SceneObject Errand(PlacedModel town, string place, string clip, float seconds, string? step = null, string? thing = null)
    {
        var point = town.Require(step ?? place);
        CustomIdleAnimation.AddTo(point, clip, town.Require(place), seconds, thing is null ? null : town.Require(thing));
        return point;
    }
}
