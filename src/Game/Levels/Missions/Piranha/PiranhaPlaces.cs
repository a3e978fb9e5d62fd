/*
 * Holds the names by which the mission's code finds objects in its model. Each value is its own
 * identifier through nameof, so renaming a constant also changes the string that is looked up, and
 * the model has to follow. PiranhaMission and PiranhaCinematics take their places from here.
 */
namespace GoldenApples.Levels.Missions.Piranha;

/// <summary>What Mission_3_1's model has by name. Written by art/build.py.</summary>
public static class PiranhaPlaces
{
    /// <summary>
    /// Names ending in View are camera places for film shots; the other Bather names are stops on
    /// the neighbour's walks.
    /// </summary>
    public const string BatherDives = nameof(BatherDives);
    public const string BatherEdge = nameof(BatherEdge);
    public const string BatherFloats = nameof(BatherFloats);
    public const string BatherLands = nameof(BatherLands);
    public const string BatherRises = nameof(BatherRises);
    public const string BatherRuns = nameof(BatherRuns);
    public const string BatherRunsView = nameof(BatherRunsView);
    public const string BatherStops = nameof(BatherStops);
    public const string BatherView = nameof(BatherView);
    public const string BiteView = nameof(BiteView);
    public const string BucketSpot = nameof(BucketSpot);
    public const string ChaseStart = nameof(ChaseStart);
    public const string CompanyView = nameof(CompanyView);
    public const string FenceCrate = nameof(FenceCrate);
    public const string FenceStep = nameof(FenceStep);
    public const string FenceTop = nameof(FenceTop);
    /// <summary>
    /// In the film the fish goes from FishLurks over FishTurns to FishBites.
    /// </summary>
    public const string FishBites = nameof(FishBites);
    public const string FishLurks = nameof(FishLurks);
    public const string FishTurns = nameof(FishTurns);
    public const string FishingSpot = nameof(FishingSpot);
    public const string FoamSpot = nameof(FoamSpot);
    public const string JettyPlank = nameof(JettyPlank);
    public const string KeySpot = nameof(KeySpot);
    public const string NetSpot = nameof(NetSpot);
    /// <summary>
    /// Inside the namespace of the same name, a bare Piranha means the namespace, so code there has
    /// to write PiranhaPlaces.Piranha.
    /// </summary>
    public const string Piranha = nameof(Piranha);
    public const string PondShore = nameof(PondShore);
    public const string PondView = nameof(PondView);
    public const string Start = nameof(Start);
    public const string SwimZone = nameof(SwimZone);
    public const string TreeHouse = nameof(TreeHouse);
    public const string TreeHouseDoor = nameof(TreeHouseDoor);
    public const string TreeHouseLock = nameof(TreeHouseLock);
    public const string TreeHouseLockEar = nameof(TreeHouseLockEar);
}
