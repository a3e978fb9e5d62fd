/*
 * Checks how the player moves and what holds him: frost, shocks, being caught, water, fields,
 * jumps and falls. The constructor starts the course anew for each test and waits until the player
 * has come to rest, and some tests then change to another level. Most set up a situation by
 * calling the player's methods or placing objects, hold keys for a while and compare position and
 * state. The times matter, as they are chosen to lie just before or after an effect ends.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Player;

public sealed class PlayerTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public PlayerTests()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Frost_and_shocks_hold_the_player_for_their_time_and_a_catch_ends_them()
    {
        // Frost of 3 seconds stops walking and jumping for that time only. After 2.8 s he hasn't
        // moved, from 3.1 s on he walks, at 3.6 s he is still cold, and at 5.6 s it is over.
        Player.Freez(3);
        var place = Player.Object.Position;
        _play.Do("hold W 2.8");
        _play.Do("press Space");
        Assert.InRange(Vector3.Distance(place, Player.Object.Position), 0, 0.001f);
        _play.Wait(0.3f);
        _play.Do("hold W 0.5");
        Assert.True(Player.Object.Position.Z > place.Z + 1, "he can walk again");
        Assert.True(Player.Frozen, "and is still cold");
        _play.Wait(2);
        Assert.False(Player.Frozen);

        Player.ShockPlayer(10);
        _play.Wait(0.5f);
        // The catch comes half a second into a shock of ten and takes its place.
        Player.Catch();
        Assert.False(Player.Frozen);
        Assert.True(Player.IsCaught);
        Assert.True(Player.ControlDisabled);
        Player.UnStopPlayer();
        _play.Do("hold S 0.5");
        // Waits past the time at which the shock would have ended, so that anything left of it
        // would show in the controls or in the tilt of the eyes.
        _play.Wait(10);
        Assert.False(Player.ControlDisabled);
        Assert.Equal(Quaternion.Identity, Player.Eyes.LocalRotation);
    }

    [Fact]
    public void Who_hangs_in_a_gap_between_low_things_stands_or_slides()
    {
        _play.Do("start Level1Day");
        _play.Wait(0.5f);
        Player.Object.Place(new Vector3(-17.58f, 0.57f, -45.2f), Turn.LookAlong(Vector3.Normalize(new Vector3(-0.89f, 0, 0.46f)), Vector3.UnitY));
        _play.Do("hold W");
        _play.Do("hold D");
        var (last, lastWay, turns) = (Player.Object.Position.Y, 0f, 0);
        for (var i = 0; i < 75; i++)
        {
            _play.Wait(0.02f);
            var way = Player.Object.Position.Y - last;
            // Counts how often he changes between rising and sinking. The threshold passes over
            // trembling: 2 mm up and 2 mm down give -4e-6 and count, half a millimetre each way
            // gives -2.5e-7 and doesn't.
            turns += way * lastWay < -1e-6f ? 1 : 0;
            (last, lastWay) = (Player.Object.Position.Y, way);
        }

        // A few turns are allowed for settling. Someone bobbing in the gap for the whole 1.5 s
        // would make many more.
        Assert.InRange(turns, 0, 4);
    }

    [Fact]
    public void Who_is_caught_stays_caught_whatever_else_happens_to_him()
    {
        Player.Catch();
        Player.ShockPlayer(1);
        _play.Wait(0.5f);
        // Neither ending all effects nor a later frost that runs out may free him. Only
        // UnStopPlayer does.
        Player.StopAllEffects();
        Assert.True(Player.IsCaught && Player.ControlDisabled && Player.Body.IsKinematic);
        Player.Freez(1);
        _play.Wait(4);
        Assert.True(Player.IsCaught && Player.ControlDisabled && Player.Body.IsKinematic);
        Player.UnStopPlayer();
        Assert.False(Player.IsCaught || Player.ControlDisabled || Player.Body.IsKinematic);
    }

    /// <summary>As cutscenes do it.</summary>
    [Fact]
    public void A_player_who_was_switched_off_and_moved_leaves_water_and_shocks_behind()
    {
        var pool = _play.Scene.Create("Water");
        pool.Tag = "Pool";
        pool.LocalScale = new Vector3(6);
        pool.Position = Player.Object.Position;
        pool.Add(new BoxCollider { IsTrigger = true });
        _play.Wait(0.5f);
        Assert.True(Player.Movement.IsSwimming);
        Player.ShockPlayer(5);
        // He is moved 10 m while switched off, so he never walks out of the water. Swimming and
        // shock must be gone all the same when he is switched on again.
        Player.Object.Active = false;
        _play.Wait(0.5f);
        Player.Object.Position += new Vector3(10, 0, 0);
        Player.Object.Active = true;
        _play.Wait(0.5f);
        Assert.False(Player.Movement.IsSwimming || Player.ControlDisabled || Player.Frozen);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void An_electric_field_throws_the_player_back_and_stiff_as_he_is_he_falls(int side)
    {
        // The field stands at Z = 4, and side chooses where he comes from: with 1 he starts at 2.8
        // and looks forward, with -1 at 5.2 and looks back.
        var field = _play.Scene.Create("Field");
        field.Tag = "ElectricField";
        field.Position = new Vector3(5, 1, 4);
        field.Add(new BoxCollider { Size = new Vector3(4, 2, 0.2f), IsTrigger = true });
        // A wall where he would come to stand.
        var wall = _play.Scene.Create("Wall");
        wall.Position = new Vector3(5, 2, 4 - (side * 1.9f));
        wall.Add(new BoxCollider { Size = new Vector3(4, 4, 0.2f) });
        Player.Object.Place(new Vector3(5, 0.01f, 4 - (side * 1.2f)), Turn.Yaw(side > 0 ? 0 : 180));
        _play.Do("hold W 0.5");
        Assert.True(Player.Frozen);
        _play.Wait(1);
        // The distance from the field, positive on the side he came from. He must be thrown back,
        // but not into the wall, whose near face is 1.8 m from the field.
        Assert.InRange((4 - Player.Object.Position.Z) * side, 1, 1.55f);
        // He can't move by himself now, but must still come down to the ground.
        Assert.InRange(Player.Object.Position.Y, 0, 0.03f);
        _play.Wait(9);
        Assert.False(Player.ControlDisabled);
    }

    /// <summary>With a run-up and without, from near and far, and with a slow finger on the key.</summary>
    [Fact]
    public void A_short_jump_onto_a_crate_works_each_time()
    {
        var crate = _play.Scene.PlaceItem("Crate", new Vector3(4, 0.31f, 2)).Object;
        foreach (var runUp in (float[])[0, 1.5f])
        {
            // With a run-up the two shortest gaps are left out. Together that makes 30 jumps.
            foreach (var gap in (float[])(runUp > 0 ? [0.5f, 0.8f, 1.1f, 1.5f] : [0.05f, 0.2f, 0.5f, 0.8f, 1.1f, 1.5f]))
            {
                foreach (var reaction in (float[])[0, 0.04f, 0.08f])
                {
                    // The crate goes back each time, since the jump before may have pushed it.
                    crate.Place(new Vector3(4, 0.31f, 2), Quaternion.Identity);
                    Player.Object.Position = new Vector3(4.1f, 0.01f, 2 - 0.65f - gap - runUp);
                    _play.Wait(0.4f);
                    _play.Input.Press(Key.W);
                    // Jumps once he is 0.7 m and the gap away from the middle of the crate. For a
                    // gap of 0.5 that is Z = 0.8: without a run-up he starts at 0.85 and jumps at
                    // once, with one he starts at -0.65 and runs there first.
                    _play.Until(() => Player.Object.Position.Z > 2 - 0.7f - gap, 2, () => "he doesn't run");
                    _play.Do("press Space");
                    // The faster he comes, the sooner he lets go.
                    _play.Until(() => Player.Object.Position.Z > 1.75f - (runUp * 0.15f), 2, () => $"he doesn't get over the crate from {gap} m");
                    // The slow finger: W stays down this much longer than needed.
                    _play.Wait(reaction);
                    _play.Input.Release(Key.W);
                    _play.Wait(1);
                    // On the ground his height would be near 0, so more than 0.4 means that he
                    // stands on the crate.
                    Assert.True(Player.Object.Position.Y > 0.4f, $"missed by {Player.Object.Position - crate.Position}, {gap} m away, run-up {runUp}, {reaction} s late");
                }
            }
        }
    }

    [Fact]
    public void Who_falls_out_of_the_world_is_back_where_he_last_stood()
    {
        _play.Do("hold W 0.5");
        var footing = Player.Object.Position;
        // He is in the air when he is moved below the ground, so the place to return to is the one
        // he jumped from, not the last one he was at.
        _play.Do("press Space");
        _play.Wait(0.1f);
        Player.Object.Position = new Vector3(30, -1, 0);
        _play.Wait(4);
        Assert.InRange(Vector3.Distance(footing, Player.Object.Position), 0, 0.3f);
    }

    /// <summary>Longer walks find more: play the step for an hour with other seeds.</summary>
    [Fact]
    public void Whoever_roams_the_town_at_random_gets_away_from_everywhere()
    {
        _play.Do("start Level1Day mode=Ghost");
        // There is no assertion, so the test fails only when this step throws.
        _play.Do("wander 600 seed=3");
    }
}
