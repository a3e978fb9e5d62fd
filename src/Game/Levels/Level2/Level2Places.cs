namespace GoldenApples.Levels.Level2;

/// <summary>What Level2's model has by name. Written by art/build.py.</summary>
public static class Level2Places
{
    public const string BackDoor = nameof(BackDoor);
    public const string DenDoor = nameof(DenDoor);
    public const string LabBackDoor = nameof(LabBackDoor);
    public const string PlayerStart = nameof(PlayerStart);
    public const string TownDoor = nameof(TownDoor);
}
