/*
 * Shows the missiles left and decides what the special button and the throw button do during the
 * ride. Nearly every signal of the weapon, rider, raycaster and cursor ends in the controller's
 * Show, which works everything out anew from their current state. It writes the result to the
 * input system, to the rider's arm and to the view. Presses come back through the input system's
 * signals, as an attack or a reload.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Player;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>What is left to be thrown, and the keys that throw it or get more. With a free cursor they are buttons.</summary>
public sealed class HudBossFightControls : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudBossFightControlsView view,
        IWindowHandler windowHandler,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        InputSystem inputSystem,
        PlayerRaycaster playerRaycaster,
        ScreenHintsHandler screenHints,
        PlayerBoss player) : HudStripController<HudBossFightControlsView>(view, windowHandler, settingsHolder, hudHandler)
    {
        /// <summary>
        /// What this window last chose for the special button; Insist compares with it.
        /// </summary>
        private SpecialButtonStates _special;

        private Weapon Weapon => player.Weapon;

        /// <summary>
        /// Needs a barrel of missiles in sight. With no target at all the chain gives null, and the
        /// answer is false.
        /// </summary>
        private bool CanReload => Weapon.NeedReload && !Weapon.IsReloading && playerRaycaster.FoundTarget?.Get<BarrelOfMissiles>() is not null;

        public override void Init()
        {
            foreach (var hint in ConcreteView.ScreenHints)
            {
                screenHints.SetScreenHint(hint);
            }
        }

        public override void Open(object? openData)
        {
            base.Open(openData);
            // The button's click uses the input system, so the view has to get it before anybody
            // can press.
            ConcreteView.Connect(inputSystem);
            Hear(inputSystem.OnFire, player.Attack);
            Hear(inputSystem.OnThrowStart, player.Attack);
            Hear(inputSystem.OnReloadGun, Reload);
            Hear(inputSystem.OnCursorFreed, Show);
            Hear(inputSystem.OnSpecialButtonStateChange, Insist);
            Hear(player.Rider.GotOn, Show);
            Hear(playerRaycaster.OnTarget, Show);
            Hear(playerRaycaster.OffTarget, Show);
            Hear(Weapon.MissilesCountChanged, Show);
            Hear(Weapon.Reloading, Show);
            Hear(Weapon.Reloaded, Show);
            Show();
        }

        /// <summary>
        /// The button states live in the input system and outlast this window, so they are cleared,
        /// or the buttons would still offer a throw.
        /// </summary>
        public override void OnClose() =>
            (inputSystem.SpecialButtonState, inputSystem.ThrowButtonState) = (SpecialButtonStates.Inactive, ThrowButtonStates.Inactive);

        private void Reload()
        {
            // Checked again on the press, since the signal alone doesn't say that a reload is
            // possible now.
            if (CanReload)
            {
                Weapon.Reload();
            }
        }

        /// <summary>
        /// Only fits the signal's argument; Show reads the cursor from the input system itself.
        /// </summary>
        private void Show(bool isCursorFree) => Show();

        private void Show()
        {
            var isAboard = player.Rider.IsAboard;
            var throws = player.Rider.MayThrow && !Weapon.NeedReload && !Weapon.IsReloading;
            // The first match wins: throwing, then getting on, then reloading. Somebody who isn't
            // aboard is thus offered the seat even if he could reload.
            _special = throws ? SpecialButtonStates.Fire
                : !isAboard ? SpecialButtonStates.Interact
                : CanReload ? SpecialButtonStates.ReloadGun
                : SpecialButtonStates.Inactive;
            // The field is set before this, so if the assignment raises the change signal, Insist
            // finds its own state and doesn't call Show again.
            inputSystem.SpecialButtonState = _special;
            inputSystem.ThrowButtonState = throws ? ThrowButtonStates.Throw : ThrowButtonStates.Inactive;
            player.Rider.Arm.IsFull = throws;
            ConcreteView.Show(Weapon, player.Rider.MayThrow, _special, inputSystem.IsCursorFree);
        }

        /// <summary>Whoever walked here before still thinks that the button is his.</summary>
        private void Insist(SpecialButtonStates state)
        {
            if (state != _special)
            {
                Show();
            }
        }
    }
}

public sealed class HudBossFightControlsView : Contractor.View<HudBossFightControls>
{
    private readonly Prompt _specialPrompt = new(PlayerKeys.UseName) { Anchor = new Anchor(0.5f, 0.63f) };
    /// <summary>
    /// The most that can be shown; a bigger clip still gets twelve balloons.
    /// </summary>
    private readonly Image[] _missiles = new Image[12];
    private readonly Ribbon _missilesCount = new() { Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 36) };
    private readonly LoudText _emptyText = new() { Term = "HUD_EMPTY", Size = 40, Color = Palette.Tomato };
    private HudButton _specialButton = null!;
    private InputSystem _inputSystem = null!;

    public override WindowType Type => WindowType.BossFightControls;

    public IReadOnlyList<ScreenHint> ScreenHints { get; private set; } = [];

    public override void Initialize()
    {
        CatchesPointer = false;
        _missilesCount.Line.Children.Add(new KeyCap(PlayerKeys.ThrowName, 48));
        for (var i = 0; i < _missiles.Length; i++)
        {
            _missiles[i] = new Image { Source = "ui/icons/balloon.svg", Width = 52, Height = 52 };
        }

        _missilesCount.Line.Children.Add([.. _missiles, _emptyText]);
        _specialButton = new HudButton(190, "throw", PlayerKeys.UseName)
        {
            Name = "Special", Tone = Tone.Leaf, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 60, 170), Clicked = () => _inputSystem.PressSpecialButton(),
        };
        var hints = new HintPanels();
        ScreenHints = hints.Make(Tweens, _specialPrompt);
        Children.Add([_specialPrompt, _missilesCount, _specialButton, hints]);
    }

    public void Connect(InputSystem inputSystem) => _inputSystem = inputSystem;

    public void Show(Weapon weapon, bool mayThrow, SpecialButtonStates state, bool isCursorFree)
    {
        var (icon, term) = state switch
        {
            SpecialButtonStates.Interact => ("hand", "HUD_GET_ON"),
            SpecialButtonStates.ReloadGun => ("reload", "HUD_RELOAD"),
            _ => ("throw", null),
        };
        // With a free cursor the button takes over, so the prompt gets no text. It gets none for
        // throwing or an inactive button either.
        _specialPrompt.Show(icon, isCursorFree ? null : term);
        (_specialButton.Icon, _specialButton.Visible) = (icon, isCursorFree);
        _specialButton.Interactable = state != SpecialButtonStates.Inactive;
        _missilesCount.Visible = weapon.ClipSize > 0 && mayThrow;
        for (var i = 0; i < _missiles.Length; i++)
        {
            // With a clip of 5 and 2 left, five balloons are visible and the last three are faint.
            // With none left all of them vanish and make room for the text.
            _missiles[i].Visible = i < weapon.ClipSize && weapon.MissilesCount > 0;
            _missiles[i].Alpha = i < weapon.MissilesCount ? 1 : 0.22f;
        }

        _emptyText.Visible = weapon.NeedReload;
    }
}
