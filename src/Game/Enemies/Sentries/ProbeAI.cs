/*
 * Flies between patrol points, stares at a player who comes into view and calls for help when its
 * patience is used up. Return starts two routines: Patrol, which hands over to Watch while the
 * player is seen, and Chatter, which chirps now and then. A stun stops the routine in _life and
 * starts one that waits out the breakdown, recovers and then patrols on. Subclasses change
 * Patience, Notice, SetNoise and the steps into and out of a stun.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Enemies;

/// <summary>
/// Flies about and keeps an eye open. Whoever stays in its sight makes it wonder, then it turns red and calls for help until it
/// has lost him.
/// </summary>
public class ProbeAI : Component, IStunnable, IContactEnter, IInteractingEntity, IOffStage
{
    private const float HalfView = 90;
    private const float Arrived = 2;
    private const float TurnSpeed = 160;
    private const float HardHit = 1;
    private const int Alarm = 3;
    private const float AlarmPause = 1;
    private const float Recovery = 2;

    // Who ducks is half as fast, and must get farther for it. Its patience lasts so many times longer.
    private const float Ducked = 3;

    private AlertEvent _alertEvent = null!;
    private AchievementEvent _achievementEvent = null!;
    private NavAgent _legs = null!;
    private HoverBody _body = null!;
    private Breakdown _breakdown = null!;
    private AudioSource _alarm = null!;
    /// <summary>
    /// Patrol or stun, whichever steers the probe now. A stun stops it first, or the patrol would
    /// go on moving a fallen probe.
    /// </summary>
    private Routine? _life;
    private List<SceneObject> _movePoints = [];
    private int _currentMovePoint;
    /// <summary>
    /// Holds from the hit until the recovery is over, not just while the probe lies on the ground.
    /// </summary>
    private bool _isStunned;

    protected FlyDroneSettings Settings { get; private set; }

    /// <summary>Seconds for which it only stares.</summary>
    protected virtual float Patience => Settings.timeBeforeAlarm;

    [Inject]
    public void InstallBindings(AlertEvent alertEvent, AchievementEvent achievementEvent, DifficultyDataHolder difficulty) =>
        (_alertEvent, _achievementEvent, Settings) = (alertEvent, achievementEvent, difficulty.GetCurrentDifficultySettings.flyDroneSettings);

    public Component GetInfo() => this;

    public void Return()
    {
        _body.IsDown = false;
        ReturnDroneToPatrolingState();
        _life = Run(Patrol);
        Run(Chatter);
    }

    /// <summary>
    /// Starts again at the first place, because the old index may lie beyond the end of the new
    /// list.
    /// </summary>
    public void SetPatrolPoints(IEnumerable<SceneObject> points) => (_movePoints, _currentMovePoint) = ([.. points], 0);

    /// <summary>More rooms to look after.</summary>
    public void AddPatrolPoints(IEnumerable<SceneObject> points) => _movePoints.AddRange(points);

    public void Stun(StunType type)
    {
        // Glue does nothing to it, and a hit during a stun neither restarts nor lengthens it.
        if (!_isStunned && type != StunType.Glued)
        {
            ParalizeDrone(type);
        }
    }

    public virtual void ContactEnter(in Contact contact)
    {
        // Only world items count, and only when faster than 1; one that is put down gently against
        // it does nothing.
        if (contact.Other.Owner.Get<WorldItem>() is null || contact.OtherVelocity.Length() <= HardHit)
        {
            return;
        }

        foreach (var key in AchievementKeys.NpcHits)
        {
            _achievementEvent.Publish(key, true);
        }

        Stun(StunType.Hit);
    }

    protected virtual void ParalizeDrone(StunType type)
    {
        _life?.Stop();
        // Watch fades the alarm out at its end, which a routine stopped midway doesn't reach.
        _alarm.Stop();
        _legs.ClearPath();
        _isStunned = _body.IsDown = true;
        _body.Lights.Color = SignalLights.Asleep;
        _life = Run(async stop =>
        {
            await _breakdown.Last(
                type,
                type switch { StunType.Freeze => Settings.frozenTime, StunType.Shocked => Settings.shockedTime, _ => Settings.stunnedTime },
                stop);
            // It gets up first and stays blind for 2 more seconds, as nothing looks for the player
            // until Patrol runs.
            _body.IsDown = false;
            await Runtime.Waits.Seconds(Recovery, stop);
            ReturnDroneToPatrolingState();
            // Goes on inside this routine, so _life still holds it and the next stun can stop it.
            await Patrol(stop);
        });
    }

    protected virtual void ReturnDroneToPatrolingState() => _isStunned = false;

    /// <summary>It begins to stare at the player.</summary>
    protected virtual void Notice()
    {
    }

    /// <summary>Calls for help.</summary>
    protected virtual void SetNoise()
    {
        // Watch calls this right after CanSeePlayer held, so there is a player.
        PlayerControllerNew.Instance!.SetNoise(Alarm);
        _alertEvent.Publish(PlayerControllerNew.Instance.Object.Position, true);
    }

    protected override void OnCreate()
    {
        _legs = Object.Require<NavAgent>();
        _legs.TurnSpeed = TurnSpeed;
        _body = Object.GetAllBelow<HoverBody>().First();
        _breakdown = Object.Add(new Breakdown());
        _alarm = Object.Add(new AudioSource { Sound = "ProbeAlarm" });
    }

    protected override void OnStart()
    {
        // Must come before Return, which sets the probe flying.
        _legs.Speed = Settings.flySpeed;
        Return();
    }

    private async Task Patrol(CancellationToken stop)
    {
        while (true)
        {
            // Undoes what Watch left behind, as the loop comes back here after each stare.
            _body.Target = null;
            _body.Lights.Color = SignalLights.Calm;
            // With no places it stays where it is and only looks out for the player.
            if (_movePoints.Count > 0)
            {
                _legs.GoTo(_movePoints[_currentMovePoint].Position);
            }

            await Runtime.Waits.Until(() => CanSeePlayer() || IsThere(), stop);
            if (CanSeePlayer())
            {
                await Watch(stop);
            }
            else
            {
                // Any other one.
                _currentMovePoint = (_currentMovePoint + Runtime.Random.Next(1, _movePoints.Count)) % _movePoints.Count;
            }
        }
    }

    /// <summary>Stands still and stares, until whoever it is has gone.</summary>
    private async Task Watch(CancellationToken stop)
    {
        _legs.ClearPath();
        _body.Target = PlayerControllerNew.Instance!.Eyes;
        _body.Lights.Color = SignalLights.Wary;
        Runtime.Find<Speakers>()?.Play("ProbeNotice", Object.Position);
        Notice();
        // Time runs at a third for a player who ducks: a patience of 2 seconds lasts 6. After the
        // first alarm the count starts again at 1, so the call is repeated every second, or every
        // 3 if he ducks.
        for (var left = Patience; CanSeePlayer(); left -= Runtime.Clock.FrameSeconds / (PlayerControllerNew.Instance!.Movement.IsSitted ? Ducked : 1))
        {
            if (left <= 0)
            {
                // Light and howl start once per stare, while the call for help below is repeated.
                if (!_alarm.IsPlaying)
                {
                    _body.Lights.Color = SignalLights.Angry;
                    _alarm.Play();
                }

                SetNoise();
                left = AlarmPause;
            }

            await Runtime.Waits.NextFrame(stop);
        }

        _alarm.Stop(fadeOut: 0.3f);
    }

    /// <summary>
    /// Needs two places at least, so Patrol has another one to choose. With 4 places and index 3,
    /// its step of 1 to 3 leads to 0, 1 or 2, never back to 3.
    /// </summary>
    private bool IsThere() =>
        _movePoints.Count > 1
        && (!_legs.HasPath || Vector2.Distance(Flat(Object.Position), Flat(_movePoints[_currentMovePoint].Position)) < Arrived);

    /// <summary>Whether the player is before it and near enough. It may still be wondering.</summary>
    public bool CanSeePlayer()
    {
        if (Settings.isIgnorePlayer || PlayerControllerNew.Instance is not { IsOn: true, IsCaught: false } player)
        {
            return false;
        }

        // The distance counts height, the angle doesn't. At 90 degrees the cosine is practically
        // 0, so only the sign of the product matters and the whole half before the body is in
        // view. It is the body's direction that counts, and that turns after the player during a
        // stare.
        var way = player.Object.Position - Object.Position;
        return way.Length() < Settings.distanceToDetect
            && Vector2.Dot(Flat(way), Flat(_body.Object.Forward)) > MathF.Cos(HalfView * Turn.ToRadians)
            && SightLine.IsFree(Object.Position, player, Object.Get<Body>());
    }

    /// <summary>Machines get bored as well.</summary>
    private async Task Chatter(CancellationToken stop)
    {
        while (true)
        {
            await Runtime.Waits.Seconds(float.Lerp(25, 60, Runtime.Random.NextSingle()), stop);
            // A stun doesn't stop this routine, so it has to hold its tongue by itself.
            if (!_isStunned)
            {
                Runtime.Find<Speakers>()?.Play("ProbeChirp", Object.Position);
            }
        }
    }

    /// <summary>
    /// Drops the height, or a probe hovering well above a place would not count as arrived.
    /// </summary>
    private static Vector2 Flat(Vector3 way) => new(way.X, way.Z);
}
