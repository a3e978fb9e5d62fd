/*
 * Picks what the neighbour does next and hands the doing to state objects through SetState. Step
 * drives it: time goes to his Mind, then he looks, crosses a link on his path, begins a chase and
 * at last tries to catch, and an earlier stage can end the step. Alerts, scripts and Recover ask
 * for states too, and most of these methods first check LatestState, so that a stun or a catch
 * isn't broken off. OnCreate must have run before Step, as it makes Mind and the mask of
 * shortcuts.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Enemies;

/// <summary>The man who has something to hide.</summary>
public sealed partial class Neighbor(EnemyTuning tuning) : BaseAI(tuning), IStep, AlertEvent.ISubscribed
{
    internal const string WindowArea = "Window";

    private AlertEvent _alertEvent = null!;
    private Noises _noises = null!;
    /// <summary>
    /// LookAt takes a scene object, so a bare point borrows this one. There is just one, and a new
    /// LookTo moves it away from the former point.
    /// </summary>
    private SceneObject _interest = null!;
    /// <summary>
    /// Bits of the navigation areas that he keeps off while strolling. Filled in OnCreate, read by
    /// IsHunting.
    /// </summary>
    private uint _shortcuts;
    private bool _neverMindsPlayer;

    /// <summary>The level's neighbour, or null.</summary>
    [field: ThreadStatic]
    public static Neighbor? Current { get; private set; }

    /// <summary>He came to where something had called him.</summary>
    public event Action? OnReachDestination;

    public override string CharacterId => Const.NEIGHBOR;

    /// <summary>He lives here, and minds only who comes onto his ground. Elsewhere everybody is an intruder.</summary>
    public bool IsAtHome { get; init; }

    /// <summary>He goes about his business, whatever the player does.</summary>
    public bool IsIgnorePlayer
    {
        // Either reason is enough. Setting this to false doesn't undo what the difficulty put into
        // _neverMindsPlayer.
        get => field || _neverMindsPlayer;
        set;
    }

    /// <summary>Whether he runs to what caught his attention or only has a look.</summary>
    internal bool IsAlarmed { get; private set; }

    /// <summary>He has told the player that he sees him, and is still after him.</summary>
    internal bool HasShouted { get; set; }

    /// <summary>After somebody he has no time for door handles.</summary>
    public override bool IsRushing => CurrentState is ChasePlayerState;

    /// <summary>Who is after somebody climbs through windows and over fences. Otherwise he uses doors.</summary>
    internal bool IsHunting
    {
        // The complement clears just the shortcut bits: were their masks 1, 2, 4 and 8, _shortcuts
        // would be 15, and ~15 leaves every other area open.
        set => NavAgent.Areas = value ? NavAreas.All : ~_shortcuts;
    }

    [Inject]
    public void Construct(AlertEvent alertEvent, Noises noises) => (_alertEvent, _noises) = (alertEvent, noises);

    public void Step(float seconds)
    {
        // Comes before the check, so Mind is given the passing time even while he is disabled.
        Mind.Pass(seconds);
        if (IsAIDisabled)
        {
            return;
        }

        Sight(seconds);
        // At a link the step ends after Cross, so he neither starts a chase nor catches anybody
        // from there.
        if (NavAgent.Link is not null)
        {
            Cross();
            return;
        }

        if (CanChasePlayer())
        {
            Chase();
        }

        // Only a chase that is already running and past its startle can end in a catch. The
        // state's own Leap goes into the reach test.
        if (CurrentState is NeighborChasePlayerState { IsStartled: false } chase && Player is { } player && IsWithinReach(player, chase.Leap))
        {
            CatchPlayer();
        }
    }

    public override void SetActiveAi(bool isActive)
    {
        base.SetActiveAi(isActive);
        if (isActive)
        {
            SetState(new NeighborIdleWaitingState(this), EnemyState.Idle);
        }
    }

    public void DisableNeighborAI(bool isDisabled)
    {
        // Only disabling gives up a catch. Enabling him again clears the flag and starts no state.
        if (isDisabled)
        {
            GiveUpCatch();
        }

        IsAIDisabled = isDisabled;
    }

    public override void Patrol() => SetState(new NeighborPatrolingState(this), EnemyState.Patrol);

    public void ReturnToPreviousState()
    {
        // Each branch makes a new state, so he begins the former business afresh and doesn't
        // resume it midway.
        switch (PreviousEnemyState)
        {
            // MoveToPosition stands for two kinds of errand, and Hideout tells them apart: with a
            // cabin set he goes back to that, without one to the place he was walking to.
            case EnemyState.MoveToPosition when Hideout is { } cabin:
                SetState(new NeighborCabinState(this, cabin), EnemyState.MoveToPosition);
                break;
            case EnemyState.MoveToPosition:
                SetState(new NeighborWalkToDestinationState(this), EnemyState.MoveToPosition);
                break;
            case EnemyState.ChasePlayer:
                SetState(new NeighborChasePlayerState(this), EnemyState.ChasePlayer);
                break;
            case EnemyState.Patrol:
                Patrol();
                break;
            // Jumping and Catch end here as well, so he waits and doesn't repeat a leap or a
            // catch.
            default:
                SetState(new NeighborIdleWaitingState(this), EnemyState.Idle);
                break;
        }
    }

    /// <summary>Has a look at a place, unless he has something better to do. Alarmed he runs there.</summary>
    public void WalkToDestination(Vector3 position, bool isAlarmed = true)
    {
        // A walk under way also refuses: a second noise changes neither the place he heeds nor
        // IsAlarmed.
        if (LatestState is ChasePlayerState or StunnedState or ParalyzedState or CatchPlayerState or WalkToDestinationState or JumpState || IsFlying)
        {
            return;
        }

        // Place and pace are set before the state, so it finds them however soon it begins.
        Mind.Heed(position);
        IsAlarmed = isAlarmed;
        SetState(new NeighborWalkToDestinationState(this), EnemyState.MoveToPosition);
    }

    public void StartWalkToMechanismAlarm(Vector3 position)
    {
        if (!IsIgnorePlayer)
        {
            WalkToDestination(position);
        }
    }

    public void OnEvent(Vector3 position, bool isAggressive)
    {
        if (isAggressive)
        {
            WalkToDestination(position);
        }
    }

    public void Chase()
    {
        // A walk to a destination isn't in this list, unlike in WalkToDestination, so a chase may
        // interrupt it. Step calls this repeatedly, and the check for ChasePlayerState keeps the
        // chase from starting over.
        if (LatestState is not (ChasePlayerState or ParalyzedState or StunnedState or CatchPlayerState or JumpState) && !IsFlying)
        {
            SetState(new NeighborChasePlayerState(this), EnemyState.ChasePlayer);
        }
    }

    public void CatchPlayer()
    {
        // The log line dereferences Player, so CanChasePlayer must not be true without one.
        if (LatestState is not CatchPlayerState && CanChasePlayer())
        {
            Runtime.Log.Info($"{CharacterId} catches the player, {Vector3.Distance(Object.Position, Player!.Object.Position):0.0} m away");
            SetState(new NeighborCatchPlayerState(this), EnemyState.Catch);
        }
    }

    public override void StopChase()
    {
        // Stunned, jumping or catching he goes on with that; only a chase or a walk is broken off.
        if (LatestState is ChasePlayerState or WalkToDestinationState)
        {
            SetState(new NeighborIdleWaitingState(this), EnemyState.Idle);
        }
    }

    /// <summary>As <see cref="BaseAI.GoToTargetPosition"/>; where no door leads, he climbs after all.</summary>
    internal void Stroll(Vector3 position)
    {
        // Who is in the water already swims on.
        IsHunting = IsOnSwimmingArea();
        // The path is planned with the areas set just before. If it is only partial, it is dropped
        // and asked for again with all areas open, and IsHunting stays true until it is next set.
        GoToTargetPosition(position);
        if (NavAgent.PathState == PathState.Partial)
        {
            NavAgent.ClearPath();
            IsHunting = true;
            GoToTargetPosition(position);
        }
    }

    /// <summary>Turns his head to a place.</summary>
    internal void LookTo(Vector3 point)
    {
        _interest.Position = point;
        LookAt(_interest);
    }

    internal void ArriveAtDestination() => OnReachDestination?.Invoke();

    /// <summary>He stands before a fence, a window or water.</summary>
    private void Cross()
    {
        if (LatestState is not (JumpState or StunnedState or ParalyzedState or CatchPlayerState) && !IsFlying)
        {
            // The order decides: a carrier is ridden whatever its area, and any link but a
            // swimming one is jumped. At a swimming link, standing in water means out and standing
            // on land means in.
            SetState(
                NavAgent.Link!.Object.Get<ICarrier>() is { } carrier ? new NeighborRideState(this, carrier)
                : NavAgent.Link!.Area != Const.SWIM_NAVIGATION_AREA_NAME ? new NeighborJumpState(this)
                : IsOnSwimmingArea() ? new NeighborJumpFromSwimmingPoolState(this)
                : new NeighborJumpIntoSwimmingPoolState(this),
                EnemyState.Jumping);
        }
    }

    internal override void Recover(bool wasThrown = false)
    {
        HasShouted = false;
        // Only a throw sends him straight after the player, and only if he landed on the mesh.
        // Nobody checks here whether he sees him, so Target is set by hand first.
        if (wasThrown && NavAgent.IsOnMesh && !IsIgnorePlayer)
        {
            Target = Player;
            SetState(new NeighborChasePlayerState(this), EnemyState.ChasePlayer);
        }
        else
        {
            SetState(new NeighborIdleWaitingState(this), EnemyState.Idle);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The field is kept per thread, so only code on this thread finds him there.
        Current = this;
        // Senses and DistToDetect go in as functions, so Mind can read their value at the time it
        // asks.
        Mind = new Awareness(() => Senses, () => DistToDetect, WalkTo);
        Object.Add(new PlayerZones());
        _interest = Scene.Create("NeighborInterest");
        LookAt(null);
        var areas = NavWorld.Of(Runtime).Areas;
        _shortcuts = areas.Mask(WindowArea) | areas.Mask("Fence") | areas.Mask("Roof") | areas.Mask(Const.SWIM_NAVIGATION_AREA_NAME);
    }

    protected override void OnEnable()
    {
        // Needs Construct to have run. OnDisable undoes both subscriptions, so they don't reach
        // him while he is disabled.
        _alertEvent.Listen(this);
        _noises.Heard += Hear;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _alertEvent.UnListen(this);
        _noises.Heard -= Hear;
    }

    protected override void OnStart()
    {
        base.OnStart();
        _neverMindsPlayer = Difficulty.GetCurrentDifficultySettings.isNeighborIgnorsPlayer;
        Runtime.Log.Info(FormattableString.Invariant(
            $"Neighbor configs is => detectDistance = {DistToDetect}; viewAngle = {ViewAngle}; runSpeed = {RunSpeed:0.##}; frozen = {FreezingTime}; shocked = {ShockedTime}; stunned = {StunnedTime}"));
    }

    protected override void OnDestroy()
    {
        // Quests may have made him listen.
        TargetTriggersInteractor.OnPlayerExitTrigerLocation -= StopChase;
        // Another neighbour may have taken the place already, and his entry must stay.
        if (Current == this)
        {
            Current = null;
        }
    }
}
