/*
 * Performs the deeds that daily tasks and achievements count, and asks the real handlers whether
 * they counted them. The main test starts one day level and walks through the Deeds table: it sets
 * the tasks of an entry, runs its action and notes which tasks are incomplete, then looks at the
 * medals. Helpers move the player and the neighbour straight to where something should happen and
 * let game time pass. Tests that need another level, frame rate or server answer start a game of
 * their own.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Menu;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.World;
using Playtest;

namespace GameTests.Tasks;

/// <summary>Every kind of daily task is done once, in the neighbour's street, by what really happens there.</summary>
public sealed class DeedTests : IDisposable
{
    /// <summary>
    /// The player is put here before the neighbour is called, so that he goes after the called
    /// place.
    /// </summary>
    private static readonly Vector3 Elsewhere = new(16, 0, -14);

    /// <summary>
    /// All entries run in the same level, one after another in the order written, and what one does
    /// stays for the next: "leaves a way in" needs a pane that "breaks windows" has broken. Keep
    /// that order when adding an entry.
    /// </summary>
    private static readonly Dictionary<string, (string[] Tasks, Action<DeedTests> Do)> Deeds = new()
    {
        ["goes about"] = (["DAILY_3_FLOORS", "DAILY_CHIMNEY", "DAILY_GO_10_DOORS", "DAILY_GO_WINDOW"], test =>
        {
            test.Visit(3, Const.HOUSE_WINDOW_AREA);
            test.Visit(10, Const.TASK_DOOR_AREA);
            test.Visit(1, Const.HOUSE_CHIMNEY_AREA, Const.HOUSE_FIRST_FLOOR_AREA, Const.HOUSE_SECOND_FLOOR_AREA, Const.HOUSE_THIRD_FLOOR_AREA);
            // These rooms are visited for the medals that are checked at the end.
            test.Visit(1, Const.HOUSE_SECRET_ROOM_AREA, Const.HOUSE_BATHROOM_AREA, Const.HOUSE_MONITOR_ROOM_AREA, Const.HOUSE_LAB_AREA, Const.HOUSE_ROOF_AREA);
        }
        ),
        ["rummages"] = (["DAILY_CLOSE_5_DOORS", "DAILY_EXAM_5_LOCKERS", "DAILY_EXAM_10_LOCKERS", "DAILY_NEWS", "DAILY_PICK_3_ITEMS", "DAILY_FIND_IN_LOCKERS", "DAILY_FIND_WEAPON"], test =>
        {
            // Used twice, each door is both opened and closed, whichever way it stood at first.
            test.UseAll<DoorRegular>(5, times: 2);
            // Nine drawers and the cupboard on the next line make the ten lockers.
            test.UseAll<Drawer>(9);
            test.UseAll<CupboardView>(1);
            test.UseAll<TheNote>(5);
            Player.Object.Position = test.Zones(Const.HOUSE_FIRST_FLOOR_AREA).First().WorldCenter;
            test.Play.Wait(0.2f);
            // The array is fixed before the first item is taken, since taking items changes what
            // the query would find.
            foreach (var thing in test.Play.Scene.OfType<WorldItem>().Where(thing => thing.IsInLocker).Take(3).ToArray())
            {
                thing.Interact();
                test.Play.Wait(1.5f);
                // Empties his hands for the next item.
                Player.InteractSystem.ThowItemNoAnim();
                test.Play.Wait(1);
            }

            test.Play.Do("carry Apple");
            var crate = test.Play.Scene.PlaceItem("Box", Player.Object.Position);
            crate.Interact();
            test.Play.Wait(1.5f);
            crate.Object.Destroy();
            // He leaves one lying about, every day.
            test.Play.Scene.OfType<GoldenApples.Inventory.Gun>().First(gun => gun.ItemType == ItemType.Gun).WorldItem.Interact();
        }
        ),
        ["fights the neighbour"] = (["DAILY_FREEZE_N_3", "DAILY_STUN_N_7", "DAILY_STUN_N_3_SAME", "DAILY_HIT_N_3_CRATE", "DAILY_HIT_N_5"], test =>
        {
            // Seven boxes serve four tasks together: seven stuns, three of the same kind, three
            // hits by a crate and five hits.
            for (var i = 0; i < 7; i++)
            {
                test.Hit("Box");
            }

            for (var i = 0; i < 3; i++)
            {
                Him.Stun(StunType.Freeze);
                test.Play.Wait(1);
            }
        }
        ),
        ["gets away"] = (["DAILY_RUN_3"], test =>
        {
            // Each round is a whole chase: it begins close beside him and counts as an escape only
            // when he has given up.
            for (var i = 0; i < 3; i++)
            {
                test.Call(Him.Object.Position + new Vector3(1.5f, 0, 0));
                test.Play.Until(() => !Him.IsChasing, 40, () => "he never gives up");
            }
        }
        ),
        ["lures him"] = (["DAILY_LURE_N_ROOF", "DAILY_LURE_N_BALCON", "DAILY_LURE_N_K_R_B"], test =>
        {
            foreach (var place in (string[])[Const.HOUSE_KITCHEN_AREA, Const.HOUSE_ROOF_AREA, Const.BARN_AREA, Const.HOUSE_VERANDA_AREA])
            {
                test.Lure(place);
            }
        }
        ),
        ["is a nuisance"] = (["DAILY_ANGRY_CAO", "DAILY_BUY_SHOP"], test =>
        {
            var keeper = test.Play.Scene.OfType<MrCao>().Single();
            // He is angered first and visited as a customer afterwards; the shop is closed at the
            // end so that the next deed finds the game running.
            keeper.Stun(StunType.Hit);
            test.Play.Do("earn 500");
            keeper.Interact();
            test.Play.Wait(1);
            test.Play.Do("click TabItems");
            test.Play.Wait(1);
            test.Play.Do("click \"Buy ice_trap\"");
            test.Play.Do("press Escape");
        }
        ),
        ["sets traps"] = (["DAILY_PUT_TRAP_FIREPLACE", "DAILY_PUT_TRAP_LADDER", "DAILY_SET_TRAP_BARN", "DAILY_PUT_TRAP_PORCH", "DAILY_SET_TRAP_ROOF"], test =>
        {
            foreach (var place in (string[])[Const.FIREPLACE_AREA, Const.STEPLADDER_AREA, Const.BARN_AREA, Const.PORCH_AREA, Const.HOUSE_ROOF_AREA])
            {
                test.Play.Do("carry SoundTrap");
                test.Play.Wait(1);
                var zone = test.Zones(place).First();
                Player.Object.Position = zone.WorldCenter;
                test.Play.Wait(0.5f);
                Player.InteractSystem.ThowItemNoAnim();
                // A trap counts only after it has lain for a while, so he stays before carrying
                // the next one.
                test.Play.Wait(3);
            }
        }
        ),
        ["owns things"] = (
            [.. DailyTaskKind.All.Where(kind => kind.Group == 8).Select(kind => kind.Key)], test =>
            {
                // The tasks are taken from the catalogue by group, so a new kind in group 8 is
                // tested without a change above, but these gifts must then satisfy it too.
                foreach (var things in (string[])["SoundTrap 3", "ElectroTrap 2", "IceTrap 2", "Battery 3", "Apple 20", "Gun", "Blaster", "Shocker", "AppleGun"])
                {
                    test.Play.Do($"give {things}");
                }
            }
        ),
        ["breaks windows"] = ([.. DailyTaskKind.All.Where(kind => kind.Key.StartsWith("DAILY_BREAK")).Select(kind => kind.Key)], test =>
        {
            // Listed once, before any throw, so that the index keeps pointing at the same panes
            // while they break.
            var panes = test.Play.Scene.OfType<BrokenGlass>().Where(pane => !pane.isBroken).ToArray();
            for (var i = 0; i < panes.Length; i++)
            {
                // The things differ because some tasks ask what broke the pane: the first gets a
                // box, the second a key and the rest apples.
                test.Throw(i == 0 ? "Box" : i == 1 ? "GateKey" : "Apple", panes[i]);
            }
        }
        ),
        ["leaves a way in"] = (["DAILY_N_WALK_WINDOW"], test =>
        {
            // The pane is gone by now.
            test.Play.Do("send Neighbor WindowLivingWestOut");
            // He stands outside the broken window and is called to a spot in the living room,
            // which leads him through it.
            test.Call(test.Play.Scene.Find("BatteryFirstLiving2")!.Position);
            test.Play.Until(() => !Him.IsChasing, 40, () => "he is still on his way");
        }
        ),
    };

    // The others are won where their deeds are: see 'expect medal' in the plays of the town, the day, the basement and the market.
    private static readonly string[] Medals =
    [
        AchievementKeys.ApplesPicked, AchievementKeys.ShockerObtained, AchievementKeys.WeaponsCollected, AchievementKeys.BoxesCarried, AchievementKeys.HouseEnteredUnseen,
        AchievementKeys.NotesRead, AchievementKeys.SecretRoomFound, AchievementKeys.BathroomVisited, AchievementKeys.RoofReached, AchievementKeys.HouseEntered,
        AchievementKeys.MonitorRoomFound, AchievementKeys.LabFound, .. AchievementKeys.Purchases, .. AchievementKeys.ApplesBalance, .. AchievementKeys.NpcHits, .. AchievementKeys.WindowsBroken,
    ];

    private Play Play { get; } = new(new PlayOptions());

    /// <summary>
    /// Belongs to the running scene, so it can be used only after a start.
    /// </summary>
    private DailyTasksHandler Tasks => Play.Scene.OfType<SceneServices>().Single().Context.Resolve<DailyTasksHandler>();

    private static Neighbor Him => Neighbor.Current!;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    /// <summary>
    /// Both lists are sorted and compared in full, so a kind that no deed covers fails, and so does
    /// one that two deeds name. DAILY_P_CHASE is added by hand because it is done at night, in a
    /// test below.
    /// </summary>
    [Fact]
    public void Nothing_is_left_out() =>
        Assert.Equal(DailyTaskKind.All.Select(kind => kind.Key).Order(), Deeds.Values.SelectMany(deed => deed.Tasks).Append("DAILY_P_CHASE").Order());

    [Fact]
    public void It_counts_what_the_player_does()
    {
        Play.Do("start Level1Day");
        List<string> missing = [];
        foreach (var (deed, (tasks, act)) in Deeds)
        {
            // Set again before each deed, because Call turns it off and the neighbour would
            // otherwise disturb the next one.
            Him.IsIgnorePlayer = true;
            Choose(tasks);
            try
            {
                act(this);
                Play.Wait(0.1f);
            }
            catch (PlayException error)
            {
                // A step that fails is noted and the next deed still runs, so one run reports
                // everything. Other kinds of exception end the test.
                missing.Add($"{deed}: {error.Message}");
            }

            // Reached after a failed deed too, so its open tasks stand beside the error.
            missing.AddRange(Tasks.GetTasks.Where(task => !task.IsComplete).Select(task => $"{deed}: {task.Kind.Key} {task.GetProgressString()}"));
        }

        // Sets the balance through the cheat window, for the medals that depend on how many apples
        // he owns.
        foreach (var step in (string[])["cheat Items", "fill Balance 900", "click \"Set apples\"", "click CloseCheats"])
        {
            Play.Do(step);
        }

        var medals = Play.Run.Host.App.Resolve<AchievementController>();
        // One step is enough here; a medal needn't be complete.
        missing.AddRange(Medals.Where(key => medals.StepsDone(AchievementSettings.All.Single(one => one.Key == key)) == 0).Select(key => $"no {key}"));
        Assert.True(missing.Count == 0, string.Join("\n", missing));
    }

    public void Dispose() => Play.Dispose();

    /// <summary>
    /// Replaces the current set. A key that the catalogue doesn't have, or has twice, throws.
    /// </summary>
    private void Choose(string[] tasks) => Tasks.SetNewTasks([.. tasks.Select(key => DailyTaskKind.All.Single(kind => kind.Key == key))]);

    /// <summary>
    /// Searches the scene anew each time it is enumerated.
    /// </summary>
    private IEnumerable<Collider> Zones(string tag) => Play.Scene.OfType<Collider>().Where(zone => zone.IsTrigger && zone.Object.Tag == tag);

    /// <summary>
    /// The number holds for each tag: one zone with four tags makes four visits. If a tag has fewer
    /// zones, those are all that is visited. The short wait lets the game notice that he has
    /// entered.
    /// </summary>
    private void Visit(int zones, params string[] tags)
    {
        foreach (var zone in tags.SelectMany(tag => Zones(tag).Take(zones)).ToArray())
        {
            Player.Object.Position = zone.WorldCenter;
            Play.Wait(0.1f);
        }
    }

    /// <summary>
    /// Uses as many as there are, up to count, and reports no shortage; the task left open shows
    /// it. Only locked doors are left out, since the pattern doesn't match things that aren't
    /// doors.
    /// </summary>
    private void UseAll<T>(int count, int times = 1)
        where T : Component, GoldenApples.Controls.IInteractable
    {
        foreach (var thing in Play.Scene.OfType<T>().Where(thing => thing is not DoorBase { IsLocked: true }).Take(count).ToArray())
        {
            for (var i = 0; i < times; i++)
            {
                thing.Interact();
                Play.Wait(1);
                // A thing such as a note may open a window that stops the clock. It is closed, or
                // the next use would find the game standing still.
                if (Play.Runtime.Clock.Scale == 0)
                {
                    Play.Do("press Escape");
                    Play.Wait(0.5f);
                }
            }
        }
    }

    private void Hit(string thing)
    {
        Him.SetPosition(new Vector3(-5, 0, -37));
        Play.Wait(0.2f);
        // Starts 1.2 beside him and flies at 9 towards him, so it arrives after about 0.13
        // seconds, well within the limit of 2.
        var thrown = Play.Scene.PlaceItem(thing, Him.Object.Position + new Vector3(1.2f, 1.3f, 0)).Object;
        thrown.Require<Body>().Velocity = new Vector3(-9, 0.5f, 0);
        Play.Until(() => Him.CurrentState is StunnedState, 2, () => "it missed");
        thrown.Destroy();
        // He must have recovered before the next throw, or the wait for StunnedState would succeed
        // at once without a hit.
        Play.Until(() => Him.CurrentState is not StunnedState, 20, () => "he still sees stars");
    }

    private void Call(Vector3 place)
    {
        Player.Object.Position = Elsewhere;
        Him.IsIgnorePlayer = false;
        // An earlier stun or chase has to be over first, so that the chase awaited below is his
        // answer to this call.
        Play.Until(() => Him.CurrentState is IdleWaitingState or PatrolingState, 60, () => $"he is still in {Him.CurrentState}");
        Him.WalkToDestination(place);
        Play.Until(() => Him.IsChasing, 2, () => $"he doesn't care, in {Him.CurrentState}");
    }

    private void Lure(string tag)
    {
        Player.Object.Position = Elsewhere;
        var zone = Zones(tag).First();
        // The middle of a zone may hang above the floor, so the nearest ground within 2 that he
        // can walk on is used instead.
        Assert.True(Engine.Navigation.NavWorld.Of(Play.Runtime).FindNearest(zone.WorldCenter, 2, uint.MaxValue, out var ground), $"nobody can walk in {tag}");
        Call(ground.Position);
        Play.Until(() => !Him.IsChasing, 90, () => $"he is still on his way to {tag}");
    }

    private void Throw(string thing, BrokenGlass pane)
    {
        // Tries one side and then the other, and stops as soon as the pane is broken.
        foreach (var side in (float[])[1, -1])
        {
            if (pane.isBroken)
            {
                return;
            }

            var box = pane.Object.Require<BoxCollider>();
            var center = box.WorldCenter;
            // The thinner of X and Z is the direction through the glass, turned with the pane. A
            // size of (0.1, 1, 2) gives X: for side 1 the thing starts 0.6 along +X and flies
            // towards -X, for side -1 the reverse.
            var way = Vector3.Transform(box.Size.X < box.Size.Z ? Vector3.UnitX : Vector3.UnitZ, pane.Object.Rotation) * side;
            SceneObject thrown;
            if (thing != "Box")
            {
                Play.Do($"lay {thing} 1");
                // The thing just laid is taken to be the last of its kind, and its name must be
                // spelt as in ItemType.
                thrown = Play.Scene.OfType<BackpackItem>().Last(item => $"{item.ItemType}" == thing).Object;
            }
            else
            {
                thrown = Play.Scene.PlaceItem(thing, center).Object;
            }

            thrown.Position = center + (way * 0.6f);
            // At a speed of 12 it covers 0.2 in a sixtieth of a second, more than a thin pane, and
            // could skip it if only its resting points were tested.
            thrown.Require<Body>().Continuous = true;
            thrown.Require<Body>().Velocity = way * -12;
            Play.Wait(0.2f);
            thrown.Destroy();
        }
    }
}

/// <summary>Apart, for the town's people know only one level at a time.</summary>
public sealed class NightDeedTests
{
    [Fact]
    public void A_pane_counts_for_who_jumps_through_it_and_not_if_the_neighbour_does()
    {
        using var day = new Play(new PlayOptions());
        day.Do("start Level1Day");
        Neighbor.Current!.IsIgnorePlayer = true;
        var tasks = day.Scene.OfType<SceneServices>().Single().Context.Resolve<DailyTasksHandler>();
        tasks.SetNewTasks([DailyTaskKind.Find(9, "DAILY_BREAK_WIND")!]);
        // The neighbour breaks a pane first, while the task is open, and it must stay open.
        day.Scene.Require("WindowKitchenWest").Require<BrokenGlass>().Broke(Neighbor.Current!.Object, default);
        Assert.False(tasks.GetTasks[0].IsComplete);
        foreach (var step in (string[])["unlock GateLeft", "appear -11,0,-23.4", "look WindowLivingWest", "dash -6.2,0.3,-23.4 near=0.5 jump=2.6"])
        {
            day.Do(step);
        }

        Assert.True(tasks.GetTasks[0].IsComplete);
        // Two panes are broken by now, but only the one the player jumped through counts.
        Assert.Equal(1, day.Run.Host.App.Resolve<AchievementController>().StepsDone(AchievementSettings.All.First(one => one.Key == AchievementKeys.WindowsBroken[0])));
    }

    /// <summary>
    /// A tap lasts a different number of frames at each rate, yet must have the same effect.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_trap_that_is_put_down_with_a_tap_counts_unless_it_is_taken_again(int framesPerSecond)
    {
        using var play = new Play(new PlayOptions { FramesPerSecond = framesPerSecond });
        play.Do("start Level1Day");
        Neighbor.Current!.IsIgnorePlayer = true;
        var services = play.Scene.OfType<SceneServices>().Single().Context;
        var (tasks, mediator) = (services.Resolve<DailyTasksHandler>(), services.Resolve<ItemsReferencesMediator>());
        tasks.SetNewTasks([DailyTaskKind.Find(7, "DAILY_PUT_TRAP_PORCH")!]);
        var porch = play.Scene.OfType<Collider>().First(zone => zone.IsTrigger && zone.Object.Tag == Const.PORCH_AREA).WorldCenter;
        var player = PlayerControllerNew.Instance!;
        player.Object.Position = porch;
        play.Wait(1);
        var spot = player.Object.Position + new Vector3(0.7f, 0, 0);
        // The round that must not count comes first, since a finished task could no longer show
        // it.
        foreach (var isTakenAgain in (bool[])[true, false])
        {
            play.Do(isTakenAgain ? "carry IceTrap" : "draw IceTrap");
            play.Wait(1);
            play.Do(FormattableString.Invariant($"look {spot.X},{spot.Y},{spot.Z}"));
            var trap = player.InteractSystem.ItemInHands!.Require<Trap>();
            play.Do("press F");
            play.Until(() => player.InteractSystem.ItemInHands is null, 1, () => "he keeps it");
            // A body held still tells a trap that was put down from one that was thrown.
            Assert.True(trap.WorldItem.Rigidbody!.IsKinematic, "it was thrown");
            play.Wait(0.3f);
            // Picks the trap up only in the first round, as the right side isn't evaluated in the
            // second. There it lies for 1.3 seconds in all before the task is checked.
            Assert.True(!isTakenAgain || mediator.AddToInventory(trap));
            play.Wait(1);
            Assert.Equal(!isTakenAgain, tasks.GetTasks[0].IsComplete);
        }
    }

    [Fact]
    public void A_new_set_is_announced_and_comes_only_at_its_moments_though_it_is_over_at_once()
    {
        using var play = new Play(new PlayOptions());
        play.Server.Pages["/config"] = """
            { "RemoteConfigs/DailyTasksHandlerData": { "TasksCooldownInMinutes": 60, "RewardsData": [[{ "id": "Apple" }, { "id": "Apple" }, { "id": "Apple" }, { "id": "Apple" }]] } }
            """;
        // Has to be set before the start, so that the game reads its cooldown and its rewards,
        // nothing but apples, from the page above.
        play.Services = new ServiceAddresses { RemoteConfig = play.Server.Address + "/config" };
        play.Do("start");
        var tasks = play.Scene.OfType<SceneServices>().Single().Context.Resolve<DailyTasksHandler>();
        var sets = 0;
        tasks.OnNewTasksCreated += () => sets++;
        play.Wait(1);
        // The time is over at once, and still no new set may come by itself.
        Assert.Equal((0, "00:00:00"), (sets, tasks.TimeLeft));
        Assert.True(IsAnnounced());
        foreach (var step in (string[])["click Tasks", "wait 0.6", "press Escape", "wait 0.6"])
        {
            play.Do(step);
        }

        Assert.False(IsAnnounced());

        // What is owed keeps a set; with the last reward the next one comes.
        tasks.GetTasks[0].SetTaskProgress(1, isRewardGetted: false);
        tasks.GetTasks[1].SetTaskProgress(1, isRewardGetted: false);
        // Zip stops after two pairs: taking the first reward leaves one owed and brings no set,
        // taking the second brings one. The array is needed because that new set replaces the
        // tasks during the loop.
        foreach (var (task, expected) in tasks.GetTasks.Zip([0, 1]).ToArray())
        {
            tasks.TakeReward(task, isFromAD: false);
            play.Wait(1);
            Assert.Equal(expected, sets);
        }

        Assert.True(IsAnnounced());

        // A scene without the top bar counts as not announced.
        bool IsAnnounced() => play.Runtime.Find<CanvasSet>()!.Canvases.Any(canvas => canvas.Find<MainMenuTopBarView>() is { TasksNews.IsVisible: true });
    }

    [Fact]
    public void A_reward_finds_room_when_all_pockets_are_full_and_comes_once()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level1Day");
        var services = play.Scene.OfType<SceneServices>().Single().Context;
        var (tasks, inventory) = (services.Resolve<DailyTasksHandler>(), services.Resolve<IInventoryProvider>());
        // Places keys until one finds no room, so the pockets are full.
        while (inventory.PlaceInInventory(inventory.CreateItem(ItemType.MedKey)))
        {
        }

        var ownsFive = DailyTaskKind.Find(8, "DAILY_COLLECT_5_DIFF_ITEMS")!;
        var place = -1;
        // Rewards are drawn by chance, so sets are made until one of the first three is an item
        // other than apples or a box. FindIndex gives -1 if none is, and after 100 failures the
        // test ends at the index below.
        for (var draw = 0; draw < 100 && place < 0; draw++)
        {
            tasks.SetNewTasks([ownsFive, ownsFive, ownsFive]);
            place = tasks.GetBundles.Take(3).ToList().FindIndex(reward => Enum.TryParse<ItemType>(reward.id, out var kind) && kind is not (ItemType.Apple or ItemType.SkinBox));
        }

        var owned = inventory.GetItemsCount();
        tasks.TakeReward(tasks.GetTasks[place], isFromAD: false);
        // The second taking must give nothing; the count below allows for one reward.
        tasks.TakeReward(tasks.GetTasks[place], isFromAD: false);
        Assert.Equal(owned + tasks.GetBundles[place].count, inventory.GetItemsCount());
        // With full pockets the reward has to be in the chest.
        Assert.True(inventory.ContainsInInventory(Enum.Parse<ItemType>(tasks.GetBundles[place].id), InventoryType.Chest));
    }

    [Fact]
    public void At_night_it_counts_that_the_policeman_runs_after_him()
    {
        using var night = new Play(new PlayOptions());
        foreach (var step in (string[])["start Level1Night", "appear DangerousZone", "send Policeman DangerousZone DangerousZone", "await Policeman ChasePlayer 10"])
        {
            // The task is set after the level has its services and before the policeman sets out,
            // so that the chase falls within it.
            if (step.StartsWith("send"))
            {
                night.Scene.OfType<SceneServices>().Single().Context.Resolve<DailyTasksHandler>().SetNewTasks([DailyTaskKind.Find(6, "DAILY_P_CHASE")!]);
            }

            night.Do(step);
        }

        night.Wait(0.1f);
        Assert.True(night.Scene.OfType<SceneServices>().Single().Context.Resolve<DailyTasksHandler>().GetTasks[0].IsComplete);
    }
}
