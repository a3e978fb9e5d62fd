using Engine;
using GoldenApples.Controls;
using GoldenApples.Services;

namespace GoldenApples.Player;

/// <summary>How the player draws back his arm.</summary>
public sealed partial class PlayerControllerNew
{
    internal const float LeavingSeconds = 0.5f;

    private ThrowCollider _throwCollider = null!;
    private double _startThrowPresTime;
    private float _throwForce;

    /// <summary>The arm is being drawn back.</summary>
    public bool IsThrowing { get; private set; }

    public void StartPress()
    {
        if (InputSystem.ThrowButtonState == ThrowButtonStates.Throw && !ControlDisabled)
        {
            (IsThrowing, _throwForce, _startThrowPresTime) = (true, 0, Runtime.Clock.Game);
            hands.Animation.SetBool("Charge", true);
        }
    }

    public void EndPress()
    {
        if (IsThrowing)
        {
            IsThrowing = false;
            if (InteractSystem.ThrowItem(_throwForce))
            {
                _analytics.DesignEvent(EventId.ThrowBulk, $"{SubEventId.GameWindow}", InteractSystem.ItemInHands!.Name);
            }

            hands.Animation.SetBool("Charge", false);
        }
    }

    /// <summary>Lowers the arm without a throw.</summary>
    public void CancelPress()
    {
        IsThrowing = false;
        hands.Animation.SetBool("Charge", false);
    }

    /// <summary>Makes room before the player, as much as a thing of this size needs to leave his hands.</summary>
    public void EnablePlayerThrowCollider(ItemSize itemSize, float scaleTime) =>
        _throwCollider.Reach(GetThrowColliderSize(itemSize), scaleTime);

    public void DisablePlayerThrowCollider(float time) => _throwCollider.End(time);

    /// <summary>Lets a thing that leaves his hands pass through the player until the two are apart.</summary>
    internal void LetPass(SceneObject thing)
    {
        DisablePlayerThrowCollider(LeavingSeconds);
        _throwCollider.LetPass(thing);
    }

    public static float GetThrowColliderSize(ItemSize itemSize) => itemSize switch
    {
        ItemSize.None => 1,
        ItemSize.Big => 3.25f,
        ItemSize.Middle => 3,
        ItemSize.Small => 2.65f,
        ItemSize.Pistol => 3.55f,
        _ => 0,
    };

    private void DrawBack()
    {
        if (IsThrowing && _throwForce < 1)
        {
            var held = (float)(Runtime.Clock.Game - _startThrowPresTime);
            _throwForce = Math.Clamp(held / tuning.ThrowCharge, 0, 1);
            PlayerAction.OnThrowHoldInvoke(_throwForce);
        }
    }
}
