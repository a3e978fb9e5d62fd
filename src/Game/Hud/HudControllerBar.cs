/*
 * Connects the on-screen controls to the game: the stick feeds two input axes, and state from the
 * input system, the settings and the HUD handler goes to the view. Init passes the view's screen
 * hints on, Open subscribes and then applies the current state, and OnClose takes the axes away
 * again. HudControllerBarView decides whether buttons or prompts are seen and sends button presses
 * straight to the input system.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>
/// The player's controls. While the mouse turns the view they are just a reminder of the keys that matter now; with a free
/// cursor they are buttons and a stick.
/// </summary>
public sealed class HudControllerBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller : Controller<HudControllerBarView>
    {
        private readonly InputSystem _inputSystem;
        private readonly InputAxes _inputAxes;
        private readonly HudHandler _hudHandler;
        private readonly SettingsHolder _settingsHolder;
        private readonly TimeManager _timeManager;
        private readonly ScreenHintsHandler _screenHints;
        private readonly Runtime _runtime;
        /// <summary>
        /// What the axis registrations returned; disposing an entry withdraws the stick from that
        /// axis.
        /// </summary>
        private readonly List<IDisposable> _axes = [];

        public Controller(
            HudControllerBarView view,
            IWindowHandler windowHandler,
            InputSystem inputSystem,
            InputAxes inputAxes,
            HudHandler hudHandler,
            SettingsHolder settingsHolder,
            TimeManager timeManager,
            ScreenHintsHandler screenHints,
            Runtime runtime)
            : base(view, windowHandler)
        {
            (_inputSystem, _inputAxes, _hudHandler) = (inputSystem, inputAxes, hudHandler);
            (_settingsHolder, _timeManager) = (settingsHolder, timeManager);
            (_screenHints, _runtime) = (screenHints, runtime);
        }

        public override void Init()
        {
            // ScreenHints is empty until the view's Initialize has run, so that has to come first
            // or no hint is handed over.
            foreach (var hint in ConcreteView.ScreenHints)
            {
                _screenHints.SetScreenHint(hint);
            }
        }

        public override void Open(object? openData)
        {
            // Has to precede the Show calls below, since they read the input system through the
            // view and would meet null.
            ConcreteView.Connect(_inputSystem, _runtime.Input);
            // The lambdas read the stick whenever the axis is asked, so no event is needed when it
            // moves.
            _axes.Add(_inputAxes.Add(InputAxes.Horizontal, () => ConcreteView.Joystick.Push.X));
            _axes.Add(_inputAxes.Add(InputAxes.Vertical, () => ConcreteView.Joystick.Push.Y));
            Hear(_inputSystem.OnSpecialButtonStateChange, ConcreteView.ShowSpecialButton);
            Hear(_inputSystem.OnThrowButtonStateChange, ConcreteView.ShowThrowButton);
            Hear(_inputSystem.OnCursorFreed, ConcreteView.ShowControls);
            Hear(_inputSystem.OnSit, ConcreteView.HideSitAnimation);
            Hear(_hudHandler.OnSitButtonAnimate, ConcreteView.ShowSitAnimation);
            Hear(_hudHandler.OnHudActiveSet, OnHudActiveSet);
            Hear(_settingsHolder.OnControlsOpacityChanged, ConcreteView.SetUiControllAlpha);
            Hear(_settingsHolder.OnLeftHandedChanged, ConcreteView.SetLeftHanded);
            // Lets go of the stick at a pause, so a push held at that moment does not carry on as
            // walking.
            Hear(_timeManager.OnGamePause, ConcreteView.Joystick.LetGo);
            // Brings the view up to date by hand, as the events above tell only of changes after
            // this point.
            ConcreteView.ShowSpecialButton(_inputSystem.SpecialButtonState);
            ConcreteView.ShowThrowButton(_inputSystem.ThrowButtonState);
            ConcreteView.ShowControls(_inputSystem.IsCursorFree);
            ConcreteView.SetUiControllAlpha(_settingsHolder.ControlsUIOpacity);
            ConcreteView.SetLeftHanded(_settingsHolder.LeftHanded);
            OnHudActiveSet(_hudHandler.IsHudActive);
        }

        public override void OnClose()
        {
            _axes.ForEach(axis => axis.Dispose());
            // Emptied so that the next Open starts afresh and a later OnClose does not dispose the
            // same axes again.
            _axes.Clear();
        }

        private void OnHudActiveSet(bool isActive)
        {
            ConcreteView.Visible = isActive;
            // The stick is let go on hiding as well as showing, so a push cannot outlast the
            // stick's disappearance.
            ConcreteView.Joystick.LetGo();
        }
    }
}
