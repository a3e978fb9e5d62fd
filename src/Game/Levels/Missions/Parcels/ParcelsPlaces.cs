namespace GoldenApples.Levels.Missions.Parcels;

/// <summary>What Mission_1_2's model has by name. Written by art/build.py.</summary>
public static class ParcelsPlaces
{
    public const string BrancyZone = nameof(BrancyZone);
    public const string Cone1 = nameof(Cone1);
    public const string Cone2 = nameof(Cone2);
    public const string DoormatZone = nameof(DoormatZone);
    public const string ForBrancyCrate = nameof(ForBrancyCrate);
    public const string ForBrancySpot = nameof(ForBrancySpot);
    public const string ForMrCaoCrate = nameof(ForMrCaoCrate);
    public const string ForMrCaoSpot = nameof(ForMrCaoSpot);
    public const string FromAgataCrate = nameof(FromAgataCrate);
    public const string FromAgataSpot = nameof(FromAgataSpot);
    public const string FromBrancyCrate = nameof(FromBrancyCrate);
    public const string FromBrancySpot = nameof(FromBrancySpot);
    public const string FromPiterCrate = nameof(FromPiterCrate);
    public const string FromPiterSpot = nameof(FromPiterSpot);
    public const string MrCaoZone = nameof(MrCaoZone);
    public const string Saucer = nameof(Saucer);
    public const string Start = nameof(Start);
}
