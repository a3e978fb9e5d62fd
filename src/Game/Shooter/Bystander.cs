/*
 * Lets somebody react to the player's water balloons. OnMissile makes him wet and wary, reports
 * his name, and either starts BeAngry, which may end in a throw back, or provokes a BaseAI if
 * there is no Npc. Each attack of the player calls Watch, which starts Duck if he is wary and the
 * player is looking at him. BeAngry and Duck share _deed, so that just one of them runs at a time,
 * and a new hit stops whichever it is. The times are kept as points on the game clock and compared
 * with now.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Enemies;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>
/// Somebody at whom water balloons are thrown. He gets wet, is angry about it and throws one back; and who has been hit once
/// ducks when he sees the next one coming.
/// </summary>
/// <param name="pool">Where the balloons are that he throws back.</param>
/// <param name="tell">Wants to know his name whenever he is hit.</param>
public sealed class Bystander(PlayerBoss player, ViewPool pool, Action<string> tell) : Component, IMissileTarget, IFrame
{
    // Who stands so close to where a throw is aimed feels meant.
    private const float FeelsMeant = 1.3f;

    // Faster balloons than this come as a surprise.
    private const float ReactionSeconds = 0.22f;
    private const float DuckSeconds = 1.3f;
    private const float DuckPause = 5;
    private const float WarySeconds = 25;

    private const float DrenchedSeconds = 2.2f;
    private const float WetSeconds = 7;
    private const float ThrowsAt = 0.55f;
    private const float ThrowRange = 15;
    private const float ThrowSpeed = 13;
    private const float TurnSpeed = 260;

    private static readonly ParticleStyle Drips = new()
    {
        Shape = ParticleShape.Drop, Rate = 34, Loops = true, Life = new(0.35f, 0.6f), Speed = new(0.05f, 0.3f), Spread = 120, Room = new(0.6f, 1.3f, 0.6f),
        Size = new(0.07f, 0.03f), Start = Color.Hex("#bff0fb"), End = Color.Hex("#8fe0f5").WithAlpha(0.5f), Pull = new(0, -6, 0),
    };

    /// <summary>
    /// Null for somebody without an Npc; he gets wet and is provoked, but never turns, ducks or
    /// throws from here.
    /// </summary>
    private Npc? _npc;
    private CapsuleCollider _body = null!;
    private Particles _drips = null!;
    private Routine? _deed;
    private double _wetUntil;
    private double _waryUntil;
    private double _ducksAgain;
    /// <summary>
    /// Flips each time a drenching is sat out, so he throws after the first, not after the second,
    /// and so on.
    /// </summary>
    private bool _throwsBack;

    /// <summary>A balloon has burst on him.</summary>
    public event Action? MissileHit;

    public void OnMissile(Missile missile, in Hit hit)
    {
        // Balloons of other throwers, such as the ones bystanders throw back, have no effect on
        // him.
        if (missile.Thrower != player.Object)
        {
            return;
        }

        var now = Runtime.Clock.Game;
        (_wetUntil, _waryUntil) = (now + WetSeconds, now + WarySeconds);
        _drips.Play();
        tell(Object.Name);
        MissileHit?.Invoke();
        // A duck may be cut off here with the capsule still low. Stand raises it at once, before
        // the next reaction begins.
        _deed?.Stop();
        Stand();
        if (_npc is null)
        {
            Object.Get<BaseAI>()?.Provoke(player.Object);
            return;
        }

        _npc.MakeAngry();
        _deed = Run(BeAngry);
    }

    public void Frame(float seconds)
    {
        var now = Runtime.Clock.Game;
        if (_drips.IsPlaying && now > _wetUntil)
        {
            _drips.Stop();
        }

        if (_npc is not null && now < _waryUntil)
        {
            Object.TurnTowards(player.Object.Position, TurnSpeed * seconds);
        }
    }

    protected override void OnCreate()
    {
        _npc = Object.Get<Npc>();
        _body = Object.Require<CapsuleCollider>();
        var middle = Object.CreateChild("Drips");
        middle.LocalPosition = new Vector3(0, 1.1f, 0);
        _drips = middle.Add(new Particles(Drips) { PlayOnEnable = false });
        // Undone in OnDestroy; otherwise the player would go on calling somebody who is gone.
        player.Attacked += Watch;
    }

    protected override void OnStart() => _npc?.Skin.LookAt(player.Rider.Seat);

    protected override void OnDestroy() => player.Attacked -= Watch;

    private async Task BeAngry(CancellationToken stop)
    {
        var skin = _npc!.Skin;
        skin.Play("Drenched", 0.08f);
        await Runtime.Waits.Seconds(DrenchedSeconds, stop);
        // One in two is enough for anybody.
        _throwsBack = !_throwsBack;
        // The flag has already been flipped, so being too far away uses up his turn as well.
        if (_throwsBack && Vector3.Distance(Object.Position, player.Object.Position) < ThrowRange)
        {
            skin.Play("ThrowThing", 0.1f);
            await Runtime.Waits.Seconds(ThrowsAt, stop);
            ThrowBack();
            // Waits for the rest of the 1.2 seconds of the throw: 0.55 have passed before the
            // balloon leaves, 0.65 remain.
            await Runtime.Waits.Seconds(1.2f - ThrowsAt, stop);
        }

        skin.Play("Angry", 0.2f);
    }

    private void ThrowBack()
    {
        var from = Object.ToWorldPoint(new Vector3(-0.35f, 1.75f, 0.4f));
        var to = player.EnemyThrowPoint;
        // The lead is the pace times the flight time. From 13 away the balloon takes one second,
        // so with a pace of 4 he aims 4 ahead.
        var ahead = player.Object.Forward * (player.Pace * Vector3.Distance(from, to) / ThrowSpeed);
        pool.Pop<Missile>(Missile.Kinds[1], from, Quaternion.Identity).Throw(Object, Missile.Aim(from, to + ahead, ThrowSpeed), damage: 0, Object.Get<Body>());
        Runtime.Find<Speakers>()?.Play("ThrowOut", from);
    }

    private void Watch()
    {
        var now = Runtime.Clock.Game;
        // The pattern also turns away a missing Npc. The others who stay put are those who aren't
        // wary, have ducked within the last 5 seconds or are still busy with a deed.
        if (_npc is not { IsHelpless: false } || now > _waryUntil || now < _ducksAgain || _deed is { IsDone: false })
        {
            return;
        }

        // How far the line of sight passes him by.
        var eyes = player.Rider.Eyes;
        var way = _body.WorldCenter - eyes.Position;
        var along = Vector3.Dot(way, eyes.Forward);
        // Along is how far ahead of the eyes he is, and negative behind them. What remains of the
        // way without it is his distance from the line of sight: 10 ahead and 1 aside is below 1.3
        // and he ducks, 2 aside and he doesn't.
        if (along > 0 && (way - (eyes.Forward * along)).Length() < FeelsMeant)
        {
            _ducksAgain = now + DuckPause;
            _deed = Run(Duck);
        }
    }

    /// <summary>
    /// Ducks after a short reaction, with the capsule lowered along with the animation so that a
    /// balloon can pass over him. It stays low for 0.72 of the 1.3 seconds, about 0.94, and is
    /// raised again while he gets up.
    /// </summary>
    private async Task Duck(CancellationToken stop)
    {
        await Runtime.Waits.Seconds(ReactionSeconds, stop);
        _npc!.Skin.Play("Duck", 0.06f);
        (_body.Height, _body.Center) = (1.0f, new Vector3(0, 0.5f, 0));
        // A stopped wait throws, and only the finally then brings the capsule back to full height.
        try
        {
            await Runtime.Waits.Seconds(DuckSeconds * 0.72f, stop);
        }
        finally
        {
            Stand();
        }

        await Runtime.Waits.Seconds(DuckSeconds * 0.28f, stop);
        _npc.MakeIdle();
    }

    /// <summary>
    /// The centre is about half the height, here as in Duck, so the capsule keeps its foot on the
    /// ground.
    /// </summary>
    private void Stand() => (_body.Height, _body.Center) = (1.85f, new Vector3(0, 0.93f, 0));
}
