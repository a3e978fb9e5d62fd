/*
 * Checks how traps, frost, throws and a gravity gun work on the people and devices of the town,
 * and when the player is told of it by a text window. Every test case starts its own day level and
 * drives it partly through text commands and partly through the objects themselves. IsTold reads
 * the window state and Get fetches services from the scene's context.
 */
using System.Numerics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Levels.Missions.Rink;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using GoldenApples.World;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What the player's tricks do to the people of the town, and what the town makes of it.</summary>
public sealed class TownTrickTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public TownTrickTests() => _play.Do("start Level1Day mode=Ghost");

    private bool IsTold => Get<IWindowHandler>().IsOpen(WindowType.PopupText);

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_trap_takes_the_enemy_and_not_the_player_beside_him_even_right_after_a_blow()
    {
        _play.Do("appear Patrol6");
        _play.Do("lay ElectroTrap 1.4 trap");
        var (player, neighbour) = (PlayerControllerNew.Instance!, Neighbor.Current!);
        var trap = _play.Scene.OfType<Trap>().Single(t => t.Uid == "trap");
        // The trap is off while he is set down 0.9 metres from it and struck, so it can't go off
        // too early. Switched on again, it meets somebody who is already stunned and must still
        // paralyse him.
        trap.StopThisTrap();
        neighbour.SetPosition(trap.Object.Position + (player.Object.Forward * 0.9f));
        neighbour.Stun(StunType.Hit);
        trap.StartThisTrap();
        _play.Do("await Neighbor Paralyzed 1");
        // A spent charge shows that this trap did it, and the player beside it must not be frozen
        // too.
        Assert.False(trap.IsCharged);
        Assert.False(player.Frozen);
    }

    [Theory]
    [InlineData("Patrol6", true)]
    [InlineData("PlayerNightStart", false)]
    public void Only_who_is_near_is_told_that_somebody_is_out_of_action(string place, bool isTold)
    {
        _play.Do($"appear {place}");
        _play.Do("send Neighbor Patrol7");
        // Both a person and a camera are put out of action, so neither may bring up the text when
        // the player is far away.
        Neighbor.Current!.ParalyzedFromTrap(ParalyzedType.Freezed);
        _play.Scene.Require("SecurityCamera2").Require<SecurityCameraController>().Stun(StunType.Freeze);
        _play.Wait(0.5f);
        Assert.Equal(isTold, IsTold);
    }

    [Fact]
    public void Nobody_is_praised_for_a_throw_when_he_slips()
    {
        // Leaves the day level that the constructor started for a mission, in which the skater
        // scene can be shown.
        _play.Do("start Mission_1_5 game=missions");
        _play.Do("click Skip");
        _play.Do("wait quest Mission_1_5Nippers");
        _play.Do("appear Patrol6");
        _play.Scene.Run(stop => Get<QuestInfrastructure>().Show(RinkCinematics.Skater, stop));
        _play.Do("await Neighbor Stunned");
        _play.Wait(0.5f);
        // He is stunned here without any throw by the player, so no text window may open.
        Assert.False(IsTold);
    }

    [Fact]
    public void A_camera_that_is_switched_off_while_it_is_out_of_order_stays_off()
    {
        var (camera, howls) = (_play.Scene.Require("SecurityCamera2").Require<SecurityCameraController>(), 0);
        // Listening starts before the camera is touched, so no howl can be missed.
        camera.ActiveCamera += () => howls++;
        camera.StunCamera(1, StunType.Hit);
        camera.DisableCamera();
        // The stun lasts one second, so after two it is over. Its end must not switch the camera
        // on again, which the four seconds in the camera's zone would reveal.
        _play.Wait(2);
        _play.Do("appear SecurityCamera2Zone");
        _play.Wait(4);
        Assert.Equal(0, howls);
    }

    [Fact]
    public void The_shopkeeper_comes_back_from_wherever_he_was_hurled()
    {
        var keeper = _play.Scene.OfType<MrCao>().Single().Object;
        // Vector3 is a value, so this keeps the old place while he is flying about.
        var stall = keeper.Position;
        _play.Do("appear MrCao ahead=3");
        _play.Do("look MrCao");
        _play.Do("carry GravityGun");
        _play.Wait(1);
        var gun = PlayerControllerNew.Instance!.InteractSystem.ItemInHands!.Require<GravityGun>();
        gun.Grab(keeper);
        _play.Do("look Patrol6");
        gun.Throw(1);
        _play.Wait(2);
        // He must really have been thrown away from his stall, otherwise finding him there later
        // would prove nothing.
        Assert.True(Vector3.Distance(stall, keeper.Position) > 2);
        _play.Until(() => Vector3.Distance(stall, keeper.Position) < 0.1f, 25, () => $"he is at {keeper.Position:0.0}");
    }

    [Fact]
    public void The_neighbour_opens_his_garage()
    {
        var (neighbour, gate) = (Neighbor.Current!, _play.Scene.OfType<DoorGate>().Single());
        neighbour.SetPosition(new Vector3(10.75f, 0, -22));
        _play.Until(
            () =>
            {
                // The order is given again at every check, so he keeps heading through the garage
                // even if something ends his walk on the way. The goal lies beyond the -27.4 at
                // which he counts as inside.
                neighbour.WalkToDestination(new Vector3(10.75f, 0.3f, -28.2f));
                return neighbour.Object.Position.Z < -27.4f;
            },
            20,
            () => $"he is at {neighbour.Object.Position:0.0}, the gate {(gate.IsOpened ? "open" : "shut")}");
        // Nobody tells the gate to close, so it has to shut by itself within 20 seconds.
        _play.Until(() => !gate.IsOpened, 20, () => "it stays open");
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
