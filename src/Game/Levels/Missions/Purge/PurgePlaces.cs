/*
 * Gives the mission code the names by which it finds objects in the model; nameof makes each
 * string equal to its constant, so a renamed constant looks for another object.
 */
namespace GoldenApples.Levels.Missions.Purge;

/// <summary>What Mission_3_2's model has by name. Written by art/build.py.</summary>
public static class PurgePlaces
{
    public const string Automat = nameof(Automat);
    public const string AutomatPipes = nameof(AutomatPipes);
    public const string AutomatView = nameof(AutomatView);
    public const string BathDoor = nameof(BathDoor);
    public const string BathSpot = nameof(BathSpot);
    public const string BathView = nameof(BathView);
    public const string BushesBend = nameof(BushesBend);
    public const string BushesDoor = nameof(BushesDoor);
    public const string BushesSpot = nameof(BushesSpot);
    public const string BushesView = nameof(BushesView);
    public const string EaterSpot = nameof(EaterSpot);
    public const string FlushChain = nameof(FlushChain);
    /// <summary>
    /// Used twice under this name: Furnish hangs the fountain on it and hides it, and the Toilet
    /// quest lists it as a stage property. Both must mean the same object.
    /// </summary>
    public const string Geyser = nameof(Geyser);
    public const string KitchenNearView = nameof(KitchenNearView);
    public const string KitchenView = nameof(KitchenView);
    public const string KitchenWindowZone = nameof(KitchenWindowZone);
    public const string Soup = nameof(Soup);
    public const string SpoonView = nameof(SpoonView);
    public const string Start = nameof(Start);
    public const string Tray = nameof(Tray);
}
