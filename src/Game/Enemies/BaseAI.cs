using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>Somebody who walks a route until the player gives him something better to do.</summary>
public abstract partial class BaseAI(EnemyTuning tuning)
    : Component, IChaser, IInteractingEntity, IOffStage, IPublisher<AlertEvent, PolicemanAlertEvent>, IFrame
{
    private (StateMachine State, EnemyState Flag)? _requested;
    private Routine? _life;
    private Voice? _voice;
    private float? _ownDistToDetect;

    /// <summary>Raised after every change of the state; the old flag still holds.</summary>
    public event Action<BaseAI, StateMachine?>? OnStateChanged;

    public StateMachine? CurrentState { get; private set; }

    public EnemyState State { get; private set; }

    public EnemyState PreviousEnemyState { get; private set; }

    /// <summary>After the player, or on the way to where he was.</summary>
    public bool IsChasing { get; private set; }

    /// <summary>Neither sees nor hears, and keeps his state.</summary>
    public bool IsAIDisabled { get; protected set; }

    /// <summary>Whom he is after.</summary>
    public PlayerControllerNew? Target { get; protected set; }

    public NavAgent NavAgent { get; private set; } = null!;

    public Flight Flight { get; private set; } = null!;

    /// <summary>Held in the air, or thrown.</summary>
    protected bool IsFlying => Flight.IsFlying;

    public required ICharacterSkin CharacterSkin { get; set; }

    public float WalkSpeed => tuning.WalkSpeed;

    public float RunSpeed { get; protected set; }

    public float SearchSpeed => tuning.SearchSpeed;

    public float SwimSpeed => tuning.SwimSpeed;

    public float StunnedTime { get; protected set; }

    public float ShockedTime { get; protected set; }

    public float FreezingTime { get; protected set; }

    public float DistToDetect => _ownDistToDetect ?? Difficulty.GetCurrentDifficultySettings.distanceToDetect;

    public float ViewAngle { get; protected set; }

    public Func<AlertEvent>? Event1 { get; set; }

    public Func<PolicemanAlertEvent>? Event2 { get; set; }

    /// <summary>Where one looks him in the eye.</summary>
    public Vector3 Head => Object.Position + new Vector3(0, tuning.Eyes, 0);

    /// <summary>What reports call him.</summary>
    public abstract string CharacterId { get; }

    internal DifficultyDataHolder Difficulty { get; private set; } = null!;

    internal IWindowHandler WindowHandler { get; private set; } = null!;

    internal IAudioSystem AudioSystem { get; private set; } = null!;

    internal Localization Texts { get; private set; } = null!;

    protected EnemyTuning Tuning => tuning;

    protected string LevelName => _sceneController.PlayedPlaceName();

    /// <summary>What he does next, or does now.</summary>
    internal StateMachine? LatestState => _requested?.State ?? CurrentState;

    private SceneController _sceneController = null!;
    private DesignAnalytics _analytics = null!;

    public virtual bool IsRushing => false;

    public Component GetInfo() => this;

    [Inject]
    public void Construct(
        DifficultyDataHolder difficulty,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        SceneController sceneController,
        DesignAnalytics analytics,
        Localization texts,
        IBinder binder)
    {
        (Difficulty, WindowHandler, AudioSystem) = (difficulty, windowHandler, audioSystem);
        (_sceneController, _analytics, Texts) = (sceneController, analytics, texts);
        binder.Bind(this);
    }

    /// <summary>
    /// Asks for a state, which begins with the next frame. Of several asked for until then only the last one does, but
    /// whatever he was about to do, a blow in that moment isn't lost.
    /// </summary>
    public void SetState(StateMachine newState, EnemyState flagState)
    {
        if (!IsAIDisabled && (!IsBlow(_requested?.State) || IsBlow(newState) || newState is NoneState))
        {
            _requested = (newState, flagState);
        }
    }

    public virtual void SetActiveAi(bool isActive) => Object.Active = isActive;

    /// <summary>Makes him see this far, whatever the difficulty.</summary>
    public void SetDetectDistance(float metres) => _ownDistToDetect = metres;

    public void SetTarget(PlayerControllerNew? target) => Target = target;

    public abstract void Patrol();

    public void Return() => Patrol();

    /// <summary>Gives up whoever he was after.</summary>
    public abstract void StopChase();

    public void Frame(float seconds)
    {
        if (_requested is var (state, flag))
        {
            _requested = null;
            Enter(state, flag);
        }

        Pace(seconds);
    }

    internal void Report(EventId what) => _analytics.DesignEvent(what, $"{SubEventId.MainGame}", LevelName, CharacterId);

    internal void Announce(string term, float seconds) => WindowHandler.Announce(Object, Texts, term, seconds);

    /// <summary>Says something, and leaves off what he was saying.</summary>
    internal void Say(string words)
    {
        _voice?.Stop();
        _voice = Runtime.Find<Speakers>()?.Play(words, Head);
    }

    /// <summary>Goes on with his life after somebody knocked him out of it.</summary>
    /// <param name="wasThrown">He just landed on his feet.</param>
    internal abstract void Recover(bool wasThrown = false);

    /// <summary>Takes over the numbers of the chosen difficulty.</summary>
    protected virtual void InitializeData()
    {
        var settings = Difficulty.GetCurrentDifficultySettings;
        StunnedTime = settings.stunnedDuration;
        ShockedTime = settings.shockedDuration;
        FreezingTime = settings.freezeDuration;
        RunSpeed = tuning.RunSpeed * settings.speedMultiplicator;
        ViewAngle = settings.viewAngle;
    }

    /// <summary>States in which he is after the player. A jump on the way changes nothing about it.</summary>
    protected bool IsChaseState(StateMachine state) =>
        state is ChasePlayerState or WalkToDestinationState || (state is JumpState && IsChasing);

    protected virtual void InvokeAlertEvent(bool isAggressive) => Event1?.Invoke().Publish(Object.Position, isAggressive);

    protected override void OnCreate()
    {
        NavAgent = Object.Require<NavAgent>();
        Body = Object.Require<Body>();
        Flight = Object.Require<Flight>();
        Flight.Grabbed += () => LeaveGround(new GrabbedState(this), EnemyState.Grabbed);
        Flight.Thrown += () => LeaveGround(new ThrownState(this), EnemyState.Thrown);
    }

    protected override void OnStart() => InitializeData();

    protected override void OnDisable()
    {
        if (!Object.IsDestroyed)
        {
            GiveUpCatch();
        }
    }

    /// <summary>Lets go at once: who is taken out of the game begins no other state until he is back.</summary>
    protected void GiveUpCatch()
    {
        if (CurrentState is CatchPlayerState)
        {
            _life?.Stop();
            CurrentState.Dispose();
        }

        if (LatestState is CatchPlayerState)
        {
            Patrol();
        }
    }

    private static bool IsBlow(StateMachine? state) => state is StunnedState or ParalyzedState or GrabbedState or ThrownState;

    private void LeaveGround(StateMachine state, EnemyState flag)
    {
        Halt();
        NavAgent.Enabled = false;
        SetState(state, flag);
    }

    private void Enter(StateMachine state, EnemyState flag)
    {
        PreviousEnemyState = State;
        CurrentState?.Dispose();
        _life?.Stop();
        CurrentState = state;
        _life = Run(state.Live);
        OnStateChanged?.Invoke(this, state);
        State = flag;
        Flight.IsGrabAllowed = state is not CatchPlayerState;
        if (IsChaseState(state) != IsChasing)
        {
            IsChasing = !IsChasing;
            Runtime.Log.Info($"Chase {(IsChasing ? "Started" : "Ended")}: {CharacterId}");
            InvokeAlertEvent(IsChasing);
        }
    }
}
