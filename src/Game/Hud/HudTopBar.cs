using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The golden apples, a quest's progress, and the way to the settings.</summary>
public sealed class HudTopBar : Contractor
{
    public enum BtnType
    {
        Settings = 0,
        DailyTasks = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        HudTopBarView view,
        IWindowHandler windowHandler,
        IApplesProvider applesProvider,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        InputSystem inputSystem,
        DesignAnalytics analytics,
        QuestsProgressBar questsProgressBar,
        IAudioSystem audioSystem,
        DailyTasksHandler? dailyTasks = null) : Controller<HudTopBarView>(view, windowHandler), BtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            ConcreteView.AssignQuestsProgressBar(questsProgressBar);
            Hear(applesProvider.OnApplesChange, OnBalanceChange);
            Hear(settingsHolder.OnControlsOpacityChanged, OnOpacityChanged);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            Hear(inputSystem.OnCursorFreed, ConcreteView.ShowSettingsButton);
            if (dailyTasks is not null)
            {
                Hear(dailyTasks.OnNewTasksCreated, ShowTasks);
                Hear(dailyTasks.OnTaskProgress, OnTaskProgress);
                Hear(inputSystem.OnDailyTasks, OpenTasks);
                ShowTasks();
            }

            OnBalanceChange();
            OnOpacityChanged(settingsHolder.ControlsUIOpacity);
            SetActive(hudHandler.IsHudActive);
            ConcreteView.ShowSettingsButton(inputSystem.IsCursorFree);
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            if (type == BtnType.DailyTasks)
            {
                OpenTasks();
                return;
            }

            analytics.DesignEventTapIcon(IconId.Settings, SubEventId.GameWindow);
            WindowHandler.OpenWindow(WindowType.SettingsPopup);
        }

        private void OpenTasks() => WindowHandler.OpenWindow(WindowType.DailyTasks);

        private void ShowTasks() => ConcreteView.Tasks.Show(dailyTasks!.GetTasks);

        private void OnTaskProgress(DailyTask task)
        {
            ShowTasks();
            if (task is { IsComplete: true, IsRewardGetted: false })
            {
                audioSystem.PlaySound(Clips.DailyDone);
            }
        }

        private void OnBalanceChange() => ConcreteView.SetBalanceText($"{applesProvider.GetGoldenApplesCount()}");

        // What leads to the settings never fades so far that it can't be found.
        private void OnOpacityChanged(float value) =>
            ConcreteView.SetUiControllAlpha(value, settingsHolder.ControlsUIOpacityClamped);

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudTopBarView : Contractor.View<HudTopBar>
{
    private readonly Image _apple = new() { Source = "ui/icons/apple.svg", Width = 54 };
    private readonly LoudText _balanceText = new() { Size = 38, Color = Palette.Apple, MinSize = null };
    private readonly Image _questProgressIcon = new() { Width = 52, Height = 52, KeepsShape = true };
    private readonly LoudText _questProgressText = new() { Size = 32, Anchor = Anchor.Center };
    private readonly JuiceBar _questProgressSlider = new() { Width = 260, Height = 46 };
    private Stack _balance = null!;
    private Stack _questProgress = null!;
    private HudButton _settingsBtn = null!;

    public override WindowType Type => WindowType.HudTopBar;

    public DailyTasksStrip Tasks { get; private set; } = null!;

    public override void Initialize()
    {
        _questProgressSlider.Children.Add(_questProgressText);
        _balance = new Stack
        {
            Anchor = Anchor.TopLeft, Margin = new Edges(34, 28, 0, 0), Along = Along.Right, Gap = 10,
            Children = { _apple, _balanceText },
        };
        _questProgress = new Stack
        {
            Anchor = Anchor.Top, Margin = new Edges(0, 30, 0, 0), Along = Along.Right, Gap = 12,
            Children = { _questProgressIcon, _questProgressSlider },
        };
        _settingsBtn = new HudButton(92, "gear", "Esc")
        {
            Name = "Settings", IsSilent = false, Tone = Tone.Sky, Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 322, 0),
            Clicked = () => Publish<HudTopBar.BtnClick, HudTopBar.BtnType>(HudTopBar.BtnType.Settings),
        };
        Tasks = new DailyTasksStrip(Tweens)
        {
            Name = "DailyTasks", Anchor = Anchor.TopLeft, Margin = new Edges(40, 226, 0, 0),
            Clicked = () => Publish<HudTopBar.BtnClick, HudTopBar.BtnType>(HudTopBar.BtnType.DailyTasks),
        };
        Children.Add([_balance, _questProgress, _settingsBtn, Tasks]);
    }

    public void AssignQuestsProgressBar(QuestsProgressBar questsProgressBar) =>
        questsProgressBar.Initialize(_questProgress, _questProgressSlider, _questProgressText, _questProgressIcon);

    /// <summary>Shows the count, with a hop if it has changed.</summary>
    public void SetBalanceText(string text)
    {
        if (_balanceText.Text is not "" and var before && before != text)
        {
            Tweens.KillAllOf(_apple);
            _apple.Scale = new Vector2(1.35f);
            Tweens.To(_apple, static a => a.Scale, static (a, v) => a.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack);
        }

        _balanceText.Text = text;
    }

    public void SetUiControllAlpha(float alpha, float alphaWithMin)
    {
        _balance.Alpha = _questProgress.Alpha = Tasks.Alpha = alpha;
        _settingsBtn.Alpha = alphaWithMin;
    }

    public void ShowSettingsButton(bool isShown) => _settingsBtn.Visible = isShown;
}
