namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>What Mission_3_5's model has by name. Written by art/build.py.</summary>
public static class FireworksPlaces
{
    public const string Battery = nameof(Battery);
    public const string BoxSpot = nameof(BoxSpot);
    public const string BrancyYardZone = nameof(BrancyYardZone);
    public const string ChaseStart = nameof(ChaseStart);
    public const string GardenValve = nameof(GardenValve);
    public const string LawnZone = nameof(LawnZone);
    public const string LighterSpot = nameof(LighterSpot);
    public const string Sky = nameof(Sky);
    public const string SnoreZone = nameof(SnoreZone);
    public const string Start = nameof(Start);
    public const string ValveZone = nameof(ValveZone);
}
