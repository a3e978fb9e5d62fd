/*
 * Gives the rink mission and its films the names by which they find objects in the model, each
 * string being equal to its constant through nameof.
 */
namespace GoldenApples.Levels.Missions.Rink;

/// <summary>What Mission_1_5's model has by name. Written by art/build.py.</summary>
public static class RinkPlaces
{
    public const string AwayZone = nameof(AwayZone);
    public const string CeilingView = nameof(CeilingView);
    public const string FireBox = nameof(FireBox);
    public const string FridgeMist = nameof(FridgeMist);
    public const string Ice = nameof(Ice);
    public const string IceZone = nameof(IceZone);
    public const string NippersSpot = nameof(NippersSpot);
    public const string Puddle = nameof(Puddle);
    public const string SkaterDoor = nameof(SkaterDoor);
    public const string SkaterEnds = nameof(SkaterEnds);
    public const string SkaterFalls = nameof(SkaterFalls);
    public const string SkaterSlips = nameof(SkaterSlips);
    public const string SkaterView = nameof(SkaterView);
    /// <summary>
    /// Written out as RinkPlaces.Sprinkler where it is used, since the bare name means the
    /// component class of the same namespace.
    /// </summary>
    public const string Sprinkler = nameof(Sprinkler);
    public const string Start = nameof(Start);
    public const string StoveSpot = nameof(StoveSpot);
    public const string StoveView = nameof(StoveView);
}
