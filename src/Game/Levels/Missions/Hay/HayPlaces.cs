namespace GoldenApples.Levels.Missions.Hay;

/// <summary>What Mission_2_1's model has by name. Written by art/build.py.</summary>
public static class HayPlaces
{
    public const string BackDoorZone = nameof(BackDoorZone);
    public const string BaleOfBrancy = nameof(BaleOfBrancy);
    public const string BaleOfMary = nameof(BaleOfMary);
    public const string BaleOfPiter = nameof(BaleOfPiter);
    public const string Cone1 = nameof(Cone1);
    public const string Cone2 = nameof(Cone2);
    public const string Cone3 = nameof(Cone3);
    public const string CowDung = nameof(CowDung);
    public const string CowPlace = nameof(CowPlace);
    public const string CowZone = nameof(CowZone);
    public const string GunCrate = nameof(GunCrate);
    public const string GunSpot = nameof(GunSpot);
    public const string Start = nameof(Start);
}
