namespace GoldenApples.Levels.Missions.Piranha;

/// <summary>What Mission_3_1's model has by name. Written by art/build.py.</summary>
public static class PiranhaPlaces
{
    public const string BucketSpot = nameof(BucketSpot);
    public const string ChaseStart = nameof(ChaseStart);
    public const string FenceCrate = nameof(FenceCrate);
    public const string FenceStep = nameof(FenceStep);
    public const string FenceTop = nameof(FenceTop);
    public const string FishingSpot = nameof(FishingSpot);
    public const string JettyPlank = nameof(JettyPlank);
    public const string KeySpot = nameof(KeySpot);
    public const string NetSpot = nameof(NetSpot);
    public const string Piranha = nameof(Piranha);
    public const string PondShore = nameof(PondShore);
    public const string Start = nameof(Start);
    public const string SwimZone = nameof(SwimZone);
    public const string TreeHouse = nameof(TreeHouse);
    public const string TreeHouseDoor = nameof(TreeHouseDoor);
    public const string TreeHouseLock = nameof(TreeHouseLock);
    public const string TreeHouseLockEar = nameof(TreeHouseLockEar);
}
