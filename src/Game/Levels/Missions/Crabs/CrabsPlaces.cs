namespace GoldenApples.Levels.Missions.Crabs;

/// <summary>What Mission_1_4's model has by name. Written by art/build.py.</summary>
public static class CrabsPlaces
{
    public const string Lane1 = nameof(Lane1);
    public const string Lane2 = nameof(Lane2);
    public const string Lane3 = nameof(Lane3);
    public const string Ramp1 = nameof(Ramp1);
    public const string Ramp2 = nameof(Ramp2);
    public const string Start = nameof(Start);
    public const string Track = nameof(Track);
}
