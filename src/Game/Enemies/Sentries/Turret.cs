/*
 * Turns a turret's head, barrel and lids towards the player and fires its ice nozzle at him. Two
 * things run side by side: Frame poses the model and colours the lights, while the Guard routine
 * waits for a chance, shoots and keeps the pause between shots. Both ask IsAwake and SeesPlayer,
 * so being switched off or broken down stops both aiming and new shots. SeesPlayer checks only
 * distance and angle; whether a shot can be taken is left to the nozzle's IsFree.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Enemies;

/// <summary>Follows the player with its nose, through walls too, and sneezes ice at him wherever it has a free line.</summary>
public sealed class Turret : Component, IFrame, IStunnable, IContactEnter
{
    private const string Model = "models/props/Turret.glb";

    private const float MostTilt = 35;
    private const float LidsOpen = 0;
    private const float LidsDoubtful = 26;
    private const float LidsShut = 70;

    private DesignAnalytics _analytics = null!;
    private SceneController _sceneController = null!;
    private TurretSettings _settings;
    private Breakdown _breakdown = null!;
    private IceNozzle _nozzle = null!;
    private SignalLights _lights = null!;
    private SceneObject _head = null!;
    private SceneObject _barrel = null!;
    private SceneObject _lids = null!;
    private Quaternion _lidsRest;
    private float _lidTurn = LidsShut;

    /// <summary>Switched on.</summary>
    public bool IsWork { get; private set; } = true;

    public string EnemyId => _settings.id;

    /// <summary>
    /// The switch and a breakdown are kept apart, so a turret that recovers while switched off
    /// stays asleep.
    /// </summary>
    private bool IsAwake => IsWork && !_breakdown.IsBroken;

    public static Turret AddTo(SceneObject place) => place.Scene.Assemble(() =>
    {
        var turret = place.Scene.PlaceModel(Model, name: nameof(Turret)).Root;
        turret.Place(place.Position, place.Rotation);
        turret.Add(new CapsuleCollider { Radius = 0.42f, Height = 1.5f, Center = new Vector3(0, 0.75f, 0) });
        // OnCreate passes this body to the nozzle, so it has to be on the object as well.
        turret.Add(new Body { IsKinematic = true, UseGravity = false });
        return turret.Add(new Turret());
    });

    [Inject]
    public void InstallBindings(DifficultyDataHolder difficulty, DesignAnalytics analytics, SceneController sceneController) =>
        (_settings, _analytics, _sceneController) = (difficulty.GetCurrentDifficultySettings.turretSettings, analytics, sceneController);

    public void SetState(bool isWork) => IsWork = isWork;

    public void Stun(StunType type)
    {
        // A breakdown under way isn't restarted or lengthened by another hit, and glue has no
        // effect here.
        if (_breakdown.IsBroken || type == StunType.Glued)
        {
            return;
        }

        Run(stop => _breakdown.Last(
            type,
            type switch { StunType.Freeze => _settings.frozenTime, StunType.Shocked => _settings.shockedTime, _ => _settings.stunnedTime },
            stop,
            isSilent: !IsWork));
    }

    public void ContactEnter(in Contact contact)
    {
        // Only a world item moving faster than 1 counts as a throw; one that is set down gently or
        // merely touches does nothing.
        if (contact.Other.Owner.Get<WorldItem>() is not null && contact.OtherVelocity.Length() > 1)
        {
            Stun(StunType.Hit);
        }
    }

    public void Frame(float seconds)
    {
        var isAwake = IsAwake;
        var target = isAwake && SeesPlayer() ? PlayerControllerNew.Instance : null;
        // The order matters: sleep outranks the rest, then no player in view, and only a seen
        // player makes the nozzle's line decide between angry and wary.
        _lights.Color = !isAwake ? SignalLights.Asleep
            : target is null ? SignalLights.Calm
            : _nozzle.IsFree ? SignalLights.Angry
            : SignalLights.Wary;
        var way = target is null ? Object.Forward : Vector3.Transform(target.Eyes.Position - _head.Position, Quaternion.Identity);
        // The exponential makes the turn equally fast at any frame rate. With a speed of 6, half a
        // second covers 1 - e^-1, about 63 percent of what is left.
        var share = 1 - MathF.Exp(-_settings.rotationBarrelSpeed / 3 * seconds);
        // Without its height the direction turns the head only sideways; the barrel does the
        // tilting.
        _head.Rotation = Quaternion.Slerp(_head.Rotation, Turn.LookAlong(way with { Y = 0 }), share);
        // A negative tilt points up. A player as far above as he is away gives -45, which is held
        // at -35. Asleep, the barrel hangs down at the full 35.
        var tilt = !isAwake ? MostTilt : Math.Clamp(-MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) / Turn.ToRadians, -MostTilt, MostTilt);
        _barrel.LocalRotation = Quaternion.Slerp(_barrel.LocalRotation, Turn.Euler(tilt, 0, 0), share);
        var lids = !isAwake ? LidsShut : target is null ? LidsDoubtful : LidsOpen;
        _lidTurn += (lids - _lidTurn) * (1 - MathF.Exp(-8 * seconds));
        // The turn is laid over the rest pose from the model, so that pose must be read before the
        // first frame changes it.
        _lids.LocalRotation = Turn.Euler(_lidTurn, 0, 0) * _lidsRest;
    }

    protected override void OnCreate()
    {
        _breakdown = Object.Add(new Breakdown());
        (_head, _barrel, _lids) = (Object.Require("Head"), Object.Require("Barrel"), Object.Require("Lids"));
        _lidsRest = _lids.LocalRotation;
        _lights = SignalLights.Of(_barrel);
        _nozzle = Object.Require("Muzzle").Add(new IceNozzle(Object.Get<Body>()));
    }

    protected override void OnStart() => Run(Guard);

    private async Task Guard(CancellationToken stop)
    {
        while (true)
        {
            await Runtime.Waits.Until(() => IsAwake && SeesPlayer() && _nozzle.IsFree, stop);
            // The pause counts from the start of the shot. With a fireRate of 3, a shot that lasts
            // 1 second is followed by 2 more seconds of waiting, and one that lasts 4 by none.
            var began = Runtime.Clock.Game;
            // The nozzle gets the check itself and not its present value, so it can ask again
            // during the shot whether the turret is still awake.
            if (await _nozzle.Shoot(() => IsAwake, stop))
            {
                _analytics.DesignEvent(EventId.CaughtEnemy, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), EnemyId);
            }

            await Runtime.Waits.Until(() => Runtime.Clock.Game - began >= _settings.fireRate, stop);
        }
    }

    private bool SeesPlayer()
    {
        // The pattern also fails when there is no player at all.
        if (_settings.isIgnorePlayer || PlayerControllerNew.Instance is not { IsOn: true, IsCaught: false, Frozen: false } player)
        {
            return false;
        }

        var way = player.Object.Position - Object.Position;
        // The angle is measured to each side of the nose: 60 means a dot product above 0.5, a cone
        // 120 wide. From 180 on the cosine is no use, since it rises again and would narrow the
        // view, so such a turret sees all round.
        return way.Length() < _settings.distanceToDetect
            && (_settings.viewAngle >= 180 || Vector3.Dot(Vector3.Normalize(way), Object.Forward) > MathF.Cos(_settings.viewAngle * Turn.ToRadians));
    }
}
