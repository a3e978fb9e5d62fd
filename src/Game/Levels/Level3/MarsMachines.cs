/*
 * Turns the named objects of the placed Mars model into working machines by looking each one up
 * and adding components to it. AddTo is the way in: it walks the capsule and lift tables, and
 * leaves the hub, the rocket and the greenhouse to methods of their own, since their machines
 * refer to one another. The greenhouse also needs the cell grips in MarsThings, so that object has
 * to exist first. Nothing is kept here between calls, and each call adds fresh components, so a
 * model should go through AddTo once.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>Brings the base's machines to life.</summary>
internal static class MarsMachines
{
    private static readonly (string Lid, string Touch, CapsuleType Type)[] Capsules =
    [
        (Capsule1Lid, Capsule1Touch, CapsuleType.Working), (Capsule2Lid, Capsule2Touch, CapsuleType.UsedBySomeone),
        (Capsule3Lid, Capsule3Touch, CapsuleType.NotWorking), (Capsule4Lid, Capsule4Touch, CapsuleType.UsedBySomeone),
    ];

    /// <summary>
    /// Each name is a prefix: AddLift appends Zone, Top, Low, High and Ring1 to Ring4 to find the
    /// parts of that lift.
    /// </summary>
    private static readonly (string Name, LiftType Type)[] Lifts =
    [
        ("LiftShipUp", LiftType.Top), ("LiftShipDown", LiftType.Down), ("LiftGreenhouseUp", LiftType.Top), ("LiftGreenhouseDown", LiftType.Down),
    ];

    public static void AddTo(PlacedModel mars, MarsThings things)
    {
        AddHub(mars);
        foreach (var (lid, touch, type) in Capsules)
        {
            Touch(mars, touch).Add(new CapsuleView(type, mars.Require(lid)));
        }

        foreach (var (name, type) in Lifts)
        {
            AddLift(mars, name, type);
        }

        AddShip(mars);
        AddGreenhouse(mars, things);
    }

    private static void AddHub(PlacedModel mars)
    {
        Touch(mars, ShopTerminalTouch).Add(new TerminalShop());
        Touch(mars, HubChestTouch).Add(new ChestInventoryController(mars.Require(HubChestLid)));
        var stand = mars.Require(HubBoxStand);
        // The assignment is skipped if the tablet's model has no body at its root.
        stand.PlaceModel("models/props/AlienTablet.glb").Root.Get<Body>()?.IsKinematic = true;
        // Comes after the tablet is placed, so that its colliders are switched off along with
        // those of the stand. The one box added below takes their place, and it starts disabled
        // too.
        foreach (var collider in stand.GetAllBelow<Collider>())
        {
            collider.Enabled = false;
        }

        stand.Add(new BoxCollider { Size = new Vector3(0.6f, 0.6f, 0.5f), Enabled = false });
        var tablet = stand.Add(new DummyTablet());
        mars.Require(HubBoxButton).Add(new LaunchMechanismController(mars.Require(HubBoxCap), tablet, mars.Require(HubBoxSparks)));
    }

    private static void AddShip(PlacedModel mars)
    {
        mars.ShapeGround(Rocket, Gangway, Charger);
        // The order of the cells counts: the station shows a charge of three by switching on
        // ChargerCell1 to ChargerCell3.
        Touch(mars, ChargerTouch).Add(new ShipChargingStation(new ShipChargingParts(
            mars.Require(Charger), [.. Numbered(mars, "ChargerCell", 10)], mars.Require(ChargerButton), mars.Require(ChargerLabel))));
        mars.Require(LaunchButton).Add(new ActivateSpaceShipPanel(mars.Require(LaunchGlass), mars.Require(LaunchLabel)));
    }

    private static void AddGreenhouse(PlacedModel mars, MarsThings things)
    {
        FontainLevarege Lever(string name, WaterfallStatus pressure) => mars.Require(name).Add(new FontainLevarege(pressure));
        // For "VineOne" the vine goes on VineOneTouch and gets the pieces VineOne1 to VineOne7.
        Vine Grow(string name) => mars.Require(name + "Touch").Add(new Vine([.. Numbered(mars, name, 7)]));
        // Either grip at the end is null if the player found that cell in an earlier game.
        mars.Require(FountainColumn).Add(new WaterfallActivationPanel(
            mars.Require(FountainWater),
            mars.Require(FountainBasin),
            [
                Lever(FountainLeverHigh, WaterfallStatus.HighPressure), Lever(FountainLeverLow, WaterfallStatus.LowPressure),
                Lever(FountainLeverOff, WaterfallStatus.DisabledPressure),
            ],
            things.OnFountain,
            things.InFountain));
        var platform = mars.Require(Platform).Add(new LavitatePlatform([mars.Require(PlatformWest), mars.Require(PlatformEast)]));
        // The grip of the hanging cell, null if it was found before, is handed over right after
        // the first vine.
        mars.Root.Add(new LianController(Grow("VineOne"), things.InVine, Grow("VineTwo"), Grow("VineThree"), platform));
    }

    private static void AddLift(PlacedModel mars, string name, LiftType type)
    {
        var (bottom, top) = (mars.Require(name + "Zone"), mars.Require(name + "Top"));
        // This is the height of the marker in the world, not its distance from the zone, so it
        // counts on the zone lying at height 0.
        var height = top.Position.Y;
        // The centre lies half way up, so a lift of height 6 has its trigger centred at 3 and
        // reaching up from the zone's own origin.
        bottom.Add(new CapsuleCollider { IsTrigger = true, Radius = 1, Height = height, Center = new Vector3(0, height / 2, 0) });
        var lift = bottom.Add(new GravityLift(type, [.. Numbered(mars, name + "Ring", 4)], height));
        var (from, to) = (mars.Require(name + "Low"), mars.Require(name + "High"));
        (from, to) = type == LiftType.Top ? (from, to) : (to, from);
        // The link leads one way, from Low to High in a rising lift and from High to Low in a
        // sinking one, because a shaft carries in one direction. LiftStop sits on the same object
        // as the start of the link.
        from.Add(new NavLink { To = to, Area = "Lift", BothWays = false });
        from.Add(new LiftStop(lift));
    }

    /// <summary>
    /// Counts from 1, not 0, and looks the objects up only when the sequence is read; the callers
    /// here spread it into a list at once.
    /// </summary>
    private static IEnumerable<SceneObject> Numbered(PlacedModel mars, string name, int count) =>
        Enumerable.Range(1, count).Select(i => mars.Require($"{name}{i}"));

    /// <summary>Makes a marker something for hands, as large as it is.</summary>
    private static SceneObject Touch(PlacedModel mars, string marker)
    {
        var place = mars.Require(marker);
        place.Add(new BoxCollider());
        return place;
    }
}
