/*
 * Names the places that the crab race and its films look up in the model. The value of each
 * constant is its own identifier, so a rename here changes the string and breaks the lookup unless
 * the model follows. CrabsCinematics imports the class with using static and therefore writes the
 * names bare.
 */
namespace GoldenApples.Levels.Missions.Crabs;

/// <summary>What Mission_1_4's model has by name. Written by art/build.py.</summary>
public static class CrabsPlaces
{
    public const string Beside1 = nameof(Beside1);
    public const string Beside2 = nameof(Beside2);
    public const string Beside3 = nameof(Beside3);
    public const string Beside4 = nameof(Beside4);
    public const string Beside5 = nameof(Beside5);
    public const string Beside6 = nameof(Beside6);
    public const string Beside7 = nameof(Beside7);
    public const string Beside8 = nameof(Beside8);
    public const string Beside9 = nameof(Beside9);
    public const string CheerView = nameof(CheerView);
    public const string DanceView = nameof(DanceView);
    public const string GaspSpot = nameof(GaspSpot);
    /// <summary>
    /// Retreat and Dance both put the kart prop here, and Dance also uses it as the centre of the
    /// ring.
    /// </summary>
    public const string KartSpot = nameof(KartSpot);
    public const string Lane1 = nameof(Lane1);
    public const string Lane2 = nameof(Lane2);
    public const string Lane3 = nameof(Lane3);
    public const string Leap1 = nameof(Leap1);
    public const string Leap2 = nameof(Leap2);
    public const string LoserSpot = nameof(LoserSpot);
    /// <summary>
    /// March takes its heading from this object's rotation as well as its position, so turning it
    /// turns the whole march.
    /// </summary>
    public const string MarchStart = nameof(MarchStart);
    public const string MarchView = nameof(MarchView);
    public const string Ramp1 = nameof(Ramp1);
    public const string Ramp2 = nameof(Ramp2);
    public const string RetreatStart = nameof(RetreatStart);
    public const string RetreatView = nameof(RetreatView);
    public const string Road4 = nameof(Road4);
    public const string Road5 = nameof(Road5);
    public const string Road6 = nameof(Road6);
    public const string Road7 = nameof(Road7);
    public const string Road8 = nameof(Road8);
    public const string Road9 = nameof(Road9);
    public const string Start = nameof(Start);
}
