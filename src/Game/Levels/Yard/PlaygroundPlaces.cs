/*
 * Gives the names of objects in the playground model as constants, so that games and quests look
 * them up without writing strings by hand.
 */
namespace GoldenApples.Levels.Yard;

/// <summary>What Playground's model has by name. Written by art/build.py.</summary>
public static class PlaygroundPlaces
{
    /// <summary>
    /// Each value is its own identifier, here "ClosedSign". Renaming a constant therefore changes
    /// the name that is searched for, and the model has to carry the new one too.
    /// </summary>
    public const string ClosedSign = nameof(ClosedSign);
    public const string Computer = nameof(Computer);
    public const string CowPlace = nameof(CowPlace);
    public const string HotelGate = nameof(HotelGate);
    public const string Plate = nameof(Plate);
    public const string PlateSpot = nameof(PlateSpot);
    public const string PlateTable = nameof(PlateTable);
    public const string Poster = nameof(Poster);
    public const string PotionMaker = nameof(PotionMaker);
    public const string PotionOutlet = nameof(PotionOutlet);
    public const string PotionShelf = nameof(PotionShelf);
    public const string PrisonFrame = nameof(PrisonFrame);
    public const string PrisonGate = nameof(PrisonGate);
    public const string PrisonNotice = nameof(PrisonNotice);
    public const string RocketHalf = nameof(RocketHalf);
    public const string RocketTop = nameof(RocketTop);
    public const string Telephone = nameof(Telephone);
}
