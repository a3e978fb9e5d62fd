/*
 * Turns a placed town model into working doors, cupboards, secrets and locks, by finding objects
 * by name and adding components to them. Furnish numbers the drawers' remarks, joins door leaves
 * into pairs, lays things into the furniture and then calls AddSecrets and AddLocks. Joining has
 * to come before filling, because Inside asks a door for its partner. The class holds no state of
 * its own; the locks go back to the caller as SceneLocks.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Skins;
using GoldenApples.World;

namespace GoldenApples.Levels.Town;

using static TownPlaces;

/// <summary>Makes the town's doors, locks, furniture, windows and notes work.</summary>
internal static class TownHouse
{
    /// <summary>
    /// How many FOUND_ texts there are to go round; raising it needs texts with the new numbers.
    /// </summary>
    private const int Remarks = 24;

    // Drawers only hold what the player thinks of them.
    private static readonly (string Piece, string Thing)[] Contents =
    [
        (FridgeDoor, "Bottle"), (StoveDoor, "Boot"), (KitchenCounter1DoorLeft, "Pan"), (KitchenCounter2DoorLeft, "Can"),
        (BedroomWardrobeDoorLeft, "Teddy"), (LandingWardrobeDoorLeft, "Vase"), (NurseryWardrobeDoorLeft, "Ball"),
        (AtticWardrobeDoorLeft, "Lamp"), (HomeWardrobeDoorLeft, "Boot"), (HomeBedWardrobeDoorLeft, "Ball"),
        (GarageChestLid, "Brick"), (SecretChestLid, "Radio"), (ToyChestLid, "Teddy"), (WorkshopChestLid, "AlarmClock"),
        (GalleryChestLid, "Plate"), (AtticChestLid, "Book"), (AtticTrunkLid, "Cup"),
    ];

    /// <returns>The locks, by the numbers that are saved.</returns>
    public static SceneLocks Furnish(PlacedModel town)
    {
        var drawers = town.Objects.Select(o => o.Object.Get<Drawer>()).OfType<Drawer>().ToArray();
        for (var i = 0; i < drawers.Length; i++)
        {
            // Numbers start at 1 and wrap: drawer 0 gets FOUND_1, drawer 23 gets FOUND_24 and
            // drawer 24 gets FOUND_1 again.
            drawers[i].Remark = $"FOUND_{(i % Remarks) + 1}";
        }

        // The gate is joined by name, apart from the search below for leaves marked in the model.
        Join(town, GateLeft, GateRight);
        foreach (var (_, leaf) in town.Objects.Where(o => o.Node.Text("opens") == "left" && o.Node.Name.EndsWith("Left", StringComparison.Ordinal)))
        {
            // Cuts the four letters of "Left" and puts "Right" in their place, so
            // "KitchenCounter1DoorLeft" looks for "KitchenCounter1DoorRight". A left leaf marked
            // this way therefore needs a right one in the model.
            Join(town, leaf.Name, leaf.Name[..^4] + "Right");
        }

        _ = new CupboardController([.. town.Objects
            .Where(o => o.Node.Name.StartsWith("KitchenCounter", StringComparison.Ordinal)).Select(o => o.Object.Get<CupboardView>()).OfType<CupboardView>()]);
        foreach (var (piece, thing) in Contents)
        {
            // Inside gives a world position, and the thing is marked as lying in a locker.
            town.Root.Scene.PlaceItem(thing, Inside(town.Require(piece))).IsInLocker = true;
        }

        AddSecrets(town);
        return AddLocks(town);
    }

    /// <summary>The floor of a cupboard or box, behind its door or below its lid.</summary>
    private static Vector3 Inside(SceneObject leaf)
    {
        // The leaf needs both a box collider and a door, since the place is worked out in the
        // leaf's own space. Under a lid it is 0.25 below the origin, at the box's middle in Z.
        // Behind a single door it is the box's middle in X; behind a joined pair it is twice that,
        // so a centre at 0.4 gives 0.8, which is the seam between leaves that hinge at their
        // origin.
        var box = leaf.Require<BoxCollider>();
        var door = leaf.Require<DoorBase>();
        return leaf.ToWorldPoint(door is BoxTovrin
            ? new Vector3(0, -0.25f, box.Center.Z)
            : new Vector3(door.Partner is null ? box.Center.X : box.Center.X * 2, 0.12f, -0.3f));
    }

    private static void Join(PlacedModel town, string leaf, string other) =>
        town.Require(leaf).Require<DoorBase>().Join(town.Require(other).Require<DoorBase>());

    private static void AddSecrets(PlacedModel town)
    {
        var statue = town.Require(SecretStatue);
        statue.Add(new BoxCollider());
        var quest = statue.Add(new SecretQuest(town.Require(SecretBookcase), new Vector3(1.45f, 0, 0), town.Require(SecretStatueHoldPlace)));
        var sun = town.Require(SolarSun);
        // The planets are handed over from the innermost to the outermost. The last argument is a
        // function, so the quest's state is read when it is called and not fixed here, while the
        // statue is still unsolved.
        sun.Add(new SolarSystem(sun, [.. ((string[])
            [SolarMercury, SolarVenus, SolarEarth, SolarMars, SolarJupiter, SolarSaturn, SolarUranus, SolarNeptune]).Select(town.Require)], () => quest.isPartsConnected));
        // The sound source sits on the sun, while the controller that gets it sits on another
        // object.
        town.Require(SolarSound).Add(new SolarAudioController(sun.Add(new AudioSource { Sound = "SolarSystem" })));
        town.Root.Add(new FreeSkinboxController(town.Require(TownPlaces.SecretGlobe).Add(new SecretGlobe()), town.Require(SkinBoxSpot)));
    }

    /// <summary>
    /// The first argument of each lock is its saved number, 0 to 8. Give a new lock a new number,
    /// and don't renumber old ones, or saved states would land on other locks.
    /// </summary>
    private static SceneLocks AddLocks(PlacedModel town)
    {
        DoorBase Door(string leaf) => town.Require(leaf).Require<DoorBase>();
        SceneObject Ear(string name) => town.Require(name + "Ear");
        // The ear and three planks: for a lock called X these are XEar, XPlank1, XPlank2 and
        // XPlank3.
        IReadOnlyList<SceneObject> Planked(string name) => [Ear(name), .. Enumerable.Range(1, 3).Select(i => town.Require($"{name}Plank{i}"))];
        return new SceneLocks(
            Hang(GateLock, new LockEar(0, Const.GATE_LOCK) { KeyType = ItemType.GateKey, Door = Door(GateLeft), Parts = [Ear(GateLock)], MinOpenAngle = 0 }),
            Hang(BrownLock, new LockEar(1, "brown lock") { KeyType = ItemType.MedKey, Door = Door(BrownDoor), Parts = [Ear(BrownLock)] }),
            Hang(SilverLock, new LockEarWithWoodenPlanks(2, "silver lock") { KeyType = ItemType.SilverKey, Door = Door(SilverDoor), Parts = Planked(SilverLock) }),
            Hang(GoldLock, new LockEarWithWoodenPlanks(3, "gold lock") { KeyType = ItemType.GoldKey, Door = Door(GoldDoor), Parts = Planked(GoldLock) }),
            Hang(MonitorLock, new LockAlien(4, "monitor lock")
            {
                KeyType = ItemType.CardGold, OtherKeyType = ItemType.CardSilver, Door = Door(MonitorDoor), ShockerLock = true,
            }),
            Hang(BasementLock, new LockCode(5, "code lock", town.Require(BasementLockText), town.Require(PhoneText)) { Door = Door(BasementDoor) }),
            Hang(BarnLock, new LockEar(6, "barn lock") { KeyType = ItemType.Nippers, Door = Door(BarnDoor), Parts = [Ear(BarnLock)] }),
            Hang(BalconyLatch, new LockLatch(7, "balcony latch", new Vector3(0.12f, 0, 0)) { Door = Door(BalconyDoor) }),
            Hang(GuestWardrobeLock, new LockDefault(8, "wardrobe lock") { Door = Door(GuestWardrobeDoorLeft) }));

        // The lock is built, with its door and keys set, before it is added to its object, so it
        // is complete by the time the scene gets it.
        LockBase Hang(string name, LockBase made) => town.Require(name).Add(made);
    }
}
