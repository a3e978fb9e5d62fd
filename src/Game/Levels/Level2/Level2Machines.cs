/*
 * Turns the placed basement model into a working level by adding components to its named places.
 * Furnish is the way in: it sets up water, lifts, portal, console, orrery and the stairs door, and
 * ends with the locks, which it returns. Machines that act on one another are tied together by
 * passing one to the next, such as a lift to its buttons or a saved state to its panel, so
 * whatever is passed on has to be made first.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.World;

namespace GoldenApples.Levels.Level2;

using static Level2Places;

/// <summary>Makes the basement's doors, locks and machines work.</summary>
internal static class Level2Machines
{
    // Down there its plate lies on the floor.
    private const float LiftWay = 4.57f;
    /// <summary>
    /// Used as an offset along X for the stone in the parlour; the minus sign decides to which side
    /// it goes.
    /// </summary>
    private const float StoneWay = -2.45f;

    /// <returns>The locks, by the numbers that are saved.</returns>
    public static SceneLocks Furnish(PlacedModel basement)
    {
        AddWater(basement);
        AddLift(basement);
        AddGoodsLift(basement);
        AddPortal(basement);
        // Kept in a variable because the joystick, an object of its own, needs the panel it
        // belongs to.
        var console = basement.Touch(KeyConsole, new AlienKeyButtonActivationPanel(
            basement.Require(KeyConsoleKey), basement.Require(KeyConsoleJoystick), basement.Require(KeyConsoleLights)));
        basement.Require(KeyConsoleJoystick).Add(new AlienPanelJoystick(console));
        basement.Touch(Schema, new SchemaActivationPortalCaller());
        var sun = basement.Require(OrrerySun);
        // The cast gives the list a type, so that Select can run on it. The planets go in from the
        // innermost outwards, with the sun handed over apart from them.
        sun.Add(new SolarSystem(sun, [.. ((string[])
            [OrreryMercury, OrreryVenus, OrreryEarth, OrreryMars, OrreryJupiter, OrrerySaturn, OrreryUranus, OrreryNeptune]).Select(basement.Require)]));
        sun.Add(new AudioSource { Sound = "SolarSystem", PlayOnStart = true });
        var stairs = basement.Require(TownDoor);
        // Fetched, not added: the door has to carry its DoorBase before Furnish runs. The same
        // goes for the two doors that AddLocks gets through Leaf.
        var way = stairs.Require<DoorBase>();
        way.Prompt = SpecialButtonStates.GoUpstairs;
        stairs.Add(new DoorNextLevel(way, Const.LEVEL_1));
        return AddLocks(basement);
    }

    /// <summary>
    /// Hangs the automatic doors and builds the locks that open them. The local functions at the
    /// end put together the names of a door's parts, so the model has to keep to that naming.
    /// </summary>
    private static SceneLocks AddLocks(PlacedModel basement)
    {
        DoorBase Leaf(string name) => basement.Require(name).Require<DoorBase>();
        // These two doors belong to no lock, so they are hung here and don't appear in the
        // returned set.
        DoorAutomatic.Hang("PassageDoor", new DoorAutomaticVertical(Leaves("PassageDoor", "Upper", "Lower"), Lamps("PassageDoor")));
        DoorAutomatic.Hang("SewerGate", new DoorGateVertical(Leaves("SewerGate", "Upper", "Lower"), InteractSide.BackSide));
        // The first number of each lock is the one it is saved by: 0 to 6, then 9 and 10. A lock
        // has to keep its number, or a saved state would go to another one.
        return new SceneLocks(
            Hang(BlueLock, new LockAlien(0, "blue lock") { KeyType = ItemType.CardBlue, Door = Iris("BlueDoor") }),
            Hang(BackLatch, new LockLatch(1, "back latch", new(0.12f, 0, 0)) { Door = Leaf(BackDoor) }),
            Hang(LabLock, new LockCode(2, "laboratory lock", basement.Require(LabLockText), basement.Require(WallCode), isPhone: false) { Door = Iris("LabDoor") }),
            Hang(LabBackLatch, new LockLatch(3, "laboratory latch", new(0.12f, 0, 0)) { Door = Leaf(LabBackDoor) }),
            Hang(GreenLock, new LockAlien(4, "green lock") { KeyType = ItemType.CardGreen, Door = Iris("GreenDoor") }),
            Hang(DenStandLock, new LockEar(5, "drawer lock")
            {
                KeyType = ItemType.Nippers, Door = basement.Require(DenStandDrawer3).Add(new DrawerWithLock()), Parts = [basement.Require(DenStandLockEar)],
            }),
            Hang(LeverBankMonitor, new RandomLeverage(
                6,
                "lever lock",
                [.. ((string[])[Lever1, Lever2, Lever3]).Select(name => basement.Require(name).Add(new Leverage()))],
                basement.Require(LeverBankMonitor),
                basement.Require(LeverBankLamps))
            {
                // Hung directly and not through Iris, as this door has two leaves and no lamps.
                Door = DoorAutomatic.Hang("SecretDoor", new DoorSecretBasement(Leaves("SecretDoor", "Left", "Right"))),
            }),
            Hang(RedLock, new LockAlien(9, "red lock") { KeyType = ItemType.CardRed, Door = Iris("RedDoor") }),
            Hang(Pazuzu, new PazuzuLock(10, "idol", basement.Require(PazuzuHand), basement.Require(PazuzuEyes), basement.Require(PazuzuCrystal))
            {
                Door = basement.Require(ParlourStone).Add(new DoorWithAnimation(new Vector3(StoneWay, 0, 0))),
            }));

        // By the time a lock is added to its place, its initializer has already run, so Door and
        // KeyType are set.
        LockBase Hang(string name, LockBase made) => basement.Require(name).Add(made);
        // "BlueDoor", for example, needs BlueDoorLeft, BlueDoorRight, BlueDoorUpper and
        // BlueDoorLower for its leaves, and BlueDoorLampFront and BlueDoorLampBack for its lamps.
        DoorAutomatic Iris(string name) => DoorAutomatic.Hang(name, new DoorAutomatic(Leaves(name, "Left", "Right", "Upper", "Lower"), Lamps(name)));
        SceneObject[] Leaves(string door, params string[] sides) => [.. sides.Select(side => basement.Require(door + side))];
        SceneObject[] Lamps(string door) => [basement.Require(door + "LampFront"), basement.Require(door + "LampBack")];
    }

    /// <summary>
    /// Both panels are the same kind of machine: one works on the basin's water, the other on the
    /// gate of the pipe. Their save components are numbered 1 and 2 and the portal's is 3, so a
    /// further one needs a number of its own.
    /// </summary>
    private static void AddWater(PlacedModel basement)
    {
        var drained = basement.Require(BasinWater).Add(new WaterBasementSaveComponent(1));
        EnteredWater.AddTo(basement.Require(Stream), basement.Require(StreamZone));
        // The water and its zone are handed over together, so that the panel treats both alike.
        // Two obstacles take turns for whoever walks here: BasinDeep is given as closed before the
        // change, BasinTop as closed after it.
        basement.Touch(DrainPanel, new DoorVertical(
            water: true, basement.Require(DrainPanelWheel), [basement.Require(BasinWater), basement.Require(BasinZone)], drained)
        {
            ClosedBefore = [Close(BasinDeep)], ClosedAfter = [Close(BasinTop)],
        });
        var gate = basement.Require(PipeGate);
        basement.Touch(PipePanel, new DoorVertical(
            water: false, basement.Require(PipePanelWheel), [gate], gate.Add(new WaterBasementSaveComponent(2)))
        {
            // Only an obstacle for the time before: once the gate has moved, nothing is given that
            // would close the way again.
            ClosedBefore = [Close(PipeWay)],
        });

        // Adds a fresh obstacle at each call, so every volume is named just once.
        NavObstacle Close(string volume) => basement.Require(volume).Add(new NavObstacle());
    }

    private static void AddLift(PlacedModel basement)
    {
        var lift = basement.Require(LiftCabin).Add(new Elevator(LiftWay));
        basement.Require(LiftButtonUp).Add(new ButtonElevator(lift));
        basement.Require(LiftButtonLow).Add(new ButtonElevator(lift));
        var inside = basement.Require(LiftCabinButton);
        // The button in the cabin has to ride along, so it becomes a child of the lift. The two
        // outside stay where they are.
        inside.SetParent(lift.Object);
        inside.Add(new ButtonElevator(lift));
        var landing = basement.Require("LiftStopUp");
        landing.Add(new ElevatorStop(lift));
        // Gets the same landing that carries the ElevatorStop, while the goods lift does without
        // one.
        lift.Object.Add(new ElevatorStrays(lift, landing));
    }

    private static void AddGoodsLift(PlacedModel basement)
    {
        // Rise and time come from Elevetor, which is also the component on both of this lift's
        // buttons, so the figures are kept in one place.
        var lift = basement.Require(GoodsLift).Add(new Elevator(Elevetor.Rise, Elevetor.Seconds));
        lift.Object.Add(new ElevatorStrays(lift));
        basement.Require(GoodsButtonUp).Add(new Elevetor(lift));
        basement.Require(GoodsButtonLow).Add(new Elevetor(lift));
    }

    private static void AddPortal(PlacedModel basement)
    {
        // Takes names one by one as well as a whole sequence, as with the clamps, where the range
        // gives PortalClamp1 to PortalClamp6.
        SceneObject[] Parts(params IEnumerable<string> names) => [.. names.Select(basement.Require)];
        var button = basement.Require(PortalPanelButton);
        var swirl = basement.Require(PortalEffect);
        swirl.Add(new AudioSource { Sound = "PortalSparkle", PlayOnStart = true });
        // Sits on the swirl but is also handed to the controller, which thus shares this one saved
        // state.
        var save = swirl.Add(new PortalAlienSaveComponent(3));
        // The controller goes on the model's root, and quests find it by its type. It gets three
        // buttons, for card, key and hand. The hand's is added without Touch, so it gets no
        // collider here, and it serves as its own spot.
        var panel = basement.Root.Add(new PortalPanelController(
            basement.Touch(PortalPanelCard, new PortalBtn(PortalKey.CardRed, basement.Spot(PortalPanelCard, Turn.Euler(-75, 0, 0) * Turn.Euler(0, 90, 0)))),
            basement.Touch(PortalPanelKey, new PortalBtn(PortalKey.AlienKeyActivated, basement.Spot(PortalPanelKey, Quaternion.Identity))),
            button.Add(new PortalBtn(PortalKey.Hand, button)),
            new PortalParts
            {
                Effect = swirl,
                Ladder = basement.Require(PortalLadder),
                Clamps = Parts(Enumerable.Range(1, 6).Select(i => $"PortalClamp{i}")),
                Glass = basement.Require(PortalPanelGlass),
                CardLights = Parts(PortalPanelLampsCard, PortalPanelMonitorLeft),
                KeyLights = Parts(PortalPanelLampsKey, PortalPanelMonitorRight),
                AlarmLamps = Parts(AlarmLamp1, AlarmLamp2, AlarmLamp3),
            },
            save));
        // The hum is kept because EndGame takes it along with the panel, so both have to exist
        // before the zone is set up.
        var hum = basement.Require(Portal).Add(new AudioSource { Sound = "PortalHum", PlayOnStart = true });
        basement.Require(PortalZone).Add(new EndGame(panel, hum));
    }

    /// <summary>Adds a machine to a volume that marks where hands reach it.</summary>
    private static TMachine Touch<TMachine>(this PlacedModel basement, string name, TMachine machine)
        where TMachine : Component
    {
        var place = basement.Require(name);
        // The collider goes on first, so it is already there when the machine is added. The
        // machine itself is returned, which lets a call stand as an argument of another.
        place.Add(new BoxCollider());
        return place.Add(machine);
    }

    /// <summary>A place in the middle of a volume, without its size.</summary>
    private static SceneObject Spot(this PlacedModel basement, string name, Quaternion turn)
    {
        var (volume, spot) = (basement.Require(name), basement.Root.Scene.Create(name + "Spot"));
        // The right factor of a quaternion product is applied first, so the turn is made in the
        // volume's own axes. With Identity, as for the key, the spot simply keeps the volume's
        // rotation.
        spot.Place(volume.Position, volume.Rotation * turn);
        return spot;
    }
}
