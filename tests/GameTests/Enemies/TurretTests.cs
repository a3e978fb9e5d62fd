/*
 * Lets the turret of Level2 aim at the player, stops it by a freeze or by switching it off, and
 * then checks for two seconds of game time that no shot is on.
 */
using System.Numerics;
using Engine.Rendering;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Enemies;

public sealed class TurretTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Frozen_or_switched_off_while_it_aims_it_doesn_t_shoot(bool isFrozen)
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level2");
        play.Do("click Skip");
        var (turret, player) = (play.Scene.OfType<Turret>().Single(), PlayerControllerNew.Instance!);
        player.Object.Position = new Vector3(17, 0.05f, -8.5f);
        // An enabled beam is the sign that it aims; stopping it earlier would prove nothing.
        play.Until(() => turret.Object.GetAllBelow<Beam>().Single().Enabled, 5, () => "it doesn't aim");
        play.Wait(0.75f);
        if (isFrozen)
        {
            turret.Stun(StunType.Freeze);
        }
        else
        {
            turret.SetState(false);
        }

        for (var time = 0f; time < 2; time += play.FrameSeconds)
        {
            // Checked after each frame, since a single look at the end would miss a shot that is
            // already over.
            play.Frame();
            Assert.DoesNotContain(play.Scene.OfType<Shot>(), static shot => shot.IsOn);
        }
    }
}
