/*
 * Lays out the action buttons, the stick, the key prompts and the quest hints, and switches
 * between buttons and prompts as the cursor is freed or caught. Initialize builds the elements,
 * then Connect must supply the input system before any button is pressed or any Show method runs.
 * States arrive from the controller, are translated into an icon and a term, and pass through the
 * private Show, which updates a button and its prompt together. Presses travel the other way,
 * directly into the input system.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

public sealed class HudControllerBarView : Contractor.View<HudControllerBar>
{
    private readonly Prompt _specialPrompt = new(PlayerKeys.UseName) { Anchor = new Anchor(0.5f, 0.63f) };
    private readonly Prompt _throwPrompt = new(PlayerKeys.ThrowName) { Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 34, 34) };
    private readonly Prompt _sitPrompt = new(PlayerKeys.SitName) { Anchor = new Anchor(0.5f, 0.71f) };
    /// <summary>
    /// Holds prompts, buttons and stick, so one alpha fades them all; the quest hints lie outside
    /// it and keep their own.
    /// </summary>
    private readonly Element _controllCanvasGroup = new() { Anchor = Anchor.Fill };
    /// <summary>
    /// The subset that needs a cursor: the stick and the buttons, hidden together while the mouse
    /// turns the view.
    /// </summary>
    private readonly Element _controls = new() { Anchor = Anchor.Fill };
    private HudButton _specialActionBtn = null!;
    private HudButton _throwBtn = null!;
    private SitJumpButton _sitJumpButton = null!;
    /// <summary>
    /// Null until Connect. The button callbacks read this field when they run, which is why
    /// Initialize can create them earlier.
    /// </summary>
    private InputSystem _inputSystem = null!;
    private InputState _hands = null!;
    /// <summary>
    /// Whether the sitting reminder is on. It is remembered because the prompt must come back when
    /// the cursor is caught again.
    /// </summary>
    private bool _teachesSitting;

    public override WindowType Type => WindowType.HudControlBar;

    public Joystick Joystick { get; } = new() { Name = "Joystick" };

    public IReadOnlyList<ScreenHint> ScreenHints { get; private set; } = [];

    public override void Initialize()
    {
        _sitJumpButton = new SitJumpButton(170)
        {
            Name = "Jump", Tone = Tone.Sky,
            OnJumpPressed = () => _inputSystem.OnJumpInvoke(), OnSitPressed = () => _inputSystem.OnSitInvoke(),
            IsSitted = static () => PlayerControllerNew.Instance?.Movement.IsSitted ?? false,
        };
        _throwBtn = new HudButton(150, "throw", PlayerKeys.ThrowName)
        {
            Name = "Throw", Tone = Tone.Tomato, Pressed = () => _inputSystem.PressThrowButton(), Released = ReleaseThrowButton,
        };
        _specialActionBtn = new HudButton(190, "hand", PlayerKeys.UseName)
        {
            Name = "Special", Tone = Tone.Leaf, Clicked = () => _inputSystem.PressSpecialButton(),
        };
        _controls.Children.Add([Joystick, _sitJumpButton, _throwBtn, _specialActionBtn]);
        _controllCanvasGroup.Children.Add([_specialPrompt, _throwPrompt, _sitPrompt, _controls]);
        var hints = new HintPanels();
        // The special prompt goes along so that the Interact hint can take its place and position.
        ScreenHints = hints.Make(Tweens, _specialPrompt);
        Children.Add([_controllCanvasGroup, hints]);
    }

    public void Connect(InputSystem inputSystem, InputState hands) => (_inputSystem, _hands) = (inputSystem, hands);

    public void SetUiControllAlpha(float alpha) => _controllCanvasGroup.Alpha = alpha;

    /// <summary>The stick lies under the weaker hand.</summary>
    public void SetLeftHanded(bool isLeftHanded)
    {
        // For a right-handed player isLeftHanded is false: the stick goes 80 from the left and 80
        // from the bottom, while the special button goes 60 from the right and 272 from the
        // bottom. The stick gets the opposite flag to the buttons, so they never share a corner.
        Place(Joystick, !isLeftHanded, 80, 80);
        Place(_specialActionBtn, isLeftHanded, 60, 272);
        Place(_sitJumpButton, isLeftHanded, 60, 56);
        Place(_throwBtn, isLeftHanded, 262, 140);
    }

    /// <summary>Buttons while there is a cursor to press them with, else prompts.</summary>
    public void ShowControls(bool isCursorFree)
    {
        _controls.Visible = isCursorFree;
        Joystick.LetGo();
        // A throw still held on the button is called off when the mode changes, instead of being
        // let fly.
        if (_throwBtn.IsPressed)
        {
            _inputSystem.CancelThrowButton();
        }

        // Whether a prompt has words depends on the cursor, so all three are worked out again.
        // They ask the input system and not the parameter, so IsCursorFree must already have its
        // new value when this is called.
        ShowSpecialButton(_inputSystem.SpecialButtonState);
        ShowThrowButton(_inputSystem.ThrowButtonState);
        ShowSitPrompt();
    }

    public void ShowSpecialButton(SpecialButtonStates state)
    {
        // The term also decides whether the button works. Locked yields a term and stays
        // pressable, while a state without an entry yields null, which leaves a disabled hand.
        var (icon, term) = state switch
        {
            SpecialButtonStates.Interact => ("hand", "HUD_USE"),
            SpecialButtonStates.Locked => ("lock", "HUD_LOCKED"),
            SpecialButtonStates.UseKey => ("key", "HUD_USE_KEY"),
            SpecialButtonStates.UseFaucet => ("faucet", "HUD_TURN"),
            SpecialButtonStates.ReloadGun => ("reload", "HUD_RELOAD"),
            SpecialButtonStates.ReloadTrap => ("charge", "HUD_RECHARGE"),
            SpecialButtonStates.Fire => ("fire", "HUD_FIRE"),
            SpecialButtonStates.Shop => ("shop", "HUD_SHOP"),
            SpecialButtonStates.SecretQuest => ("star", "HUD_SECRET"),
            SpecialButtonStates.InteractHomeDoor => ("home", "HUD_HOME"),
            SpecialButtonStates.TakeItem => ("take", "HUD_TAKE"),
            SpecialButtonStates.GoUpstairs => ("up", "HUD_UPSTAIRS"),
            _ => ("hand", null),
        };
        Show(_specialActionBtn, _specialPrompt, icon, term);
    }

    public void ShowThrowButton(ThrowButtonStates state)
    {
        var (icon, term) = state switch
        {
            ThrowButtonStates.Throw => ("throw", "HUD_THROW"),
            ThrowButtonStates.ViewInfo => ("eye", "HUD_INFO"),
            _ => ("throw", null),
        };
        Show(_throwBtn, _throwPrompt, icon, term);
    }

    /// <summary>Reminds the player of how to sit down, until it is called off.</summary>
    public void ShowSitAnimation(bool isShown)
    {
        _teachesSitting = isShown;
        // The button's animation runs whatever the cursor does; only the prompt depends on it.
        _sitJumpButton.ShowSitAnimation(Tweens, isShown);
        ShowSitPrompt();
    }

    /// <summary>Whoever sits down needs no reminder.</summary>
    public void HideSitAnimation()
    {
        // Sitting down happens often without a reminder, and then there is nothing to stop.
        if (_teachesSitting)
        {
            ShowSitAnimation(false);
        }
    }

    /// <summary>
    /// Edges are given as left, top, right, bottom. Only the anchored side and the bottom get a
    /// distance, so the same numbers mirror the control to the other corner.
    /// </summary>
    private static void Place(Element control, bool isLeft, float side, float height)
    {
        control.Anchor = isLeft ? Anchor.BottomLeft : Anchor.BottomRight;
        control.Margin = isLeft ? new Edges(side, 0, 0, height) : new Edges(0, 0, side, height);
    }

    private void ReleaseThrowButton()
    {
        // Letting go counts as a throw only while the window has focus and the cursor is free. A
        // release that comes from losing either one, such as switching to another window, cancels
        // it.
        if (_hands.HasFocus && _inputSystem.IsCursorFree)
        {
            _inputSystem.ReleaseThrowButton();
        }
        else
        {
            _inputSystem.CancelThrowButton();
        }
    }

    /// <summary>
    /// With the reminder on and the cursor caught the term is HUD_SIT; if either changes it is
    /// null.
    /// </summary>
    private void ShowSitPrompt() => _sitPrompt.Show("sit", _teachesSitting && !_inputSystem.IsCursorFree ? "HUD_SIT" : null);

    private void Show(HudButton button, Prompt prompt, string icon, string? term)
    {
        button.Icon = icon;
        button.Interactable = term is not null;
        // The button keeps its icon and state even while hidden, so only the prompt has to look at
        // the cursor.
        prompt.Show(icon, _inputSystem.IsCursorFree ? null : term);
    }
}
