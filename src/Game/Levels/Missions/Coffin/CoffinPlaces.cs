/*
 * Holds the names by which the mission's code finds objects in its model. With nameof a constant's
 * value is its own identifier, so renaming one also changes the string that gets looked up, and it
 * then has to match the model again. CoffinMission passes them to Require and to the quest
 * components.
 */
namespace GoldenApples.Levels.Missions.Coffin;

/// <summary>What Mission_4_4's model has by name. Written by art/build.py.</summary>
public static class CoffinPlaces
{
    public const string BarnRidge = nameof(BarnRidge);
    public const string BarnView = nameof(BarnView);
    public const string Coffin = nameof(Coffin);
    public const string CoffinFloats = nameof(CoffinFloats);
    public const string CoffinInRoof = nameof(CoffinInRoof);
    public const string CoffinOverBarn = nameof(CoffinOverBarn);
    public const string CoffinStands = nameof(CoffinStands);
    public const string CoffinZone = nameof(CoffinZone);
    public const string CountSpot = nameof(CountSpot);
    public const string CrowBarSpot = nameof(CrowBarSpot);
    public const string Crypt = nameof(Crypt);
    public const string CryptNearView = nameof(CryptNearView);
    public const string CryptView = nameof(CryptView);
    public const string GreenCrystal = nameof(GreenCrystal);
    public const string GunCrate = nameof(GunCrate);
    public const string GunSpot = nameof(GunSpot);
    public const string KeySpot = nameof(KeySpot);
    public const string Lid = nameof(Lid);
    /// <summary>
    /// Furnish hides this one, and the Open quest shows it as Lid disappears.
    /// </summary>
    public const string LidAside = nameof(LidAside);
    public const string LiftView = nameof(LiftView);
    public const string MoonSpot = nameof(MoonSpot);
    public const string Plinth = nameof(Plinth);
    /// <summary>
    /// CoffinMission.Cast passes the three rounds together to Patrolled.
    /// </summary>
    public const string PumpkinRound1 = nameof(PumpkinRound1);
    public const string PumpkinRound2 = nameof(PumpkinRound2);
    public const string PumpkinRound3 = nameof(PumpkinRound3);
    public const string Start = nameof(Start);
}
