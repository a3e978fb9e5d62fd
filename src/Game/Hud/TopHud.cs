/*
 * Holds the common part of the bars along a level's upper edge. The controller subscribes to its
 * sources when opened, then sets each current value once, and the view draws them. Derived classes
 * decide what a click does by overriding OpenSettings and OpenShop, and may call OnBalanceClick
 * for the shop. The quest's progress takes another way: the view lends its elements to the shared
 * QuestsProgressBar, through which other code can fill and show them.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Economy;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>What the bars along the upper edge of a level follow.</summary>
public sealed record TopHudSources(
    IApplesProvider Apples,
    SettingsHolder Settings,
    HudHandler Hud,
    InputSystem Input,
    QuestsProgressBar QuestsProgressBar,
    DifficultyDataHolder Difficulty,
    IAudioSystem Audio);

/// <summary>The golden apples, a quest's progress, and the ways to the shop and the settings.</summary>
public abstract class TopHudController<TView, TContractor>(TView view, IWindowHandler windowHandler, TopHudSources sources)
    : Contractor.Controller<TView>(view, windowHandler)
    where TView : TopHudView<TContractor>
    where TContractor : Contractor, new()
{
    protected TopHudSources Sources => sources;

    public override void Open(object? openData)
    {
        // Points the shared object at this view's elements and hides them, so after each opening
        // the progress is out of sight until Show is called.
        ConcreteView.AssignQuestsProgressBar(sources.QuestsProgressBar);
        Hear(sources.Apples.OnApplesChange, OnBalanceChange);
        Hear(sources.Settings.OnControlsOpacityChanged, OnOpacityChanged);
        Hear(sources.Hud.OnHudActiveSet, SetActive);
        // The gear is there only while the cursor is free, as otherwise it couldn't be clicked.
        Hear(sources.Input.OnCursorFreed, ConcreteView.ShowSettingsButton);
        OnBalanceChange();
        OnOpacityChanged(sources.Settings.ControlsUIOpacity);
        SetActive(sources.Hud.IsHudActive);
        ConcreteView.ShowSettingsButton(sources.Input.IsCursorFree);
        // Read once per opening: a change of difficulty has no subscription here and shows at the
        // next Open.
        ConcreteView.SetInteractableBalanceButton(sources.Difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost);
    }

    protected void OnBalanceClick()
    {
        sources.Audio.PlaySound(Clips.Button);
        WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
    }

    private void OnBalanceChange() => ConcreteView.SetBalanceText($"{sources.Apples.GetGoldenApplesCount()}");

    // What leads to the settings never fades so far that it can't be found.
    private void OnOpacityChanged(float value) => ConcreteView.SetUiControllAlpha(value, sources.Settings.ControlsUIOpacityClamped);

    private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
}

public abstract class TopHudView<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    private const float DisabledAlpha = 0.5f;

    private readonly Area _balanceBtn = new() { Name = "Balance", Anchor = Anchor.TopLeft, Margin = new Edges(34, 28, 0, 0) };
    private readonly Stack _balance = new() { Along = Along.Right, Gap = 10 };
    private readonly Image _apple = new() { Source = "ui/icons/apple.svg", Width = 54 };
    private readonly LoudText _balanceText = new() { Size = 38, Color = Palette.Apple, MinSize = null };
    private readonly Image _questProgressIcon = new() { Width = 52, Height = 52, KeepsShape = true };
    private readonly LoudText _questProgressText = new() { Size = 32, Anchor = Anchor.Center };
    private readonly JuiceBar _questProgressSlider = new() { Width = 260, Height = 46 };
    /// <summary>
    /// Built in Initialize and not here, because a field initialiser can't read the overridable
    /// ProgressTop; the settings button likewise needs OpenSettings.
    /// </summary>
    private Stack _questProgress = null!;
    private HudButton _settingsBtn = null!;

    public override WindowType Type => WindowType.HudTopBar;

    public override void Initialize()
    {
        _questProgressSlider.Children.Add(_questProgressText);
        _balance.Children.Add([_apple, _balanceText]);
        _balanceBtn.Children.Add(_balance);
        _balanceBtn.Clicked = OpenShop;
        // Scales the content and not the area around it that senses the pointer.
        _balanceBtn.Hovered = isHovered => _balance.Scale = new Vector2(isHovered ? 1.1f : 1);
        _questProgress = new Stack
        {
            Anchor = Anchor.Top, Margin = new Edges(0, ProgressTop, 0, 0), Along = Along.Right, Gap = 12,
            Children = { _questProgressIcon, _questProgressSlider },
        };
        _settingsBtn = new HudButton(92, "gear", "Esc")
        {
            Name = "Settings", IsSilent = false, Tone = Tone.Sky, Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 322, 0), Clicked = OpenSettings,
        };
        Children.Add([_balanceBtn, _questProgress, _settingsBtn]);
    }

    public void AssignQuestsProgressBar(QuestsProgressBar questsProgressBar) =>
        questsProgressBar.Initialize(_questProgress, _questProgressSlider, _questProgressText, _questProgressIcon);

    /// <summary>Shows the count, with a hop if it has changed.</summary>
    public void SetBalanceText(string text)
    {
        // No hop for the first count, nor for an equal one: from 12 to 12 nothing moves, from 12
        // to 13 the apple jumps to 1.35 and settles back to 1 within half a second.
        if (_balanceText.Text is not "" and var before && before != text)
        {
            // Ends a hop that is still running, or two tweens would set the same scale when apples
            // come in quickly.
            Tweens.KillAllOf(_apple);
            _apple.Scale = new Vector2(1.35f);
            Tweens.To(_apple, static a => a.Scale, static (a, v) => a.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack);
        }

        _balanceText.Text = text;
    }

    /// <summary>
    /// Dims the inner stack, while SetUiControllAlpha sets the button around it. Keeping the two on
    /// separate elements means that a change of opacity doesn't undo the look of a disabled button.
    /// </summary>
    public void SetInteractableBalanceButton(bool isInteractable) =>
        (_balanceBtn.Interactable, _balance.Alpha) = (isInteractable, isInteractable ? 1 : DisabledAlpha);

    /// <summary>
    /// The balance and the quest's progress follow the player's setting all the way down; the gear
    /// gets the clamped value instead.
    /// </summary>
    public virtual void SetUiControllAlpha(float alpha, float alphaWithMin)
    {
        _balanceBtn.Alpha = _questProgress.Alpha = alpha;
        _settingsBtn.Alpha = alphaWithMin;
    }

    public virtual void ShowSettingsButton(bool isShown) => _settingsBtn.Visible = isShown;

    /// <summary>How far below the upper edge a quest's progress stands.</summary>
    protected virtual float ProgressTop => 30;

    protected abstract void OpenSettings();

    protected abstract void OpenShop();
}
