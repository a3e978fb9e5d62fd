/*
 * Names what the parcels mission looks up in its model. Each value is its own identifier, so
 * constant and model must be renamed together. Some names are also put together from a word and a
 * number at run time, and a search for uses of the constant won't show those.
 */
namespace GoldenApples.Levels.Missions.Parcels;

/// <summary>What Mission_1_2's model has by name. Written by art/build.py.</summary>
public static class ParcelsPlaces
{
    public const string BrancyZone = nameof(BrancyZone);
    /// <summary>
    /// Unpack in ParcelsCinematics asks for $"CatBorn{i}" with i from 1 to 3, and for CatLeaves and
    /// CatHunts likewise. The cat appears here, passes CatLeaves and ends at CatHunts.
    /// </summary>
    public const string CatBorn1 = nameof(CatBorn1);
    public const string CatBorn2 = nameof(CatBorn2);
    public const string CatBorn3 = nameof(CatBorn3);
    public const string CatHunts1 = nameof(CatHunts1);
    public const string CatHunts2 = nameof(CatHunts2);
    public const string CatHunts3 = nameof(CatHunts3);
    public const string CatLeaves1 = nameof(CatLeaves1);
    public const string CatLeaves2 = nameof(CatLeaves2);
    public const string CatLeaves3 = nameof(CatLeaves3);
    public const string CaughtSpot = nameof(CaughtSpot);
    public const string CaughtView = nameof(CaughtView);
    public const string Cone1 = nameof(Cone1);
    public const string Cone2 = nameof(Cone2);
    public const string DoorSpot = nameof(DoorSpot);
    public const string DoorSteps = nameof(DoorSteps);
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
    public const string LandingView = nameof(LandingView);
    public const string MrCaoZone = nameof(MrCaoZone);
    /// <summary>
    /// Found as $"Parcel{i}" in the same way; the box of the film is put where this stands.
    /// </summary>
    public const string Parcel1 = nameof(Parcel1);
    public const string Parcel2 = nameof(Parcel2);
    public const string Parcel3 = nameof(Parcel3);
    public const string ParcelsView = nameof(ParcelsView);
    /// <summary>
    /// Stands in the model where it has landed; the intro lifts it to SaucerInSky and brings it
    /// back.
    /// </summary>
    public const string Saucer = nameof(Saucer);
    public const string SaucerInSky = nameof(SaucerInSky);
    public const string Start = nameof(Start);
    public const string UnpackView = nameof(UnpackView);
}
