/*
 * Gives the names of objects in the mission's model as constants, with nameof making the text
 * equal to the identifier. Renaming a constant therefore also changes the text that is looked up,
 * and it no longer matches the model.
 */
namespace GoldenApples.Levels.Missions.Broadcast;

/// <summary>What Mission_1_3's model has by name. Written by art/build.py.</summary>
public static class BroadcastPlaces
{
    public const string BackyardZone = nameof(BackyardZone);
    public const string Binoculars = nameof(Binoculars);
    /// <summary>
    /// Used twice: the Disc quest spawns the item here, and the Spy film aims its second view at
    /// it.
    /// </summary>
    public const string DiscSpot = nameof(DiscSpot);
    public const string HouseView = nameof(HouseView);
    public const string OnAirView = nameof(OnAirView);
    public const string Reporter = nameof(Reporter);
    public const string ReporterSpot = nameof(ReporterSpot);
    public const string ReporterView = nameof(ReporterView);
    public const string ShameSpot = nameof(ShameSpot);
    public const string ShameView = nameof(ShameView);
    public const string SpyNearView = nameof(SpyNearView);
    public const string SpyView = nameof(SpyView);
    public const string Start = nameof(Start);
    public const string TvVan = nameof(TvVan);
    public const string VanView = nameof(VanView);
    public const string VanZone = nameof(VanZone);
}
