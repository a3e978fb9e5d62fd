/*
 * Checks the probes, turret, electric field and fog of the basement: how long each holds back
 * before it acts, and how it can be put out of action. All tests share one level through the
 * Basement fixture, so they send the player to Away at their end. Stand moves the player and gives
 * the game a moment to notice. Where warnings matter, an Alarms listener counts the calls on the
 * AlertEvent while the test lets time pass.
 */
using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What guards the basement warns first, and can be dealt with.</summary>
public sealed class SentryTests(SentryTests.Basement basement) : IClassFixture<SentryTests.Basement>
{
    private static readonly Vector3 Away = new(-10, 0.05f, -6);

    private Play Play => basement.Play;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    [Fact]
    public void A_probe_wonders_before_it_calls_out_and_a_hit_brings_it_down()
    {
        var probe = Part<ProbeAI>();
        var alarms = new Alarms();
        Services.Resolve<AlertEvent>().Listen(alarms);
        // Two seconds in view bring no alarm. After a short absence two more do not either, though
        // they would make four in all, so the time in view starts anew. Only when the second stay
        // nears five seconds must it call.
        StandBefore(probe, 4);
        Play.Wait(2);
        Assert.Equal(0, alarms.Count);
        // Out of its sight it forgets.
        Stand(Away);
        Play.Wait(0.3f);
        StandBefore(probe, 4);
        Play.Wait(2);
        Assert.Equal(0, alarms.Count);
        Play.Wait(2.8f);
        Assert.InRange(alarms.Count, 1, 2);

        probe.Stun(StunType.Hit);
        // The count is cleared after the hit. The player stays where he was, so silence for four
        // seconds comes from the hit and not from his absence.
        alarms.Count = 0;
        Play.Wait(4);
        Assert.Equal(0, alarms.Count);
        Assert.InRange(probe.Object.Position.Y, 0, 0.5f);
        Stand(Away);
        Play.Until(() => probe.Object.Position.Y > 1.5f, 10, () => "it doesn't get up again");
    }

    [Fact]
    public void A_turret_leaves_time_to_step_behind_something_and_sleeps_when_it_is_told_to()
    {
        var (turret, button) = (Part<Turret>(), Part<TurrelBtn>());
        var (open, behindIce) = (new Vector3(17, 0.05f, -8.5f), new Vector3(15.3f, 0.05f, -6));
        Stand(open);
        // Proves first that the turret does shoot at this spot, otherwise the later checks for not
        // being frozen would mean nothing.
        Play.Until(() => Player.Frozen, 3, () => "it doesn't shoot");
        Player.StopAllEffects();
        Stand(Away);
        Play.Wait(3);

        // Each round shows the player for about 0.7 seconds and hides him for 1.5. Four rounds add
        // up to nearly three seconds in the open, so short glimpses must not be summed up into a
        // shot.
        for (var i = 0; i < 4; i++)
        {
            Stand(open);
            Play.Wait(0.6f);
            Stand(behindIce);
            Play.Wait(1.5f);
            Assert.False(Player.Frozen);
        }

        // Who has come past it is at the green lock.
        Stand(new Vector3(17.5f, 0.05f, -0.7f));
        Play.Wait(4);
        Assert.False(Player.Frozen);

        button.Interact();
        Play.Wait(1);
        Assert.False(turret.IsWork);
        Stand(open);
        Play.Wait(4);
        Assert.False(Player.Frozen);
        // A second press switches it on again, which the last check confirms and which leaves the
        // turret working for the other tests.
        button.Interact();
        Stand(Away);
        Play.Wait(1);
        Assert.True(turret.IsWork);
    }

