/*
 * Keeps the crosshair and the throw ring in step with the input system, the raycaster, the
 * settings and the HUD's visibility. The controller subscribes in Open and turns each event into
 * one property change on the view, which holds the two elements and decides nothing itself. Two
 * things about the crosshair vary independently: whether it is visible, and whether it is open
 * because something usable is in front of the player.
 */
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The crosshair: it opens over what can be used, and makes way for a ring while the arm is drawn back.</summary>
public sealed class HudCenterBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudCenterBarView view,
        IWindowHandler windowHandler,
        InputSystem inputSystem,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        PlayerRaycaster playerRaycaster) : Controller<HudCenterBarView>(view, windowHandler)
    {
        public override void Open(object? openData)
        {
            // Starting a throw only hides the crosshair; the ring gets its amount from OnThrowHold
            // below.
            Hear(inputSystem.OnThrowStart, HideTarget);
            Hear(inputSystem.OnThrowEnd, ThrowStop);
            Hear(inputSystem.OnThrowCancel, ThrowStop);
            Hear(PlayerAction.OnThrowHold, ConcreteView.SetForceCircle);
            Hear(playerRaycaster.OnTarget, SetInteractable);
            Hear(playerRaycaster.OnMyHomeDoor, SetInteractable);
            Hear(playerRaycaster.OffTarget, SetNonInteractable);
            Hear(playerRaycaster.Enabled, ShowTarget);
            Hear(playerRaycaster.Disabled, HideTarget);
            Hear(settingsHolder.OnPointerOpacityChanged, SetAlpha);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            // Events report only later changes, so the present state is fetched once here. Without
            // this, a bar opened while the HUD is off or while a target is already in view would
            // show the wrong thing until the next event.
            SetAlpha(settingsHolder.PointerUIOpacity);
            SetActive(hudHandler.IsHudActive);
            ConcreteView.SetTargetInteractable(playerRaycaster.FoundTarget is not null);
            // Also used to set the starting state: an empty ring, and a crosshair only if the
            // raycaster is running.
            ThrowStop();
        }

        /// <summary>
        /// A finished and a cancelled throw end alike. The crosshair comes back according to the
        /// raycaster's own state, because the raycaster may have been switched off while the arm
        /// was drawn back.
        /// </summary>
        private void ThrowStop()
        {
            ConcreteView.SetForceCircle(0);
            ConcreteView.TargetCircleSetActive(playerRaycaster.enabled);
        }

        private void SetInteractable() => ConcreteView.SetTargetInteractable(true);

        private void SetNonInteractable() => ConcreteView.SetTargetInteractable(false);

        private void ShowTarget() => ConcreteView.TargetCircleSetActive(true);

        private void HideTarget() => ConcreteView.TargetCircleSetActive(false);

        private void SetAlpha(float alpha) => ConcreteView.Alpha = alpha;

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudCenterBarView : Contractor.View<HudCenterBar>
{
    private readonly Crosshair _targetCircle = new();
    private readonly ForceCircle _forceCircle = new();

    public override WindowType Type => WindowType.HudCenterBar;

    public override void Initialize() => Children.Add([_targetCircle, _forceCircle]);

    public void SetTargetInteractable(bool isInteractable) => _targetCircle.IsOpen = isInteractable;

    public void TargetCircleSetActive(bool isActive) => _targetCircle.Visible = isActive;

    /// <summary>How far the arm is drawn back, 0 to 1.</summary>
    public void SetForceCircle(float amount) => _forceCircle.Amount = amount;
}
