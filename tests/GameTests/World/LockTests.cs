/*
 * Checks the locks of the first level: the order in which keys come within reach, which cards the
 * monitor room takes, and what a saved record restores. The night's route is judged by navigation
 * rather than walked: IsWithinReach asks for a complete path from the night's start, and Lock
 * opens the next door directly. The record test starts the level three times in one _play, so what
 * the first start saves is there for the later two.
 */
using System.Numerics;
using Engine.Navigation;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Levels.Town;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.World;

public sealed class LockTests : IDisposable
{
    /// <summary>
    /// The greatest distance between a place and the ground from which it is fetched. Height counts
    /// too: ground 1 aside and 1.5 below is about 1.803 away and just too far.
    /// </summary>
    private const float Reach = 1.8f;

    /// <summary>
    /// Their order matters, because the locks found open are listed in it and compared with a list
    /// in the same order.
    /// </summary>
    private static readonly string[] Locks =
    [
        TownPlaces.GateLock, TownPlaces.BrownLock, TownPlaces.SilverLock, TownPlaces.GoldLock, TownPlaces.MonitorLock,
        TownPlaces.BasementLock, TownPlaces.BarnLock, TownPlaces.BalconyLatch, TownPlaces.GuestWardrobeLock,
    ];

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("Normal", TownPlaces.BrownKeySpot)]
    [InlineData("Hard", TownPlaces.BrownKeyAttic)]
    [InlineData("Insane", TownPlaces.BrownKeyBathroom)]
    [InlineData("Ghost", TownPlaces.BrownKeySpot)]
    public void Wherever_the_night_is_left_the_next_key_can_be_fetched_and_no_later_one(string mode, string brownKey)
    {
        _play.Do($"start Level1Night mode={mode}");
        _play.Do("unlock GateLeft");
        (string Find, string Opens)[] route =
        [
            (brownKey, TownPlaces.BrownLock),
            (TownPlaces.SilverKeySpot, TownPlaces.SilverLock),
            (TownPlaces.GoldKeySpot, TownPlaces.GoldLock),
            (TownPlaces.ShockerSpot, TownPlaces.MonitorLock),
            (TownPlaces.Phone, TownPlaces.BasementLock),
        ];
        for (var next = 0; next < route.Length; next++)
        {
            // All finds are compared at once, so a key that can be had too early fails as well as
            // one that cannot be had. With next = 1 the answers must be yes, yes, no, no, no.
            Assert.Equal(route.Select((_, i) => i <= next), route.Select(r => IsWithinReach(r.Find)));
            Assert.True(IsWithinReach(route[next].Opens), route[next].Opens);
            Lock(route[next].Opens).SetLockToUnlocked();
            // The opened door must have reached the navigation before the next round asks for
            // ways.
            _play.Wait(0.5f);
        }
    }

    [Theory]
    [InlineData(ItemType.CardGold, true)]
    [InlineData(ItemType.CardSilver, true)]
    [InlineData(ItemType.CardBlue, false)]
    public void The_monitor_room_takes_both_cards_of_the_town_also_from_who_holds_an_empty_shocker(ItemType card, bool opens)
    {
        // The card is given and the shocker carried before the lock is used, so the card has to
        // work although something else is in hand.
        foreach (var step in (string[])
            ["start Level1Night mode=Ghost", $"give {card}", "carry Shocker", "appear Patrol8", "walk 1.4,0.3,-21.3 near=0.4", "look MonitorLock", "use", "wait 3"])
        {
            _play.Do(step);
        }

        _play.Do($"expect {(opens ? "open" : "shut")} MonitorDoor");
    }

    [Fact]
    public void What_was_unlocked_stays_open_whatever_else_the_record_says_and_apart_for_ghosts()
    {
        // No mode is named here; the record is then looked for under Normal.
        _play.Do("start Level1");
        foreach (var name in (string[])[TownPlaces.BrownLock, TownPlaces.BarnLock])
        {
            Lock(name).SetLockToUnlocked();
            Service<SaveLocksModel>().SaveLock(Lock(name));
        }

        // As a level with other locks would have left it.
        var records = Service<LockDataProvider>();
        var saved = records.Load(Const.LEVEL_1, DifficultyMode.Normal).locks;
        Assert.Equal(2, saved.Count);
        // Two entries become four: an index 99, both saved locks, and the first of them again.
        // Neither the odd entry nor the double may disturb what the next start reads.
        records.Save(new LockData { locks = [new() { index = 99 }, .. saved, saved[0]] }, Const.LEVEL_1, DifficultyMode.Normal);

        // Started as Hard although the record was written under Normal, so what is unlocked must
        // carry over between these modes.
        _play.Do("start Level1 mode=Hard");
        Assert.Equal([TownPlaces.BrownLock, TownPlaces.BarnLock], Locks.Where(name => !Lock(name).IsLocked));

        _play.Do("start Level1 mode=Ghost");
        Assert.DoesNotContain(Locks, name => !Lock(name).IsLocked);
    }

    /// <summary>On foot or by a leap through a window that can be broken.</summary>
    private bool IsWithinReach(string place)
    {
        var (ways, path) = (NavWorld.Of(_play.Runtime), new NavPath());
        var (start, goal) = (_play.Scene.Require(TownPlaces.PlayerNightStart).Position, _play.Scene.Require(place).Position);
        // Both ends are first moved to the nearest walkable ground, as a key on a shelf or a lock
        // on a door does not lie on it.
        return ways.FindNearest(start, 1.5f, NavAreas.All, out var from)
            && ways.FindNearest(goal, Reach, NavAreas.All, out var to)
            && Vector3.Distance(to.Position, goal) < Reach
            && ways.FindPath(from.Position, to.Position, NavAreas.All, path)
            && path.State == PathState.Complete;
    }

    private LockBase Lock(string name) => _play.Scene.Require(name).Require<LockBase>();

    /// <summary>
    /// Reads the scene at each call, so after a new start it gives the services of that start.
    /// Single throws unless there is exactly one SceneServices.
    /// </summary>
    private T Service<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();
}
