/*
 * Holds the names by which code looks up objects in the placed level model, as Level3Scene does to
 * find where the player starts. Each value comes from nameof, so the identifier is itself the
 * looked-up string: renaming a constant changes what is searched for, and the model must change
 * with it.
 */
namespace GoldenApples.Levels.Level3;

/// <summary>What Level3's model has by name. Written by art/build.py.</summary>
public static class Level3Places
{
    public const string BridgeMiddle = nameof(BridgeMiddle);
    public const string CorridorEast = nameof(CorridorEast);
    public const string CorridorWest = nameof(CorridorWest);
    public const string CorridorZone = nameof(CorridorZone);
    /// <summary>
    /// The capital H is part of the value, unlike in the other greenhouse names, so evening out the
    /// spelling would change the string.
    /// </summary>
    public const string GreenHouseZone = nameof(GreenHouseZone);
    public const string GreenhouseDoorLeft = nameof(GreenhouseDoorLeft);
    public const string GreenhouseDoorRight = nameof(GreenhouseDoorRight);
    public const string GreenhouseGallery = nameof(GreenhouseGallery);
    public const string GreenhouseMiddle = nameof(GreenhouseMiddle);
    public const string GreenhouseUpperDoorLeft = nameof(GreenhouseUpperDoorLeft);
    public const string GreenhouseUpperDoorRight = nameof(GreenhouseUpperDoorRight);
    /// <summary>
    /// MarsDoors doesn't use the constants for door leaves but joins a door's name with Left or
    /// Right, so the compiler won't notice there if a leaf is renamed here.
    /// </summary>
    public const string HubDoorLeft = nameof(HubDoorLeft);
    public const string HubDoorRight = nameof(HubDoorRight);
    public const string HubMiddle = nameof(HubMiddle);
    public const string HubZone = nameof(HubZone);
    public const string PlayerStart = nameof(PlayerStart);
    public const string QuartersBackDoorLeft = nameof(QuartersBackDoorLeft);
    public const string QuartersBackDoorRight = nameof(QuartersBackDoorRight);
    public const string QuartersDoorLeft = nameof(QuartersDoorLeft);
    public const string QuartersDoorRight = nameof(QuartersDoorRight);
    public const string ShipDoorLeft = nameof(ShipDoorLeft);
    public const string ShipDoorRight = nameof(ShipDoorRight);
    public const string ShipFloor = nameof(ShipFloor);
    public const string ShipGallery = nameof(ShipGallery);
    public const string ShipUpperDoorLeft = nameof(ShipUpperDoorLeft);
    public const string ShipUpperDoorRight = nameof(ShipUpperDoorRight);
    public const string ShipZone = nameof(ShipZone);
}
