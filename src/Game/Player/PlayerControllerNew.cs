/*
 * Joins the player's parts into one component. InstallBindings stores the services, OnCreate hands
 * them to the movement, view, interaction, bob and figure it builds, and OnEnable and OnDisable
 * tie these to input, raycaster and settings and untie them again, so the calls must come in that
 * order. From then on Step drives movement and the throw collider, Frame the bob and the charge of
 * a throw, and LateFrame the view, hands and figure. Movement reports back through events, which
 * OnCreate turns into sounds, noise and animation. ControlDisabled is the shared switch that Step,
 * LateFrame and several input handlers ask first.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Save;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Player;

/// <summary>The player of a level, for everyone who deals with him: what he does, and what can be done to him.</summary>
public sealed partial class PlayerControllerNew(PlayerTuning tuning, SceneObject spineTarget, SceneObject eyes, PlayerHands hands)
    : Component, IInteractingEntity, IOffStage, IStep, IFrame, ILateFrame
{
    // Who ducks comes down without a sound from half a metre, which makes so many metres a second.
    private const float SoftLanding = 4;

    /// <summary>
    /// Nothing here checks these fields for null, so the other methods may run only after
    /// InstallBindings and OnCreate have filled them.
    /// </summary>
    private PlayerAudioController _audioController = null!;
    private HeadBob _bob = null!;
    private PlayerFigure _figure = null!;
    private SettingsHolder _settingsHolder = null!;
    private InputAxes _inputAxes = null!;
    private PlayerRaycaster _playerRaycaster = null!;
    private PlayerZones _zones = null!;
    private FreezeEffect _freezeEffect = null!;
    private DrunkEffect _drunkEffect = null!;
    private IWindowHandler _windowHandler = null!;
    private IAudioSystem _audioSystem = null!;
    private SceneController _sceneController = null!;
    private DesignAnalytics _analytics = null!;
    private Localization _texts = null!;
    private AchievementEvent _achievementEvent = null!;
    private Noises _noises = null!;

    /// <summary>The player of the level that is played, or null. Several games in one process have a thread each.</summary>
    [field: ThreadStatic]
    public static PlayerControllerNew? Instance { get; private set; }

    public InputSystem InputSystem { get; private set; } = null!;

    /// <summary>
    /// Null until OnCreate has built it, as are View, InteractSystem and Body. In a second player,
    /// which gives up early in OnCreate, they stay null.
    /// </summary>
    public PlayarMovement Movement { get; private set; } = null!;

    public PlayerView View { get; private set; } = null!;

    public PlayerInteractSystem InteractSystem { get; private set; } = null!;

    public CharacterBody Body { get; private set; } = null!;

    public SceneObject Eyes => eyes;

    public PlayerHands Hands => hands;

    public required HelpArrow HelpArrow { get; init; }

    public bool HasItemInHands => InteractSystem.ItemInHands is not null;

    /// <summary>
    /// Jump asks this switch and not ControlDisabled; the two are set apart from each other.
    /// </summary>
    public bool JumpDisabled { get; set; }

    /// <summary>
    /// While set, Step moves the body stiffly or not at all, the view doesn't turn, and
    /// interacting, sitting by key and starting a throw are ignored. A throw already begun goes on
    /// charging and can still end, since EndPress asks only for IsThrowing.
    /// </summary>
    public bool ControlDisabled { get; set; }

    /// <summary>
    /// Only stores the services. Nothing is subscribed yet, because the handlers need parts that
    /// OnCreate builds.
    /// </summary>
    [Inject]
    public void InstallBindings(
        IWindowHandler windowHandler,
        InputSystem inputSystem,
        InputAxes inputAxes,
        IAudioSystem audioSystem,
        PlayerRaycaster playerRaycaster,
        SceneController sceneController,
        SettingsHolder settingsHolder,
        DesignAnalytics analytics,
        Localization texts,
        AchievementEvent achievementEvent,
        Analytics times,
        Noises noises)
    {
        (_windowHandler, InputSystem, _inputAxes, _audioSystem) = (windowHandler, inputSystem, inputAxes, audioSystem);
        (_playerRaycaster, _sceneController, _settingsHolder) = (playerRaycaster, sceneController, settingsHolder);
        (_analytics, _texts, _achievementEvent, _noises) = (analytics, texts, achievementEvent, noises);
        times.SetTimeSpawn();
    }

    public void Step(float seconds)
    {
        // Three cases: with free control both movement and throw collider run; when held, a body
        // that isn't kinematic still gets stiff movement; a held kinematic body gets nothing and
        // is left to whoever moves it.
        if (!ControlDisabled)
        {
            Movement.PhysicsWork(seconds);
            _throwCollider.PhysicsWork(seconds);
        }
        else if (!Body.IsKinematic)
        {
            Movement.PhysicsWork(seconds, isStiff: true);
        }
    }

    public void Frame(float seconds)
    {
        _bob.Frame(seconds);
        // The charge comes from the game clock, not from counted frames. With the default
        // ThrowCharge of 0.5 s, 0.2 s of holding gives a force of 0.4; from 0.5 s on it stays at
        // 1.
        DrawBack();
    }

    public void LateFrame(float seconds)
    {
        // RotateView isn't even called while control is disabled. Zero then means no turn, and the
        // hands still sway with the bob and the fall.
        var turned = ControlDisabled ? Vector2.Zero : View.RotateView();
        hands.Sway(turned, eyes.LocalPosition, _bob.Swing, Body.Velocity.Y, seconds);
        _figure.Follow(View.Pitch, seconds);
    }

    public void Jump()
    {
        if (!JumpDisabled)
        {
            Movement.Jump();
        }
    }

    /// <summary>Brings the left hand up with whatever is at its place for a tablet. Needs empty hands.</summary>
    public Component GetInfo() => this;

    public void TakeTablet() => hands.Animation.SetTrigger("TakeTablet");

    public void HideTablet() => hands.Animation.SetTrigger("HideTablet");

    public void SitBtnClick() => Movement.Sit();

    public void InteractWithItem()
    {
        if (!ControlDisabled)
        {
            InteractSystem.InteractWithItem();
        }
    }

    /// <summary>Tells everyone who listens that there was something to hear where the player is.</summary>
    public void SetNoise(int level) => _noises.Make(Object.Position, level, isPlayers: true);

    protected override void OnCreate()
    {
        // Null or a destroyed leftover lets this player take over. A second living one leaves
        // before anything is built or Instance is touched.
        if (Instance is { IsDestroyed: false })
        {
            Runtime.Log.Warning("There is a player already");
            Destroy();
            return;
        }

        Instance = this;
        // PlayerMaker adds the required components before the controller, so they can be found
        // here.
        Body = Object.Require<CharacterBody>();
        _audioController = Object.Require<PlayerAudioController>();
        _zones = Object.Require<PlayerZones>();
        _freezeEffect = eyes.Require<FreezeEffect>();
        _drunkEffect = eyes.Require<DrunkEffect>();
        _zones.Entered += Enter;
        // Movement has to be built before the bob and the figure, which both take it; the figure
        // takes the bob as well.
        Movement = new PlayarMovement(tuning, Body, Object.Require<CapsuleCollider>(), _zones, InputSystem);
        _throwCollider = Object.CreateChild("ThrowCollider").Add(new ThrowCollider(tuning, Body, Object.Require<CapsuleCollider>()));
        // Gets this controller half built: View, _bob and _figure are still null, so its
        // constructor can't use them.
        InteractSystem = new PlayerInteractSystem(tuning, this, hands, _playerRaycaster, _achievementEvent);
        View = new PlayerView(tuning, Object, spineTarget, _inputAxes);
        _bob = new HeadBob(tuning, Movement, spineTarget, eyes);
        _figure = new PlayerFigure(tuning, Movement, _bob, Body, hands, eyes.Require<Camera>());
        // A swimming stroke has its own sound and makes no noise for listeners; a step on the
        // ground makes noise of level 1.
        Movement.Stepped += () =>
        {
            if (Movement.IsSwimming)
            {
                _audioController.PlayStroke();
                return;
            }

            _audioController.PlayFootStepAudio();
            SetNoise(1);
        };
        // Going in or out of swimming switches the reach, by default between 2.5 and 3.4 m. The
        // splash gets true only on going in while falling faster than 2 m/s: at 3 m/s it is true,
        // at 1.5 false.
        Movement.Swims += swims =>
        {
            hands.Animation.SetBool("Swim", swims);
            _playerRaycaster.rayLength = swims ? tuning.SwimReach : tuning.Reach;
            _audioController.PlaySplash(swims && Body.Velocity.Y < -2);
        };
        Movement.Jumped += _audioController.PlayJumpSound;
        Movement.Landed += speed =>
        {
            _bob.Land(speed);
            _audioController.PlayLandingSound();
            // The sound plays either way, but noise is spared only to a seated player who lands
            // softly. Seated at 3 m/s makes none; standing at 3 or seated at 5 makes level 2.
            if (speed > SoftLanding || !Movement.IsSitted)
            {
                SetNoise(2);
            }
        };
    }

    /// <summary>
    /// Each subscription here needs its match in OnDisable, or the handler would run twice once the
    /// player is enabled again. The raycaster's handlers are bound to the InteractSystem of this
    /// moment, so it must not be replaced in between.
    /// </summary>
    protected override void OnEnable()
    {
        InputSystem.OnJump += Jump;
        InputSystem.OnSit += SitByHand;
        InputSystem.OnInteract += InteractWithItem;
        InputSystem.OnThrowStart += StartPress;
        InputSystem.OnThrowEnd += EndPress;
        InputSystem.OnThrowCancel += CancelPress;
        _playerRaycaster.OnTarget += InteractSystem.SeeTarget;
        _playerRaycaster.OnMyHomeDoor += InteractSystem.SeeTarget;
        _playerRaycaster.OffTarget += InteractSystem.LostTarget;
        _settingsHolder.OnSensitivityChange += SetSensitivity;
        _settingsHolder.CallOnInit(OnSettingsLoaded);
    }

    protected override void OnDisable()
    {
        InputSystem.OnJump -= Jump;
        InputSystem.OnSit -= SitByHand;
        InputSystem.OnInteract -= InteractWithItem;
        InputSystem.OnThrowStart -= StartPress;
        InputSystem.OnThrowEnd -= EndPress;
        InputSystem.OnThrowCancel -= CancelPress;
        _playerRaycaster.OnTarget -= InteractSystem.SeeTarget;
        _playerRaycaster.OnMyHomeDoor -= InteractSystem.SeeTarget;
        _playerRaycaster.OffTarget -= InteractSystem.LostTarget;
        _settingsHolder.OnSensitivityChange -= SetSensitivity;
        _settingsHolder.Unregister(OnSettingsLoaded);
        // Only a player who is switched off but still exists has his effects stopped and his throw
        // ended; with the object destroyed, both are skipped.
        if (!Object.IsDestroyed)
        {
            StopAllEffects();
            // No animation will end a throw that has begun.
            InteractSystem.ThrowEvent();
        }
    }

    protected override void OnDestroy()
    {
        // A rejected second player ends up here too and must not clear the first one's Instance.
        // As Instance is kept per thread, this has to run on the thread that ran OnCreate.
        if (Instance == this)
        {
            Instance = null;
        }
    }

    /// <summary>Who is held can't sit down, but whoever holds him may still tell him to.</summary>
    private void SitByHand()
    {
        if (!ControlDisabled)
        {
            SitBtnClick();
        }
    }

    private void OnSettingsLoaded(IDataHolder settings) => SetSensitivity(0);

    /// <summary>
    /// The argument is ignored and the clamped value read from the holder, so the 0 from
    /// OnSettingsLoaded never becomes a sensitivity.
    /// </summary>
    private void SetSensitivity(float _) => View.XSensitivity = View.YSensitivity = _settingsHolder.ClampedSensitivity;
}
