using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>How things leave the player's hands.</summary>
public sealed partial class PlayerInteractSystem
{
    private const float LeavingSeconds = PlayerControllerNew.LeavingSeconds;
    private const float LongestThrow = 0.35f;
    private const float RoomSeconds = 0.3f;
    private const float HoldOutSeconds = 0.15f;

    private SceneObject? _itemToDrop;
    private float _throwPower;

    /// <summary>A throw has ended and the thing flies.</summary>
    public event Action? OnThrowItem;

    /// <summary>True from the beginning of a throw until the thing leaves the hand.</summary>
    public bool IsDropping { get; private set; }

    /// <summary>Begins a throw.</summary>
    /// <param name="power">0 lets go, 1 is all the player has.</param>
    /// <returns>False if there is nothing to throw, or no way to.</returns>
    public bool ThrowItem(float power)
    {
        if (ItemInHands is null || _playerController.ControlDisabled || IsDropping || IsHidingItem || Belonging is { IsThrowable: false })
        {
            return false;
        }

        if (Belonging?.Hurl(power) == true)
        {
            UpdateHud();
            return false;
        }

        if (_playerController.Movement.IsSitted)
        {
            _playerController.SitBtnClick();
        }

        var thing = ItemInHands;
        (_throwPower, _itemToDrop, IsDropping) = (power, thing, true);
        _playerController.EnablePlayerThrowCollider(thing.Get<WorldItem>()?.ItemSize ?? ItemSize.None, RoomSeconds);
        _hands.Animation.SetTrigger("Throw");
        HoldOut(thing);
        UpdateHud();
        _playerController.Object.Run(async cancel =>
        {
            // Should the arm be busy otherwise, the thing flies all the same.
            await _playerController.Runtime.Waits.Seconds(LongestThrow, cancel);
            if (thing == _itemToDrop)
            {
                ThrowEvent();
            }
        });
        return true;
    }

    /// <summary>The moment at which the thing leaves the hand.</summary>
    public void ThrowEvent()
    {
        if (!IsDropping)
        {
            return;
        }

        IsDropping = false;
        var thing = _itemToDrop;
        _itemToDrop = null;
        if (thing is { IsDestroyed: false } && thing == ItemInHands)
        {
            if (_throwPower >= _tuning.PutPower || !PutDown(thing))
            {
                Hurl(thing);
            }

            OnThrowItem?.Invoke();
        }

        UpdateHud();
    }

    /// <summary>Lets go of what is in the hands.</summary>
    public void ThowItemNoAnim()
    {
        if (ItemInHands is { } thing)
        {
            Release(thing);
            thing.Get<Body>()?.Velocity = _playerController.Body.Velocity;
            UpdateHud();
        }
    }

    private void Hurl(SceneObject thing)
    {
        thing.Position += FindRoom(thing);
        var velocity = Aim(thing);
        Release(thing);
        Sounds.PlayThrow(_throwPower);
        if (thing.Get<Body>() is { } body)
        {
            body.Continuous = true;
            body.Velocity = velocity;
            body.AngularVelocity = _playerController.Object.Right * (-220 * _throwPower);
        }
    }

    /// <summary>Gives a thing back to the world, beside no wall.</summary>
    private void Release(SceneObject thing)
    {
        GiveUp();
        thing.SetParent(null);
        thing.Position += FindRoom(thing);
        SetFree(thing);
    }

    /// <summary>Empties the hands into the world.</summary>
    private void GiveUp()
    {
        var (thing, belonging) = (ItemInHands!, Belonging);
        LetGo();
        if (belonging is not null)
        {
            thing.Get<WorldItem>()?.SetHome(_playerController.Object.Position);
            belonging.Leave();
        }
    }

    private void SetFree(SceneObject thing)
    {
        thing.SetLayerBelow(thing.Runtime.Layers[ThrowCollider.LeavingLayer]);
        SetColliders(thing, true);
        thing.Get<Body>()?.IsKinematic = false;
        _playerController.LetPass(thing);
        thing.Run(async cancel =>
        {
            await thing.Runtime.Waits.Seconds(LeavingSeconds, cancel);
            if (thing != ItemInHands)
            {
                thing.SetLayerBelow(0);
            }
        });
    }

    /// <summary>Brings what is about to leave the hands to where it will, lest it leaps there.</summary>
    private void HoldOut(SceneObject thing)
    {
        if (thing.Parent is { } place)
        {
            Tweens.KillAllOf(thing);
            Tweens.MoveLocal(thing, place.ToLocalPoint(thing.Position + FindRoom(thing)), HoldOutSeconds).Ease(Ease.InOutSine);
        }
    }

