/*
 * Follows the watchman of Level3 through his states in a running game. One test leads him from his
 * round to shooting at the player, then stuns him and waits for the round to begin again; the
 * other watches how far he keeps from the door. Each test starts its own Play, and positions are
 * set by hand so that the outcome depends on where he looks.
 */
using System.Numerics;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Enemies;

public sealed class WatchmanTests
{
    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    [Fact]
    public void A_watchman_is_back_on_his_round_after_a_film_and_cools_down_whoever_he_sees()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level3");
        var (drone, middle) = (play.Scene.OfType<GroundDroneDefender>().Single(), play.Scene.Require("ShipFloor").Position);
        play.Until(() => Vector3.Distance(drone.Object.Position, drone.GetPatrolPoints()[0].Position) > 3, 40, () => "he stands about");
        drone.SetPosition(middle);
        // Three units behind his back: he must not give chase, though the player is as near as in
        // the next step, where he stands before him.
        Player.Object.Position = middle - (drone.Object.Forward * 3);
        play.Wait(0.5f);
        Assert.IsNotType<GroundDroneDefenderChaseState>(drone.CurrentState);
        Player.Object.Position = drone.Object.Position + (drone.Object.Forward * 3);
        // The player being frozen is how the test knows that the shot has hit.
        play.Until(() => Player.Frozen, 4, () => $"he doesn't shoot, but is in {drone.CurrentState}");
        drone.Stun(StunType.Shocked);
        play.Wait(1);
        Assert.IsType<ParalyzedState>(drone.CurrentState);
        play.Until(() => drone.CurrentState is GroundDroneDefenderPatrolingState, 12, () => $"he stays in {drone.CurrentState}");
    }

    [Fact]
    public void Whoever_comes_in_finds_him_at_the_far_end()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level3");
        var (drone, door) = (play.Scene.OfType<GroundDroneDefender>().Single(), play.Scene.Require("ShipDoor").Position);
        // Until he has got there.
        play.Wait(30);
        // One sample a second for 40 s, so that a stretch of his round is covered and not just one
        // lucky moment.
        for (var i = 0; i < 40; i++)
        {
            play.Wait(1);
            Assert.True(Vector3.Distance(drone.Object.Position, door) > 15, $"after {i} s he is at {drone.Object.Position:0.0}");
        }
    }
}
