namespace GoldenApples.Levels.Missions.Rink;

/// <summary>What Mission_1_5's model has by name. Written by art/build.py.</summary>
public static class RinkPlaces
{
    public const string AwayZone = nameof(AwayZone);
    public const string FireBox = nameof(FireBox);
    public const string Ice = nameof(Ice);
    public const string IceZone = nameof(IceZone);
    public const string NippersSpot = nameof(NippersSpot);
    public const string Puddle = nameof(Puddle);
    public const string Sprinkler = nameof(Sprinkler);
    public const string Start = nameof(Start);
}
