/*
 * Plays the story as somebody who quits before each quest. For every entry of a table the level is
 * started again, the current quest is compared with the entry, and its steps are played by Do, so
 * an entry builds on what the game saved from those before it. Outside the day, Do also checks
 * that the player comes near the marker that Obedient reads for the quest. The other tests take
 * single turns of the story: the shut portal, the passage from day to night, a day played again, a
 * neighbour sent elsewhere, and the level to continue with.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;
using Xunit.Sdk;

namespace GameTests.Chapters;

/// <summary>
/// The tables hold quests in the order in which the game has to hand them out. Steps are commands
/// for Play, separated by semicolons or line breaks. As the level starts anew before each entry, an
/// entry can't count on where the last one left the player: Fence walks to TutorialBox and uses it
/// once more, although Box has just done so.
/// </summary>
public sealed class StoryTests : IDisposable
{
    // Every quest, and how it is done by somebody who has just come back to it.
    private static readonly (string Quest, string Steps)[] Day =
    [
        ("LookAround", "look MrCaoGreetingZone; wait 1.5"),
        ("MoveJoystick", "hold W 0.6; wait 1.3"),
        ("Gates", "appear GatesZone; look GateLock; wait 0.3; use"),
        ("Box", "walk TutorialBox near=1.3; look TutorialBox; wait 0.2; use"),
        ("Fence", """
            walk TutorialBox near=1.3; look TutorialBox; wait 0.2; use; walk FenceHintZone near=0.5; look FenceBeyondZone; throw 0; wait 1;
            dash TutorialBox near=0.3 jump=1.1; wait 0.3; dash FenceBeyondZone near=1.5 jump=90
            """),
        ("Noise", "sit"),
        ("Apple", "appear Patrol6; walk TutorialApple near=1; look TutorialApple; wait 0.2; use"),
        ("BreakWindow", "press D1; wait 0.4; appear Patrol6; walk -6.6,0,-16.5 near=0.6; look WindowLivingSouth1; wait 0.2; throw 0.8; wait 1.5"),
        ("Key", "appear Patrol6; walk -6.6,0,-18.9 near=0.5; look GateKeySpot; wait 0.3; use"),
        ("GateLock", "press D1; wait 0.4; appear Patrol6; walk 0,0,-10 near=0.8; look GateLock; wait 0.2; use; wait 3"),
        ("CinematicWindow", "appear Patrol6; walk 9.9,0,-19.6 near=0.5; look LookZone; hold W 1.6; wait 3; press Escape; wait 1.5; appear GatesZone; wait 4"),
        ("Chest", "walk HomeDoorFront near=1.2; look ChestLid; wait 0.2; use; wait 1.2; press Escape"),
        ("MrCao", "walk 9.5,0,7.1 near=0.4; look 9.5,1.65,9.3; wait 0.5; use; wait 0.6; press Escape"),
        ("EscapeToHome", "walk HomeDoorFront near=0.6; look HomeDoor; wait 0.3; use; wait scene LoadScene; wait scene Level1"),
    ];

    /// <summary>
    /// Begins with the quest that the row for Day expects after its last entry. Another test takes
    /// BrownLock from here by its index 2, so an entry put in before it shifts that test to other
    /// steps.
    /// </summary>
    private static readonly (string Quest, string Steps)[] Night =
    [
        ("SneakIntoAHouse", "appear -11.6,0,-18.7; dash -5.4,3.6,-18.7; walk Patrol10"),
        ("BrownKey", "appear Patrol9; walk BrownKeySpot near=1.2; look BrownKeySpot; wait 0.3; use"),
        ("BrownLock", "appear Patrol9; walk -0.9,3.6,-30.3 near=0.4; look BrownLock; wait 0.3; use; wait 3.5"),
        ("SilverKey", "appear Patrol9; walk SilverKeySpot near=1.1; look SilverKeySpot; wait 0.3; use"),
        ("SilverLock", "appear Patrol9; walk 1.4,3.6,-21.2 near=0.4; look SilverLock; wait 0.3; use; wait 6"),
        ("GoldKey", "appear Patrol9; walk GoldKeySpot near=1.1; look GoldKeySpot; wait 0.3; use"),
        ("GoldLock", "appear Patrol11; walk 1.5,6.9,-21.6 near=0.4; look GoldLock; wait 0.3; use; wait 6"),
        ("ElectroGun", "appear Patrol11; walk ShockerSpot near=1.2; look ShockerSpot; wait 0.3; use; wait 0.5; look ShockerBattery; wait 0.3; use"),
        ("MonitorAlienLock", "press D1; wait 0.4; appear Patrol8; walk 1.4,0.3,-21.3 near=0.4; look MonitorLock; wait 0.4; use; wait 1.5; use; wait 1.5"),
        ("PhoneCode", "appear Patrol8; walk Phone near=1.2; look Phone; wait 0.3; use"),
        ("CodeLock", "appear BasementFront; look BasementLock; wait 0.3; use; wait 0.5; enter code BasementLock"),
        ("BasementDoor", "appear BasementFront; look BasementDoor; wait 0.3; use; wait 3; press Escape; wait 1; wait scene Level2"),
    ];

    /// <summary>
    /// In the last entry W is held without a duration, across the wait for the next scene, and
    /// released after it. Letting go earlier could leave him short of the portal.
    /// </summary>
    private static readonly (string Quest, string Steps)[] Basement =
    [
        ("FindBlueCard", "walk CardBlue near=0.9; look CardBlue; wait 0.2; use"),
        ("OpenGallery", "walk -3.3,0,-7 near=0.4; look BlueLock; wait 0.2; use; wait 1"),
        ("OpenLaboratory", "appear 8.4,0,-17; look LabLock; wait 0.2; use; wait 0.4; enter code LabLock"),
        ("FindGreenCard", "appear 9,0,-25; walk CardGreen near=1; look CardGreen; wait 0.2; use"),
        ("DisableTurret", "appear 19.7,0,-8.5; look TurrelBtn; wait 0.2; use; wait 1"),
        ("OpenGreenLock", "appear 17.3,0,-1.2; look GreenLock; wait 0.2; use; wait 1"),
        ("FuseElectricField", "appear 8.8,0,6.6; look ButtonElectricField; wait 0.2; use; wait 0.5"),
        ("FindValve", "appear 3,0,3; walk WaterValve near=1; look WaterValve; wait 0.2; use"),
        ("FindAlienKey", "appear 3,0,3; walk AlienKey near=1; look AlienKey; wait 0.2; use"),
        ("ActivateAlienKey", """
            appear -3,0,-23; look KeyConsole; wait 0.2; use; wait 1; press Escape; wait 1.5; look KeyConsoleJoystick; wait 0.2; use; wait 2;
            look AlienKey; wait 0.2; use
            """),
        ("ActivateLeverages", "appear 3,0,1; pull levers"),
        ("FindSecretDoor", "appear 3,0,3; walk -7,0,9.2 near=0.4"),
        ("DrainWater", "appear -11.2,0,9.6; look DrainPanel; wait 0.2; use; wait 1"),
        // Whoever quit left the wheel in the panel.
        ("OpenPipeDoor", "appear -11.2,0,9.6; look WaterValve; wait 0.2; use; wait 0.6; walk 4,-2.4,17.6 near=0.5; look PipePanel; wait 0.2; use; wait 1"),
        ("FindRedCard", "appear 3,-2.4,15.5; walk CardRed near=1; look CardRed; wait 0.2; use"),
        ("UseElevator", "appear LiftCabin; look LiftCabinButton; wait 0.2; use; wait 1"),
        ("OpenRedDoor", "appear 12.6,-7,1.2; look RedLock; wait 0.2; use; wait 1"),
        ("ActivatePortal", """
            appear 4.5,-7,-7; look PortalPanelCard; wait 0.2; use; wait 1; press Escape; wait 2; look PortalPanelKey; wait 0.2; use; wait 1; press Escape; wait 3;
            look PortalPanelButton; wait 0.2; use; wait 1.5
            """),
        ("EnterToPortal", "appear 9.5,-7,-7; look PortalEffect; hold W; wait scene Level3; release W"),
    ];

    /// <summary>
    /// Goes as far as ChargeShipStation; the quest that follows has to be FlyHome.
    /// </summary>
    private static readonly (string Quest, string Steps)[] Mars =
    [
        ("OpenLaunchMechanism", "walk HubBoxButton near=1.2; look HubBoxButton; wait 0.3; use; wait 1.6"),
        // The chest has shut again.
        ("TakeTablet", """
            walk HubBoxButton near=1.2; look HubBoxButton; wait 0.3; use; wait 1.6;
            look HubBoxStand; wait 0.3; use; wait 2.5; press Escape; wait 1.5
            """),
        ("TakeElectricCard", "walk -3.3,0,3.3; look HubChestTouch; wait 0.3; use; wait 0.6; drag Chest1 Belt1; press Escape; wait 0.6"),
        ("ChargeShipStation", """
            appear CorridorWest; walk CellCorridor near=1; look CellCorridor; wait 0.3; use; wait 1;
            appear 34,0,-4.9; look ChargerLabel; wait 0.3; use; wait 0.5
            """),
    ];

    private readonly Play _play = new(new PlayOptions());

    /// <summary>
    /// Gives an empty name both when there is no chapter and when the chapter has no current quest,
    /// so Begin can poll it while a level is still getting ready. It does need a SceneServices in
    /// the scene, or First throws.
    /// </summary>
    private string Current =>
        _play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter?.CurrentQuest?.QuestName ?? "";

    public void Dispose() => _play.Dispose();

    /// <summary>
    /// A row names the start command, the table and the quest that must be current once the table
    /// is done. The table goes by name because an attribute takes constants, not arrays of tuples.
    /// </summary>
    [Theory]
    [InlineData("start Level1", nameof(Day), "SneakIntoAHouse")]
    [InlineData("start Level1 night=1", nameof(Night), "Dummy")]
    [InlineData("start Level2 night=1", nameof(Basement), "Empty")]
    [InlineData("start Level3 night=1", nameof(Mars), "FlyHome")]
    public void Whoever_quits_at_every_quest_still_gets_to_the_end(string start, string part, string after)
    {
        // An extra start, to put the opening behind him before the first quest is checked. With
        // the 14 entries of Day the level is started 16 times: here, once for each entry, and once
        // more at the end.
        _play.Do(start);
        _play.Wait(1);
        _play.Do("press Escape");
        // Basement is the default arm, so a new table needs an arm of its own, or the basement is
        // played in its place.
        foreach (var (quest, steps) in part switch { nameof(Day) => Day, nameof(Night) => Night, nameof(Mars) => Mars, _ => Basement })
        {
            Begin();
            // Checked before any step is taken: a quest that was lost or skipped by the restart
            // shows here and not as a step that fails.
            Assert.Equal(quest, Current);
            try
            {
                // The marker is read before the steps, since they finish the quest and the next
                // one may point elsewhere. For the day null is passed, which turns the distance
                // check off.
                Do(steps, part == nameof(Day) ? null : Marker());
            }
            catch (Exception error) when (error is PlayException or TrueException)
            {
                // Puts the quest's name before the message, as the steps of several quests look
                // alike. Failed commands and the failed check in Do are wrapped; other exceptions
                // pass unchanged.
                throw new PlayException($"{quest}: {error.Message}");
            }

            _play.Wait(0.5f);
        }

        Begin();
        Assert.Equal(after, Current);

        // The result is dropped: the call is there to show that a marker can also be read for the
        // quest after the last entry.
        if (part is not (nameof(Day) or nameof(Mars)))
        {
            Marker();
        }

        SceneObject Marker() =>
            new Obedient(_play).Read(_play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter!.CurrentQuest!).Marker;

        // Restarts the level and waits up to 5 for a quest. The neighbour is told to ignore the
        // player after each start, once the scene is there; where there is no neighbour, the
        // assignment does nothing.
        void Begin()
        {
            _play.Do(start);
            _play.Until(() => Current != "", 5, () => "no quest begins");
            // This is about what is saved, not about him.
            Neighbor.Current?.IsIgnorePlayer = true;
            _play.Wait(0.3f);
        }
    }

    /// <summary>
    /// Empty is the quest that follows EnterToPortal in the basement, so both sides of the last
    /// step are covered.
    /// </summary>
    [Theory]
    [InlineData("EnterToPortal")]
    [InlineData("Empty")]
    public void A_shut_portal_makes_its_button_the_next_step(string quest)
    {
        _play.Do("start Level2 night=1");
        _play.Wait(1);
        _play.Do("press Escape");
        _play.Wait(1);
        // Reached by command and not by playing ActivatePortal, so its button hasn't been pressed
        // by the steps above.
        _play.Do($"reach {quest}");
        var (text, marker) = new Obedient(_play).Read(_play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter!.CurrentQuest!);
        Assert.Equal(("START THE PORTAL", "PortalPanelButton"), (text, marker.Name));
        _play.Do("press Tab");
        _play.Wait(1);
        // Asks for the sentence exactly once, so a doubled entry fails as well as a missing one.
        _play.Do($"expect once \"{text}\"");
    }

    [Fact]
    public void The_end_of_the_day_begins_one_night()
    {
        _play.Do("start Level1");
        _play.Wait(1);
        _play.Do("press Escape");
        _play.Wait(1);
        _play.Do("reach EscapeToHome");
        var begun = new List<string>();
        // Attached after the quest is reached, so that what was logged while the day itself
        // started doesn't count.
        _play.Runtime.Log.Written += entry =>
        {
            if (entry.Message.StartsWith("Start ", StringComparison.Ordinal))
            {
                begun.Add(entry.Message);
            }
        };
        // The last entry of Day goes through the door and waits for LoadScene and then Level1. No
        // marker is given, so no distance is checked.
        Do(Day[^1].Steps);
        _play.Wait(2);
        // The whole list is compared, in order. A night begun twice would add further lines and
        // fail.
        Assert.Equal(["Start init chapters controller", "Start chapter", "Start quest SneakIntoAHouse"], begun);
    }

    [Fact]
    public void A_day_played_again_shuts_the_gate_and_nothing_else()
    {
        _play.Do("start Level1 night=1");
        _play.Wait(1);
        _play.Do("press Escape");
        _play.Wait(1);
        Neighbor.Current?.IsIgnorePlayer = true;
        // Hands him the key directly, so that BrownLock can be opened without playing BrownKey
        // first.
        _play.Do("give MedKey");
        // Index 2 is BrownLock.
        Do(Night[2].Steps);
        _play.Runtime.Preferences.Set(Const.TUTORIAL, 1);
        _play.Do("start Level1");
        _play.Wait(1);
        // The gate has to be locked again while BrownLock, opened at night, stays open. The night
        // is then started once more to show that the day hasn't shut it for later either.
        _play.Do("expect locked GateLock");
        _play.Do("expect unlocked BrownLock");
        _play.Do("start Level1 night=1");
        _play.Wait(1);
        _play.Do("expect unlocked BrownLock");
    }

    [Fact]
    public void A_turn_of_the_story_can_send_the_neighbour_elsewhere()
    {
        _play.Do("start Level1 night=1");
        _play.Wait(1);
        var neighbor = Neighbor.Current!;
        // Spawn point, path and zone are changed in one go. The checks below follow from these
        // values: he is near Patrol6, has the two points of the path, and GatesZone carries the
        // tag of an anger zone.
        new NpcSpawnComponents { spawnPoint = "Patrol6", path = ["Patrol7", "Patrol6"], overrideAngerZone = true, angerZone = ["GatesZone"] }.Apply(neighbor);
        _play.Wait(0.3f);
        _play.Do("expect between Neighbor Patrol6 2");
        Assert.Equal((EnemyState.Patrol, 2), (neighbor.State, neighbor.GetPatrolPoints().Count));
        Assert.Equal("MissionsZone", _play.Scene.Require("GatesZone").Tag);
        // To override the zones without naming any is an error and has to be reported, not passed
        // over.
        Assert.Throws<ArgumentException>(() => new NpcSpawnComponents { overrideAngerZone = true }.Apply(neighbor));
        // Deactivation has to win even when a spawn point is given with it.
        new NpcSpawnComponents { deactivate = true, spawnPoint = "Patrol1" }.Apply(neighbor);
        Assert.False(neighbor.Object.Active);
    }

    [Fact]
    public void Whoever_has_been_nowhere_yet_goes_on_in_the_town()
    {
        _play.Do("start");
        var tutorial = _play.Scene.OfType<SceneServices>().First().Context.Resolve<TutorialController>();
        // Both settings have to be in place before the controller is asked for a level.
        tutorial.IsTutorialAllowed = false;
        _play.Runtime.Preferences.Set(Const.LAST_VISITED_LEVEL, "");
        Assert.Equal(Const.LEVEL_1, tutorial.GetLevelToContinue());
    }

    /// <param name="marker">Where the game sends him; he has to come by there.</param>
    private void Do(string steps, SceneObject? marker = null)
    {
        // Starts at the largest value, so a marker that could not be measured after any step fails
        // the check below.
        var nearest = float.MaxValue;
        // Empty pieces are dropped, because a line that ends in a semicolon gives one between the
        // semicolon and the line break.
        foreach (var step in steps.Split([';', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            _play.Do(step);
            // Measured after each step, not during it, so merely passing by within a step doesn't
            // count. Picking up a thing may destroy its marker; the nearest distance from earlier
            // steps is then kept.
            if (marker is { IsDestroyed: false } && PlayerControllerNew.Instance is { } player)
            {
                nearest = MathF.Min(nearest, Vector3.Distance(player.Object.Position, marker.Position));
            }
        }

        // The distance is taken in three dimensions, so standing one floor above the marker isn't
        // automatically near. Without a marker the check passes; at exactly 4 it fails.
        Assert.True(marker is null || nearest < 4, $"the marker points elsewhere, {nearest:0.0} m away");
    }
}
