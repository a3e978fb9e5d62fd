/*
 * Tests in Level2 that the neighbour can get about his basement and that cabins shelter the player
 * under the right conditions. Each case makes its own Play, gets past the opening and puts the
 * neighbour into NoneState while he ignores the player, so that he starts from a known place. The
 * first theory then sends him to a goal and waits for him to arrive. The second walks the player
 * into a cabin, seen or unseen, and watches what the neighbour does.
 */
using System.Numerics;
using Engine;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Enemies;

/// <summary>Nothing in his own basement keeps the neighbour from anybody.</summary>
public sealed class BasementHuntTests
{
    /// <summary>
    /// Each row gives a start and a goal. The second is the first turned round, because a way down
    /// is no proof of the way up.
    /// </summary>
    [Theory]
    [InlineData("down by the lift", 12, -2.4f, 17, 13, -7, 3)]
    [InlineData("up again", 13, -7, 3, 12, -2.4f, 17)]
    [InlineData("into the water", 4, 0, 9.5f, 0, -0.4f, 15)]
    public void He_gets(string where, float fromX, float fromY, float fromZ, float toX, float toY, float toZ)
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level2");
        play.Do("unlock");
        play.Do("wait 2");
        play.Do("click Skip");
        play.Do("wait 1");
        var (him, goal) = (Neighbor.Current!, new Vector3(toX, toY, toZ));
        // Otherwise a glimpse of the player could draw him off the way that is tested.
        him.IsIgnorePlayer = true;
        him.SetActiveAi(true);
        play.Wait(0.5f);
        him.SetPosition(new Vector3(fromX, fromY, fromZ));
        him.SetState(new NoneState(him), EnemyState.None);
        play.Wait(0.2f);
        him.WalkToDestination(goal);
        // The height counts too: the floors by the lift lie 4.6 apart, so being right above or
        // below the goal isn't enough.
        play.Until(
            () => Vector3.Distance(him.Object.Position, goal) < 2.2f,
            30,
            () => $"he doesn't get {where}, but is at {him.Object.Position:0.0} in {him.CurrentState}");
    }

    /// <summary>He has manners at first. Who slips into a cabin unseen is safe in every mode.</summary>
    [Theory]
    [InlineData("Normal", true, false, 0.5f)]
    [InlineData("Hard", true, true, 0.5f)]
    [InlineData("Hard", true, true, 0)]
    [InlineData("Hard", false, false, 0.5f)]
    [InlineData("Hard", true, true, 0.5f, "SewersHaven")] // from the water
    public void Cabins_hide_whom_he_didn_t_see_going_in(string mode, bool isSeen, bool isCaught, float secondsFarther, string place = "DenHaven")
    {
        using var play = new Play(new PlayOptions());
        play.Do($"start Level2 mode={mode}");
        play.Do("unlock");
        play.Do("wait 2");
        play.Do("click Skip");
        play.Do("wait 1");
        // The probes are switched off so that the outcome depends on the neighbour alone.
        foreach (var probe in play.Scene.OfType<ProbeAI>())
        {
            probe.Object.Active = false;
        }

        var (him, player, cabin) = (Neighbor.Current!, PlayerControllerNew.Instance!, play.Scene.Require(place).Require<Cabin>());
        // Points from the cabin out through its front, with length 1. The neighbour is put 3.5
        // along it and the player 0.4, so the player stands between him and the cabin.
        var away = Vector3.Normalize(cabin.Front - cabin.Object.Position);
        him.IsIgnorePlayer = true;
        him.SetActiveAi(true);
        play.Wait(0.5f);
        him.SetPosition((cabin.Front + (away * 3.5f)) with { Y = 0 });
        him.SetState(new NoneState(him), EnemyState.None);
        player.Object.Position = cabin.Front + (away * 0.4f);
        player.Object.Rotation = Turn.LookAlong(-away);
        play.Wait(0.5f);
        // Clears what he may have noticed while both were being placed; then he is turned towards
        // the cabin or away from it.
        him.Forget();
        him.Object.Rotation = Turn.LookAlong(isSeen ? -away : away);
        him.IsIgnorePlayer = !isSeen;
        if (isSeen)
        {
            // He has to be chasing before the player moves, or a row meant as seen could turn out
            // as unseen.
            play.Until(() => him.CurrentState is ChasePlayerState, 3, () => "he doesn't see the player");
        }

        play.Hands.Walk(true);
        play.Until(() => player.isPlayerInSafeZone, 2, () => "the player doesn't get in");
        // With 0 the player stops as soon as he counts as inside, with 0.5 he walks on deeper into
        // the cabin.
        play.Wait(secondsFarther);
        play.Hands.Rest();
        // In the unseen case he may notice the player from here on, when the player is already
        // inside.
        him.IsIgnorePlayer = false;
        var wasBefore = false;
        // Goes frame by frame for up to 20 seconds, because his stay at the front may be short and
        // has to be recorded when it happens. The height is left out of that distance.
        for (var time = 0f; time < 20 && him.CurrentState is not CatchPlayerState; time += play.FrameSeconds)
        {
            play.Frame();
            wasBefore |= him.CurrentState is NeighborCabinState && ((him.Object.Position - cabin.Front) with { Y = 0 }).Length() < 0.5f;
        }

        // Whoever was seen must bring him to the front, and nobody else may. Whether he then
        // catches is a separate matter: in Normal he comes and leaves it at that, in Hard he
        // catches.
        Assert.True((isSeen, isCaught) == (wasBefore, him.CurrentState is CatchPlayerState), $"he is at {him.Object.Position:0.00} in {him.CurrentState}; its front is {cabin.Front:0.00}, it is at {cabin.Object.Position:0.00}");
        // He must not be left standing at the cabin when the time is up.
        Assert.IsNotType<NeighborCabinState>(him.CurrentState);
    }
}
