/*
 * Drives the boss who follows the player's carriage along the same path, as a small state machine.
 * Frame first lets Go end or advance the current state, then moves him, and while he runs lets
 * Decide pick the next attack. Damage and OnMissile change the state from outside, on lost health
 * and on hits to the head or legs. Enter is what sets State, and it calls Leave first, so that
 * nothing of the old state lingers. BindInjects must have dressed him before Initialize, which
 * stores the tuning and starts him through Recover.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

public enum BossState
{
    /// <summary>
    /// Follows at his own speed. Only in this state does Decide choose an attack, and only here
    /// does the wait for the next throw run down.
    /// </summary>
    Run,

    /// <summary>Stands until the player is far enough away again.</summary>
    Hit,

    /// <summary>Hangs on to the carriage until hits on the head shake him off.</summary>
    Attack1,

    /// <summary>Charges until he is there, or trips over a hit on his legs.</summary>
    Attack2,

    /// <summary>Throws something.</summary>
    Attack3,
}

/// <summary>The neighbour, who runs after the player's carriage and has had enough.</summary>
public sealed class NeighborBoss(PlayerBoss player, Collider head, Collider legs) : Component, IFrame, IMissileTarget
{
    private const float TouchDistance = 1.9f;

    private static readonly Vector3 Hand = new(-0.45f, 1.95f, 0.2f);

    private ViewPool _viewPool = null!;
    private ShootsStatistic _shootsStatistic = null!;
    private CharacterSkin _skin = null!;
    private MissionConfig _config;
    /// <summary>
    /// Measured along player.Path, like the player's own DistanceTravelled, so the two can be
    /// subtracted.
    /// </summary>
    private float _distanceTravelled;
    private float _speedModifier;
    private float _speedMultiplier = 1;
    private float _attack3TimeLeft;
    private float _stunLockTimeLeft;
    /// <summary>
    /// While true, Move gets the player's pace instead of OwnSpeed, so the gap along the path stays
    /// as it is.
    /// </summary>
    private bool _keepsPace;
    /// <summary>
    /// Set when a health trigger is passed while he is busy with something other than running;
    /// Decide redeems it with a charge once he runs again.
    /// </summary>
    private bool _isQueued;
    private bool _touched;
    private bool _hasCollided;
    private Missile? _missileInHands;

    public Signal CurrentHealthChanged { get; set; } = new();

    /// <summary>He grabs, is hit on the head while he does, or lets go.</summary>
    public Signal StunsLeftChanged { get; set; } = new();

    public BossState State { get; private set; }

    public float CurrentHealth { get; private set; }

    public float MaxHealth => _config.neighborHealth;

    /// <summary>
    /// Also false before Initialize, since health starts at 0; until then Frame and OnMissile do
    /// nothing.
    /// </summary>
    public bool IsAlive => CurrentHealth > 0;

    /// <summary>Hits on the head until he lets go; 0 while he doesn't hold anybody.</summary>
    public int StunsLeft { get; private set; }

    /// <summary>Of a whole grab.</summary>
    public int StunsCount => _config.neighborAttack1.stunsCount;

    /// <summary>False until a quest lets him go.</summary>
    public bool IsMovementAllowed { get; set; }

    /// <summary>
    /// The modifier is a percentage: 20 makes him 1.2 times as fast. The multiplier belongs to the
    /// current state and is 0 in Hit, which stops him whatever the modifier is.
    /// </summary>
    private float OwnSpeed => _speedMultiplier * _config.neighborSpeed * (1 + (_speedModifier / 100));

    private float DistanceToPlayer => Vector3.Distance(Object.Position, player.Object.Position);

    [Inject]
    public void BindInjects(ViewPool viewPool, SkinsController skinsController, ShootsStatistic shootsStatistic)
    {
        (_viewPool, _shootsStatistic) = (viewPool, shootsStatistic);
        _skin = Scene.Assemble(() => CharacterSkin.Dress(Object, skinsController.GetSelectedSkin().Model));
        // Both handlers are called by name from the animation, so the moment of the throw follows
        // the clip and not a timer here.
        _skin.AnimatorController.On("PrepareThrow", PrepareThrow);
        _skin.AnimatorController.On("Throw", Throw);
    }

    public void Initialize(in MissionConfig config)
    {
        _config = config;
        Recover();
    }

    /// <summary>He begins anew, as far behind the player as the tuning says.</summary>
    public void Recover()
    {
        (CurrentHealth, _attack3TimeLeft, _speedModifier, _isQueued) = (MaxHealth, _config.neighborAttack3.delay, 0, false);
        // Needs the player's distance to be up to date, as his own is derived from it. Move(0)
        // then only places him there.
        _distanceTravelled = player.DistanceTravelled - _config.neighborStartDistance;
        Move(0);
        Enter(BossState.Run);
        CurrentHealthChanged.Invoke();
    }

    /// <summary>
    /// Health stops at 0. A trigger counts only when this hit passes it: with a trigger at 50,
    /// falling from 60 to 45 starts a charge, but from 45 to 30 does not. If one hit passes two
    /// triggers while he runs, the first starts the charge and the second finds him in Attack2 and
    /// is queued.
    /// </summary>
    public void Damage(float damage)
    {
        var before = CurrentHealth;
        CurrentHealth = MathF.Max(0, before - damage);
        foreach (var trigger in _config.neighborAttack2.healthTriggers)
        {
            if (before > trigger && CurrentHealth <= trigger && IsAlive)
            {
                if (State == BossState.Run)
                {
                    Enter(BossState.Attack2);
                }
                else
                {
                    _isQueued = true;
                }
            }
        }

        // Comparing with the health before the hit plays the surrender once, even if damage goes
        // on. Leave has to be called here because Frame no longer does anything for him
        // afterwards.
        if (before > 0 && !IsAlive)
        {
            Leave();
            _skin.Play("GiveUp");
        }

        CurrentHealthChanged.Invoke();
    }

    /// <summary>The player can't go on, and he enjoys it.</summary>
    public void Triumph()
    {
        Leave();
        _skin.Play("Happy");
        Runtime.Find<Speakers>()?.Play("NeighborChuckle", Object.Position);
    }

    public void OnMissile(Missile missile, in Hit hit)
    {
        if (!IsAlive)
        {
            return;
        }

        _shootsStatistic.OnMissileHitNpc(Const.NEIGHBOR);
        Damage(missile.Damage);
        if (!IsAlive)
        {
            return;
        }

        // The last stun enters Hit. StunsLeft is 0 by then, so LetGo inside Leave doesn't report
        // the change a second time.
        if (hit.Collider == head && State == BossState.Attack1 && StunsLeft > 0)
        {
            StunsLeft--;
            StunsLeftChanged.Invoke();
            if (StunsLeft == 0)
            {
                Enter(BossState.Hit);
            }
        }
        else if (hit.Collider == legs && State == BossState.Attack2)
        {
            Enter(BossState.Hit);
        }
    }

    public void Frame(float seconds)
    {
        if (!IsAlive || !player.IsAlive || seconds <= 0)
        {
            return;
        }

        // Comes before the check for movement, so a running state can still finish while he isn't
        // allowed to move; he only stays in place and starts no attack.
        Go(seconds);
        if (!IsMovementAllowed)
        {
            return;
        }

        Move((_keepsPace ? player.Pace : OwnSpeed) * seconds);
        if (State is BossState.Attack1 or BossState.Attack2 or BossState.Attack3)
        {
            // Refilled in each frame of an attack, so the full delay lies between the end of any
            // attack and the next throw. In Hit it is left as it was.
            _attack3TimeLeft = _config.neighborAttack3.delay;
        }

        if (State == BossState.Run)
        {
            Decide(seconds);
        }
    }

    private void Go(float seconds)
    {
        switch (State)
        {
            // His speed is 0 in Hit, so it is the carriage driving on that makes the distance
            // grow.
            case BossState.Hit when DistanceToPlayer >= _config.neighborStartDistance:
            case BossState.Attack3 when !_skin.IsStatePlaying("Attack3", isLoopAllowed: true):
                Enter(BossState.Run);
                break;
            // The grab has two phases, and this case must stay above the next one. While the timer
            // runs he can be shaken off; when it ends, LetGo sets StunsLeft to 0, so hits on the
            // head no longer save the player. The next case then waits for the end animation and
            // deals the damage.
            case BossState.Attack1 when _stunLockTimeLeft > 0:
                _stunLockTimeLeft -= seconds;
                if (_stunLockTimeLeft <= 0)
                {
                    LetGo();
                    _skin.SetAnimation(AnimState.Attack1End);
                }

                break;
            case BossState.Attack1 when !_skin.IsStatePlaying("Attack1End", isLoopAllowed: false):
                player.Damage(_config.neighborAttack1.damage);
                Enter(BossState.Hit);
                break;
            case BossState.Attack2:
                Charge();
                break;
        }
    }

    private void Decide(float seconds)
    {
        _attack3TimeLeft -= seconds;
        // The order is the priority: a queued charge goes before a grab, and a grab before a
        // throw.
        if (_isQueued)
        {
            _isQueued = false;
            Enter(BossState.Attack2);
        }
        else if (DistanceToPlayer <= _config.neighborAttack1.distance)
        {
            Enter(BossState.Attack1);
        }
        else if (_attack3TimeLeft <= 0)
        {
            Enter(BossState.Attack3);
        }
    }

    private void Charge()
    {
        var touches = DistanceToPlayer < TouchDistance;
        // Compares with the last frame, so a lasting touch hurts once and not in every frame.
        if (touches && !_touched)
        {
            player.Damage(_config.neighborAttack2.damage);
            (_hasCollided, _keepsPace) = (true, true);
            _skin.SetAnimation(AnimState.Attack2End);
        }

        _touched = touches;
        // Remembered apart from the touch, so that the charge ends with its animation even if the
        // two have drifted apart by then.
        if (_hasCollided && !_skin.IsStatePlaying("Attack2End", isLoopAllowed: false))
        {
            Enter(BossState.Hit);
        }
    }

    private void Enter(BossState state)
    {
        // Must come first: it resets speed, pace and flags to their defaults, and the cases below
        // set only what differs from them.
        Leave();
        State = state;
        switch (state)
        {
            case BossState.Run:
                _skin.Play("Run");
                break;
            case BossState.Hit:
                _speedMultiplier = 0;
                _skin.Play("Angry");
                break;
            case BossState.Attack1:
                (_keepsPace, _stunLockTimeLeft, StunsLeft) = (true, _config.neighborAttack1.stunLockDuration, StunsCount);
                _skin.SetAnimation(AnimState.Attack1);
                StunsLeftChanged.Invoke();
                break;
            case BossState.Attack2:
                // What he has gained stays with him afterwards.
                var reached = Array.FindIndex(_config.neighborAttack2.healthTriggers, trigger => CurrentHealth >= trigger);
                // The index found among the triggers is used for speedModifiers too, so both
                // arrays have to match in order and length. With health below all triggers
                // FindIndex gives -1, and the modifier is 0. Leave doesn't touch it, unlike the
                // multiplier.
                _speedModifier = reached < 0 ? 0 : _config.neighborAttack2.speedModifiers[reached];
                _speedMultiplier = _config.neighborAttack2.speedMultiplier;
                _skin.SetAnimation(AnimState.Attack2);
                break;
            case BossState.Attack3:
                _skin.SetAnimation(AnimState.Attack3);
                break;
        }
    }

    /// <summary>
    /// Cleans up without changing State, which is why surrender and triumph can use it too. A
    /// missile he hasn't thrown yet is given back here, or it would stay in his hand.
    /// </summary>
    private void Leave()
    {
        (_speedMultiplier, _keepsPace, _touched, _hasCollided) = (1, false, false, false);
        LetGo();
        _missileInHands?.Push();
        _missileInHands = null;
    }

    private void LetGo()
    {
        if (StunsLeft > 0)
        {
            StunsLeft = 0;
            StunsLeftChanged.Invoke();
        }
    }

    private void PrepareThrow()
    {
        // The animation may still report this after a hit has ended the attack; without the check
        // he would then hold a missile in another state.
        if (State == BossState.Attack3)
        {
            _missileInHands = _viewPool.Pop<Missile>(Missile.Kinds[1]);
            _missileInHands.Attach(Object, Hand);
        }
    }

    private void Throw()
    {
        if (_missileInHands is { } missile)
        {
            // Forgotten before it flies, so that a later Leave doesn't push back a missile that is
            // already on its way.
            _missileInHands = null;
            var (speed, damage) = (_config.neighborAttack3.throwSpeed, _config.neighborAttack3.damage);
            var from = missile.Object.Position;
            // Aims where the player will be: distance divided by speed is the flight time, and
            // times the pace it is the lead. From 20 away at speed 10 with a pace of 3, that is 6
            // ahead.
            var ahead = player.Object.Forward * (player.Pace * Vector3.Distance(from, player.EnemyThrowPoint) / speed);
            missile.Throw(Object, Missile.Aim(from, player.EnemyThrowPoint + ahead, speed), damage, Object.Get<Body>());
        }
    }

    private void Move(float distance)
    {
        _distanceTravelled += distance;
        // Without its height the direction stays level, so he doesn't tilt on slopes.
        Object.Place(player.Path.At(_distanceTravelled), Turn.LookAlong(player.Path.Forward(_distanceTravelled) with { Y = 0 }));
    }
}
