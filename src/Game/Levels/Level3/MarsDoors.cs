/*
 * Builds the sliding doors from pairs of leaves found by name in the model: QuartersDoor, for
 * instance, needs QuartersDoorLeft and QuartersDoorRight. Guarded doors also get a lock and two
 * card readers.
 */
using Engine.Models;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>The base's doors, which slide open for whoever comes. Two of them want to see a card each time.</summary>
internal static class MarsDoors
{
    public const string Hub = "HubDoor";
    public const string QuartersBack = "QuartersBackDoor";

    private static readonly string[] Free = ["QuartersDoor", "GreenhouseDoor", "ShipDoor", "GreenhouseUpperDoor", "ShipUpperDoor"];
    /// <summary>
    /// The position in this list becomes the lock's number, Hub 0 and QuartersBack 1, so reordering
    /// renumbers the locks.
    /// </summary>
    private static readonly string[] Guarded = [Hub, QuartersBack];

    public static void Hang(PlacedModel mars)
    {
        foreach (var name in Free)
        {
            DoorAutomatic.Hang(name, new DoorAutomatic([mars.Require(name + "Left"), mars.Require(name + "Right")], []));
        }

        for (var i = 0; i < Guarded.Length; i++)
        {
            var name = Guarded[i];
            var door = DoorAutomatic.Hang(name, new DoorAutomaticHorizontal([mars.Require(name + "Left"), mars.Require(name + "Right")], []));
            var (inside, outside) = (mars.Require(name + "ReaderIn"), mars.Require(name + "ReaderOut"));
            // Each door has one lock, on the inner reader, holding the lamps of both sides. The
            // outer reader only refers to it.
            var reader = inside.Add(new LockElectronic(i, name, [mars.Require(name + "ReaderInLamp"), mars.Require(name + "ReaderOutLamp")]) { Door = door });
            outside.Add(new CardReader(reader));
        }
    }
}
