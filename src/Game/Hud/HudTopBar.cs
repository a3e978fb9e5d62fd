/*
 * Runs the top edge of the level screen: settings, balance and the strip of daily tasks. Clicks in
 * the view become BtnType values published through BtnClick, and the controller answers them in
 * OnEvent by opening windows or by folding the strip. In the other direction, events of the daily
 * tasks handler reach the controller, which fills the strip and decides whether it is seen. The
 * handler is optional; without one the strip keeps the hidden state it was built with.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The upper edge of the story's levels, with the tasks of the day.</summary>
public sealed class HudTopBar : Contractor
{
    public enum BtnType
    {
        Settings = 0,
        Balance = 1,

        /// <summary>Folds the day's tasks away, or out again.</summary>
        DailyExtender = 2,
        DailyOpen = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        HudTopBarView view,
        IWindowHandler windowHandler,
        TopHudSources sources,
        DesignAnalytics analytics,
        DailyTasksHandler? dailyTasks = null) : TopHudController<HudTopBarView, HudTopBar>(view, windowHandler, sources), BtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            // Without a handler nothing is subscribed, so neither ShowTasks nor OnTaskProgress is
            // reached. ShowTasks relies on this when it uses dailyTasks with a null-forgiving
            // mark; a new caller has to check for null first.
            if (dailyTasks is not null)
            {
                Hear(dailyTasks.OnNewTasksCreated, ShowTasks);
                Hear(dailyTasks.OnTaskProgress, OnTaskProgress);
                // A tick of the timer can only change whether the strip is seen, so the rows
                // aren't built again here.
                Hear(dailyTasks.OnTimerUpdate, _ => HideIdleTasks());
                Hear(Sources.Input.OnDailyTasks, OpenTasks);
                ShowTasks();
            }
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            switch (type)
            {
                case BtnType.Settings:
                    analytics.DesignEventTapIcon(IconId.Settings, SubEventId.GameWindow);
                    WindowHandler.OpenWindow(WindowType.SettingsPopup);
                    break;
                case BtnType.Balance:
                    OnBalanceClick();
                    break;
                case BtnType.DailyExtender:
                    Sources.Audio.PlaySound(Clips.ShowSmallWindow);
                    ConcreteView.Tasks.ShowHideDailyTasks();
                    break;
                case BtnType.DailyOpen:
                    // Takes the same way as the OnDailyTasks input heard in Open, so click and key
                    // open the same window.
                    OpenTasks();
                    break;
            }
        }

        private void OpenTasks() => WindowHandler.OpenWindow(WindowType.DailyTasks);

        private void ShowTasks()
        {
            // The strip is filled before its visibility is set. With 3 tasks and a running count
            // it is seen; with 0 tasks, or once the count stands still, it is hidden again.
            ConcreteView.Tasks.Show(dailyTasks!.GetTasks);
            HideIdleTasks();
        }

        /// <summary>Neither ghosts nor who is offline can get on with a task.</summary>
        private void HideIdleTasks() => ConcreteView.Tasks.Visible = dailyTasks is { IsCounting: true, GetTasks.Count: > 0 };

        private void OnTaskProgress(DailyTask task)
        {
            ShowTasks();
            // The rows are refreshed on all progress, but the sound needs a finished task whose
            // reward is still to be taken. Progress reported after the reward was taken stays
            // silent.
            if (task is { IsComplete: true, IsRewardGetted: false })
            {
                Sources.Audio.PlaySound(Clips.DailyDone);
            }
        }
    }
}

public sealed class HudTopBarView : TopHudView<HudTopBar>
{
    public DailyTasksStrip Tasks { get; private set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        Children.Add(Tasks = new DailyTasksStrip(Tweens)
        {
            Name = "DailyTasks", Anchor = Anchor.TopLeft, Margin = new Edges(40, 226, 0, 0), Clicked = () => Click(HudTopBar.BtnType.DailyOpen), Visible = false,
        });
        Tasks.Extender.Clicked = () => Click(HudTopBar.BtnType.DailyExtender);
    }

    public override void ShowSettingsButton(bool isShown)
    {
        base.ShowSettingsButton(isShown);
        // The handle that folds the strip comes and goes with the settings button, while the strip
        // itself follows HideIdleTasks.
        Tasks.Extender.Visible = isShown;
    }

    public override void SetUiControllAlpha(float alpha, float alphaWithMin)
    {
        base.SetUiControllAlpha(alpha, alphaWithMin);
        // The strip takes the plain alpha; the value with a minimum goes only to the base.
        Tasks.Alpha = alpha;
    }

    protected override void OpenSettings() => Click(HudTopBar.BtnType.Settings);

    protected override void OpenShop() => Click(HudTopBar.BtnType.Balance);

    private void Click(HudTopBar.BtnType button) => Publish<HudTopBar.BtnClick, HudTopBar.BtnType>(button);
}
