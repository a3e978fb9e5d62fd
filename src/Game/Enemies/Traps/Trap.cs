/*
 * Forms the common base of traps that the player carries, lays down and recharges; a subclass says
 * in Fire what happens to the victim. Frame drives an armed trap: it moves the upper part and,
 * about every 0.1 second, lets Watch look for a target through FindTarget and Sees. _detected adds
 * up how long somebody has been near, and once that is enough the charge is spent and Fire is
 * called. Taking the trap in hand or disabling it disarms it; letting go or enabling it arms it
 * again.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>
/// Waits where it was thrown until somebody comes close: the neighbour sets it off at once, others have a moment to step back.
/// It fires once and needs a new battery then.
/// </summary>
public abstract class Trap(ItemType itemType) : BackpackItem(itemType), IFrame
{
    private const float Range = 1.6f;
    private const float TouchRange = 0.55f;
    private const float EyeHeight = 0.5f;
    /// <summary>
    /// At 0.1 second a look, this takes about 18 looks in a row.
    /// </summary>
    private const float _detectionMaxTimer = 1.8f;
    private const float LookPause = 0.1f;
    private const float Settling = 0.5f;
    private const float WarningPause = 0.3f;
    private const float Spin = 720;
    private const float Rise = 0.2f;

    private readonly List<Collider> _near = [];
    private InputSystem _inputSystem = null!;
    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;
    private DesignAnalytics _analytics = null!;
    private SceneController _sceneController = null!;
    private BatterySupply _batteries = null!;
    private Lamps _lamps = null!;
    private SceneObject? _locator;
    private float _downPos;
    private float _rest;
    private float _warned;
    /// <summary>
    /// Seconds that somebody has been in view without a break, whoever it was. Above 0 it also
    /// makes Frame raise and spin the upper part.
    /// </summary>
    private float _detected;
    /// <summary>
    /// Null until it is read from the item; OnEnable clears it so that the item is asked again.
    /// </summary>
    private bool? _isCharged;

    /// <summary>It fired, and the player was the reason. Of one that only makes noise he always is.</summary>
    public event Action? OnTrapTriggeredByPlayer;

    /// <summary>It can fire once more.</summary>
    public bool IsCharged
    {
        get => _isCharged ??= !Item.AdditionalData.recharge;
        private set
        {
            _isCharged = value;
            // The stored flag is the opposite: recharge is true when a battery is needed.
            Item.AdditionalData = Item.AdditionalData with { recharge = !value };
            ShowCharge();
        }
    }

    public bool IsArmed { get; private set; }

    /// <summary>It fired and isn't done yet.</summary>
    protected bool IsWorking { get; set; }

    /// <summary>How far its upper part comes up while it hunts or works, in metres.</summary>
    protected virtual float HeightOffset => 0;

    protected virtual bool IsSpinning => true;

    protected virtual bool IsOnlyLoud => false;

    protected DifficultyDataHolder Difficulty { get; private set; } = null!;

    protected ViewPool Effects { get; private set; } = null!;

    protected Noises Noises { get; private set; } = null!;

    private Item<TrapAdditionalData> Item => (Item<TrapAdditionalData>)Mediator.CreateItemWithUid(this);

    [Inject]
    public void InstallBindings(
        InputSystem inputSystem,
        IWindowHandler windowHandler,
        Localization texts,
        DesignAnalytics analytics,
        SceneController sceneController,
        BatterySupply batteries,
        DifficultyDataHolder difficulty,
        ViewPool effects,
        Noises noises)
    {
        (_inputSystem, _windowHandler, _texts, _analytics) = (inputSystem, windowHandler, texts, analytics);
        (_sceneController, _batteries, Difficulty, Effects, Noises) = (sceneController, batteries, difficulty, effects, noises);
    }

    /// <summary>From now on it waits for somebody. One that lies in a level does so from the beginning.</summary>
    public void StartThisTrap() => (IsArmed, _rest) = (true, Settling);

    public void StopThisTrap()
    {
        (IsArmed, IsWorking, _detected) = (false, false, 0);
        _locator?.LocalRotation = Quaternion.Identity;
        // Grants a whole second's travel at once, which brings the part down by up to 0.2 metres.
        Lift(0, 1);
    }

    public void Recharge()
    {
        if (IsCharged)
        {
            return;
        }

        if (_batteries.TrySpend(ItemId))
        {
            IsCharged = true;
            Runtime.Find<Speakers>()?.Play("TrapSet", Object.Position);
            // The HUD has to be asked again, since a charged trap no longer offers the reload
            // button.
            PlayerControllerNew.Instance?.InteractSystem.UpdateHud();
        }
        else
        {
            _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find("NO_BATTERIES"));
        }
    }

    public override void OnTookInHands()
    {
        StopThisTrap();
        // OnRemoveFromHands takes back both subscriptions; a handler left behind would let a trap
        // on the ground answer the reload button.
        _inputSystem.OnReloadTrap += Recharge;
        _inputSystem.OnPressInVain += Complain;
        _batteries.Follow(true);
        ShowCharge();
    }

    public override void OnRemoveFromHands()
    {
        _inputSystem.OnReloadTrap -= Recharge;
        _inputSystem.OnPressInVain -= Complain;
        _batteries.Follow(false);
        StartThisTrap();
    }

    public override void UpdateHud(InputSystem inputSystem) =>
        inputSystem.SpecialButtonState = !IsCharged && _batteries.HasAny ? SpecialButtonStates.ReloadTrap : SpecialButtonStates.Inactive;

    public virtual void Frame(float seconds)
    {
        if (!IsArmed)
        {
            return;
        }

        _rest -= seconds;
        var isUp = _detected > 0 || IsWorking;
        Lift(isUp ? HeightOffset : 0, seconds);
        if (isUp && IsSpinning)
        {
            _locator?.LocalRotation *= Turn.Yaw(-Spin * seconds);
        }

        if (_rest <= 0)
        {
            // Set anew rather than added to, so after a slow frame the missed looks aren't made up
            // for. A look counts as 0.1 second, however long ago the last one was.
            _rest = LookPause;
            ShowCharge();
            if (IsCharged)
            {
                Watch(LookPause);
            }
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _lamps = new Lamps(Object);
        _locator = Object.Find("Locator");
        _downPos = _locator?.LocalPosition.Y ?? 0;
    }

    protected override void OnEnable()
    {
        _isCharged = null;
        StartThisTrap();
    }

    protected override void OnDisable() => StopThisTrap();

    /// <param name="player">Him, if it was he who came too close.</param>
    /// <param name="target">Whoever else did.</param>
    protected abstract void Fire(PlayerControllerNew? player, IStunnable? target);

    protected static void Paralyze(IStunnable? target, ParalyzedType type)
    {
        // A BaseAI has its own way of being paralyzed. Others are frozen for Freezed and shocked
        // for any other type, and with null nothing happens.
        if (target is BaseAI enemy)
        {
            enemy.ParalyzedFromTrap(type);
        }
        else
        {
            target?.Stun(type == ParalyzedType.Freezed ? StunType.Freeze : StunType.Shocked);
        }
    }

    /// <summary>Something besides people that it works on, where it lies.</summary>
    /// <returns>True if it did, which took its charge.</returns>
    protected virtual bool TryWork() => false;

    private void Complain()
    {
        // Without a battery UpdateHud offers no reload, so this is the way to the popup in
        // Recharge. With a charged trap Recharge returns silently.
        if (!_batteries.HasAny && PlayerControllerNew.Instance is { ControlDisabled: false })
        {
            Recharge();
        }
    }

    private void Watch(float seconds)
    {
        if (TryWork())
        {
            IsCharged = false;
            return;
        }

        if (FindTarget() is not { } target)
        {
            // One look without a target starts the count over, so even 1.7 seconds already
            // gathered are lost.
            _detected = 0;
            return;
        }

        // Zero marks the first look of a hunt, so it is reported once and not at each look.
        if (_detected == 0 && target.Tag == Const.PLAYER_TAG)
        {
            Report(EventId.PrepareEnemy);
        }

        _detected += seconds;
        // An enemy skips the wait; a player or a cop has until 1.8 seconds, with a warning sound
        // about every third look.
        if (target.Tag != Const.ENEMY_TAG && _detected < _detectionMaxTimer)
        {
            _warned -= seconds;
            if (_warned <= 0)
            {
                _warned = WarningPause;
                Runtime.Find<Speakers>()?.Play("CodeLockButtonSound", Object.Position);
            }

            return;
        }

        _detected = 0;
        // Spent before Fire, so that an override of Fire already finds IsCharged false.
        IsCharged = false;
        var player = target.Tag == Const.PLAYER_TAG ? PlayerControllerNew.Instance : null;
        Fire(player, target.GetInParents<IStunnable>());
        if (player is not null)
        {
            Report(EventId.CaughtEnemy);
            player.SetNoise(3);
        }

        if (player is not null || IsOnlyLoud)
        {
            OnTrapTriggeredByPlayer?.Invoke();
        }
    }

    private void Report(EventId what) => _analytics.DesignEvent(what, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), ItemId);

    private void Lift(float height, float seconds)
    {
        if (_locator is not null)
        {
            var place = _locator.LocalPosition;
            // The clamp holds the step to 0.2 metres a second and keeps it from overshooting: with
            // 0.1 to go and a frame of 0.02 seconds it moves 0.004. Negative seconds would make
            // Math.Clamp throw.
            var way = _downPos + height - place.Y;
            _locator.LocalPosition = place with { Y = place.Y + Math.Clamp(way, -Rise * seconds, Rise * seconds) };
        }
    }

    /// <summary>An enemy, whoever else is near, or else the first who came. Who flies by doesn't count.</summary>
    private SceneObject? FindTarget()
    {
        SceneObject? found = null;
        var physics = PhysicsWorld.Of(Runtime);
        physics.FindInSphere(Object.Position, Range, Layers.All, Triggers.Ignore, _near);
        foreach (var collider in _near)
        {
            var target = collider.Owner;
            // Somebody already found gives way only to an enemy: of a cop, a player and an enemy
            // in that order, the cop is taken and then the enemy. Of several enemies the last in
            // the list counts, not the nearest.
            if ((found is null || target.Tag == Const.ENEMY_TAG) && target.Tag is Const.PLAYER_TAG or Const.ENEMY_TAG or Const.COP_TAG
                && target.Get<Flight>() is not { IsFlying: true } && Sees(physics, collider, target))
            {
                found = target;
            }
        }

        return found;
    }

    private bool Sees(PhysicsWorld physics, Collider collider, SceneObject target)
    {
        if (Vector3.Distance(Object.Position, target.Position) < TouchRange)
        {
            return true;
        }

        var eye = Object.Position + new Vector3(0, EyeHeight, 0);
        var way = collider.WorldCenter - eye;
        // The target is seen if the ray meets nothing on its way to the collider's centre, or if
        // what it meets is the target's own body.
        return !physics.Ray(eye, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, WorldItem.Rigidbody) || hit.Body == collider.Body;
    }

    private void ShowCharge() => _lamps.Show(IsCharged ? 3 : 0);
}
