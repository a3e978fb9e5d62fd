namespace GoldenApples.Levels.Missions.Tractor;

/// <summary>What Mission_2_2's model has by name. Written by art/build.py.</summary>
public static class TractorPlaces
{
    public const string FuelSpot = nameof(FuelSpot);
    public const string KeySpot = nameof(KeySpot);
    public const string Start = nameof(Start);
    public const string Tractor = nameof(Tractor);
}
