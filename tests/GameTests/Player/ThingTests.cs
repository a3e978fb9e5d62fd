/*
 * Plays short scenes and checks what becomes of things that are taken, dropped, thrown, stacked or
 * put in water. The constructor starts a play on the Course scene; the tests then place props,
 * move the player directly and let game time pass with waits or frames before they look at the
 * result. Hold is the common beginning, which puts a prop before the player and into his hands.
 * Positions and heights fit the layout of the scenes and the sizes of the props, so a change to
 * either can break the numbers.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using Playtest;

namespace GameTests.Player;

/// <summary>What hands do with things, and what becomes of the things.</summary>
public sealed class ThingTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());
    public ThingTests()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
    }

    /// <summary>
    /// Asked anew at each use, so that after a test starts another scene this gives the player who
    /// is there then.
    /// </summary>
    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_throw_that_is_strong_enough_comes_down_where_the_player_looks()
    {
        Player.Object.Position = new Vector3(4, 0.01f, 0);
        var ball = Hold("Ball");
        var goal = new Vector3(6, 0, 9);
        _play.Scene.Create("Goal").Position = goal;
        _play.Do("look Goal");
        var landed = new List<Vector3>();
        // Contacts are noted only from here on, and the first is where the ball came down; later
        // ones may be bounces.
        ball.CollisionEnter += contact => landed.Add(contact.Point);
        Assert.True(Player.InteractSystem.ThrowItem(1));
        // The first throw emptied the hands, so a second one is refused.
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
        // Without this the drop would prove nothing: the crate has to be beyond the fence, above
        // 22, before it comes back to the player's side, below 21.8.
        Assert.True(crate.Object.Position.Z > 22, "the hands reach through the fence");
        Player.InteractSystem.ThowItemNoAnim();
        _play.Wait(2);
        Assert.InRange(crate.Object.Position.Z, 19, 21.8f);
        Assert.InRange(Player.Object.Position.Z, 19, 21.8f);
    }

    [Fact]
    public void What_is_thrown_out_of_the_map_comes_back()
    {
        _play.Do("start Level1Day mode=Ghost");
        _play.Do("wait 1");
        var box = _play.Scene.Find("TutorialBox")!;
        var place = box.Position;
        // One place is far below the ground, the other far to the side. The second round takes the
        // box from where the first one returned it.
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
    public void With_full_hands_one_thing_is_swapped_for_another()
    {
        var taken = 0;
        void Count() => taken++;
        // Added before Hold so that its taking counts too: ball and bottle make two, and the
        // refused ball adds none.
        PlayerAction.TakeRegularItem += Count;
        var ball = Hold("Ball");
        var bottle = _play.Scene.PlaceItem("Bottle", Player.Object.ToWorldPoint(new Vector3(0, 0.2f, 1)));
        _play.Wait(1.1f);
        bottle.Interact();
        Assert.Same(bottle.Object, Player.InteractSystem.ItemInHands);
        Assert.Null(ball.Object.Parent);
        // Hands have their pace.
        ball.Interact();
        Assert.Same(bottle.Object, Player.InteractSystem.ItemInHands);
        Assert.Equal(2, taken);
        // The event is static, so it would go on holding this test's counter after the test.
        PlayerAction.TakeRegularItem -= Count;
    }

    [Theory]
    [InlineData("Apple")]
    [InlineData("Lamp")]
    [InlineData("Crate")]
    public void What_is_dropped_before_a_wall_sinks_into_nothing_and_throws_nobody(string prop)
    {
        var thing = Hold(prop);
        Player.Object.Place(new Vector3(-3, 0.01f, 21.68f), Quaternion.Identity);
        _play.Wait(0.1f);
        Player.InteractSystem.ThrowItem(0.1f);
        var highest = 0f;
        for (var i = 0; i < 100; i++)
        {
            _play.Frame();
            highest = MathF.Max(highest, Player.Object.Position.Y);
        }

        var middle = thing.Object.ToWorldPoint(thing.Shape.Middle);
        var half = thing.Shape.HalfSize;
        // A thing that lies on its flattest side has its middle one smallest half size above the
        // floor. Four fifths of that is the least allowed, so one that sank in deeper fails.
        Assert.InRange(middle.Y, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.8f, 0.6f);
        Assert.InRange(highest, 0, 0.05f);
        var found = new List<Collider>();
        PhysicsWorld.Of(_play.Runtime).FindInBox(
            middle, thing.Shape.HalfSize * 1.8f, thing.Object.Rotation, Layers.All, Triggers.Ignore, found, thing.Rigidbody);
        Assert.DoesNotContain(found, c => c.Object == Player.Object);
        // They touch again.
        _play.Do("hold W 0.5");
        // Apple and lamp pass whatever happens here. The crate was dropped from 21.68 and has to
        // keep the player below 21.2 even while he walks.
        Assert.True(prop != "Crate" || Player.Object.Position.Z < 21.2f, "he doesn't walk into the crate");
    }

    [Fact]
    public void A_light_throw_puts_things_down_where_the_player_looks()
    {
        var crate = _play.Scene.PlaceItem("Crate", new Vector3(4, 0.31f, 1.3f));
        Player.Object.Position = new Vector3(4, 0.01f, 0);
        foreach (var prop in (string[])["Vase", "Box"])
        {
            var thing = Hold(prop);
            _play.Scene.Create(prop + "Place").Position = new Vector3(4, 0.6f, 1.3f);
            _play.Do($"look {prop}Place");
            _play.Do("throw 0.05");
            _play.Wait(1);
            var middle = thing.Object.ToWorldPoint(thing.Shape.Middle);
            // The mark is at 0.6, on top of the crate, and a standing thing has its middle half
            // its height above that.
            Assert.InRange(Vector3.Distance(middle, new Vector3(4, 0.6f + thing.Shape.HalfSize.Y, 1.3f)), 0, 0.25f);
            // This allows a lean of about 14 degrees.
            Assert.True(thing.Object.Up.Y > 0.97f, "it stands");
            // Clears the top of the crate for the next prop.
            thing.Object.Destroy();
        }

        Assert.InRange(crate.Object.Position.Y, 0.25f, 0.35f);
    }

    [Fact]
    public void Light_things_swim_and_heavy_ones_sink()
    {
        const float surface = -0.345f;
        var things = ((string[])["Crate", "Apple", "Bottle", "Key", "Vase"])
            .Select((prop, i) => _play.Scene.PlaceItem(prop, new Vector3(-5 + (i * 2), 0.5f, 28))).ToList();
        _play.Wait(8);
        // The order of the list matters: the first three props swim, the last two sink.
        Assert.All(things.Take(3), t => Assert.InRange(t.Object.ToWorldPoint(t.Shape.Middle).Y, surface - 0.15f, surface + 0.15f));
        Assert.All(things.Skip(3), t => Assert.InRange(t.Object.ToWorldPoint(t.Shape.Middle).Y, -1.75f, -1.4f));
    }

    [Fact]
    public void What_falls_from_higher_is_heard_louder()
    {
        var heard = new List<int>();
        var noises = _play.Scene.OfType<SceneServices>().Single().Context.Resolve<Noises>();
        void Hear(Noise noise) => heard.Add(noise.Level);
        _play.Wait(1);
        noises.Heard += Hear;
        foreach (var (height, loudest) in ((float, int)[])[(0.03f, 0), (0.3f, 1), (1.5f, 2), (4, 3)])
        {
            heard.Clear();
            var box = _play.Scene.PlaceItem("Box", new Vector3(4, 20, 0));
            // Kinematic, the box hangs in the air until it is let go from the wanted height.
            box.Rigidbody!.IsKinematic = true;
            _play.Wait(1.1f);
            // Puts the underside at the height, not the origin. With a middle at 0.2 and a half
            // size of 0.25 the box reaches 0.05 below its origin, so the origin goes 0.05 higher.
            box.Object.Position = new Vector3(4, height - (box.Shape.Middle.Y - box.Shape.HalfSize.Y), 0);
            box.Rigidbody.IsKinematic = false;
            _play.Wait(1.5f);
            // Silence counts as 0, since an empty list of numbers has no maximum.
            Assert.Equal(loudest, heard.DefaultIfEmpty().Max());
            box.Object.Destroy();
        }

        noises.Heard -= Hear;
    }

    [Fact]
    public void What_rests_on_a_thing_falls_when_that_is_taken()
    {
        var low = _play.Scene.PlaceItem("Crate", new Vector3(4, 0.3f, 1.4f));
        var high = _play.Scene.PlaceItem("Crate", new Vector3(4, 0.91f, 1.4f));
        Player.Object.Position = new Vector3(4, 0.01f, 0);
        _play.Wait(3);
        // Physics leaves a sleeping body where it is, so this makes sure that taking the lower
        // crate has to wake the upper one.
        Assert.True(high.Rigidbody!.IsAsleep);
        low.Interact();
        _play.Wait(1);
        Assert.InRange(high.Object.Position.Y, 0.25f, 0.35f);
    }

    [Fact]
    public void What_the_arrow_points_at_keeps_its_rim_when_the_player_looks_away()
    {
        var thing = _play.Scene.PlaceItem("Box", Player.Object.ToWorldPoint(new Vector3(0, 0.3f, 1.3f))).Object;
        _play.Scene.Create("Elsewhere").Position = Player.Object.ToWorldPoint(new Vector3(3, 2, 1));
        Player.HelpArrow.SetTarget(thing);
        _play.Wait(0.1f);
        var rim = thing.Look().Outline;
        Assert.NotNull(rim);
        _play.Do("look Box");
        _play.Wait(0.2f);
        // Looking at the box gives it another rim, which must give way to the arrow's when the
        // look moves on.
        Assert.NotEqual(rim, thing.Look().Outline);
        _play.Do("look Elsewhere");
        _play.Wait(0.2f);
        Assert.Equal(rim, thing.Look().Outline);
        Player.HelpArrow.SetTarget(null);
        Assert.Null(thing.Look().Outline);
    }

    /// <summary>
    /// Places the prop one unit ahead of where the player stands and faces now, takes it and waits
    /// until it is in his hands. It fails at once if something else is there.
    /// </summary>
    private WorldItem Hold(string prop)
    {
        var item = _play.Scene.PlaceItem(prop, Player.Object.ToWorldPoint(new Vector3(0, 0.5f, 1)));
        _play.Frame();
        item.Interact();
        _play.Wait(0.5f);
        Assert.Same(item.Object, Player.InteractSystem.ItemInHands);
        return item;
    }
}
