using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>Walks his beat, and arrests whoever hangs about where nobody should.</summary>
public sealed class Policeman(EnemyTuning tuning) : BaseAI(tuning), IStep, PolicemanAlertEvent.ISubscribed
{
    private const float Nose = 0.6f;

    // Seconds in which somebody may still go away. They come back at this share of their pace while nobody gives him reason.
    private const float Grace = 3;
    private const float Forgiveness = 0.2f;
    private const float WarningPause = 6;

    private PolicemanAlertEvent _alertEvent = null!;
    private ILevelRestart _levels = null!;
    private bool _isTargetInSight;
    private float _grace = Grace;
    private double _warnsAgain;

    /// <summary>The level's policeman, or null.</summary>
    [field: ThreadStatic]
    public static Policeman? Current { get; private set; }

    public override string CharacterId => Const.COP_TAG;

    public bool IsIgnoringPlayer { get; set; }

    /// <summary>He has told somebody to go away, and watches whether he does.</summary>
    internal bool IsWarning { get; private set; }

    /// <summary>He has no business on the neighbour's ground, nor with somebody whom he doesn't see before his very nose.</summary>
    internal bool HasLostPlayer
    {
        get
        {
            if (Target is not { } player)
            {
                return true;
            }

            var far = Vector3.Distance(player.Object.Position, Object.Position);
            return IsOnYard(player.Object) ? !player.dangerousZone || far < Nose : far >= DistToDetect && far < Nose;
        }
    }

    internal override Clips Curse => Clips.PolicemanAngry;

    protected override float HardHit => 1;

    [Inject]
    public void Construct(PolicemanAlertEvent alertEvent, ILevelRestart levels) => (_alertEvent, _levels) = (alertEvent, levels);

    public void Step(float seconds)
    {
        if (IsAIDisabled || PlayerControllerNew.Instance is not { } player)
        {
            return;
        }

        Target = player;
        if (CurrentState is not (StunnedState or ParalyzedState))
        {
            _isTargetInSight = IsSeen(player);
        }

        Watch(player, seconds);
        if (!_isTargetInSight || IsOnYard(player.Object))
        {
            return;
        }

        if (CurrentState is PolicemanChasePlayerState && LatestState == CurrentState
            && IsWithinReach(player))
        {
            SetState(new PolicemanCatchPlayerState(this), EnemyState.Catch);
        }
    }

    public override void Patrol() => SetState(new PolicemanPatrolingState(this), EnemyState.Patrol);

    public void OnEvent(Vector3 position, bool isAggressive)
    {
        if (isAggressive)
        {
            Chase();
        }
    }

    public void Chase()
    {
        if (LatestState is not (ChasePlayerState or ParalyzedState or StunnedState or CatchPlayerState) && !IsFlying)
        {
            SetState(new PolicemanChasePlayerState(this), EnemyState.ChasePlayer);
        }
    }

    /// <summary>Somebody he is fond of was hurt: he comes from whatever he is doing.</summary>
    public void Protect() => SetState(new PolicemanChasePlayerState(this), EnemyState.ChasePlayer);

    public override void StopChase() => SetState(new PolicemanIdleWaitingState(this), EnemyState.Idle);

    public override void TriggerEnter(Collider own, Collider other)
    {
        // Who hangs about in danger isn't safe because the law has reached a safe place.
        if (Target is not { dangerousZone: true })
        {
            base.TriggerEnter(own, other);
        }
    }

    /// <summary>The player wakes up in his own bed.</summary>
    internal void EndNight() => _levels.RestartCurrentLevel();

    internal override void Recover(bool wasThrown = false)
    {
        if (wasThrown ? NavAgent.IsOnMesh : !IsIgnoringPlayer)
        {
            SetState(new PolicemanChasePlayerState(this), EnemyState.ChasePlayer);
        }
        else
        {
            StopChase();
        }
    }

    /// <summary>Whoever hangs about where nobody should is warned once, and chased if he is still there then.</summary>
    private void Watch(PlayerControllerNew player, float seconds)
    {
        var hasReason = _isTargetInSight && !IsOnYard(player.Object) && player.dangerousZone && !IsIgnoringPlayer;
        if (hasReason && CurrentState is not ChasePlayerState && Runtime.Clock.Game > _warnsAgain)
        {
            _warnsAgain = Runtime.Clock.Game + WarningPause;
            Say("PoliceWhistle");
            WindowHandler.OpenWindow(WindowType.PopupText, Texts.Find("POLICE_WARNING"));
        }

        IsWarning = hasReason;
        _grace = Math.Clamp(_grace + (hasReason ? -seconds : seconds * Forgiveness), 0, Grace);
        if (hasReason && _grace == 0)
        {
            Chase();
        }
    }

    protected override void InvokeAlertEvent(bool isAggressive) => Event2?.Invoke().Publish(Object.Position, isAggressive);

    protected override void OnCreate()
    {
        base.OnCreate();
        Current = this;
    }

    protected override void OnEnable()
    {
        _alertEvent.Listen(this);
        WindowHandler.OpenWindowEvent += DetectLoadingWindow;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _alertEvent.UnListen(this);
        WindowHandler.OpenWindowEvent -= DetectLoadingWindow;
    }

    protected override void OnStart()
    {
        base.OnStart();
        // By day he looks at nobody: then he leaves everybody alone, whatever hits him.
        IsIgnoringPlayer |= Difficulty.GetCurrentDifficultySettings.isPolicemanIgnorsPlayer || DistToDetect <= 0;
        StopChase();
    }

    /// <summary>Whoever is on his way out of town isn't arrested any more.</summary>
    private void DetectLoadingWindow(WindowType type)
    {
        if (type == WindowType.LoadingWindow)
        {
            Patrol();
        }
    }

    protected override void OnDestroy()
    {
        if (Current == this)
        {
            Current = null;
        }
    }
}
