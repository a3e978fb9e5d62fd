/*
 * Tries guns, traps, apples, a camera and batteries in a running game and checks what they do to
 * those around them and what is left after a restart. Every test begins with a fresh play on the
 * course; some start a level again to see what was kept. Stand puts up a Target that records the
 * effects it suffers, and Get fetches services from the current scene. Most steps are followed by
 * a wait, since their results only show as game time passes.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using Playtest;

namespace GameTests.Inventory;

/// <summary>What tools, traps and apples do to others.</summary>
public sealed class ToolTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public ToolTests()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(ItemType.Blaster, StunType.Freeze)]
    [InlineData(ItemType.Shocker, StunType.Shocked)]
    [InlineData(ItemType.Gun, StunType.Hit)]
    [InlineData(ItemType.GlueGun, StunType.Glued)]
    public void Each_gun_does_its_own_to_who_stands_there(ItemType gun, StunType effect)
    {
        // Moved before the target is put up, because Stand measures from the player.
        Player.Object.Position = new Vector3(4, 0.01f, 0);
        var target = Stand("Target", new Vector3(0, 0, 4));
        _play.Do("give Battery");
        _play.Do("give StickyBullet");
        _play.Do($"carry {gun}");
        _play.Do("wait 0.5");
        _play.Do("look Target");
        // A second shot is fired only if the first had no effect within 2.2 seconds.
        for (var i = 0; i < 2 && target.Suffered.Count == 0; i++)
        {
            _play.Do("use");
            _play.Do("wait 2.2");
        }

        // Exactly one entry: a wrong effect, a second one or none at all fails.
        Assert.Equal([effect], target.Suffered);
    }

    [Fact]
    public void A_battery_makes_four_shots_which_are_still_there_later()
    {
        _play.Do("give Battery");
        _play.Do("carry Blaster");
        _play.Do("wait 0.5");
        _play.Do("expect shots 0");
        _play.Do("use");
        _play.Do("wait 0.3");
        _play.Do("expect shots 0");
        // Put away too early; the battery is gone already.
        Player.InteractSystem.HideItemInHands();
        _play.Do("start Course");
        _play.Do("wait 0.5");
        // Fetched after the restart, by way of the saved item, so the shots counted below are
        // those that were kept.
        var gun = (ChargedGun)Get<ItemsReferencesMediator>().FindReference(Get<ItemsHolder>().TakeableItem(ItemType.Blaster)!);
        Player.InteractSystem.TakeFromInventory(gun.WorldItem);
        // Runs down to and including 0. With a magazine of 4 that is five passes, and the last one
        // fires an empty gun, which must stay at 0.
        for (var left = Blaster.Magazine; left >= 0; left--)
        {
            Assert.Equal(left, gun.ShotsLeft);
            gun.Fire();
            // The second shot follows at once and must not count: the next pass expects only one
            // shot less. The wait of 2.1 seconds lets the gun fire again.
            gun.Fire();
            _play.Wait(2.1f);
        }

        Assert.Equal(0, gun.ShotsLeft);
    }

    [Theory]
    [InlineData(16.5f, false)]
    [InlineData(17.5f, true)]
    public void An_apple_bursts_when_it_hits_hard_enough(float speed, bool bursts)
    {
        // In the second round the first apple is still there if it held, so the count is 1 and
        // then 2; burst apples leave 0 both times.
        for (var life = 0; life < 2; life++)
        {
            var apple = Get<ItemsReferencesMediator>().AddToInventory(ItemType.Apple);
            var wall = Stand("Wall", new Vector3(0, 0, 4));
            // Starts 0.8 before the middle of the wall, so it hits at nearly the speed given; 16.5
            // and 17.5 lie on either side of the limit.
            Get<ItemsReferencesMediator>().LetFly(apple, Player.Object.ToWorldPoint(new Vector3(0, 1, 3.2f)), Player.Object.Forward * speed);
            _play.Wait(0.5f);
            // A burst apple can't be used any more after half a second, but its object only has to
            // be gone after one and a half.
            Assert.Equal(bursts, !apple.WorldItem.Enabled);
            _play.Wait(1);
            Assert.Equal(bursts, !apple.Object.ActiveInScene);
            Assert.Equal(bursts ? 0 : life + 1, Get<ItemsHolder>().GetItemsByType(ItemType.Apple).Count);
            // Otherwise the next round would have two walls in the same place.
            wall.Object.Destroy();
        }
    }

    [Fact]
    public void A_trap_gives_the_player_a_moment_and_the_neighbour_none_and_then_wants_a_battery()
    {
        _play.Do("carry IceTrap");
        // Fetched before the throw, while ItemInHands still leads to it.
        var trap = (Trap)Player.InteractSystem.ItemInHands!.Get<BackpackItem>()!;
        Player.InteractSystem.ThowItemNoAnim();
        // The player stays beside the trap: after one second he is still free, after three he is
        // frozen.
        _play.Wait(1);
        Assert.False(Player.Frozen);
        _play.Wait(2);
        Assert.True(Player.Frozen);
        Assert.False(trap.IsCharged);
        Player.StopAllEffects();
        // Without a battery Recharge changes nothing. With one it charges the trap and uses the
        // battery up, which the count of 0 below shows.
        trap.Recharge();
        Assert.False(trap.IsCharged);
        _play.Do("give Battery");
        trap.Recharge();
        Assert.True(trap.IsCharged);
        Assert.Equal(0, Get<IInventoryProvider>().GetInventoryItemsCount(ItemType.Battery));
        // The player steps four back before the neighbour comes, so that the trap, charged again,
        // has only the neighbour beside it.
        Player.Object.Position = Player.Object.ToWorldPoint(new Vector3(0, 0, -4));
        Assert.Single(Get<ItemsHolder>().GetItemsByType(ItemType.IceTrap));
        var neighbour = Stand("Neighbour", default, Const.ENEMY_TAG);
        // Takes the place of the position from Stand. Here 0.3 seconds must be enough, where the
        // player had more than one.
        neighbour.Object.Position = trap.Object.Position + new Vector3(0.8f, 0, 0);
        _play.Wait(0.3f);
        Assert.Equal([StunType.Freeze], neighbour.Suffered);
    }

    [Fact]
    public void A_trap_that_has_fired_lies_there_empty_at_the_next_start_and_says_so()
    {
        _play.Do("carry IceTrap");
        Player.InteractSystem.ThowItemNoAnim();
        _play.Wait(3);
        Assert.True(Player.Frozen);
        _play.Do("start Course");
        _play.Wait(0.5f);
        // Looked up in the restarted scene; Single also shows that the trap wasn't doubled.
        var trap = _play.Scene.OfType<IceTrap>().Single();
        Assert.False(trap.IsCharged);
        trap.WorldItem.Interact();
        _play.Wait(0.8f);
        _play.Do("use");
        _play.Wait(0.3f);
        _play.Do("expect text \"You need a battery\"");
    }

    [Fact]
    public void A_camera_warns_before_it_raises_the_alarm_and_sees_nothing_while_frozen()
    {
        var zone = _play.Scene.Create("Zone");
        (zone.Position, zone.LocalScale) = (Player.Object.Position, new Vector3(3, 4, 3));
        var eye = _play.Scene.Create("Camera");
        eye.Position = Player.Object.Position + new Vector3(0, 3, 2);
        // Worked out while the player still stands in the zone. Four away is outside in any
        // direction, as the zone reaches 1.5 to each side and about 2.1 to its corners.
        var (alarms, away) = (0, Player.Object.ToWorldPoint(new Vector3(0, 0, -4)));
        var camera = eye.Add(new SecurityCameraController(zone));
        // Only noises of level 3 count as an alarm; others may be heard without failing the test.
        Get<Noises>().Heard += noise => alarms += noise.Level == 3 ? 1 : 0;
        _play.Wait(2);
        Player.Object.Position = away;
        _play.Wait(2);
        Assert.Equal(0, alarms);
        Player.Object.Position = zone.Position;
        // Two seconds in the zone raised nothing, three and a half must raise one alarm. The
        // player then stays there, so only the freeze keeps the count at 1 for the next five
        // seconds.
        _play.Wait(3.5f);
        Assert.Equal(1, alarms);
        camera.Stun(StunType.Freeze);
        _play.Wait(5);
        Assert.Equal(1, alarms);
    }

    [Fact]
    public void Batteries_lie_where_they_were_but_for_those_used_up()
    {
        _play.Do("start Level1Day");
        _play.Do("wait 1");
        var first = Batteries();
        Assert.Equal(6, first.Count);
        // Picked up and then spent, so battery-3 is used up and not merely carried.
        Get<ItemsReferencesMediator>().AddToInventory((BackpackItem)Get<ItemsReferencesMediator>().FindReference("battery-3")!);
        Assert.True(Get<BatterySupply>().TrySpend("Test"));
        _play.Do("start Level1Day");
        _play.Do("wait 1");
        // The other five must be back under the same ids and in the same places.
        first.Remove("battery-3");
        Assert.Equal(first, Batteries());
    }

    [Fact]
    public void All_graphs_of_the_game_can_live()
    {
        // There is nothing to assert: a graph that can't be built throws and so fails the test.
        foreach (var path in _play.Runtime.Assets.List("DodConfigs", ".json"))
        {
            Get<DodConfigHolder>().GetSerializedHolder(Path.GetFileNameWithoutExtension(path));
        }
    }

    /// <summary>
    /// Maps the id of each battery lying about to its place, rounded to a tenth so that slight
    /// settling doesn't matter. Height is left out, and an id that occurs twice throws.
    /// </summary>
    private SortedDictionary<string, string> Batteries() => new(_play.Scene.OfType<BackpackItem>()
        .Where(thing => thing.ItemType == ItemType.Battery && thing.Object.ActiveInScene)
        .ToDictionary(thing => thing.Uid, thing => $"{thing.Object.Position.X:0.0} {thing.Object.Position.Z:0.0}"));

    /// <summary>
    /// The place is given from the player's view: (0, 0, 4) is four in front of him. The box is two
    /// high with its centre at one, so it stands on that point, and the kinematic body isn't pushed
    /// away by what hits it.
    /// </summary>
    private Target Stand(string name, Vector3 ahead, string tag = "")
    {
        var body = _play.Scene.Create(name);
        body.Tag = tag;
        body.Position = Player.Object.ToWorldPoint(ahead);
        body.Add(new BoxCollider { Size = new Vector3(1, 2, 0.5f), Center = new Vector3(0, 1, 0) });
        body.Add(new Body { IsKinematic = true });
        return body.Add(new Target());
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();

    private sealed class Target : Component, IStunnable
    {
        public List<StunType> Suffered { get; } = [];

        public void Stun(StunType type) => Suffered.Add(type);
    }
}
