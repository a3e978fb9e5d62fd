namespace GoldenApples.Levels.Missions.Broadcast;

/// <summary>What Mission_1_3's model has by name. Written by art/build.py.</summary>
public static class BroadcastPlaces
{
    public const string BackyardZone = nameof(BackyardZone);
    public const string Binoculars = nameof(Binoculars);
    public const string DiscSpot = nameof(DiscSpot);
    public const string Reporter = nameof(Reporter);
    public const string Start = nameof(Start);
    public const string TvVan = nameof(TvVan);
    public const string VanZone = nameof(VanZone);
}
