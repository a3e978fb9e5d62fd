/*
 * Moves bullets and glue through the air and does what they do where they hit. Gun.Launch places a
 * pooled shot and calls its Launch; then Frame advances the Flight until it reports a hit, calls
 * Strike of that kind of shot, and returns it to the pool. Strike stuns the target, if there is
 * one, and pops effects that end by themselves.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Flies until it hits, and is gone then.</summary>
public abstract class Shot(Flight flight) : ViewPoolable, IFrame
{
    private const float LongestFlight = 4;

    private float _time;

    public Flight Flight => flight;

    /// <summary>Where it was shot.</summary>
    protected Vector3 From { get; private set; }

    /// <inheritdoc cref="Flight.Begin"/>
    public void Launch(Vector3 velocity, Body? shooter)
    {
        (_time, From) = (0, Object.Position);
        // The object must be in place by now: From is taken from its position and later gives the
        // lightning arc its far end. A reused shot also needs its time set back.
        flight.Begin(Object, velocity, shooter);
    }

    public void Frame(float seconds)
    {
        _time += seconds;
        // A hit counts even in the frame that passes the longest flight, since the time is looked
        // at only without one.
        if (flight.Advance(Object, seconds, out var hit))
        {
            Strike(hit, hit.Object.GetInParents<IStunnable>());
            Push();
        }
        else if (_time > LongestFlight)
        {
            Push();
        }
    }

    /// <param name="target">Who was hit, if it was somebody.</param>
    protected abstract void Strike(in Hit hit, IStunnable? target);
}

/// <summary>Freezes or shocks whom it hits; the player too, if it isn't his own.</summary>
public sealed class Bullet(StunType type) : Shot(new Flight(0.05f, fall: 0))
{
    private const float FreezesPlayer = 5;
    private const float ThingsThaw = 5;

    public bool IsCryoBullet => type == StunType.Freeze;

    public bool IsShockBullet => type == StunType.Shocked;

    protected override void Strike(in Hit hit, IStunnable? target)
    {
        target?.Stun(type);
        if (IsCryoBullet && PlayerControllerNew.Instance is { } player && hit.Body == player.Body)
        {
            player.Freez(FreezesPlayer);
        }
        else if (IsCryoBullet && target is null && hit.Body is { IsKinematic: false } thing)
        {
            // Loose things that can't be stunned only look frozen: their frost fades from 0.9 to 0
            // in five seconds.
            Runtime.Find<Tweener>()?.Value(thing.Object, 0.9f, 0, ThingsThaw, static (o, frost) => o.Look().Frost = frost);
        }

        if (IsShockBullet)
        {
            OwnerPool.Pop<LightningArc>(GunShots.Arc, Object.Position, Quaternion.Identity).Show(From);
        }

        OwnerPool.Pop<Burst>(IsCryoBullet ? GunShots.Ice : GunShots.Sparks, Object.Position, Turn.Between(Vector3.UnitY, hit.Normal));
        Runtime.Find<Speakers>()?.Play(IsCryoBullet ? "KnockGlass" : "KnockMetal", Object.Position, 0.5f);
    }
}

/// <summary>Makes feet slow and a mess.</summary>
public sealed class Glue() : Shot(new Flight(0.05f, fall: 9.81f))
{
    protected override void Strike(in Hit hit, IStunnable? target)
    {
        target?.Stun(StunType.Glued);
        // On somebody it moves along.
        var splat = OwnerPool.Pop<GlueSplat>(
            GunShots.Splat, hit.Point, Turn.Between(Vector3.UnitY, hit.Normal), hit.Body is { IsKinematic: true } body ? body.Object : null);
        splat.Object.LocalScale = Vector3.One;
        Runtime.Find<Speakers>()?.Play("GlueSplat", hit.Point);
    }
}

/// <summary>What glue leaves behind: it dries and is gone.</summary>
public sealed class GlueSplat : ViewPoolable, IFrame
{
    private const float Stays = 7;
    private const float Dries = 1;

    private float _time;

    public override void OnPop()
    {
        base.OnPop();
        // A reused splat still has the time of its last use, which would end it at once.
        _time = 0;
    }

    public void Frame(float seconds)
    {
        // The size starts near 0.3, is full after about 0.08 seconds, stays so until 6, is half at
        // 6.5 and gone at 7.
        _time += seconds;
        // It spreads at once and shrinks in the end.
        var size = MathF.Min(MathF.Min(0.3f + (_time * 9), 1), (Stays - _time) / Dries);
        if (size <= 0)
        {
            Push();
            return;
        }

        Object.LocalScale = new Vector3(size);
    }
}
