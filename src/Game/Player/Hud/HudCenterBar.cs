/*
 * Joins the events of throwing, aiming, settings and HUD to two drawings: a dot that opens into a
 * ring, and an outer ring that fills with the charge of a throw. Controller subscribes in Open,
 * undoes that in OnClose, and passes what it hears to HudCenterBarView. The view changes the force
 * ring at once, while Crosshair takes only a goal and moves towards it step by step through the
 * canvas's animation.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.App.Settings;
using GoldenApples.Ui.Framework;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>The crosshair: it opens over what can be used, and shows how far the arm is drawn back.</summary>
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
            inputSystem.OnThrowEnd += ThrowStop;
            PlayerAction.OnThrowHold += ConcreteView.SetForceCircle;
            playerRaycaster.OnTarget += SetInteractable;
            playerRaycaster.OnMyHomeDoor += SetInteractable;
            playerRaycaster.OffTarget += SetNonInteractable;
            playerRaycaster.Enabled += ShowTarget;
            playerRaycaster.Disabled += HideTarget;
            settingsHolder.OnPointerOpacityChanged += SetAlpha;
            hudHandler.OnHudActiveSet += SetActive;
            // The events tell of changes only, so the present state is read once here.
            SetAlpha(settingsHolder.PointerUIOpacity);
            SetActive(hudHandler.IsHudActive);
        }

        public override void OnClose()
        {
            // Undoes Open one for one, so a new event there needs its line here. PlayerAction is
            // static and outlives this window; a handler left on it would go on calling the closed
            // view.
            inputSystem.OnThrowEnd -= ThrowStop;
            PlayerAction.OnThrowHold -= ConcreteView.SetForceCircle;
            playerRaycaster.OnTarget -= SetInteractable;
            playerRaycaster.OnMyHomeDoor -= SetInteractable;
            playerRaycaster.OffTarget -= SetNonInteractable;
            playerRaycaster.Enabled -= ShowTarget;
            playerRaycaster.Disabled -= HideTarget;
            settingsHolder.OnPointerOpacityChanged -= SetAlpha;
            hudHandler.OnHudActiveSet -= SetActive;
        }

        /// <summary>
        /// The hold signal brings only a charge, so the end of a throw has to empty the ring from
        /// here.
        /// </summary>
        private void ThrowStop() => ConcreteView.SetForceCircle(0);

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
    private readonly Image _forceCircle = new() { Source = "ui/icons/ring.svg", Width = 74, Height = 74, Fill = Fill.Clockwise, Amount = 0 };

    public override WindowType Type => WindowType.HudCenterBar;

    public override void Initialize() => Children.Add([_targetCircle, _forceCircle]);

    public void SetTargetInteractable(bool isInteractable) => _targetCircle.IsOpen = isInteractable;

    public void TargetCircleSetActive(bool isActive) => _targetCircle.Visible = isActive;

    /// <summary>Fills the ring, hotter and hotter; 0 empties it.</summary>
    public void SetForceCircle(float amount)
    {
        _forceCircle.Amount = amount;
        // Both halves meet at Apple for 0.5, so the colour doesn't jump: 0.25 lies midway from
        // white to Apple, 0.75 midway from Apple to Tomato.
        _forceCircle.Color = amount < 0.5f
            ? Color.Mix(Color.White, Palette.Apple, amount * 2)
            : Color.Mix(Palette.Apple, Palette.Tomato, (amount * 2) - 1);
    }

    private sealed class Crosshair : Element, IAnimated
    {
        /// <summary>
        /// 0 is the closed dot, 1 the open ring; drawing reads this and not IsOpen.
        /// </summary>
        private float _size;

        public Crosshair() => (Width, Height) = (60, 60);

        public bool IsOpen
        {
            get;
            set
            {
                field = value;
                Canvas?.Set?.Animate(this);
            }
        }

        bool IAnimated.Animate(float seconds)
        {
            var goal = IsOpen ? 1 : 0;
            // Goes a share of the way that is left, fitted to the length of the frame: at 60
            // frames a second 1 − e^−0.4, about a third. That alone would creep on towards the
            // goal, so below 0.01 it takes the goal itself, which lets the exact comparison at the
            // end stop the animation.
            _size = MathF.Abs(goal - _size) < 0.01f ? goal : _size + ((goal - _size) * (1 - MathF.Exp(-24 * seconds)));
            Touch();
            return _size != goal;
        }

        protected override void OnDraw(Painter painter)
        {
            var dot = 5 - (_size * 1.5f);
            Disc(painter, dot + 2, new BoxStyle(Palette.Bark.WithAlpha(0.8f)));
            Disc(painter, dot, new BoxStyle(Color.Mix(Color.White, Palette.Apple, _size)));
            if (_size > 0)
            {
                // While _size goes from 0 to 1 the ring grows from radius 6 to 19 and fades in,
                // and the dot shrinks from 5 to 3.5.
                var ring = 6 + (_size * 13);
                Disc(painter, ring + 1.5f, new BoxStyle(Palette.Bark.WithAlpha(0.7f * _size)) { Border = 7 });
                Disc(painter, ring, new BoxStyle(Color.White.WithAlpha(_size)) { Border = 4 });
            }
        }

        private void Disc(Painter painter, float radius, BoxStyle style)
        {
            var middle = Extent / 2;
            painter.List.Box(new Rect(middle.X - radius, middle.Y - radius, radius * 2, radius * 2), style with { Radius = radius });
        }
    }
}
