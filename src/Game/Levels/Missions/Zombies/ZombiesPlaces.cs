namespace GoldenApples.Levels.Missions.Zombies;

/// <summary>What Mission_2_4's model has by name. Written by art/build.py.</summary>
public static class ZombiesPlaces
{
    public const string BrancyPlace = nameof(BrancyPlace);
    public const string FreeApples = nameof(FreeApples);
    public const string MaryPlace = nameof(MaryPlace);
    public const string MrCaoPlace = nameof(MrCaoPlace);
    public const string PiterPlace = nameof(PiterPlace);
    public const string SockBasket = nameof(SockBasket);
    public const string Start = nameof(Start);
}
