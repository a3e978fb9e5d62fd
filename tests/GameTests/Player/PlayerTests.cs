using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Player;

public sealed class PlayerTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());
    private readonly StepBook _steps = new();

    public PlayerTests()
    {
        Do("start Course");
        Do("wait 0.5");
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Frost_and_shocks_hold_the_player_for_their_time_and_a_catch_ends_them()
    {
        Player.Freez(3);
        var place = Player.Object.Position;
        Do("hold W 2.8");
        Do("press Space");
        Assert.Equal(place, Player.Object.Position);
        _play.Wait(0.3f);
        Do("hold W 0.5");
        Assert.True(Player.Object.Position.Z > place.Z + 1, "he can walk again");
        Assert.True(Player.Frozen, "and is still cold");
        _play.Wait(2);
        Assert.False(Player.Frozen);

        Player.ShockPlayer(10);
        _play.Wait(0.5f);
        Player.Catch();
        Assert.False(Player.Frozen);
        Assert.True(Player.IsCaught);
        Assert.True(Player.ControlDisabled);
        Player.UnStopPlayer();
        Do("hold S 0.5");
        _play.Wait(10);
        Assert.False(Player.ControlDisabled);
        Assert.Equal(Quaternion.Identity, Player.Eyes.LocalRotation);
    }

    [Fact]
    public void A_throw_that_is_strong_enough_comes_down_where_the_player_looks()
    {
        Player.Object.Position = new Vector3(4, 0.01f, 0);
        var ball = Hold("Ball");
        var goal = new Vector3(6, 0, 9);
        _play.Scene.Create("Goal").Position = goal;
        Do("look Goal");
        var landed = new List<Vector3>();
        ball.CollisionEnter += contact => landed.Add(contact.Point);
        Assert.True(Player.InteractSystem.ThrowItem(1));
        Assert.False(Player.InteractSystem.ThrowItem(1));
        _play.Wait(1.5f);
        Assert.InRange(Vector3.Distance(goal, landed[0]), 0, 0.5f);
        Assert.Equal(0, ball.Object.Layer);
    }

    [Fact]
    public void Nothing_is_dropped_through_a_wall()
    {
        var crate = Hold("Crate");
        Player.Object.Position = new Vector3(-3, 0.01f, 21.65f);
        _play.Wait(0.2f);
        Assert.True(crate.Object.Position.Z > 22, "the hands reach through the fence");
        Player.InteractSystem.ThowItemNoAnim();
        _play.Wait(2);
        Assert.InRange(crate.Object.Position.Z, 19, 21.8f);
        Assert.InRange(Player.Object.Position.Z, 19, 21.8f);
    }

    [Fact]
    public void What_is_thrown_out_of_the_map_comes_back()
    {
        Do("start Level1");
        Do("wait 1");
        var box = _play.Scene.Find("TutorialBox")!;
        var place = box.Position;
        foreach (var away in (Vector3[])[new(0, -30, 0), new(70, 1, 0)])
        {
            Player.InteractSystem.EnableCanTakeItems();
            box.Require<WorldItem>().Interact();
            _play.Wait(0.3f);
            Player.InteractSystem.ThowItemNoAnim();
            box.Position = away;
            _play.Wait(3);
            Assert.InRange(Vector3.Distance(place, box.Position), 0, 0.2f);
        }
    }

    [Fact]
    public void With_full_hands_another_thing_stays_where_it_is()
    {
        var taken = 0;
        void Count() => taken++;
        PlayerAction.TakeRegularItem += Count;
        var ball = Hold("Ball");
        var bottle = _play.Scene.PlaceItem("Bottle", Player.Object.ToWorldPoint(new Vector3(0, 0.2f, 1)));
        _play.Wait(1.1f);
        bottle.Interact();
        Assert.Null(Player.InteractSystem.ItemInHands);
        bottle.Interact();
        Assert.Same(bottle.Object, Player.InteractSystem.ItemInHands);
        ball.Interact();
        Assert.Same(bottle.Object, Player.InteractSystem.ItemInHands);
        Assert.Equal(2, taken);
        PlayerAction.TakeRegularItem -= Count;
    }

    private WorldItem Hold(string prop)
    {
        var item = _play.Scene.PlaceItem(prop, Player.Object.ToWorldPoint(new Vector3(0, 0.5f, 1)));
        _play.Frame();
        item.Interact();
        _play.Wait(0.5f);
        Assert.Same(item.Object, Player.InteractSystem.ItemInHands);
        return item;
    }

    private void Do(string step)
    {
        var line = new Line(1, step);
        _steps.Find(line).Do(_play, line);
    }
}
