/*
 * Runs a ground guard as a circle of three states: wait, walk to a post, and shoot at the player.
 * The wait always leads to the patrol, which attacks if Detects holds and otherwise waits again on
 * arrival; the chase ends in a new patrol. Each state runs one task and sets the next state itself
 * at its end. The nozzle from OnCreate and the values from InitializeData must be there before the
 * first chase.
 */
using System.Numerics;
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>The night watchman of the base: he makes his rounds, and cools down whoever he meets.</summary>
public sealed class GroundDroneDefender(EnemyTuning tuning, SceneObject muzzle) : BaseAI(tuning)
{
    // A door is farther than this from everywhere on his round.
    private const float Company = 9;

    private GroundDroneDefenderSettings _settings;
    /// <summary>
    /// Comes from the setting for the neighbour; if true, Detects is false whatever the player
    /// does, and the guard only walks his round.
    /// </summary>
    private bool _isIgnorePlayer;

    public override string CharacterId => Const.GROUND_DRONE_DEFENDER;

    internal IceNozzle Nozzle { get; private set; } = null!;

    internal override Clips Curse => Clips.CameraYellow;

    /// <summary>Nothing about him is soft.</summary>
    protected override float HardHit => 1;

    public override void Patrol() => SetState(new GroundDroneDefenderPatrolingState(this), EnemyState.Patrol);

    public override void StopChase()
    {
        // Called in any other state, this leaves the wait or the round as it is.
        if (LatestState is ChasePlayerState)
        {
            SetState(new GroundDroneDefenderIdleWaitingState(this), EnemyState.Idle);
        }
    }

    internal override void Recover(bool wasThrown = false) =>
        SetState(new GroundDroneDefenderIdleWaitingState(this), EnemyState.Idle);

    /// <summary>
    /// The next place of his round. With nobody about he keeps to the end of the hall that is farthest from everybody, or who comes in
    /// would be frozen before he has seen him.
    /// </summary>
    internal SceneObject ChoosePost()
    {
        var post = GetNextPatrolPoint();
        if (PlayerControllerNew.Instance is not { } player || GetPatrolPoints().Any(place => Far(place) < Company))
        {
            return post;
        }

        // Only the two farthest places are allowed: with distances of 30, 24, 15 and 10 he goes to
        // the first two. The loop asks for the next place until one of them comes up, so there
        // must be at least one patrol point, which the patrol state checks before it calls.
        var farthest = GetPatrolPoints().OrderByDescending(Far).Take(2).ToList();
        while (!farthest.Contains(post))
        {
            post = GetNextPatrolPoint();
        }

        return post;

        float Far(SceneObject place) => Vector3.Distance(place.Position, player.Object.Position);
    }

    internal void Attack() => SetState(new GroundDroneDefenderChaseState(this), EnemyState.ChasePlayer);

    /// <summary>Somebody who isn't cooled down yet.</summary>
    internal bool Detects() => !_isIgnorePlayer && PlayerControllerNew.Instance is { IsOn: true, IsCaught: false, Frozen: false } player && IsSeen(player);

    protected override void InitializeData()
    {
        base.InitializeData();
        var settings = Difficulty.GetCurrentDifficultySettings;
        (_settings, _isIgnorePlayer) = (settings.groundDroneDefenderSettings, settings.isNeighborIgnorsPlayer);
        (StunnedTime, ShockedTime, FreezingTime) = (_settings.stunnedTime, _settings.shockedTime, _settings.frozenTime);
        (RunSpeed, ViewAngle) = (_settings.runSpeed, _settings.viewAngle);
        SetDetectDistance(_settings.distToDetect);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // His own body goes along so that neither the aiming ray nor the shot stops at it.
        Nozzle = muzzle.Add(new IceNozzle(Body));
    }
}

public sealed class GroundDroneDefenderIdleWaitingState(GroundDroneDefender drone) : IdleWaitingState(drone)
{
    protected override async Task IdleWaiting(CancellationToken stop)
    {
        drone.Halt();
        drone.LookAt(null);
        drone.CharacterSkin.SetAnimation(AnimState.Idle);
        // Between 2 and 4 seconds; a random 0.25 gives 2.5.
        var end = drone.Runtime.Clock.Game + float.Lerp(2, 4, drone.Runtime.Random.NextSingle());
        // Seeing the player only cuts the wait short. The attack itself starts from the patrol
        // state, which asks Detects again.
        await Waits.Until(() => drone.Runtime.Clock.Game > end || drone.Detects(), stop);
        drone.Patrol();
    }
}

/// <summary>One leg of his round.</summary>
public sealed class GroundDroneDefenderPatrolingState(GroundDroneDefender drone) : PatrolingState(drone)
{
    protected override async Task Patroling(CancellationToken stop)
    {
        if (drone.HasPatrolPoints)
        {
            drone.GoToTargetPosition(drone.ChoosePost().Position);
            drone.Hurry(drone.WalkSpeed);
        }

        // Without patrol points the second half can't come true, so he stands where he is until he
        // sees somebody.
        await Waits.Until(() => drone.Detects() || (drone.HasPatrolPoints && !drone.NavAgent.HasPath), stop);
        if (drone.Detects())
        {
            drone.Attack();
        }
        else
        {
            drone.SetState(new GroundDroneDefenderIdleWaitingState(drone), EnemyState.Idle);
        }
    }
}

/// <summary>Stands, turns to the player and shoots ice at him until he is frozen or gone.</summary>
public sealed class GroundDroneDefenderChaseState(GroundDroneDefender drone) : ChasePlayerState(drone)
{
    private const float _fireRate = 2.5f;

    protected override async Task ChasePlayer(CancellationToken stop)
    {
        // Not null, because Attack follows directly on a Detects that found the player.
        var player = PlayerControllerNew.Instance!;
        drone.Halt();
        drone.LookAt(player.Eyes);
        drone.Report(EventId.PrepareEnemy);
        drone.Say("DroneHalt");
        drone.CharacterSkin.SetAnimation(AnimState.Catch);
        await drone.Face(player.Object.Position, stop);
        while (drone.Detects())
        {
            // Taken before the shot, so the 0.9 seconds of aiming count towards the 2.5 and about
            // 1.6 are left for turning after him.
            var next = drone.Runtime.Clock.Game + _fireRate;
            // The nozzle asks this while it aims, so a change of state, such as a stun, holds the
            // shot back.
            if (await drone.Nozzle.Shoot(() => drone.LatestState == this, stop))
            {
                drone.Report(EventId.CaughtEnemy);
            }

            while (drone.Runtime.Clock.Game < next && drone.Detects())
            {
                await drone.Face(player.Object.Position, stop);
                // Lets the clock go on even if Face returns at once.
                await Waits.NextFrame(stop);
            }
        }

        drone.Patrol();
    }
}
