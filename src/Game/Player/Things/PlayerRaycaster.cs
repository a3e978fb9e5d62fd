using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Finds what the player looks at, within reach, and tells when that changes.</summary>
public sealed class PlayerRaycaster(Runtime runtime, PlayerTuning tuning) : ITickable
{
    private readonly uint _layerMask = runtime.Layers.Mask([.. Const.PlayerRaycasterDefaultLayers]);
    private readonly Stage _stage = runtime.Single<Stage>();
    private bool _enabled = true;
    private float _rest;

    public Signal OnTarget { get; set; } = new();

    /// <summary>The target was lost; it is <see cref="PreviousTarget"/> now.</summary>
    public Signal OffTarget { get; set; } = new();

    /// <summary>In place of <see cref="OnTarget"/> when it is the door of the player's home.</summary>
    public Signal OnMyHomeDoor { get; set; } = new();

    public Signal Enabled { get; set; } = new();

    public Signal Disabled { get; set; } = new();

    /// <summary>How far the player reaches, in metres.</summary>
    public float rayLength { get; set; } = tuning.Reach;

    public SceneObject? PreviousTarget { get; private set; }

    public SceneObject? FoundTarget { get; private set; }

    public bool enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
            {
                return;
            }

            _enabled = value;
            if (value)
            {
                Cast();
                Enabled.Invoke();
            }
            else
            {
                ResetFoundTarget();
                Disabled.Invoke();
            }
        }
    }

    /// <summary>What the player can use at an object, or null.</summary>
    public static IInteractable? InteractableOf(SceneObject? target) =>
        target is { IsDestroyed: false, ActiveInScene: true } && target.Get<IInteractable>() is Component { IsOn: true } part
            ? (IInteractable)part
            : null;

    public void Tick()
    {
        _rest -= runtime.Clock.FrameSeconds;
        if (_enabled && _rest <= 0)
        {
            Cast();
        }
    }

    /// <summary>Looks now, for a hand that is faster than the eye.</summary>
    public void Cast()
    {
        _rest = tuning.LookPause;
        if (!_enabled || PlayerControllerNew.Instance?.Body is not { } body || _stage.MainCamera?.Object is not { } eye)
        {
            return;
        }

        var physics = PhysicsWorld.Of(runtime);
        var found = physics.Ray(eye.Position, eye.Forward, rayLength, _layerMask, Triggers.Ignore, out var hit, body);
        if (found && InteractableOf(hit.Object) is null && hit.Object.Tag == Const.DOOR_TAG)
        {
            return;
        }

        if (!found || InteractableOf(hit.Object) is null)
        {
            // Small things are found a little beside the middle, unless something stands before them.
            var far = found ? hit.Distance + tuning.AimHelp : rayLength;
            found = physics.SphereCast(
                eye.Position, tuning.AimHelp, eye.Forward, far, _layerMask, Triggers.Ignore, out hit, body);
        }

        Point(found && InteractableOf(hit.Object) is not null ? hit.Object : null);
    }

    /// <summary>Makes something the target, whatever the player looks at; the next look may change it.</summary>
    public void Point(SceneObject? target)
    {
        if (target == FoundTarget)
        {
            return;
        }

        ResetFoundTarget();
        FoundTarget = target;
        if (target is not null)
        {
            (target.Tag == Const.HOMEDOOR_TAG ? OnMyHomeDoor : OnTarget)?.Invoke();
        }
    }

    private void ResetFoundTarget()
    {
        if (FoundTarget is { } lost)
        {
            (PreviousTarget, FoundTarget) = (lost, null);
            OffTarget.Invoke();
        }
    }
}
