/*
 * Gives each named place in the model of Mission_3_3 a compile-time constant, so that code can ask
 * for it without typing the name as a literal. Each value comes from nameof, so it is the same
 * text as its identifier and renaming a constant changes the name that is looked up. The class has
 * no state and no methods. A constant and the model have to agree letter for letter.
 */
namespace GoldenApples.Levels.Missions.Scooters;

/// <summary>What Mission_3_3's model has by name. Written by art/build.py.</summary>
public static class ScootersPlaces
{
    /// <summary>
    /// Sorted as text and not by number, so 10, 11 and 12 come before 2. Code that needs the row in
    /// order has to count from 1 to 12 and can't rely on the order here.
    /// </summary>
    public const string Banks1 = nameof(Banks1);
    public const string Banks10 = nameof(Banks10);
    public const string Banks11 = nameof(Banks11);
    public const string Banks12 = nameof(Banks12);
    public const string Banks2 = nameof(Banks2);
    public const string Banks3 = nameof(Banks3);
    public const string Banks4 = nameof(Banks4);
    public const string Banks5 = nameof(Banks5);
    public const string Banks6 = nameof(Banks6);
    public const string Banks7 = nameof(Banks7);
    public const string Banks8 = nameof(Banks8);
    public const string Banks9 = nameof(Banks9);
    public const string CanalNearView = nameof(CanalNearView);
    public const string CanalView = nameof(CanalView);
    public const string FirstNearView = nameof(FirstNearView);
    public const string FirstSpot = nameof(FirstSpot);
    public const string FirstView = nameof(FirstView);
    public const string Lane1 = nameof(Lane1);
    public const string Lane2 = nameof(Lane2);
    public const string Lane3 = nameof(Lane3);
    public const string Leap1 = nameof(Leap1);
    public const string Leap2 = nameof(Leap2);
    public const string Ramp1 = nameof(Ramp1);
    public const string Ramp2 = nameof(Ramp2);
    public const string SecondSpot = nameof(SecondSpot);
    /// <summary>
    /// TractorPlaces and ZombiesPlaces have a Start too, so a file that imports two of these
    /// classes with using static has to name the class.
    /// </summary>
    public const string Start = nameof(Start);
    public const string Water1 = nameof(Water1);
    public const string Water10 = nameof(Water10);
    public const string Water11 = nameof(Water11);
    public const string Water12 = nameof(Water12);
    public const string Water2 = nameof(Water2);
    public const string Water3 = nameof(Water3);
    public const string Water4 = nameof(Water4);
    public const string Water5 = nameof(Water5);
    public const string Water6 = nameof(Water6);
    public const string Water7 = nameof(Water7);
    public const string Water8 = nameof(Water8);
    public const string Water9 = nameof(Water9);
    public const string WinnerComes = nameof(WinnerComes);
    public const string WinnerGoes = nameof(WinnerGoes);
    public const string WreckSinks = nameof(WreckSinks);
    public const string WreckSpot = nameof(WreckSpot);
    public const string WreckView = nameof(WreckView);
}
