/*
 * Gives the birthday mission's installer and films the names of objects, spots and views in its
 * model. Each value is its own identifier through nameof, so renaming a constant also changes the
 * text that is looked up, and the model has to be given the same name.
 */
namespace GoldenApples.Levels.Missions.Birthday;

/// <summary>What Mission_2_5's model has by name. Written by art/build.py.</summary>
public static class BirthdayPlaces
{
    public const string Balloon1 = nameof(Balloon1);
    public const string Balloon2 = nameof(Balloon2);
    public const string Balloon3 = nameof(Balloon3);
    public const string Binoculars = nameof(Binoculars);
    public const string BrancyCracker = nameof(BrancyCracker);
    public const string BrancyCrate = nameof(BrancyCrate);
    public const string Cake = nameof(Cake);
    public const string Candles = nameof(Candles);
    public const string CaoCracker = nameof(CaoCracker);
    public const string CaoCrate = nameof(CaoCrate);
    public const string Chair1 = nameof(Chair1);
    public const string Chair2 = nameof(Chair2);
    public const string Chair3 = nameof(Chair3);
    public const string Crackers = nameof(Crackers);
    public const string GrillCracker = nameof(GrillCracker);
    /// <summary>
    /// MakeAWish puts the guests' names together from Guest and a number from 1 to 3 instead of
    /// using these constants, so the compiler would not notice there if one were renamed.
    /// </summary>
    public const string Guest1 = nameof(Guest1);
    public const string Guest2 = nameof(Guest2);
    public const string Guest3 = nameof(Guest3);
    public const string HostSpot = nameof(HostSpot);
    public const string IcingView = nameof(IcingView);
    public const string PartyNearView = nameof(PartyNearView);
    public const string PartyTable = nameof(PartyTable);
    public const string PartyView = nameof(PartyView);
    public const string Start = nameof(Start);
    public const string StreetView = nameof(StreetView);
    public const string WishView = nameof(WishView);
}
