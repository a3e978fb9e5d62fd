/*
 * Checks the neighbour's senses, moods and movements, and briefly the policeman's, in a day level
 * that all tests here share through the Town fixture. Because the level is not restarted in
 * between, most tests begin with Stand, which clears his state and puts him and the player in
 * known places. A test then gives one stimulus, lets game time pass and looks at the state he is
 * in. Whatever a test changes beyond that, such as difficulty, patrol mode or placed objects, can
 * reach the tests after it, so several of them put things back at their end.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What he sees, hears and feels, in his own garden.</summary>
public sealed class NeighborTests(NeighborTests.Town town) : IClassFixture<NeighborTests.Town>
{
    /// <summary>
    /// Garden and Elsewhere are about 31 metres apart, so a player at Elsewhere is far outside the
    /// distances at which he is noticed here.
    /// </summary>
    private static readonly Vector3 Garden = new(-5, 0, -37);
    private static readonly Vector3 Elsewhere = new(16, 0, -14);

    private Play Play => town.Play;

    private static Neighbor Him => Neighbor.Current!;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    /// <summary>
    /// The pairs enclose the reach of each level: level 1 ends between 4 and 6 metres, level 2
    /// between 9 and 12, level 3 carries at least 14, and level 0 is ignored even at one metre.
    /// </summary>
    [Theory]
    [InlineData(1, 4, true)]
    [InlineData(1, 6, false)]
    [InlineData(2, 9, true)]
    [InlineData(2, 12, false)]
    [InlineData(3, 14, true)]
    [InlineData(0, 1, false)]
    public void He_comes_for_noises_that_are_loud_enough_for_the_way(int level, float metres, bool comes)
    {
        Stand(Garden, Vector3.UnitX, Elsewhere);
        Him.StartWalkToNoise(Garden + new Vector3(metres, 0, 0), level);
        Play.Wait(0.1f);
        Assert.Equal(comes, Him.CurrentState is WalkToDestinationState);
    }

    [Theory]
    [InlineData("before him", 8, 0, 1, true)]
    [InlineData("too far away", 13, 0, 1, false)]
    [InlineData("behind him", -3, 0, 1, false)]
    [InlineData("beside him", 1, 4, 1, false)]
    [InlineData("behind a wall", 6, 0, 0, false)]
    public void He_sees_what_is_before_him_and_nothing_else(string where, float ahead, float aside, int isOpen, bool sees)
    {
        // Towards the house there is a wall after three metres.
        var way = isOpen == 1 ? Vector3.UnitX : Vector3.UnitZ;
        // For a way along X the cross product gives +Z. "beside him", 1 ahead and 4 aside, thus
        // becomes Garden + (1, 0, 4), about 76 degrees off his line of sight.
        var right = Vector3.Cross(way, Vector3.UnitY);
        Stand(Garden, way, Garden + (way * ahead) + (right * aside));
        Play.Wait(2);
        // The type test binds tighter than ==, so this compares the expected answer with whether
        // he is chasing.
        Assert.True(sees == Him.CurrentState is ChasePlayerState, where);
    }

    [Fact]
    public void Somebody_who_ducks_is_overlooked_for_a_moment()
    {
        Stand(Garden, Vector3.UnitX, Garden + new Vector3(7, 0, 0));
        Him.Forget();
        Player.Movement.Sit();
        // After 1.4 seconds he must not chase yet; after 2.6 in all he must have noticed, and may
        // even have caught the player already.
        Play.Wait(1.4f);
        Assert.IsNotType<NeighborChasePlayerState>(Him.CurrentState);
        Play.Wait(1.2f);
        Player.Movement.Sit();
        Assert.True(Him.CurrentState is ChasePlayerState or CatchPlayerState, $"he is in {Him.CurrentState}");
    }

    [Fact]
    public void What_is_too_far_to_be_sure_of_makes_him_stop_and_come_nearer()
    {
        Stand(Garden, Vector3.UnitX, Garden + new Vector3(12, 0, 0));
        // The only patrol point lies 4 metres ahead, which brings him from 12 to 8 metres from the
        // player if he simply walks on.
        Him.SetPatrolPoints([Play.Scene.Create("Ahead")]);
        Him.GetCurrentPatrolPoint().Position = Garden + new Vector3(4, 0, 0);
        Him.Patrol();
        Play.Until(() => Him.CharacterSkin.IsStatePlaying("Peer", isLoopAllowed: true), 6, () => $"he isn't puzzled, but in {Him.CurrentState}");
        Assert.IsType<NeighborPatrolingState>(Him.CurrentState);
        Play.Until(() => Him.CurrentState is ChasePlayerState, 12, () => "he never finds out");
        // The chase may only start once he is within DistToDetect; the extra 0.1 allows for
        // movement between the change of state and this check.
        Assert.InRange(Vector3.Distance(Him.Object.Position, Player.Object.Position), 0, Him.DistToDetect + 0.1f);
        Play.Do("send Neighbor Patrol1");
    }

    [Fact]
    public void Before_he_grabs_anybody_he_shouts_even_out_of_a_search()
    {
        Stand(Garden, Vector3.UnitX, Elsewhere);
        Him.WalkToDestination(Garden + new Vector3(3, 0, 0));
        Play.Until(() => Him.CurrentState is WalkToDestinationState, 1, () => "he doesn't go");
        Play.Wait(0.5f);
        // This is 1.1 metres before his face while he is searching. He has to go through the chase
        // first, and 0.4 seconds later he must still be in it without having caught anybody.
        Player.Object.Position = Him.Object.Position + (Him.Object.Forward * 1.1f);
        Play.Until(() => Him.CurrentState is ChasePlayerState, 2, () => "he doesn't see the player");
        Play.Wait(0.4f);
        Assert.IsType<NeighborChasePlayerState>(Him.CurrentState);
        Assert.False(Player.IsCaught);
    }

    [Fact]
    public void No_cupboard_is_high_enough_for_his_arms()
    {
        var perch = Play.Scene.Create("Perch");
        // The box is 1.3 high and centred at 0.65, so it stands on the ground with its top at 1.3.
        // The player is put at 1.35, just above it.
        perch.Position = Garden + new Vector3(5, 0.65f, 0);
        perch.Add(new BoxCollider { Size = new Vector3(1.1f, 1.3f, 1.1f) });
        // The obstacle has the size of the collider, so that his path leads around the perch and
        // not through it.
        perch.Add(new NavObstacle { Size = new Vector3(1.1f, 1.3f, 1.1f) });
        Stand(Garden, Vector3.UnitX, perch.Position + new Vector3(0, 0.7f, 0));
        Play.Until(() => Him.CurrentState is CatchPlayerState, 8, () => $"he stands below, {Him.Object.Position - Player.Object.Position:0.0}");
        perch.Destroy();

        // Whoever buys himself free has time to leave, even if he first stands there.
        var began = Play.Runtime.Clock.Game;
        // Time is taken from just before the release. Although the player then stands right before
        // him, the next chase must begin no sooner than StunnedTime + 2 seconds and no later than
        // StunnedTime + 8.
        Him.LetGo(Player);
        Player.Object.Position = Him.Object.Position + Him.Object.Forward;
        Play.Until(() => Him.CurrentState is ChasePlayerState, 15, () => "he has forgiven for good");
        Assert.InRange(Play.Runtime.Clock.Game - began, Him.StunnedTime + 2, Him.StunnedTime + 8);
    }

    [Fact]
    public void Before_he_climbs_stairs_he_sighs_once()
    {
        Stand(new Vector3(1.4f, 0.3f, -21), -Vector3.UnitZ, Elsewhere);
        Him.SetPatrolPoints([Play.Scene.Create("Up")]);
        Him.GetCurrentPatrolPoint().Position = new Vector3(0, 3.6f, -21.5f);
        Him.Patrol();
        var (sighs, wasSighing) = (0, false);
        Play.Until(
            () =>
            {
                var isSighing = Him.CharacterSkin.IsStatePlaying("Listen", isLoopAllowed: true);
                // Counts beginnings and not frames: a run of no, yes, yes, no adds one, because
                // only the step from no to yes counts.
                sighs += isSighing && !wasSighing ? 1 : 0;
                wasSighing = isSighing;
                // The goal is at height 3.6, so above 3.5 he has climbed the stairs.
                return Him.Object.Position.Y > 3.5f;
            },
            25,
            () => $"he doesn't get up, but is at {Him.Object.Position:0.0}");
        Assert.Equal(1, sighs);
    }

    [Fact]
    public void A_door_shut_in_his_face_costs_him_more_than_it_costs_to_shut_it()
    {
        var open = Chase(isShut: false);
        // The open run was measured first and serves as the yardstick, so only the delay that the
        // shut door causes is judged: between 2 and 3.5 seconds.
        Assert.InRange(Chase(isShut: true) - open, 2, 3.5f);

        float Chase(bool isShut)
        {
            var door = Play.Scene.Require("FrontDoor").Require<DoorRegular>();
            Stand(new Vector3(0, 0.3f, -22.5f), Vector3.UnitZ, Elsewhere);
            door.ForceUnlock();
            door.SetInteractingEntity(Him);
            door.Open();
            Play.Wait(0.7f);
            Player.Object.Position = new Vector3(0, 0.05f, -14);
            // The door is still open here, because he has to see the player through it before it
            // can be shut in his face.
            Play.Until(() => Him.CurrentState is ChasePlayerState, 4, () => "he doesn't see the player");
            if (isShut)
            {
                door.Interact();
            }

            // The clock starts after the door was shut or left open, so the time he took to notice
            // the player doesn't count. He begins near -22.5 and is out once he has passed -17.
            var began = Play.Runtime.Clock.Game;
            Play.Until(() => Him.Object.Position.Z > -17, 6, () => $"he doesn't come out, but is at {Him.Object.Position:0.0}");
            return (float)(Play.Runtime.Clock.Game - began);
        }
    }

    [Fact]
    public void Off_his_ground_only_the_hardest_mode_has_him_care()
    {
        var street = new Vector3(0, 0.05f, -5);
        // Distance and place are the same in both rounds, so only the difficulty can make the
        // difference.
        foreach (var mode in (DifficultyMode[])[DifficultyMode.Normal, DifficultyMode.Insane])
        {
            Play.Do($"difficulty {mode}");
            Stand(street, Vector3.UnitX, street + new Vector3(6, 0, 0));
            Play.Wait(1.5f);
            Assert.Equal(mode == DifficultyMode.Insane, Him.CurrentState is ChasePlayerState);
        }

        // The other tests play in the same town, so the difficulty goes back to Normal.
        Play.Do("difficulty Normal");
    }

    [Fact]
    public void At_his_gate_he_glares_for_as_long_as_somebody_stands_there()
    {
        var gate = Play.Scene.Require("GateLeft").Require<DoorBase>();
        gate.ForceUnlockAndOpen();
        // They face each other along Z, 4.2 metres apart, with the gate forced open.
        Stand(new Vector3(0, 0.05f, -12.6f), Vector3.UnitZ, new Vector3(0, 0.05f, -8.4f));
        Him.SetPatrolPoints([Play.Scene.Create("Behind")]);
        // His route leads away from the gate, so staying put must come from the player's presence
        // and not from having nowhere to go.
        Him.GetCurrentPatrolPoint().Position = Garden;
        Him.Object.Rotation = Turn.LookAlong(Vector3.UnitZ);
        Him.SetState(new NeighborIdleWaitingState(Him), EnemyState.Idle);
        Play.Until(() => Him.CharacterSkin.IsStatePlaying("Glare", isLoopAllowed: true), 8, () => $"he ignores the player, in {Him.CurrentState}");
        Play.Wait(4);
        // Four seconds into the glare he may have moved half a metre at most, and must not have
        // grabbed anybody.
        Assert.InRange(Vector3.Distance(Him.Object.Position, new Vector3(0, 0.05f, -12.6f)), 0, 0.5f);
        Assert.False(Player.IsCaught);
        Player.Object.Position = Elsewhere;
        // Once the player is gone he has to set off again, which shows that the glare ends with
        // its cause.
        Play.Until(() => Him.NavAgent.Velocity != Vector3.Zero, 12, () => "he glares at nobody");
    }

    [Fact]
    public void Who_is_told_to_do_nothing_stops_walking()
    {
        Stand(Garden, Vector3.UnitX, Elsewhere);
        Him.WalkToDestination(Garden + new Vector3(9, 0, 0));
        Play.Until(() => Him.NavAgent.Velocity != Vector3.Zero, 5, () => "he doesn't go");
        // He is under way at this moment, so the change of state itself has to stop him. After a
        // tenth of a second to settle, his position must stay exactly the same for a whole second.
        Him.SetState(new NoneState(Him), EnemyState.None);
        Play.Wait(0.1f);
        var place = Him.Object.Position;
        Play.Wait(1);
        Assert.Equal(place, Him.Object.Position);
    }

    [Fact]
    public void Tools_put_him_out_of_action_and_he_forgets_what_he_was_after()
    {
        // Each tool is paired with the state it must lead to: a hit stuns, while frost and shock
        // both paralyse.
        foreach (var (tool, state) in ((StunType, Type)[])
            [(StunType.Hit, typeof(StunnedState)), (StunType.Freeze, typeof(ParalyzedState)), (StunType.Shocked, typeof(ParalyzedState))])
        {
            Stand(Garden, Vector3.UnitX, Garden + new Vector3(7, 0, 0));
            Play.Until(() => Him.CurrentState is ChasePlayerState, 2, () => "he doesn't see the player");
            Him.Stun(tool);
            Play.Wait(0.1f);
            Assert.IsType(state, Him.CurrentState);
            // Nobody is caught by somebody who sees stars.
            Player.Object.Position = Him.Object.Position + new Vector3(0.8f, 0, 0);
            Play.Wait(1);
            Assert.False(Player.IsCaught);
            Player.Object.Position = Elsewhere;
            // He must come round to idling or patrolling. Going back to the chase would mean that
            // he remembered the player.
            Play.Until(() => Him.CurrentState is IdleWaitingState or PatrolingState, 12, () => $"he is still in {Him.CurrentState}");
        }
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(8, true)]
    public void Only_a_hard_throw_knocks_him_out(float speed, bool counts)
    {
        Stand(Garden, -Vector3.UnitX, Elsewhere);
        Play.Wait(1);
        // The can starts one metre behind his back, at height 1.2, because he faces the other way.
        // Its velocity along -X then carries it towards him, and the two speeds lie on either side
        // of what knocks him out.
        var thing = Play.Scene.PlaceItem("Can", Him.Object.Position + new Vector3(1, 1.2f, 0), 0).Object;
        thing.Require<Body>().Velocity = new Vector3(-speed, 0.5f, 0);
        Play.Wait(0.4f);
        Assert.Equal(counts, Him.CurrentState is StunnedState);
        thing.Destroy();
    }

    [Fact]
    public void By_day_the_policeman_forgives_a_blow()
    {
        var he = Policeman.Current!;
        he.Stun(StunType.Hit);
        Play.Until(() => he.CurrentState is StunnedState, 1, () => "he doesn't feel it");
        Play.Until(() => he.CurrentState is not StunnedState, 10, () => "he still sees stars");
        // Being hit must not turn him against the player, so he has to come out of it idle.
        Assert.IsType<PolicemanIdleWaitingState>(he.CurrentState);
    }

    [Fact]
    public void Routes_go_on_where_they_end_and_belong_to_him_alone()
    {
        SceneObject[] route = [Play.Scene.Create("A"), Play.Scene.Create("B"), Play.Scene.Create("C")];
        var before = (Him.GetPatrolPoints(), Him.PatrolMode);
        // He stands at A to begin with, so the first step gives B. Back and forth then runs B, C,
        // B, A, B, C, turning at the ends without naming them twice, while a loop goes from C
        // straight to A.
        Assert.Equal("BCBABC", Walk(PatrolMode.PingPong, 6));
        Assert.Equal("BCABCA", Walk(PatrolMode.Loop, 6));
        // Turning back must not reverse the caller's array, which still has to read A, B, C after
        // both walks.
        Assert.Equal("ABC", string.Concat(route.Select(point => point.Name)));
        // The route and mode saved above return, since he is shared with the other tests.
        Him.SetPatrolPoints(before.Item1);
        Him.PatrolMode = before.PatrolMode;

        string Walk(PatrolMode mode, int stops)
        {
            Him.PatrolMode = mode;
            Him.SetPatrolPoints(route);
            return string.Concat(Enumerable.Range(0, stops).Select(_ => Him.GetNextPatrolPoint().Name));
        }
    }

    /// <summary>Puts him and the player in their places, with nothing on his mind.</summary>
    private void Stand(Vector3 where, Vector3 facing, Vector3 player)
    {
        Player.StopAllEffects();
        // He ignores the player while both are being moved, otherwise he could start a chase from
        // a half-finished arrangement. It is lifted last, after the facing is set and his memory
        // cleared.
        Him.IsIgnorePlayer = true;
        Him.SetState(new NoneState(Him), EnemyState.None);
        Play.Wait(0.1f);
        Him.Halt();
        Him.SetPosition(where);
        Player.Object.Position = player;
        // Until the zones know where the player is.
        Play.Wait(1);
        // Set after the waiting, so that he looks this way when the test itself begins.
        Him.Object.Rotation = Turn.LookAlong(facing);
        Him.Forget();
        Him.IsIgnorePlayer = false;
    }

    public sealed class Town : IDisposable
    {
        /// <summary>
        /// The property initialiser below runs before this body, so Play already exists when the
        /// level is started.
        /// </summary>
        public Town() => Play.Do("start Level1Day");

        public Play Play { get; } = new(new PlayOptions());

        public void Dispose() => Play.Dispose();
    }
}
