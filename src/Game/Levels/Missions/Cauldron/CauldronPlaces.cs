/*
 * Gives the names of objects in the cauldron mission's model as constants, with nameof making text
 * and identifier the same. Lookups go by that text, so a rename has to happen in the model as
 * well.
 */
namespace GoldenApples.Levels.Missions.Cauldron;

/// <summary>What Mission_4_5's model has by name. Written by art/build.py.</summary>
public static class CauldronPlaces
{
    public const string AdmirerFar = nameof(AdmirerFar);
    public const string AdmirerNear = nameof(AdmirerNear);
    public const string AdmirerView = nameof(AdmirerView);
    public const string BewitchedSpot = nameof(BewitchedSpot);
    public const string BewitchedView = nameof(BewitchedView);
    public const string BucketCrate = nameof(BucketCrate);
    public const string BucketSpot = nameof(BucketSpot);
    public const string Cauldron = nameof(Cauldron);
    public const string CookNearView = nameof(CookNearView);
    /// <summary>
    /// The neighbour stands here in both films, so moving it affects the views of the opening and
    /// the closing.
    /// </summary>
    public const string CookSpot = nameof(CookSpot);
    public const string CookView = nameof(CookView);
    public const string Cookbook = nameof(Cookbook);
    public const string CowPlace = nameof(CowPlace);
    public const string Dung = nameof(Dung);
    public const string GunSpot = nameof(GunSpot);
    public const string LollipopSpot = nameof(LollipopSpot);
    /// <summary>
    /// Shared by the Pour, Smell and Brew quests, which all deliver to the same pot.
    /// </summary>
    public const string PotZone = nameof(PotZone);
    public const string PotionSpot = nameof(PotionSpot);
    public const string PumpkinRound1 = nameof(PumpkinRound1);
    public const string PumpkinRound2 = nameof(PumpkinRound2);
    public const string PumpkinRound3 = nameof(PumpkinRound3);
    public const string PumpkinSpot = nameof(PumpkinSpot);
    public const string Start = nameof(Start);
    /// <summary>
    /// Carries the Brew component: Furnish adds it here, StartChapter looks for it here, and the
    /// closing film lets the bubbling sound come from here.
    /// </summary>
    public const string Steam = nameof(Steam);
    public const string TasteView = nameof(TasteView);
    public const string Well = nameof(Well);
    public const string Whiskers = nameof(Whiskers);
    public const string WitchKitchen = nameof(WitchKitchen);
}
