/*
 * Names the objects that the fireworks mission and its films look up. Each value equals its
 * identifier through nameof, so a renamed constant finds nothing until the model has the new name
 * too.
 */
namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>What Mission_3_5's model has by name. Written by art/build.py.</summary>
public static class FireworksPlaces
{
    /// <summary>
    /// Hidden by Furnish, shown by the Lawn quest and lit in the Light quest.
    /// </summary>
    public const string Battery = nameof(Battery);
    public const string BedSpot = nameof(BedSpot);
    public const string BedView = nameof(BedView);
    public const string BoxSpot = nameof(BoxSpot);
    public const string BrancyYardZone = nameof(BrancyYardZone);
    public const string ChaseStart = nameof(ChaseStart);
    public const string ComesOut = nameof(ComesOut);
    public const string GardenHose = nameof(GardenHose);
    public const string GardenValve = nameof(GardenValve);
    public const string Hose = nameof(Hose);
    public const string LawnZone = nameof(LawnZone);
    public const string LighterSpot = nameof(LighterSpot);
    public const string NightNearView = nameof(NightNearView);
    public const string NightView = nameof(NightView);
    public const string ShowerSpot = nameof(ShowerSpot);
    public const string ShowerView = nameof(ShowerView);
    /// <summary>
    /// Carries the FireworksShow; the Shower film opens on it from SkyView.
    /// </summary>
    public const string Sky = nameof(Sky);
    public const string SkyView = nameof(SkyView);
    public const string SnoreZone = nameof(SnoreZone);
    public const string Start = nameof(Start);
    public const string ValveZone = nameof(ValveZone);
}
