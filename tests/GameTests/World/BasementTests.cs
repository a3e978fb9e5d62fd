/*
 * Plays the second level through scripts and checks doors, the basin, quests, saved switches and
 * the neighbour's ways. Each test calls Begin first, which starts the level in a mode and gets
 * past its opening; only then do scene objects exist to be looked up. After that, script steps for
 * what a player does alternate with direct calls on scene objects and with asserts. xUnit makes a
 * new instance for each case, so _play is shared within a test but not between tests.
 */
using System.Numerics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.World;

public sealed class BasementTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_neighbour_uses_doors_basin_and_lift_like_anybody()
    {
        Begin("Normal");
        var ways = Engine.Navigation.NavWorld.Of(_play.Runtime);
        var (stairs, hall) = (_play.Scene.Require("PlayerStart").Position, _play.Scene.Require("ProbePortal1").Position);
        // Asked three times: at the start, after the basin is drained, and after the valve is used
        // at the pipes. The second answer must still be no, which shows that draining alone does
        // not open the way.
        Assert.False(Leads());
        _play.DoAll("unlock; give WaterValve; appear -11.2,0,9.6; look DrainPanel; wait 0.3; use; wait 6");
        Assert.False(Leads());
        _play.DoAll("look WaterValve; wait 0.3; use; wait 0.7; appear 4,-2.4,17.6; look PipePanel; wait 0.3; use; wait 4");
        Assert.True(Leads());
        _play.DoAll("appear PlayerStart; alert; wait 0.5");
        var neighbour = Neighbor.Current!;
        // The player stands at PlayerStart too, so without this he could draw the neighbour away
        // from the patrol that is being tested.
        neighbour.IsIgnorePlayer = true;
        neighbour.SetPatrolPoints([_play.Scene.Require("ProbePortal1")]);
        // The message is a function, so it tells where he stood when time ran out, not where he
        // set off.
        _play.Until(() => Vector3.Distance(neighbour.Object.Position, hall) < 1, 150, () => $"he got as far as {neighbour.Object.Position}");

        bool Leads()
        {
            // Being found is not enough: the path must also be Complete, so one that ends short of
            // the hall counts as no way.
            var path = new Engine.Navigation.NavPath();
            return ways.FindPath(stairs, hall, Engine.Navigation.NavAreas.All, path) && path.State == Engine.Navigation.PathState.Complete;
        }
    }

    [Theory]
    [InlineData("OpenGallery", ItemType.CardBlue, "FindBlueCard")]
    [InlineData("OpenGreenLock", ItemType.CardGreen, "FindGreenCard")]
    [InlineData("DrainWater", ItemType.WaterValve, "FindValve")]
    [InlineData("FindSecretDoor", ItemType.AlienKey, "FindAlienKey")]
    [InlineData("OpenRedDoor", ItemType.CardRed, "FindRedCard")]
    public void Whoever_loses_what_he_needs_looks_for_it_again_and_goes_on(string quest, ItemType kind, string before)
    {
        Begin("Ghost");
        // What lies here is the very thing that the story is about.
        var thing = _play.Scene.OfType<BackpackItem>().First(item => item.ItemType == kind);
        // Picks the thing up directly, without walking to it or looking at it. The same object is
        // used again after the throw, so it must still be there in the world.
        thing.WorldItem.Interact();
        _play.Wait(0.8f);
        // The quest must fall back once the thing is thrown. In the first row OpenGallery turns
        // into FindBlueCard, and taking the card again must lead away from FindBlueCard.
        _play.DoAll($"reach {quest}; wait 0.2; expect quest {quest}; throw 0; wait 0.3; expect quest {before}");
        thing.WorldItem.Interact();
        _play.Wait(0.8f);
        _play.DoAll($"expect owned {kind} 1");
        Assert.NotEqual(before, Current);
    }

    [Fact]
    public void Switches_stay_as_they_were_left_also_after_a_kill_and_apart_for_ghosts()
    {
        Begin("Hard");
        _play.DoAll("give WaterValve; appear -11.2,0,9.6; look DrainPanel; wait 0.3; use; wait 1");
        _play.DoAll("go Level2; wait scene Level2; wait 1");
        // Looked up only after the level has been entered anew, so the panel's state comes from
        // what was kept and not from the object that was used before.
        var panel = _play.Scene.Require("DrainPanel").Require<DoorVertical>();
        Assert.True(panel.IsDone);
        Assert.True(_play.Scene.Require("BasinWater").Position.Y < -2);
        // Runs in the same _play, after the Hard game has left its switches behind. A ghost's
        // panel must nevertheless be unused.
        Begin("Ghost");
        Assert.False(_play.Scene.Require("DrainPanel").Require<DoorVertical>().IsUsed);
    }

    [Fact]
    public void He_takes_no_bath_behind_a_wall_that_he_cannot_pass()
    {
        Begin("Ghost");
        _play.DoAll("unlock BlueDoor; unlock LabDoor; unlock GreenDoor; alert; wait 0.5");
        var neighbour = Neighbor.Current!;
        neighbour.SetPosition(_play.Scene.Require("RearPatrol2").Position);
        // He stands at RearPatrol2 already, so the first point sends him to RearPatrol3 and the
        // second brings him back.
        neighbour.SetPatrolPoints([_play.Scene.Require("RearPatrol3"), _play.Scene.Require("RearPatrol2")]);
        neighbour.Patrol();
        // Looks once a second for a minute, since a single look at the end would miss a detour
        // from which he had returned.
        for (var i = 0; i < 60; i++)
        {
            _play.Wait(1);
            Assert.True(neighbour.Object.Position.X > 7.5f, $"after {i} s he is at {neighbour.Object.Position:0.0} in {neighbour.CurrentState}");
        }
    }

    [Fact]
    public void The_steel_door_draws_its_bolts_before_it_swings_and_shuts_behind_everybody()
    {
        Begin("Ghost");
        _play.DoAll("unlock; appear -6.3,0,1.7; look BackDoor; use; wait 0.6");
        var door = _play.Scene.Require("BackDoor");
        // Read 0.6 s after the use, when the bolt must already be drawn by more than 0.02. That
        // the rotation differs 1.6 s later shows that the door went on turning after the bolt had
        // moved.
        var shut = door.LocalRotation;
        var (bolt, drawn) = (door.Require("RightStick"), door.Require("RightStick").LocalPosition.X);
        Assert.True(drawn < -0.02f, $"the bolt is at {drawn}");
        _play.Wait(1.6f);
        _play.DoAll("expect open BackDoor");
        Assert.NotEqual(shut, door.LocalRotation);
        _play.DoAll("look BackDoor; use; wait 2.5; expect shut BackDoor");
        Assert.Equal(0, bolt.LocalPosition.X, 0.001f);
    }

    /// <summary>
    /// Resolved anew at each call, because starting a level replaces the scene. Without a current
    /// chapter or quest the name is empty.
    /// </summary>
    private string Current => _play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter?.CurrentQuest?.QuestName ?? "";

    /// <summary>
    /// The first wait lets the level come up before Escape is pressed, the second lets it settle
    /// before a test goes on.
    /// </summary>
    private void Begin(string mode) => _play.DoAll($"start {Const.LEVEL_2} night=1 mode={mode}; wait 1.5; press Escape; wait 1");
}
