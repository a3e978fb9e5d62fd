namespace GoldenApples.Player;

/// <summary>The broad places of the levels, as a set.</summary>
[Flags]
public enum Locations
{
    None = 0,
    City = 1,
    Yard = 2,
    House = 4,
    Barn = 8,
    Hub = 16,
    Ship = 32,
    Corridor = 64,
    GreenHouse = 128,
    MissionsZone = 256,
}
