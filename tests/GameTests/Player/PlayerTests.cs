using System.Numerics;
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

    private void Do(string step)
    {
        var line = new Line(1, step);
        _steps.Find(line).Do(_play, line);
    }
}
