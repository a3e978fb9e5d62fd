/*
 * Holds the names by which the haunted mission's quests, films and furnishing find parts of its
 * model. Each value equals its identifier through nameof, so a renamed constant looks for a
 * renamed part. The suffixes tell the uses apart: views serve the camera, zones serve triggers,
 * and spots are where things or actors are put.
 */
namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>What Mission_4_1's model has by name. Written by art/build.py.</summary>
public static class HauntedPlaces
{
    public const string BedZone = nameof(BedZone);
    public const string BodyOn = nameof(BodyOn);
    public const string BodySpot = nameof(BodySpot);
    public const string BootSpot = nameof(BootSpot);
    public const string BrickSpot = nameof(BrickSpot);
    public const string CatSpot = nameof(CatSpot);
    public const string FleesGate = nameof(FleesGate);
    public const string FleesPorch = nameof(FleesPorch);
    public const string FleesStreet = nameof(FleesStreet);
    public const string FleesToPlayer = nameof(FleesToPlayer);
    public const string FleesView = nameof(FleesView);
    /// <summary>
    /// What the player interacts with in the Light quest; the part that visibly turns is Lever.
    /// </summary>
    public const string Fuses = nameof(Fuses);
    public const string HallEnd = nameof(HallEnd);
    public const string HallMeets = nameof(HallMeets);
    public const string HallView = nameof(HallView);
    public const string HallZone = nameof(HallZone);
    public const string Hanger = nameof(Hanger);
    /// <summary>
    /// First of the two patrol points, and so also where the neighbour is put when the hanger quest
    /// begins.
    /// </summary>
    public const string Haunt1 = nameof(Haunt1);
    public const string Haunt2 = nameof(Haunt2);
    public const string HauntZone = nameof(HauntZone);
    /// <summary>
    /// The head on the hanger, hidden until it is hung; HeadSpot is where the loose one is found.
    /// </summary>
    public const string HeadOn = nameof(HeadOn);
    public const string HeadSpot = nameof(HeadSpot);
    public const string KnocksView = nameof(KnocksView);
    public const string LegsOn = nameof(LegsOn);
    public const string LegsSpot = nameof(LegsSpot);
    public const string Lever = nameof(Lever);
    public const string Porch = nameof(Porch);
    public const string PorchNearView = nameof(PorchNearView);
    public const string PorchSpot = nameof(PorchSpot);
    public const string PorchView = nameof(PorchView);
    public const string Start = nameof(Start);
    public const string Tap = nameof(Tap);
    public const string TapWheel = nameof(TapWheel);
}
