/*
 * Turns drags over the open picture into look axes, and clicks into uses of what lies under the
 * pointer. The inner Pad gathers drag distances between frames and turns them into Way once per
 * Animate call, with a glide after release. The controller lends Way to the input axes while the
 * window is open and sends a ray into the world on a tap. It also shows or hides the pad along
 * with the HUD.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The picture itself, for a free cursor: dragged, it turns the view; clicked, it uses what is there.</summary>
public sealed class HudTouchpad : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudTouchpadView view, IWindowHandler windowHandler, HudHandler hudHandler, InputAxes inputAxes, PlayerRaycaster playerRaycaster, Runtime runtime)
        : Controller<HudTouchpadView>(view, windowHandler)
    {
        private readonly List<IDisposable> _axes = [];

        public override void Open(object? openData)
        {
            _axes.Add(inputAxes.Add(InputAxes.LookHorizontal, () => ConcreteView.Way.X));
            // Way counts downwards as positive, so the sign is turned for the vertical axis: a
            // drag of 5 down is read as -5.
            _axes.Add(inputAxes.Add(InputAxes.LookVertical, () => -ConcreteView.Way.Y));
            Hear(hudHandler.OnHudActiveSet, SetActive);
            ConcreteView.Tapped = Tap;
            SetActive(hudHandler.IsHudActive);
        }

        public override void OnClose()
        {
            // The axes hold functions that read this view, so they are taken back on closing.
            // Clearing the list keeps a later Open from piling up disposed entries.
            _axes.ForEach(axis => axis.Dispose());
            _axes.Clear();
        }

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;

        private void Tap()
        {
            // Without a main camera or a player there is nothing to aim from, and the tap is
            // dropped.
            if (runtime.Single<Stage>().MainCamera is not { } camera || PlayerControllerNew.Instance is not { } player)
            {
                return;
            }

            var (from, along) = camera.RayAt(runtime.Input.Pointer);
            var layers = runtime.Layers.Mask([.. Const.PlayerRaycasterDefaultLayers]);
            // The player's own body is passed along to the ray, and triggers are ignored. A hit
            // counts only within rayLength and if the object has something to interact with.
            if (PhysicsWorld.Of(runtime).Ray(from, along, playerRaycaster.rayLength, layers, Triggers.Ignore, out var hit, player.Body)
                && PlayerRaycaster.InteractableOf(hit.Object) is not null)
            {
                // The raycaster must point at the hit object before the player interacts, because
                // InteractWithItem is given no target.
                playerRaycaster.Point(hit.Object);
                player.InteractWithItem();
            }
        }
    }
}

public sealed class HudTouchpadView : Contractor.View<HudTouchpad>
{
    private readonly Pad _pad = new() { Name = "TouchPad", Anchor = Anchor.Fill };

    public override WindowType Type => WindowType.TouchPad;

    /// <summary>How far the view is dragged in this frame, right and down.</summary>
    public Vector2 Way => _pad.Way;

    public Action? Tapped { get; set; }

    public override void Initialize()
    {
        _pad.Clicked = () => Tapped?.Invoke();
        Children.Add(_pad);
    }

    private sealed class Pad : Area, IAnimated
    {
        /// <summary>The share of its speed that the view loses in a second after it was let go.</summary>
        private const float Friction = 9;

        private Vector2 _dragged;
        private Vector2 _speed;

        public Pad() => Dragged = static _ => { };

        public Vector2 Way { get; private set; }

        public override bool CanFocus => false;

        bool IAnimated.Animate(float seconds)
        {
            // While pressed, Way is just what was dragged since the last call, and the sum is then
            // emptied so that no distance counts twice.
            if (IsPressed)
            {
                Way = _dragged;
                // Smooths the speed for the glide: at 60 frames a second each frame moves it about
                // 34% towards the newest value. With 0 seconds the division is avoided and the
                // speed stays as it was.
                _speed = Vector2.Lerp(_speed, seconds > 0 ? _dragged / seconds : Vector2.Zero, 1 - MathF.Exp(-25 * seconds));
                _dragged = Vector2.Zero;
                return true;
            }

            // The speed shrinks by a factor of e^(-9t), about 0.86 per frame at 60 frames a
            // second. Below 8 units a second Way becomes zero, and the result is false.
            _speed *= MathF.Exp(-Friction * seconds);
            Way = _speed.Length() < 8 ? Vector2.Zero : _speed * seconds;
            return Way != Vector2.Zero;
        }

        protected override void OnPress(Vector2 at)
        {
            base.OnPress(at);
            (_speed, _dragged) = (Vector2.Zero, Vector2.Zero);
            // A new press drops the old glide first, then hands the pad to the animation again,
            // since Animate may have reported its end.
            Canvas?.Set?.Animate(this);
        }

        /// <summary>
        /// Several drags can arrive within one frame, so they are added up until Animate takes
        /// them.
        /// </summary>
        protected override void OnDrag(Vector2 at, Vector2 way) => _dragged += way;
    }
}
