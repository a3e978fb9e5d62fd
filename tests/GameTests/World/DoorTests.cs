/*
 * Checks in the first level that doors open by hand, that a broken window becomes a way, and that
 * the neighbour handles the doors he passes. Every test starts the level first and then takes its
 * objects from the scene. The player's part is played by script, while the pane and the neighbour
 * are driven directly. Listeners are attached before the action, since they only record what
 * happens afterwards.
 */
using System.Numerics;
using Engine.Navigation;
using GoldenApples.Enemies;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.World;
using Playtest;

namespace GameTests.World;

public sealed class DoorTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Whatever_looks_as_if_it_opens_does_by_hand()
    {
        _play.Do("start Level1Day mode=Ghost");
        _play.Do("unlock");
        _play.Do("try every Gate");
        // More lies behind the bookcase.
        _play.Do("give SecretRocket");
        // The statue has to be used, and given time to work, before the doors are tried, or those
        // behind the bookcase could not be reached.
        _play.Do("walk -6.2,3.6,-22.8 near=0.3");
        _play.Do("look SecretStatue");
        _play.Do("use");
        _play.Do("wait 4");
        _play.Do("try every Door but=BasementDoor");
        _play.Do("try every Furniture");
    }

    [Fact]
    public void A_broken_window_is_a_way_through_and_is_heard()
    {
        _play.Do("start Level1Day mode=Ghost");
        var (ways, path) = (NavWorld.Of(_play.Runtime), new NavPath());
        var (inside, outside) = (_play.Scene.Require("WindowLivingWestIn").Position, _play.Scene.Require("WindowLivingWestOut").Position);
        var heard = new List<Noise>();
        _play.Scene.OfType<SceneServices>().Single().Context.Resolve<Noises>().Heard += heard.Add;
        // A way in exists from the start, but a long one round the house. Once the pane is broken
        // it must shrink from more than 10 to less than 3, which only the window itself allows.
        Assert.True(Length() > 10);
        var pane = _play.Scene.Require("WindowLivingWest").Require<BrokenGlass>();
        pane.Broke(_play.Scene.Require("TutorialBox"), new Vector3(4, 0, 0));
        // Gives the navigation time to take in the gap before the way is measured again.
        _play.Wait(0.5f);
        Assert.True(Length() < 3);
        Assert.Contains(heard, noise => noise.Level == 3 && Vector3.Distance(noise.Position, inside) < 1);

        float Length()
        {
            // Both measurements need a path, so a missing one fails here instead of counting as
            // length 0.
            Assert.True(ways.FindPath(outside, inside, NavAreas.All, path));
            // Adds up the distances between neighbouring corners: corners at 0, 3 and 7 on a line
            // give 3 + 4 = 7.
            return path.Corners.Zip(path.Corners.Skip(1), Vector3.Distance).Sum();
        }
    }

    [Fact]
    public void The_neighbour_opens_the_doors_on_his_way_and_shuts_them_behind_him()
    {
        _play.Do("start Level1Day mode=Ghost");
        var neighbour = Neighbor.Current!;
        var doors = _play.Scene.OfType<DoorRegular>().ToArray();
        // Sets of names, so a door that he uses twice is still one entry.
        var (opened, shut) = (new HashSet<string>(), new HashSet<string>());
        foreach (var door in doors)
        {
            door.DoorOpen += () => opened.Add(door.Object.Name);
            door.DoorClosed += () => shut.Add(door.Object.Name);
        }

        // The first goal takes him to the guest room, the second out again to the garden. The
        // asserts come after both, when GuestDoor has had time to be shut behind him.
        Go("WindowGuestEastNoise");
        Go("GardenBack");
        Assert.Contains("GuestDoor", opened);
        Assert.Contains("GuestDoor", shut);
        Assert.Contains("BackDoor", opened);
        Assert.DoesNotContain("BrownDoor", opened);

        void Go(string place)
        {
            var goal = _play.Scene.Find(place)!.Position;
            _play.Until(() => IsThere(goal), 90, () => $"the neighbour is at {neighbour.Object.Position:0.0}, not at {place}");
        }

        // Nothing else can call him until he has looked around where he was called before.
        bool IsThere(Vector3 goal)
        {
            // Runs at each check that Until makes, so the order to walk is repeated until he is
            // within 2 of the goal.
            neighbour.WalkToDestination(goal, true);
            return Vector3.Distance(neighbour.Object.Position, goal) < 2;
        }
    }
}
