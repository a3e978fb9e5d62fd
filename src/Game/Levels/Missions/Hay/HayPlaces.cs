/*
 * Holds the names by which the hay mission's quests, furnishing and films find parts of its model.
 * Through nameof each value is the identifier itself, so constant and model part have to be
 * renamed together.
 */
namespace GoldenApples.Levels.Missions.Hay;

/// <summary>What Mission_2_1's model has by name. Written by art/build.py.</summary>
public static class HayPlaces
{
    public const string BackDoorZone = nameof(BackDoorZone);
    public const string BaleOfBrancy = nameof(BaleOfBrancy);
    public const string BaleOfMary = nameof(BaleOfMary);
    public const string BaleOfPiter = nameof(BaleOfPiter);
    public const string BaleView = nameof(BaleView);
    public const string Cone1 = nameof(Cone1);
    public const string Cone2 = nameof(Cone2);
    public const string Cone3 = nameof(Cone3);
    /// <summary>
    /// Used twice: for the part that is hidden, revealed and carried, and for the prop in the
    /// closing film.
    /// </summary>
    public const string CowDung = nameof(CowDung);
    public const string CowPlace = nameof(CowPlace);
    public const string CowWatches = nameof(CowWatches);
    public const string CowZone = nameof(CowZone);
    public const string GunCrate = nameof(GunCrate);
    public const string GunSpot = nameof(GunSpot);
    public const string JamNearView = nameof(JamNearView);
    public const string JamView = nameof(JamView);
    public const string SlideView = nameof(SlideView);
    /// <summary>
    /// The slide passes the Slip points as door, step, bend, path, edge and water; the alphabetical
    /// order here says nothing about that.
    /// </summary>
    public const string SlipBend = nameof(SlipBend);
    public const string SlipDoor = nameof(SlipDoor);
    public const string SlipEdge = nameof(SlipEdge);
    public const string SlipPath = nameof(SlipPath);
    public const string SlipStep = nameof(SlipStep);
    public const string SlipView = nameof(SlipView);
    public const string SlipWater = nameof(SlipWater);
    public const string SplashView = nameof(SplashView);
    public const string Start = nameof(Start);
}