    /// <summary>
    /// The way from the hands to where a thing is free. Hands reach through walls, things must not. Nor may they fall into who
    /// holds them while he looks at his feet.
    /// </summary>
    private Vector3 FindRoom(SceneObject thing)
    {
        var player = _playerController.Object;
        var capsule = player.Require<CapsuleCollider>();
        var shape = thing.Get<WorldItem>()?.Shape ?? ItemShape.Of(thing);
        var middle = thing.ToWorldPoint(shape.Middle);
        var room = capsule.Radius + MathF.Max(shape.HalfSize.X, shape.HalfSize.Z);
        var inFront = middle + (player.Forward * MathF.Max(0, room - Vector3.Dot(middle - player.Position, player.Forward)));
        // From within the chest: eyes may be close to a wall, and what a cast begins in doesn't stop it.
        var chest = player.Position + new Vector3(0, capsule.Height - capsule.Radius, 0);
        var radius = MathF.Min(shape.HalfSize.X, MathF.Min(shape.HalfSize.Y, shape.HalfSize.Z)) * 0.95f;
        radius = Math.Clamp(radius, 0.04f, capsule.Radius * 0.95f);
        var way = inFront - chest;
        if (PhysicsWorld.Of(thing.Runtime).SphereCast(
                chest, radius, way, way.Length(), Layers.All, Triggers.Ignore, out var hit, _playerController.Body))
        {
            inFront = chest + (Vector3.Normalize(way) * MathF.Max(0, hit.Distance - 0.02f));
        }

        return inFront - middle;
    }

    /// <summary>
    /// The velocity with which a thing comes down where the player looks, in a gentle arc, if the throw is strong enough. An
    /// arc that the frame of a window would end is flattened.
    /// </summary>
    private Vector3 Aim(SceneObject thing)
    {
        var eyes = _playerController.Eyes;
        var shape = thing.Get<WorldItem>()?.Shape ?? ItemShape.Of(thing);
        var from = thing.ToWorldPoint(shape.Middle);
        var speed = _throwPower * MathF.Min(_tuning.ThrowImpulse / (thing.Get<Body>()?.Mass ?? 1), _tuning.FastestThrow);
        // Legs throw, too.
        speed += MathF.Max(0, Vector3.Dot(_playerController.Body.Velocity, eyes.Forward));
        var seen = PhysicsWorld.Of(eyes.Runtime).Ray(
            eyes.Position, eyes.Forward, _tuning.ThrowAim, Layers.All, Triggers.Ignore, out var hit, _playerController.Body);
        var width = MathF.Min(shape.HalfSize.X, MathF.Min(shape.HalfSize.Y, shape.HalfSize.Z));
        for (var far = seen ? hit.Distance : _tuning.ThrowFlat; far > _tuning.ThrowFlat; far *= 0.8f)
        {
            // It is the thing's skin that shall touch there, not its middle.
            var way = eyes.Position + (eyes.Forward * far) + (seen ? hit.Normal * width : Vector3.Zero) - from;
            var velocity = Arc(way, speed);
            if (IsFree(from, velocity, width, way.Length()))
            {
                return velocity;
            }
        }

        return Arc(eyes.Position + (eyes.Forward * MathF.Min(seen ? hit.Distance : float.MaxValue, _tuning.ThrowFlat)) - from, speed);
    }

    /// <summary>The lower one of the two arcs that lead a way, or the best that the speed allows.</summary>
    private Vector3 Arc(Vector3 way, float speed)
    {
        var over = (way with { Y = 0 }).Length();
        if (over < 0.5f)
        {
            return _playerController.Eyes.Forward * speed;
        }

        var gravity = -PhysicsWorld.Of(_playerController.Runtime).Gravity.Y;
        var (square, straight) = (speed * speed, MathF.Atan2(way.Y, over));
        var root = (square * square) - (gravity * ((gravity * over * over) + (2 * way.Y * square)));
        var steep = root > 0 ? MathF.Atan2(square - MathF.Sqrt(root), gravity * over) : MathF.PI / 4;
        var angle = Math.Clamp(steep, straight, straight + (_tuning.ThrowRise * Turn.ToRadians));
        return (Vector3.Normalize(way with { Y = 0 }) * MathF.Cos(angle) * speed) + new Vector3(0, MathF.Sin(angle) * speed, 0);
    }

    private bool IsFree(Vector3 from, Vector3 velocity, float width, float length)
    {
        const float step = 0.06f;
        var physics = PhysicsWorld.Of(_playerController.Runtime);
        for (var gone = 0f; gone < length - 0.4f && velocity != Vector3.Zero;)
        {
            var way = velocity * step;
            if (physics.SphereCast(from, width, way, way.Length(), Layers.All, Triggers.Ignore, out _, _playerController.Body))
            {
                return false;
            }

            from += way;
            velocity += physics.Gravity * step;
            gone += way.Length();
        }

        return true;
    }
}
