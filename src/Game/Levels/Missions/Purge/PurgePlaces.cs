namespace GoldenApples.Levels.Missions.Purge;

/// <summary>What Mission_3_2's model has by name. Written by art/build.py.</summary>
public static class PurgePlaces
{
    public const string Automat = nameof(Automat);
    public const string AutomatPipes = nameof(AutomatPipes);
    public const string FlushChain = nameof(FlushChain);
    public const string Geyser = nameof(Geyser);
    public const string KitchenWindowZone = nameof(KitchenWindowZone);
    public const string Soup = nameof(Soup);
    public const string Start = nameof(Start);
    public const string Tray = nameof(Tray);
}
