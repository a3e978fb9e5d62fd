namespace GoldenApples.Levels.Missions.Coffin;

/// <summary>What Mission_4_4's model has by name. Written by art/build.py.</summary>
public static class CoffinPlaces
{
    public const string Coffin = nameof(Coffin);
    public const string CoffinZone = nameof(CoffinZone);
    public const string CrowBarSpot = nameof(CrowBarSpot);
    public const string Crypt = nameof(Crypt);
    public const string GreenCrystal = nameof(GreenCrystal);
    public const string GunCrate = nameof(GunCrate);
    public const string GunSpot = nameof(GunSpot);
    public const string KeySpot = nameof(KeySpot);
    public const string Lid = nameof(Lid);
    public const string LidAside = nameof(LidAside);
    public const string Plinth = nameof(Plinth);
    public const string PumpkinRound1 = nameof(PumpkinRound1);
    public const string PumpkinRound2 = nameof(PumpkinRound2);
    public const string PumpkinRound3 = nameof(PumpkinRound3);
    public const string Start = nameof(Start);
}
