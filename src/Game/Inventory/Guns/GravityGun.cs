/*
 * With empty hands' work to do, Frame looks ahead through Seek and gives the result to Aim, which
 * outlines it; a press then goes through Interact to Grab. Grab hangs the thing under the player's
 * eyes, kinematic and without colliders, and from then on Frame only calls Carry. Throw undoes
 * this, and with force 0 it is also the way to let go. GrabbedObject decides between the two
 * modes. Forget takes off the handlers that Grab put on, so the two must stay paired.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Inventory;

/// <summary>Lifts things and people from afar, lets them float ahead of the player, and hurls them away.</summary>
public sealed class GravityGun() : BackpackItem(ItemType.GravityGun), IFrame
{
    private const float LookPause = 0.05f;
    private const float AimHelp = 0.12f;

    // Metres a second for a full throw: what is light doesn't fly out of the world, what is heavy flies at all.
    private const float ThrowForceMultiplier = 30;
    private const float SlowestThrow = 9;
    private const float FastestThrow = 26;

    // Things follow the view like something that has a weight.
    private const float Haste = 9;

    private static readonly Color Reachable = Color.Hex("#00ffff");
    private static readonly Color TooNear = Color.Hex("#ff3b2a");

    private readonly List<Collider> _colliders = [];
    private InputSystem _inputSystem = null!;
    private PlayerRaycaster _playerRaycaster = null!;
    private IAudioSystem _audioSystem = null!;
    private SceneObject _muzzle = null!;
    private GravityBeam _beam = null!;
    private Voice? _hum;
    private IGrabable? _target;
    private float _minDetectionDistance;
    private float _maxDetectionDistance;
    /// <summary>
    /// Seconds until the next look; it runs down only while the gun is in hands and holds nothing.
    /// </summary>
    private float _rest;
    private float _away;
    private ItemShape _shape;
    private bool _isInHands;

    public IGrabable? GrabbedObject { get; private set; }

    public bool HasGrabbedObject => GrabbedObject is not null;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    [Inject]
    public void InstallBindings(InputSystem inputSystem, PlayerRaycaster playerRaycaster, IAudioSystem audioSystem) =>
        (_inputSystem, _playerRaycaster, _audioSystem) = (inputSystem, playerRaycaster, audioSystem);

    public override void OnTookInHands()
    {
        var reach = ((Item<GravityGunAdditionalData>)Mediator.CreateItemWithUid(this)).AdditionalData;
        (_minDetectionDistance, _maxDetectionDistance) = (reach.minDetectionDistance, reach.maxDetectionDistance);
        _isInHands = true;
        _inputSystem.OnInteract += Interact;
    }

    public override void OnRemoveFromHands()
    {
        _inputSystem.OnInteract -= Interact;
        _isInHands = false;
        // Lets go of what is held. Aim(null) then clears the outline and gives the hands their
        // raycaster back, even if nothing was held.
        Throw(0);
        Aim(null);
    }

    public override void UpdateHud(InputSystem inputSystem) => inputSystem.SpecialButtonState =
        _target is not null && CanGrab(_target.gameObject, ignoreMinDistance: false) ? SpecialButtonStates.TakeItem : SpecialButtonStates.Inactive;

    /// <summary>What it holds flies, not the gun.</summary>
    public override bool Hurl(float power)
    {
        // Read before Throw, which clears GrabbedObject.
        var holds = HasGrabbedObject;
        Throw(power);
        return holds;
    }

    /// <summary>Whether the gun could lift something now.</summary>
    public bool CanGrab(SceneObject obj, bool ignoreMinDistance)
    {
        var distance = Vector3.Distance(_muzzle.Position, obj.Position);
        return !HasGrabbedObject && obj.Get<IGrabable>() is { IsGrabAllowed: true }
            && distance <= _maxDetectionDistance && (ignoreMinDistance || distance >= _minDetectionDistance);
    }

    public bool IsGrabbed(SceneObject obj) => GrabbedObject?.gameObject == obj;

    public void Grab(SceneObject obj)
    {
        Aim(null);
        var grabbed = GrabbedObject = obj.Require<IGrabable>();
        // Has to come after Aim(null), which has just switched the raycaster on.
        _playerRaycaster.enabled = false;
        // A disabled thing is let go in full; a destroyed one is only forgotten, as there is
        // nothing left to throw.
        grabbed.Disabled += LetGo;
        grabbed.Destroyed += Forget;
        grabbed.Grab();
        // Starts from where the thing is, so that Carry draws it in smoothly instead of with a
        // jump.
        _away = Vector3.Distance(Player.Eyes.Position, obj.Position);
        grabbed.Rigidbody?.IsKinematic = true;
        _colliders.Clear();
        // Only those that are on are remembered, so Throw doesn't switch on a collider that was
        // off before.
        _colliders.AddRange(obj.GetAllBelow<Collider>().Where(c => c is { Enabled: true, IsTrigger: false }));
        _colliders.ForEach(c => c.Enabled = false);
        obj.SetParent(Player.Eyes);
        _shape = ItemShape.Of(obj);
        _beam.Hold(obj, _shape.Middle);
        _hum = Runtime.Find<Speakers>()?.Play("GravityGunHold");
        _audioSystem.PlaySound(Clips.GravityGunGrab);
        PlayerAction.ObjectGrabbedInvoke(grabbed);
    }

    /// <param name="force">How far the arm was drawn back, 0 to 1; 0 lets go.</param>
    public void Throw(float force)
    {
        if (GrabbedObject is not { } grabbed)
        {
            return;
        }

        var thing = grabbed.gameObject;
        // Comes first, so that nothing below can lead back here through Disabled. It clears
        // GrabbedObject, which is why the thing was taken out before.
        Forget();
        // LetGo answers Disabled, so the thing may be inactive here; it then keeps its parent.
        if (thing.ActiveInScene)
        {
            thing.SetParent(null);
        }

        _colliders.ForEach(c => c.Enabled = true);
        var body = grabbed.Rigidbody;
        body?.IsKinematic = false;
        body?.Continuous = true;
        grabbed.Throw();
        // At full force a mass of 1 gives 30, cut to 26; a mass of 2 gives 15; a mass of 10 gives
        // 3, raised to 9. The force is applied after the limits, so a weak throw may be slower
        // than SlowestThrow, and 0 just drops the thing.
        var speed = force * Math.Clamp(ThrowForceMultiplier / (body?.Mass ?? 1), SlowestThrow, FastestThrow);
        body?.Velocity = Player.Eyes.Forward * speed;
        if (force > 0)
        {
            Runtime.Find<Speakers>()?.Play("GravityGunThrow", _muzzle.Position);
            Player.Hands.Kick(force);
        }

        PlayerAction.GrabbedObjectThrownInvoke(grabbed);
    }

    public void Frame(float seconds)
    {
        if (!_isInHands)
        {
            return;
        }

        if (GrabbedObject is { } grabbed)
        {
            Carry(grabbed.gameObject, seconds);
            return;
        }

        _rest -= seconds;
        if (_rest <= 0)
        {
            _rest = LookPause;
            Aim(Seek());
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _muzzle = Object.Find("muzzle") ?? Object;
        _beam = Object.CreateChild("GravityEffect").Add(new GravityBeam(_muzzle, Object.Find("Core")));
    }

    protected override void OnDestroy()
    {
        // Otherwise the thing would go on calling the handlers of a destroyed gun, and the hum
        // would not be stopped.
        if (GrabbedObject is not null)
        {
            Forget();
        }
    }

    private void Interact()
    {
        // Asked again, because the last look may be LookPause old and both player and target may
        // have moved since.
        if (_target is { } target && CanGrab(target.gameObject, ignoreMinDistance: false))
        {
            Grab(target.gameObject);
            Player.InteractSystem.UpdateHud();
        }
    }

    private IGrabable? Seek()
    {
        var eyes = Player.Eyes;
        // The cast starts at the eyes but CanGrab measures from the muzzle, so it goes a metre
        // further and leaves the decision to CanGrab.
        var found = PhysicsWorld.Of(Runtime).SphereCast(
            eyes.Position, AimHelp, eyes.Forward, _maxDetectionDistance + 1, Layers.All, Triggers.Ignore, out var hit, Player.Body);
        // The near limit is ignored, so that a thing too close still becomes the target: Aim
        // outlines it in TooNear, and Interact refuses it.
        return found && hit.Object.GetInParents<IGrabable>() is { } seen && CanGrab(seen.gameObject, ignoreMinDistance: true)
            // What goes into a pocket needs no gun once a hand reaches it.
            && !(hit.Distance < _playerRaycaster.rayLength && seen.gameObject.Get<IBelonging>() is not null)
            ? seen
            : null;
    }

    /// <summary>While the gun points at something, hands don't reach for it.</summary>
    private void Aim(IGrabable? target)
    {
        var changed = target != _target;
        if (changed && _target is { gameObject: { IsDestroyed: false } lost })
        {
            lost.Look().Outline = null;
        }

        _target = target;
        var canGrab = target is not null && CanGrab(target.gameObject, ignoreMinDistance: false);
        target?.gameObject.Look().Outline = canGrab ? Reachable : TooNear;
        _playerRaycaster.enabled = target is null && !HasGrabbedObject;
        var shown = _inputSystem.SpecialButtonState == SpecialButtonStates.TakeItem;
        // The same target can come into range or leave it, so what the button shows is compared
        // too, not only the target.
        if (changed || (target is not null && canGrab != shown))
        {
            Player.InteractSystem.UpdateHud();
        }
    }

    private void Carry(SceneObject thing, float seconds)
    {
        var eyes = Player.Eyes;
        // Half the diagonal, so the thing fits within this radius however it is turned. The X
        // scale is taken for all three axes.
        var half = _shape.HalfSize.Length() * thing.WorldScale.X;
        var goal = _minDetectionDistance + half + 0.9f;
        var (physics, radius) = (PhysicsWorld.Of(Runtime), MathF.Min(half, 0.3f));
        // Not through walls.
        if (physics.SphereCast(eyes.Position, radius, eyes.Forward, goal + half, Layers.All, Triggers.Ignore, out var wall, Player.Body))
        {
            // With a near limit of 1 and a half size of 0.5 the goal is 2.4; a wall at 1.8 pulls
            // it in to 1.8. It never gets below 0.5, even if the wall is nearer.
            goal = MathF.Max(0.5f, MathF.Min(goal, wall.Distance));
        }

        _away = Glide.Towards(_away, goal, Haste, seconds);
        // The thing's middle, not its origin, shall float on the line of sight, so the scaled and
        // turned offset between them is taken off.
        var place = new Vector3(0, 0, _away) - Vector3.Transform(_shape.Middle * thing.LocalScale, thing.LocalRotation);
        // The exponent makes the pace independent of the frame rate: 0.1 seconds cover about 59
        // percent of the way left, whether in one frame or in two.
        thing.LocalPosition = Vector3.Lerp(thing.LocalPosition, place, 1 - MathF.Exp(-Haste * seconds));
    }

    private void LetGo() => Throw(0);

    private void Forget()
    {
        // Needs something held: Throw and OnDestroy check for it, and Destroyed is hooked only
        // between Grab and here.
        GrabbedObject!.Disabled -= LetGo;
        GrabbedObject.Destroyed -= Forget;
        GrabbedObject = null;
        _beam.Hold(null, default);
        _hum?.Stop(0.2f);
        _playerRaycaster.enabled = true;
    }
}
