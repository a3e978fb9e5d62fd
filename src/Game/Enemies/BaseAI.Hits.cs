using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>What tools, traps and flying things do to an enemy.</summary>
public abstract partial class BaseAI : IStunnable, IContactEnter, ITriggerEnter
{
    // Blows that follow each other faster count as one.
    private const float StunPause = 0.7f;

    private AchievementEvent _achievementEvent = null!;
    private double _tenderUntil;

    /// <summary>A hit that counted.</summary>
    public event Action? OnStunned;

    /// <summary>Something touched him.</summary>
    public event Action<SceneObject>? OnHit;

    /// <summary>Something hit him hard enough to feel it.</summary>
    public event Action<SceneObject>? OnStruck;

    /// <summary>Glue hit him, whether he minds or not.</summary>
    public event Action? OnGlued;

    /// <summary>What he says when somebody makes him angry.</summary>
    internal abstract Clips Curse { get; }

    /// <summary>The speed from which on a thing knocks him out; slower ones bounce off.</summary>
    protected virtual float HardHit => 4;

    private bool CanBeStunned => !IsFlying && Runtime.Clock.Game >= _tenderUntil;

    [Inject]
    public void Construct(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    public virtual void Stun(StunType type)
    {
        if (type == StunType.Glued)
        {
            OnGlued?.Invoke();
        }

        if (!CanBeStunned)
        {
            return;
        }

        _tenderUntil = Runtime.Clock.Game + StunPause;
        switch (type)
        {
            case StunType.Freeze:
                Paralyze(ParalyzedType.Freezed);
                break;
            case StunType.Shocked:
                Paralyze(ParalyzedType.Shocked);
                break;
            case StunType.Glued:
                Glue();
                break;
            default:
                SetState(new StunnedState(this), EnemyState.Stunned);
                break;
        }

        OnStunned?.Invoke();
    }

    /// <summary>Goes stiff, from whatever he is doing and whatever hit him just before.</summary>
    public void ParalyzedFromTrap(ParalyzedType type)
    {
        _tenderUntil = 0;
        Stun(type == ParalyzedType.Freezed ? StunType.Freeze : StunType.Shocked);
    }

    /// <summary>Sees stars by no blow of anybody's.</summary>
    public void Slip()
    {
        if (CanBeStunned)
        {
            _tenderUntil = Runtime.Clock.Game + StunPause;
            AudioSystem.PlaySound3DAtTransform(Clips.MechanicHitEffect, Object);
            SetState(new StunnedState(this, isHit: false), EnemyState.Stunned);
        }
    }

    /// <summary>Makes him shake his fist at somebody.</summary>
    public void Provoke(SceneObject? provoker) => SetState(new AngryState(this, provoker), EnemyState.Angry);

    public void ContactEnter(in Contact contact)
    {
        var thing = contact.Other.Owner;
        OnHit?.Invoke(thing);
        if (!CanBeStunned || thing.Get<WorldItem>() is null || contact.OtherVelocity.Length() <= HardHit)
        {
            return;
        }

        OnStruck?.Invoke(thing);
        foreach (var key in AchievementKeys.NpcHits)
        {
            _achievementEvent.Publish(key, true);
        }

        if (State == EnemyState.Paralyzed)
        {
            _tenderUntil = Runtime.Clock.Game + StunPause;
        }
        else
        {
            Stun(StunType.Hit);
        }
    }

    public virtual void TriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.STOP_CHASING_ZONE && !IsFlying)
        {
            StopChase();
        }
    }

    protected void Paralyze(ParalyzedType type) => SetState(new ParalyzedState(this, type), EnemyState.Paralyzed);
}
