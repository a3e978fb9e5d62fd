/*
 * Gives the names of objects in the broom mission's model as constants, with nameof making text
 * and identifier the same. A name must be changed in the model and here together, since lookups go
 * by the text.
 */
namespace GoldenApples.Levels.Missions.Broom;

/// <summary>What Mission_4_3's model has by name. Written by art/build.py.</summary>
public static class BroomPlaces
{
    public const string Balloon = nameof(Balloon);
    public const string Balloon2 = nameof(Balloon2);
    /// <summary>
    /// Both endings start from here: the roof film puts the broom exactly on it, the chimney film
    /// lifts it by 0.1 and tips it over.
    /// </summary>
    public const string BroomLeans = nameof(BroomLeans);
    public const string ChimneyView = nameof(ChimneyView);
    public const string LandedSpot = nameof(LandedSpot);
    public const string Lane1 = nameof(Lane1);
    public const string Lane2 = nameof(Lane2);
    public const string Lane3 = nameof(Lane3);
    public const string Lanterns1 = nameof(Lanterns1);
    public const string Lanterns2 = nameof(Lanterns2);
    public const string Lanterns3 = nameof(Lanterns3);
    public const string Lanterns4 = nameof(Lanterns4);
    public const string Lanterns5 = nameof(Lanterns5);
    public const string Lanterns6 = nameof(Lanterns6);
    public const string Lanterns7 = nameof(Lanterns7);
    public const string Lanterns8 = nameof(Lanterns8);
    /// <summary>
    /// Foot of the ring pile; the roof film stacks its five rings upwards from this point.
    /// </summary>
    public const string RoofRings = nameof(RoofRings);
    public const string RoofSpot = nameof(RoofSpot);
    public const string RoofView = nameof(RoofView);
    public const string RoofsNearView = nameof(RoofsNearView);
    public const string RoofsView = nameof(RoofsView);
    public const string Start = nameof(Start);
    public const string WokenSpot = nameof(WokenSpot);
}
