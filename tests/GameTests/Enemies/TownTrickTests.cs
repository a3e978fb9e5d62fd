using System.Numerics;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What the player's tricks do to the people of the town, and what the town makes of it.</summary>
public sealed class TownTrickTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public TownTrickTests() => _play.Do("start Level1Day mode=Ghost");

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_trap_takes_the_enemy_and_not_the_player_beside_him_even_right_after_a_blow()
    {
        _play.Do("appear Patrol6");
        _play.Do("lay ElectroTrap 1.4 trap");
        var (player, neighbour) = (PlayerControllerNew.Instance!, Neighbor.Current!);
        var trap = _play.Scene.OfType<Trap>().Single(t => t.Uid == "trap");
        trap.StopThisTrap();
        neighbour.SetPosition(trap.Object.Position + (player.Object.Forward * 0.9f));
        neighbour.Stun(StunType.Hit);
        trap.StartThisTrap();
        _play.Do("await Neighbor Paralyzed 1");
        Assert.False(trap.IsCharged);
        Assert.False(player.Frozen);
    }

    [Fact]
    public void The_shopkeeper_comes_back_from_wherever_he_was_hurled()
    {
        var keeper = _play.Scene.OfType<MrCao>().Single().Object;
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
                neighbour.WalkToDestination(new Vector3(10.75f, 0.3f, -28.2f));
                return neighbour.Object.Position.Z < -27.4f;
            },
            20,
            () => $"he is at {neighbour.Object.Position:0.0}, the gate {(gate.IsOpened ? "open" : "shut")}");
        _play.Until(() => !gate.IsOpened, 20, () => "it stays open");
    }
}