    [Fact]
    public void A_field_rests_after_a_shock_and_rests_longer_after_another_one()
    {
        var field = Part<ElectricField>();
        field.TurnOffFieldForTime(15);
        Play.Wait(10);
        // The second rest is asked for at 10 seconds, while the first would end at 15. At 20 the
        // field is still off and at 26 it is on, so the second rest of 15 counts from its own
        // start and ends near 25.
        field.TurnOffFieldForTime(15);
        Play.Wait(10);
        Assert.False(field.IsLive);
        Play.Wait(6);
        Assert.True(field.IsLive);

        // Whoever touches it lands on the side that he came from.
        var zone = Play.Scene.Require("FieldZone");
        Stand((zone.Position + (zone.Forward * 0.4f)) with { Y = 0.05f });
        Play.Wait(0.3f);
        Assert.True(Player.Frozen);
        // The dot product is the signed distance from the zone along its forward direction. The
        // player touched it at +0.4, so he must land between 1.5 and 3 on the positive side; a
        // negative value would mean he was thrown through.
        Assert.InRange(Vector3.Dot(Player.Object.Position - zone.Position, zone.Forward), 1.5f, 3);
        Player.StopAllEffects();
        Stand(Away);
    }

    [Fact]
    public void Something_in_the_sewers_calls_out_when_it_is_pestered()
    {
        var fog = Part<BasementFog>();
        var alarms = new Alarms();
        Services.Resolve<AlertEvent>().Listen(alarms);
        Stand(fog.Object.Position with { Y = 0.05f } + new Vector3(1.2f, 0, 0));
        // The call has to fall between about 7 and 8 seconds of standing beside it.
        Play.Wait(7);
        Assert.Equal(0, alarms.Count);
        Play.Wait(1);
        Assert.NotEqual(0, alarms.Count);
        Play.Wait(1);
        alarms.Count = 0;
        // Eleven seconds are longer than it took to call before, so the silence is due to the
        // freezing.
        fog.Stun(StunType.Freeze);
        Play.Wait(11);
        Assert.Equal(0, alarms.Count);
        Stand(Away);
    }

    [Fact]
    public void A_small_one_comes_to_look_never_tells_and_flees_from_who_comes_close()
    {
        var probe = Part<AlienProbe>();
        var alarms = new Alarms();
        Services.Resolve<AlertEvent>().Listen(alarms);
        var start = new Vector3(-8, 2.05f, -9.5f);
        probe.Object.Position = start;
        Stand(new Vector3(-6, 0.05f, -13));
        Play.Wait(10);
        // Where it has come to look; it must have moved at least half a metre but not have strayed
        // over 4.
        var met = probe.Object.Position;
        Assert.InRange(Vector3.Distance(met, start), 0.5f, 4);
        // The player now stands right below it, and within two seconds it must have got more than
        // 2 metres away.
        Stand(met with { Y = 0.05f });
        Play.Wait(2);
        Assert.True(Vector3.Distance(met, probe.Object.Position) > 2);
        Assert.Equal(0, alarms.Count);
        Stand(Away);
    }

    private Context Services => Play.Scene.OfType<SceneServices>().Single().Context;

    private T Part<T>()
        where T : Component => Play.Scene.OfType<T>().Single();

    private void Stand(Vector3 place)
    {
        Player.Object.Position = place;
        Play.Wait(0.1f);
    }

    /// <summary>In the gallery, and it looks there.</summary>
    private void StandBefore(ProbeAI probe, float metres)
    {
        // Height is dropped before normalising, so the probe looks level and the metres are
        // measured along the ground.
        var way = Vector3.Normalize((new Vector3(6, 0, -16) - probe.Object.Position) with { Y = 0 });
        probe.Object.Rotation = Turn.LookAlong(way);
        Stand((probe.Object.Position + (way * metres)) with { Y = 0.05f });
    }

    private sealed class Alarms : AlertEvent.ISubscribed
    {
        public int Count { get; set; }

        /// <summary>
        /// Only events whose second value is true are counted; the rest pass unnoticed.
        /// </summary>
        public void OnEvent(Vector3 value1, bool value2) => Count += value2 ? 1 : 0;
    }

    public sealed class Basement : IDisposable
    {
        public Basement()
        {
            Play.Do("start Level2 mode=Normal");
            // He comes when they call, and would end the tests.
            Neighbor.Current!.IsIgnorePlayer = true;
        }

        public Play Play { get; } = new(new PlayOptions());

        public void Dispose() => Play.Dispose();
    }
}
