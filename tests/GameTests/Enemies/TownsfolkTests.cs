/*
 * Puts named townspeople of a running level through stuns, talk, throws and hits, and checks the
 * Mood that each step leaves behind. xUnit makes a new instance for each test, so the constructor
 * starts Level1Day in a Play of its own and Dispose ends it. Waits let the game run on between a
 * cause and its check.
 */
using System.Numerics;
using Engine.Physics;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What the people of the town make of it.</summary>
public sealed class TownsfolkTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public TownsfolkTests() => _play.Do("start Level1Day");

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Whoever_is_stiff_cheers_up_only_when_somebody_talks_to_him()
    {
        var mery = Find("Mery");
        foreach (var harm in (StunType[])[StunType.Freeze, StunType.Shocked])
        {
            mery.Stun(harm);
            // Cheering alone must not end the stun: the mood stays Frozen or Shocked until
            // Interact.
            mery.TryMakeHappy();
            Assert.Equal(harm == StunType.Freeze ? Mood.Frozen : Mood.Shocked, mery.Mood);
            mery.Interact();
            Assert.Equal(Mood.Happy, mery.Mood);
            mery.TryMakeSad();
            Assert.Equal(Mood.Sad, mery.Mood);
        }

        mery.Stun(StunType.Freeze);
        var can = _play.Scene.PlaceItem("Can", mery.Object.Position + new Vector3(0, 1.2f, 1), 0).Object;
        // One unit away and at six a second, the can arrives after about 0.17 s, well within the
        // wait of 0.4 s.
        can.Require<Body>().Velocity = new Vector3(0, 0.5f, -6);
        _play.Wait(0.4f);
        Assert.Equal(Mood.Angry, mery.Mood);
        _play.Wait(6);
        Assert.Equal(Mood.Idle, mery.Mood);
    }

    [Fact]
    public void Nothing_that_hits_somebody_in_flight_keeps_him_from_landing()
    {
        var piter = Find("Piter");
        var flight = piter.Object.Require<GoldenApples.Enemies.Flight>();
        flight.Grab();
        piter.Stun(StunType.Freeze);
        Assert.True(piter.IsGrabbed);
        flight.Throw();
        flight.Rigidbody.Velocity = new Vector3(0, 4, 0);
        _play.Wait(0.3f);
        // He is still in the air here, so the hit must leave him Thrown until he lands.
        piter.Stun(StunType.Hit);
        Assert.Equal(Mood.Thrown, piter.Mood);
        _play.Wait(5);
        Assert.Equal((Mood.Idle, false, true), (piter.Mood, flight.IsFlying, flight.Rigidbody.IsKinematic));
    }

    private Npc Find(string name) => _play.Scene.Find(name)!.Require<Npc>();
}
